#include <benchmark/benchmark.h>

#include <iostream>

#include "ZORLibrary.h"
#include "ZORUnicodeString.h"

int main(int argc, char** argv) {
  for (const char* plugIn : {"Trevalon", "TrevalonApplication"}) {
    ZORUnicodeString reason;
    if (Succeeded(ZORLoadLibrary(plugIn, reason))) continue;
    std::cerr << "The host can't load " << plugIn << ": " << reason.GetText() << '\n';
    return 1;
  }
  benchmark::Initialize(&argc, argv);
  benchmark::RunSpecifiedBenchmarks();
  benchmark::Shutdown();
}
