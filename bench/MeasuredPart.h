// Helpers for benchmarks that compare two times. Most measure them in turns, so that the speed of the machine
// doesn't matter.
#pragma once

#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <limits>

#include "Blocks.h"
#include "DesignedPart.h"

// Keeps the time of the quickest run.
struct Quickest {
  double seconds = std::numeric_limits<double>::infinity();

  template <class Work>
  void Run(Work&& work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
    seconds = std::min(seconds, taken.count());
  }
};

inline void Report(benchmark::State& state, double ratio, double limit) {
  state.counters["ratio"] = ratio;
  state.counters["limit"] = limit;
}

inline void AddBlocks(DesignedPart& part, int from, int to) {
  for (int i = from; i < to; ++i) {
    part.AddBlock("", {Blocks::Size, Blocks::Size, Blocks::Height(i)},
                  {Blocks::X(i), Blocks::Y(i), Blocks::Bottom(i)},
                  Blocks::IsCut(i) ? operand::Removed : operand::Added);
  }
}
