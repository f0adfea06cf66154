#include "ZORLibrary.h"

#include <dlfcn.h>

#include "ZORUnicodeString.h"

HRESULT ZORLoadLibrary(const char* name, ZORUnicodeString& reason) {
  if (!name) return E_INVALIDARG;
  const std::string file = "lib" + std::string(name) + ".so";
  if (dlopen(file.c_str(), RTLD_NOW | RTLD_GLOBAL)) return S_OK;
  const char* const error = dlerror();
  reason = error ? error : "unknown reason";
  return E_FAIL;
}
