// Making, placing, measuring, comparing and storing bodies.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "Shapes.h"

namespace {

using namespace shapes;

// A right tetrahedron at the origin, so its volume is a third of base times height: 1/2 * 1 / 3 =
// 1/6.
const std::vector<Vector> Corners = {{0, 0, 0}, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
// Each loop runs counterclockwise seen from outside, and each edge is used once in either
// direction: the first face goes from 1 to 0, the second from 0 to 1. The solid closes only if
// both hold.
const std::vector<FaceLoops> Tetrahedron = {{{0, 2, 1}}, {{0, 1, 3}}, {{1, 2, 3}}, {{2, 0, 3}}};

TEST(Polyhedron, IsASolidWhenItClosesAndASheetOtherwise) {
  const BodyRef solid = MakePolyhedron(Corners, Tetrahedron, {"a", "b", "c", "d"});
  EXPECT_TRUE(solid->solid);
  EXPECT_NEAR(Measure(*solid).volume, 1.0 / 6, 1e-15);
  EXPECT_TRUE(FaceOf(solid, "c"));

  // These two faces share just the edge from 0 to 1, which leaves 3 + 3 - 1 = 5 edges. Each has an
  // area of 1/2.
  const BodyRef sheet = MakePolyhedron(Corners, {Tetrahedron[0], Tetrahedron[1]}, {"a", "b"});
  EXPECT_FALSE(sheet->solid);
  EXPECT_NEAR(Measure(*sheet).area, 1, 1e-15);
  EXPECT_EQ(Count(*sheet).vertices, 4);
  EXPECT_EQ(Count(*sheet).edges, 5);
  EXPECT_EQ(Count(*sheet).domains, 1);
  EXPECT_EQ(Edges(*sheet).size(), 5u);
  EXPECT_EQ(Vertices(*sheet).size(), 4u);
}

TEST(Polyhedron, RefusesWhatIsNoBody) {
  const double nothing = std::nan("");
  // Most cases break a single rule. Points 1e-9 apart count as the same place. In "crossing
  // itself", the edge from (4, 3) to (1, -2) meets the first edge at x = 2.2. "inside out" has the
  // loops of the tetrahedron reversed: it closes, but all four faces look inwards.
  struct {
    const char* name;
    std::vector<Vector> points;
    std::vector<FaceLoops> faces;
    std::size_t faulty;  // how many faces the error names as faulty
  } const cases[] = {
      {"no faces", Corners, {}, 0},
      {"no border", Corners, {{}}, 0},
      {"missing point", Corners, {{{0, 1, 4}}}, 0},
      {"two points", Corners, {{{0, 1}}}, 0},
      {"same place twice", {{0, 0, 0}, {1, 0, 0}, {1, 0, 1e-9}, {0, 1, 0}}, {{{0, 1, 2, 3}}}, 0},
      {"no place", {{0, 0, 0}, {1, 0, 0}, {0, nothing, 0}}, {{{0, 1, 2}}}, 0},
      {"on a line", {{0, 0, 0}, {1, 0, 0}, {2, 0, 0}}, {{{0, 1, 2}}}, 0},
      {"not plane", {{0, 0, 0}, {1, 0, 0}, {1, 1, 1}, {0, 1, 0}}, {{{0, 1, 2, 3}}}, 1},
      {"crossing itself", {{0, 0, 0}, {4, 0, 0}, {4, 3, 0}, {1, -2, 0}}, {{{0, 1, 2, 3}}}, 1},
      {"inside out", Corners, {{{1, 2, 0}}, {{3, 1, 0}}, {{3, 2, 1}}, {{3, 0, 2}}}, 4},
  };
  for (const auto& each : cases) {
    SCOPED_TRACE(each.name);
    try {
      // There is one key per face, so a wrong number of keys can't be the reason for the fault.
      MakePolyhedron(each.points, each.faces, std::vector<std::string>(each.faces.size(), "key"));
      ADD_FAILURE() << "no fault";
    } catch (const Fault& fault) {
      EXPECT_EQ(fault.faces.size(), each.faulty) << fault.what();
    }
  }
  EXPECT_THROW(MakePolyhedron(Corners, Tetrahedron, {"one key"}), Fault);
}

TEST(Polyhedron, HasItsFacesInOneOrderWhereverTheirLoopsBegin) {
  const std::vector<Vector> corners = {
      {0, 0, 0}, {1, 1, 0}, {0, 1, 1}, {1, 0, 1}};  // the boxes around all faces have the same middle
  std::vector<FaceLoops> faces = Tetrahedron;
  // Captures the faces by reference, so each call builds the body from the loops as they are
  // rotated by then.
  const auto keys = [&] {
    std::string all;
    for (const FaceRef& face : Faces(*MakePolyhedron(corners, faces, {"a", "b", "c", "d"})))
      all += face->origin->key;
    return all;
  };
  const std::string expected = keys();
  for (FaceLoops& face : faces) {
    // Rotating keeps the cyclic order, and with it the face and its direction. The rotations add
    // up: after the last round, all four loops begin elsewhere.
    std::ranges::rotate(face[0], face[0].begin() + 1);
    EXPECT_EQ(keys(), expected);
  }
}

TEST(Measure, FollowsThePlacement) {
  Random random(1);
  const Placement placement = Anyhow(random, 1000);
  // The block has a volume of 2 * 4 * 6 = 48, an area of 2 * (8 + 12 + 24) = 88 and its middle at
  // (1, 2, 3).
  const BodyRef block = Copy(Block({2, 4, 6}), placement);
  const Mass mass = Measure(*block);
  EXPECT_NEAR(mass.volume, 48, 1e-8);
  EXPECT_NEAR(mass.area, 88, 1e-8);
  EXPECT_NEAR(Distance(mass.centre, Apply(placement, {1, 2, 3})), 0, 1e-8);
  // Along its own edges, the turned block has the same inertia as one that isn't turned.
  const double expected[] = {48 * (16 + 36) / 12.0, 48 * (4 + 36) / 12.0, 48 * (4 + 16) / 12.0};
  const auto column = [](const double* m, int i) { return Vector{m[3 * i], m[3 * i + 1], m[3 * i + 2]}; };
  // The edges of a block are principal axes, so the inertia about its centre only scales them,
  // here by 208, 160 and 80. That checks the whole matrix without turning it back.
  for (int i = 0; i < 3; ++i) {
    const Vector axis = column(placement.m, i);
    const Vector moved = column(mass.inertia, 0) * axis.x + column(mass.inertia, 1) * axis.y +
                         column(mass.inertia, 2) * axis.z;
    EXPECT_NEAR(Distance(moved, axis * expected[i]), 0, 1e-4);
  }
}

TEST(Copying, GivesTheSameBodyInPlaceAndASoundOneInAMirror) {
  const BodyRef star = Combine(Block({9, 9, 9}), Block({3, 3, 20}, {3, 4, -5}), Operation::Remove);
  // Compares the references: a placement that moves nothing must give back the very same body, not
  // an equal one.
  EXPECT_EQ(Copy(star, {}), star);

  // Maps x to 5 - x. A mirror reverses the sense of every loop, so a copy that kept their order
  // would be inside out. The positive volume below would reveal that.
  const BodyRef mirrored = Copy(star, {{-1, 0, 0, 0, 1, 0, 0, 0, 1}, {5, 0, 0}});
  EXPECT_EQ(CheckFully(*mirrored), std::nullopt);
  EXPECT_NEAR(Measure(*mirrored).volume, Measure(*star).volume, 1e-9);
  EXPECT_EQ(Count(*mirrored).faces, Count(*star).faces);
  EXPECT_EQ(FaceOf(mirrored, "top")->origin, FaceOf(star, "top")->origin);
  // The last column is zero, which flattens the body into a plane.
  EXPECT_THROW(Copy(star, {{1, 0, 0, 0, 1, 0, 0, 0, 0}, {}}), Fault);
}

TEST(Copying, RenamesEachOriginOnce) {
  const BodyRef block = Block({10, 10, 10});
  const BodyRef halves = Combine(block, Block({2, 20, 20}, {4, -5, -5}), Operation::Remove);
  int calls = 0;
  // Pieces of a cut face share one origin, so the callback must run once per origin and its result
  // must serve all the pieces.
  const BodyRef renamed = Rename(halves, [&](const OriginRef& old) {
    ++calls;
    return std::make_shared<Origin>(Origin{"copy of " + old->key, 7});
  });
  EXPECT_EQ(calls, 8);  // six of the block, two of the cut
  // The slab cuts four faces of the block in two and leaves two whole, and adds two walls: 8 + 2 +
  // 2.
  EXPECT_EQ(Count(*renamed).faces, 12);
  EXPECT_EQ(Faces(*renamed)[0]->origin->key, "copy of " + Faces(*halves)[0]->origin->key);
}

TEST(Comparing, WantsEachFaceOnAFaceOfTheOther) {
  const BodyRef block = Block({10, 10, 10});
  // The halves have different origins, so their flush faces stay apart although the shape is the
  // same as that of the block.
  const BodyRef joined = Combine(Block({5, 10, 10}), Block({5, 10, 10}, {5, 0, 0}), Operation::Add);
  const BodyRef hole = Combine(block, Block({2, 2, 20}, {4, 4, -5}), Operation::Remove);
  const BodyRef shifted = Copy(block, {{1, 0, 0, 0, 1, 0, 0, 0, 1}, {0, 0, 1e-4}});
  EXPECT_TRUE(SameGeometry(*block, *Block({10, 10, 10})));
  EXPECT_FALSE(SameGeometry(*block, *joined));  // the whole top lies on no single face of the other
  // Must fail in both orders: the walls of the hole lie on no face of the block, and the block's
  // whole top is larger than the pierced one.
  EXPECT_FALSE(SameGeometry(*block, *hole));
  EXPECT_FALSE(SameGeometry(*hole, *block));
  // The shift of 1e-4 lies above the default tolerance and below the 1e-3 given next.
  EXPECT_FALSE(SameGeometry(*block, *shifted));
  EXPECT_TRUE(SameGeometry(*block, *shifted, 1e-3));
}

// Each body has fifty blocks, so that its loops make a tree of several levels.
TEST(Comparing, TellsWhetherFacesAreTheVerySame) {
  // Only the block at i == 30 depends on the height, so a difference in one place among many has
  // to be found. The new origins have generator 0, which stands for none.
  const auto make = [](double height, const std::string& key) {
    BodyRef body = Block({1000, 20, 10});
    for (int i = 0; i < 50; ++i)
      body = Combine(body, Block({10, 10, i == 30 ? height : 30}, {20.0 * i, 5, 0}), Operation::Add);
    return Rename(body, [&](const OriginRef& origin) {
      return std::make_shared<Origin>(Origin{origin->key == "top" ? key : origin->key, 0});
    });
  };
  const BodyRef body = make(20, "top");
  // Both bodies are built from scratch and share no objects, so the faces have to be compared by
  // content.
  EXPECT_TRUE(SameFaces(*body, *make(20, "top")));
  EXPECT_FALSE(SameFaces(*body, *make(21, "top")));
  EXPECT_FALSE(SameFaces(*body, *make(20, "lid")));
  // Origins are changed in place. The bodies made afterwards have their own, which keep generator
  // 0.
  for (const FaceRef& face : Faces(*body)) face->origin->generator = 7;
  EXPECT_FALSE(SameFaces(*body, *make(20, "top")));
  // The last argument is the generator that counts for faces without one.
  EXPECT_FALSE(SameFaces(*body, *make(20, "top"), 8));
  EXPECT_TRUE(SameFaces(*body, *make(20, "top"), 7));
}

TEST(Cells, KnowTheirNeighbours) {
  const BodyRef block = Block({10, 10, 10});
  const FaceRef top = FaceOf(block, "top");
  const std::vector<Edge> around = EdgesOf(*block, *top);
  ASSERT_EQ(around.size(), 4u);
  for (const Edge& edge : around) {
    // The face that was asked for must be on the left of each edge, and its neighbour on the
    // right.
    EXPECT_EQ(OutlineOf(edge.left), OutlineOf(top));
    EXPECT_EQ(edge.right->origin->key.substr(0, 4), "side");
  }
  for (const Vertex& vertex : Vertices(*block)) EXPECT_EQ(vertex.faces.size(), 3u);
  // The top of another block has the same key, but it is no face of this body.
  EXPECT_THROW(EdgesOf(*block, *FaceOf(Block({1, 1, 1}), "top")), Fault);
}

TEST(Cells, OfAHoleBelongToItsFaceThoughItLiesOffThePlaneALittle) {
  const double off = 1e-12;
  // One face with two loops: the border, and a hole that runs the other way round and lies higher
  // by `off`. All 3 + 3 edges must be found.
  const BodyRef sheet =
      MakePolyhedron({{0, 0, 0}, {9, 0, 0}, {0, 9, 0}, {1, 1, off}, {1, 2, off}, {2, 1, off}},
                     {{{0, 1, 2}, {3, 4, 5}}}, {"key"});
  const FaceRef face = Faces(*sheet)[0];
  EXPECT_TRUE(Has(*sheet, *face));
  EXPECT_EQ(EdgesOf(*sheet, *face).size(), 6u);
}

TEST(Cells, OfAPlaceComeWithoutTheHolesElsewhere) {
  BodyRef plate = Block({100, 100, 10});
  for (int i = 0; i < 25; ++i)
    plate =
        Combine(plate, Block({4, 4, 20}, {20.0 * (i % 5) + 5, 20.0 * (i / 5) + 5, -5}), Operation::Remove);
  // Encloses only the hole from 25 to 29 in x and y; the next ones end at 9 or begin at 45. It has
  // four edges at the top, four at the bottom and four upright.
  const Box place{{24, 24, -1}, {30, 30, 11}};
  std::vector<Edge> expected = Edges(*plate);
  // Filtering all edges by their boxes gives the expected result the slow way. The search must
  // return the same edges in the same order.
  std::erase_if(expected, [&](const Edge& edge) { return !Touch(BoxOf(edge.start, edge.end), place); });
  const std::vector<Edge> found = EdgesIn(*plate, place);
  ASSERT_EQ(found.size(), 12u);
  EXPECT_TRUE(std::ranges::equal(found, expected, [](const Edge& edge, const Edge& other) {
    return edge.start == other.start && edge.end == other.end &&
           OutlineOf(edge.left) == OutlineOf(other.left) && OutlineOf(edge.right) == OutlineOf(other.right);
  }));
  // The top has 26 loops in full. The faces found here may carry no more than the outer one and
  // that of the hole in question.
  for (const Edge& edge : found) EXPECT_LE(edge.left->loops.size(), 2u);
}

// A search remembers which generators it has met. Some faces get their generator only after that, and later
// searches must find them, too.
TEST(Cells, AreTheSameWhetherOneFaceIsAskedForOrAll) {
  BodyRef body = Block({100, 100, 10});
  // Groups all faces by generator and key, then asks for each pair by itself. The order within a
  // group counts, too. Returns the number of pairs, so that the caller can tell that enough was
  // compared.
  const auto compare = [&] {
    std::map<std::pair<std::uint64_t, std::string>, std::vector<Loops>> expected;
    for (const FaceRef& face : Faces(*body))
      expected[{face->origin->generator, face->origin->key}].push_back(face->loops);
    for (const auto& [origin, faces] : expected) {
      std::vector<Loops> found;
      for (const FaceRef& face : FacesFrom(*body, {origin.second, origin.first}))
        found.push_back(face->loops);
      EXPECT_EQ(found, faces) << origin.second << " of " << origin.first;
    }
    return expected.size();
  };
  for (int i = 0; i < 100; ++i) {
    const Vector corner(9.0 * (i % 10) + 5, 9.0 * (i / 10) + 5, i % 3 ? -5 : 5);
    const BodyRef block = Block({5, 5, 20}, corner);
    body = Combine(body, block, i % 2 ? Operation::Add : Operation::Remove);
    // Must come before the generators are set below, so that this search meets faces that still
    // lack one.
    if (i % 5 == 0) compare();
    // The body's faces share their origins with the block, so this changes the body as well,
    // without a new operation. Some steps are left out, which leaves faces without a generator.
    if (i % 7) FaceOf(block, "top")->origin->generator = i;
    for (const FaceRef& face : Faces(*block))
      if (i % 11 && !face->origin->generator) face->origin->generator = 1000 + i;
  }
  // Cuts right across the plate, so that many origins have several faces.
  body = Combine(body, Block({200, 4, 50}, {-50, 48, -20}), Operation::Remove);
  EXPECT_GT(compare(), 300u);
  for (const FaceRef& face : Faces(*body))
    if (!face->origin->generator) face->origin->generator = 5000;
  EXPECT_GT(compare(), 300u);
}

TEST(Storage, GivesBackEqualBodiesThatShareWhatTheyShared) {
  const BodyRef plate = Block({100, 60, 10});
  // Needs more than 32 bits, so a generator that is cut short when stored would show.
  FaceOf(plate, "top")->origin->generator = 1234567890123;
  // The pocket is only 5 deep: the bottom stays the plate's own face, while the top becomes a new
  // face with the old origin. Both kinds of sharing are checked after reading.
  const BodyRef cut = Combine(plate, Block({20, 20, 20}, {10, 10, 5}), Operation::Remove);
  const BodyRef hollow = Combine(plate, Block({2, 2, 2}, {4, 4, 4}), Operation::Remove);
  const std::string bytes = Write({plate, cut, hollow, plate, MakeSheet({FaceOf(cut, "top")})});
  const std::vector<BodyRef> back = Read(bytes);
  ASSERT_EQ(back.size(), 5u);
  EXPECT_EQ(Write(back), bytes);
  EXPECT_TRUE(Has(*back[1], *FaceOf(back[0], "bottom")));
  EXPECT_EQ(FaceOf(back[0], "top")->origin, FaceOf(back[1], "top")->origin);
  EXPECT_EQ(FaceOf(back[0], "top")->origin->generator, 1234567890123u);
  // The cavity adds a second shell, but no second lump.
  EXPECT_EQ(Count(*back[2]).domains, 1);
  EXPECT_FALSE(back[4]->solid);
  // The fourth body is the plate again and the fifth is a sheet, so only the first three are
  // checked as solids.
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(CheckFully(*back[i]), std::nullopt);
    EXPECT_EQ(Count(*back[i]).edges, static_cast<int>(Edges(*back[i]).size()));
  }
  EXPECT_TRUE(SameGeometry(*back[1], *cut));
}

TEST(Storage, RefusesDamagedBytes) {
  const std::string bytes = Write({Block({1, 2, 3}), Block({3, 2, 1})});
  // Every shorter length must be refused, even zero, and so must a change to any byte. Read may
  // therefore ignore none of them.
  for (std::size_t i = 0; i < bytes.size(); ++i) {
    EXPECT_THROW(Read(std::string_view(bytes).substr(0, i)), Fault) << "cut at " << i;
    // Flips the lowest bit, the highest bit or all bits. None of these can leave the byte as it
    // was.
    for (const int change : {1, 0x80, 0xFF}) {
      std::string damaged = bytes;
      damaged[i] = static_cast<char>(damaged[i] ^ change);
      EXPECT_THROW(Read(damaged), Fault) << "changed at " << i;
    }
  }
  EXPECT_THROW(Read(bytes + "x"), Fault);
}

}  // namespace
