// Plug-ins of the host: shared libraries that enter their classes into the dictionary while they are loaded.
#pragma once

#include "HResult.h"

class ZORUnicodeString;

// Loads a plug-in by its name, as in "Trevalon", from the folder of the host or the system's search path. It
// stays loaded. With E_FAIL, `reason` tells why it can't be loaded.
HRESULT ZORLoadLibrary(const char* name, ZORUnicodeString& reason);
