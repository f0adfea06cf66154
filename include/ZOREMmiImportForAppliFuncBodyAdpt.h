// Functional imports for the commands of applications on functional bodies: see ZOREMmiImportForAppliFMAdpt.
#pragma once

#include "ZOREMmiImportForAppliFMAdpt.h"

class ZOREMmiImportForAppliFuncBodyAdpt : public ZOREMmiImportForAppliFMAdpt {};
