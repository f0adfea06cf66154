// Functional sets: services that only the library itself uses.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIFunctionalSet;

class TrevalonFunctionalSetInternalServices {
 public:
  // Whether the object is a functional set or, for the type RootSet, a root functional set. Main functional
  // sets don't count.
  static HRESULT IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // Makes a set under the father, right behind the reference; as last child when the reference is the father.
  // A root set goes into an attribute of the main set instead. Without catalog and type, the set is of the
  // library's own type.
  static HRESULT CreateFunctionalSet(ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                     ZORUnicodeString* catalog, ZORUnicodeString* type,
                                     ZORUnicodeString* clientId, ZORIFunctionalSet** set,
                                     const ZORBoolean& makeCurrent);
};
