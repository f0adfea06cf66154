// The host's import command on functional specifications. Applications derive from it.
#pragma once

#include "ZORESpecImportFMAdpt.h"

class ZORESpecImportFuncSpecAdpt : public ZORESpecImportFMAdpt {};
