/*
 * Answers yes-or-no questions about optional behaviour, mostly from whether an environment
 * variable is defined. The public flags give the variable's name as a template argument to
 * IsDefined, IsUndefined or ForcedVersion, and these helpers keep what they read in function-local
 * statics. A variable must therefore be set before the first call that reads it; a later change
 * doesn't reach that flag in the same process. Some flags also need a development stage, which is
 * asked anew at each call, and a few are built from other flags.
 */
#include "TrevalonFlags.h"

#include <algorithm>
#include <cstdlib>
#include <optional>

#include "ZOREnvironment.h"
#include "ZORUILevelManager.h"
#include "ZORUnicodeString.h"

namespace {

// Name of an environment variable, as a template argument.
struct Variable {
  // Not explicit, so that a literal such as "FM_CHECK_APPEND" can stand directly between the angle
  // brackets and is converted while compiling.
  template <std::size_t Size>
  consteval Variable(const char (&text)[Size]) {
    // Size counts the terminating null, so a name can have up to 63 characters. A longer one stops
    // the build here instead of overrunning the array.
    static_assert(Size <= sizeof(name));
    std::copy_n(text, Size, name);
  }
  // Public, because a class type used as a template argument must have public members. The zeros
  // behind the text make two equal names equal arguments.
  char name[64] = {};
};

// Whether the environment variable is defined, with any value. Each flag below reads the variable only once:
// `Flag` is a new type at each call in the source, so each flag has a `defined` of its own.
template <Variable variable, class Flag = decltype([] {})>
bool IsDefined() {
  // A return value of 0 means that the variable exists; its text isn't fetched. The static is set
  // once, even when several threads arrive here first at the same time.
  static const bool defined = ZORGetEnvValue(variable.name) == 0;
  return defined;
}

// True unless the environment variable is defined.
template <Variable variable, class Flag = decltype([] {})>
bool IsUndefined() {
  // Hands on the Flag of its own caller, so the cached value stays tied to that call in the
  // source.
  return !IsDefined<variable, Flag>();
}

// Not cached here. In the flags that start with it, && stops at a false answer, so their variable
// isn't even read until the stage is a development one.
bool InDevelopment() { return ZORDevelopmentStage(0) != 0; }

// Tells an undefined variable (no value) from one that is defined but holds no number, which still
// counts as a value.
std::optional<int> NumberInEnvironment(const char* variable) {
  char* text = nullptr;
  if (ZORGetEnvValue(variable, &text) != 0) return std::nullopt;
  int number = 0;
  ZORUnicodeString(text).ConvertToNum(&number);
  // The buffer from ZORGetEnvValue belongs to this function, and may go only after the conversion
  // above has read it.
  std::free(text);
  return number;
}

// Whether the environment variable forces a version, which it does only in XUM_KPZ_MODE. `version` gets the
// forced version (0 when the value is no number), or -1.
template <Variable variable>
bool ForcedVersion(int& version) {
  // Set before any return, so the caller's variable has a known value even when nothing is forced.
  version = -1;
  // Asked at each call and placed before the static, so the variable is first read when the mode
  // is on.
  if (!TrevalonFlags::XUM_KPZ_MODE()) return false;
  // Each variable name makes its own instance of this template and so its own static; two flags
  // can't mix up their versions.
  static const std::optional<int> forced = NumberInEnvironment(variable.name);
  // With the text "12", the version becomes 12 and the result is true; with no variable, they are
  // -1 and false. The text "-1" would give -1 and true, so callers should go by the result, not by
  // the version.
  version = forced.value_or(-1);
  return forced.has_value();
}

}  // namespace

ZORBoolean TrevalonFlags::CCP_WITH_WARNING_PANEL() { return IsDefined<"CCP_WITH_WARNING_PANEL">(); }
// The variable's name has a prefix that the method's name lacks.
ZORBoolean TrevalonFlags::DISPLAY_CORE_CONTRIBUTION() {
  return IsDefined<"XUMR16_DISPLAY_CORE_CONTRIBUTION">();
}
ZORBoolean TrevalonFlags::FM_BAGREP_UNDER_OGS() { return IsDefined<"FM_BAGREP_UNDER_OGS">(); }
ZORBoolean TrevalonFlags::FM_BUILD_SHAPECONTRIB_WITHOUT_ERROR() {
  return IsDefined<"FM_BUILD_SHAPECONTRIB_WITHOUT_ERROR">();
}
ZORBoolean TrevalonFlags::FM_CCP_PASTE_NO_TOOL_IN_PATH() {
  return IsDefined<"FM_CCP_PASTE_NO_TOOL_IN_PATH">();
}
ZORBoolean TrevalonFlags::FM_CCP_PASTE_ONLY_IWO() { return IsDefined<"FM_CCP_PASTE_ONLY_IWO">(); }
ZORBoolean TrevalonFlags::FM_CFS_LEVEL_3() { return IsDefined<"FM_CFS_LEVEL_3">(); }
ZORBoolean TrevalonFlags::FM_CHECK_APPEND() { return IsDefined<"FM_CHECK_APPEND">(); }
ZORBoolean TrevalonFlags::FM_CHECK_SURFACIC_LINEARITY() { return IsDefined<"FM_CHECK_SURFACIC_LINEARITY">(); }
ZORBoolean TrevalonFlags::FM_CHECK_UIDATA_PERFO() { return IsDefined<"FM_CHECK_UIDATA_PERFO">(); }
ZORBoolean TrevalonFlags::FM_CORRECTION_INITIALFEATURE() {
  return IsDefined<"FM_CORRECTION_INITIALFEATURE">();
}
ZORBoolean TrevalonFlags::FM_CORRECTION_VISUGRAPH() { return IsDefined<"FM_CORRECTION_VISUGRAPH">(); }
ZORBoolean TrevalonFlags::FM_DEBUG_MASK_AND_SHORTHELP() {
  return InDevelopment() && IsDefined<"FM_DEBUG_MASK_AND_SHORTHELP">();
}
// On by default. Like the other flags made with IsUndefined alone, it is switched off by the mere
// presence of its variable: even the value 0 turns it off.
ZORBoolean TrevalonFlags::FM_EXPOSEDATTRKEY_IH() { return IsUndefined<"FM_NO_EXPOSEDATTRKEY_IH">(); }
ZORBoolean TrevalonFlags::FM_FORCE_ALL_FUNC_ELEM_IN_IMPORT() {
  return IsDefined<"FM_FORCE_ALL_FUNC_ELEM_IN_IMPORT">();
}
ZORBoolean TrevalonFlags::FM_FORCE_ALL_FUNC_ELEM_IN_UDF() {
  return IsDefined<"FM_FORCE_ALL_FUNC_ELEM_IN_UDF">();
}
ZORBoolean TrevalonFlags::FM_FORCE_MIN_CFS_VERSION_UDF(int& oVersion) {
  return ForcedVersion<"FM_FORCE_MIN_CFS_VERSION_UDF">(oVersion);
}
ZORBoolean TrevalonFlags::FM_FORCE_OPTIM_LINK_CONTRIBUTION_TO_FRTC() {
  return IsDefined<"FM_FORCE_OPTIM_LINK_CONTRIBUTION_TO_FRTC">();
}
ZORBoolean TrevalonFlags::FM_FUNCTIONAL_UDF() { return IsUndefined<"FM_NO_FUNCTIONAL_UDF">(); }
ZORBoolean TrevalonFlags::FM_FUN_FILLET() { return IsUndefined<"FM_NO_FUN_FILLET">(); }
ZORBoolean TrevalonFlags::FM_HYBRIDBODY_OGS() { return IsDefined<"FM_HYBRIDBODY_OGS">(); }
ZORBoolean TrevalonFlags::FM_IMPORT_FUNCSET() { return IsUndefined<"FM_NO_IMPORT_FUNCSET">(); }
ZORBoolean TrevalonFlags::FM_IMPORT_TR() { return IsDefined<"FM_IMPORT_TR">(); }
ZORBoolean TrevalonFlags::FM_IMPORT_WITHOUT_DRESSUP() { return IsDefined<"FM_IMPORT_WITHOUT_DRESSUP">(); }
// Reads the same variable as FM_IMPORT_WITHOUT_DRESSUP but keeps its own cached answer, so the two
// are opposites as long as the variable doesn't change between their first calls.
ZORBoolean TrevalonFlags::FM_IMPORT_WITH_DRESSUP() { return IsUndefined<"FM_IMPORT_WITHOUT_DRESSUP">(); }
// False in one case only: FM_INSERTION_FIRST is defined and FM_INSERTION_END is not. If both are
// defined, the end wins.
ZORBoolean TrevalonFlags::FM_INSERTION_END() {
  return IsUndefined<"FM_INSERTION_FIRST">() || IsDefined<"FM_INSERTION_END">();
}
ZORBoolean TrevalonFlags::FM_MULTI_IMPORT() { return IsUndefined<"FM_MONO_IMPORT">(); }
ZORBoolean TrevalonFlags::FM_NEW_AUTO_NAME_FATHER() { return IsUndefined<"FM_OLD_AUTO_NAME_FATHER">(); }
ZORBoolean TrevalonFlags::FM_NEW_DRAG_AND_DROP() { return IsUndefined<"FM_OLD_DRAG_AND_DROP">(); }
ZORBoolean TrevalonFlags::FM_NEW_IMPORT() { return IsUndefined<"FM_OLD_IMPORT">(); }
// Off by default, unlike FM_NEW_IMPORT and similar flags: the new variable must be defined, and
// the old one, if defined too, wins.
ZORBoolean TrevalonFlags::FM_NEW_INTIALFEATURE_MNGT() {
  return IsUndefined<"FM_OLD_INTIALFEATURE_MNGT">() && IsDefined<"FM_NEW_INTIALFEATURE_MNGT">();
}
ZORBoolean TrevalonFlags::FM_NEW_PATH_3D() { return IsUndefined<"FM_OLD_PATH_3D">(); }
ZORBoolean TrevalonFlags::FM_NEW_UDF_ALIAS() { return IsUndefined<"FM_OLD_UDF_ALIAS">(); }
ZORBoolean TrevalonFlags::FM_NEW_XUM_CFSBOOLEAN() { return IsDefined<"FM_NEW_XUM_CFSBOOLEAN">(); }
ZORBoolean TrevalonFlags::FM_NO_BREP_CHECK_IN_UDF() { return IsDefined<"FM_NO_BREP_CHECK_IN_UDF">(); }
ZORBoolean TrevalonFlags::FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY() {
  return IsDefined<"FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY">();
}
ZORBoolean TrevalonFlags::FM_NO_CHECK_NAME() { return IsDefined<"FM_NO_CHECK_NAME">(); }
ZORBoolean TrevalonFlags::FM_NO_TOUCH_ALL_CONTRIBUTIONS_AT_SYNCHRO() {
  return IsUndefined<"FM_TOUCH_ALL_CONTRIBUTIONS_AT_SYNCHRO">();
}
ZORBoolean TrevalonFlags::FM_NO_VISIBLE_OSMEXTENSION() { return IsDefined<"FM_NO_VISIBLE_OSMEXTENSION">(); }
ZORBoolean TrevalonFlags::FM_OLD_FUNCTOOL() { return IsDefined<"FM_OLD_FUNCTOOL">(); }
ZORBoolean TrevalonFlags::FM_OLD_GRAPH_VISU() { return IsDefined<"FM_OLD_GRAPH_VISU">(); }
ZORBoolean TrevalonFlags::FM_OLD_REMOVE_GEOMSET_CMD() { return IsDefined<"FM_OLD_REMOVE_GEOMSET_CMD">(); }
ZORBoolean TrevalonFlags::FM_OPTIM_LINK_CONTRIBUTION_TO_FRTC() {
  return IsUndefined<"FM_NO_OPTIM_LINK_CONTRIBUTION_TO_FRTC">();
}
ZORBoolean TrevalonFlags::FM_OPTIM_LINK_CONTRIBUTION_TO_IMPORT_FRTC() {
  return IsUndefined<"FM_NO_OPTIM_LINK_CONTRIBUTION_TO_IMPORT_FRTC">();
}
ZORBoolean TrevalonFlags::FM_OPTIM_LINK_FSR() { return IsUndefined<"FM_NO_OPTIM_LINK_FSR">(); }
ZORBoolean TrevalonFlags::FM_OPTIM_REMOVE_UPDATE() { return IsUndefined<"FM_NO_OPTIM_REMOVE_UPDATE">(); }
ZORBoolean TrevalonFlags::FM_TREATEMENT_COLOR_DRAG_AND_DROP() {
  return IsDefined<"FM_TREATEMENT_COLOR_DRAG_AND_DROP">();
}
ZORBoolean TrevalonFlags::FM_UNSETERROR_WITH_FLUSH() { return IsDefined<"FM_UNSETERROR_WITH_FLUSH">(); }
ZORBoolean TrevalonFlags::FM_UPGRADE_IMPORT_12() { return IsUndefined<"FM_NO_UPGRADE_IMPORT_12">(); }
ZORBoolean TrevalonFlags::FM_WITHOUT_ELEMENTARY_IMPORT() {
  return IsDefined<"FM_WITHOUT_ELEMENTARY_IMPORT">();
}
ZORBoolean TrevalonFlags::FM_WITHOUT_INTERNAL_CFE() { return IsDefined<"FM_WITHOUT_INTERNAL_CFE">(); }
// Built on the other flag rather than on the variable, so both share one cached answer and are
// exact opposites.
ZORBoolean TrevalonFlags::FM_WITH_INTERNAL_CFE() { return !FM_WITHOUT_INTERNAL_CFE(); }
ZORBoolean TrevalonFlags::FM_WITH_UIDATA_PERFO() { return IsUndefined<"FM_WITHOUT_UIDATA_PERFO">(); }
ZORBoolean TrevalonFlags::FORCE_ACTIVATE_ALL_DRESSUP_TARGET() {
  return IsDefined<"FORCE_ACTIVATE_ALL_DRESSUP_TARGET">();
}
ZORBoolean TrevalonFlags::FORCE_BSF_CFS_VERSION(int& oVersion) {
  return ForcedVersion<"FORCE_BSF_CFS_VERSION">(oVersion);
}
// Takes two variables and a development stage, as XUM_KPZ_MODE checks the stage itself.
ZORBoolean TrevalonFlags::FORCE_CLEANER_FMM_RULES() {
  return XUM_KPZ_MODE() && IsDefined<"FORCE_CLEANER_FMM_RULES">();
}
ZORBoolean TrevalonFlags::FORCE_DEACTIVATE_ALL_DRESSUP_TARGET() {
  return IsDefined<"FORCE_DEACTIVATE_ALL_DRESSUP_TARGET">();
}
ZORBoolean TrevalonFlags::MM_DisableMultiCtx() { return IsDefined<"DisableMultiCtx">(); }
// Comes from ZORUILevelManager instead of an environment variable, and nothing is cached here.
ZORBoolean TrevalonFlags::MM_NEW_VISUCHILDREN() { return ZORUILevelManager::NEW_VISUCHILDREN() != 0; }
ZORBoolean TrevalonFlags::MM_SYNCHRO_FORCE() { return IsDefined<"MM_SYNCHRO_FORCE">(); }
ZORBoolean TrevalonFlags::NEW_FUNC_TREE() { return IsUndefined<"OLD_FUNC_TREE">(); }
// True by default, because NEW_FUNC_TREE is. It is false only when OLD_FUNC_TREE is defined and
// NEW_FUNC_TREE_CMD is not.
ZORBoolean TrevalonFlags::NEW_FUNC_TREE_CMD() { return IsDefined<"NEW_FUNC_TREE_CMD">() || NEW_FUNC_TREE(); }
ZORBoolean TrevalonFlags::SHOW_CFS() { return InDevelopment() && IsDefined<"ShowCFS">(); }
ZORBoolean TrevalonFlags::STOP_IF_INTER_FUNCBODY_LINK() {
  return InDevelopment() && IsDefined<"STOP_IF_INTER_FUNCBODY_LINK">();
}
ZORBoolean TrevalonFlags::STOP_INIT_IF_CHANGE_UPDATE_STATUS() {
  return InDevelopment() && IsDefined<"STOP_INIT_IF_CHANGE_UPDATE_STATUS">();
}
ZORBoolean TrevalonFlags::STOP_UPDATE_IF_REIMPACTEDBY() {
  return InDevelopment() && IsDefined<"STOP_UPDATE_IF_REIMPACTEDBY">();
}
ZORBoolean TrevalonFlags::XUMR17_BODY_AGREGATION() {
  return IsUndefined<"INACTIVE_XUMR17_BODY_AGREGATION">();
}
ZORBoolean TrevalonFlags::XUMR19_INTERSECTION_FILLET() { return IsDefined<"XUMR19_INTERSECTION_FILLET">(); }
ZORBoolean TrevalonFlags::XUM_CHANGE_ICON_NOT_UPGRADED() {
  return IsDefined<"XUM_CHANGE_ICON_NOT_UPGRADED">();
}
ZORBoolean TrevalonFlags::XUM_CHANGE_ICON_NOT_UPGRADED_FOR_BEST_PERFO() {
  return IsDefined<"XUM_CHANGE_ICON_NOT_UPGRADED_FOR_BEST_PERFO">();
}
ZORBoolean TrevalonFlags::XUM_CREATE_IMPORT_CMD() { return IsDefined<"XUM_CREATE_IMPORT_CMD">(); }
ZORBoolean TrevalonFlags::XUM_FUNCBODY_WITH_REPFILTER() { return IsDefined<"XUM_FUNCBODY_WITH_REPFILTER">(); }
// Gates other flags too: without it, the forced versions and FORCE_CLEANER_FMM_RULES stay off,
// whatever their own variables say.
ZORBoolean TrevalonFlags::XUM_KPZ_MODE() { return InDevelopment() && IsDefined<"XUM_KPZ_MODE">(); }
ZORBoolean TrevalonFlags::XUM_NO_SYNCHRO_REP_REP_LINK_AT_CREATE() {
  return IsDefined<"XUM_NO_SYNCHRO_REP_REP_LINK_AT_CREATE">();
}
ZORBoolean TrevalonFlags::XUM_PARM_PUBLISH_INPUTHANDLE() {
  return IsUndefined<"XUM_NO_PARM_PUBLISH_INPUTHANDLE">();
}
ZORBoolean TrevalonFlags::XUM_UPGRADE_CMD() { return IsUndefined<"XUM_NO_UPGRADE_CMD">(); }
ZORBoolean TrevalonFlags::XUM_UPGRADE_SAME_ALGO_CONFIG() {
  return IsDefined<"XUM_UPGRADE_SAME_ALGO_CONFIG">();
}
ZORBoolean TrevalonFlags::XUM_UUID_UPDATESTAMP() { return IsUndefined<"XUM_NO_UUID_UPDATESTAMP">(); }
