// Runs a module of tests as the host would run a program on the library: the host loads the library and its
// application as plug-ins, then the module.
//
//   TestRunner MODULE [googletest options]

#include <dlfcn.h>
#include <gtest/gtest.h>

#include "LoadPlugIns.h"

int main(int argc, char** argv) {
  if (argc < 2) {
    std::cerr << "usage: TestRunner MODULE [googletest options]\n";
    return 2;
  }
  if (!LoadPlugIns()) return 2;
  if (!dlopen(argv[1], RTLD_NOW)) {
    std::cerr << "The tests can't be loaded: " << dlerror() << '\n';
    return 2;
  }
  testing::InitGoogleTest(&argc, argv);
  return RUN_ALL_TESTS();
}
