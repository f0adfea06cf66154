// Parts with a functional body of block specifications, made and changed as a designer's program would.

#include <benchmark/benchmark.h>

#include <memory>

#include "Blocks.h"
#include "DesignedPart.h"

namespace {

// AddBlock keeps lastBlock up to date, so it is the block with the highest number, which
// PartChangeTheLastAndUpdate edits.
struct Plate {
  DesignedPart part;
  ZORISpecObject_var lastBlock;

  explicit Plate(int blocks) {
    part.AddBlock("", {Blocks::PlateSize, Blocks::PlateSize, Blocks::PlateHeight}, {0, 0, 0});
    for (int i = 0; i < blocks; ++i) AddBlock(i);
  }
  void AddBlock(int i) {
    lastBlock = part.AddBlock("", {Blocks::Size, Blocks::Size, Blocks::Height(i)},
                              {Blocks::X(i), Blocks::Y(i), Blocks::Bottom(i)},
                              Blocks::IsCut(i) ? operand::Removed : operand::Added);
  }
};

void Check(benchmark::State& state, const DesignedPart& part, double volume) {
  if (std::abs(part.GetVolume() - volume) > 1) state.SkipWithError("wrong volume");
}

void PartFullUpdate(benchmark::State& state) {
  const int blocks = static_cast<int>(state.range(0));
  for (auto _ : state) {
    state.PauseTiming();
    // Held by a pointer so that the part can be destroyed by reset() while the clock is stopped,
    // just as it is made.
    auto plate = std::make_unique<Plate>(blocks);
    state.ResumeTiming();
    plate->part.Update();
    state.PauseTiming();
    Check(state, plate->part, Blocks::Volume(blocks));
    plate.reset();
    state.ResumeTiming();
  }
}
BENCHMARK(PartFullUpdate)->Arg(10)->Arg(100)->Arg(1000)->Unit(benchmark::kMillisecond);

void PartAddTheNextAndUpdate(benchmark::State& state) {
  int blocks = static_cast<int>(state.range(0));
  Plate plate(blocks);
  plate.part.Update();
  for (auto _ : state) {
    // The part grows with each iteration, so the fixed count of 20 bounds it: a start with 10
    // blocks ends with 30. The counter then gives the number for the expected volume.
    plate.AddBlock(blocks++);
    plate.part.Update();
  }
  Check(state, plate.part, Blocks::Volume(blocks));
}
BENCHMARK(PartAddTheNextAndUpdate)
    ->Arg(10)
    ->Arg(100)
    ->Arg(1000)
    ->Iterations(20)
    ->Unit(benchmark::kMillisecond);

void PartChangeTheLastAndUpdate(benchmark::State& state) {
  const int blocks = static_cast<int>(state.range(0));
  Plate plate(blocks);
  plate.part.Update();
  double height = 20;
  for (auto _ : state) {
    // The height rises each time, so no update meets an unchanged block.
    DesignedPart::SetHeight(plate.lastBlock, ++height);
    plate.part.Update();
  }
  // Expects a last block that adds material and was made 20 high. After five iterations the height
  // is 25, which adds Size * Size * 5 to the volume.
  Check(state, plate.part, Blocks::Volume(blocks) + Blocks::Size * Blocks::Size * (height - 20));
}
BENCHMARK(PartChangeTheLastAndUpdate)->Arg(10)->Arg(100)->Arg(1000)->Unit(benchmark::kMillisecond);

}  // namespace
