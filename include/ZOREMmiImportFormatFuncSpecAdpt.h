// The import formats of functional specifications. Applications derive from it.
#pragma once

#include "ZOREMmiImportFormatFmAdpt.h"

class ZOREMmiImportFormatFuncSpecAdpt : public ZOREMmiImportFormatFmAdpt {};
