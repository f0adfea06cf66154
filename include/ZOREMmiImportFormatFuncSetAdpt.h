// In which formats functional sets are imported: the host's own. Applications derive from it to offer others.
#pragma once

#include "ZOREMmiImportFormatFmAdpt.h"

class ZOREMmiImportFormatFuncSetAdpt : public ZOREMmiImportFormatFmAdpt {};
