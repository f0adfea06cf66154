// Combining shapes that are filled operand by operand, as designers need them.

#include "DesignedPart.h"
#include "Elements.h"
#include "OwnProcess.h"
#include "ScratchFolder.h"
#include "ZORIBRepAccess.h"

namespace {

const Variables OperandByOperand{{"FM_DYNAMIC_CFS", ""}};

// An empty message from Update means success, so a failed update is reported here and not only as
// a wrong volume.
double UpdatedVolume(DesignedPart& part) {
  EXPECT_EQ(part.Update(), "");
  return part.GetVolume();
}

void AddPlate(DesignedPart& part) { part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}); }
// The slot reaches from z = -10 to 30 and so cuts through the whole plate: of its 16000 only 40 x
// 10 x 10 = 4000 meet material, which leaves 56000.
void AddSlot(DesignedPart& part) { part.AddBlock("Slot", {40, 10, 40}, {30, 5, -10}, operand::Removed); }

}  // namespace

TEST(Filling, OperandByOperandMakesTheSameSolidAlsoInAReopenedPart) {
  InOwnProcess(OperandByOperand, [] {
    const ScratchFolder folder;
    const std::string path = folder / "filling.part";
    // Whichever block comes first is saved with the part and the other is added after reopening,
    // so each operand is once the one that comes late.
    for (const auto& [first, then] : {std::pair(&AddPlate, &AddSlot), {&AddSlot, &AddPlate}}) {
      {
        // The inner block ends this part before the file is opened again.
        DesignedPart part;
        first(part);
        UpdatedVolume(part);
        part.Save(path);
      }
      DesignedPart reopened(path);
      then(reopened);
      EXPECT_NEAR(UpdatedVolume(reopened), 56000, 1e-6);
    }
  });
}

TEST(Filling, OperandByOperandLetsAnImportFollowAChamferedBodyAndItsLaterOperands) {
  InOwnProcess(OperandByOperand, [] {
    DesignedPart flange(DressedBody), housing(DressedBody);
    AddPlate(flange);
    UpdatedVolume(flange);
    flange.AddChamfer("Chamfer", flange.Pick(1, {50, 0, 10}), 2);
    UpdatedVolume(flange);
    housing.Import(flange.GetBody());
    // The chamfer of 2 runs along an edge of 100 and takes 2 x 2 / 2 x 100 = 200 from the 60000.
    EXPECT_NEAR(UpdatedVolume(housing), 59800, 1e-6);
    AddSlot(flange);
    // The flange is updated first, as the housing follows its solid. The slot starts at y = 5,
    // clear of the chamfer, so the full 4000 go.
    UpdatedVolume(flange);
    EXPECT_NEAR(UpdatedVolume(housing), 55800, 1e-6);
  });
}

TEST(Filling, OperandByOperandLetsBlocksGoToAnotherBodyAndBack) {
  InOwnProcess(OperandByOperand, [] {
    DesignedPart part;
    const ZORISpecObject_var first = part.GetBody(), second = part.AddBody();
    AddPlate(part);
    const ZORISpecObject_var boss = part.AddBlock("Boss", {10, 10, 10}, {0, 0, 10});
    // The volume is that of the body with the plate: without the boss 60000, and with its 1000
    // back again 61000.
    for (const auto& [body, volume] : {std::pair(second, 60000), {first, 61000}}) {
      DesignedPart::MoveInto(body, boss);
      EXPECT_NEAR(UpdatedVolume(part), volume, 1e-6);
    }
  });
}

TEST(Filling, OperandByOperandShowsAnOperandThatNothingFeedsYet) {
  InOwnProcess(OperandByOperand, [] {
    DesignedPart part;
    const ZORISpecObject_var added = part.AddSubResult(operand::Added);
    AddPlate(part);
    EXPECT_NEAR(UpdatedVolume(part), 60000, 1e-6);
    const ZORISpecObject_var removed = part.AddSubResult(operand::Removed);
    // Showing an operand that has no contribution yet must leave the solid alone.
    EXPECT_NEAR(UpdatedVolume(part), 60000, 1e-6);
    AddSlot(part);
    EXPECT_NEAR(UpdatedVolume(part), 56000, 1e-6);
    EXPECT_NEAR(DesignedPart::GetVolumeOf(added), 60000, 1e-6);
    // The operand shows the whole slot, 40 x 10 x 40, and not just the 4000 that it cuts from the
    // plate.
    EXPECT_NEAR(DesignedPart::GetVolumeOf(removed), 16000, 1e-6);
  });
}
