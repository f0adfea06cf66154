// Parts that import from each other: what would close a circle is refused, with a reason that helps.
#include <gtest/gtest.h>
#include <algorithm>
#include <functional>

#include "Ancestors.h"
#include "DesignedAssembly.h"
#include "ReasonOf.h"
#include "ScratchFolder.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportServices.h"
#include "ZORIBRepAccess.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfFeaturization.h"

namespace {

// A frame with a rib in a set, and a cover that imports this set.
class Circles : public testing::Test {
 protected:
  Circles() {
    m_frame.AddBlock("Bar", {10, 10, 10}, {0, 50, 0});
    m_frame.AddBlock("Rib", {10, 10, 10}, {0, 0, 0}, operand::Added, m_set);
    m_cover.AddBlock("Sheet", {10, 10, 10}, {0, 0, 50});
    m_frame.Save(File("Frame"));
    m_cover.Save(File("Cover"));
    Update();
    m_cover.Import(m_set);
    Update();
  }

  std::string File(const char* name) const { return m_folder / name; }
  void Update() {
    EXPECT_EQ(m_frame.Update(), "");
    EXPECT_EQ(m_cover.Update(), "");
  }
  // Whether the step is refused with a message that has all these words.
  static bool IsRefused(const std::function<void()>& step, std::initializer_list<const char*> words) {
    const std::string reason = ReasonOf(step);
    return std::ranges::all_of(words, [&](const char* word) { return reason.find(word) != reason.npos; });
  }

  const ScratchFolder m_folder;
  DesignedPart m_frame, m_cover;
  const ZORISpecObject_var m_set = m_frame.AddSet();
};

// The cover imports m_set. So no import that follows the cover's body may come into m_set, nor one that
// follows m_set itself.
TEST_F(Circles, AreRefusedWithBothEndsAndWhatHelps) {
  const DesignedAssembly hall;
  const ZORIProduct_var frame = hall.Add(m_frame, {0, 0, 0}), cover = hall.Add(m_cover, {0, 0, 9});
  const ZORISpecObject_var beside = m_frame.AddSet();
  m_frame.Import(m_cover.GetBody(), beside);
  const struct {
    const char* what;
    std::function<void()> step;
    std::initializer_list<const char*> words;
  } cases[] = {
      {"imported", [&] { m_frame.Import(m_cover.GetBody(), m_set); }, {"(Frame)", "(Cover)", "without link"}},
      {"through an assembly",
       [&] { DesignedAssembly::Import(cover, m_cover.GetBody(), frame, m_set); },
       {"(Frame)", "(Cover)", "without link"}},
      {"moved with its set", [&] { m_frame.MoveInto(m_set, beside); }, {"another place"}},
      {"copied with its set", [&] { m_frame.Copy({beside}, m_set); }, {"another place"}},
      {"taken into the set itself, which is worked in",
       [&] {
         TrevalonBasicServices::SetCurrentFeature(m_set, nullptr);
         m_frame.CopyAsResult({m_set});
       },
       {"cycle"}},
  };
  for (const auto& [what, step, words] : cases) EXPECT_TRUE(IsRefused(step, words)) << what;
  Update();
  EXPECT_NEAR(m_frame.GetVolume(), 3000, 1e-6);
  EXPECT_NEAR(m_cover.GetVolume(), 2000, 1e-6);
}

TEST_F(Circles, AreNoneWithoutLink) {
  m_frame.Import(m_cover.GetBody(), m_set, false);
  EXPECT_NEAR(m_frame.GetVolume(), 2000, 1e-6);
  Update();
  EXPECT_NEAR(m_frame.GetVolume(), 3000, 1e-6);
}

// The set holds imports of itself. They have no link, so they keep the shape that the set had.
TEST_F(Circles, AreNoneWhenASetHoldsWhatItOnceWas) {
  DesignedPart::SetHeight(m_frame.Find("Rib"), 20);
  m_frame.Import(m_set, m_frame.AddSet(m_set), false);
  m_frame.CopyAsResult({m_set}, m_set, false);
  DesignedPart::SetCorner(m_frame.Find("Rib"), {0, 0, 100});
  Update();
  EXPECT_NEAR(m_frame.GetVolume(), 5000, 1e-6);
}

// The set holds an import of the first body, and the cover imports this set. So the import can't follow the
// second body instead, which imports the cover.
TEST_F(Circles, AreSeenBehindAnotherSource) {
  const ZORISpecObject_var first = m_frame.AddBody(), second = m_frame.AddBody();
  m_frame.AddBlock("Foot", {10, 10, 10}, {0, 0, -10}, operand::Added, first);
  const ZORISpecObject_var import = m_frame.Import(first, m_set);
  m_frame.Import(m_cover.GetBody(), second);
  Update();
  EXPECT_EQ(ZORIMmiInternalCopyWithLinkEdition_var(import)->ReplaceInput(second, FALSE), E_FAIL);
}

// The cover imports the set, so a face of the cover can't come into this set. Nor can the bulb of a lamp need
// a face of the cover while the cover imports the bulb: they would wait for each other.
TEST_F(Circles, MayNotRunThroughAFace) {
  const auto take = [](const DesignedPart& from, const Triple& middle, const ZORISpecObject_var& target) {
    ZORISpecObject_var face;
    TrevalonImportServices::ImportBRepAccess(from.Pick(2, middle), target, &face.Receive());
    return face;
  };
  EXPECT_FALSE(take(m_cover, {5, 5, 60}, m_set));
  DesignedPart lamp;
  const ZORISpecObject_var bulb = lamp.AddBlock("Bulb", {10, 10, 10}, {0, 0, 40});
  const ZORISpecObject_var face = take(m_cover, {5, 5, 60}, lamp.GetBody());
  ASSERT_TRUE(face);
  DesignedPart::SetNeeded(bulb, face);
  EXPECT_EQ(lamp.Update(), "");
  EXPECT_TRUE(IsRefused([&] { m_cover.Import(bulb); }, {"cycle"}));
  DesignedPart::SetNeeded(bulb, nullptr);
  m_cover.Import(bulb);
  EXPECT_TRUE(IsRefused([&] { DesignedPart::SetNeeded(bulb, face); }, {"cycle"}));
}

// The set's chamfer needs the whole solid of the lever's first body. So this body can't import the set, nor
// the import of the set in the second body.
TEST_F(Circles, MayNotRunThroughAChamfer) {
  DesignedPart lever(DressedBody);
  const ZORISpecObject_var set = lever.AddSet(), beside = lever.AddBody(DressedBody);
  lever.AddBlock("Arm", {50, 10, 10}, {0, 0, 0}, operand::Added, set);
  EXPECT_EQ(lever.Update(), "");
  DesignedPart::MoveInto(set, lever.AddChamfer("Rim", lever.Pick(1, {25, 0, 10}), 2));
  EXPECT_EQ(lever.Update(), "");
  const ZORISpecObject_var import = lever.Import(set, beside);
  for (const ZORISpecObject_var& source : {set, import})
    EXPECT_TRUE(IsRefused([&] { lever.Import(source); }, {"cycle"})) << testing::PrintToString(source);
  EXPECT_EQ(lever.Update(), "");
  EXPECT_NEAR(lever.GetVolume(beside), 4900, 1e-6);
}

// The lever's first body holds the set, and also imports what comes from this set. With a chamfer in it, the
// set would need the whole solid of this body.
TEST_F(Circles, MayNotBeClosedByAChamferThatMoves) {
  // What the first body imports: an import of the set, a modifier of such an import, an import of the
  // published set or of the set around it, or an import of the set in another body of the lever.
  enum Way { Directly, Modified, Published, AroundIt, InItsPart };
  for (const Way way : {Directly, Modified, Published, AroundIt, InItsPart}) {
    SCOPED_TRACE(way);
    DesignedPart lever(DressedBody), guard(DressedBody);
    const ZORISpecObject_var around = lever.AddSet(), set = lever.AddSet(around), beside = lever.AddSet();
    lever.AddBlock("Arm", {50, 10, 10}, {0, 0, 0}, operand::Added, set);
    EXPECT_EQ(lever.Update(), "");
    if (way == Published) DesignedPart::Publish(set, "Arms");
    ZORISpecObject_var copy = way == InItsPart ? lever.Import(set, lever.AddBody(DressedBody))
                                               : guard.Import(way == AroundIt ? around : set);
    if (way == Modified) {
      const ZORISpecObject_var cover = guard.AddModifier("Cover", {50, 10, 10}, {0, 0, 0});
      DesignedPart::Modify(copy, cover);
      copy = cover;
    }
    lever.Import(copy);
    const ZORISpecObject_var rim = lever.AddChamfer("Rim", lever.Pick(1, {25, 0, 10}), 2);
    EXPECT_TRUE(IsRefused([&] { DesignedPart::MoveInto(set, rim); }, {"\"Rim\"", "another place"}));
    EXPECT_TRUE(IsRefused([&] { lever.Copy({rim}, set); }, {"\"Rim\"", "another place"}));
    DesignedPart::MoveInto(beside, rim);
    EXPECT_EQ(guard.Update() + lever.Update() + guard.Update(), "");
    EXPECT_TRUE(lever.IsUpToDate() && guard.IsUpToDate());
    EXPECT_NEAR(lever.GetVolume(), 4900, 1e-6);
    EXPECT_NEAR(guard.GetVolume(), way == InItsPart ? 0 : 5000, 1e-6);
  }
}

// While a modifier is off, it gives the shape of what it modifies. So this shape mustn't come from the
// modifier.
TEST_F(Circles, MayNotRunThroughAModifier) {
  const ZORISpecObject_var cap = m_cover.AddModifier("Cap", {10, 10, 20}, {0, 0, 0});
  const ZORISpecObject_var copy = m_cover.Import(m_frame.Import(cap)), rib = m_cover.Import(m_set);
  EXPECT_TRUE(IsRefused([&] { DesignedPart::Modify(copy, cap); }, {"\"Cap\"", "cycle"}));
  DesignedPart::Modify(rib, cap);
  EXPECT_TRUE(IsRefused([&] { m_frame.Import(cap, m_set); }, {"Cap (Cover)", "cycle"}));
  Update();
  Update();
  EXPECT_TRUE(m_frame.IsUpToDate() && m_cover.IsUpToDate());
}

// The lever's first body imports the body `pad`. A set with chamfers may still move from the first body into
// `pad`, as chamfers cut the solid of the body that they lie in. The move is refused only while a tag in the
// set needs a face of the first body's solid: then both bodies would need each other.
TEST_F(Circles, AreNoneWhereAMovedChamferOnceStarted) {
  DesignedPart lever(DressedBody);
  const ZORISpecObject_var pad = lever.AddBody(DressedBody), set = lever.AddSet();
  lever.AddBlock("Pad", {10, 10, 10}, {0, 50, 0}, operand::Added, pad);
  lever.AddBlock("Arm", {50, 10, 10}, {0, 0, 0}, operand::Added, set);
  EXPECT_EQ(lever.Update(), "");
  DesignedPart::MoveInto(set, lever.AddChamfer("Rim", lever.Pick(1, {25, 0, 10}), 2));
  EXPECT_EQ(lever.Update(), "");
  DesignedPart::MoveInto(set, lever.AddChamfer("Lip", lever.Pick(1, {25, 0, 8}), 0.5));
  lever.Import(pad);
  const ZORISpecObject_var tag = lever.AddBlock("Tag", {10, 10, 10}, {0, 90, 0}, operand::Added, set);
  EXPECT_EQ(lever.Update(), "");
  DesignedPart::Keep(lever.Pick(2, {25, 5, 0}), MfRelimitedFeaturization, tag);
  EXPECT_TRUE(IsRefused([&] { DesignedPart::MoveInto(pad, set); }, {"need each other"}));
  DesignedPart::SetNeeded(tag, nullptr);
  DesignedPart::MoveInto(pad, set);
  EXPECT_EQ(lever.Update(), "");
  EXPECT_NEAR(lever.GetVolume(pad), 6895.58, 0.01);
  EXPECT_NEAR(lever.GetVolume(), 6895.58, 0.01);
}

// The note needs an edge that a chamfer has made in the lever's first body, and is copied into this body. The
// chamfer cuts the whole solid, so the copy and the chamfer need each other.
TEST_F(Circles, LeaveNoFailureBehindOnceTheyAreGone) {
  DesignedPart lever(DressedBody);
  const ZORISpecObject_var set = lever.AddSet();
  const ZORISpecObject_var note =
      lever.AddBlock("Note", {5, 5, 5}, {0, 0, 0}, operand::Added, lever.AddBody());
  lever.AddBlock("Arm", {50, 10, 10}, {0, 0, 0}, operand::Added, set);
  EXPECT_EQ(lever.Update(), "");
  DesignedPart::MoveInto(set, lever.AddChamfer("Rim", lever.Pick(1, {25, 0, 10}), 2));
  EXPECT_EQ(lever.Update(), "");
  DesignedPart::Keep(lever.Pick(1, {25, 0, 8}), MfFunctionalFeaturization, note);
  EXPECT_EQ(lever.Update(), "");
  const ZORISpecObject_var copy = lever.Copy({note}, lever.GetBody()).at(0);
  EXPECT_NE(lever.Update().find("need each other"), std::string::npos);
  DesignedPart::Remove(copy);
  EXPECT_EQ(lever.Update(), "");
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(lever.GetPart(), TRUE));
}

// The gate imports a hinge. Until the hinge is open, too, nobody knows whether it imports the frame.
TEST_F(Circles, CantBeRuledOutWhileASourceIsntLoaded) {
  {
    DesignedPart hinge, gate;
    hinge.AddBlock("Plate", {10, 10, 10}, {0, 100, 0});
    EXPECT_EQ(hinge.Update(), "");
    hinge.Save(File("Hinge"));
    gate.Import(hinge.GetBody());
    EXPECT_EQ(gate.Update(), "");
    gate.Save(File("Gate"));
  }
  const DesignedPart gate(File("Gate"));
  const auto take = [&] { m_frame.Import(gate.GetBody()); };
  EXPECT_TRUE(IsRefused(take, {"\"Hinge\"", "(Gate)", "cut the link"}));
  const DesignedPart hinge(File("Hinge"));
  take();
  Update();
  EXPECT_NEAR(m_frame.GetVolume(), 3000, 1e-6);
}

// While a source isn't loaded, nobody can rule out that a new link closes a circle. But imports that are
// moved or copied only keep their old links.
TEST_F(Circles, DontHoldUpImportsThatMoveWhileASourceIsntLoaded) {
  const ZORISpecObject_var import = m_frame.Import(m_cover.GetBody());
  const ZORISpecObject_var second = m_frame.AddBody();
  {
    DesignedPart hinge;
    hinge.AddBlock("Plate", {10, 10, 10}, {0, 100, 0});
    hinge.Save(File("Hinge"));
    EXPECT_EQ(hinge.Update(), "");
    m_cover.Import(hinge.GetBody());
    Update();
  }
  EXPECT_EQ(ZORIFunctionalPartManagement_var(m_frame.GetPart())
                ->ChangePosition(import, FatherOf(second), ZORMbiPositionForInsertion_Default),
            S_OK);
  m_frame.Copy({import}, m_frame.AddBody());
  Update();
  EXPECT_NEAR(m_frame.GetVolume(), 2000, 1e-6);
  EXPECT_NEAR(m_frame.GetVolume(second), 3000, 1e-6);
  EXPECT_NEAR(m_frame.GetVolume(m_frame.ListBodies().back()), 3000, 1e-6);
}

}  // namespace
