// How a fast run is prepared; exactly one may be asked.
#pragma once

enum ZORMbiInitFastRunContext : unsigned int {
  ZORMbiInitFastRunContext_OnlyInputBodies = 0x1,
  ZORMbiInitFastRunContext_TestBRepPersistency = 0x2,
  ZORMbiInitFastRunContext_AdvancedInputs = 0x4,
};
