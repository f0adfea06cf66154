// Moves features, such as sketches, into the functional specification that uses them.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "NewFather.h"
#include "PlaceInPart.h"
#include "TrevalonChangePositionServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMmiContextualManager.h"
#include "ZORIQORTool.h"
#include "ZORISketch.h"

namespace {

// How the host marks sketches and planes that a command has made along the way.
enum ContextualMode { MadeOnTheFly = 1, Placed = 2 };

// Whether the tool is where new sketches for the specification are made: the nearest set around the
// specification, or the tool that holds the result of its functional body. For a specification without a set
// around it, the answer is no.
HRESULT IsForNewSketches(ZORBaseUnknown* specification, const ZORIBasicTool_var& tool, bool& answer) {
  const ZORIQORTool_var set = AncestorOf<ZORIQORTool>(specification);
  answer = set && set == tool;
  if (answer || !set) return S_OK;
  ZORISpecObject_var resultTool;
  ZORBoolean created = FALSE;
  const HRESULT found = TrevalonFunctionalResultServices::CreateOrRetrieveFatherToolForFuncResult(
      specification, &resultTool.Receive(), ZORFmCreationMode_Retrieve, created, "", nullptr);
  answer = resultTool && resultTool == tool;
  return Failed(found) ? E_FAIL : S_OK;
}

}  // namespace

HRESULT TrevalonChangePositionServices::ChangePositionInFuncSpec(ZORBaseUnknown* target,
                                                                 ZORISpecObject* element,
                                                                 ZORISpecObject* reference,
                                                                 ZORMbiPositionForInsertion position) {
  if (!target || !element) return ArgumentError();
  return MoveUnder(ZORISpecObject_var(target), element, reference, position);
}

HRESULT TrevalonChangePositionServices::AggregateUnderFuncSpecCreatedOnFlyFeature(ZORBaseUnknown* element,
                                                                                  ZORISpecObject* feature,
                                                                                  ZORBoolean& aggregated) {
  aggregated = FALSE;
  if (!element || !feature) return ArgumentError();
  const ZORIMmiContextualManager_var manager(feature);
  int mode = 0;
  if (!manager || Failed(manager->GetContextualMode(mode)) || mode != MadeOnTheFly) return S_FALSE;
  const ZORIFunctionalSpecification_var specification = SpecificationOf(element);
  ZORBoolean same = FALSE;
  if (!specification ||
      Failed(TrevalonFunctionalBodyServices::IsSameFunctionalBody(element, feature, same))) {
    return E_FAIL;
  }
  if (!same) return S_FALSE;
  if (Failed(ChangePositionInFuncSpec(specification, feature, nullptr, ZORMbiPositionForInsertion_Inside))) {
    return E_FAIL;
  }
  aggregated = TRUE;
  return manager->SetContextualMode(Placed);
}

HRESULT TrevalonChangePositionServices::ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* element,
                                                             ZORBoolean& placed, ZORISpecObject* context) {
  placed = FALSE;
  if (!sketch || !element) return ArgumentError();
  // Sketches in space stay where they are. S_FALSE for what is no sketch.
  if (!ZORISketch_var(sketch)) return ZORI3DSketchedGeometry_var(sketch) ? S_OK : S_FALSE;
  ZORListValZORBaseUnknown_var accepted;
  accepted.Append(element);
  ZORBoolean isFree = FALSE;
  if (Failed(TrevalonBasicServices::NotPointedSpec(sketch, isFree, &accepted, ZORFmFuncElemType_All,
                                                   ZORFmSpecLinkAnalyze_ByStructureAnalyse))) {
    return E_FAIL;
  }
  const ZORIBasicTool_var tool = isFree ? AncestorOf<ZORIBasicTool>(sketch) : nullptr;
  if (!tool) return S_OK;
  const ZORIFunctionalSpecification_var specification = SpecificationOf(element);
  bool isForSketches = false;
  if (!specification || Failed(IsForNewSketches(specification, tool, isForSketches))) return E_FAIL;
  if (!isForSketches) return S_OK;
  if (!context) {  // with a context, the sketch stays where it is
    const HRESULT moved = ChangePositionInFuncSpec(specification, ZORISpecObject_var(sketch), nullptr,
                                                   ZORMbiPositionForInsertion_Inside);
    if (moved != S_OK) return Failed(moved) ? moved : S_OK;
  }
  placed = TRUE;
  return S_OK;
}
