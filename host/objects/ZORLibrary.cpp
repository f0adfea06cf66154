#include "ZORLibrary.h"

#include <dlfcn.h>

#include <filesystem>

#include "ZORUnicodeString.h"

namespace {

std::filesystem::path FolderOfTheHost() {
  Dl_info host;
  const bool found = dladdr(reinterpret_cast<void*>(&ZORLoadLibrary), &host) != 0;
  return found ? std::filesystem::path(host.dli_fname).parent_path() : std::filesystem::path();
}

}  // namespace

HRESULT ZORLoadLibrary(const char* name, ZORUnicodeString& reason) {
  if (!name) return E_INVALIDARG;
  const std::string file = "lib" + std::string(name) + ".so";
  const std::filesystem::path besideTheHost = FolderOfTheHost() / file;
  std::error_code error;
  const bool isThere = std::filesystem::exists(besideTheHost, error);
  if (dlopen(isThere ? besideTheHost.c_str() : file.c_str(), RTLD_NOW | RTLD_GLOBAL)) return S_OK;
  const char* const cause = dlerror();
  reason = cause ? cause : "unknown reason";
  return E_FAIL;
}
