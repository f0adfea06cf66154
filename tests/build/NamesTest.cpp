#include "Results.h"
#include "ZORBRepDecode.h"
#include "ZORBrpObject.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIGeometricalElement.h"
#include "ZORIREdge.h"
#include "ZORIRSur.h"
#include "ZORMathTransformation.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"
#include "ZORNamingReference.h"

namespace {

ZORBaseUnknown_var Select(const ZORCell_var& cell, const Shape& on) {
  return ZORBRepDecode(cell, ZORIGeometricalElement_var(on.feature));
}

double HeightOf(const ZORBaseUnknown_var& selection) {
  ZORListValZORBaseUnknown_var cells;
  ZORIBRepAccess_var(selection)->GetCells(cells);
  return ZORFace_var(cells[1])->GetShape()->box.high.z;
}

// A plate with a slot that goes through it, from front to back.
class SlottedPlate : public testing::Test {
 protected:
  void SetUp() override { Rebuild(10); }
  void Rebuild(double thickness) {
    plate.Store(part.Block({100, 60, thickness}));
    slot.Store(part.Block({20, 80, 50}, {40, -10, -10}));
    result.Store(plate.GetBody());
    result.Combine(ZORMbiBooleanOperationType_Remove, slot);
  }

  Results part;
  Shape plate = part.Make(), slot = part.Make(), result = part.Make();
};

TEST_F(SlottedPlate, ASelectedFaceIsFoundAfterAChangeOfThickness) {
  const ZORBaseUnknown_var top = Select(plate.GetFace("top"), plate);
  const unsigned int tag = plate.GetFace("top")->GetTag();
  ASSERT_TRUE(ZORIRSur_var(top));
  EXPECT_DOUBLE_EQ(HeightOf(top), 10);
  Rebuild(12);
  EXPECT_DOUBLE_EQ(HeightOf(top), 12);
  EXPECT_EQ(plate.GetFace("top")->GetTag(), tag);
}

TEST_F(SlottedPlate, PiecesOfAFaceKeepTheirNumbersAndJoinAgain) {
  ASSERT_EQ(result.GetFaces("top").size(), 2u);
  const ZORBaseUnknown_var whole = Select(plate.GetFace("top"), plate);
  const ZORBaseUnknown_var first = Select(result.GetFaces("top")[0], result);
  const ZORBaseUnknown_var second = Select(result.GetFaces("top")[1], result);
  EXPECT_FALSE(ZORIBRepAccess_var(first)->HasSameLabel(ZORIBRepAccess_var(second), 5));
  const auto leftEnd = [](const ZORBaseUnknown_var& selection) {
    ZORListValZORBaseUnknown_var cells;
    ZORIBRepAccess_var(selection)->GetCells(cells);
    return ZORFace_var(cells[1])->GetShape()->box.low.x;
  };
  const double before = leftEnd(second);
  Rebuild(15);
  EXPECT_DOUBLE_EQ(leftEnd(second), before);

  // The whole face became both pieces; without the slot, each piece is the whole face.
  ZORListPtrZORIBRepAccess pieces;
  ZORIBRepAccess_var(whole)->GetFollowedBRepAccesses(result.feature, pieces, 0);
  EXPECT_EQ(pieces.Size(), 2);
  for (ZORIBRepAccess* piece : pieces) piece->Release();
  result.Store(plate.GetBody());
  EXPECT_EQ(CountCells(first), 1);
  EXPECT_EQ(CountCells(second), 1);
}

TEST_F(SlottedPlate, AnEdgeIsNamedByItsFaces) {
  const ZORBaseUnknown_var edge = Select(result.GetEdge("top", "right"), result);
  const ZORIREdge_var asEdge(edge);
  ASSERT_TRUE(asEdge);
  EXPECT_EQ(CountCells(edge), 1);
  Rebuild(12);
  EXPECT_EQ(CountCells(edge), 1);

  // Between the top and a face of the slot: both makers count, and the result brought them together.
  for (const ZORFace_var& wall : result.GetFaces("left")) {
    ZORListPtrZORBrpObject nodes;
    result.GetScope()->FindNodesAssociatedToObject(wall, nodes);
    ASSERT_EQ(nodes.Size(), 1);
    const ZORISpecObject_var maker =
        ZORMfGNServices::GetInitialFeature(nodes[1], MfFathersOrSons_InitialOnly, 0);
    EXPECT_TRUE(maker == plate.feature || maker == slot.feature);
  }
  ZORNamingReference_var label;
  ZORIBRepAccess_var(edge)->GetNamingReference(label.Receive());
  ASSERT_TRUE(label);
  EXPECT_GT(label->GetPrintable().Length(), 0);
}

TEST_F(SlottedPlate, APlacedCopyCountsAsTheMakerAndLeadsBackToItsSource) {
  const Shape copy = part.Make();
  const double move[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 100};
  const ZORIGeometricalElement_var element(copy.feature);
  ASSERT_EQ(element->CopyBodyResultOf(result.feature, ZORMathTransformation(move), 0, nullptr), S_OK);
  EXPECT_NEAR(copy.GetVolume(), result.GetVolume(), 1e-6);
  EXPECT_TRUE(ZORMfGNServices::GetBridge(copy.feature));

  const ZORBaseUnknown_var bottom = Select(result.GetFaces("bottom")[1], result);
  const ZORBaseUnknown_var inCopy =
      ZORMfBRepServices::FindCorrespBRepInCopy(result.feature, copy.feature, ZORIBRepAccess_var(bottom));
  ASSERT_TRUE(inCopy);
  EXPECT_DOUBLE_EQ(HeightOf(inCopy), 100);
  ZORISpecObject_var maker;
  ZORIBRepAccess_var(inCopy)->GetInitialFeature_New(maker.Receive());
  EXPECT_TRUE(maker == copy.feature);
  EXPECT_TRUE(ZORIBRepAccess_var(inCopy)->IsInScopeOf(result.feature));
}

TEST_F(SlottedPlate, AMoveKeepsTheNames) {
  const ZORBaseUnknown_var top = Select(plate.GetFace("top"), plate);
  const unsigned int number = plate.GetNumber();
  const double move[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 5};
  ZORMfBRepServices::InternalMoveGeomElem(plate.feature, ZORMathTransformation(move));
  EXPECT_DOUBLE_EQ(HeightOf(top), 15);
  EXPECT_NE(plate.GetNumber(), number);
}

}  // namespace
