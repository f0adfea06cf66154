// What the build of a result has done to a face that has a naming node.
#pragma once

enum ZORMfNodeReportType : int {
  ZORMfNodeReportType_Kept = 0,  // the build has left the face as it was
  ZORMfNodeReportType_Created = 1,
  ZORMfNodeReportType_Modified = 2,
  ZORMfNodeReportType_Deleted = 3,  // the result with this node is gone
};

// Tells a search for features to give only the makers of a cell, not those that changed it later.
inline constexpr ZORMfNodeReportType MfFathersOrSons_InitialOnly = ZORMfNodeReportType_Kept;
