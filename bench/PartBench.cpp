#include <benchmark/benchmark.h>

#include <memory>

#include "Blocks.h"
#include "HandMadePart.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"

namespace {

struct Plate {
  HandMadePart part;
  ZORISpecObject_var lastBlock;

  Plate() {
    part.Contribute(
        part.AddBlock("Plate", {Blocks::PlateSize, Blocks::PlateSize, Blocks::PlateHeight}, {0, 0, 0}));
    for (int i = 0; i < Blocks::Count; ++i) {
      lastBlock = part.AddBlock("", {Blocks::Size, Blocks::Size, Blocks::Height(i)},
                                {Blocks::X(i), Blocks::Y(i), Blocks::Bottom(i)});
      Blocks::IsCut(i) ? part.TakeOut(lastBlock) : part.Contribute(lastBlock);
    }
  }
};

void Check(benchmark::State& state, const HandMadePart& part, double volume) {
  const std::unique_ptr<ZORDynMassProperties3D> mass(
      ZORPGMDynCreateMassProperties3D(nullptr, part.GetSolid()));
  if (std::abs(mass->GetVolume() - volume) > 1) state.SkipWithError("wrong volume");
}

void PartThousandContributions(benchmark::State& state) {
  for (auto _ : state) {
    state.PauseTiming();
    auto plate = std::make_unique<Plate>();
    state.ResumeTiming();
    plate->part.Update();
    state.PauseTiming();
    Check(state, plate->part, Blocks::Volume());
    plate.reset();
    state.ResumeTiming();
  }
}
BENCHMARK(PartThousandContributions)->Unit(benchmark::kMillisecond);

void PartChangeOfTheLastOfThousand(benchmark::State& state) {
  Plate plate;
  plate.part.Update();
  double height = 20;
  for (auto _ : state) {
    HandMadePart::SetHeight(plate.lastBlock, ++height);
    plate.part.Update();
  }
  Check(state, plate.part, Blocks::Volume() + Blocks::Size * Blocks::Size * (height - 20));
}
BENCHMARK(PartChangeOfTheLastOfThousand)->Unit(benchmark::kMillisecond);

}  // namespace
