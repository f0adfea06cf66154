// Bodies on error show where an operation of a feature failed. The feature keeps them beside its update
// error. Neither is saved with the document.
#pragma once

#include "ZORGeometryLists.h"

class ZORTopOpInError;

// The attributes that hold the bodies. The third list is for input bodies that the library adds. The colours
// of a list, if it has any, are in an attribute of their own.
inline constexpr const char* BodiesOnErrorLists[] = {"listErrorGeom1", "listErrorGeom2", "listErrorGeom3"};
ZORUnicodeString ColorsOfBodiesOnError(const ZORUnicodeString& list);

// Made to be quick, as updates call it often.
bool HasBodiesOnError(const ZORBaseUnknown* feature);
ZORListValZORBaseUnknown_var GetBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list);
// Copies the bodies for callers who need them longer: the feature loses its own together with its error.
ZORListValZORBaseUnknown_var CopyBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list);
// Puts these bodies in the list in place of what it held.
HRESULT SetBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                         const ZORListValZORBaseUnknown_var& bodies);
// Puts the error's bodies, which show where the operation failed, into the first two lists, in place of what
// these lists held.
void SetBodiesOnError(ZORBaseUnknown* feature, ZORTopOpInError& error);
void UnsetBodiesOnError(ZORBaseUnknown* feature);
