// What a designer picks on a solid and uses in specifications.
#include "Designer.h"
#include "TrevalonBRepServices.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIMfBRep.h"
#include "ZORIMfIntersectionEdge.h"
#include "ZORMfFeaturization.h"

namespace {

// A plate with a slot through it, and a boss that stands on it.
class Selections : public Designer {
 protected:
  ZORISpecObject_var m_plate = m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  ZORISpecObject_var m_boss = m_designed->AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  // The slot reaches from z = -10 to z = 30 and so goes all the way through the plate. It covers y
  // = 10 to 20 and stays clear of the boss, which starts at y = 30.
  ZORISpecObject_var m_slot = m_designed->AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);

  // The selection gives its accesses for the context, and the accesses give the cells. A selection
  // that finds nothing gives an empty vector, which the tests read as a lost face.
  static std::vector<ZORCell_var> CellsOf(const ZORISpecObject_var& selection,
                                          const ZORISpecObject_var& context = {}) {
    std::vector<ZORCell_var> cells;
    ZORListValZORBaseUnknown_var accesses, found;
    ZORIMfBRep_var(selection)->GetBRepAccesses(context, accesses);
    for (const ZORBaseUnknown_var& access : accesses) ZORIBRepAccess_var(access)->GetCells(found);
    for (const ZORBaseUnknown_var& cell : found) cells.emplace_back(dynamic_cast<ZORCell*>(cell.Get()));
    return cells;
  }
};

TEST_F(Selections, OnTheSolidThatTheirBlockShapesMarkOnlyThatBlockAsFailed) {
  EXPECT_EQ(Update(), "");
  const ZORISpecObject_var cover = m_designed->AddBlock("Cover", {5, 5, 5}, {0, 0, 10});
  // The point is the middle of the boss's top: 10 + 20 / 2, 30 + 20 / 2 and 10 + 20. Cover belongs
  // to the solid and now also needs a face of that solid, so neither can be updated before the
  // other.
  DesignedPart::Keep(m_designed->Pick(2, {20, 40, 30}), MfRelimitedFeaturization, cover);
  EXPECT_EQ(
      Update(),
      "\"Cover\" in \"MainFunctionalSetSolid.1\" can't be computed:\nThese elements need each other to be "
      "updated: MainFunctionalSetSolid.1, Cover. Remove one of their links.");
  // The solid is part of the loop too, but the error may be marked on Cover alone.
  for (const ZORISpecObject_var& each : m_designed->ListSpecifications()) {
    EXPECT_EQ(ZORMbiErrorServices::HasUpdateError(each) != FALSE, each == cover) << each->GetName().GetText();
  }
}

// The picked face is lost while its block lies in another body. Once the block is back, each import copies
// the face anew.
TEST_F(Selections, OnAnImportOfAnImportComeBackWithTheirBlock) {
  DesignedPart next, last;
  const ZORISpecObject_var elsewhere = m_designed->AddBody();
  m_designed->AddBlock("Shim", {1, 1, 1}, {0, 0, 90}, operand::Added, elsewhere);
  const auto update = [&] {
    // The order follows the imports: the source first, then the part that imports it, then the
    // import of that import. In another order a part would be updated from an old body.
    for (DesignedPart* part : {m_designed.get(), &next, &last}) EXPECT_EQ(part->Update(), "");
  };
  EXPECT_EQ(Update(), "");
  next.Import(m_body);
  // The last part imports this body, so it gets its shape first.
  EXPECT_EQ(next.Update(), "");
  last.Import(next.GetBody());
  const ZORISpecObject_var note =
      last.AddBlock("Note", {1, 1, 1}, {0, 0, 90}, operand::Added, last.AddBody());
  update();
  const ZORISpecObject_var top =
      DesignedPart::Keep(last.Pick(2, {20, 40, 30}), MfFunctionalFeaturization, note);
  // The note must not need the face any more, as the updates below have to pass without error even
  // while the face is lost.
  DesignedPart::SetNeeded(note, nullptr);
  // In the first round the boss leaves the imported body and no face is found. In the second round
  // it returns, and exactly one face is found.
  for (const auto& [body, faces] : {std::pair(elsewhere, 0U), {ZORISpecObject_var(m_body), 1U}}) {
    DesignedPart::MoveInto(body, m_boss);
    update();
    EXPECT_EQ(CellsOf(top, last.GetBody()).size(), faces);
  }
}

// The length of an edge, and the height at which it starts. Both are 0 unless exactly one edge is found.
struct FoundEdge {
  double length = 0, height = 0;
  // Lengths and heights are compared exactly, without tolerance.
  bool operator==(const FoundEdge&) const = default;
};

class PickedEdge : public Selections {
 protected:
  static FoundEdge FindEdge(const ZORISpecObject_var& edge) {
    const auto edges = DesignedPart::FindEdges(edge);
    // IsSolved has to agree with what is found: an edge counts as solved exactly when at least one
    // piece of it is there.
    EXPECT_EQ(ZORIMfBRep_var(edge)->IsSolved({}), edges.empty() ? FALSE : TRUE);
    if (edges.size() != 1) return {};
    const auto& [start, end] = edges.front();
    // The height is read at the start only, which is enough for the level edges of these tests.
    return {std::hypot(end.x - start.x, end.y - start.y, end.z - start.z), start.z};
  }
};

// The cover keeps the edge where the boss stands on the plate. The edge follows the plate, and is missing
// while the boss is off.
TEST_F(PickedEdge, LivesOnInAnotherSpecification) {
  EXPECT_EQ(Update(), "");
  // The plate has 60000 and the boss 8000. The slot takes 40 * 10 * 10 = 4000 out of the plate.
  EXPECT_NEAR(Volume(), 64000, 1e-6);
  // This is the middle of the boss's lower front edge, which runs from x = 10 to x = 30 at y = 30
  // and is 20 long.
  const ZORIBRepAccess_var picked = m_designed->Pick(1, {20, 30, 10});
  const ZORISpecObject_var cover = m_designed->AddBlock("Cover", {5, 5, 5}, {0, 0, 10});
  ZORISpecObject_var edge = DesignedPart::Keep(picked, MfFeaturizeIntersection, cover);

  ZORListValZORISpecObject_var operands;
  ZORIMfIntersectionEdge_var(edge)->GetAllInit(0, operands);
  // The edge is held as the intersection of two blocks. Their order isn't fixed here, so both are
  // just looked up.
  ASSERT_EQ(operands.Size(), 2);
  EXPECT_TRUE(operands.Locate(m_boss) && operands.Locate(m_plate));

  ZORISpecObject_var first;
  EXPECT_EQ(TrevalonBRepServices::SearchFirstFuncSpec(m_body, picked, &first.Receive()), S_OK);
  // Boss and plate both border the edge. The plate, which was added first, is the answer.
  EXPECT_EQ(first, m_plate);

  // The lambda captures the edge by reference, so it goes on working when the edge is assigned
  // anew after reopening.
  const auto expect = [&](const FoundEdge& found) {
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(FindEdge(edge), found);
  };
  expect({20, 10});
  const int before = cover->GetUpdateStamp();
  // The boss still starts at z = 10, so 2 of it now lie inside the plate and the edge moves up to
  // 12. Cover holds the edge, so its update stamp must change.
  SetHeight(m_plate, 12);
  expect({20, 12});
  EXPECT_NE(cover->GetUpdateStamp(), before);
  SetOperand(m_boss, operand::Removed);
  // The boss now cuts a pocket from z = 10 up through the plate's top at 12. Its front side meets
  // the top along the same 20 as before.
  expect({20, 12});
  DesignedPart::SetActive(m_boss, false);
  expect({});
  DesignedPart::SetActive(m_boss, true);
  expect({20, 12});

  // From here on the specifications are looked up by name. The edge is found among the components
  // of Cover as the one that is a ZORIMfBRep.
  Reopen();
  ZORListValZORISpecObject_var components;
  Find("Cover")->ListComponents(components);
  for (const ZORISpecObject_var& component : components) {
    if (ZORIMfBRep_var(component)) edge = component;
  }
  expect({20, 12});
  SetHeight(Find("Plate"), 10);
  expect({20, 10});
}

TEST_F(PickedEdge, RunsTheSameWayAfterReopening) {
  EXPECT_EQ(Update(), "");
  const ZORISpecObject_var user =
      m_designed->AddBlock("User", {5, 5, 5}, {0, 0, 100}, operand::Added, m_designed->AddBody());
  // One edge runs along x and one along y, both on the plate's top.
  for (const Triple& middle : {Triple{50, 0, 10}, {0, 30, 10}}) {
    DesignedPart::Keep(m_designed->Pick(1, middle), MfRelimitedFeaturization, user);
  }
  // User is looked up anew in each call, so the lambda also works on the reopened part.
  const auto starts = [&] {
    std::vector<std::array<double, 3>> found;
    ZORListValZORISpecObject_var components;
    Find("User")->ListComponents(components);
    for (const ZORISpecObject_var& component : components) {
      if (!ZORIMfBRep_var(component)) continue;
      for (const auto& [start, end] : DesignedPart::FindEdges(component)) {
        found.push_back({start.x, start.y, start.z});
      }
    }
    return found;
  };
  const auto before = starts();
  // Without this check, two empty lists would pass as equal below.
  EXPECT_EQ(before.size(), 2U);
  Reopen();
  // Equal lists mean the same starts in the same order. An edge that ran the other way would begin
  // at its other end.
  EXPECT_EQ(starts(), before);
}

// A groove splits the top of the plate. One selection keeps the whole face, the other one only the piece that
// was picked. The numbers are the areas of what they find.
TEST_F(Selections, OnASplitFaceMeanAllPiecesOrOne) {
  const ZORISpecObject_var groove = m_designed->AddBlock("Groove", {10, 60, 5}, {35, 0, 5}, operand::Removed);
  EXPECT_EQ(Update(), "");
  // The point lies left of the groove, which starts at x = 35.
  const ZORIBRepAccess_var picked = m_designed->Pick(2, {17, 30, 10});
  // User lies in a body of its own. Inside the solid it would end in the loop that the first test
  // expects.
  const ZORISpecObject_var user =
      m_designed->AddBlock("User", {5, 5, 5}, {0, 0, 100}, operand::Added, m_designed->AddBody());
  const ZORISpecObject_var all = DesignedPart::Keep(picked, MfFunctionalFeaturization, user);
  const ZORISpecObject_var one = DesignedPart::Keep(picked, MfRelimitedFeaturization, user);
  ZORISpecObject_var solid;
  // The support of the one piece is the solid. Both selections are then looked up in it, so their
  // areas can be compared.
  ZORIMfBRep_var(one)->GetSupport(solid.Receive());

  const auto areas = [&](const ZORISpecObject_var& selection) {
    std::vector<int> found;
    for (const ZORCell_var& cell : CellsOf(selection, solid)) {
      found.push_back(static_cast<int>(std::lround(static_cast<ZORFace&>(*cell).GetShape()->moments.area)));
    }
    // Sorting makes the comparison independent of the order in which the pieces are found.
    std::ranges::sort(found);
    return found;
  };
  using Areas = std::vector<int>;
  const auto expect = [&](const Areas& ofAll, const Areas& ofOne) {
    EXPECT_EQ(Update(), "");
    EXPECT_EQ(areas(all), ofAll);
    EXPECT_EQ(areas(one), ofOne);
  };
  // The groove covers x = 35 to 45. On the left, 35 * 60 less the boss's 400 gives 1700. On the
  // right, 55 * 60 less the slot's 400 gives 2900.
  expect({1700, 2900}, {1700});
  DesignedPart::SetCorner(groove, {40, 0, 5});
  // With the groove at x = 40 to 50, the pieces are 40 * 60 - 400 = 2000 and 50 * 60 - 400 = 2600.
  // The single piece stays the left one.
  expect({2000, 2600}, {2000});
  DesignedPart::SetActive(groove, false);
  // Without the groove the top is whole again: 6000 - 400 - 400. Both selections then find the
  // same face.
  expect({5200}, {5200});
}

}  // namespace
