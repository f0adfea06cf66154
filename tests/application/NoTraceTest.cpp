// What is refused, and what is only asked, leaves all documents as they were: nothing is late, new or to be
// saved.
#include <gtest/gtest.h>

#include <functional>

#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "FeatureTest.h"
#include "ScratchFolder.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSpecification.h"

namespace {

// Two parts of an older version, each with an import from the other one.
class NoTrace : public testing::Test {
 protected:
  // The imports run both ways without closing a circle: the gate takes the pin from the post, and
  // the post takes `m_set`, which doesn't hold the gate's import. Each save follows the last
  // update, so the tests start with documents that have nothing to be saved.
  NoTrace() {
    for (const DesignedPart* part : {&m_gate, &m_post})
      ZORIFmVersionMngt_var(CombiningShapeOf(part->GetBody()))->SetVersion(1);
    ZORIFunctionalSpecification_var(m_pin)->ForceLockChangeBehavior();
    Update();
    m_gate.Import(m_pin);
    m_import = m_post.Import(m_set);
    Update();
    m_gate.Save(m_folder / "Gate");
    m_post.Save(m_folder / "Post");
    m_gate.Save(m_folder / "Gate");  // again, to note the file of the post
  }
  // The gate comes twice because it takes from the post, which is built after the gate's first
  // turn.
  void Update() {
    for (DesignedPart* part : {&m_gate, &m_post, &m_gate}) EXPECT_EQ(part->Update(), "");
  }
  // Sums up both parts in a text that tests compare before and after a step, so a failure shows
  // which part changed and how.
  std::string State() const {
    std::string state;
    for (const DesignedPart* part : {&m_gate, &m_post}) {
      state += std::to_string(CountFeaturesOf(part->GetPart())) + " features";
      if (ZORSpecGetObjectDocument(part->GetPart())->IsDirty()) state += ", to be saved";
      if (!part->IsUpToDate()) state += ", late";
      state += "; ";
    }
    return state;
  }

  // The order of these members counts: the blocks are made in parts that must already exist, and
  // the folder is destroyed after the parts saved in it.
  const ScratchFolder m_folder;
  DesignedPart m_gate{DressedBody}, m_post{DressedBody};
  const ZORISpecObject_var m_set = m_gate.AddSet();
  const ZORISpecObject_var m_rib = m_gate.AddBlock("Rib", {30, 8, 12}, {0, 0, 0}, operand::Added, m_set);
  const ZORISpecObject_var m_cap = m_gate.AddModifier("Cap", {9, 9, 9}, {0, 0, 12});
  const ZORISpecObject_var m_pin = m_post.AddBlock("Pin", {5, 5, 20}, {50, 0, 0});
  ZORISpecObject_var m_import;
};

TEST_F(NoTrace, IsLeftByWhatIsRefused) {
  const std::string before = State();
  // If a part were to be saved from the start, a step that wrongly touches it would go unnoticed.
  EXPECT_EQ(before.find("to be saved"), std::string::npos) << before;
  // `m_import` in the post already takes from `m_set`, so bringing its result into `m_set` would
  // make the set depend on itself.
  const std::pair<const char*, std::function<void()>> steps[] = {
      {"an import that closes a circle", [&] { m_gate.Import(m_import, m_set); }},
      {"the same by a copy", [&] { m_gate.CopyAsResult({m_import}, m_set); }},
      {"an operation that no body has", [&] { DesignedPart::SetOperand(m_rib, "Bent"); }},
      {"another operation than its application wants",
       [&] { DesignedPart::SetOperand(m_pin, operand::Removed); }},
      {"a modifier of another part", [&] { DesignedPart::Modify(m_pin, m_cap); }},
      {"one that modifies itself", [&] { DesignedPart::Modify(m_cap, m_cap); }}};
  for (const auto& [what, step] : steps) {
    EXPECT_THROW(step(), std::runtime_error) << what;
    EXPECT_EQ(State(), before) << what;
  }
}

TEST_F(NoTrace, LetsLaterChangesReachAnEmptyBody) {
  DesignedPart flange(DressedBody), cover(DressedBody);
  flange.AddBlock("Plate", {100, 100, 10}, {0, 0, 0});
  EXPECT_EQ(flange.Update() + cover.Update(), "");
  const auto chamfer = flange.AddChamfer("Chamfer", flange.Pick(1, {50, 0, 10}), 3);
  EXPECT_EQ(flange.Update(), "");
  EXPECT_THROW(cover.Import(chamfer), std::runtime_error) << "without its plate";
  EXPECT_TRUE(cover.IsUpToDate());
  // The refused import must not keep later blocks from being built. The ribs lie apart, at 20 to
  // 30 and at 40 to 60, so they add up to 1000 + 2000 = 3000.
  for (const double height : {10, 20}) {
    cover.AddBlock("Rib", {10, 10, height}, {0, 0, 2 * height});
    EXPECT_EQ(cover.Update(), "");
  }
  EXPECT_NEAR(cover.GetVolume(), 3000, 1e-6);
}

TEST_F(NoTrace, IsLeftByTheQuestionWhatCanBeUpgraded) {
  const std::string before = State();
  ZORBoolean can = FALSE, must = FALSE;
  // The bodies got version 1 in the fixture, so both answers are yes. Asking must not start the
  // upgrade.
  ZORIFmUpgradeMngt_var(CombiningShapeOf(m_gate.GetBody()))->IsUpgradable(can, must);
  EXPECT_TRUE(can && must);
  EXPECT_EQ(State(), before);
}

TEST_F(NoTrace, IsLeftByAnUpdateWithoutChangesWhileASourceWasNeverSaved) {
  DesignedPart sketch(DressedBody);
  const ZORISpecObject_var peg = sketch.AddBlock("Peg", {5, 5, 5}, {0, 0, 0});
  EXPECT_EQ(sketch.Update(), "");
  m_gate.Import(peg, m_gate.AddBody(DressedBody));
  Update();
  // Saving clears the mark that the new import left, so the update below would show if it set the
  // mark again.
  m_gate.Save(m_folder / "Gate");
  const std::string before = State();
  EXPECT_EQ(m_gate.Update(), "");
  EXPECT_EQ(State(), before);
}

}  // namespace
