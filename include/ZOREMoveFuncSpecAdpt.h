// Moves of functional specifications by the host's move command: by default all that the specification holds
// is moved. An application derives from it for a type that knows where it stands, and overrides Move.
#pragma once

#include "ZOREMoveMFAdpt.h"

class ZOREMoveFuncSpecAdpt : public ZOREMoveMFAdpt {};
