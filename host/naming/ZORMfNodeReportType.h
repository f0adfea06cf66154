// How a naming node came about in its scope.
#pragma once

enum ZORMfNodeReportType : int {
  ZORMfNodeReportType_Kept = 0,  // promoted only on request
  ZORMfNodeReportType_Created = 1,
  ZORMfNodeReportType_Modified = 2,
  ZORMfNodeReportType_Deleted = 3,  // never promoted
};

// Only the makers of a cell, not what came between.
inline constexpr ZORMfNodeReportType MfFathersOrSons_InitialOnly = ZORMfNodeReportType_Kept;
