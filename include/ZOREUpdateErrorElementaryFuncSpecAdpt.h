// Update errors of an elementary specification.
#pragma once

#include "ZOREUpdateErrorFuncSpecAdpt.h"

class ZOREUpdateErrorElementaryFuncSpecAdpt : public ZOREUpdateErrorFuncSpecAdpt {};
