// In which formats functional specifications are imported: the host's own. Applications derive from it to
// offer others.
#pragma once

#include "ZOREMmiImportFormatFmAdpt.h"

class ZOREMmiImportFormatFuncSpecAdpt : public ZOREMmiImportFormatFmAdpt {};
