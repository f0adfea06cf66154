// Whether a build may repeat only what changed, and what it must know of its last run for that.

#include "ArgumentError.h"
#include "FastRunInputs.h"
#include "Flags.h"
#include "TopicTrace.h"
#include "TrevalonBuildServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "TrevalonUpdateDataCollectorServices.h"
#include "ZORBody.h"
#include "ZORFmGNContextForFastRun.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORMbiInitFastRunContext.h"
#include "ZORMbiTopoOperatorMode.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMfAlgoConfigStatus.h"
#include "ZORSoftwareConfiguration.h"

using Collector = TrevalonUpdateDataCollectorServices;

namespace {

void TraceFastRun(const char* verdict, ZORBaseUnknown* built, const ZORUnicodeString& detail) {
  if (!IsTraced("Update") && !IsTraced("Build")) return;
  ZORTrace(ZORTraceKind::Information,
           ZORUnicodeString("        ") + verdict + " for " + Dump(built) + " " + detail + "\n");
}

// Answers whether one build can be a fast run, and traces that answer.
struct FastRunDecision {
  ZORBaseUnknown* built;
  ZORContextForFastRun& context;
  ZORUnicodeString& reason;

  HRESULT Refuse(const char* word, const ZORUnicodeString& detail) const {
    if (context.GetStatus() != ZORFastRunStatus_Impossible) context.SetStatusImpossible(word);
    reason = word;
    if (!detail.IsEmpty()) reason.Append(" (" + detail + ")");
    TraceFastRun((std::string("=== Fastrun impossible === ") + word).c_str(), built, detail);
    return S_FALSE;
  }
  HRESULT Accept(const ZORUnicodeString& detail) const {
    TraceFastRun("--- Fastrun Possible --- ", built, detail);
    return S_OK;
  }
};

// The mode must name exactly one way to prepare the context, and the operator must be able to run in that
// way.
bool IsPossible(unsigned int mode, unsigned int operatorMode) {
  constexpr unsigned int modes = ZORMbiInitFastRunContext_OnlyInputBodies |
                                 ZORMbiInitFastRunContext_TestBRepPersistency |
                                 ZORMbiInitFastRunContext_AdvancedInputs;
  switch (mode & modes) {
    case ZORMbiInitFastRunContext_OnlyInputBodies:
    case ZORMbiInitFastRunContext_TestBRepPersistency:
      return HasFlags(operatorMode, ZORMbiTopoOperatorMode_FastRun);
    case ZORMbiInitFastRunContext_AdvancedInputs:
      return HasFlags(operatorMode, ZORMbiTopoOperatorMode_AdvancedFastRun);
    default:
      return false;
  }
}

// Gives the context what the naming keeps of the last run, or refuses the fast run. With TestBRepPersistency
// in `mode`, it is also refused when a selection has changed, or a parameter that counts (FastRunInputs.h
// tells which do).
HRESULT Prepare(const FastRunDecision& decision, ZORBaseUnknown* holder, unsigned int mode,
                const ZORListValZORBaseUnknown_var& holders, const ZORListValZORISpecAttrKey_var& keys) {
  ZORBaseUnknown* const built = decision.built;
  ZORBoolean open = FALSE, candidate = FALSE;
  ZORUnicodeString detail;
  if (Failed(Collector::IsInUpdateTransaction(built, open))) return E_FAIL;
  if (!open) return decision.Refuse("KO_SPEC", " Bad ContextForFastRun entry status ");
  if (Failed(Collector::IsModificationCandidateForFastUpdate(built, candidate, &detail))) return E_FAIL;
  if (!candidate) return decision.Refuse("KO_SPEC", detail);

  ZORFmGNContextForFastRun lastRun;
  ZORUnicodeString message;
  if (Failed(TrevalonBuildServices::GNPrepareForFastUpdate(holder, &lastRun, message, nullptr, 0, 0))) {
    return E_FAIL;
  }
  if (lastRun.GetStatus() == ZORFastRunStatus_Impossible) {
    decision.context.SetStatusFromAnotherContext(&lastRun);
    return decision.Refuse("KO_GN", message.IsEmpty() ? detail : message);
  }

  const bool onlyBodies = HasFlags(mode, ZORMbiInitFastRunContext_OnlyInputBodies);
  ZOROmxAny stored;
  unsigned int behavior = 0;
  if (!onlyBodies && Failed(TrevalonBuildServices::ReadParameterValueListForFastRun(built, holder, stored))) {
    return E_FAIL;
  }
  if (Failed(Collector::GetUpdateDataCollectorBehavior(built, behavior))) return E_FAIL;
  lastRun.ForwardOutput(&decision.context);
  if (onlyBodies) {
    lastRun.ForwardInput(&decision.context);
    return decision.Accept(detail);
  }

  ZORListPtrZORMbiUpdateDataCollectorElem elements;
  ZORListPtrZORBody oldInputs, newInputs;
  lastRun.GetInputLists(oldInputs, newInputs);
  if (!HasFlags(behavior, ZORMbiUpdateDataCollector_Analyze_BREP) ||
      Failed(Collector::GetListOfUpdateDataCollectorElem(built, elements))) {
    return E_FAIL;
  }
  FastRunParameters parameters(built);
  if (Failed(parameters.Add(elements))) return E_FAIL;
  FastRunInputs inputs{decision.context, oldInputs, newInputs, stored, parameters, holders, keys};
  if (HasFlags(mode, ZORMbiInitFastRunContext_AdvancedInputs)) {
    return Failed(inputs.Record(elements)) ? E_FAIL : decision.Accept(detail);
  }

  bool persistent = false;
  // When there are more input bodies than collected elements, some body may have no element to compare it by.
  if (newInputs.Size() > elements.Size() || Failed(inputs.ArePersistent(elements, persistent, message))) {
    return E_FAIL;
  }
  if (!persistent) return decision.Refuse("KO_TOPO_BREP_PERSISTENCY", message.IsEmpty() ? detail : message);
  decision.context.SetSubstitueOldInputList(inputs.oldShapes);
  decision.context.SetSubstitueNewInputList(inputs.newShapes);
  return decision.Accept(message);
}

}  // namespace

HRESULT TrevalonBuildServices::InitializeFastRunContext(
    ZORBaseUnknown* built, ZORBaseUnknown* holder, ZORBaseUnknown* configured, const ZORMbiBuildType&,
    const unsigned int& mode, const unsigned int& operatorMode, ZORContextForFastRun* context,
    const ZORListValZORBaseUnknown_var& parameters, const ZORListValZORISpecAttrKey_var& keys,
    ZORUnicodeString& reason, ZORIFmUpdateContext** oldContext) {
  reason = "";
  if (oldContext) *oldContext = nullptr;
  if (!built || !context) return ArgumentError();
  if (!IsPossible(mode, operatorMode)) return E_FAIL;

  const FastRunDecision decision{built, *context, reason};
  if (!FastRunModeActivated() && !BasicFastRunModeActivated()) {
    decision.Refuse("NOT_AUTHORIZED", " FastUpdate not activated ");
    return S_OK;
  }
  if (context->GetStatus() == ZORFastRunStatus_Impossible) {
    return decision.Refuse("NOT_AUTHORIZED", " Bad ContextForFastRun entry status ");
  }
  ZORBoolean closed = FALSE;
  if (Failed(IsClosedAlgorithmConfiguration(configured, closed))) return E_FAIL;
  if (!closed) return decision.Refuse("KO_ALGOCONFIG", " Open AlgorithmConfiguration ");

  const HRESULT code = Prepare(decision, holder, mode, parameters, keys);
  return Succeeded(code) && oldContext ? E_NOTIMPL : code;  // `oldContext` is never filled
}

HRESULT TrevalonBuildServices::IsClosedAlgorithmConfiguration(ZORBaseUnknown* feature, ZORBoolean& closed) {
  closed = FALSE;
  const ZORIAlgorithmConfiguration_var access(feature);
  if (!access) return E_FAIL;
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0, status = ZORMfAlgoConfigStatus_NoAttribute;
  if (Failed(access->ComputeConfiguration(configuration.Receive(), toStore, status))) return E_FAIL;
  if (status < ZORMfAlgoConfigStatus_NoAttribute || status > ZORMfAlgoConfigStatus_Stored) return E_FAIL;
  closed = status == ZORMfAlgoConfigStatus_Stored;
  return S_OK;
}

HRESULT TrevalonBuildServices::ReadParameterValueListForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                                                ZOROmxAny& values) {
  if (!built || !holder) return ArgumentError();
  ZORISpecAttrKey_var key;
  if (Failed(GetKeyStreamFastRunAttrKey(holder, &key.Receive(), FALSE)) || !key) return E_FAIL;
  return ReadParameterValueListForFastRun(built, holder, key, values);
}

HRESULT TrevalonBuildServices::StoreDataForFastRun(ZORBaseUnknown* built, ZORBaseUnknown* holder,
                                                   unsigned int operatorMode) {
  if (!built || !holder) return ArgumentError();
  if (!HasAny(operatorMode, ZORMbiTopoOperatorMode_FastRun | ZORMbiTopoOperatorMode_AdvancedFastRun)) {
    return S_FALSE;
  }
  ZORBoolean open = FALSE;
  if (Failed(Collector::IsInUpdateTransaction(built, open))) return E_FAIL;
  if (!open || !FastRunModeActivated()) return S_FALSE;

  unsigned int behavior = 0;
  if (Failed(Collector::GetUpdateDataCollectorBehavior(built, behavior))) return E_FAIL;
  if (!HasFlags(behavior, ZORMbiUpdateDataCollector_Analyze_ParamAndRelation)) return S_FALSE;
  ZORListPtrZORMbiUpdateDataCollectorElem elements;
  FastRunParameters parameters(built);
  if (Failed(Collector::GetListOfUpdateDataCollectorElem(built, elements)) ||
      Failed(parameters.Add(elements))) {
    return E_FAIL;
  }
  if (!parameters.HasAny()) return S_FALSE;

  ZORISpecAttrKey_var key;
  if (Failed(GetKeyStreamFastRunAttrKey(holder, &key.Receive(), TRUE)) || !key) return E_FAIL;
  return TrevalonOmxAnyBasicServices::SetOmxAnyInSequenceOctetAttribute(holder, key, parameters.GetValues(),
                                                                        TRUE);
}
