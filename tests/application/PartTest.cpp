// What commands find out about the functional bodies of a part, and do with them.
#include <functional>

#include "Designer.h"
#include "ZORIBRepAccess.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORMfFeaturization.h"

namespace {

// Adds the interface by which commands manage the functional bodies of a part. It is taken from
// `m_part` when a test starts, so a test that reopens its part must not go on using
// `m_management`.
class PartWithBodies : public Designer {
 protected:
  bool IsCurrent(const ZORIFunctionalBody_var& body) {
    ZORBoolean current = FALSE;
    EXPECT_EQ(m_management->IsCurrentFunctionalBody(body, current), S_OK);
    return current;
  }

  const ZORIFunctionalPartManagement_var m_management{m_part};
};

TEST_F(PartWithBodies, MakesASolidOfEach) {
  const ZORISpecObject_var lid = m_designed->AddBody();
  EXPECT_EQ(m_designed->ListBodies().size(), 2U);
  Add({100, 60, 10}, {0, 0, 0});
  Add({100, 60, 2}, {0, 0, 10}, lid);
  // This cuts from 9 to 14 in height and so reaches into both bodies, but it lies in a set of the
  // lid. Only the lid loses material: 10 * 10 * 2 = 200 of its 12000. The plate keeps its 60000.
  Remove({10, 10, 5}, {10, 10, 9}, m_designed->AddSet(lid));
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 60000, 1e-6);
  EXPECT_NEAR(m_designed->GetVolume(lid), 11800, 1e-6);

  Reopen();
  EXPECT_NEAR(Volume(), 60000, 1e-6) << "the body made first is the one to work on";
  const auto bodies = m_designed->ListBodies();
  ASSERT_EQ(bodies.size(), 2U);
  // The list was taken before the loop, so removing bodies doesn't disturb it.
  for (const ZORISpecObject_var& body : bodies) TrevalonBasicServices::RemoveFeature(body);
  EXPECT_TRUE(m_designed->ListBodies().empty());
}

TEST_F(PartWithBodies, GoesOnWithTheFirstThatIsLeft) {
  const ZORISpecObject_var dressed = m_designed->AddBody(DressedBody);
  m_designed->AddBody();
  DesignedPart::Remove(m_body);
  // The removed body was the one to work on. Its place is taken by the first that is left, not by
  // the one added last.
  EXPECT_EQ(m_designed->GetBody(), dressed);
  Add({100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(Update(), "");
  // The edge is 100 long and the chamfer takes a triangle of 2 * 2 / 2 off it, so 200 of the 60000
  // are gone.
  m_designed->AddChamfer("Rim", m_designed->Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 59800, 1e-6);

  for (const ZORISpecObject_var& body : m_designed->ListBodies()) DesignedPart::Remove(body);
  // Without a body there is nowhere to put a block. This must be an error and not silently make a
  // new body, which only happens on request below.
  EXPECT_THROW(Add({10, 10, 10}, {0, 0, 0}), std::runtime_error);
  const ZORISpecObject_var fresh = m_designed->AddBody();
  EXPECT_EQ(m_designed->GetBody(), fresh);
}

TEST_F(PartWithBodies, MarksABodyAsFailedOnlyWhileItsSolidWaitsForAFailure) {
  const ZORISpecObject_var lid = m_designed->AddBody(), plate = Add({100, 60, 10}, {0, 0, 0});
  Add({100, 60, 2}, {0, 0, 10}, lid);
  const ZORISpecObject_var knob = Add({10, 10, 10}, {45, 25, 12}, lid);
  // The knob lies in the lid but waits for the plate in the first body, which can't be built with
  // a height of -1.
  DesignedPart::SetNeeded(knob, plate);
  SetHeight(plate, -1);
  for (const bool isActive : {true, false}) {
    DesignedPart::SetActive(knob, isActive);
    EXPECT_NE(Update(), "");
    EXPECT_TRUE(ZORMbiErrorServices::HasUpdateError(m_body));
    // While the knob is active, the lid waits for the failed plate and is marked too. With the
    // knob off, nothing in the lid needs the plate, so only the first body keeps its mark.
    EXPECT_EQ(ZORMbiErrorServices::HasUpdateError(lid) != FALSE, isActive);
  }
}

// After each refused change, the part can be updated as before, and has no new specification.
TEST_F(PartWithBodies, StaysAsItIsWhenItRefusesAChange) {
  DesignedPart part(DressedBody), stranger(DressedBody);
  const ZORISpecObject_var lid = part.AddBody(), tray = part.AddBlock("Tray", {60, 30, 8}, {0, 0, 0});
  const ZORISpecObject_var cover = part.AddBlock("Cover", {60, 30, 2}, {0, 0, 8}, operand::Added, lid);
  stranger.AddBlock("Stranger", {20, 20, 20}, {0, 0, 0});
  EXPECT_EQ(part.Update() + stranger.Update(), "");
  const ZORISpecObject_var rim = part.AddChamfer("Rim", part.Pick(1, {30, 0, 8}), 2);
  // Both selections are of a wrong kind for the rim: `foreign` is an edge, but of another part,
  // and `face` is in the right part, but no edge.
  const auto foreign = stranger.Pick(1, {10, 0, 20}), face = part.Pick(2, {30, 15, 8});

  const std::pair<const char*, std::function<void()>> changes[] = {
      {"another part", [&] { DesignedPart::SetEdge(rim, foreign); }},
      {"a face", [&] { DesignedPart::SetEdge(rim, face); }},
      {"a chamfer in another part", [&] { part.AddChamfer("Second", foreign, 1); }},
      {"an operand", [&] { DesignedPart::SetOperand(tray, "Glued"); }},
      {"a block with that operand",
       [&] {
         part.AddBlock("Knob", {4, 4, 4}, {0, 0, 8}, "Glued");
       }},
      {"a set in a block", [&] { part.AddSet(tray); }},
      {"a move into a block", [&] { DesignedPart::MoveInto(tray, cover); }},
      {"the need of a block in another part",
       [&] { DesignedPart::SetNeeded(tray, stranger.Find("Stranger")); }},
      {"work in two bodies",
       [&] {
         part.WorkOn({tray, cover});
       }},
  };
  double height = 8;
  for (const auto& [what, change] : changes) {
    EXPECT_THROW(change(), std::runtime_error) << what;
    // A new height in each round gives the update real work, so a part that no longer reacts is
    // found out.
    SetHeight(tray, ++height);
    EXPECT_EQ(part.Update(), "") << what;
    // The chamfer of 2 runs along an edge of 60 and takes 2 * 2 / 2 * 60 = 120. In the first round
    // the height is 9, which gives 16200 - 120 = 16080.
    EXPECT_NEAR(part.GetVolume(), 60 * 30 * height - 60 * 2, 1e-6) << what;
    // These are the tray, the cover and the rim.
    EXPECT_EQ(part.ListSpecifications().Size(), 3) << what;
  }
}

TEST_F(PartWithBodies, TellsWhyItRefusesAChange) {
  const auto post = m_designed->AddBlock("Post", {10, 10, 40}, {0, 0, 0}), set = m_designed->AddSet();
  const auto rib = m_designed->AddBlock("Rib", {5, 5, 5}, {10, 0, 0}, operand::Added, set);
  // This selection is made before the first update on purpose. The same face is picked again after
  // it, so the two differ only in when they were picked.
  const auto early = m_designed->Pick(2, {5, 5, 0});
  const auto gone = m_designed->AddBody();
  DesignedPart::Remove(gone);
  EXPECT_EQ(Update(), "");
  const auto face = m_designed->Pick(2, {5, 5, 0}), edge = m_designed->Pick(1, {5, 0, 0}),
             corner = m_designed->Pick(0, {0, 0, 0});
  // Each text is a piece of the message that the step must give. A face and a corner are both
  // tried as the place where two elements meet, as only an edge fits there.
  const std::pair<const char*, std::function<void()>> steps[] = {
      {"update first", [&] { DesignedPart::Keep(early, MfInitialFeatureSupport, rib); }},
      {"can't have selections", [&] { DesignedPart::Keep(face, MfInitialFeatureSupport, set); }},
      {"where two elements meet", [&] { DesignedPart::Keep(face, MfFeaturizeIntersection, rib); }},
      {"where two elements meet", [&] { DesignedPart::Keep(corner, MfFeaturizeIntersection, rib); }},
      {"lies in another set", [&] { DesignedPart::MoveBefore(post, rib); }},
      {"\"Post\" makes nothing \"Removed\"", [&] { m_designed->AddSubResult(operand::Removed, post); }},
      {"\"Post\" makes nothing \"\"", [&] { m_designed->AddSubResult(nullptr, post); }},
      {"has no partial results", [&] { m_designed->AddSubResult(operand::Added, set); }},
      {"was removed", [&] { m_designed->AddSubResult(operand::Added, gone); }},
      {"has no \"Height\"", [&] { SetHeight(set, 5); }},
      {"has no \"Placement\"",
       [&] {
         Move(set, {1, 1, 1});
       }},
      {"\"Post\" is no chamfer", [&] { DesignedPart::SetEdge(post, edge); }},
      {"\"Post\" is no selection", [&] { DesignedPart::FindEdges(post); }},
      {"\"Post\" is no modifier", [&] { DesignedPart::Modify(rib, post); }},
      {"\"Post\" is no set", [&] { DesignedPart::Dissolve(post); }},
      {"\"Post\" is no functional body", [&] { m_designed->GetVolume(post); }},
      {"no such feature", [&] { SetHeight(m_designed->Find("Nobody"), 5); }},
      {"no such feature",
       [&] {
         DesignedPart::Cut({post, m_designed->Find("Nobody")});
       }},
      {"nothing to copy", [&] { DesignedPart::FillClipboard({}); }}};
  // Taken after all preparations, so a step that leaves a feature behind, even a helper, is
  // noticed.
  const int before = CountFeatures();
  for (const auto& [told, step] : steps) {
    const std::string reason = ReasonOf(step);
    EXPECT_NE(reason.find(told), std::string::npos) << told << ": " << reason;
    EXPECT_EQ(CountFeatures(), before) << told;
  }
}

TEST_F(PartWithBodies, RefusesPartialResultsAloneByName) {
  const ZORISpecObject_var boss = Add({10, 10, 10}, {0, 0, 0}), set = m_designed->AddSet();
  const ZORISpecObject_var shown = m_designed->AddSubResult(operand::Added, boss);
  EXPECT_EQ(Update(), "");
  DesignedPart other;
  // A partial result belongs to the specification that makes it and can't be taken along without
  // it. Each way must tell the name of the one that was refused.
  const std::pair<const char*, std::function<void()>> steps[] = {
      {"copy", [&] { other.Copy({shown}); }},
      {"copy as result", [&] { other.CopyAsResult({shown}); }},
      {"cut", [&] { m_designed->Cut({shown}); }},
      {"import", [&] { other.Import(shown); }},
      {"local work", [&] { m_designed->WorkOn({shown}); }}};
  for (const auto& [what, step] : steps) {
    const std::string reason = ReasonOf(step);
    EXPECT_NE(reason.find(shown->GetName().GetText()), std::string::npos) << what << ": " << reason;
  }
  // Unlike the steps above, this call reports by its return value. The error it leaves must be
  // looked at right away, before another call.
  EXPECT_EQ(m_management->ChangePosition(shown, set, ZORMbiPositionForInsertion_Inside), E_FAIL);
  EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL));
}

TEST_F(PartWithBodies, HasOneThatIsCurrent) {
  const ZORIFunctionalBody_var second = m_designed->AddBody();
  // The order covers a change to the other body, a change back, and setting the body that is
  // current already.
  for (const ZORIFunctionalBody_var& body : {m_body, second, m_body, m_body}) {
    SCOPED_TRACE(testing::PrintToString(body));
    EXPECT_EQ(m_management->SetCurrentFunctionalBody(body), S_OK);
    EXPECT_TRUE(IsCurrent(body));
    // Making one body current must take that from the other one.
    EXPECT_FALSE(IsCurrent(body == m_body ? second : m_body));
  }
  EXPECT_EQ(m_management->SetCurrentFunctionalBody(nullptr), E_FAIL);
}

TEST(Blocks, TellThatTheirProfileIsMissing) {
  DesignedPart part;
  // The height is valid, so the missing profile is the only trouble to report.
  DesignedPart::SetHeight(part.AddSpecification("PrismSpecification", "Prisms.feat", "Wedge", operand::Added),
                          5);
  EXPECT_EQ(part.Update(), "Wedge: The profile needs at least three corners.");
}

TEST(Blocks, TellWhichOfTheirSizesIsWrong) {
  const std::string side = "Block: The sides must be greater than 0.";
  const struct {
    Triple size;
    bool isMirrored;
    // One negative side turns the block inside out and is refused. Two of them cancel each other
    // out, as do one negative side and a mirroring placement. A mirror alone turns a proper block
    // inside out, and then the trouble lies in the shell and not in the sides.
    std::string trouble;
  } cases[] = {{{-10, 10, 10}, false, side},
               {{0, 10, 10}, false, side},
               {{10, -10, 10}, false, side},
               {{10, 10, 10}, true, "Block: A shell of a solid is turned inside out."},
               {{10, 10, -10}, false, "Block: The height must be greater than 0."},
               {{-10, -10, 10}, false, ""},
               {{-10, 10, 10}, true, ""}};
  for (const auto& [size, isMirrored, trouble] : cases) {
    DesignedPart part;
    const ZORISpecAttrAccess_var block(part.AddBlock("Block", size, {0, 0, 0}));
    ZORListValdouble mirror;
    // These are the directions of three axes and then the origin. Only the first axis is reversed,
    // which mirrors the block.
    for (const double each : {-1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 0}) mirror.Append(each);
    if (isMirrored) block->SetListDouble(KeyNamed(block, "Placement"), mirror);
    EXPECT_EQ(part.Update(), trouble);
    // A block in trouble leaves no solid behind, so its volume is 0.
    EXPECT_NEAR(part.GetVolume(), trouble.empty() ? 1000 : 0, 1e-6);
  }
}

}  // namespace
