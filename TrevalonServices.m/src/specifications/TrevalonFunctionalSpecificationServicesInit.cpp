// Lets functional specifications adapt themselves after moves, copies and other edits.
#include <functional>

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "IsUnder.h"
#include "LinkToOwnOperands.h"
#include "MovedSelection.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using FeatureSelection = ZORListValZORISpecObject_var;
using UI = TrevalonBaseUIServices;

HRESULT ReportFailed(const char* operation, ZORBaseUnknown* element) {
  return ReturnNewError(
      &TrevalonErrorObjServices::NewError_0042_ImpossibleInitialisation, element,
      ZORUnicodeString("<") + operation + " Implementation return E_FAIL for this feature> ");
}

// Runs a step. An error that the step raises tells the designer the reason. When the step only returns a
// failure, the error made here names the element.
template <class Step>
HRESULT RunStep(const char* operation, ZORBaseUnknown* element, const Step& step) {
  return InApplicationFrame([&] {
    const HRESULT code = step();
    return Failed(code) ? ReportFailed(operation, element) : code;
  });
}

// Lets the specification adapt itself, if its type has a class for that.
template <class Init>
HRESULT Adapt(const char* operation, const ZORIFunctionalSpecification_var& specification, const Init& init) {
  const ZORIFmInit_var adapting(specification);
  return adapting ? RunStep(operation, specification, [&] { return init(*adapting); }) : S_OK;
}

// The specifications that ListSpecificationsIn finds; none when it fails.
Features SpecificationsIn(ZORBaseUnknown* element) {
  OwnedList<Features> specifications;
  const HRESULT searched = ListSpecificationsIn(element, specifications);
  return Failed(searched) ? Features() : *specifications;
}

template <class Handle>
FeatureSelection AsSelection(const ZORListVal<Handle>& elements) {
  FeatureSelection selection(elements.Size());
  for (const Handle& element : elements) selection.Append(element.Get());
  return selection;
}

// --- An edit after which each specification adapts itself, then the combining shape makes room ---

struct Edit {
  const char* operation;
  std::function<HRESULT(ZORIFmInit&)> init;
  unsigned int prepareMode;  // 0: there is nothing to prepare
  ZORIFunctionalBody* body;  // the functional body that the specifications come from; may be null
};

HRESULT PrepareCFS(const ZORIFunctionalSpecification_var& specification, ZORICFS& cfs, const Edit& edit) {
  if (!edit.prepareMode) return S_OK;
  return RunStep("ZORICFS::PrepareFunctionalBody", specification,
                 [&] { return cfs.PrepareFunctionalBody(specification, edit.prepareMode, edit.body); });
}

// Lets the element, or the specifications in it, adapt. The combining shape can prepare itself for each.
// `context` leads to the combining shape; null when the element itself does.
HRESULT InitAllSpecifications(ZORBaseUnknown* element, ZORBaseUnknown* context, const Edit& edit) {
  const ZORICFS_var cfs = CombiningShapeOf(context ? context : element);
  if (!cfs) return E_FAIL;
  const ZORIFunctionalSpecification_var specification(element);
  if (!specification) {
    return ForEach(SpecificationsIn(element),
                   [&](ZORBaseUnknown& each) { return InitAllSpecifications(&each, cfs, edit); });
  }
  const HRESULT adapted = Adapt(edit.operation, specification, edit.init);
  return Failed(adapted) ? adapted : PrepareCFS(specification, *cfs, edit);
}

// --- After an aggregation ---

// The place that an element comes to or leaves, or in which it is reordered.
struct Aggregation {
  ZORBaseUnknown* father;
  const ZORIFmInit::FMAggregation& kind;
  ZORListValZORBaseUnknown_var* selected;
  unsigned int prepareMode;
  ZORICFS_var cfs;
  ZORIFunctionalBody_var body;
  ZORIFunctionalBody* otherBody;  // the functional body that the element comes from; may be null
};

// Lets the specification adapt itself. When it was inserted or moved, its combining shape can adapt, too, and
// so can the specifications that point at it from other combining shapes.
HRESULT InitSpecification(const ZORIFunctionalSpecification_var& specification,
                          const Aggregation& aggregation) {
  constexpr const char* operation = "ZORIFMInit::InitAfterAggregation";
  FeatureSelection selected;
  if (aggregation.selected) selected = AsSelection(*aggregation.selected);
  const HRESULT initialised = Adapt(operation, specification, [&](ZORIFmInit& init) {
    return init.InitAfterAggregation(aggregation.body, aggregation.kind,
                                     aggregation.selected ? &selected : nullptr);
  });
  // What the user interface has cached is reset even when the specification couldn't adapt itself.
  const HRESULT shown = RunStep(operation, specification, [&] {
    const HRESULT coloured =
        UI::PropagateColorAttribute(specification, aggregation.father, aggregation.cfs, aggregation.body,
                                    aggregation.kind, aggregation.selected);
    const HRESULT reset = UI::ResetUIData(specification, TRUE, FALSE);
    return Failed(coloured) ? coloured : reset;
  });
  if (Failed(initialised)) return initialised;
  if (Failed(shown)) return shown;
  const HRESULT prepared = InApplicationFrame([&] {
    return TrevalonFunctionalBodyServices::PrepareFunctionalBodyForAppend(
        specification, aggregation.cfs, aggregation.body, aggregation.kind, aggregation.prepareMode,
        aggregation.otherBody);
  });
  if (Failed(prepared)) return prepared;
  return TrevalonServices::InitAllImpactedElementsByMove(specification, aggregation.cfs, aggregation.body,
                                                         aggregation.kind, aggregation.prepareMode,
                                                         aggregation.otherBody);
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
  // Elements that aren't functional don't adapt themselves. Only the colours of a tool right under a
  // specification may change.
  if (!isFunctional && (!ZORIBasicTool_var(element) || !ZORIFunctionalSpecification_var(father))) {
    return S_OK;
  }
  ZORICFS_var shape;
  const HRESULT searched = TrevalonCFSServices::GetCFS(cfs ? cfs : father, &shape.Receive(), "");
  // Specifications adapt themselves only where there is exactly one combining shape.
  if (Failed(searched) && isFunctional) return S_OK;
  if (Failed(searched) || !shape) return E_FAIL;
  ZORIFunctionalBody_var receiver(isFunctional ? body : nullptr);
  if (!receiver) receiver = BodyOf(shape);
  if (!receiver) return E_FAIL;
  if (!isFunctional) {
    return Succeeded(UI::PropagateColorAttribute(element, father, shape, receiver, kind, selected)) ? S_OK
                                                                                                    : E_FAIL;
  }
  if (const ZORIFunctionalSpecification_var specification(element); specification) {
    return InitSpecification(specification,
                             {father, kind, selected, prepareMode, shape, receiver, otherBody});
  }

  const HRESULT all = ForEach(SpecificationsIn(element), [&](ZORBaseUnknown& specification) {
    return InitAllFuncSpecAfterAggregation(receiver, &specification, kind, selected, prepareMode, shape,
                                           otherBody, nullptr);
  });
  if (Succeeded(all)) return S_OK;
  const bool isTold = ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, all);
  return isTold ? all : ReportFailed("ZORFMInit::InitAfterAggregation", element);
}

HRESULT TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterCopyPaste(
    ZORBaseUnknown* element, const ZORIFmInit::FMCopyPaste& kind, unsigned int prepareMode,
    ZORBaseUnknown* cfs, ZORIFunctionalBody* body) {
  if (!element) return ArgumentError();
  prepareMode |= TrevalonPrepareFuncBody_AfterCopyPaste;
  if (kind == ZORIFmInit::FMCopyPaste_Tessaplex) prepareMode |= TrevalonPrepareFuncBody_Tessaplex;
  const auto init = [&](ZORIFmInit& specification) { return specification.InitAfterCopyPaste(kind); };
  return InitAllSpecifications(element, cfs, {"ZORIFMInit::InitAfterCopyPaste", init, prepareMode, body});
}

HRESULT TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterMerge(ZORBaseUnknown* element,
                                                                           const ZORIFmInit::FMMerge& kind,
                                                                           unsigned int prepareMode,
                                                                           ZORBaseUnknown* cfs,
                                                                           ZORIFunctionalBody* body) {
  if (!element) return ArgumentError();
  const bool prepares = kind == ZORIFmInit::FMMerge_Prepare;
  const auto init = [&](ZORIFmInit& specification) { return specification.InitAfterMerge(kind); };
  return InitAllSpecifications(element, cfs,
                               {"ZORIFMInit::InitAfterMerge", init,
                                prepares ? prepareMode | TrevalonPrepareFuncBody_AfterMerge : 0, body});
}

MovedSelection::MovedSelection(const ZORFMChangePositionInfos& infos)
    : selected(AsSelection(infos.SelectedSpecs)),
      refused(AsSelection(infos.RefusedElements)),
      blockingModified(AsSelection(infos.BlockingModifiedFeatures)),
      blockingModifiers(AsSelection(infos.BlockingLocalModifiers)) {}

HRESULT InitAllAfterMove(ZORBaseUnknown* element, MovedSelection& moved, ZORIFmInit::FMMoveContext context,
                         ZORIFunctionalBody* body, unsigned int prepareMode) {
  const auto init = [&](ZORIFmInit& specification) {
    return specification.InitAfterMultiSelChangePosition(
        &moved.selected, &moved.refused, &moved.blockingModified, &moved.blockingModifiers, context);
  };
  return InitAllSpecifications(element, nullptr,
                               {"ZORIFMInit::InitAfterMultiSelChangePosition", init,
                                prepareMode | TrevalonPrepareFuncBody_MultiSelMoveContext, body});
}

HRESULT TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterMultiSelChangePosition(
    ZORBaseUnknown* element, const ZORFMChangePositionInfos& infos, ZORIFmInit::FMMoveContext context,
    ZORIFunctionalBody* body, unsigned int prepareMode) {
  if (!element) return ArgumentError();
  MovedSelection moved(infos);
  return InitAllAfterMove(element, moved, context, body, prepareMode);
}

HRESULT TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterUDFCreation(
    ZORBaseUnknown* element, const ZORIFmInit::FMUdfFuncSpecType& type, unsigned int prepareMode,
    ZORBaseUnknown* cfs, ZORIFunctionalBody* body) {
  if (!element) return ArgumentError();
  const ZORIFunctionalSpecification_var specification(element);
  if (!specification) return E_FAIL;
  // Selected edges between two operands may still point at the operands of the body that the element comes
  // from. If the element lies in a body now, the edges are linked to the operands of that body.
  LinkToOwnOperands(element);
  const HRESULT initialised = Adapt("ZORIFMInit::InitAfterUDFCreation", specification,
                                    [&](ZORIFmInit& init) { return init.InitAfterUDFCreation(type); });
  if (Failed(initialised)) {
    // The element couldn't adapt itself, but specifications inside it may still do so. SpecificationsIn lists
    // specifications of the body around the element, so those inside the element are picked out. For a
    // user-defined specification, SpecificationsIn lists none.
    Features inside;
    for (const ZORBaseUnknown_var& other : SpecificationsIn(element)) {
      if (IsUnder(other, element)) inside.Append(other);
    }
    const HRESULT insideInitialised = ForEach(inside, [&](ZORBaseUnknown& specificationInside) {
      return InitAllFuncSpecAfterUDFCreation(&specificationInside, type, prepareMode, cfs, body);
    });
    return inside.Size() && Succeeded(insideInitialised) ? S_OK : initialised;
  }
  const ZORICFS_var shape = CombiningShapeOf(cfs ? cfs : element);
  if (!shape) return initialised;
  const unsigned int mode =
      type == ZORIFmInit::FMUdfFuncSpecType_Template   ? TrevalonPrepareFuncBody_UDFFuncSpecTemplateCreation
      : type == ZORIFmInit::FMUdfFuncSpecType_Instance ? TrevalonPrepareFuncBody_UDFFuncSpecInstanceCreation
                                                       : TrevalonPrepareFuncBody_Default;
  return PrepareCFS(specification, *shape, {nullptr, nullptr, mode, body});
}
