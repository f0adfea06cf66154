// How functional specifications adapt themselves after edits. ZOREFmInitAdpt.h tells which links they lose by
// default.
#pragma once

#include "ZOREFmInitAdpt.h"

class ZOREFmInitFuncSpecAdpt : public ZOREFmInitAdpt {};
