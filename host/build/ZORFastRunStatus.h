// Whether an operator can run again on what changed only.
#pragma once

enum ZORFastRunStatus : int {
  ZORFastRunStatus_Impossible = 0,
  ZORFastRunStatus_Possible = 1,
};
