// What a topological operator can do.
#pragma once

enum ZORMbiTopoOperatorMode : unsigned int {
  ZORMbiTopoOperatorMode_FastRun = 0x1,          // can rebuild what changed only
  ZORMbiTopoOperatorMode_AdvancedFastRun = 0x2,  // takes advanced inputs
};
