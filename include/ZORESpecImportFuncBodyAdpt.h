// What an import command does with functional bodies: it makes functional imports. Applications derive from
// it for types that are imported in another way.
#pragma once

#include "ZORESpecImportFMAdpt.h"

class ZORESpecImportFuncBodyAdpt : public ZORESpecImportFMAdpt {};
