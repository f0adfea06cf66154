// Makes functional imports, for the commands of applications on functional sets.
#pragma once

#include "ZOREMmiImportForAppliFMAdpt.h"

class ZOREMmiImportForAppliFuncSetAdpt : public ZOREMmiImportForAppliFMAdpt {};
