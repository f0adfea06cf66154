// What designers do with functional bodies of the old form, which hold no sets.
#include "PlainBody.h"

#include "Bracket.h"
#include "TrevalonChangePositionServices.h"
#include "ZORFMChangePositionInfos.h"

namespace {

class PlainBodies : public Bracket {
 protected:
  // m_plain has its own initializer, so it exists before this body runs and can already take the
  // block. Base alone gives 10 x 10 x 10 = 1000.
  PlainBodies() { m_designed->AddBlock("Base", {10, 10, 10}, {0, 0, 0}, operand::Added, m_plain); }

  // Updates first, so that the volume belongs to the current state. A failed update is reported,
  // but the volume is still read.
  double PlainVolume() {
    EXPECT_EQ(Update(), "");
    return m_designed->GetVolume(m_plain);
  }
  // The reason needs to be only a part of the message; the whole message is shown on a mismatch.
  static void ExpectRefusal(const std::string& reason, const std::function<void()>& act) {
    const std::string told = ReasonOf(act);
    EXPECT_NE(told.find(reason), std::string::npos) << told;
  }

  const ZORISpecObject_var m_plain = AddPlainBody(*m_designed);
};

TEST_F(PlainBodies, ShowAnOperandAlsoBeforeTheirFirstUpdate) {
  const ZORISpecObject_var added = m_designed->AddSubResult(operand::Added, m_plain);
  EXPECT_NEAR(PlainVolume(), 1000, 1e-6);
  // Must follow PlainVolume(), whose update computes the added result.
  EXPECT_NEAR(DesignedPart::GetVolumeOf(added), 1000, 1e-6);
}

TEST_F(PlainBodies, HideWhatIsntWorkedOn) {
  const ZORISpecObject_var instance =
      m_designed->Instantiate(DesignedPart::MakeTemplate("Template", {m_pin}), m_plain);
  // Base's 1000 and 2000 from the instance; once the instance is worked on, Base no longer counts.
  EXPECT_NEAR(PlainVolume(), 3000, 1e-6);
  m_designed->WorkOn({instance});
  EXPECT_NEAR(PlainVolume(), 2000, 1e-6);
}

TEST_F(PlainBodies, CanNotMoveIntoOthers) {
  ZORListValZORBaseUnknown_var selection;
  selection.Append(m_plain);
  ZORListValZORISpecObject_var oldBodies;
  ZORFMChangePositionInfos infos;
  EXPECT_TRUE(Failed(
      TrevalonChangePositionServices::ChangePosition(selection, m_designed->GetBody(), FALSE, oldBodies,
                                                     nullptr, ZORMbiPositionForInsertion_Inside, infos)));
  EXPECT_NE(TakeError(), "");
}

TEST_F(PlainBodies, AreFollowedByCopiesOfTheirImports) {
  DesignedPart other, third;
  const ZORISpecObject_var import = other.Import(m_plain);
  EXPECT_NEAR(PlainVolume(), 1000, 1e-6);
  EXPECT_EQ(other.Update(), "");
  third.Copy({import}, third.GetBody());
  SetHeight(Find("Base"), 20);
  EXPECT_NEAR(PlainVolume(), 2000, 1e-6);
  // The test doesn't update `other` again, so the new height of 20 must reach the copy through
  // this update alone.
  EXPECT_EQ(third.Update(), "");
  EXPECT_NEAR(third.GetVolume(), 2000, 1e-6);

  // The import follows m_plain, which would then depend on itself.
  ExpectRefusal("would close a cycle", [&] { m_designed->Copy({import}, m_plain); });
}

// Bodies of the old form hold no sets, but imports of sets.
TEST_F(PlainBodies, TakeImportsOfSets) {
  DesignedPart other;
  const ZORISpecObject_var set = other.AddSet();
  const ZORISpecObject_var rib = other.AddBlock("Rib", {10, 10, 10}, {50, 0, 0}, operand::Added, set);
  EXPECT_EQ(other.Update(), "");
  m_designed->Import(set, m_plain);
  const ZORISpecObject_var second = AddPlainBody(*m_designed);
  m_designed->Copy({m_designed->Import(set)}, second);
  // The rib stands clear of Base, so volumes add up: height 20 gives 1000 + 2000 here and 2000 in
  // the second body.
  for (const double height : {10, 20}) {
    DesignedPart::SetHeight(rib, height);
    EXPECT_EQ(other.Update(), "");
    EXPECT_NEAR(PlainVolume(), 1000 + 100 * height, 1e-6);
    // Relies on the update in PlainVolume(), as both bodies are in one document.
    EXPECT_NEAR(m_designed->GetVolume(second), 100 * height, 1e-6);
  }
}

TEST_F(PlainBodies, LeaveNoErrorBehind) {
  EXPECT_NEAR(PlainVolume(), 1000, 1e-6);
  SetHeight(Find("Base"), -1);
  EXPECT_NE(Update(), "");
  // The body goes together with the block that failed, and the next update must succeed.
  TrevalonBasicServices::RemoveFeature(m_plain);
  EXPECT_EQ(Update(), "");
  Reopen();
  EXPECT_TRUE(m_designed->IsUpToDate());
}

}  // namespace
