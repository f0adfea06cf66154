#include <gtest/gtest.h>

#include "Chain.h"
#include "ZORBRepDecode.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIGeometricalElement.h"

namespace {

constexpr int Intersection = 3, Trim = 5;

// A plate, a boss on it, and a slot through the plate.
struct Example {
  Chain chain;
  Block plate = chain.Add({100, 60, 10});
  Block boss = chain.Add({20, 20, 20}, {10, 10, 10});
  Block slot = chain.Remove({40, 10, 50}, {50, 30, -10});
};

TEST(Chain, AThickerPlateRebuildsOnlyWhatDependsOnIt) {
  Example part;
  ASSERT_EQ(part.chain.Update(), "");
  EXPECT_NEAR(part.chain.GetVolume(), 64000, 1e-6);

  const int builds = testprism::CountBuilds();
  const int bossStamp = part.boss.GetSpecification()->GetUpdateStamp();
  const int slotStamp = part.slot.GetContribution()->GetUpdateStamp();
  part.plate.Resize({100, 60, 12});
  ASSERT_EQ(part.chain.Update(), "");
  EXPECT_NEAR(part.chain.GetVolume(), 74400, 1e-6);
  EXPECT_EQ(testprism::CountBuilds(), builds + 1);
  EXPECT_EQ(part.boss.GetSpecification()->GetUpdateStamp(), bossStamp);
  EXPECT_EQ(part.slot.GetContribution()->GetUpdateStamp(), slotStamp);

  ASSERT_EQ(part.chain.Update(), "");
  EXPECT_EQ(testprism::CountBuilds(), builds + 1) << "nothing changed since";
}

// The face of the chain's solid that looks up at that height.
ZORFace_var FaceAt(const Chain& chain, double height) {
  ZORListPtrZORCell faces;
  chain.GetBody()->GetCells(2, faces);
  for (ZORCell* cell : faces) {
    const ZORFace_var face(cell);
    const modeler::Face& shape = *face->GetShape();
    if (shape.normal.z > 0.5 && shape.offset == height) return face;
  }
  return nullptr;
}

TEST(Chain, ASelectedFaceIsFoundAgainAfterAChange) {
  Example part;
  ASSERT_EQ(part.chain.Update(), "");
  const ZORFace_var top = FaceAt(part.chain, 10);
  ASSERT_TRUE(top);
  const unsigned int tag = top->GetTag();
  const ZORIBRepAccess_var selection(ZORBRepDecode(top, ZORIGeometricalElement_var(part.chain.GetResult())));
  ASSERT_TRUE(selection);

  part.plate.Resize({100, 60, 12});
  ASSERT_EQ(part.chain.Update(), "");
  ZORListValZORBaseUnknown_var cells;
  selection->GetCells(cells);
  ASSERT_EQ(cells.Size(), 1);
  EXPECT_EQ(cells[1], FaceAt(part.chain, 12));
  EXPECT_EQ(FaceAt(part.chain, 12)->GetTag(), tag);

  ZORISpecObject_var maker;
  selection->GetInitialFeature_New(maker.Receive());
  EXPECT_EQ(maker, part.plate.GetResult());
}

TEST(Chain, ADeactivatedSpecificationLeavesNoTrace) {
  struct Case {
    const char* name;
    Block Example::*block;
    double volume;
    int faces;
  };
  const Case cases[] = {{"the first", &Example::plate, 8000, 6},
                        {"one in the middle", &Example::boss, 56000, 10},
                        {"the last", &Example::slot, 68000, 11}};
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    Example part;
    ASSERT_EQ(part.chain.Update(), "");
    const int faces = part.chain.CountFaces();

    (part.*each.block).Activate(false);
    ASSERT_EQ(part.chain.Update(), "");
    EXPECT_NEAR(part.chain.GetVolume(), each.volume, 1e-6);
    EXPECT_EQ(part.chain.CountFaces(), each.faces);

    (part.*each.block).Activate(true);
    ASSERT_EQ(part.chain.Update(), "");
    EXPECT_NEAR(part.chain.GetVolume(), 64000, 1e-6);
    EXPECT_EQ(part.chain.CountFaces(), faces);
  }
}

TEST(Chain, WithoutAnyMaterialThereIsNoSolid) {
  Example part;
  ASSERT_EQ(part.chain.Update(), "");
  part.plate.Activate(false);
  part.boss.Activate(false);
  ASSERT_EQ(part.chain.Update(), "") << "a slot without material is no error";
  EXPECT_FALSE(part.chain.GetBody());
  part.boss.Activate(true);
  ASSERT_EQ(part.chain.Update(), "");
  EXPECT_NEAR(part.chain.GetVolume(), 8000, 1e-6);
}

TEST(Chain, AnOperationThatLeavesNothingTakesTheOldShapeAway) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const Block cutter = chain.Remove({40, 10, 10});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 56000, 1e-6);

  cutter.Resize({100, 60, 10});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_FALSE(chain.GetBody());

  const Block boss = chain.Add({10, 10, 10});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 1000, 1e-6) << "the chain goes on from nothing";
  cutter.Resize({50, 60, 10});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 31000, 1e-6);
}

TEST(Chain, AnIntersectionNeedsBothOperands) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const Block window = chain.Combine(Intersection, {50, 50, 50}, {0, 0, 0});
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 25000, 1e-6);
  plate.Activate(false);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_FALSE(chain.GetBody());
  plate.Activate(true);
  window.Activate(false);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 60000, 1e-6) << "a second operand that is missing changes nothing";
}

TEST(Chain, NothingIsLeftToTrimWithoutTheFirstOperand) {
  Chain chain;
  const Block plate = chain.Add({100, 60, 10});
  const Block blade = chain.Combine(Trim, {50, 50, 50}, {0, 0, 0});
  blade.Activate(false);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_NEAR(chain.GetVolume(), 60000, 1e-6);
  plate.Activate(false);
  blade.Activate(true);
  ASSERT_EQ(chain.Update(), "");
  EXPECT_FALSE(chain.GetBody());
}

}  // namespace
