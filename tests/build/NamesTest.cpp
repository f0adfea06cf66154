#include "Results.h"
#include "ZORBRepDecode.h"
#include "ZORBrpObject.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIGeometricalElement.h"
#include "ZORIJournalingSpec.h"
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

  // The slot cuts the top of the plate into two pieces. Without the slot, the selection of each piece finds
  // the whole top.
  ZORListPtrZORIBRepAccess pieces;
  ZORIBRepAccess_var(whole)->GetFollowedBRepAccesses(result.feature, pieces, 0);
  EXPECT_EQ(pieces.Size(), 2);
  for (ZORIBRepAccess* piece : pieces) piece->Release();
  result.Store(plate.GetBody());
  EXPECT_EQ(CountCells(first), 1);
  EXPECT_EQ(CountCells(second), 1);
}

std::vector<ZORBaseUnknown_var> SelectEveryCell(const Shape& shape) {
  std::vector<ZORBaseUnknown_var> selections;
  for (const int dimension : {2, 1, 0}) {
    ZORListPtrZORCell cells;
    shape.GetBody()->GetCells(dimension, cells);
    for (ZORCell* cell : cells) {
      selections.push_back(Select(cell, shape));
      ZORListValZORBaseUnknown_var found;
      ZORIBRepAccess_var(selections.back())->GetCells(found);
      EXPECT_EQ(found.Size(), 1);
      EXPECT_EQ(found[1], cell);
    }
  }
  return selections;
}

TEST_F(SlottedPlate, EveryCellIsFoundByItsName) {
  const std::vector<ZORBaseUnknown_var> selections = SelectEveryCell(result);
  EXPECT_EQ(selections.size(), 12u + 24 + 16);
  Rebuild(12);
  for (const ZORBaseUnknown_var& selection : selections) EXPECT_EQ(CountCells(selection), 1);

  // A notch in an edge of the plate leaves two edges between the same faces.
  slot.Store(part.Block({20, 10, 50}, {40, -5, 5}));
  result.Store(plate.GetBody());
  result.Combine(ZORMbiBooleanOperationType_Remove, slot);
  EXPECT_EQ(SelectEveryCell(result).size(), 10u + 24 + 16);
}

TEST_F(SlottedPlate, AnEdgeBetweenTwoMakersBelongsToTheResultThatJoinedThem) {
  int intersections = 0;
  ZORListPtrZORCell edges;
  result.GetBody()->GetCells(1, edges);
  for (ZORCell* edge : edges) {
    const ZORBaseUnknown_var selection = Select(edge, result);
    const bool isIntersection = ZORIREdge_var(selection)->IsAnIntersection(0);
    intersections += isIntersection;
    ZORISpecObject_var maker;
    ZORIBRepAccess_var(selection)->GetInitialFeature_New(maker.Receive());
    EXPECT_EQ(maker == result.feature, isIntersection);
  }
  EXPECT_EQ(intersections, 8);
}

TEST_F(SlottedPlate, ALabelTellsMakerKeyAndPiece) {
  const auto labelOf = [](const ZORBaseUnknown_var& selection) {
    ZORNamingReference_var label;
    ZORIBRepAccess_var(selection)->GetNamingReference(label.Receive());
    return label->GetPrintable().GetPrintable().GetText();
  };
  const std::string maker = ZORIJournalingSpec_var(plate.feature)->GetJournalingName().GetText();
  EXPECT_EQ(labelOf(Select(plate.GetFace("top"), plate)), "RSur:(;Face:(;Brp:(top:0;" + maker + ")))");
  EXPECT_EQ(labelOf(Select(result.GetFaces("top")[1], result)), "RSur:(;Face:(;Brp:(top:2;" + maker + ")))");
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
  EXPECT_EQ(maker, copy.feature);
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
