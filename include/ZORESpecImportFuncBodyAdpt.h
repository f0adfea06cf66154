// The host's import command on functional bodies: it makes functional imports. Applications derive from it
// for types that are imported in another way.
#pragma once

#include "ZORESpecImportFMAdpt.h"

class ZORESpecImportFuncBodyAdpt : public ZORESpecImportFMAdpt {};
