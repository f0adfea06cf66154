// Moves of functional specifications by the host's move command. An application derives from it for a type
// that knows where it stands.
#pragma once

#include "ZOREMoveMFAdpt.h"

class ZOREMoveFuncSpecAdpt : public ZOREMoveMFAdpt {};
