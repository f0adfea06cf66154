// Plug-ins of the host: shared libraries that enter their classes into the dictionary while they are loaded.
#pragma once

#include "HResult.h"

class ZORUnicodeString;

// Loads a plug-in by its name, as in "Trevalon", from the folder of the host or the system's search path. It
// stays loaded. A failure tells its reason.
HRESULT ZORLoadLibrary(const char* name, ZORUnicodeString& reason);
