#include "TrevalonFunctionalBodyInternalServices.h"

#include "ResultKinds.h"

HRESULT TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer,
                                                               const ZORFmResultType& type) {
  static const ResultKinds kinds{
      {"MainFunctionalSetSolid", {ZORFmResultType_Any, ZORFmResultType_WithResult, ZORFmResultType_Solid}},
      {"MainFunctionalSetQORGeom",
       {ZORFmResultType_Any, ZORFmResultType_WithResult, ZORFmResultType_Surfacic}},
      {"MainFunctionalSet", {ZORFmResultType_Any, ZORFmResultType_WithoutResult}},
      {"FunctionalBody", {ZORFmResultType_FunctionalBody}}};
  return kinds.Test(element, type, answer);
}
