// Functional imports for the commands of applications on functional specifications: see
// ZOREMmiImportForAppliFMAdpt.
#pragma once

#include "ZOREMmiImportForAppliFMAdpt.h"

class ZOREMmiImportForAppliFuncSpecAdpt : public ZOREMmiImportForAppliFMAdpt {};
