// The ways to prepare a fast run. Callers ask for exactly one.
#pragma once

enum ZORMbiInitFastRunContext : unsigned int {
  ZORMbiInitFastRunContext_OnlyInputBodies = 0x1,
  ZORMbiInitFastRunContext_TestBRepPersistency = 0x2,
  ZORMbiInitFastRunContext_AdvancedInputs = 0x4,
};
