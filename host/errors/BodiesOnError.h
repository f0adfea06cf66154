// Bodies on error: where an operation of a feature failed. The feature keeps them beside its update error, in
// attributes that aren't saved.
#pragma once

#include "ZORGeometryLists.h"

class ZORTopOpInError;

// The third list holds inputs that the library adds, and may have colours in a list of its own.
inline constexpr const char* BodiesOnErrorLists[] = {"listErrorGeom1", "listErrorGeom2", "listErrorGeom3"};
ZORUnicodeString ColorsOfBodiesOnError(const ZORUnicodeString& list);

// Quick, as each update asks it of each feature.
bool HasBodiesOnError(const ZORBaseUnknown* feature);
ZORListValZORBaseUnknown_var GetBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list);
// Copies for whoever needs the bodies longer: those of the feature go with its error.
ZORListValZORBaseUnknown_var CopyBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list);
// Puts these bodies in the list in place of what it held.
HRESULT SetBodiesOnError(ZORBaseUnknown* feature, const ZORUnicodeString& list,
                         const ZORListValZORBaseUnknown_var& bodies);
// Keeps the bodies that the error locates, in place of older ones.
void SetBodiesOnError(ZORBaseUnknown* feature, ZORTopOpInError& error);
void UnsetBodiesOnError(ZORBaseUnknown* feature);
