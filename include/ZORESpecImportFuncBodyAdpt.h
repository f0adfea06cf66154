// The host's import command on functional bodies. Applications derive from it.
#pragma once

#include "ZORESpecImportFMAdpt.h"

class ZORESpecImportFuncBodyAdpt : public ZORESpecImportFMAdpt {};
