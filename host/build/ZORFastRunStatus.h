// Whether an operator can run again only on what has changed.
#pragma once

enum ZORFastRunStatus : int {
  ZORFastRunStatus_Impossible = 0,
  ZORFastRunStatus_Possible = 1,
};
