#include "TrevalonCFEInternalServices.h"

#include "ArgumentError.h"
#include "ResultKinds.h"

HRESULT TrevalonCFEInternalServices::IsACFE(ZORBaseUnknown* element, ZORBoolean& answer,
                                            const ZORFmResultType& type) {
  answer = FALSE;
  if (!element) return ArgumentError();
  static const ResultKinds kinds{
      {"PrtCFE", {ZORFmResultType_Any, ZORFmResultType_Solid}},
      {"QORToolCFE", {ZORFmResultType_Any, ZORFmResultType_Surfacic}},
      {"QORGeomCFE", {ZORFmResultType_Any, ZORFmResultType_Surfacic}},
      {"LeafPrtCFE", {ZORFmResultType_Any, ZORFmResultType_Solid, ZORFmResultType_Leaf}},
      {"DressupPrtCFE", {ZORFmResultType_Any, ZORFmResultType_Solid, ZORFmResultType_Dressup}}};
  return kinds.Test(element, type, answer);
}
