// How functional specifications adapt themselves after edits: by default they lose links that lead to other
// functional bodies, unless their type allows these links (see ZOREFmInitAdpt).
#pragma once

#include "ZOREFmInitAdpt.h"

class ZOREFmInitFuncSpecAdpt : public ZOREFmInitAdpt {};
