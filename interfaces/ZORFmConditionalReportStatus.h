// What a conditional report has found out. Such a report decides whether a feature must be built again, as
// ZORIFmConditionalReportMngt.h explains.
#pragma once

enum ZORFmConditionalReportStatus : unsigned int {
  ZORFmConditionalReportStatus_RunReport = 1,    // the feature had to be built
  ZORFmConditionalReportStatus_ShuntReport = 2,  // its old result could stay
  ZORFmConditionalReportStatus_CompareResultBodiesRunning = 4,
  ZORFmConditionalReportStatus_CompareInputBodiesRunning = 8,
  ZORFmConditionalReportStatus_SameResultBodies = 16,
  ZORFmConditionalReportStatus_ByPropagation = 32,
  ZORFmConditionalReportStatus_SameInputsBodies = 64,
  ZORFmConditionalReportStatus_NoSpecInput = 128,
};
