// How a conditional report went: whether the build ran, and which bodies were compared and found the same.
#pragma once

enum ZORFmConditionalReportStatus : unsigned int {
  ZORFmConditionalReportStatus_RunReport = 1,
  ZORFmConditionalReportStatus_ShuntReport = 2,
  ZORFmConditionalReportStatus_CompareResultBodiesRunning = 4,
  ZORFmConditionalReportStatus_CompareInputBodiesRunning = 8,
  ZORFmConditionalReportStatus_SameResultBodies = 16,
  ZORFmConditionalReportStatus_ByPropagation = 32,
  ZORFmConditionalReportStatus_SameInputsBodies = 64,
  ZORFmConditionalReportStatus_NoSpecInput = 128,
};
