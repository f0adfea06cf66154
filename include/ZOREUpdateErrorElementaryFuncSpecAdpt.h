// Update errors of an elementary specification, shown as those of a functional one: see
// ZOREUpdateErrorFuncSpecAdpt.
#pragma once

#include "ZOREUpdateErrorFuncSpecAdpt.h"

class ZOREUpdateErrorElementaryFuncSpecAdpt : public ZOREUpdateErrorFuncSpecAdpt {};
