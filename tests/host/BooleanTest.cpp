// Adding, removing and intersecting solids.
#include <gtest/gtest.h>

#include <algorithm>
#include <ctime>
#include <numbers>
#include <optional>

#include "Shapes.h"

namespace {

using namespace shapes;

double VolumeOf(const BodyRef& body) { return body ? Measure(*body).volume : 0; }

// Checks that the body is closed and valid, and that the operator has counted its lumps right.
void ExpectSound(const BodyRef& body) {
  if (!body) return;
  EXPECT_EQ(CheckFully(*body), std::nullopt);
  EXPECT_EQ(CountLumps(*body), CountLumps(Body(body->loops)));
}

// Does all three operations and holds their volumes against each other.
BodyRef CombineAndCheck(const BodyRef& a, const BodyRef& b, Operation wanted) {
  BodyRef results[4];
  for (const Operation operation : {Operation::Add, Operation::Remove, Operation::Intersect}) {
    BodyRef& result = results[static_cast<int>(operation)];
    result = Combine(a, b, operation);
    ExpectSound(result);
  }
  const double both = VolumeOf(a) + VolumeOf(b), common = VolumeOf(results[3]);
  EXPECT_NEAR(VolumeOf(results[1]) + common, both, 1e-9 * both);
  EXPECT_NEAR(VolumeOf(results[2]) + common, VolumeOf(a), 1e-9 * both);
  return results[static_cast<int>(wanted)];
}

BodyRef AnyShape(Random& random) {
  if (OneOf(random, 2)) return Star(random, 3 + OneOf(random, 8), 20, Between(random, 5, 40));
  return Block({Between(random, 5, 40), Between(random, 5, 40), Between(random, 5, 40)},
               Anywhere(random, 20));
}

Vector OnGrid(Random& random, int least) {
  const double x = least + OneOf(random, 4), y = least + OneOf(random, 4), z = least + OneOf(random, 4);
  return Vector{x, y, z} * 10;
}

// The faces, edges and corners of shapes on a grid meet all the time.
BodyRef BlockOnGrid(Random& random) {
  const Vector size = OnGrid(random, 1);
  return Block(size, OnGrid(random, 0));
}
BodyRef RodOnGrid(Random& random) {
  const int corners[] = {3, 4, 6, 8, 12, 24};
  const BodyRef rod =
      Regular(corners[OneOf(random, 6)], 10 * (1 + OneOf(random, 3)), 10 * (1 + OneOf(random, 4)));
  const Vector axes[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
  Placement placement = Rotation(axes[OneOf(random, 3)], std::numbers::pi / 2);
  placement.t = OnGrid(random, 0);
  return Copy(rod, placement);
}

// Hollow blocks, half of them with another solid in the cavity.
BodyRef HollowOnGrid(Random& random) {
  const Vector size = OnGrid(random, 4), at = OnGrid(random, 0), wall{10, 10, 10};
  const BodyRef hollow = Combine(Block(size, at), Block(size - 2 * wall, at + wall), Operation::Remove);
  if (OneOf(random, 2)) return hollow;
  return Combine(hollow, Block(size - 3 * wall, at + 1.5 * wall), Operation::Add);
}

BodyRef Tetrahedron(const std::vector<Vector>& corners) {
  return MakePolyhedron(corners, {{{0, 2, 1}}, {{0, 1, 3}}, {{1, 2, 3}}, {{2, 0, 3}}}, {"a", "b", "c", "d"});
}
BodyRef TetrahedronOnGrid(Random& random) {
  for (;;) {
    std::vector<Vector> corners(4);
    for (Vector& corner : corners) corner = OnGrid(random, 0);
    const Vector base = Cross(corners[1] - corners[0], corners[2] - corners[0]);
    if (Dot(base, corners[3] - corners[0]) > 0) return Tetrahedron(corners);
  }
}

TEST(Boolean, VolumesOfAnyTwoShapesAddUp) {
  for (int seed = 0; seed < 80 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    Random random(seed);
    const BodyRef a = Copy(AnyShape(random), Anyhow(random, 5));
    CombineAndCheck(a, Copy(AnyShape(random), Anyhow(random, 5)), Operation::Add);
  }
}

TEST(Boolean, ChainsOfOperationsStaySound) {
  using Maker = BodyRef (*)(Random&);
  const Maker anywhere = [](Random& random) { return Copy(AnyShape(random), Anyhow(random, 15)); };
  for (const Maker make : {anywhere, Maker(BlockOnGrid), Maker(RodOnGrid), Maker(HollowOnGrid)})
    for (int seed = 0; seed < 6 && !HasFailure(); ++seed) {
      SCOPED_TRACE(seed);
      Random random(seed);
      const Placement common = Anyhow(random, 100);
      BodyRef body = Copy(make(random), common);
      for (int step = 0; step < 8 && body; ++step) {
        const BodyRef tool = Copy(make(random), common);
        body = CombineAndCheck(body, tool, OneOf(random, 2) ? Operation::Add : Operation::Remove);
      }
    }
}

// Shapes that almost touch may be refused, but seldom. Whatever solid comes out is right.
TEST(Boolean, RoughPrismsGiveTheRightSolidOrAreRefused) {
  int refused = 0;
  const auto combine = [&](const BodyRef& a, const BodyRef& b,
                           Operation operation) -> std::optional<BodyRef> {
    try {
      const BodyRef result = Combine(a, b, operation);
      EXPECT_EQ(result ? CheckFully(*result) : std::nullopt, std::nullopt);
      return result;
    } catch (const Fault&) {
      ++refused;
      return {};
    }
  };
  const int seedsWithHolesAtBorders[] = {18620, 20682, 21313};
  for (int i = 0; i < 30 && !HasFailure(); ++i) {
    const int seed = i < std::ssize(seedsWithHolesAtBorders) ? seedsWithHolesAtBorders[i] : i;
    SCOPED_TRACE(seed);
    Random random(seed);
    BodyRef body = RoughPrism(random);
    for (int step = 0; step < 5 && body; ++step) {
      const BodyRef tool = RoughPrism(random);
      const auto sum = combine(body, tool, Operation::Add), rest = combine(body, tool, Operation::Remove),
                 common = combine(body, tool, Operation::Intersect);
      const double gaps = 30 * Tolerance * (Measure(*body).area + Measure(*tool).area);
      if (sum && common) {
        EXPECT_NEAR(VolumeOf(*sum) + VolumeOf(*common), VolumeOf(body) + VolumeOf(tool), gaps);
      }
      if (rest && common) {
        EXPECT_NEAR(VolumeOf(*rest) + VolumeOf(*common), VolumeOf(body), gaps);
      }
      const auto& next = OneOf(random, 2) ? rest : sum;
      if (!next) break;
      body = *next;
    }
  }
  EXPECT_LE(refused, 12);  // of 450 operations at most
}

// Numbers that were rounded on their way into a model mustn't tear it apart.
TEST(Boolean, GapsBelowTheToleranceAreNone) {
  for (int seed = 0; seed < 20 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    Random random(seed);
    const Placement common = Anyhow(random, 100);
    BodyRef body = Copy(BlockOnGrid(random), common);
    for (int step = 0; step < 6 && body; ++step) {
      Placement near = common;
      near.t = near.t + Anywhere(random, 0.2 * Tolerance);
      const BodyRef tool = Copy(BlockOnGrid(random), near);
      const double shared = VolumeOf(Combine(body, tool, Operation::Intersect));
      const double expected = VolumeOf(body) + VolumeOf(tool) - shared;
      body = Combine(body, tool, Operation::Add);
      ExpectSound(body);
      EXPECT_NEAR(VolumeOf(body), expected, 0.1);
    }
  }
}

// Gaps of several tolerances close, too, when faces lie almost in one plane. The blocks fill cells of a grid:
// the number of full cells tells which volume is right.
TEST(Boolean, GapsOfAFewTolerancesDoNotAddUp) {
  for (int seed = 0; seed < 35 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    Random random(seed);
    const Placement common = Anyhow(random, 100);
    const double gaps[] = {1, 3, 10};
    bool cells[8][8][8] = {};
    BodyRef body;
    for (int step = 0; step < 9; ++step) {
      const int x = OneOf(random, 5), y = OneOf(random, 5), z = OneOf(random, 5);
      const int length = 1 + OneOf(random, 3), width = 1 + OneOf(random, 3), height = 1 + OneOf(random, 3);
      const bool adds = !body || OneOf(random, 2);
      for (int i = x; i < x + length; ++i)
        for (int j = y; j < y + width; ++j) std::fill_n(cells[i][j] + z, height, adds);
      Placement near = common;
      near.t = near.t + Anywhere(random, gaps[seed % 3] * Tolerance);
      const BodyRef tool = Copy(Block(Vector(length, width, height) * 10, Vector(x, y, z) * 10), near);
      body = body ? Combine(body, tool, adds ? Operation::Add : Operation::Remove) : tool;
      ExpectSound(body);
      const bool* all = &cells[0][0][0];
      EXPECT_NEAR(VolumeOf(body), 1000.0 * static_cast<double>(std::count(all, all + 512, true)), 0.5);
    }
  }
}

// A plate has many holes, and each is enlarged by a rod that overlaps it. The rods are removed as one body,
// and one by one.
TEST(Boolean, ManyLumpsAtOnceDoTheSameAsOneAfterAnother) {
  constexpr int side = 6;
  Random random(3);
  for (const Placement& placement : {Placement(), Anyhow(random, 100)}) {
    BodyRef plate = Copy(Block({120, 120, 10}), placement), rods, left;
    const auto rod = [&](int i, double shift) {
      const Vector at{20.0 * (i % side) + shift, 20.0 * (i / side) + shift, -5};
      return Copy(Block({8, 8, 20}, at), placement);
    };
    for (int i = 0; i < side * side; ++i) plate = Combine(plate, rod(i, 4), Operation::Remove);
    left = plate;
    for (int i = 0; i < side * side; ++i) {
      rods = rods ? Combine(rods, rod(i, 8), Operation::Add) : rod(i, 8);
      left = Combine(left, rod(i, 8), Operation::Remove);
    }
    const BodyRef atOnce = CombineAndCheck(plate, rods, Operation::Remove);
    EXPECT_NEAR(VolumeOf(atOnce), 120 * 120 * 10 - side * side * (64 + 64 - 16) * 10, 1e-6);
    EXPECT_EQ(Count(*atOnce).faces, Count(*left).faces);
    EXPECT_EQ(Count(*atOnce).vertices, Count(*left).vertices);
    EXPECT_TRUE(SameGeometry(*atOnce, *left));
  }
}

struct Case {
  const char* name;
  std::vector<BodyRef> tools;
  Operation operation;
  double volume;
  Counts counts;  // vertices, edges, faces, domains
};

// What becomes of a cube with edges of 10. Each case is also tried at other places and in other directions.
TEST(Boolean, TouchingShapesGiveTheRightCells) {
  const BodyRef wedge =
      Copy(Prism({{2, 0, 0}, {8, 0, 0}, {5, 10, 0}}, 10),  // its edge reaches the top from below
           Placement{{1, 0, 0, 0, 0, 1, 0, -1, 0}, {0, 10, 0}});
  const BodyRef onEdge = Copy(Prism({{5, 10, 0}, {8, 13, 0}, {5, 16, 0}, {2, 13, 0}}, 4),
                              Placement{{1, 0, 0, 0, 0, 1, 0, -1, 0}, {0, 7, 0}});
  const Case cases[] = {
      {"shared face", {Block({10, 10, 10}, {10, 0, 0})}, Operation::Add, 2000, {12, 20, 10, 1}},
      {"boss", {Block({4, 4, 5}, {3, 3, 10})}, Operation::Add, 1080, {16, 24, 11, 1}},
      {"flush boss", {Block({10, 5, 5}, {0, 0, 10})}, Operation::Add, 1250, {14, 23, 11, 1}},
      {"shared edge", {Block({10, 10, 10}, {10, 10, 0})}, Operation::Add, 2000, {16, 24, 12, 2}},
      {"part of an edge", {Block({10, 10, 10}, {10, 10, 5})}, Operation::Add, 2000, {16, 24, 12, 2}},
      {"shared corner", {Block({10, 10, 10}, {10, 10, 10})}, Operation::Add, 2000, {16, 24, 12, 2}},
      {"standing on an edge", {onEdge}, Operation::Add, 1072, {16, 24, 12, 2}},
      {"apart", {Block({10, 10, 10}, {20, 0, 0})}, Operation::Add, 2000, {16, 24, 12, 2}},
      {"equal, added", {Block({10, 10, 10})}, Operation::Add, 1000, {8, 12, 6, 1}},
      {"equal, intersected", {Block({10, 10, 10})}, Operation::Intersect, 1000, {8, 12, 6, 1}},
      {"equal, removed", {Block({10, 10, 10})}, Operation::Remove, 0, {}},
      {"all removed", {Block({30, 30, 30}, {-10, -10, -10})}, Operation::Remove, 0, {}},
      {"only touching, intersected", {Block({10, 10, 10}, {10, 0, 0})}, Operation::Intersect, 0, {}},
      {"only touching, removed", {Block({10, 10, 10}, {10, 0, 0})}, Operation::Remove, 1000, {8, 12, 6, 1}},
      {"inside, added", {Block({2, 2, 2}, {4, 4, 4})}, Operation::Add, 1000, {8, 12, 6, 1}},
      {"inside, intersected", {Block({2, 2, 2}, {4, 4, 4})}, Operation::Intersect, 8, {8, 12, 6, 1}},
      {"cavity", {Block({2, 2, 2}, {4, 4, 4})}, Operation::Remove, 992, {16, 24, 12, 1}},
      {"corner notch", {Block({5, 5, 5}, {5, 5, 5})}, Operation::Remove, 875, {14, 21, 9, 1}},
      {"two halves", {Block({2, 20, 20}, {4, -5, -5})}, Operation::Remove, 800, {16, 24, 12, 2}},
      {"halves that touch along an edge", {wedge}, Operation::Remove, 700, {16, 24, 12, 2}},
      {"hole", {Block({4, 4, 10}, {3, 3, 0})}, Operation::Remove, 840, {16, 24, 10, 1}},
      {"pocket with a corner on an edge",
       {Tetrahedron({{5, 0, 10}, {3, 4, 12}, {7, 4, 12}, {5, 4, 7}})},
       Operation::Remove,
       995.2,
       {12, 19, 9, 1}},
      {"hole close around a pocket",
       {Block({4, 4, 2}, {3, 3, 8}), Block({4.04, 4.04, 14}, {2.98, 2.98, -2})},
       Operation::Remove,
       836.784,
       {16, 24, 10, 1}},
      {"crossing tunnels",
       {Block({4, 4, 20}, {3, 3, -5}), Block({20, 2, 2}, {-5, 4, 4})},
       Operation::Remove,
       816,
       {32, 48, 18, 1}},
  };
  for (const Case& each : cases)
    for (int seed = 0; seed < 6; ++seed) {
      SCOPED_TRACE(each.name + std::string(", placement ") + std::to_string(seed));
      Random random(seed);
      const Placement placement = seed ? Anyhow(random, 200) : Placement();
      BodyRef body = Copy(Block({10, 10, 10}), placement);
      for (const BodyRef& tool : each.tools)
        body = CombineAndCheck(body, Copy(tool, placement), each.operation);
      EXPECT_NEAR(VolumeOf(body), each.volume, 1e-8);
      const Counts counts = body ? Count(*body) : Counts();
      EXPECT_EQ(counts.vertices, each.counts.vertices);
      EXPECT_EQ(counts.edges, each.counts.edges);
      EXPECT_EQ(counts.faces, each.counts.faces);
      EXPECT_EQ(counts.domains, each.counts.domains);
    }
}

TEST(Boolean, PlateWithBossAndSlot) {
  BodyRef plate = Block({100, 60, 10});
  plate = Combine(plate, Block({20, 20, 20}, {60, 20, 10}), Operation::Add);
  plate = Combine(plate, Block({40, 10, 10}, {10, 25, 0}), Operation::Remove);
  EXPECT_NEAR(VolumeOf(plate), 64000, 1e-8);
}

// The modeler looks for neighbours in the cells of a grid (see BoxIndex.h). Whatever the size of the cells
// is, many of these steps lie in the same cell. The cut mustn't take much longer for that.
TEST(Boolean, ManyStepsOfAllSizesAreCutAtOnce) {
  BodyRef stairs;
  double width = 1000, volume = 0;
  for (int i = 0; i < 300; ++i, width *= 0.99) {
    const BodyRef step = Block({width, width, 0.1}, {0, 0, 0.1 * i});
    stairs = stairs ? Combine(stairs, step, Operation::Add) : step;
    volume += 0.3 * width * 0.1;
  }
  const std::clock_t start = std::clock();
  const BodyRef cut = Combine(stairs, Block({1000, 1002, 40}, {0.3, -1, -1}), Operation::Remove);
  EXPECT_LT(std::clock() - start, 5 * CLOCKS_PER_SEC);
  EXPECT_NEAR(VolumeOf(cut), volume, 1e-6);
}

TEST(Boolean, SheetsAndNothingAreRefused) {
  const BodyRef block = Block({1, 1, 1}), sheet = MakeSheet({Faces(*block)[0]});
  EXPECT_THROW(Combine(block, sheet, Operation::Add), Fault);
  EXPECT_THROW(Combine(nullptr, block, Operation::Add), Fault);
}

// ---- Where faces come from

std::vector<FaceRef> PiecesOf(const BodyRef& body, const FaceRef& source) {
  std::vector<FaceRef> pieces = Faces(*body);
  std::erase_if(pieces, [&](const FaceRef& face) { return face->origin != source->origin; });
  return pieces;
}

TEST(Origins, TellWhatBecameOfEachFace) {
  const BodyRef plate = Block({100, 60, 10}), slot = Block({10, 100, 5}, {45, -20, 5});
  const BodyRef cut = Combine(plate, slot, Operation::Remove);
  const auto pieces = [&](const BodyRef& body, const char* key) { return PiecesOf(cut, FaceOf(body, key)); };
  EXPECT_EQ(pieces(plate, "top").size(), 2u);     // cut in two
  EXPECT_EQ(pieces(plate, "side 1").size(), 1u);  // has a notch
  EXPECT_FALSE(Has(*cut, *FaceOf(plate, "side 1")));
  EXPECT_TRUE(Has(*cut, *FaceOf(plate, "bottom")));  // the plate's own face, unchanged
  ASSERT_EQ(pieces(slot, "bottom").size(), 1u);      // turned round
  EXPECT_NEAR(pieces(slot, "bottom")[0]->normal.z, 1, 1e-12);
  EXPECT_TRUE(pieces(slot, "top").empty());  // gone
}

TEST(Origins, LetPiecesOfOneFaceGrowTogetherAgain) {
  const BodyRef plate = Block({100, 60, 10}), slot = Block({10, 100, 30}, {45, -20, -10});
  const BodyRef halves = Combine(plate, slot, Operation::Remove);
  ASSERT_EQ(Count(*halves).domains, 2);
  const BodyRef whole = Combine(halves, plate, Operation::Add);
  EXPECT_EQ(Count(*whole).faces, 6);
  EXPECT_EQ(Count(*whole).vertices, 8);

  // Another block fills the gap. Its faces lie in the same planes, but stay apart.
  const BodyRef filled = Combine(halves, Block({10, 60, 10}, {45, 0, 0}), Operation::Add);
  EXPECT_EQ(Count(*filled).faces, 14);
  EXPECT_EQ(PiecesOf(filled, FaceOf(plate, "top")).size(), 2u);
}

TEST(Origins, AreThoseOfTheFirstBodyWhereBothLieOnEachOther) {
  const BodyRef first = Block({10, 10, 10}), second = Block({10, 10, 10});
  const BodyRef both = Combine(first, second, Operation::Add);
  for (const FaceRef& face : Faces(*first)) EXPECT_TRUE(Has(*both, *face));
  EXPECT_EQ(Count(*both).faces, 6);
}

// ---- Operations that are done again after a change

std::vector<OriginRef> OriginsIn(const BodyRef& body) {
  std::vector<OriginRef> origins;
  for (const FaceRef& face : Faces(*body)) origins.push_back(face->origin);
  return origins;
}

// Shapes are added and removed. Then, in each round, one of them is replaced, and all is done again.
TEST(Again, AChangedOperationGivesTheSameAsInFull) {
  using Maker = BodyRef (*)(Random&);
  for (const Maker make :
       {Maker(BlockOnGrid), Maker(RodOnGrid), Maker(TetrahedronOnGrid), Maker(HollowOnGrid)})
    for (int seed = 0; seed < 20 && !HasFailure(); ++seed) {
      SCOPED_TRACE(seed);
      Random random(seed);
      const Placement common = Anyhow(random, 100);
      const auto makeTool = [&] {
        Placement far;
        far.t = Vector(40 * OneOf(random, 4), 40 * OneOf(random, 4), 0);
        return Copy(make(random), Compose(common, far));
      };
      std::vector<Work> works;
      for (int i = 0; i < 10; ++i) {
        const BodyRef first = works.empty() ? makeTool() : works.back().result;
        const Operation operation = i % 2 ? Operation::Remove : Operation::Add;
        const BodyRef tool = makeTool();
        works.push_back({operation, first, tool, Combine(first, tool, operation)});
        if (!works.back().result) break;
      }
      for (int round = 0; round < 4; ++round) {
        works[OneOf(random, static_cast<int>(works.size()))].second = nullptr;
        BodyRef body = works.front().first;
        for (Work& work : works) {
          const BodyRef tool = work.second ? work.second : makeTool();
          const Work former = work;
          if (!body) break;
          work = {former.operation, body, tool, CombineAgain(former, body, tool)};
          const BodyRef full = Combine(body, tool, former.operation);
          ExpectSound(work.result);
          ASSERT_EQ(!work.result, !full);
          if (full) {
            EXPECT_TRUE(SameGeometry(*work.result, *full));
            EXPECT_EQ(OriginsIn(work.result), OriginsIn(full));
          }
          body = work.result;
        }
      }
    }
}

// Ribs at the side of a plate change the outline of its top, but only where they stand.
TEST(Again, AnOutlineThatBendsGivesTheSameAsInFull) {
  const auto pad = [](double x, double y, double length, double width, double height = 1) {
    return Block({length, width, height}, {x, y, 1});
  };
  const auto add = [](const BodyRef& body, const BodyRef& tool) {
    return Combine(body, tool, Operation::Add);
  };
  const BodyRef plate = add(add(Block({8, 7, 1}), pad(6, 4, 2, 3)), pad(4, 4, 1, 1));
  const BodyRef rib = pad(1, 5, 2, 2), before = add(plate, rib);

  // The plate has a small and a large pad. In `after`, the rib is longer, and touches the small pad at a
  // corner. `last` is one more pad: it lies against the small one, and touches the large one at a corner. So
  // the rib and the pads divide the plate's top.
  const BodyRef after = add(plate, pad(1, 5, 3, 2)), last = pad(3, 2, 3, 2);
  const BodyRef again = CombineAgain({Operation::Add, before, last, add(before, last)}, after, last);
  EXPECT_EQ(Count(*again).faces, Count(*add(after, last)).faces);

  const BodyRef higher = CombineAgain({Operation::Add, plate, rib, before}, plate, pad(1, 5, 2, 2, 3));
  // The outline of the plate's top is still the same object, so later operations needn't be done again there.
  EXPECT_TRUE(Has(*higher, *FaceOf(before, "top")));
}

}  // namespace
