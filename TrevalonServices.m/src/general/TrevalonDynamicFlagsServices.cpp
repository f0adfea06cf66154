#include "TrevalonDynamicFlagsServices.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "TrevalonFlags.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZORIMbiDebugServices.h"
#include "ZORTrace.h"

using Switches = TrevalonDynamicFlagsServices;
using Flags = TrevalonFlags;

namespace {

using Flag = ZORBoolean (*)();

// A debug switch. It follows its runtime flag until the flag is found on, or until the switch is set. From
// then on, the flag isn't read any more. Turning the switch on traces the announcement.
class Switch {
 public:
  constexpr explicit Switch(Flag flag, const char* announcement = nullptr)
      : m_flag(flag), m_announcement(announcement) {}

  bool IsDecided() const { return m_state != Undecided; }
  bool IsOn() {
    if (!IsDecided() && m_flag && m_flag()) Set(true);
    return m_state == On;
  }
  void Set(bool on) {
    m_state = on ? On : Off;
    if (on && m_announcement) ZORTrace(ZORTraceKind::Information, m_announcement);
  }

 private:
  enum State { Undecided, On, Off };

  Flag m_flag;
  const char* m_announcement;
  State m_state = Undecided;
};

}  // namespace

// Defines a switch with its getter and setter. Its runtime flag and its announcement follow as further
// arguments.
#define SWITCH(getter, setter, ...)                           \
  static constinit Switch s_##getter{__VA_ARGS__};            \
  ZORBoolean Switches::getter() { return s_##getter.IsOn(); } \
  void Switches::setter(const ZORBoolean& value) { s_##getter.Set(value != 0); }

// Defines a switch whose setter takes a number: only 1 turns it on.
#define SWITCH_ON_AT_1(getter, setter, flag)                  \
  static constinit Switch s_##getter{flag};                   \
  ZORBoolean Switches::getter() { return s_##getter.IsOn(); } \
  void Switches::setter(const int& value) { s_##getter.Set(value == 1); }

SWITCH(BagRepUnderOGSForDebug, SetBagRepUnderOGSForDebug, Flags::FM_BAGREP_UNDER_OGS)
SWITCH(ChangeIconNotUpgradedForBestPerfoForDebug, SetChangeIconNotUpgradedForBestPerfoForDebug,
       Flags::XUM_CHANGE_ICON_NOT_UPGRADED_FOR_BEST_PERFO)
SWITCH(CheckAggregationForDebug, SetCheckAggregationForDebugMode, Flags::FM_CHECK_APPEND)
SWITCH(CheckSurfacicLinearityForDebug, SetCheckSurfacicLinearityForDebug, Flags::FM_CHECK_SURFACIC_LINEARITY)
SWITCH(CheckUIDataPerfoForDebug, SetCheckUIDataPerfoForDebug, Flags::FM_CHECK_UIDATA_PERFO)
SWITCH(CorrectionInitialFeatureForDebug, SetCorrectionInitialFeatureForDebug,
       Flags::FM_CORRECTION_INITIALFEATURE)
SWITCH(ForceActivateAllDressupTargetForDebug, SetForceActivateAllDressupTargetForDebug,
       Flags::FORCE_ACTIVATE_ALL_DRESSUP_TARGET)
SWITCH(ForceAllFuncElemInImportForDebug, SetForceAllFuncElemInImportForDebug,
       Flags::FM_FORCE_ALL_FUNC_ELEM_IN_IMPORT)
SWITCH(ForceAllFuncElemInUDFForDebug, SetForceAllFuncElemInUDFForDebug, Flags::FM_FORCE_ALL_FUNC_ELEM_IN_UDF)
SWITCH(ForceDeactivateAllDressupTargetForDebug, SetForceDeactivateAllDressupTargetForDebug,
       Flags::FORCE_DEACTIVATE_ALL_DRESSUP_TARGET)
SWITCH(FuncBodyWithRepFilter, SetFuncBodyWithRepFilter, Flags::XUM_FUNCBODY_WITH_REPFILTER)
SWITCH(FunctionalUDFForDebug, SetFunctionalUDFForDebug, Flags::FM_FUNCTIONAL_UDF)
SWITCH(HybridBodyAndOGSForDebug, SetHybridBodyAndOGSForDebug, Flags::FM_HYBRIDBODY_OGS)
SWITCH(ImportFuncSetForDebug, SetImportFuncSetForDebug, Flags::FM_IMPORT_FUNCSET)
SWITCH(ImportWithTRPropagation, SetImportWithTRPropagationForDebug, Flags::FM_IMPORT_TR)
SWITCH(ImportWithoutDressupForDebug, SetImportWithoutDressupForDebug, Flags::FM_IMPORT_WITHOUT_DRESSUP)
SWITCH(NewBodyAggregationForDebug, SetNewBodyAggregationForDebug, Flags::XUMR17_BODY_AGREGATION)
SWITCH(NewTreeForDebug, SetNewTreeForDebugMode, Flags::NEW_FUNC_TREE)
SWITCH(NewXUMCFSBooleanForDebug, SetNewXUMCFSBooleanForDebug, Flags::FM_NEW_XUM_CFSBOOLEAN,
       " ===> NEW XUM CFS Boolean mode activated <=== ")
SWITCH(OptimLinkContributionToFRTCForDebug, SetOptimLinkContributionToFRTCForDebug,
       Flags::FM_OPTIM_LINK_CONTRIBUTION_TO_FRTC)
SWITCH(OptimLinkFSRToBucketOrFRTCForDebug, SetOptimLinkFSRToBucketOrFRTCForDebug, Flags::FM_OPTIM_LINK_FSR)
SWITCH(OptimRemoveUpdateForDebug, SetOptimRemoveUpdateForDebug, Flags::FM_OPTIM_REMOVE_UPDATE,
       " ===> Optim Remove Update activated <=== ")
SWITCH(ParmPublishInputHandleForDebug, SetParmPublishInputHandleForDebug, Flags::XUM_PARM_PUBLISH_INPUTHANDLE)
SWITCH(UpgradeCmdForDebug, SetUpgradeCmdForDebug, Flags::XUM_UPGRADE_CMD)
SWITCH(UpgradeSameConfigForDebug, SetUpgradeSameConfigForDebug, Flags::XUM_UPGRADE_SAME_ALGO_CONFIG)
SWITCH(WithInternalCFEForDebug, SetWithInternalCFEForDebug, Flags::FM_WITH_INTERNAL_CFE)
SWITCH(WithUIDataPerfoForDebug, SetWithUIDataPerfoForDebug, Flags::FM_WITH_UIDATA_PERFO)

SWITCH(ConnectToForDebug, SetNewConnectToForDebug, nullptr)
SWITCH(DumpPathForDebug, SetDumpPathForDebug, nullptr)
SWITCH(DumpUUIDForDebug, SetDumpUUIDForDebug, nullptr)

SWITCH_ON_AT_1(DebugMaskAndShortHelp, SetDebugMaskAndShortHelpMode, Flags::FM_DEBUG_MASK_AND_SHORTHELP)
SWITCH_ON_AT_1(ShowCFSForDebug, SetShowCFSForDebugMode, Flags::SHOW_CFS)
SWITCH_ON_AT_1(StopIfInterFuncBodyLinkForDebug, SetStopIfInterFuncBodyLinkDebugMode,
               Flags::STOP_IF_INTER_FUNCBODY_LINK)

#undef SWITCH
#undef SWITCH_ON_AT_1

namespace {

// Turning on s_fillet also turns on the three switches after it. Turning on s_intersectionFillet also turns
// on the two after that one.

constinit Switch s_fillet{nullptr};
constinit Switch s_intersectionFillet{nullptr};
constinit Switch s_cfsLevel3{nullptr};
constinit Switch s_initialFeatureMngt{Flags::FM_NEW_INTIALFEATURE_MNGT};
constinit Switch s_linkToImportFRTC{nullptr};

void TurnOnIntersectionFillet() {
  s_intersectionFillet.Set(true);
  s_cfsLevel3.Set(true);
  s_initialFeatureMngt.Set(true);
}

void TurnOnFillet() {
  s_fillet.Set(true);
  TurnOnIntersectionFillet();
}

}  // namespace

ZORBoolean TrevalonDynamicFlagsServices::NewFunFilletForDebug() {
  if (!s_fillet.IsDecided() && Flags::FM_FUN_FILLET()) TurnOnFillet();
  return s_fillet.IsOn();
}

void TrevalonDynamicFlagsServices::SetFunFilletForDebug(const ZORBoolean& value) {
  if (value) return TurnOnFillet();
  s_fillet.Set(false);
}

ZORBoolean TrevalonDynamicFlagsServices::NewFunIntersectionFilletForDebug() {
  if (s_intersectionFillet.IsDecided()) return s_intersectionFillet.IsOn();
  // While neither this switch nor its flag is set, the fillet switch decides, as it turns this one on.
  if (!Flags::XUMR19_INTERSECTION_FILLET()) return NewFunFilletForDebug();
  TurnOnIntersectionFillet();
  return TRUE;
}

void TrevalonDynamicFlagsServices::SetFunIntersectionFilletForDebug(const ZORBoolean& value) {
  if (value) return TurnOnIntersectionFillet();
  s_intersectionFillet.Set(false);
}

ZORBoolean TrevalonDynamicFlagsServices::NewCFSLevel3ForDebug() {
  if (s_cfsLevel3.IsDecided()) return s_cfsLevel3.IsOn();
  const bool needed = Flags::FM_CFS_LEVEL_3() || NewFunIntersectionFilletForDebug() || NewFunFilletForDebug();
  if (needed) s_cfsLevel3.Set(true);
  return needed;
}

void TrevalonDynamicFlagsServices::SetCFSLevel3ForDebug(const ZORBoolean& value) {
  s_cfsLevel3.Set(value != 0);
}

ZORBoolean TrevalonDynamicFlagsServices::NewInitialFeatureMngtForDebug() {
  // While the switch isn't decided, IsOn looks at the runtime flag.
  if (s_initialFeatureMngt.IsOn() || s_initialFeatureMngt.IsDecided()) return s_initialFeatureMngt.IsOn();
  return NewFunFilletForDebug() || NewFunIntersectionFilletForDebug();
}

void TrevalonDynamicFlagsServices::SetNewInitialFeatureMngtForDebug(const ZORBoolean& value) {
  s_initialFeatureMngt.Set(value != 0);
}

ZORBoolean TrevalonDynamicFlagsServices::OptimLinkContributionToImportFRTCForDebug() {
  if (!s_linkToImportFRTC.IsDecided() && Flags::FM_OPTIM_LINK_CONTRIBUTION_TO_IMPORT_FRTC()) {
    SetOptimLinkContributionToImportFRTCForDebug(TRUE);
  }
  return s_linkToImportFRTC.IsOn();
}

void TrevalonDynamicFlagsServices::SetOptimLinkContributionToImportFRTCForDebug(const ZORBoolean& value) {
  if (!value || OptimLinkContributionToFRTCForDebug()) s_linkToImportFRTC.Set(value != 0);
}

namespace {

// While one of the two stop switches is on, the debug topic "Update" is on as well. If it was off before, it
// goes off with them.

constexpr const char* UpdateTopic = "Update";

constinit Switch s_stopUpdate{nullptr};
constinit Switch s_stopInit{nullptr};
bool s_topicForced = false;

void SetStopSwitch(Switch& stop, int value) {
  stop.Set(value == 1);
  const bool needed = s_stopUpdate.IsOn() || s_stopInit.IsOn();
  if (needed && !ZOREFunctionalDebugServicesAdpt::Debug(UpdateTopic)) {
    ZOREFunctionalDebugServicesAdpt::ForceDebug(UpdateTopic);
    s_topicForced = true;
  }
  if (!needed && s_topicForced) {
    ZOREFunctionalDebugServicesAdpt::RazDebug(UpdateTopic);
    s_topicForced = false;
  }
}

ZORBoolean IsStopOn(Switch& stop, Flag flag) {
  if (!stop.IsDecided() && flag()) SetStopSwitch(stop, 1);
  return stop.IsOn();
}

}  // namespace

ZORBoolean TrevalonDynamicFlagsServices::StopUpdateIfReImpactedByForDebug() {
  return IsStopOn(s_stopUpdate, Flags::STOP_UPDATE_IF_REIMPACTEDBY);
}
void TrevalonDynamicFlagsServices::SetStopUpdateIfReImpactedByDebugMode(const int& value) {
  SetStopSwitch(s_stopUpdate, value);
}
ZORBoolean TrevalonDynamicFlagsServices::StopInitMoveContextIfChangeUpdateStatusForDebug() {
  return IsStopOn(s_stopInit, Flags::STOP_INIT_IF_CHANGE_UPDATE_STATUS);
}
void TrevalonDynamicFlagsServices::SetStopInitMoveContextIfChangeUpdateStatusDebugMode(const int& value) {
  SetStopSwitch(s_stopInit, value);
}

namespace {

using HostServices = ZORIMbiDebugServices;

ZORHandle<HostServices> GetDebugServices() {
  ZORHandle<HostServices> services;
  ZORCreateZORIMbiDebugServices(services.Receive());
  return services;
}

ZORBoolean AskDebugServices(ZORBoolean (HostServices::*get)() const) {
  const ZORHandle<HostServices> host = GetDebugServices();
  return host ? (host.Get()->*get)() : FALSE;
}

void TellDebugServices(void (HostServices::*set)(int), int value) {
  if (const ZORHandle<HostServices> host = GetDebugServices()) (host.Get()->*set)(value);
}

}  // namespace

// Defines the getter and setter for a setting that the host's debug services keep.
#define HOST_SETTING(getter, setter, setting)                                             \
  ZORBoolean Switches::getter() { return AskDebugServices(&HostServices::Get##setting); } \
  void Switches::setter(const int& value) { TellDebugServices(&HostServices::Set##setting, value); }

HOST_SETTING(BasicFastRunForDebug, SetBasicFastRunForDebug, BasicFastRun)
HOST_SETTING(BodiesINOnErrorForDebug, SetBodiesINOnErrorForDebug, BodiesINOnError)
HOST_SETTING(ConditionalReportForDebug, SetConditionalReportForDebug, ConditionalReport)
HOST_SETTING(DebugTopoForDebug, SetDebugTopoForDebug, DebugTopo)
HOST_SETTING(FastUpdateForDebug, SetFastUpdateForDebug, FastUpdate)
HOST_SETTING(PerfoForDebug, SetPerfoForDebugMode, Perfo)

#undef HOST_SETTING

// Answers with the host's setting for bodies on error, not with the one that the setter below changes.
ZORBoolean TrevalonDynamicFlagsServices::ThrowInUpgradeForDebug() { return BodiesINOnErrorForDebug(); }
void TrevalonDynamicFlagsServices::SetThrowInUpgradeForDebug(const int& value) {
  TellDebugServices(&HostServices::SetThrowInUpgrade, value);
}

ZORBoolean TrevalonDynamicFlagsServices::NewColorForDebug(int index) {
  const ZORHandle<HostServices> host = GetDebugServices();
  return host ? host->IsColorMode(index) : FALSE;
}
ZORBoolean TrevalonDynamicFlagsServices::NewColorForDebug1() { return NewColorForDebug(1); }
ZORBoolean TrevalonDynamicFlagsServices::NewColorForDebug2() { return NewColorForDebug(2); }
void TrevalonDynamicFlagsServices::SetNewColorForDebug(const int& value) {
  TellDebugServices(&HostServices::SetColorMode, value);
}
// Turns the first colour mode on, or all modes off. SetNewColorForDebug2 does the same.
void TrevalonDynamicFlagsServices::SetNewColorForDebug1(const ZORBoolean& value) {
  SetNewColorForDebug(value ? 1 : 0);
}
void TrevalonDynamicFlagsServices::SetNewColorForDebug2(const ZORBoolean& value) {
  SetNewColorForDebug1(value);
}

namespace {

struct NamedSwitch {
  std::string_view name;
  ZORBoolean (*get)();
  void (*set)(ZORBoolean value);
};

// Calls the setter, whichever type of value it takes.
template <auto Setter>
void Set(ZORBoolean value) {
  Setter(value);
}

ZORBoolean AnyColorMode() { return Switches::NewColorForDebug(0); }

constexpr auto NamedSwitches = std::to_array<NamedSwitch>({
    {"NEW_FUNC_TREE", Switches::NewTreeForDebug, Set<Switches::SetNewTreeForDebugMode>},
    {"XUMR17_BODY_AGREGATION", Switches::NewBodyAggregationForDebug,
     Set<Switches::SetNewBodyAggregationForDebug>},
    {"FM_CHECK_APPEND", Switches::CheckAggregationForDebug, Set<Switches::SetCheckAggregationForDebugMode>},
    {"MBI_PERFO", Switches::PerfoForDebug, Set<Switches::SetPerfoForDebugMode>},
    {"FM_PERFO", Switches::PerfoForDebug, Set<Switches::SetPerfoForDebugMode>},
    {"MBI_COLOR2", AnyColorMode, Set<Switches::SetNewColorForDebug>},
    {"FM_COLOR2", AnyColorMode, Set<Switches::SetNewColorForDebug>},
    {"FM_IMPORT_WITHOUT_DRESSUP", Switches::ImportWithoutDressupForDebug,
     Set<Switches::SetImportWithoutDressupForDebug>},
    {"FM_IMPORT_FUNCSPEC", Switches::ImportWithoutDressupForDebug,
     Set<Switches::SetImportWithoutDressupForDebug>},
    {"FM_IMPORT_FUNCSET", Switches::ImportFuncSetForDebug, Set<Switches::SetImportFuncSetForDebug>},
    {"FM_WITH_INTERNAL_CFE", Switches::WithInternalCFEForDebug, Set<Switches::SetWithInternalCFEForDebug>},
    {"ShowCFS", Switches::ShowCFSForDebug, Set<Switches::SetShowCFSForDebugMode>},
    {"FM_DEBUG_MASK_AND_SHORTHELP", Switches::DebugMaskAndShortHelp,
     Set<Switches::SetDebugMaskAndShortHelpMode>},
    {"FM_DEBUG_TOPOLOGY", Switches::DebugTopoForDebug, Set<Switches::SetDebugTopoForDebug>},
    {"MBI_DEBUG_TOPOLOGY", Switches::DebugTopoForDebug, Set<Switches::SetDebugTopoForDebug>},
    {"STOP_UPDATE_IF_REIMPACTEDBY", Switches::StopUpdateIfReImpactedByForDebug,
     Set<Switches::SetStopUpdateIfReImpactedByDebugMode>},
    {"STOP_INIT_IF_CHANGE_UPDATE_STATUS", Switches::StopInitMoveContextIfChangeUpdateStatusForDebug,
     Set<Switches::SetStopInitMoveContextIfChangeUpdateStatusDebugMode>},
    {"STOP_IF_INTER_FUNCBODY_LINK", Switches::StopIfInterFuncBodyLinkForDebug,
     Set<Switches::SetStopIfInterFuncBodyLinkDebugMode>},
    {"FM_CFS_LEVEL_3", Switches::NewCFSLevel3ForDebug, Set<Switches::SetCFSLevel3ForDebug>},
    {"FM_FUN_FILLET", Switches::NewFunFilletForDebug, Set<Switches::SetFunFilletForDebug>},
    {"XUMR19_INTERSECTION_FILLET", Switches::NewFunIntersectionFilletForDebug,
     Set<Switches::SetFunIntersectionFilletForDebug>},
    {"FM_NEW_INTIALFEATURE_MNGT", Switches::NewInitialFeatureMngtForDebug,
     Set<Switches::SetNewInitialFeatureMngtForDebug>},
    {"FM_CORRECTION_INITIALFEATURE", Switches::CorrectionInitialFeatureForDebug,
     Set<Switches::SetCorrectionInitialFeatureForDebug>},
    {"FM_IMPORT_TR", Switches::ImportWithTRPropagation, Set<Switches::SetImportWithTRPropagationForDebug>},
    {"FM_BASIC_FASTRUN", Switches::BasicFastRunForDebug, Set<Switches::SetBasicFastRunForDebug>},
    {"MBI_BASIC_FASTRUN", Switches::BasicFastRunForDebug, Set<Switches::SetBasicFastRunForDebug>},
    {"FM_FAST_UPDATE", Switches::FastUpdateForDebug, Set<Switches::SetFastUpdateForDebug>},
    {"MBI_FAST_UPDATE", Switches::FastUpdateForDebug, Set<Switches::SetFastUpdateForDebug>},
    {"FM_CONDITIONAL_REPORT", Switches::ConditionalReportForDebug,
     Set<Switches::SetConditionalReportForDebug>},
    {"MBI_CONDITIONAL_REPORT", Switches::ConditionalReportForDebug,
     Set<Switches::SetConditionalReportForDebug>},
    {"FM_WITH_UIDATA_PERFO", Switches::WithUIDataPerfoForDebug, Set<Switches::SetWithUIDataPerfoForDebug>},
    {"FM_CHECK_UIDATA_PERFO", Switches::CheckUIDataPerfoForDebug, Set<Switches::SetCheckUIDataPerfoForDebug>},
    {"FM_OPTIM_LINK_CONTRIBUTION_TO_FRTC", Switches::OptimLinkContributionToFRTCForDebug,
     Set<Switches::SetOptimLinkContributionToFRTCForDebug>},
    {"FM_OPTIM_LINK_FSR", Switches::OptimLinkFSRToBucketOrFRTCForDebug,
     Set<Switches::SetOptimLinkFSRToBucketOrFRTCForDebug>},
    {"FM_OPTIM_LINK_CONTRIBUTION_TO_IMPORT_FRTC", Switches::OptimLinkContributionToImportFRTCForDebug,
     Set<Switches::SetOptimLinkContributionToImportFRTCForDebug>},
    {"FM_OPTIM_REMOVE_UPDATE", Switches::OptimRemoveUpdateForDebug,
     Set<Switches::SetOptimRemoveUpdateForDebug>},
    {"FM_NEW_XUM_CFSBOOLEAN", Switches::NewXUMCFSBooleanForDebug, Set<Switches::SetNewXUMCFSBooleanForDebug>},
    {"XUM_UPGRADE_CMD", Switches::UpgradeCmdForDebug, Set<Switches::SetUpgradeCmdForDebug>},
    {"XUM_CHANGE_ICON_NOT_UPGRADED_FOR_BEST_PERFO", Switches::ChangeIconNotUpgradedForBestPerfoForDebug,
     Set<Switches::SetChangeIconNotUpgradedForBestPerfoForDebug>},
    {"XUM_UPGRADE_SAME_ALGO_CONFIG", Switches::UpgradeSameConfigForDebug,
     Set<Switches::SetUpgradeSameConfigForDebug>},
    {"XUM_FUNCBODY_WITH_REPFILTER", Switches::FuncBodyWithRepFilter, Set<Switches::SetFuncBodyWithRepFilter>},
    {"FM_HYBRIDBODY_OGS", Switches::HybridBodyAndOGSForDebug, Set<Switches::SetHybridBodyAndOGSForDebug>},
    {"FM_FUNCTIONAL_UDF", Switches::FunctionalUDFForDebug, Set<Switches::SetFunctionalUDFForDebug>},
    {"FM_FORCE_ALL_FUNC_ELEM_IN_UDF", Switches::ForceAllFuncElemInUDFForDebug,
     Set<Switches::SetForceAllFuncElemInUDFForDebug>},
    {"FM_FORCE_ALL_FUNC_ELEM_IN_IMPORT", Switches::ForceAllFuncElemInImportForDebug,
     Set<Switches::SetForceAllFuncElemInImportForDebug>},
    {"FORCE_DEACTIVATE_ALL_DRESSUP_TARGET", Switches::ForceDeactivateAllDressupTargetForDebug,
     Set<Switches::SetForceDeactivateAllDressupTargetForDebug>},
});

const NamedSwitch* FindSwitch(const ZORUnicodeString& name) {
  const auto* const found = std::ranges::find(NamedSwitches, name.GetText(), &NamedSwitch::name);
  return found == NamedSwitches.end() ? nullptr : found;
}

}  // namespace

ZORBoolean TrevalonDynamicFlagsServices::SoftwareStatus(const ZORUnicodeString& name) {
  const NamedSwitch* const found = FindSwitch(name);
  return found ? found->get() : FALSE;
}

HRESULT TrevalonDynamicFlagsServices::SetSoftwareStatus(const ZORUnicodeString& name,
                                                        const ZORBoolean& value) {
  const NamedSwitch* const found = FindSwitch(name);
  if (!found) return E_FAIL;
  found->set(value);
  return S_OK;
}
