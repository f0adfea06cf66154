// Moves a functional specification. By default, everything inside it that can move is moved. An application
// derives from it for a type that knows where it stands, and overrides Move.
#pragma once

#include "ZOREMoveMFAdpt.h"

class ZOREMoveFuncSpecAdpt : public ZOREMoveMFAdpt {};
