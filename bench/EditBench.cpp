// Measures what edits in large parts cost, mostly compared with making or updating the whole part.
#include "DesignedAssembly.h"
#include "KeyNamed.h"
#include "MeasuredPart.h"
#include "PrismShape.h"
#include "ZORIBRepAccess.h"

namespace {

// The smaller plates are built with Blocks::Count blocks, so RatioChamfersOfLargeToSmall compares
// a plate with one that has four times as many.
constexpr int Large = 4 * Blocks::Count;

// A part with many blocks on a plate.
struct Plate {
  DesignedPart part;
  // Holds the time to create the specifications without any update. The benchmarks with Creation
  // in their name divide by it.
  Quickest making;
  std::vector<ZORISpecObject_var> blocks;  // the plate itself comes first

  explicit Plate(int count, const BodyType& type = {}) : part(type) {
    making.Run([&] {
      part.AddBlock("", {Blocks::PlateSize, 2.5 * Blocks::PlateSize, Blocks::PlateHeight}, {0, 0, 0});
      AddBlocks(part, 0, count);
    });
    // The list counts from 1, the vector from 0. With the plate at index 0, the block made with
    // number i is blocks[i + 1].
    const ZORListValZORISpecObject_var all = part.ListSpecifications();
    blocks.assign(all.begin(), all.end());
  }
  // The caller chooses where the time goes: the first update of a new plate is the full one, the
  // update after a change is the edit.
  void Update(Quickest& time) {
    time.Run([&] { part.Update(); });
  }
};

// Several blocks get another height before one update.
void RatioSeveralHeightsToFullUpdate(benchmark::State& state) {
  // Both outlive the iterations, so each keeps its quickest run of them all, and the ratio may
  // pair times from different iterations.
  Quickest full, edit;
  for (auto _ : state) {
    // Each iteration needs a new plate, because the first update is full only while nothing has
    // been built yet.
    Plate plate(Large);
    plate.Update(full);
    const int step = Large / static_cast<int>(state.range(0));  // odd, so that blocks of both kinds change
    // An index i belongs to the block made with number i - 1, so each chosen block grows by 3.
    // With Arg(Large) the step is 1 and i runs from 2 to Large, which leaves out the plate and the
    // first block.
    for (int i = step / 2 + 2; i <= Large; i += step)
      DesignedPart::SetHeight(plate.blocks[static_cast<std::size_t>(i)], Blocks::Height(i - 1) + 3);
    plate.Update(edit);
  }
  Report(state, edit.seconds / full.seconds, 2);
}
BENCHMARK(RatioSeveralHeightsToFullUpdate)
    ->Arg(3)
    ->Arg(30)
    ->Arg(300)
    ->Arg(Large)
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);

// The height of each block follows that of the block before it.
void RatioFollowingInARowToFullUpdate(benchmark::State& state) {
  Quickest full, following;
  for (auto _ : state) {
    Plate plate(Large);
    plate.Update(full);
    // Starts at 2, as blocks[1] has no block before it and keeps its own height. The others form a
    // chain: blocks[3] follows blocks[2], which follows blocks[1]. One height therefore has to
    // pass through Large - 1 links in the update.
    for (std::size_t i = 2; i < plate.blocks.size(); ++i) {
      const ZORISpecAttrAccess_var block(plate.blocks[i]), before(plate.blocks[i - 1]);
      block->SetValuatingAttribute(KeyNamed(block, prism::Height), plate.blocks[i - 1],
                                   KeyNamed(before, prism::Height));
    }
    plate.Update(following);
  }
  Report(state, following.seconds / full.seconds, 2);
}
BENCHMARK(RatioFollowingInARowToFullUpdate)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioMoveAcrossToFullUpdate(benchmark::State& state) {
  Quickest full, edit;
  for (auto _ : state) {
    Plate plate(Large);
    plate.Update(full);
    // The block moves from the first row to behind the last one.
    DesignedPart::SetCorner(plate.blocks[2], {Blocks::X(1), Blocks::Y(Large), Blocks::Bottom(1)});
    plate.Update(edit);
  }
  Report(state, edit.seconds / full.seconds, 1);
}
BENCHMARK(RatioMoveAcrossToFullUpdate)->Iterations(3)->Unit(benchmark::kMillisecond);

// Cuts 10 deep into the edge of the plate at x = 0, and right through its height, as the notch
// reaches from z = -10 to 20. Notches are 10 apart and 2 wide, so a plate 45000 long has room for
// the numbers 0 to 4499.
ZORISpecObject_var AddNotch(DesignedPart& part, int i) {
  return part.AddBlock("", {20, 2, 30}, {-10, 10. * i + 5, -10}, operand::Removed);
}
// Sets pins in rows of 60 with a spacing of 30: number 61 gets its corner at x = 35, y = 35. The
// last pin of a row ends at 1785, within the plate's 1800, and 2100 gives room for 70 rows. Each
// pin stands out by 10 below and above a plate of height 10.
ZORISpecObject_var AddPin(DesignedPart& part, int i) {
  return part.AddBlock("", {10, 10, 30}, {30. * (i % 60) + 5, 30. * (i / 60) + 5, -10});
}

// On a plate with many blocks, and on one with few, the last block is changed and another one added.
void RatioEditOfLargeToSmall(benchmark::State& state, const Triple& plate,
                             ZORISpecObject_var (*add)(DesignedPart&, int), double limit) {
  // Only the edits are timed, not the first update. The plate has the same size for both counts,
  // so that the times differ by the number of blocks on it.
  const auto measure = [&](int count, Quickest& edit) {
    DesignedPart part;
    part.AddBlock("", plate, {0, 0, 0});
    ZORISpecObject_var last;
    for (int i = 0; i < count; ++i) last = add(part, i);
    part.Update();
    for (int i = 0; i < 5; ++i) {
      edit.Run([&] {
        // Blocks are made 30 high, so each height from 31 to 35 is a real change. The block added
        // in one round is the one changed in the next, and its number count + i continues the
        // pattern without overlap.
        DesignedPart::SetHeight(last, 31 + i);
        part.Update();
        last = add(part, count + i);
        part.Update();
      });
    }
  };
  Quickest large, small;
  for (auto _ : state) {
    measure(Large, large);
    measure(Large / 8, small);
  }
  Report(state, large.seconds / small.seconds, limit);
}
// The large count is eight times the small one. An edit whose time grew in proportion would give
// 8, which this limit still allows but the limit of 3 for the pins doesn't.
BENCHMARK_CAPTURE(RatioEditOfLargeToSmall, Rack, {100, 45000, 10}, AddNotch, 12)
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(RatioEditOfLargeToSmall, Pins, {1800, 2100, 10}, AddPin, 3)
    ->Iterations(2)
    ->Unit(benchmark::kMillisecond);

// All pins go through the plate whose height changes.
void RatioHeightAmongPinsToFullUpdate(benchmark::State& state) {
  Quickest full, edit;
  for (auto _ : state) {
    DesignedPart part;
    const ZORISpecObject_var plate = part.AddBlock("", {1800, 2100, 10}, {0, 0, 0});
    for (int i = 0; i < Large; ++i) AddPin(part, i);
    full.Run([&] { part.Update(); });
    // The pins reach up to z = 20, so they still stand out of a plate of height 11, and each of
    // them crosses the top face that moves.
    DesignedPart::SetHeight(plate, 11);
    edit.Run([&] { part.Update(); });
  }
  Report(state, edit.seconds / full.seconds, 2);
}
BENCHMARK(RatioHeightAmongPinsToFullUpdate)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioDeleteTheFirstHalfToFullUpdate(benchmark::State& state) {
  Quickest full, rest;
  for (auto _ : state) {
    DesignedPart part;
    std::vector<ZORISpecObject_var> row;
    // Blocks of size 5 that start 10 apart don't touch, so each remains a separate piece. The
    // handles are kept in order for the removal below.
    for (int i = 0; i < 2 * Large; ++i) row.push_back(part.AddBlock("", {5, 5, 5}, {10. * i, 0, 0}));
    full.Run([&] { part.Update(); });
    for (int i = 0; i < Large; ++i) DesignedPart::Remove(row[static_cast<std::size_t>(i)]);
    rest.Run([&] { part.Update(); });
  }
  Report(state, rest.seconds / full.seconds, 1);
}
BENCHMARK(RatioDeleteTheFirstHalfToFullUpdate)->Iterations(3)->Unit(benchmark::kMillisecond);

// Cuts an edge of each of the first hundred blocks that stand on the plate.
struct ChamferedPlate : Plate {
  Quickest cutting;

  explicit ChamferedPlate(int count) : Plate(count, DressedBody) {
    constexpr int chamfers = 100;
    // Builds the solid whose edges are picked next, and keeps the cost of the blocks out of the
    // cutting time.
    part.Update();
    std::vector<ZORHandle<ZORIBRepAccess>> edges;
    // The odd numbers from 1 to 199 give a hundred blocks, so count must be at least 200. All
    // edges are picked before the first chamfer is made, so each pick sees the same solid.
    for (int i = 1; i < 2 * chamfers; i += 2)
      edges.push_back(
          part.Pick(1, {Blocks::X(i) + Blocks::Size / 2, Blocks::Y(i), Blocks::PlateHeight + 20}));
    cutting.Run([&] {
      for (const auto& edge : edges) part.AddChamfer("", edge, 2);
      part.Update();
    });
  }
};

void RatioHeightUnderChamfersToMakingThem(benchmark::State& state) {
  Quickest cutting, edit;
  for (auto _ : state) {
    ChamferedPlate plate(Blocks::Count);
    // Each plate brings its own Quickest with a single run, so the minimum over the iterations is
    // taken here.
    cutting.seconds = std::min(cutting.seconds, plate.cutting.seconds);
    // The constructor leaves the part updated, so the next update has just this change to deal
    // with.
    DesignedPart::SetHeight(plate.blocks[Blocks::Count / 2], 33);
    plate.Update(edit);
  }
  Report(state, edit.seconds / cutting.seconds, 1.5);
}
BENCHMARK(RatioHeightUnderChamfersToMakingThem)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioImportChamfersToMakingThem(benchmark::State& state) {
  Quickest cutting, importing;
  for (auto _ : state) {
    ChamferedPlate plate(Blocks::Count);
    cutting.seconds = std::min(cutting.seconds, plate.cutting.seconds);
    DesignedPart other(DressedBody);
    importing.Run([&] {
      other.Import(plate.part.GetBody());
      other.Update();
    });
  }
  Report(state, importing.seconds / cutting.seconds, 7);
}
BENCHMARK(RatioImportChamfersToMakingThem)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioChamfersOfLargeToSmall(benchmark::State& state) {
  Quickest large, small;
  for (auto _ : state) {
    // Both plates get the same hundred chamfers, and just the number of blocks around them
    // differs. The limit of 4 is reached when the time grows in proportion to the blocks.
    large.seconds = std::min(large.seconds, ChamferedPlate(Large).cutting.seconds);
    small.seconds = std::min(small.seconds, ChamferedPlate(Blocks::Count).cutting.seconds);
  }
  Report(state, large.seconds / small.seconds, 4);
}
BENCHMARK(RatioChamfersOfLargeToSmall)->Iterations(4)->Unit(benchmark::kMillisecond);

// A part is moved in its assembly, and the import from it follows.
void RatioMovedInstanceToImport(benchmark::State& state) {
  Quickest importing, moving;
  for (auto _ : state) {
    Plate plate(Large);
    DesignedPart frame;
    // Updated beforehand, so that the import isn't charged for building its source.
    plate.part.Update();
    const DesignedAssembly machine;
    const ZORIProduct_var from = machine.Add(plate.part, {0, 0, 0}), to = machine.Add(frame, {0, 0, 0});
    importing.Run([&] {
      DesignedAssembly::Import(from, plate.part.GetBody(), to, frame.GetBody());
      frame.Update();
    });
    // The source keeps its shape and only its place relative to the frame changes. The move itself
    // isn't timed, just the update that follows it.
    DesignedAssembly::Move(from, {0, 0, 70});
    moving.Run([&] { frame.Update(); });
  }
  Report(state, moving.seconds / importing.seconds, 2);
}
BENCHMARK(RatioMovedInstanceToImport)->Iterations(2)->Unit(benchmark::kMillisecond);

// Compares an import through an assembly with one from part to part.
void RatioImportThroughAssemblyToWithout(benchmark::State& state) {
  Quickest through, without;
  for (auto _ : state) {
    Plate plate(Large);
    plate.part.Update();
    {
      // The inner block ends the life of this frame before the one for the assembly is made, so
      // both imports start with an empty part.
      DesignedPart frame;
      without.Run([&] {
        frame.Import(plate.part.GetBody());
        frame.Update();
      });
    }
    DesignedPart frame;
    const DesignedAssembly machine;
    // The offset of 70 makes the import through the assembly deal with a real displacement.
    const ZORIProduct_var from = machine.Add(plate.part, {0, 0, 70}), to = machine.Add(frame, {0, 0, 0});
    through.Run([&] {
      DesignedAssembly::Import(from, plate.part.GetBody(), to, frame.GetBody());
      frame.Update();
    });
  }
  Report(state, through.seconds / without.seconds, 1.5);
}
BENCHMARK(RatioImportThroughAssemblyToWithout)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioTemplateToCreation(benchmark::State& state) {
  Quickest creation, templating;
  for (auto _ : state) {
    const Plate plate(Large);
    creation.seconds = std::min(creation.seconds, plate.making.seconds);
    // The template takes in the plate as well as its blocks, the same specifications that making
    // has timed.
    templating.Run([&] { DesignedPart::MakeTemplate("Template", plate.blocks); });
  }
  Report(state, templating.seconds / creation.seconds, 3);
}
BENCHMARK(RatioTemplateToCreation)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioInstanceToCreation(benchmark::State& state) {
  Quickest creation, instantiating;
  for (auto _ : state) {
    Plate plate(Large);
    creation.seconds = std::min(creation.seconds, plate.making.seconds);
    const ZORISpecObject_var made = DesignedPart::MakeTemplate("Template", plate.blocks);
    // The instance goes into a body of its own, which is added before the clock starts.
    const ZORISpecObject_var other = plate.part.AddBody();
    instantiating.Run([&] { plate.part.Instantiate(made, other); });
  }
  Report(state, instantiating.seconds / creation.seconds, 8);
}
BENCHMARK(RatioInstanceToCreation)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioImportOneByOneToCreation(benchmark::State& state) {
  Quickest creation, importing;
  for (auto _ : state) {
    Plate plate(Blocks::Count);
    creation.seconds = std::min(creation.seconds, plate.making.seconds);
    plate.part.Update();
    DesignedPart other;
    importing.Run([&] {
      // Imports the plate and each block with a call of its own. The other part isn't updated, so
      // the time is that of making the imports.
      for (const ZORISpecObject_var& block : plate.blocks) other.Import(block);
    });
  }
  Report(state, importing.seconds / creation.seconds, 10);
}
BENCHMARK(RatioImportOneByOneToCreation)->Iterations(2)->Unit(benchmark::kMillisecond);

void RatioMoveOneByOneToCreation(benchmark::State& state) {
  Quickest creation, moving;
  for (auto _ : state) {
    Plate plate(Blocks::Count);
    creation.seconds = std::min(creation.seconds, plate.making.seconds);
    const ZORISpecObject_var other = plate.part.AddBody();
    moving.Run([&] {
      // Skips the plate and takes every second block, those made with the numbers 0, 2, 4 and so
      // on. As about half of them move, a limit of 4 allows one move roughly eight times the time
      // of creating one block.
      for (std::size_t i = 1; i < plate.blocks.size(); i += 2) DesignedPart::MoveInto(other, plate.blocks[i]);
    });
  }
  Report(state, moving.seconds / creation.seconds, 4);
}
BENCHMARK(RatioMoveOneByOneToCreation)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
