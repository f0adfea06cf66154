// What is shown of functional specifications, what moves with them, and what goes under them.
#include "Ancestors.h"
#include "DesignedPart.h"
#include "ResultsToConnect.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionServices.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIExtBloc.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMmiContextualManager.h"
#include "ZORIMove.h"
#include "ZORISpecVisible.h"
#include "ZORMathTransformation.h"
#include "ZOROsmSUHandler.h"

namespace {

bool IsShown(const ZORISpecObject_var& feature) {
  // Status 0 stands for a visible feature.
  return ZORISpecVisible_var(feature)->GetVisibilityStatus(0) == 0;
}

TEST(InTheTree, OnlyWhatTheDesignerWorksWithIsShown) {
  DesignedPart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var set = part.AddSet();
  ZORICFS_var cfs;
  ZORIFunctionalBody_var(part.GetBody())->GetCFS(&cfs.Receive());
  std::vector<BroughtResult> brought;
  ASSERT_EQ(ReadContributions(plate, 0, brought), S_OK);
  ASSERT_EQ(brought.size(), 1);

  EXPECT_TRUE(IsShown(plate));
  EXPECT_TRUE(IsShown(set));
  // Hidden are the combining shape of the body, the contribution made for the plate, the element
  // that holds this contribution, and the result that it brings.
  for (const ZORISpecObject_var& hidden : {ZORISpecObject_var(cfs), brought[0].contribution,
                                           FatherOf(brought[0].contribution), brought[0].frtc}) {
    EXPECT_FALSE(IsShown(hidden)) << hidden->GetDisplayName().ConvertToChar();
  }
}

// The plate has a volume of 60000 and the boss one of 8000. The boss starts at height 10, on top
// of the plate. The last three numbers of the transformation lower it by 5, so it sinks into the
// plate by 20 * 20 * 5 = 2000, and 60000 + 8000 - 2000 = 66000 remains.
TEST(InTheTree, ABlockMovesWithAllThatItIs) {
  DesignedPart part;
  part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var boss = part.AddBlock("Boss", {20, 20, 20}, {10, 10, 10});
  const double down[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, -5};
  EXPECT_EQ(ZORIMove_var(boss)->Move(ZORMathTransformation(down)), S_OK);
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), 66000, 1e-6);
}

TEST(InTheTree, TheSolverFindsTheSpecificationsOfABody) {
  DesignedPart part;
  part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  // Only the boss is given a set. Two are found, so the set adds no entry of its own beside the
  // block it holds.
  part.AddBlock("Boss", {20, 20, 20}, {10, 10, 10}, operand::Added, part.AddSet());
  ZORListValZORISpecObject_var found;
  EXPECT_EQ(ZORIExtBloc_var(part.GetBody())->GetAllChildrensToAnalyse(found), S_OK);
  EXPECT_EQ(found.Size(), 2);
}

TEST(InTheTree, AFeatureMadeOnTheFlyIsRememberedAsSuch) {
  DesignedPart part;
  const ZORIMmiContextualManager_var plate(part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}));
  // Starts with a value that is no expected mode, so a call that writes nothing would be noticed.
  int mode = -1;
  EXPECT_EQ(plate->GetContextualMode(mode), S_OK);
  EXPECT_EQ(mode, 0);
  EXPECT_EQ(plate->SetContextualMode(1), S_OK);
  EXPECT_EQ(plate->GetContextualMode(mode), S_OK);
  EXPECT_EQ(mode, 1);
}

TEST(InTheTree, WhatWasMadeForASpecificationGoesUnderIt) {
  using Moves = TrevalonChangePositionServices;
  DesignedPart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var boss = part.AddBlock("Boss", {20, 20, 20}, {10, 10, 10});
  const ZORISpecObject_var set = FatherOf(plate);
  // Makes a sketch from its startup in the container of the part, puts it beside the blocks and
  // lets the user need it. The lambda returns the sketch, so it can't use ASSERT_EQ, which returns
  // without a value.
  const auto addSketch = [&](const ZORISpecObject_var& user) {
    ZORISpecObject_var startup;
    ZORIContainer_var container;
    ZOROsmSUHandler("TestSketch", "", "FRTCTests.feat").RetrieveSU(startup);
    part.GetPart()->GetFeatContainer(container.Receive());
    const auto sketch = ZORISpecObject_var::Adopt(startup->Instanciate("", container));
    EXPECT_EQ(TrevalonBasicServices::AppendChild(set, sketch), S_OK);
    DesignedPart::SetNeeded(user, sketch);
    return sketch;
  };
  const ZORISpecObject_var own = addSketch(plate), foreign = addSketch(boss);
  ZORBoolean placed = FALSE;
  EXPECT_EQ(Moves::ManageSketchPosition(own, plate, placed, nullptr), S_OK);
  EXPECT_TRUE(placed && FatherOf(own) == plate);
  // "placed" is still true from the call before, so this also checks that the service resets it.
  // The sketch is needed by the boss and not by the plate, which is no error: it just stays in the
  // set.
  EXPECT_EQ(Moves::ManageSketchPosition(foreign, plate, placed, nullptr), S_OK);
  EXPECT_TRUE(!placed && FatherOf(foreign) == set);

  // The mode is still 0 here, so nothing is moved. With mode 1 the same sketch goes under the
  // plate, although the boss needs it.
  EXPECT_EQ(Moves::AggregateUnderFuncSpecCreatedOnFlyFeature(plate, foreign, placed), S_FALSE);
  const ZORIMmiContextualManager_var manager(foreign);
  // Mode 1 tells that the sketch was made on the fly, and mode 2 that it was placed since then.
  manager->SetContextualMode(1);
  EXPECT_EQ(Moves::AggregateUnderFuncSpecCreatedOnFlyFeature(plate, foreign, placed), S_OK);
  EXPECT_TRUE(placed && FatherOf(foreign) == plate);
  int mode = 0;
  manager->GetContextualMode(mode);
  EXPECT_EQ(mode, 2);
}

}  // namespace
