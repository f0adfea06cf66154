// Functional imports for the commands of applications on functional sets: see ZOREMmiImportForAppliFMAdpt.
#pragma once

#include "ZOREMmiImportForAppliFMAdpt.h"

class ZOREMmiImportForAppliFuncSetAdpt : public ZOREMmiImportForAppliFMAdpt {};
