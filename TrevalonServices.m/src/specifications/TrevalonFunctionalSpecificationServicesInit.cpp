// Functional specifications adapt themselves to a new place.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "ForEach.h"
#include "OptionalStep.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORFmSearch.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using UI = TrevalonBaseUIServices;

HRESULT ReportFailedInit(ZORBaseUnknown* element) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, element,
                        "<ZORIFMInit::InitAfterAggregation Implementation return E_FAIL for this feature> ");
}

// The element and where it came, or which place it leaves.
struct Aggregation {
  ZORBaseUnknown* father;
  const ZORIFmInit::FMAggregation& kind;
  ZORListValZORBaseUnknown_var* selected;
  unsigned int prepareMode;
  ZORICFS_var cfs;
  ZORIFunctionalBody_var body;
  ZORIFunctionalBody* otherBody;
};

bool InitItself(const ZORIFunctionalSpecification_var& specification, const Aggregation& aggregation) {
  const ZORIFmInit_var init(specification);
  if (!init) return true;
  ZORListValZORISpecObject_var selected;
  if (aggregation.selected) {
    for (const ZORBaseUnknown_var& element : *aggregation.selected) selected.Append(element);
  }
  return Succeeded(init->InitAfterAggregation(aggregation.body, aggregation.kind,
                                              aggregation.selected ? &selected : nullptr));
}

HRESULT InitSpecification(const ZORIFunctionalSpecification_var& specification,
                          const Aggregation& aggregation) {
  const bool initialised = InitItself(specification, aggregation);
  const bool coloured =
      IsDone(UI::PropagateColorAttribute(specification, aggregation.father, aggregation.cfs, aggregation.body,
                                         aggregation.kind, aggregation.selected));
  const bool reset = Succeeded(UI::ResetUIData(specification, TRUE, FALSE));
  if (!initialised || !coloured || !reset) return ReportFailedInit(specification);
  const HRESULT prepared = TrevalonFunctionalBodyServices::PrepareFunctionalBodyForAppend(
      specification, aggregation.cfs, aggregation.body, aggregation.kind, aggregation.prepareMode,
      aggregation.otherBody);
  if (Failed(prepared)) return prepared;
  const HRESULT followed = TrevalonServices::InitAllImpactedElementsByMove(
      specification, aggregation.cfs, aggregation.body, aggregation.kind, aggregation.prepareMode,
      aggregation.otherBody);
  return IsDone(followed) ? S_OK : followed;
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterAggregation(
    ZORBaseUnknown* father, ZORBaseUnknown* element, const ZORIFmInit::FMAggregation& kind,
    ZORListValZORBaseUnknown_var* selected, unsigned int prepareMode, ZORBaseUnknown* cfs,
    ZORIFunctionalBody* otherBody, ZORIFunctionalBody* body) {
  if (!father || !element) return ArgumentError();
  ZORBoolean isFunctional = FALSE;
  if (Failed(
          TrevalonServices::IsAValidFuncElem(element, ZORFmFuncElemType_SpecSetBodyResult, isFunctional))) {
    return E_FAIL;
  }
  // An ordinary body only takes the colour of the specification that holds it.
  if (!isFunctional && (!ZORIBasicTool_var(element) || !ZORIFunctionalSpecification_var(father))) {
    return S_OK;
  }
  ZORICFS_var around;
  const HRESULT searched = TrevalonCFSServices::GetCFS(cfs ? cfs : father, &around.Receive(), "");
  if (Failed(searched) && isFunctional) return S_OK;
  if (Failed(searched) || !around) return E_FAIL;
  ZORIFunctionalBody_var receiver(isFunctional ? body : nullptr);
  if (!receiver) receiver = BodyOf(around);
  if (!receiver) return E_FAIL;
  if (!isFunctional) {
    return IsDone(UI::PropagateColorAttribute(element, father, around, receiver, kind, selected)) ? S_OK
                                                                                                  : E_FAIL;
  }
  if (const ZORIFunctionalSpecification_var specification(element); specification) {
    return InitSpecification(specification,
                             {father, kind, selected, prepareMode, around, receiver, otherBody});
  }

  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  if (Failed(GetAllFunctionalSpecifications(element, ZORFmFuncElemType_Specification,
                                            specifications.Receive(), ZORFmSearch_Std))) {
    return S_OK;
  }
  const HRESULT all = ForEach(*specifications, [&](ZORBaseUnknown& specification) {
    return InitAllFuncSpecAfterAggregation(receiver, &specification, kind, selected, prepareMode, around,
                                           otherBody, nullptr);
  });
  return Failed(all) ? ReportFailedInit(element) : S_OK;
}
