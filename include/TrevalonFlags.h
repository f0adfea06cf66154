// Switches of the library's behaviour: older algorithms kept beside new ones, optional steps, checks and
// traces of development. Environment variables turn most of them on or off by being defined. A flag reads its
// variable only once. The flags with `oVersion` take a version from the value of their variable, and only
// while XUM_KPZ_MODE is on. Some flags are only for other libraries: this one doesn't read them.
#pragma once

#include "HResult.h"

class TrevalonFlags {
 public:
  static ZORBoolean CCP_WITH_WARNING_PANEL();
  static ZORBoolean DISPLAY_CORE_CONTRIBUTION();
  static ZORBoolean FM_BAGREP_UNDER_OGS();
  static ZORBoolean FM_BUILD_SHAPECONTRIB_WITHOUT_ERROR();
  static ZORBoolean FM_CCP_PASTE_NO_TOOL_IN_PATH();
  static ZORBoolean FM_CCP_PASTE_ONLY_IWO();
  static ZORBoolean FM_CFS_LEVEL_3();
  static ZORBoolean FM_CHECK_APPEND();
  static ZORBoolean FM_CHECK_SURFACIC_LINEARITY();
  static ZORBoolean FM_CHECK_UIDATA_PERFO();
  static ZORBoolean FM_CORRECTION_INITIALFEATURE();
  static ZORBoolean FM_CORRECTION_VISUGRAPH();
  static ZORBoolean FM_DEBUG_MASK_AND_SHORTHELP();
  static ZORBoolean FM_EXPOSEDATTRKEY_IH();
  static ZORBoolean FM_FORCE_ALL_FUNC_ELEM_IN_IMPORT();
  static ZORBoolean FM_FORCE_ALL_FUNC_ELEM_IN_UDF();
  static ZORBoolean FM_FORCE_MIN_CFS_VERSION_UDF(int& oVersion);
  static ZORBoolean FM_FORCE_OPTIM_LINK_CONTRIBUTION_TO_FRTC();
  static ZORBoolean FM_FUNCTIONAL_UDF();
  static ZORBoolean FM_FUN_FILLET();
  static ZORBoolean FM_HYBRIDBODY_OGS();
  static ZORBoolean FM_IMPORT_FUNCSET();
  static ZORBoolean FM_IMPORT_TR();
  static ZORBoolean FM_IMPORT_WITHOUT_DRESSUP();
  static ZORBoolean FM_IMPORT_WITH_DRESSUP();
  static ZORBoolean FM_INSERTION_END();
  static ZORBoolean FM_MULTI_IMPORT();
  static ZORBoolean FM_NEW_AUTO_NAME_FATHER();
  static ZORBoolean FM_NEW_DRAG_AND_DROP();
  static ZORBoolean FM_NEW_IMPORT();
  static ZORBoolean FM_NEW_INTIALFEATURE_MNGT();
  static ZORBoolean FM_NEW_PATH_3D();
  static ZORBoolean FM_NEW_UDF_ALIAS();
  static ZORBoolean FM_NEW_XUM_CFSBOOLEAN();
  static ZORBoolean FM_NO_BREP_CHECK_IN_UDF();
  static ZORBoolean FM_NO_CHECK_LOCAL_MODIFIER_INTRA_FUNCBODY();
  static ZORBoolean FM_NO_CHECK_NAME();
  static ZORBoolean FM_NO_TOUCH_ALL_CONTRIBUTIONS_AT_SYNCHRO();
  static ZORBoolean FM_NO_VISIBLE_OSMEXTENSION();
  static ZORBoolean FM_OLD_FUNCTOOL();
  static ZORBoolean FM_OLD_GRAPH_VISU();
  static ZORBoolean FM_OLD_REMOVE_GEOMSET_CMD();
  static ZORBoolean FM_OPTIM_LINK_CONTRIBUTION_TO_FRTC();
  static ZORBoolean FM_OPTIM_LINK_CONTRIBUTION_TO_IMPORT_FRTC();
  static ZORBoolean FM_OPTIM_LINK_FSR();
  static ZORBoolean FM_OPTIM_REMOVE_UPDATE();
  static ZORBoolean FM_TREATEMENT_COLOR_DRAG_AND_DROP();
  static ZORBoolean FM_UNSETERROR_WITH_FLUSH();
  // Whether imports can be upgraded. If not, neither can the functional bodies that hold them.
  static ZORBoolean FM_UPGRADE_IMPORT_12();
  static ZORBoolean FM_WITHOUT_ELEMENTARY_IMPORT();
  static ZORBoolean FM_WITHOUT_INTERNAL_CFE();
  static ZORBoolean FM_WITH_INTERNAL_CFE();
  static ZORBoolean FM_WITH_UIDATA_PERFO();
  static ZORBoolean FORCE_ACTIVATE_ALL_DRESSUP_TARGET();
  static ZORBoolean FORCE_BSF_CFS_VERSION(int& oVersion);
  static ZORBoolean FORCE_CLEANER_FMM_RULES();
  static ZORBoolean FORCE_DEACTIVATE_ALL_DRESSUP_TARGET();
  static ZORBoolean MM_DisableMultiCtx();
  static ZORBoolean MM_NEW_VISUCHILDREN();
  static ZORBoolean MM_SYNCHRO_FORCE();
  static ZORBoolean NEW_FUNC_TREE();
  static ZORBoolean NEW_FUNC_TREE_CMD();
  static ZORBoolean SHOW_CFS();
  static ZORBoolean STOP_IF_INTER_FUNCBODY_LINK();
  static ZORBoolean STOP_INIT_IF_CHANGE_UPDATE_STATUS();
  static ZORBoolean STOP_UPDATE_IF_REIMPACTEDBY();
  static ZORBoolean XUMR17_BODY_AGREGATION();
  static ZORBoolean XUMR19_INTERSECTION_FILLET();
  static ZORBoolean XUM_CHANGE_ICON_NOT_UPGRADED();
  static ZORBoolean XUM_CHANGE_ICON_NOT_UPGRADED_FOR_BEST_PERFO();
  static ZORBoolean XUM_CREATE_IMPORT_CMD();
  static ZORBoolean XUM_FUNCBODY_WITH_REPFILTER();
  static ZORBoolean XUM_KPZ_MODE();
  static ZORBoolean XUM_NO_SYNCHRO_REP_REP_LINK_AT_CREATE();
  static ZORBoolean XUM_PARM_PUBLISH_INPUTHANDLE();
  static ZORBoolean XUM_UPGRADE_CMD();
  static ZORBoolean XUM_UPGRADE_SAME_ALGO_CONFIG();
  static ZORBoolean XUM_UUID_UPDATESTAMP();
};
