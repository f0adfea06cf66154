// Finds the functional body of an element and the current body of a part, and tells what bodies hold.
#include "TrevalonFunctionalBodyServices.h"

#include <algorithm>
#include "Features.h"
#include "SpecificationsIn.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIMechanicalTool.h"

namespace {

using Bodies = TrevalonFunctionalBodyServices;
using InternalBodies = TrevalonFunctionalBodyInternalServices;
using Verdict = ZORIFunctionalPartManagement::ValidateTool;

// --- The ways from an element to its body, one for each kind of element ---

HRESULT BodyOfMainSet(ZORBaseUnknown* element, ZORIFunctionalBody** body) {
  // The conversion to ZORIFunctionalBody can leave nothing even when a main set exists, so the
  // null test covers both a missing set and a set that is no functional body.
  ZORIFunctionalBody_var found(MainSetOf(element, ZORFmResultType_Unchecked));
  return found ? HandOut(found, body) : E_FAIL;
}

// Goes back into GetFunctionalBody with the specification, which FindBody then sends to
// BodyOfMainSet, so the recursion ends after one more step.
HRESULT BodyOfContribution(ZORBaseUnknown* contribution, ZORIFunctionalBody** body) {
  const ZORIFunctionalSpecification_var specification = SpecificationOf(contribution);
  return specification ? Bodies::GetFunctionalBody(specification, body) : E_FAIL;
}

// The result of GetSubResultCFS isn't looked at, because a null combining shape already stands for
// failure. A shape found here takes the same second pass through GetFunctionalBody as a
// specification does.
HRESULT BodyOfSubResult(ZORIFunctionalSubResult& subResult, ZORIFunctionalBody** body) {
  ZORICFS_var cfs;
  subResult.GetSubResultCFS(&cfs.Receive());
  return cfs ? Bodies::GetFunctionalBody(cfs, body) : E_FAIL;
}

// For a tool that lies right under a specification: finds the functional body that has its result there.
HRESULT BodyWithResultIn(ZORBaseUnknown* tool, ZORIFunctionalBody** body) {
  // The call requires this flag, but the answer rests on the combining shape alone: without one
  // there is no body to report.
  ZORBoolean pointed = FALSE;
  ZORICFS_var cfs;
  TrevalonInternalServices::IsAToolPointedByCFS(tool, pointed, &cfs.Receive());
  return cfs ? Bodies::GetFunctionalBody(cfs, body) : E_FAIL;
}

// What a contribution owns lies in the body of this contribution. For anything else, the combining shape
// tells the body.
HRESULT BodyOfAnyOther(ZORBaseUnknown* element, ZORIFunctionalBody** body) {
  const ZORIContribution_var contribution(
      TrevalonBasicServices::GetMasterFeature(element, ZORMfMasterType_Owner));
  // Success alone isn't enough here; the body must also be non-null. Otherwise the search goes on
  // with the combining shape, so an owner that leads nowhere doesn't end it.
  if (contribution && Succeeded(Bodies::GetFunctionalBody(contribution, body)) && *body) return S_OK;
  const ZORICFS_var cfs = CombiningShapeOf(element);
  return cfs ? Bodies::GetFunctionalBody(cfs, body) : E_FAIL;
}

// The first matching kind wins, so the order of the tests matters. An element that is itself a
// functional body is answered before the test for sets could send it to its main set, and the
// costlier questions about its place come last, for elements that match none of the interfaces.
HRESULT FindBody(ZORBaseUnknown* element, ZORIFunctionalBody** body) {
  if (ZORIFunctionalBody_var itself(element); itself) return HandOut(itself, body);
  if (ZORIFunctionalSpecification_var(element) || ZORICFS_var(element) || ZORIFunctionalSet_var(element)) {
    return BodyOfMainSet(element, body);
  }
  if (ZORIContribution_var(element)) return BodyOfContribution(element, body);
  if (const ZORIFunctionalSubResult_var subResult(element); subResult) {
    return BodyOfSubResult(*subResult, body);
  }
  // A path is resolved by the UI services, which get the whole path and not just one element of
  // it.
  const ZORPathElement_var path = AsPath(element);
  if (path) return TrevalonBaseUIServices::GetFunctionalBodyInPath(path, body);

  ZORBoolean aggregated = FALSE;
  // When it can't be told whether the element is an aggregated body, the search stops with E_FAIL
  // instead of guessing between the two ways, since they can lead to different bodies.
  if (Failed(TrevalonServices::IsAnAggregatedBody(element, aggregated))) return E_FAIL;
  return aggregated ? BodyWithResultIn(element, body) : BodyOfAnyOther(element, body);
}

// --- The current body ---

ZORIFunctionalBody_var BodyOfCurrentFeature(ZORBaseUnknown* element) {
  ZORISpecObject_var current;
  TrevalonBasicServices::GetCurrentFeature(element, &current.Receive());
  // Null goes straight back, and callers read it as "no current body". A current feature that is a
  // main set is converted to a body; anything else is first traced to the main set it lies in.
  if (!current || IsAMainSet(current)) return current;
  return MainSetOf(current, ZORFmResultType_Unchecked);
}

// The current tool, if there is one. `verdict` tells whether a new body can have its solid there, `cfs`
// which combining shape has its solid there already.
ZORISpecObject_var ValidateCurrentTool(ZORBaseUnknown* element, ZORFmDesignMode mode, Verdict& verdict,
                                       ZORICFS_var& cfs) {
  ZORISpecObject_var tool;
  // Callers pass an uninitialised verdict and read it even when there is no current tool, so it
  // needs a value before anything else happens.
  verdict = ZORIFunctionalPartManagement::ValidateTool_None;
  TrevalonServices::GetCurrentTool(element, &tool.Receive());
  if (tool && Failed(TrevalonInternalServices::ValidateTool(nullptr, "", tool, ZORFmResultType_None, mode,
                                                            verdict, &cfs.Receive()))) {
    // Discards whatever a failed validation may have written, so that callers don't act on it. The
    // tool itself is still returned, which is why callers must test the verdict as well as the
    // tool.
    verdict = ZORIFunctionalPartManagement::ValidateTool_None;
  }
  return tool;
}

// Accepts null, so callers can pass the outcome of a conversion unchecked and test just the
// management they get back.
ZORIFunctionalPartManagement_var ManagementOf(ZORIFunctionalBody* body) {
  return body ? ZORIFunctionalPartManagement_var(PartOf(body)) : nullptr;
}

// --- What a body holds ---

int CountNonGlobalSpecifications(const Features& specifications) {
  return static_cast<int>(std::ranges::count_if(specifications, [](const ZORBaseUnknown_var& each) {
    return !TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(each);
  }));
}

bool HoldsAnImport(ZORBaseUnknown* set) {
  OwnedList<Features> imports;
  ListSpecificationsIn(set, imports, ZORFmFuncElemType_Import);
  return imports.Size() > 0;
}

unsigned int StatusOfImports() {
  return TrevalonImportServices::GetImportFunctionalBodyStatus(ZORFmIsSelectionImportContext());
}

}  // namespace

HRESULT TrevalonFunctionalBodyServices::GetFunctionalBody(ZORBaseUnknown* element,
                                                          ZORIFunctionalBody** body) {
  if (!element || !body) return ArgumentError();
  *body = nullptr;
  ZORIFunctionalBody_var found;
  // The search writes to a local variable, and the caller's pointer is set after success only. On
  // failure the caller thus sees null, even if a step of the search had already found something.
  const HRESULT result = InHostFrame([&] { return FindBody(element, &found.Receive()); });
  if (Succeeded(result)) *body = found.Detach();
  return result;
}

HRESULT TrevalonFunctionalBodyServices::GetMainFunctionalSet(ZORBaseUnknown* element,
                                                             ZORISpecObject** mainSet,
                                                             const ZORFmResultType& type) {
  if (!element || !mainSet) return ArgumentError();
  *mainSet = nullptr;
  ZORIFunctionalBody_var body(element);
  if (!body) {
    ZORBoolean aggregated = FALSE;
    if (Failed(TrevalonServices::IsAnAggregatedBody(element, aggregated))) return E_FAIL;
    // A body that a specification holds belongs to the functional body that has its result there, not to the
    // one around it.
    if (aggregated) {
      // The result can be ignored, because a failed call leaves the body null and the test of
      // `found` below turns that into E_FAIL.
      GetFunctionalBody(element, &body.Receive());
      ZORISpecObject_var found(body);
      return found ? HandOut(found, mainSet) : E_FAIL;
    }
    body = AncestorOf<ZORIFunctionalBody>(element);
  }
  // ZORFmResultType_Unchecked accepts whatever body was found. With another type the body must
  // also be a main set of that type, or the call fails with a null main set.
  if (!body || (type != ZORFmResultType_Unchecked && !IsAMainSet(body, type))) return E_FAIL;
  ZORISpecObject_var found(body);
  return HandOut(found, mainSet);
}

HRESULT TrevalonFunctionalBodyServices::RetrieveFuncBodyAggregator(ZORIFunctionalBody* body,
                                                                   ZORISpecObject** aggregator) {
  if (!body || !aggregator) return ArgumentError();
  *aggregator = nullptr;
  // A main set with result is answered by its root functional set; other bodies stand for
  // themselves.
  if (IsAMainSet(body, ZORFmResultType_WithResult)) {
    return InternalBodies::GetRootFunctionalSet(body, aggregator);
  }
  ZORISpecObject_var itself(body);
  return itself ? HandOut(itself, aggregator) : E_FAIL;
}

HRESULT TrevalonFunctionalBodyServices::IsInFunctionalBody(ZORBaseUnknown* element, ZORBoolean& answer) {
  answer = FALSE;
  if (!element) return ArgumentError();
  return TrevalonBasicServices::IsAggregatedBy(element, ZORIFunctionalBody::ClassId(), answer);
}

HRESULT TrevalonFunctionalBodyServices::IsInAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer) {
  // Cleared before the argument check, so the answer is FALSE on the early failures too. An
  // element without body gives E_FAIL, not S_OK with FALSE, so callers must read the result to
  // tell the two apart.
  answer = FALSE;
  if (!element) return ArgumentError();
  const ZORIFunctionalBody_var body = BodyOf(element);
  if (!body) return E_FAIL;
  return InternalBodies::IsAMainFuncSet(body, answer, ZORFmResultType_Any);
}

HRESULT TrevalonFunctionalBodyServices::IsInAMainFuncSetWithResult(ZORBaseUnknown* element,
                                                                   ZORBoolean& answer) {
  answer = FALSE;
  if (!element) return ArgumentError();
  // A main functional set with result is its own functional result.
  ZORISpecObject_var result;
  if (Failed(TrevalonFunctionalResultServices::GetFunctionalResult(element, &result.Receive(), "")) ||
      !result) {
    return E_FAIL;
  }
  return InternalBodies::IsAMainFuncSet(result, answer, ZORFmResultType_WithResult);
}

// Tests the element itself and doesn't search for the body around it, unlike IsInAMainFuncSet. The
// kind of result that counts is the caller's `type`.
HRESULT TrevalonFunctionalBodyServices::IsAMainFuncSetWithResult(ZORBaseUnknown* element, ZORBoolean& answer,
                                                                 const ZORFmResultType& type) {
  answer = FALSE;
  if (!element) return ArgumentError();
  return InternalBodies::IsAMainFuncSet(element, answer, type);
}

HRESULT TrevalonFunctionalBodyServices::IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second,
                                                             ZORBoolean& same, ZORIFunctionalBody** firstBody,
                                                             ZORIFunctionalBody** secondBody) {
  same = FALSE;
  if (firstBody) *firstBody = nullptr;
  if (secondBody) *secondBody = nullptr;
  if (!first || !second) return ArgumentError();
  const bool sameElement = first->IsEqual(second);
  // Set before the bodies are known: an element is in the same body as itself. If a body was asked
  // for and can't be found, the call still returns E_FAIL while `same` stays TRUE.
  same = sameElement ? TRUE : FALSE;
  if (sameElement && !firstBody && !secondBody) return S_OK;

  ZORIFunctionalBody_var ofFirst = BodyOf(first);
  ZORIFunctionalBody_var ofSecond = sameElement ? ofFirst : BodyOf(second);
  if (!ofFirst || !ofSecond) return E_FAIL;
  // Compare before the Detach calls below, which take the pointers out of both variables.
  same = ofFirst == ofSecond ? TRUE : FALSE;
  if (firstBody) *firstBody = ofFirst.Detach();
  if (secondBody) *secondBody = ofSecond.Detach();
  return S_OK;
}

// `mode` matters only for the fallback to the current tool; the current feature is looked up
// without it.
HRESULT TrevalonFunctionalBodyServices::GetCurrentFunctionalBody(ZORBaseUnknown* element,
                                                                 ZORIFunctionalBody** body,
                                                                 ZORFmDesignMode mode) {
  if (!element || !body) return ArgumentError();
  *body = nullptr;
  ZORIFunctionalBody_var current = BodyOfCurrentFeature(element);
  // When the current feature lies in no body, the body that has its solid in the current tool is current.
  if (!current) {
    Verdict verdict;
    ZORICFS_var cfs;
    ValidateCurrentTool(element, mode, verdict, cfs);
    // Both conditions are needed: the verdict says that the tool belongs to a combining shape, and
    // the shape is what leads to the body.
    if (verdict == ZORIFunctionalPartManagement::ValidateTool_ToolOfCFS && cfs) {
      cfs->GetFunctionalBody(&current.Receive());
    }
  }
  return current ? HandOut(current, body) : E_FAIL;
}

HRESULT TrevalonFunctionalBodyServices::DefineCurrentFuncBody(ZORIFunctionalBody* body) {
  if (!body) return ArgumentError();
  const ZORIFunctionalPartManagement_var management = ManagementOf(body);
  // Callers see just S_OK or E_FAIL, whatever code the part management returned.
  return management && Succeeded(management->SetCurrentFunctionalBody(body)) ? S_OK : E_FAIL;
}

HRESULT TrevalonFunctionalBodyServices::IsCurrentFuncBody(ZORBaseUnknown* element, ZORBoolean& isCurrent) {
  isCurrent = FALSE;
  if (!element) return ArgumentError();
  // Converts the element but doesn't look for a body around it. An element that is no functional
  // body therefore ends in E_FAIL, by way of a null management.
  const ZORIFunctionalBody_var body(element);
  const ZORIFunctionalPartManagement_var management = ManagementOf(body);
  return management ? management->IsCurrentFunctionalBody(body, isCurrent) : E_FAIL;
}

// S_OK means that a current body was found. S_FALSE means there is none, but `tool` holds a
// current tool that can take a new body; `body` and `cfs` are then null. `tool` and `cfs` are
// optional, `body` is required.
HRESULT TrevalonFunctionalBodyServices::GetFunctionalBodyFromCurTool(ZORIPrtPart* part,
                                                                     ZORIFunctionalBody** body,
                                                                     ZORIMechanicalTool** tool,
                                                                     ZORICFS** cfs) {
  if (body) *body = nullptr;
  if (tool) *tool = nullptr;
  if (cfs) *cfs = nullptr;
  if (!part || !body) return ArgumentError();

  ZORIFunctionalBody_var current;
  ZORICFS_var shape;
  ZORIMechanicalTool_var holder;
  GetCurrentFunctionalBody(part, &current.Receive(), ZORFmDesignMode_None);
  // Without current body, the caller may get the current tool, if a new body can have its solid there.
  if (!current) {
    if (!tool) return E_FAIL;
    Verdict verdict;
    holder = ValidateCurrentTool(part, ZORFmDesignMode_None, verdict, shape);
    if (verdict != ZORIFunctionalPartManagement::ValidateTool_Valid || !holder) return E_FAIL;
    *tool = holder.Detach();
    return S_FALSE;
  }
  // The shape is also required when just the tool is wanted, so a current body without combining
  // shape fails in both cases. A caller who asks for neither skips this search.
  if (tool || cfs) {
    shape = CombiningShapeOf(current);
    if (!shape) return E_FAIL;
  }
  if (tool) {
    holder = ToolOfResult(current);
    if (!holder) return E_FAIL;
    *tool = holder.Detach();
  }
  if (cfs) *cfs = shape.Detach();
  return HandOut(current, body);
}

// Zero stands for several cases: an element that is neither specification nor set, a set without
// imports, and a specification for which the import test failed.
unsigned int TrevalonFunctionalBodyServices::GetFunctionalBodyStatus(ZORBaseUnknown* element) {
  if (ZORIFunctionalSpecification_var(element)) {
    ZORBoolean isImport = FALSE;
    if (Failed(TrevalonBasicServices::IsAnImport(element, isImport))) return 0;
    return isImport ? StatusOfImports() : ZORFmFuncBodyStatus_All_FuncBody;
  }
  return ZORIFunctionalSet_var(element) && HoldsAnImport(element) ? StatusOfImports() : 0;
}

HRESULT TrevalonFunctionalBodyServices::IsEmptyFunctionalBody(ZORIFunctionalBody* body, unsigned int status,
                                                              ZORBoolean& empty) {
  empty = FALSE;
  if (!body) return ArgumentError();
  return InHostFrame([&] {
    OwnedList<Features> specifications;
    if (Failed(body->ListAllFunctionalSpecifications(specifications.Receive()))) return E_FAIL;
    // With neither flag below, a body counts as empty only if the call delivered no list at all.
    // The flags replace this answer. For a body with three specifications, all global, OnlyEmpty
    // gives 3 == 0 and so FALSE, while OnlyWithGlobalFeature gives 0 == 0 and so TRUE. If both
    // flags are set, OnlyEmpty decides.
    bool isEmpty = !specifications.Get();
    if (HasFlags(status, ZORFmFuncBodyStatus_OnlyEmpty_FuncBody)) {
      isEmpty = specifications.Size() == 0;
    } else if (HasFlags(status, ZORFmFuncBodyStatus_OnlyWithGlobalFeature)) {
      isEmpty = CountNonGlobalSpecifications(*specifications) == 0;
    }
    empty = isEmpty ? TRUE : FALSE;
    return S_OK;
  });
}

HRESULT TrevalonFunctionalBodyServices::IsLastFuncSpecInFuncBody(
    const ZORIFunctionalSpecification_var& specification, const ZORIFunctionalBody_var& body,
    unsigned int status, ZORBoolean& last) {
  last = FALSE;
  if (!specification) return ArgumentError();
  return InHostFrame([&] {
    // A body given by the caller is used as it is; without one, the specification's own body is
    // searched.
    const ZORIFunctionalBody_var holder = body ? body : BodyOf(specification);
    OwnedList<Features> specifications;
    if (!holder || Failed(holder->ListAllFunctionalSpecifications(specifications.Receive()))) return E_FAIL;
    // A specification that isn't listed in the body can't be its last one, so this answers FALSE
    // with S_OK and isn't an error.
    if (!(*specifications).Locate(specification)) return S_OK;
    const bool onlyOne = specifications.Size() == 1;
    const bool onlyGlobalBesides = HasFlags(status, ZORFmFuncBodyStatus_OnlyWithGlobalFeature) &&
                                   CountNonGlobalSpecifications(*specifications) <= 1;
    last = onlyOne || onlyGlobalBesides ? TRUE : FALSE;
    return S_OK;
  });
}
