/*
 * Runs the chosen benchmarks and returns 0 only if reporter.AllHold() is true.
 */
#include <benchmark/benchmark.h>

#include "Ratios.h"

extern "C" int Run(int argc, char** argv) {
  benchmark::Initialize(&argc, argv);
  RatioReporter reporter;
  benchmark::RunSpecifiedBenchmarks(&reporter);
  benchmark::Shutdown();
  return reporter.AllHold() ? 0 : 1;
}
