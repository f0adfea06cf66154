// In which formats functional elements are imported: the host's own.
#pragma once

#include "ZOREMmiImportFormatAdaptor.h"

class ZOREMmiImportFormatFmAdpt : public ZOREMmiImportFormatAdaptor {};
