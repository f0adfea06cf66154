// Changes of a source that its import doesn't show yet. The import shows them as soon as it can. Until then,
// each update names the reason if the source was in error as it was imported, or has an older version than
// the import.
#include <gtest/gtest.h>

#include <algorithm>

#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "ScratchFolder.h"
#include "TrevalonFRTCServices.h"
#include "UpgradeAsDesigner.h"
#include "ZORFmManageContribution.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmVersionMngt.h"

namespace {

// Updates the part, and answers all messages that its designer reads then.
std::string UpdateAndRead(DesignedPart& part) {
  std::string messages = part.Update();
  for (const std::string& failure : part.TakeFailures()) messages += failure;
  return messages;
}

}  // namespace

// Once the source has changed, some results of its import are out of date until the import is updated, too.
TEST(MissedChanges, ShowInTheResultsOfAnImport) {
  for (const BodyType& type : {BodyType(), DressedBody}) {
    SCOPED_TRACE(type.shape);
    DesignedPart frame(type), cover(type);
    const ZORISpecObject_var rib = frame.AddBlock("Rib", {10, 10, 10}, {0, 0, 0});
    frame.AddBlock("Hole", {5, 5, 10}, {0, 0, 0}, operand::Removed);
    EXPECT_EQ(frame.Update(), "");
    if (type.shape == DressedBody.shape) frame.AddChamfer("Bevel", frame.Pick(1, {10, 5, 10}), 1);
    EXPECT_EQ(frame.Update(), "");
    const ZORISpecObject_var import = cover.Import(frame.GetBody());
    EXPECT_EQ(cover.Update(), "");
    const auto areAllInStep = [&] {
      ZORListValZORISpecObject_var results;
      EXPECT_EQ(TrevalonFRTCServices::GetAllFunctionalResultToConnects(import, results, nullptr, nullptr,
                                                                       nullptr, ZORFmManageContribution_All),
                S_OK);
      EXPECT_GE(results.Size(), 2);
      return std::ranges::all_of(results, [](const ZORISpecObject_var& result) {
        ZORBoolean isInStep = FALSE, isUnreachable = FALSE;
        EXPECT_EQ(TrevalonFRTCServices::IsSynchronizedFRTCResult(result, isInStep, isUnreachable), S_OK);
        return isInStep != FALSE;
      });
    };
    EXPECT_TRUE(areAllInStep());
    DesignedPart::SetHeight(rib, 20);
    EXPECT_EQ(frame.Update(), "");
    EXPECT_FALSE(areAllInStep());
    EXPECT_EQ(cover.Update(), "");
    EXPECT_TRUE(areAllInStep());
  }
}

TEST(MissedChanges, ComeOnceAnImportIsShownAgain) {
  for (const BodyType& type : {BodyType(), DressedBody}) {
    for (const bool isSet : {false, true}) {
      SCOPED_TRACE(std::string(type.shape) + (isSet ? ", set" : ", body"));
      DesignedPart frame(type), cover(type);
      const ZORISpecObject_var set = frame.AddSet();
      const ZORISpecObject_var rib = frame.AddBlock("Rib", {10, 10, 10}, {0, 0, 0}, operand::Added, set);
      const ZORISpecObject_var lid = cover.AddBlock("Lid", {10, 10, 10}, {50, 0, 0});
      EXPECT_EQ(frame.Update(), "");
      cover.Import(isSet ? set : frame.GetBody());
      const auto expect = [&](double volume) {
        EXPECT_EQ(frame.Update(), "");
        EXPECT_EQ(UpdateAndRead(cover), "");
        EXPECT_TRUE(cover.IsUpToDate());
        EXPECT_NEAR(cover.GetVolume(), volume, 1e-6);
      };
      expect(2000);
      cover.WorkOn({lid});  // hides the import
      DesignedPart::SetHeight(rib, 20);
      frame.AddBlock("Boss", {10, 10, 10}, {0, 20, 0}, operand::Added, set);
      expect(1000);
      cover.WorkOn({});
      expect(4000);
    }
  }
}

TEST(MissedChanges, OfASourceThatFailsAreToldUntilItIsMended) {
  struct Case {
    const char* name;
    BodyType type;
    bool isUpdated, isBlock;
  };
  // To import a dressed body updates it, so it needn't be updated before.
  const Case cases[] = {{"body, updated before", {}, true, false},
                        {"dressed body, updated before", DressedBody, true, false},
                        {"dressed body", DressedBody, false, false},
                        {"block, updated before", {}, true, true}};
  for (const auto& [name, type, isUpdated, isBlock] : cases) {
    SCOPED_TRACE(name);
    DesignedPart frame(type), cover(type);
    frame.AddBlock("Rib", {10, 10, 10}, {0, 0, 0});
    EXPECT_EQ(frame.Update(), "");
    const ZORISpecObject_var foot = frame.AddBlock("Foot", {10, 10, -1}, {50, 0, 0});  // can't be built
    EXPECT_EQ(isUpdated && frame.Update().empty(), false);
    cover.Import(isBlock ? foot : frame.GetBody());
    for (int times = 0; times < 2; ++times) {
      EXPECT_NE(UpdateAndRead(cover).find("Repair the source"), std::string::npos);
    }
    DesignedPart::SetHeight(foot, 10);
    EXPECT_EQ(frame.Update(), "");
    EXPECT_EQ(UpdateAndRead(cover), "");
    EXPECT_NEAR(cover.GetVolume(), isBlock ? 1000 : 2000, 1e-6);
  }
}

// The cover follows a change that is never saved. Once the frame is open again, the cover goes back to the
// saved shape.
TEST(MissedChanges, AreUndoneWhenTheSourceWasClosedUnsaved) {
  const ScratchFolder folder;
  const std::string file = (folder / "Frame").string();
  for (const bool isBody : {false, true}) {
    SCOPED_TRACE(isBody ? "body" : "block");
    DesignedPart cover;
    {
      DesignedPart frame;
      const ZORISpecObject_var rib = frame.AddBlock("Rib", {10, 10, 10}, {0, 0, 0});
      EXPECT_EQ(frame.Update(), "");
      cover.Import(isBody ? frame.GetBody() : rib);
      EXPECT_EQ(cover.Update(), "");
      DesignedPart::SetHeight(rib, 20);
      EXPECT_EQ(frame.Update(), "");
      frame.Save(file);
      DesignedPart::SetOperand(rib, operand::Removed);  // never saved
      EXPECT_EQ(UpdateAndRead(cover), "");
      EXPECT_NEAR(cover.GetVolume(), 0, 1e-6);
    }
    DesignedPart frame(file);
    EXPECT_EQ(frame.Update(), "");
    EXPECT_EQ(UpdateAndRead(cover), "");
    EXPECT_NEAR(cover.GetVolume(), 2000, 1e-6);
  }
}

// Both parts are upgraded, but the frame is closed without being saved. So the cover's import is in a newer
// version than its source.
TEST(MissedChanges, OfAnUpgradeThatWasntSavedAreToldUntilTheSourceIsUpgradedAgain) {
  const ScratchFolder folder;
  const std::string file = (folder / "Frame").string();
  DesignedPart cover(DressedBody);
  ZORIFmVersionMngt_var(CombiningShapeOf(cover.GetBody()))->SetVersion(1);
  {
    DesignedPart frame(DressedBody);
    ZORIFmVersionMngt_var(CombiningShapeOf(frame.GetBody()))->SetVersion(1);
    const ZORISpecObject_var rib = frame.AddBlock("Rib", {10, 10, 10}, {0, 0, 0});
    EXPECT_EQ(frame.Update(), "");
    frame.Save(file);
    cover.Import(frame.GetBody());
    EXPECT_EQ(cover.Update(), "");
    for (const DesignedPart* part : {&frame, &cover}) UpgradeAsDesigner(part->GetBody());
    DesignedPart::SetHeight(rib, 20);
    EXPECT_EQ(frame.Update(), "");
    EXPECT_EQ(UpdateAndRead(cover), "");
    EXPECT_NEAR(cover.GetVolume(), 2000, 1e-6);
  }
  // The source is of version 1 again, while the import stays in version 2.
  DesignedPart frame(file);
  for (const bool isActive : {true, true, false, true}) {
    DesignedPart::SetActive(frame.GetBody(), isActive);
    EXPECT_EQ(frame.Update(), "");
    EXPECT_NE(UpdateAndRead(cover).find("Upgrade the functional bodies"), std::string::npos);
    EXPECT_TRUE(cover.IsUpToDate());
    EXPECT_NEAR(cover.GetVolume(), 2000, 1e-6);
  }
  UpgradeAsDesigner(frame.GetBody());
  EXPECT_EQ(frame.Update(), "");
  EXPECT_EQ(UpdateAndRead(cover), "");
  EXPECT_NEAR(cover.GetVolume(), 1000, 1e-6);
}
