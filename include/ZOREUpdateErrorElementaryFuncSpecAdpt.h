// Shows the update errors of an elementary specification in the same way as those of a functional one (see
// ZOREUpdateErrorFuncSpecAdpt).
#pragma once

#include "ZOREUpdateErrorFuncSpecAdpt.h"

class ZOREUpdateErrorElementaryFuncSpecAdpt : public ZOREUpdateErrorFuncSpecAdpt {};
