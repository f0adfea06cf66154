// What a topological operator can do.
#pragma once

enum ZORMbiTopoOperatorMode : unsigned int {
  ZORMbiTopoOperatorMode_FastRun = 0x1,          // can run again only on what has changed
  ZORMbiTopoOperatorMode_AdvancedFastRun = 0x2,  // can do so with ZORMbiInitFastRunContext_AdvancedInputs
};
