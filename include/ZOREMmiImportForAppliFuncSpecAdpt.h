// Makes functional imports, for the commands of applications on functional specifications.
#pragma once

#include "ZOREMmiImportForAppliFMAdpt.h"

class ZOREMmiImportForAppliFuncSpecAdpt : public ZOREMmiImportForAppliFMAdpt {};
