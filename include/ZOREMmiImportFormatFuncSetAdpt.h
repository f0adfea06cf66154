// The import formats of functional sets. Applications derive from it.
#pragma once

#include "ZOREMmiImportFormatFmAdpt.h"

class ZOREMmiImportFormatFuncSetAdpt : public ZOREMmiImportFormatFmAdpt {};
