// In which formats functional bodies are imported: the host's own. Applications derive from it to offer
// others.
#pragma once

#include "ZOREMmiImportFormatFmAdpt.h"

class ZOREMmiImportFormatFunctionalBodyAdpt : public ZOREMmiImportFormatFmAdpt {};
