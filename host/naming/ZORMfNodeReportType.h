// What the build of a result has done to a face that a naming node stands for.
#pragma once

enum ZORMfNodeReportType : int {
  ZORMfNodeReportType_Kept = 0,  // PromoteFaces follows it only on request
  ZORMfNodeReportType_Created = 1,
  ZORMfNodeReportType_Modified = 2,
  ZORMfNodeReportType_Deleted = 3,  // PromoteFaces never follows it
};

// Only the makers of a cell, not what came between.
inline constexpr ZORMfNodeReportType MfFathersOrSons_InitialOnly = ZORMfNodeReportType_Kept;
