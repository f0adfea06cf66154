// The import formats of functional bodies. Applications derive from it.
#pragma once

#include "ZOREMmiImportFormatFmAdpt.h"

class ZOREMmiImportFormatFunctionalBodyAdpt : public ZOREMmiImportFormatFmAdpt {};
