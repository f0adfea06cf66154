// How elementary specifications adapt themselves after edits. Applications derive from it, and register
// their class for ZORIFmInit.
#pragma once

#include "ZOREFmInitInternalAdpt.h"

class ZOREFmInitElementaryFuncSpecAdpt : public ZOREFmInitInternalAdpt {};
