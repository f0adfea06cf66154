#include "TrevalonFunctionalSetInternalServices.h"

#include "ArgumentError.h"
#include "ResultKinds.h"

HRESULT TrevalonFunctionalSetInternalServices::IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer,
                                                                const ZORFmResultType& type) {
  answer = FALSE;
  if (!object) return ArgumentError();
  static const ResultKinds kinds{{"FunctionalSet", {ZORFmResultType_Any, ZORFmResultType_WithoutResult}},
                                 {"RootFunctionalSet", {ZORFmResultType_RootSet}}};
  return kinds.Test(object, type, answer);
}
