// Functional sets, as the library itself asks for them.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class ZORIContainer;
class ZORIFunctionalSet;

class TrevalonFunctionalSetInternalServices {
 public:
  // Whether the object is a functional set (any, or the one without result) or a root functional set.
  static HRESULT IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer, const ZORFmResultType& type);
  // New set under the father, after the reference; last when the reference is the father.
  static HRESULT CreateFunctionalSet(ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                     ZORUnicodeString* catalog, ZORUnicodeString* type,
                                     ZORUnicodeString* clientId, ZORIFunctionalSet** set,
                                     const ZORBoolean& makeCurrent);

 private:
  static HRESULT FindStartupFunctionalSet(ZORIContainer* container, ZORUnicodeString* catalog,
                                          ZORUnicodeString* type, ZORUnicodeString* clientId,
                                          ZORISpecObject** startup);
  static HRESULT InstanciateFunctionalSet(ZORIContainer* container, ZORISpecObject* startup,
                                          ZORBaseUnknown* father, ZORBaseUnknown* reference,
                                          ZORISpecObject** set);
  // A set among ordered geometry is ordered itself.
  static HRESULT ForceOrderedGeometricalSetIfNecessary(ZORBaseUnknown* set, ZORBaseUnknown* father,
                                                       ZORBaseUnknown* reference);
  static HRESULT InsertFuncSetAtValidPosition(ZORISpecObject* set, ZORBaseUnknown* father,
                                              ZORBaseUnknown* reference);
};
