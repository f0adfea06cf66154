// What an import command does with functional specifications: it makes functional imports. Applications
// derive from it for types that are imported in another way.
#pragma once

#include "ZORESpecImportFMAdpt.h"

class ZORESpecImportFuncSpecAdpt : public ZORESpecImportFMAdpt {};
