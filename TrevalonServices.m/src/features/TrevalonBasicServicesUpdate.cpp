// Updates single features, and finds out why they aren't up to date.
#include <vector>

#include "ArgumentError.h"
#include "FeatureSet.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "OwnerOfResult.h"
#include "TopicTrace.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "ZORIBuild.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMf3DBehavior.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttributeStatus.h"

namespace {

using FeatureList = ZORListValZORBaseUnknown_var;

// Traces that an update or a build starts or ends. `topic` is "Update" or "Build"; while this debug topic is
// off, nothing is traced.
void TraceRun(const char* topic, const char* step, ZORBaseUnknown* feature, const char* outcome) {
  if (!ZOREFunctionalDebugServicesAdpt::Debug(topic)) return;
  ZORTrace(ZORTraceKind::Information,
           ZORUnicodeString("=== ") + step + " " + topic + " " + Dump(feature) + outcome);
}

// Traces a failure, if the debug topic `topic` or "Error" is switched on.
void TraceFailure(const char* topic, ZORBaseUnknown* feature, ZORError& error) {
  ZORUnicodeString text;
  if (ZOREFunctionalDebugServicesAdpt::Debug(topic)) {
    text = ZORUnicodeString("=== End ") + topic + " " + Dump(feature) + " ==== KO =========== ";
  } else if (IsTraced("Error")) {
    text = ZORUnicodeString("=== ") + topic + " KO " + Dump(feature) + " =================== ";
  } else {
    return;
  }
  ZORUnicodeString dump;
  error.Dump(dump);
  ZORTrace(ZORTraceKind::Error, text + dump);
}

// Runs an update or a build. A host error goes to `error`; without `error` it is discarded. `failHard` makes
// a failure E_FAIL instead of S_FALSE.
template <class Run>
HRESULT RunWithoutError(const char* topic, ZORBaseUnknown* feature, ZORError** error, ZORBoolean failHard,
                        Run&& run) {
  if (error) *error = nullptr;
  const KeptLastError kept;
  ZORError* caught = nullptr;
  const HRESULT result = InHostFrame(caught, run);
  if (caught) {
    TraceFailure(topic, feature, *caught);
    if (error) {
      *error = caught;
    } else {
      caught->Flush();
    }
  }
  if (Succeeded(result)) return S_OK;
  return failHard ? E_FAIL : S_FALSE;
}

bool IsHostUpToDate(const ZORISpecObject_var& feature) { return feature && feature->IsUpToDate(nullptr); }

// Lists the features in input attributes. With `names` and `indexes`, the attribute that holds inputs[i] has
// the name names[indexes[i]].
HRESULT GetInputs(ZORBaseUnknown* feature, unsigned int status, OwnedList<FeatureList>& inputs,
                  ZORListValZORUnicodeString* names = nullptr, ZORRawCollint* indexes = nullptr) {
  return TrevalonBasicServices::GetAllPointedSpecs(feature, ZORMbiPointedSpecType_In, inputs.Receive(),
                                                   nullptr, status, names, indexes);
}

}  // namespace

// Looks for the reasons why a feature isn't up to date, depth first.
class TrevalonBasicServices::StatusSearch {
 public:
  StatusSearch(FeatureList& features, ZORListValZORUnicodeString& names, ZORRawCollint& parents,
               ZORRawCollint& origins, bool skipCFS)
      : m_features(features), m_names(names), m_parents(parents), m_origins(origins), m_skipCFS(skipCFS) {}

  // Lists the feature and the late ones that it waits for. E_FAIL when the feature isn't late. A stack
  // replaces recursion, as chains of inputs can be very long.
  HRESULT Explain(ZORBaseUnknown* feature) {
    std::vector<Visit> path;
    if (Failed(Enter(feature, 0, path))) return E_FAIL;
    while (!path.empty()) {
      Visit& visit = path.back();
      if (visit.next < visit.toFollow.Size()) {
        const ZORBaseUnknown_var next = visit.toFollow[++visit.next];
        if (Failed(Enter(next, visit.place, path))) return E_FAIL;
        continue;
      }
      if (visit.isOrigin) m_origins.Append(visit.place);
      path.pop_back();
    }
    return S_OK;
  }

 private:
  struct Visit {
    int place;  // in the list of features
    bool isOrigin;
    FeatureList toFollow;
    int next = 0;
  };

  // Lists the feature and puts it on the path, so that its late inputs come next. Does nothing when the
  // feature was met before; E_FAIL when it isn't late. `from` is the place, in the list, of the feature that
  // waits for this one.
  HRESULT Enter(ZORBaseUnknown* feature, int from, std::vector<Visit>& path) {
    if (!m_met.Add(feature)) return S_OK;
    const ZORISpecObject_var spec(feature);
    if (!spec || IsHostUpToDate(spec)) return E_FAIL;

    OwnedList<FeatureList> inputs;
    ZORListValZORUnicodeString names;
    ZORRawCollint indexes;
    if (Failed(GetInputs(feature, ZORMbiAttributeStatus_OnlyNotUpToDate | ZORMbiAttributeStatus_Specs, inputs,
                         &names, &indexes))) {
      return E_FAIL;
    }
    ZORUnicodeString text;
    FeatureList toFollow;
    bool isOrigin = true;
    // Without indexes, the names are those of lists that hold no features, such as lists of numbers.
    if (!indexes.Size()) {
      for (const ZORUnicodeString& name : names) AddName(text, name);
    }
    for (int position = 1; position <= indexes.Size(); ++position) {
      const ZORISpecObject_var input(inputs[position]);
      AddName(text, names[indexes[position]]);
      // With a late input, the feature is no origin of the change.
      if (!input || m_met.Has(input) || !IsHostUpToDate(input)) isOrigin = false;
      if (input && !m_met.Has(input)) AppendNotUpToDate(input, toFollow);
    }

    const int place = m_features.Append(feature);
    m_names.Append(text);
    m_parents.Append(from);
    path.push_back({place, isOrigin && CountsAsOrigin(feature), std::move(toFollow)});
    return S_OK;
  }

  static void AddName(ZORUnicodeString& text, const ZORUnicodeString& name) {
    if (text.IsEmpty()) {
      text = name;
    } else if (text.GetText().find(name.GetText()) == std::string::npos) {
      text = text + " / " + name;
    }
  }

  // Appends the input and the features that make it, unless they are up to date.
  void AppendNotUpToDate(const ZORISpecObject_var& input, FeatureList& toFollow) const {
    if (!IsHostUpToDate(input)) toFollow.Append(input);
    FeatureList makers;
    GetRootSpec(input, makers);
    for (const ZORISpecObject_var maker : makers) {
      if (maker && !m_met.Has(maker) && !IsHostUpToDate(maker)) toFollow.Append(maker);
    }
  }

  bool CountsAsOrigin(ZORBaseUnknown* feature) const {
    ZORBoolean inCFS = FALSE;
    return !m_skipCFS || (Succeeded(TrevalonCFSServices::IsInCFS(feature, inCFS, nullptr)) && !inCFS);
  }

  FeatureList& m_features;
  ZORListValZORUnicodeString& m_names;
  ZORRawCollint& m_parents;
  ZORRawCollint& m_origins;
  const bool m_skipCFS;
  FeatureSet m_met;
};

// Looks for the target: goes from a feature to its inputs and to the features that make it, and so on.
class TrevalonBasicServices::CycleSearch {
 public:
  CycleSearch(ZORBaseUnknown* target, FeatureList& visited, const FeatureList* stops, FeatureList* cycle)
      : m_target(target), m_visited(visited), m_stops(stops), m_cycle(cycle), m_inCycle(cycle) {}

  // Searches from `explored` until it reaches the target or a stop. `m_cycle` then gets the feature that was
  // reached, and those between `explored` and this one. E_FAIL when nothing was reached, but some
  // features couldn't be looked at. The search has a stack of its own instead of recursion, as the chains can
  // be very long.
  HRESULT Reaches(ZORBaseUnknown* explored, bool& reaches) {
    bool isComplete = true;
    std::vector<Visit> path;
    ZORBaseUnknown_var feature = explored;
    while (true) {
      reaches = m_target->IsEqual(feature) || m_stops.Has(feature);
      if (reaches) {
        AddToCycle(feature);
        for (; path.size() > 1; path.pop_back()) AddToCycle(path.back().feature);
        return S_OK;
      }
      if (!m_visited.Locate(feature)) m_visited.Append(feature);
      path.push_back({feature});
      if (!ListNext(path.back())) isComplete = false;

      // Goes on with the next feature that wasn't visited yet. Where there is none, goes back one step on the
      // path.
      feature = nullptr;
      while (!feature && !path.empty()) {
        Visit& visit = path.back();
        if (visit.position == visit.next.Size()) {
          path.pop_back();
          continue;
        }
        feature = visit.next[++visit.position];
        if (!feature) isComplete = false;
        if (feature && m_visited.Locate(feature)) feature = nullptr;
      }
      if (!feature) return isComplete ? S_OK : E_FAIL;
    }
  }

 private:
  struct Visit {
    ZORBaseUnknown_var feature;
    FeatureList next{};
    int position = 0;
  };

  // Lists what to visit after the visited feature: the features that make it, then its inputs.
  static bool ListNext(Visit& visit) {
    FeatureList next;
    OwnedList<FeatureList> inputs;
    if (Failed(GetRootSpec(visit.feature, next)) ||
        Failed(GetInputs(visit.feature, ZORMbiAttributeStatus_Default, inputs))) {
      return false;
    }
    next.Append(*inputs);
    visit.next = std::move(next);
    return true;
  }

  void AddToCycle(ZORBaseUnknown* feature) {
    if (m_cycle && m_inCycle.Add(feature)) m_cycle->Append(feature);
  }

  ZORBaseUnknown* const m_target;
  FeatureList& m_visited;
  const FeatureSet m_stops;
  FeatureList* const m_cycle;
  FeatureSet m_inCycle;
};

HRESULT TrevalonBasicServices::UpdateWithoutError(ZORBaseUnknown* feature, ZORError** error,
                                                  ZORBoolean failHard) {
  if (!feature) return ArgumentError();
  return RunWithoutError("Update", feature, error, failHard, [&] {
    const ZORISpecObject_var spec(feature);
    if (!spec) return E_FAIL;
    if (IsTraced("Update")) {
      TraceRun("Update", IsHostUpToDate(spec) ? "Start (Already Updated)" : "Start", feature,
               " ===================");
    }
    const int updated = spec->Update(nullptr);
    if (IsTraced("Update")) {
      TraceRun("Update", "End", feature,
               IsHostUpToDate(spec) ? " ==== OK ===========" : " ==== ReimpactedBy ===========");
    }
    return updated == 0 ? S_OK : E_FAIL;
  });
}

HRESULT TrevalonBasicServices::BuildWithoutError(ZORBaseUnknown* feature, ZORError** error,
                                                 ZORBoolean failHard) {
  if (!feature) return ArgumentError();
  return RunWithoutError("Build", feature, error, failHard, [&] {
    TraceRun("Build", "Start", feature, " ===================");
    HRESULT built = S_OK;
    if (const ZORIBuild_var build(feature); build) {
      built = build->Build();
    } else {
      const ZORISpecObject_var spec(feature);
      if (!spec) return E_FAIL;
      spec->Build();
    }
    TraceRun("Build", "End", feature, Succeeded(built) ? " ==== OK ===========" : " ==== KO ===========");
    return built;
  });
}

HRESULT TrevalonBasicServices::IsUpToDate(ZORBaseUnknown* feature, ZORBoolean& upToDate) {
  upToDate = FALSE;
  if (!feature) return ArgumentError();
  return InHostFrame([&] {
    const ZORISpecObject_var spec(feature);
    if (!spec) return E_FAIL;
    upToDate = spec->IsUpToDate(nullptr);
    return S_OK;
  });
}

HRESULT TrevalonBasicServices::GetUpdateStamp(ZORBaseUnknown* feature, int& stamp) {
  stamp = -1;
  if (!feature) return ArgumentError();
  const ZORISpecObject_var spec(feature);
  if (!spec) return E_FAIL;
  stamp = spec->GetUpdateStamp();
  return S_OK;
}

HRESULT TrevalonBasicServices::GetUpdateStamp(ZORBaseUnknown* feature, int& stamp, ZORBoolean& upToDate) {
  upToDate = FALSE;
  const HRESULT read = GetUpdateStamp(feature, stamp);
  return Failed(read) ? read : IsUpToDate(feature, upToDate);
}

HRESULT TrevalonBasicServices::SwapNotUpToDate(ZORBaseUnknown* object) {
  if (!object) return ArgumentError();
  return InHostFrame([&] {
    if (const ZORISpecObject_var feature(object); feature) {
      feature->SetUpToDate(FALSE);
      return S_OK;
    }
    const ZORISpecAttribute_var attribute(object);
    if (!attribute) return E_FAIL;
    attribute->SetNotUpToDate();
    return S_OK;
  });
}

HRESULT TrevalonBasicServices::IsPossibleToSwapNotUpToDate(ZORBaseUnknown* feature, ZORBoolean& possible) {
  possible = FALSE;
  if (!feature) return ArgumentError();
  if (!ZORISpecObject_var(feature)) return S_FALSE;
  // The answer is no for linked imports, and datums such as functional results and main sets with result.
  const ZORIMf3DBehavior_var behavior(feature);
  if (behavior && behavior->IsADatum() == S_OK) return S_OK;
  if (ZORIMechanicalImportInternal_var(feature)) return S_OK;

  const ZORISpecAttrAccess_var access(feature);
  if (!access) {
    possible = TRUE;
    return S_OK;
  }
  ZORListValZORISpecAttrKey_var keys;
  access->ListAttrKeys(keys);
  for (const ZORISpecAttrKey_var& key : keys) {
    if (access->IsValued(key) &&
        TrevalonAttributesServices::GetCorrectedAttributeQuality(access, key) == sp_IN) {
      possible = TRUE;
    }
  }
  return S_OK;
}

HRESULT TrevalonBasicServices::StatusLocalyModifiedMayChange(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  EnterModifierChains(feature);
  const ZORIFmLocalModifierMngt_var modifiers(feature);
  const auto tell = [&] { return modifiers->StatusLocallyModifiedMayChange(); };
  return modifiers && Succeeded(InApplicationFrame(tell)) ? S_OK : E_FAIL;
}

HRESULT TrevalonBasicServices::TouchForUndoRedoTransaction(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                                           ZORBoolean) {
  if (!access || !key) return ArgumentError();
  if (!(key->GetName() == "_ModifiedForUndo")) return E_FAIL;
  const bool old = access->GetBoolean(key) != FALSE;
  Trace("Update", [&] {
    return ZORUnicodeString("### Swap Boolean Value ") + (old ? "1 to 0" : "0 to 1") + " Attribute " +
           key->GetName() + " of " + Dump(access);
  });
  return access->SetBoolean(key, old ? FALSE : TRUE);
}

HRESULT TrevalonBasicServices::GetBuildedFeature(ZORBaseUnknown* element, ZORBaseUnknown** feature) {
  if (!element || !feature) return ArgumentError();
  *feature = nullptr;
  ZORBaseUnknown_var built;
  if (const ZORIFunctionalResultToConnect_var frtc(element); frtc) {
    built = OwnerOfResult(*frtc);
  } else {
    built = GetMasterFeature(element, ZORMfMasterType_Owner);
    if (!built) built = element;
  }
  return built ? HandOut(built, feature) : E_FAIL;
}

HRESULT TrevalonBasicServices::WhyIsNotUpToDate(ZORBaseUnknown* feature, FeatureList* features,
                                                ZORListValZORUnicodeString* names, ZORRawCollint* parents,
                                                ZORRawCollint* origins, ZORBoolean skipCFS, ZORBoolean) {
  if (!feature || !features || !names || !parents || !origins) return ArgumentError();
  if (features->Size() != names->Size() || features->Size() != parents->Size()) return E_FAIL;
  return StatusSearch(*features, *names, *parents, *origins, skipCFS).Explain(feature);
}

HRESULT TrevalonBasicServices::HasNoSpecCycle(ZORBaseUnknown* target, ZORBaseUnknown* explored,
                                              FeatureList& visited, ZORBoolean& noCycle,
                                              const FeatureList* stops, FeatureList* cycle) {
  noCycle = FALSE;
  if (!target || !explored) return ArgumentError();
  bool reaches = false;
  const HRESULT result = CycleSearch(target, visited, stops, cycle).Reaches(explored, reaches);
  noCycle = Succeeded(result) && !reaches ? TRUE : FALSE;
  return result;
}
