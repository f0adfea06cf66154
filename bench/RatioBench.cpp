// Measures work in parts with many specifications. Each result is compared with another one, such as the time
// to make the specifications. The run fails when a counter "ratio" exceeds its "limit".

#include <benchmark/benchmark.h>
#include <malloc.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <limits>
#include <memory>

#include "MeasuredPart.h"
#include "OwnedList.h"
#include "TrevalonBRepServices.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonImportServices.h"
#include "ZORBRepDecode.h"
#include "ZORBody.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORIBRepAccess.h"
#include "ZORIDescendants.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMbiUpdateDataCollector.h"
#include "ZORIREdge.h"

namespace {

// Twenty blocks are added twice, and the quicker time counts: now and then a table of the host grows, which
// makes one of the two slow. The benchmark runs again in a part whose first functional body was deleted.
void RatioAddTheThousandthToTheHundredth(benchmark::State& state) {
  Quickest hundredth, thousandth;
  for (auto _ : state) {
    DesignedPart part;
    if (state.range()) part.AddBody(), DesignedPart::Remove(part.GetBody());
    const auto addTwenty = [&](int from) { AddBlocks(part, from, from + 20); };
    AddBlocks(part, 0, 80);
    hundredth.Run([&] { addTwenty(80); });
    hundredth.Run([&] { addTwenty(100); });
    AddBlocks(part, 120, 980);
    thousandth.Run([&] { addTwenty(980); });
    thousandth.Run([&] { addTwenty(1000); });
  }
  Report(state, thousandth.seconds / hundredth.seconds, 1.5);
}
BENCHMARK(RatioAddTheThousandthToTheHundredth)
    ->ArgName("isFirstBodyDeleted")
    ->DenseRange(0, 1)
    ->Iterations(5)
    ->Unit(benchmark::kMillisecond);

// Every second block becomes a ghost, then all are shown again.
void RatioLocalWorkToCreation(benchmark::State& state) {
  Quickest creation, hiding, showing;
  for (auto _ : state) {
    DesignedPart part;
    creation.Run([&] { AddBlocks(part, 0, Blocks::Count); });
    ZORListValZORBaseUnknown_var half, all, changed, marked;
    for (const ZORISpecObject_var& block : part.ListSpecifications()) {
      all.Append(block);
      if (all.Size() % 2) half.Append(block);
    }
    const auto workOn = [&](const ZORListValZORBaseUnknown_var& selection) {
      TrevalonGhostServices::ManageGhostStatus(&selection, ZORFmGhostActivationPropagation_SelectionLocal,
                                               ZORFmGhostFuncBodyMngt_OneBody, changed, marked);
    };
    hiding.Run([&] { workOn(half); });
    showing.Run([&] { workOn(all); });
    if (changed.Size() != Blocks::Count) state.SkipWithError("wrong specifications changed");
  }
  Report(state, (hiding.seconds + showing.seconds) / creation.seconds, 2);
}
BENCHMARK(RatioLocalWorkToCreation)->Iterations(5)->Unit(benchmark::kMillisecond);

// All specifications go to another functional body at once. Gives how many have arrived.
int MoveAll(DesignedPart& part, Quickest& moving) {
  const ZORISpecObject_var other = part.AddBody();
  ZORListValZORBaseUnknown_var all;
  for (const ZORISpecObject_var& specification : part.ListSpecifications()) all.Append(specification);
  ZORListValZORISpecObject_var oldBodies;
  ZORFMChangePositionInfos infos;
  moving.Run([&] {
    TrevalonChangePositionServices::ChangePosition(all, other, FALSE, oldBodies, nullptr,
                                                   ZORMbiPositionForInsertion_Default, infos);
  });
  return infos.MovedElements.Size();
}

void RatioMoveToCreation(benchmark::State& state) {
  Quickest creation, moving;
  for (auto _ : state) {
    DesignedPart part;
    creation.Run([&] { AddBlocks(part, 0, Blocks::Count); });
    if (MoveAll(part, moving) != Blocks::Count) state.SkipWithError("not all have moved");
  }
  Report(state, moving.seconds / creation.seconds, 4);
}
BENCHMARK(RatioMoveToCreation)->Iterations(5)->Unit(benchmark::kMillisecond);

// Blocks that are off aren't moved, and mustn't slow down the move of the other blocks much. One of the moved
// blocks has a modifier.
void RatioMoveWithToWithoutBlocksThatAreOff(benchmark::State& state) {
  Quickest without, with;
  for (auto _ : state) {
    for (const int off : {0, Blocks::Count / 5}) {
      DesignedPart part;
      AddBlocks(part, 0, Blocks::Count);
      const ZORListValZORISpecObject_var blocks = part.ListSpecifications();
      DesignedPart::Modify(blocks[Blocks::Count], part.AddModifier("Cap", {1, 1, 1}, {0, 0, 0}));
      for (int i = 1; i <= off; ++i) DesignedPart::SetActive(blocks[i], false);
      if (MoveAll(part, off ? with : without) != Blocks::Count + 1 - off) state.SkipWithError("wrong move");
    }
  }
  Report(state, with.seconds / without.seconds, 3);
}
BENCHMARK(RatioMoveWithToWithoutBlocksThatAreOff)->Iterations(3)->Unit(benchmark::kMillisecond);

// Pastes all blocks into another part, without update.
void PasteAll(benchmark::State& state, int count, Quickest& creation, Quickest& paste) {
  DesignedPart part, other;
  creation.Run([&] { AddBlocks(part, 0, count); });
  const ZORListValZORISpecObject_var all = part.ListSpecifications();
  const std::vector<ZORISpecObject_var> blocks(all.begin(), all.end());
  std::size_t pasted = 0;
  paste.Run([&] { pasted = other.Copy(blocks, other.GetBody()).size(); });
  if (pasted != blocks.size()) state.SkipWithError("not all were pasted");
}

void RatioPasteToCreation(benchmark::State& state) {
  Quickest creation, paste;
  for (auto _ : state) PasteAll(state, Blocks::Count, creation, paste);
  Report(state, paste.seconds / creation.seconds, 3.5);
}
BENCHMARK(RatioPasteToCreation)->Iterations(5)->Unit(benchmark::kMillisecond);

void RatioPasteAllToAQuarter(benchmark::State& state) {
  Quickest creation, all, quarter;
  for (auto _ : state) {
    PasteAll(state, Blocks::Count, creation, all);
    PasteAll(state, Blocks::Count / 4, creation, quarter);
  }
  Report(state, all.seconds / quarter.seconds, 5);
}
BENCHMARK(RatioPasteAllToAQuarter)->Iterations(5)->Unit(benchmark::kMillisecond);

// A body of all blocks is imported into another part. Then its last block changes, and the import follows.
struct ImportedPlate {
  Quickest making, update, importing, following, asking;

  void Run(benchmark::State& state) {
    DesignedPart part, other;
    making.Run([&] {
      AddBlocks(part, 0, Blocks::Count);
      update.Run([&] { part.Update(); });
    });
    ZORISpecObject_var imported;
    importing.Run([&] {
      imported = other.Import(part.GetBody());
      other.Update();
    });
    const ZORListValZORISpecObject_var all = part.ListSpecifications();
    DesignedPart::SetHeight(all[all.Size()], 25);
    following.Run([&] {
      part.Update();
      other.Update();
    });
    int status = 0;
    asking.Run([&] { TrevalonImportServices::SynchronizeStatus(imported, status); });
    if (status != 1 || std::abs(other.GetVolume() - part.GetVolume()) > 1e-3)
      state.SkipWithError("not in step");
  }
};

void RatioImportToSource(benchmark::State& state) {
  ImportedPlate plate;
  for (auto _ : state) plate.Run(state);
  Report(state, plate.importing.seconds / plate.making.seconds, 3);
}
BENCHMARK(RatioImportToSource)->Iterations(3)->Unit(benchmark::kMillisecond);

void RatioFollowTheLastToFullUpdate(benchmark::State& state) {
  ImportedPlate plate;
  for (auto _ : state) plate.Run(state);
  Report(state, plate.following.seconds / plate.update.seconds, 1.5);
}
BENCHMARK(RatioFollowTheLastToFullUpdate)->Iterations(3)->Unit(benchmark::kMillisecond);

void RatioAskTheImportToFullUpdate(benchmark::State& state) {
  ImportedPlate plate;
  for (auto _ : state) plate.Run(state);
  Report(state, plate.asking.seconds / plate.update.seconds, 0.1);
}
BENCHMARK(RatioAskTheImportToFullUpdate)->Iterations(3)->Unit(benchmark::kMillisecond);

struct UpdatedPlate {
  DesignedPart part;
  ZORISpecObject_var solid;

  explicit UpdatedPlate(Quickest& update) {
    part.AddBlock("", {Blocks::PlateSize, Blocks::PlateSize, Blocks::PlateHeight}, {0, 0, 0});
    AddBlocks(part, 0, Blocks::Count);
    update.Run([&] { part.Update(); });
    part.Pick(2, {0, 0, 0})->GetSelectingFeature(solid.Receive());
  }
};

// Selects all faces of the solid. Of several selections with the same name only one is kept, so that each
// face is selected once.
void RatioSelectAllFacesToFullUpdate(benchmark::State& state) {
  Quickest update, selection;
  for (auto _ : state) {
    const UpdatedPlate plate(update);
    int vertices = 0, edges = 0, faces = 0, domains = 0;
    plate.part.GetSolid()->GetNumberOfCells(vertices, edges, faces, domains);
    ZORListValZORBaseUnknown_var accesses;
    selection.Run([&] {
      TrevalonGNServices::CreateAllFollowedBRepAccess(
          plate.solid, accesses, nullptr, ZORIBRepAccess::ClassId(), ZORMbiSelectObject_DropEqualLabels);
    });
    if (accesses.Size() != faces) state.SkipWithError("not each face is selected once");
  }
  Report(state, selection.seconds / update.seconds, 0.5);
}
BENCHMARK(RatioSelectAllFacesToFullUpdate)->Iterations(5)->Unit(benchmark::kMillisecond);

// Finds the first specification behind each of 1,000 edges, where a block meets the plate.
void RatioFindMakersOfEdgesToFullUpdate(benchmark::State& state) {
  Quickest update, search;
  for (auto _ : state) {
    const UpdatedPlate plate(update);
    ZORListPtrZORCell edges;
    const ZORBody_var solid = plate.part.GetSolid();
    solid->GetCells(1, edges);
    std::vector<ZORIBRepAccess_var> accesses;
    for (ZORCell* edge : edges) {
      const ZORIBRepAccess_var access(ZORBRepDecode(edge, ZORIGeometricalElement_var(plate.solid)));
      const ZORIREdge_var between(access);
      if (between && between->IsAnIntersection(0)) accesses.push_back(access);
      if (accesses.size() == 1000) break;
    }
    const ZORISpecObject_var expected = plate.part.ListSpecifications()[1];
    int found = 0;
    search.Run([&] {
      for (const ZORIBRepAccess_var& access : accesses) {
        ZORISpecObject_var first;
        TrevalonBRepServices::SearchFirstFuncSpec(plate.solid, access, &first.Receive());
        if (first == expected) ++found;
      }
    });
    if (found != 1000) state.SkipWithError("the plate comes first for each edge");
  }
  Report(state, search.seconds / update.seconds, 0.5);
}
BENCHMARK(RatioFindMakersOfEdgesToFullUpdate)->Iterations(5)->Unit(benchmark::kMillisecond);

// A partial result shows all blocks that add. Its faces are found again on the solid of the body.
void RatioPromoteAllFacesToFullUpdate(benchmark::State& state) {
  Quickest update, promotion;
  for (auto _ : state) {
    UpdatedPlate plate(update);
    const ZORISpecObject_var added = plate.part.AddSubResult(operand::Added);
    plate.part.Update();
    OwnedList<ZORListPtrZORFace> promoted, sources;
    OwnedList<ZORRawCollint> positions;
    promotion.Run([&] {
      TrevalonGNServices::PromoteFaces(added, nullptr, plate.solid, &promoted.Receive(),
                                       ZORIFunctionalServices::PromoteFaces_SomeParent, TRUE,
                                       &sources.Receive(), &positions.Receive());
    });
    if (promoted.Size() <= 5 * Blocks::Count / 2) state.SkipWithError("faces are missing");
  }
  Report(state, promotion.seconds / update.seconds, 0.5);
}
BENCHMARK(RatioPromoteAllFacesToFullUpdate)->Iterations(5)->Unit(benchmark::kMillisecond);

// All blocks that cut are combined with the first one, so its height is costly to change. Setting the same
// height again must be cheap.
void RatioSameHeightToAnother(benchmark::State& state) {
  DesignedPart part;
  AddBlocks(part, 0, Blocks::Count);
  part.Update();
  const ZORISpecObject_var first = part.ListSpecifications()[1];
  double height = Blocks::Height(0);
  Quickest same, another;
  for (auto _ : state) {
    another.Run([&] {
      DesignedPart::SetHeight(first, ++height);
      part.Update();
    });
    same.Run([&] {
      DesignedPart::SetHeight(first, height);
      part.Update();
    });
  }
  Report(state, same.seconds / another.seconds, 0.5);
}
BENCHMARK(RatioSameHeightToAnother)->Iterations(5)->Unit(benchmark::kMillisecond);

// What the update transactions of all features add to a full update.
void RatioUpdateWithToWithoutCollectors(benchmark::State& state) {
  Quickest update, collectors;
  for (auto _ : state) {
    DesignedPart part;
    AddBlocks(part, 0, Blocks::Count);
    ZORListValZORISpecObject_var features;
    ZORIDescendants_var(part.GetPart())->GetAllChildren(ZORIMbiUpdateDataCollector::ClassName(), features);
    if (features.Size() < 2 * Blocks::Count) state.SkipWithError("features without collector");
    collectors.Run([&] {
      for (const ZORISpecObject_var& feature : features) {
        const ZORIMbiUpdateDataCollector_var collector(feature);
        collector->StartUpdateTransaction();
        collector->EndUpdateTransaction();
      }
    });
    update.Run([&] { part.Update(); });
  }
  Report(state, update.seconds / (update.seconds - collectors.seconds), 1.15);
}
BENCHMARK(RatioUpdateWithToWithoutCollectors)->Iterations(5)->Unit(benchmark::kMillisecond);

// ---- Ten thousand specifications against a thousand

// Measures the life of a large part, up to the first change after it was opened again.
struct LargePart {
  Quickest makingTheLastThousand, update, last, middle, saving, opening, firstAfterOpening;
  double memory = 0, file = 0;  // in gigabytes; the memory at its peak

  explicit LargePart(int count) {
    for (int round = 0; round < 3; ++round) Run(count);
  }

 private:
  void Run(int count) {
    constexpr int row = 100;
    constexpr double size = 50 * row;
    ForgetPeak();
    const auto path = std::filesystem::temp_directory_path() / ("LargePart" + std::to_string(getpid()));
    {
      DesignedPart part;
      part.AddBlock("", {size, size, Blocks::PlateHeight}, {0, 0, 0});
      const auto add = [&](int from, int to) {
        for (int i = from; i < to; ++i) {
          part.AddBlock("", {Blocks::Size, Blocks::Size, Blocks::Height(i)},
                        {15 + 50.0 * (i % row), 15 + 50.0 * (i / row), Blocks::Bottom(i)},
                        Blocks::IsCut(i) ? operand::Removed : operand::Added);
        }
      };
      add(0, count - 1000);
      makingTheLastThousand.Run([&] { add(count - 1000, count); });
      update.Run([&] { part.Update(); });
      const ZORListValZORISpecObject_var all = part.ListSpecifications();
      for (int i = 0; i < 5; ++i) Change(part, all[count + 1], 26 + i, last);
      for (int i = 0; i < 3; ++i) Change(part, all[count / 2 + 2], 26 + i, middle);
      for (int i = 0; i < 2; ++i) saving.Run([&] { part.Save(path); });
    }
    file = 1e-9 * static_cast<double>(std::filesystem::file_size(path));
    for (int i = 0; i < 3; ++i) {
      std::unique_ptr<DesignedPart> part;
      opening.Run([&] { part = std::make_unique<DesignedPart>(path); });
      Change(*part, part->ListSpecifications()[count / 2 + 2], 30, firstAfterOpening);
    }
    std::filesystem::remove(path);
    memory = GetPeak();
  }

  static void Change(DesignedPart& part, const ZORISpecObject_var& block, double height, Quickest& time) {
    DesignedPart::SetHeight(block, height);
    time.Run([&] { part.Update(); });
  }
  static void ForgetPeak() {
    malloc_trim(0);  // gives back what earlier benchmarks have freed
    std::ofstream("/proc/self/clear_refs") << 5;
  }
  static double GetPeak() {
    std::ifstream status("/proc/self/status");
    std::string word;
    while (status >> word && word != "VmHWM:") continue;
    double kilobytes = 0;
    status >> kilobytes;
    return 1.024e-6 * kilobytes;
  }
};

// All benchmarks below share these parts. The small one is measured first, while the process is small.
struct LargeParts {
  const LargePart thousand{1000}, tenThousand{10000};
  static const LargeParts& Get() {
    static const LargeParts parts;
    return parts;
  }
};

// Sizes are reported like times, so that a megabyte is shown as a millisecond.
void ReportLarge(benchmark::State& state, double (*get)(const LargePart&), double limit) {
  const auto& [thousand, tenThousand] = LargeParts::Get();
  for (auto _ : state) state.SetIterationTime(get(tenThousand));
  Report(state, get(tenThousand) / get(thousand), limit);
}

// What is measured of large parts. The limits are for the ratio between 10,000 blocks and 1,000.
constexpr struct {
  const char* name;
  double (*get)(const LargePart&);
  double limit;
} LargeRatios[] = {
    {"LargeMakingTheLastThousand", [](const LargePart& part) { return part.makingTheLastThousand.seconds; },
     2},
    {"LargeFullUpdate", [](const LargePart& part) { return part.update.seconds; }, 17},
    {"LargeChangeTheLast", [](const LargePart& part) { return part.last.seconds; }, 5},
    {"LargeChangeAMiddleOne", [](const LargePart& part) { return part.middle.seconds; }, 26},
    {"LargeSave", [](const LargePart& part) { return part.saving.seconds; }, 26},
    {"LargeOpen", [](const LargePart& part) { return part.opening.seconds; }, 14},
    {"LargePeakMemory", [](const LargePart& part) { return part.memory; }, 9},
    {"LargeFile", [](const LargePart& part) { return part.file; }, 11},
};

void LargeFirstChangeAfterOpeningToAnother(benchmark::State& state) {
  const LargePart& part = LargeParts::Get().tenThousand;
  for (auto _ : state) state.SetIterationTime(part.firstAfterOpening.seconds);
  Report(state, part.firstAfterOpening.seconds / part.middle.seconds, 2);
}

[[maybe_unused]] const bool AreLargeOnesRegistered = [] {
  const auto add = [](const char* name, auto... measure) {
    benchmark::RegisterBenchmark(name, measure...)
        ->Iterations(1)
        ->UseManualTime()
        ->Unit(benchmark::kMillisecond);
  };
  for (const auto& [name, get, limit] : LargeRatios) add(name, ReportLarge, get, limit);
  add("LargeFirstChangeAfterOpeningToAnother", LargeFirstChangeAfterOpeningToAnother);
  return true;
}();

}  // namespace
