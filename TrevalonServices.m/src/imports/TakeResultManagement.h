// An import whose results go back through the bridges of its source is managed in its own way from the start:
// its record takes over what the selection says of that.
#pragma once

#include "Flags.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmManageContribution.h"

inline void TakeResultManagement(const ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data) {
  if (!HasFlags(selection.importBehavior, ZORFmImportBehavior_ZORBack_ResultManagement)) return;
  data.importBehavior |= ZORFmImportBehavior_ZORBack_ResultManagement;
  data.manageContributionMode |= ZORFmManageContribution_NoOptimLinkContribution;
  data.importBehavior2 |= selection.importBehavior2 &
                          (ZORFmImportBehavior2_ZORBack_Qal_Vyx | ZORFmImportBehavior2_ZORBack_Qal_Qal);
}
