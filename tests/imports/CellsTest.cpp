// A face that was picked elsewhere becomes a feature of the part, and follows its source.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "ScratchFolder.h"
#include "TrevalonBasicServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportServices.h"
#include "ZORBody.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORIDescendants.h"
#include "ZORLastError.h"
#include "ZORMfGNServices.h"

namespace {

// Checks that a feature comes back exactly when the code tells success, so callers need to look at
// the result alone. A refused import gives a null one.
ZORISpecObject_var ImportFace(const ZORHandle<ZORIBRepAccess>& picked, const ZORISpecObject_var& target) {
  ZORISpecObject_var imported;
  const HRESULT code = TrevalonImportServices::ImportBRepAccess(picked, target, &imported.Receive());
  EXPECT_EQ(Succeeded(code), static_cast<bool>(imported));
  return imported;
}

// Measures the whole body that the face stands in, so the height is that of its centre of mass and
// the area is the sum of its pieces. The ASSERT leaves just this function: the calling test goes
// on after a face without a shape.
void ExpectLevel(const ZORISpecObject_var& face, double height, double area) {
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(face, nullptr, 0));
  ASSERT_TRUE(body && body->GetShape());
  const modeler::Mass mass = modeler::Measure(*body->GetShape());
  EXPECT_NEAR(mass.centre.z, height, 1e-9);
  EXPECT_NEAR(mass.area, area, 1e-9);
}

// The list counts from 1, so its size is the index of the last child. The part must have at least
// one child.
ZORISpecObject_var LastChildOf(const ZORISpecObject_var& part) {
  ZORListValZORISpecObject_var children;
  ZORIDescendants_var(part)->GetDirectChildren(ZORISpecObject::ClassName(), children);
  return children[children.Size()];
}

// The plate reaches from z = 0 to 10, and the boss stands on it from x = 10 to 30 and from y = 30
// to 50. So the top of the boss has its centre at (20, 40, 30) and an area of 20 * 20 = 400. With
// a boss of height h it lies at 10 + h. Most picks below find it by that centre.
class ImportedFace : public testing::Test {
 protected:
  ImportedFace() { EXPECT_EQ(m_source.Update(), ""); }

  DesignedPart m_source;
  const ZORISpecObject_var m_plate = m_source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_source.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
};

TEST_F(ImportedFace, FollowsItsSource) {
  DesignedPart other;
  const struct {
    const char* where;
    DesignedPart& part;
    ZORISpecObject_var target;
  } cases[] = {{"other body", m_source, m_source.AddBody()}, {"other document", other, other.GetBody()}};
  for (const auto& [where, part, target] : cases) {
    SCOPED_TRACE(where);
    // The case before left the boss at 25. The pick needs the top at 30 again.
    DesignedPart::SetHeight(m_boss, 20);
    EXPECT_EQ(m_source.Update(), "");
    const ZORISpecObject_var top = ImportFace(m_source.Pick(2, {20, 40, 30}), target);
    ASSERT_TRUE(top);
    ExpectLevel(top, 30, 400);
    EXPECT_EQ(part.Update(), "");
    EXPECT_TRUE(part.IsUpToDate());

    DesignedPart::SetHeight(m_boss, 25);
    // The slot cuts from y = 35 to 45 through the boss, whose top lies at 10 + 25 = 35 now. Two
    // strips of 20 * 5 remain of it, at y = 30 to 35 and 45 to 50, which makes 200.
    const ZORISpecObject_var slot = m_source.AddBlock("Slot", {100, 10, 10}, {0, 35, 30}, operand::Removed);
    EXPECT_EQ(m_source.Update(), "");
    // The update of the source rebuilds a face in the same part along with it. A face in another
    // document stays behind until that document is updated itself.
    EXPECT_EQ(part.IsUpToDate(), &part == &m_source);
    EXPECT_EQ(part.Update(), "");
    ExpectLevel(top, 35, 200);  // both pieces of the face
    // Gives the next case a whole top again, once its first update has run.
    DesignedPart::Remove(slot);
  }
}

// The imported face keeps its shape while its source is closed, and when the source has lost the face.
TEST_F(ImportedFace, StaysWhenItsSourceCantTell) {
  const ScratchFolder folder;
  const std::string sourceFile = (folder / "Source").string(), otherFile = (folder / "Other").string();
  {
    // Both parts live in this block alone, so both documents are closed when the file of the
    // importing one is opened below.
    DesignedPart source, other;
    source.AddBlock("Boss", {20, 20, 20}, {0, 0, 0});
    EXPECT_EQ(source.Update(), "");
    const ZORISpecObject_var top = ImportFace(source.Pick(2, {10, 10, 20}), other.GetBody());
    ASSERT_TRUE(top);
    EXPECT_EQ(other.Update(), "");
    source.Save(sourceFile);
    other.Save(otherFile);
  }
  DesignedPart other(otherFile);
  // The imported face was given no name to look for, but it was the last thing added to its part.
  const ZORISpecObject_var top = LastChildOf(other.GetPart());
  EXPECT_TRUE(other.IsUpToDate());
  ExpectLevel(top, 20, 400);

  DesignedPart source(sourceFile);
  // Opening the source changes nothing by itself. The import gets out of date when the source has
  // been updated with another height.
  EXPECT_TRUE(other.IsUpToDate());
  DesignedPart::SetHeight(source.Find("Boss"), 30);
  EXPECT_EQ(source.Update(), "");
  EXPECT_FALSE(other.IsUpToDate());
  EXPECT_EQ(other.Update(), "");
  ExpectLevel(top, 30, 400);

  // The cap covers the whole face, which is gone then. The top of the cap is another one.
  source.AddBlock("Cap", {20, 20, 10}, {0, 0, 30});
  EXPECT_EQ(source.Update(), "");
  // The update reports the lost face, and the check after it shows that the last good shape at 30
  // is kept.
  EXPECT_NE(other.Update(), "");
  ExpectLevel(top, 30, 400);
}

TEST_F(ImportedFace, TellsWhereItWasOnceItIsGone) {
  ZORIAlias_var(m_source.GetBody())->SetAlias("Housing");
  // This one pick serves twice: for an import while the boss exists, and for another try after it
  // was removed.
  const ZORHandle<ZORIBRepAccess> top = m_source.Pick(2, {20, 40, 30});
  DesignedPart other;
  ImportFace(top, other.GetBody());
  DesignedPart::Remove(m_boss);
  EXPECT_EQ(m_source.Update(), "");
  const std::string updated = other.Update();
  EXPECT_FALSE(ImportFace(top, other.GetBody()));
  const auto refused = ZORLastError::Of(E_FAIL);
  ASSERT_TRUE(refused);
  // The reason must reach the user on both ways, from the update of the existing import and from
  // the refusal of a new one. Both texts name the body by its alias.
  for (const std::string& told : {updated, std::string(refused->GetNLSMessage().GetText())})
    EXPECT_NE(told.find("is gone from \"Housing\""), std::string::npos) << told;
}

TEST_F(ImportedFace, FollowsNothingAsADatum) {
  ZORISpecObject_var datum;
  EXPECT_EQ(TrevalonGeometryServices::Datumize(m_source.Pick(2, {20, 40, 30}), &datum.Receive(),
                                               ZORIFunctionalServices::Datumize_Copy, nullptr, FALSE),
            S_OK);
  // Neither a higher boss (top at 40) nor a lower one (top at 35) moves the datum, which stays at
  // the 30 of its making.
  for (const double height : {30., 25.}) {
    DesignedPart::SetHeight(m_boss, height);
    EXPECT_EQ(m_source.Update(), "");
    ExpectLevel(datum, 30, 400);
  }
  DesignedPart::Remove(m_boss);
  EXPECT_EQ(m_source.Update(), "");
  ExpectLevel(datum, 30, 400);
  ZORISpecObject_var again;
  // What is a datum already is handed back itself, and S_FALSE tells that nothing was made.
  EXPECT_EQ(TrevalonGeometryServices::Datumize(
                datum, &again.Receive(), ZORIFunctionalServices::Datumize_ReplaceIfNecessary, nullptr, FALSE),
            S_FALSE);
  EXPECT_EQ(again, datum);
}

TEST_F(ImportedFace, IsThereInEachCopy) {
  DesignedPart other, third;
  const ZORISpecObject_var own = ImportFace(m_source.Pick(2, {20, 40, 30}), m_source.GetBody()),
                           linked = ImportFace(m_source.Pick(2, {20, 40, 30}), other.GetBody());
  // Each row is one way to copy a face. `follows` tells whether the copy still goes with m_boss,
  // or keeps the top at 30 that it had when it was copied.
  const struct {
    ZORISpecObject_var copy;
    bool follows;
  } copies[] = {
      {m_source.Copy({own})[0], true},
      {m_source.CopyAsResult({own})[0], true},
      {m_source.CopyAsResult({own}, {}, false)[0], false},
      {third.Copy({own})[0], false},  // copied without its source
      {third.Copy({linked})[0], true},
      {third.CopyAsResult({linked})[0], true},
      {third.CopyAsResult({linked}, {}, false)[0], false},
  };
  DesignedPart whole;  // gets the faces together with their source
  const auto together = whole.Copy({m_source.GetPart()});
  for (const double height : {20., 25.}) {
    DesignedPart::SetHeight(m_boss, height);
    // The source has to come first, as `third` takes its faces from the new result. `whole` has a
    // boss of its own, and isn't touched by m_boss.
    for (DesignedPart* const part : {&m_source, &third, &whole}) EXPECT_EQ(part->Update(), "");
    for (const auto& each : copies) {
      SCOPED_TRACE(&each - copies);
      // With a boss of 25, the copies that follow are expected at 35 and the others at 30.
      ExpectLevel(each.copy, each.follows ? 10 + height : 30, 400);
    }
  }
  DesignedPart::SetHeight(whole.Find("Boss"), 50);
  EXPECT_EQ(whole.Update(), "");
  // This face follows the boss that was copied with it: 10 + 50 = 60, while m_boss still has 25.
  ExpectLevel(together.at(1), 60, 400);

  // This copy has no source. It must survive being cut and pasted at its 30, though the top of the
  // boss lies at 35 by now.
  DesignedPart::Cut({copies[2].copy});
  const ZORISpecObject_var pasted = m_source.Paste()[0];
  EXPECT_EQ(m_source.Update(), "");
  ExpectLevel(pasted, 30, 400);
}

// A face belongs to the body that it was picked in. So its copy follows the copy of that whole body, but no
// block that was copied into another body.
TEST_F(ImportedFace, FollowsTheBlockInItsBody) {
  const ZORISpecObject_var body = m_source.GetBody(), top = ImportFace(m_source.Pick(2, {20, 40, 30}), body);
  // `beside` lies in another body together with a copy of the boss, but still leads to the first
  // body. `ofWhole` leads to the copied body, whose boss keeps its height of 20 and so its top at
  // 30.
  const ZORISpecObject_var beside = m_source.Copy({m_boss, top}, m_source.AddBody()).at(1),
                           ofWhole = m_source.Copy({body, top}).at(1);
  DesignedPart::SetHeight(m_boss, 30);
  EXPECT_EQ(m_source.Update(), "");
  ExpectLevel(top, 40, 400);
  ExpectLevel(beside, 40, 400);
  ExpectLevel(ofWhole, 30, 400);

  // The body loses its boss along with both faces. After the paste they have to find the pasted
  // boss in it, whose top lies at 10 + 50 = 60.
  DesignedPart::Cut({m_boss, top, beside});
  const std::vector<ZORISpecObject_var> pasted = m_source.Paste(body);
  DesignedPart::SetHeight(pasted.at(0), 50);
  EXPECT_EQ(m_source.Update(), "");
  for (std::size_t i = 1; i <= 2; ++i) ExpectLevel(pasted.at(i), 60, 400);
}

// Both blocks run across the whole depth of the plate and rise through its top at z = 10. They cut
// out a strip from x = 50 to 80, which has 30 * 60 = 1800. The blocks, and not the plate, tell
// this strip from the rest of the top.
TEST_F(ImportedFace, StaysBetweenItsNeighboursWhenTheseAreCopiedAlong) {
  const ZORISpecObject_var left = m_source.AddBlock("Left", {10, 60, 20}, {40, 0, 5}),
                           right = m_source.AddBlock("Right", {10, 60, 20}, {80, 0, 5});
  EXPECT_EQ(m_source.Update(), "");
  const ZORISpecObject_var body = m_source.GetBody(),
                           between = ImportFace(m_source.Pick(2, {65, 30, 10}), body);
  const auto beside = m_source.Copy({left, right, between}, m_source.AddBody()),
             again = m_source.Copy({left, right, between}, body);
  EXPECT_EQ(m_source.Update(), "");
  for (const ZORISpecObject_var& each : {between, beside[2], again[2]}) ExpectLevel(each, 10, 1800);

  // The copies in this body lie where the originals were. They would still bound the strip at x =
  // 50 when the pasted left block moves away.
  for (const ZORISpecObject_var& each : {again[0], again[1], again[2]}) DesignedPart::Remove(each);
  DesignedPart::Cut({left, right, between});
  const auto pasted = m_source.Paste(body);
  // The left block ends at x = 40 now, so the strip grows to 40 * 60 = 2400.
  DesignedPart::SetCorner(pasted[0], {30, 0, 5});
  EXPECT_EQ(m_source.Update(), "");
  ExpectLevel(pasted[2], 10, 2400);
}

// At first, the block and its copies lie at the same place, and the solid has only one top for all of them.
TEST_F(ImportedFace, GoesWithTheBlockThatWasCopiedAlong) {
  const ZORISpecObject_var top = ImportFace(m_source.Pick(2, {20, 40, 30}), m_source.GetBody());
  const ZORISpecObject_var made = DesignedPart::MakeTemplate("Template", {m_boss, top});
  const auto copies = m_source.Copy({m_boss, top}), again = m_source.Copy(copies);
  ZORListValZORBaseUnknown_var inside;
  // An instance comes as one feature, so its block and its face have to be looked up among its
  // components. The loop below tells them apart by their types.
  TrevalonBasicServices::GetAllComponents(m_source.Instantiate(made), ZORISpecObject::ClassId(), inside,
                                          FALSE, FALSE);
  struct {
    const char* what;
    ZORISpecObject_var boss, top;
  } cases[] = {{"copy", copies[0], copies[1]}, {"copy of it", again[0], again[1]}, {"instance", {}, {}}};
  for (const ZORISpecObject_var each : inside) {
    if (each->IsSubTypeOf("PrismSpecification")) cases[2].boss = each;
    if (each->IsSubTypeOf("InterPartCopy")) cases[2].top = each;
  }
  EXPECT_EQ(m_source.Update(), "");
  for (const auto& each : cases) ExpectLevel(each.top, 30, 400);

  for (int i = 0; i < 3; ++i) {
    // The corners are at x = 35, 57 and 79, so the blocks of 20 don't touch each other, and end at
    // 99 on the plate. In y they reach to 25, short of m_boss at 30. The heights of 21, 22 and 23
    // put the tops at 31, 32 and 33, which shows whose block a face follows.
    DesignedPart::SetCorner(cases[i].boss, {35. + 22 * i, 5, 10});
    DesignedPart::SetHeight(cases[i].boss, 21 + i);
  }
  // Takes away one after the other what the copies were made from. A round checks before it
  // removes, so the update after the loop is the one that runs without m_boss.
  for (const ZORISpecObject_var& gone : {made, top, m_boss}) {
    EXPECT_EQ(m_source.Update(), "");
    for (int i = 0; i < 3; ++i) {
      SCOPED_TRACE(cases[i].what);
      ExpectLevel(cases[i].top, 31 + i, 400);
    }
    DesignedPart::Remove(gone);
  }
  EXPECT_EQ(m_source.Update(), "");
}

TEST_F(ImportedFace, IsAllThatCanBeImported) {
  DesignedPart other;
  // The first argument of Pick is the dimension: 2 for a face, and 1 for an edge, here the one at
  // the foot of the boss.
  EXPECT_FALSE(ImportFace(m_source.Pick(1, {20, 30, 10}), other.GetBody())) << "an edge";
  EXPECT_EQ(other.Update(), "");
}

}  // namespace
