#include "ZOREFmConditionalReportMngtAdpt.h"

#include <algorithm>
#include "CollectedInput.h"

#include "ArgumentError.h"
#include "Flags.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonUpdateDataCollectorServices.h"
#include "ZORBody.h"
#include "ZOREnvironment.h"
#include "ZORFmConditionalReportStatus.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMbiCompareBodyMode.h"
#include "ZORMbiUpdateDataCollector.h"
#include "ZORMbiUpdateDataCollectorElem.h"

using Collector = TrevalonUpdateDataCollectorServices;

namespace {

constexpr const char* ImpactAttribute = "_ConditionalReportImpact";
constexpr unsigned int ShapeInfos = ZORMbiUpdateDataCollector_Geom | ZORMbiUpdateDataCollector_BREP |
                                    ZORMbiUpdateDataCollector_AppliPrivateTool |
                                    ZORMbiUpdateDataCollector_MechTool;

struct StatusName {
  unsigned int flag;
  const char* name;
};
constexpr StatusName StatusNames[] = {
    {ZORFmConditionalReportStatus_CompareResultBodiesRunning, "CompareResultBodiesRunning"},
    {ZORFmConditionalReportStatus_CompareInputBodiesRunning, "CompareInputBodiesRunning"},
    {ZORFmConditionalReportStatus_SameResultBodies, "SameResultBodies"},
    {ZORFmConditionalReportStatus_ByPropagation, "ByPropagation"},
    {ZORFmConditionalReportStatus_SameInputsBodies, "SameInputsBodies"},
    {ZORFmConditionalReportStatus_NoSpecInput, "NoSpecInput"},
};

ZORUnicodeString StatusText(unsigned int status) {
  if (!status) return "***WARNING*** EmptyStatus (No Conditional Report in Build)";
  ZORUnicodeString text;
  for (const StatusName& each : StatusNames) {
    if (!HasFlags(status, each.flag)) continue;
    if (!text.IsEmpty()) text.Append("|");
    text.Append(each.name);
  }
  return text;
}

ZORBody_var OldBodyOf(const ZORMbiUpdateDataCollectorElem& element) {
  ZORBaseUnknown_var value;
  element.GetOldValue(value.Receive());
  return ZORBody_var(dynamic_cast<ZORBody*>(value.Get()));
}

// Finds the feature that knows whether the last build of `input` gave the same result as before: `input`
// itself, or the specification whose result it is.
HRESULT FindManager(const ZORISpecObject_var& input, ZORIFmConditionalReportMngt_var& manager) {
  manager = input;
  const ZORIFunctionalResultToConnect_var result(input);
  if (manager || !result) return S_OK;
  ZORIFunctionalSpecification_var specification;
  ZORIElementaryFunctionalSpecification_var elementary;
  if (Failed(result->GetFunctionalSpecification(&specification.Receive(), &elementary.Receive()))) {
    return E_FAIL;
  }
  if (!specification && !elementary) return E_FAIL;
  manager = elementary ? ZORIFmConditionalReportMngt_var(elementary)
                       : ZORIFmConditionalReportMngt_var(specification);
  return S_OK;
}

}  // namespace

// ---- Start and end

HRESULT ZOREFmConditionalReportMngtAdpt::StartConditionalReportManager() {
  if (m_partManager) return E_FAIL;
  const ZORIFmConditionalReportManager_var partManager(TrevalonDocumentServices::GetPart(GetImpl()));
  if (!partManager) return E_FAIL;
  const HRESULT started = partManager->StartConditionalReport(this);
  if (Failed(started)) return started;
  m_partManager = partManager;
  m_status = 0;  // the statuses are those of one update only
  m_statusOfResults.clear();
  return started;
}

HRESULT ZOREFmConditionalReportMngtAdpt::EndConditionalReportManager() {
  const ZORIFmConditionalReportManager_var partManager = std::exchange(m_partManager, nullptr);
  return partManager ? partManager->EndConditionalReport(this) : S_FALSE;
}

HRESULT ZOREFmConditionalReportMngtAdpt::EndConditionalReportManagerWithError(ZORError* error) {
  const ZORIFmConditionalReportManager_var partManager = std::exchange(m_partManager, nullptr);
  return partManager ? partManager->EndConditionalReportWithError(this, error) : S_FALSE;
}

// ---- The decision

// Decides whether the feature has to be built, or keeps its old result as all its inputs are the same. An
// input that this call can't judge counts as changed.
HRESULT ZOREFmConditionalReportMngtAdpt::CheckInputResultForConditionalReport(
    ZORBaseUnknown* feature, const unsigned int&, const ZORListValZORBaseUnknown_var& inputs,
    ZORBoolean& runReport, ZORUnicodeString* report) {
  runReport = TRUE;
  if (!feature) return ArgumentError();
  ZORBoolean inTransaction = FALSE;
  if (Failed(Collector::IsInUpdateTransaction(GetImpl(), inTransaction))) return E_FAIL;
  if (!inTransaction) return S_FALSE;

  unsigned int behavior = 0;
  ZORListPtrZORMbiUpdateDataCollectorElem elements;
  if (Failed(Collector::GetUpdateDataCollectorBehavior(GetImpl(), behavior)) ||
      Failed(Collector::GetListOfUpdateDataCollectorElem(GetImpl(), elements))) {
    return E_FAIL;
  }
  // The collector lists the inputs that may have changed. Without any, the old result stays.
  if (!elements.Size()) {
    if (Failed(ForceInternalStatus(GetImpl(), ZORFmConditionalReportStatus_NoSpecInput, true)) ||
        Failed(ForceInternalStatus(feature, ZORFmConditionalReportStatus_NoSpecInput, true))) {
      return E_FAIL;
    }
    return Failed(Keep(feature, runReport, report)) ? E_FAIL : S_FALSE;
  }

  const bool comparesBodies = HasFlags(behavior, ZORMbiUpdateDataCollector_KeepOldBody) &&
                              std::ranges::any_of(inputs, [](const ZORBaseUnknown_var& input) {
                                return input && Says(&TrevalonGNServices::HasAScope, input);
                              });
  bool allSame = true;
  unsigned int statuses =
      ZORFmConditionalReportStatus_SameResultBodies | ZORFmConditionalReportStatus_ByPropagation;
  for (ZORMbiUpdateDataCollectorElem* const element : elements) {
    if (!element) return E_FAIL;
    if (const ZORISpecObject_var input = InputOf(*element)) {
      element->ForceInfo(inputs.Locate(ZORBaseUnknown_var(input))
                             ? ZORMbiUpdateDataCollector_ProcReportInput
                             : ZORMbiUpdateDataCollector_NotProcReportInput);
    }
    bool same = false, sameBody = false;
    if (Failed(CheckInput(*element, comparesBodies, same, sameBody))) return E_FAIL;
    if (!same) allSame = false;
    if (sameBody) statuses |= ZORFmConditionalReportStatus_SameInputsBodies;
  }
  // After a change the feature has to be built. Else its old result stays.
  if (!allSame) return Failed(SetImpactReport(feature, true, report)) ? E_FAIL : S_OK;
  if (Failed(ForceInternalStatus(feature, statuses, true))) return E_FAIL;
  return Keep(feature, runReport, report);
}

// Tells whether an input is the same as when the feature's result was made. There are two signs of it:
// - The input's old and new bodies are equal. For geometry, this counts only if the input has no status and
//   is no result to connect.
// - For geometry, also the input's status: its last update built it, with the same result as before. This
//   doesn't count when `element` has no old body: the input may then have got several new results since.
HRESULT ZOREFmConditionalReportMngtAdpt::CheckInput(ZORMbiUpdateDataCollectorElem& element,
                                                    bool comparesBodies, bool& same, bool& sameBody) {
  same = sameBody = false;
  const unsigned int infos = element.GetInfos();
  if (!HasFlags(infos, ZORMbiUpdateDataCollector_HasAScope) || !HasAny(infos, ShapeInfos)) return S_OK;

  ZORBoolean compared = FALSE;
  sameBody = comparesBodies && Succeeded(CompareInputBodies(element, compared)) && compared;
  if (!HasFlags(infos, ZORMbiUpdateDataCollector_Geom)) {
    same = sameBody;
    return S_OK;
  }

  const ZORISpecObject_var input = InputOf(element);
  ZORIFmConditionalReportMngt_var manager;
  unsigned int status = 0;
  if (Failed(FindManager(input, manager))) return E_FAIL;
  if (manager && Failed(manager->GetInternalStatus(input, status))) return E_FAIL;
  const bool toldSame = HasFlags(status, ZORFmConditionalReportStatus_SameResultBodies) &&
                        !HasFlags(status, ZORFmConditionalReportStatus_ShuntReport) && OldBodyOf(element);
  sameBody = sameBody && !status && !ZORIFunctionalResultToConnect_var(input);
  same = toldSame || sameBody;
  return S_OK;
}

// Compares the input's old body with its present one; S_FALSE when one of them is missing.
HRESULT ZOREFmConditionalReportMngtAdpt::CompareInputBodies(const ZORMbiUpdateDataCollectorElem& element,
                                                            ZORBoolean& same) {
  same = FALSE;
  const ZORISpecObject_var input = InputOf(element);
  const ZORBody_var oldBody = OldBodyOf(element);
  ZORBody_var body;
  // Without an old and a new body there is nothing to compare.
  if (!input || !oldBody || Failed(TrevalonGNServices::GetBody(input, body)) || !body) return S_FALSE;
  if (Failed(ForceInternalStatus(input, ZORFmConditionalReportStatus_CompareInputBodiesRunning, true))) {
    return E_FAIL;
  }
  return CompareBodies(input, nullptr, oldBody, body, same);
}

// Decides that the feature keeps its old result.
HRESULT ZOREFmConditionalReportMngtAdpt::Keep(ZORBaseUnknown* feature, ZORBoolean& runReport,
                                              ZORUnicodeString* report) {
  if (Failed(SetImpactReport(feature, false, report))) return E_FAIL;
  runReport = FALSE;
  return S_OK;
}

// Remembers whether CompareBodies finds the new result the same as the old one. If so, features that use this
// result may be spared their builds.
HRESULT ZOREFmConditionalReportMngtAdpt::CompareResultBodies(ZORBaseUnknown* feature, ZORTopData* topData,
                                                             const ZORBody_var& oldBody,
                                                             const ZORBody_var& newBody, ZORBoolean& same) {
  same = FALSE;
  if (!feature || !oldBody || !newBody) return ArgumentError();
  if (Failed(ForceInternalStatus(feature, ZORFmConditionalReportStatus_CompareResultBodiesRunning, true))) {
    return E_FAIL;
  }
  const HRESULT compared = CompareBodies(feature, topData, oldBody, newBody, same);
  const HRESULT told = ForceInternalStatus(feature, ZORFmConditionalReportStatus_SameResultBodies, same);
  return Failed(told) ? E_FAIL : compared;
}

HRESULT ZOREFmConditionalReportMngtAdpt::CompareBodies(ZORBaseUnknown* feature, ZORTopData* topData,
                                                       const ZORBody_var& body1, const ZORBody_var& body2,
                                                       ZORBoolean& same) const {
  same = FALSE;
  if (!feature || !body1 || !body2) return ArgumentError();
  // ZORGetEnvValue answers 0 when the variable is defined.
  static const ZORMbiCompareBodyMode mode = ZORGetEnvValue("FM_COMPARE_RESULT_BODIESMAPPING") == 0
                                                ? ZORMbiCompareBodyMode_BodiesMapping
                                                : ZORMbiCompareBodyMode_None;
  return TrevalonGeometryServices::CompareBodies(GetImpl(), feature, topData, body1, body2, mode, same);
}

// ---- Statuses of the last update

// Reads the status of the specification itself, or of one of its results. S_FALSE when a result has none.
HRESULT ZOREFmConditionalReportMngtAdpt::GetInternalStatus(ZORBaseUnknown* feature,
                                                           unsigned int& status) const {
  status = 0;
  if (!feature) return ArgumentError();
  if (IsEqual(feature)) {
    status = m_status;
    return S_OK;
  }
  const ZORIFunctionalResultToConnect_var result(feature);
  if (!result) return S_FALSE;
  ZORUnicodeString operand;
  if (Failed(result->GetBucketName(operand)) || operand.IsEmpty()) return E_FAIL;
  const auto found = m_statusOfResults.find(operand.GetText());
  if (found == m_statusOfResults.end()) return S_FALSE;
  status = found->second;
  return S_OK;
}

// Sets or clears flags of the specification itself, or of one of its results.
HRESULT ZOREFmConditionalReportMngtAdpt::ForceInternalStatus(ZORBaseUnknown* feature, unsigned int flags,
                                                             bool on) {
  unsigned int* status = &m_status;
  if (!IsEqual(feature)) {
    const ZORIFunctionalResultToConnect_var result(feature);
    if (!result) return S_FALSE;
    ZORUnicodeString operand;
    if (Failed(result->GetBucketName(operand)) || operand.IsEmpty()) return E_FAIL;
    status = &m_statusOfResults[operand.GetText()];
  }
  *status = on ? *status | flags : *status & ~flags;
  return S_OK;
}

// ---- The last decision, which documents keep

// Remembers the decision in the feature's status, and in the document. Appends a text about it to `report`.
HRESULT ZOREFmConditionalReportMngtAdpt::SetImpactReport(ZORBaseUnknown* feature, bool run,
                                                         ZORUnicodeString* report) {
  HRESULT code = E_FAIL;
  if (Succeeded(ForceInternalStatus(feature, ZORFmConditionalReportStatus_RunReport, run)) &&
      Succeeded(ForceInternalStatus(feature, ZORFmConditionalReportStatus_ShuntReport, !run))) {
    code = SetConditionalReportOnFeature(run);
  }
  if (report) {
    ZORUnicodeString number;
    unsigned int status = 0;
    TrevalonBasicServices::GetDiezeleStr(feature, number);
    report->Append("#" + number + "_");
    if (Succeeded(GetInternalStatus(feature, status))) report->Append(StatusText(status));
  }
  return code;
}

HRESULT ZOREFmConditionalReportMngtAdpt::GetImpactReport(ZORBoolean& impact) const {
  return m_partManager ? E_FAIL : GetConditionalReportOnFeature(impact);
}

HRESULT ZOREFmConditionalReportMngtAdpt::UnsetImpactReport() {
  ZORBoolean impact = TRUE;
  if (Failed(GetImpactReport(impact)) || Failed(UnsetConditionalReportOnFeature())) return E_FAIL;
  return impact ? TrevalonBasicServices::SwapNotUpToDate(GetImpl()) : S_FALSE;
}

HRESULT ZOREFmConditionalReportMngtAdpt::GetConditionalReportOnFeature(ZORBoolean& impact) const {
  const HRESULT told = TrevalonInternalServices::GetInternalStatusConditionalReportImpact(GetImpl(), impact);
  // Whether the feature had to be built last time stands in its internal status, or else in an attribute.
  // When neither tells, the answer is yes.
  if (told != S_FALSE) return Failed(told) ? E_FAIL : told;
  impact = TRUE;
  const ZORISpecAttrAccess_var access(GetImpl());
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetConditionalReportImpactAttributeKey(&key.Receive(), false))) return E_FAIL;
  if (!key || !access->IsValued(key)) return S_FALSE;
  impact = access->GetBoolean(key);
  return S_OK;
}

HRESULT ZOREFmConditionalReportMngtAdpt::SetConditionalReportOnFeature(bool impact) {
  const HRESULT told = TrevalonInternalServices::SetInternalStatusConditionalReportImpact(GetImpl(), impact);
  // A feature that can't have an internal status keeps the decision in an attribute.
  if (told != S_FALSE) return told;
  const ZORISpecAttrAccess_var access(GetImpl());
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetConditionalReportImpactAttributeKey(&key.Receive(), true)) || !key) return E_FAIL;
  if (access->IsValued(key) && (access->GetBoolean(key) != FALSE) == impact) return S_FALSE;
  return access->SetBoolean(key, impact);
}

HRESULT ZOREFmConditionalReportMngtAdpt::UnsetConditionalReportOnFeature() {
  ZORBoolean impact = FALSE;
  const HRESULT told = TrevalonInternalServices::GetInternalStatusConditionalReportImpact(GetImpl(), impact);
  if (Failed(told)) return E_FAIL;
  // The decision stands in the internal status, else in an attribute.
  if (told == S_OK) return TrevalonInternalServices::UnsetInternalStatusConditionalReportImpact(GetImpl());
  const ZORISpecAttrAccess_var access(GetImpl());
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetConditionalReportImpactAttributeKey(&key.Receive(), false))) return E_FAIL;
  return key && access->IsValued(key) ? access->UnsetValue(key) : S_FALSE;
}

// Finds the attribute that keeps the decision. If the derived class names it, it must be of the right kind.
// Else it is found by its name or, with `create`, added.
HRESULT ZOREFmConditionalReportMngtAdpt::GetConditionalReportImpactAttributeKey(ZORISpecAttrKey** key,
                                                                                bool create) const {
  *key = nullptr;
  ZORISpecAttrKey_var declared;
  const HRESULT told = GetConditionalReportInfosAttrKey(&declared.Receive());
  if (told == E_NOTIMPL) {
    return create ? TrevalonAttributesServices::AddAttribute(GetImpl(), ImpactAttribute, tk_boolean,
                                                             sp_NEUTRAL, key)
                  : TrevalonAttributesServices::GetAttrKey(GetImpl(), ImpactAttribute, key, FALSE);
  }
  const bool fits = Succeeded(told) && declared && declared->GetType() == tk_boolean &&
                    declared->GetQuality() == sp_NEUTRAL && declared->GetName() == ImpactAttribute;
  return fits ? HandOut(declared, key) : E_FAIL;
}

HRESULT ZOREFmConditionalReportMngtAdpt::GetConditionalReportInfosAttrKey(ZORISpecAttrKey** key) const {
  if (!key) return ArgumentError();
  *key = nullptr;
  return E_NOTIMPL;
}
