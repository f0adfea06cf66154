// Makes functional imports, for the commands of applications on functional bodies.
#pragma once

#include "ZOREMmiImportForAppliFMAdpt.h"

class ZOREMmiImportForAppliFuncBodyAdpt : public ZOREMmiImportForAppliFMAdpt {};
