// Functional sets, as the library itself asks for them.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIFunctionalSet;

class TrevalonFunctionalSetInternalServices {
 public:
  // Whether the object is a functional set or, asked for the type RootSet, a root one. Main ones don't count.
  static HRESULT IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // New set under the father, after the reference; last when the reference is the father.
  // Catalog and type may be null: the library's own set.
  static HRESULT CreateFunctionalSet(ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                     ZORUnicodeString* catalog, ZORUnicodeString* type,
                                     ZORUnicodeString* clientId, ZORIFunctionalSet** set,
                                     const ZORBoolean& makeCurrent);
};
