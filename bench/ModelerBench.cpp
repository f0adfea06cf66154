/*
 * Times the modeler alone, without parts or specifications, on a plate with Blocks::Count blocks.
 * One benchmark combines the blocks with the plate one by one, the other gathers them into two
 * bodies beforehand and times a single removal. Both get their bodies from MakeBlock and compare
 * the final volume with Blocks::Volume.
 */
#include <benchmark/benchmark.h>

#include "Blocks.h"
#include "Modeler.h"

namespace {

using namespace modeler;

BodyRef MakeBlock(double x, double y, double z, double length, double width, double height) {
  std::vector<Vector> points;
  for (int i = 0; i < 8; ++i) {
    // The bits of i choose the corner: 1 for the far x, 2 for the far y, 4 for the top. Point 5 is
    // thus at x + length, y, z + height.
    points.push_back({x + (i & 1 ? length : 0), y + (i & 2 ? width : 0), z + (i & 4 ? height : 0)});
  }
  // Each loop runs counterclockwise seen from outside, and the faces have the same order as their
  // names below.
  const std::vector<FaceLoops> faces = {{{0, 2, 3, 1}}, {{4, 5, 7, 6}}, {{0, 1, 5, 4}},
                                        {{2, 6, 7, 3}}, {{0, 4, 6, 2}}, {{1, 3, 7, 5}}};
  return MakePolyhedron(points, faces, {"bottom", "top", "front", "back", "left", "right"});
}

// Adds and cuts one block after the other, and keeps the solid of each step.
void ModelerThousandBlocks(benchmark::State& state) {
  for (auto _ : state) {
    std::vector<BodyRef> states{
        MakeBlock(0, 0, 0, Blocks::PlateSize, Blocks::PlateSize, Blocks::PlateHeight)};
    for (int i = 0; i < Blocks::Count; ++i) {
      const BodyRef block = MakeBlock(Blocks::X(i), Blocks::Y(i), Blocks::Bottom(i), Blocks::Size,
                                      Blocks::Size, Blocks::Height(i));
      const Operation operation = Blocks::IsCut(i) ? Operation::Remove : Operation::Add;
      states.push_back(Combine(states.back(), block, operation));
    }
    if (std::abs(Measure(*states.back()).volume - Blocks::Volume(Blocks::Count)) > 1)
      state.SkipWithError("wrong volume");
  }
}
BENCHMARK(ModelerThousandBlocks)->Unit(benchmark::kMillisecond);

// What a combining shape does: all that is added becomes one body, all that is removed another, and the
// second is taken from the first at once.
void ModelerLargeFromLarge(benchmark::State& state) {
  BodyRef added = MakeBlock(0, 0, 0, Blocks::PlateSize, Blocks::PlateSize, Blocks::PlateHeight), removed;
  for (int i = 0; i < Blocks::Count; ++i) {
    const BodyRef block = MakeBlock(Blocks::X(i), Blocks::Y(i), Blocks::Bottom(i), Blocks::Size, Blocks::Size,
                                    Blocks::Height(i));
    BodyRef& body = Blocks::IsCut(i) ? removed : added;
    // No body is removed at first, so the first block that cuts becomes that body as it is.
    body = body ? Combine(body, block, Operation::Add) : block;
  }
  for (auto _ : state) {
    const BodyRef rest = Combine(added, removed, Operation::Remove);
    if (std::abs(Measure(*rest).volume - Blocks::Volume(Blocks::Count)) > 1)
      state.SkipWithError("wrong volume");
  }
}
BENCHMARK(ModelerLargeFromLarge)->Unit(benchmark::kMillisecond);

}  // namespace
