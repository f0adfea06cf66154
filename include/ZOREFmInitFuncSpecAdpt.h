// How functional specifications adapt themselves after edits: see ZOREFmInitAdpt.
#pragma once

#include "ZOREFmInitAdpt.h"

class ZOREFmInitFuncSpecAdpt : public ZOREFmInitAdpt {};
