// How input handles adapt themselves after edits: by default moves, merges and pastes leave their links
// alone. Applications derive from it, and register their class for ZORIFmInit.
#pragma once

#include "ZOREFmInitInternalAdpt.h"

class ZOREFmInitInputHandleAdpt : public ZOREFmInitInternalAdpt {};
