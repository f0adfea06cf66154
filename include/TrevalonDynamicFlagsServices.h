// Switches of the library's behaviour that can change while it runs: a test or an interactive command turns a
// variant or a debug aid on and off without restart. Until they are set, most switches answer as their
// runtime flags (TrevalonFlags) or the host's debug settings do.
#pragma once

#include "HResult.h"

class ZORUnicodeString;

class TrevalonDynamicFlagsServices {
  using Getter = ZORBoolean();
  using Setter = void(const ZORBoolean& value);
  using IntSetter = void(const int& value);

 public:
  // These read and set most of the switches by name. Mostly, a switch has the name of its runtime flag, such
  // as "FM_CHECK_APPEND". For an unknown name they answer FALSE and E_FAIL.
  static ZORBoolean SoftwareStatus(const ZORUnicodeString& name);
  static HRESULT SetSoftwareStatus(const ZORUnicodeString& name, const ZORBoolean& value);

  static Getter ChangeIconNotUpgradedForBestPerfoForDebug;
  static Setter SetChangeIconNotUpgradedForBestPerfoForDebug;
  static Getter CheckAggregationForDebug;
  static Setter SetCheckAggregationForDebugMode;
  static Getter CorrectionInitialFeatureForDebug;
  static Setter SetCorrectionInitialFeatureForDebug;
  static Getter ForceActivateAllDressupTargetForDebug;
  static Setter SetForceActivateAllDressupTargetForDebug;
  static Getter ForceAllFuncElemInImportForDebug;
  static Setter SetForceAllFuncElemInImportForDebug;
  static Getter ForceAllFuncElemInUDFForDebug;
  static Setter SetForceAllFuncElemInUDFForDebug;
  static Getter ForceDeactivateAllDressupTargetForDebug;
  static Setter SetForceDeactivateAllDressupTargetForDebug;
  static Getter HybridBodyAndOGSForDebug;
  static Setter SetHybridBodyAndOGSForDebug;
  static Getter ImportFuncSetForDebug;
  static Setter SetImportFuncSetForDebug;
  static Getter ImportWithTRPropagation;
  static Setter SetImportWithTRPropagationForDebug;
  static Getter ImportWithoutDressupForDebug;
  static Setter SetImportWithoutDressupForDebug;
  static Getter NewTreeForDebug;
  static Setter SetNewTreeForDebugMode;
  static Getter OptimLinkContributionToFRTCForDebug;
  static Setter SetOptimLinkContributionToFRTCForDebug;
  static Getter OptimLinkFSRToBucketOrFRTCForDebug;
  static Setter SetOptimLinkFSRToBucketOrFRTCForDebug;
  static Getter OptimRemoveUpdateForDebug;
  static Setter SetOptimRemoveUpdateForDebug;
  static Getter ParmPublishInputHandleForDebug;
  static Setter SetParmPublishInputHandleForDebug;
  static Getter UpgradeSameConfigForDebug;
  static Setter SetUpgradeSameConfigForDebug;
  static Getter WithInternalCFEForDebug;
  static Setter SetWithInternalCFEForDebug;

  // This switch can't be turned on while OptimLinkContributionToFRTCForDebug is off.
  static Getter OptimLinkContributionToImportFRTCForDebug;
  static Setter SetOptimLinkContributionToImportFRTCForDebug;
  // Turning on a switch for fillets turns this one on, too.
  static Getter NewInitialFeatureMngtForDebug;
  static Setter SetNewInitialFeatureMngtForDebug;
  // Only the value 1 turns it on.
  static Getter ShowCFSForDebug;
  static IntSetter SetShowCFSForDebugMode;
  // A setting of the host's debug service.
  static Getter BodiesINOnErrorForDebug;
  static IntSetter SetBodiesINOnErrorForDebug;
  // Answers as BodiesINOnErrorForDebug. Nobody reads what its setter stores.
  static Getter ThrowInUpgradeForDebug;
  static IntSetter SetThrowInUpgradeForDebug;

  // --- Switches for other libraries ---

  static Getter BagRepUnderOGSForDebug;
  static Setter SetBagRepUnderOGSForDebug;
  static Getter CheckSurfacicLinearityForDebug;
  static Setter SetCheckSurfacicLinearityForDebug;
  static Getter CheckUIDataPerfoForDebug;
  static Setter SetCheckUIDataPerfoForDebug;
  static Getter FuncBodyWithRepFilter;
  static Setter SetFuncBodyWithRepFilter;
  static Getter FunctionalUDFForDebug;
  static Setter SetFunctionalUDFForDebug;
  static Getter NewBodyAggregationForDebug;
  static Setter SetNewBodyAggregationForDebug;
  static Getter NewXUMCFSBooleanForDebug;
  static Setter SetNewXUMCFSBooleanForDebug;
  static Getter UpgradeCmdForDebug;
  static Setter SetUpgradeCmdForDebug;
  static Getter WithUIDataPerfoForDebug;
  static Setter SetWithUIDataPerfoForDebug;

  // Off until they are set: these have no runtime flag.
  static Getter ConnectToForDebug;
  static Setter SetNewConnectToForDebug;
  static Getter DumpPathForDebug;
  static Setter SetDumpPathForDebug;
  static Getter DumpUUIDForDebug;
  static Setter SetDumpUUIDForDebug;

  // Only the value 1 turns these on.
  static Getter DebugMaskAndShortHelp;
  static IntSetter SetDebugMaskAndShortHelpMode;
  static Getter StopIfInterFuncBodyLinkForDebug;
  static IntSetter SetStopIfInterFuncBodyLinkDebugMode;
  // While one of these two is turned on by its setter, the debug topic "Update" is on, too.
  static Getter StopUpdateIfReImpactedByForDebug;
  static IntSetter SetStopUpdateIfReImpactedByDebugMode;
  static Getter StopInitMoveContextIfChangeUpdateStatusForDebug;
  static IntSetter SetStopInitMoveContextIfChangeUpdateStatusDebugMode;

  // Fillets need the intersection fillets, and both need the third level of combining shapes and the new
  // management of initial features: turning one on turns on what it needs.
  static Getter NewFunFilletForDebug;
  static Setter SetFunFilletForDebug;
  static Getter NewFunIntersectionFilletForDebug;
  static Setter SetFunIntersectionFilletForDebug;
  static Getter NewCFSLevel3ForDebug;
  static Setter SetCFSLevel3ForDebug;

  // Settings of the host's debug service.
  static Getter BasicFastRunForDebug;
  static IntSetter SetBasicFastRunForDebug;
  static Getter ConditionalReportForDebug;
  static IntSetter SetConditionalReportForDebug;
  static Getter DebugTopoForDebug;
  static IntSetter SetDebugTopoForDebug;
  static Getter FastUpdateForDebug;
  static IntSetter SetFastUpdateForDebug;
  static Getter PerfoForDebug;
  static IntSetter SetPerfoForDebugMode;
  static ZORBoolean NewColorForDebug(int index);
  static IntSetter SetNewColorForDebug;
  static Getter NewColorForDebug1;
  static Setter SetNewColorForDebug1;
  static Getter NewColorForDebug2;
  static Setter SetNewColorForDebug2;
};
