// Tells what functional specifications may hold, and where they may be moved.
#include "AliasOf.h"
#include "ArgumentError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonParameterBasicServices.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORICst.h"
#include "ZORIFmInternalImportFuncFtr.h"
#include "ZORIMfBRep.h"

HRESULT TrevalonFunctionalSpecificationServices::IsAValidFuncElemToAggregateInFuncSpec(
    ZORBaseUnknown* element, ZORBaseUnknown*, ZORBoolean& valid) {
  valid = FALSE;
  if (!element) return ArgumentError();
  // Of all functional elements, only results to connect pass this test.
  TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(element, valid, ZORFmResultType_Any);
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationServices::IsAValidNotFuncElemToAggregateInFuncSpec(
    ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBoolean& valid, const ZORFmFuncElemType& type) {
  valid = FALSE;
  if (!element) return ArgumentError();
  // The tests below run one after the other, until one says yes or fails.
  const auto decides = [&](HRESULT tested) { return valid || Failed(tested); };
  if (decides(TrevalonBasicServices::IsAProfilElement(element, valid))) return S_OK;
  if (ZORICst_var(element) || ZORIMfBRep_var(element) || ZORIFmInternalImportFuncFtr_var(element)) {
    valid = TRUE;
    return S_OK;
  }
  if (decides(TrevalonParameterBasicServices::IsAKeshObject(element, valid))) return S_OK;
  if (type == ZORFmFuncElemType_OtherInSpec19 &&
      decides(TrevalonParameterBasicServices::IsAOrviParameterForEdition(element, valid))) {
    return S_OK;
  }
  if (decides(
          TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(element, valid, ZORFmResultType_Any)) ||
      decides(IsAValidToolToAggregateInFuncSpec(element, father, valid, type)) ||
      decides(IsAValidQORGeomToAggregateInFuncSpec(element, father, valid, type))) {
    return S_OK;
  }
  TrevalonBasicServices::IsAAuthorizedInternalGeneratorFeature(element, valid);
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationServices::IsAValidToolToAggregateInFuncSpec(ZORBaseUnknown* element,
                                                                                   ZORBaseUnknown* father,
                                                                                   ZORBoolean& valid,
                                                                                   const ZORFmFuncElemType&) {
  valid = FALSE;
  if (!element) return ArgumentError();
  if (!ZORIBasicTool_var(element)) return S_FALSE;
  return father ? TrevalonFunctionalToolInternalServices::IsACompatibleToolType(element, father, valid, TRUE)
                : TrevalonBasicServices::IsASolidBody(element, valid);
}

HRESULT TrevalonFunctionalSpecificationServices::IsAValidQORGeomToAggregateInFuncSpec(
    ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBoolean& valid, const ZORFmFuncElemType&) {
  valid = FALSE;
  if (!element) return ArgumentError();
  valid = TrevalonServices::IsAValidQORGeom(element);
  return valid && father ? TrevalonChangePositionServices::CheckSurfacicLinearity(element, father, valid)
                         : S_OK;
}

HRESULT TrevalonFunctionalSpecificationServices::FuncSpecCanMoveToPosition(
    int position, int, const ZORBaseUnknown_var& specification, ZORBoolean& canMove,
    ZORUnicodeString& message) {
  canMove = FALSE;
  if (!specification) return ArgumentError();
  canMove = TRUE;
  if (!IsAGlobalFuncSpec(specification)) return S_OK;
  int fixed = -1;
  if (Failed(GetGlobalFuncSpecPositionInSpecTree(specification, fixed))) {
    canMove = FALSE;
    return E_FAIL;
  }
  // -1: the specification has no fixed place. If it has one, only a move to this very place is refused.
  if (fixed == -1 || fixed != position) return S_OK;
  canMove = FALSE;
  message = "Moving " + AliasOf(specification) + " is forbidden";
  return S_OK;
}
