// Runs a program on the library as the host would: it loads the plug-ins, then the program's module.
//
//   Launcher MODULE [arguments for the program]

#include <dlfcn.h>

#include <exception>
#include <filesystem>

#include "LoadPlugIns.h"
#include "ZORError.h"

int main(int argc, char** argv) {
  if (argc < 2) {
    std::cerr << "usage: Launcher MODULE [arguments]\n";
    return 2;
  }
  if (!LoadPlugIns()) return 2;

  const auto folder = std::filesystem::canonical("/proc/self/exe").parent_path();
  void* const module = dlopen((folder / argv[1]).concat(".so").c_str(), RTLD_NOW);
  const auto run = module ? reinterpret_cast<int (*)(int, char**)>(dlsym(module, "Run")) : nullptr;
  if (!run) {
    std::cerr << "The program can't be loaded: " << dlerror() << '\n';
    return 2;
  }
  try {
    return run(argc - 1, argv + 1);
  } catch (ZORError* error) {
    std::cerr << "The program ended with an error of the host: " << error->GetNLSMessage().GetText() << '\n';
    error->Flush();
  } catch (const std::exception& error) {
    std::cerr << "The program ended with an error: " << error.what() << '\n';
  }
  return 1;
}
