// Documents of an earlier version, as designers have them: `documents` beside this file. "Housing" is a
// grooved plate with a chamfer on one piece of its front edge; a pick on one piece of its top is kept, too.
// "Shelf" imports the body of "Housing", its plate alone, and "Peg" through the assembly "Room". "Drilled" is
// a plate with a modifier that drills in place of a hole. "Stand" imports its own post, and "Crate", which
// has had another name before. In "Screen", the first body has a hidden import of the second one, a rod.
#include <gtest/gtest.h>

#include "DesignedAssembly.h"
#include "KeyNamed.h"
#include "ReasonOf.h"
#include "ZOREnvironment.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIMfBRep.h"

namespace {

std::string PathOf(const char* document) {
  ZORUnicodeString path;
  ZORGetFilePathFromOfficialVariable("ZORInstallPath", ("documents/" + std::string(document)).c_str(), path);
  return path.ConvertToChar();
}

void ExpectVolumes(const DesignedPart& part, std::initializer_list<double> expected) {
  const std::vector<ZORISpecObject_var> bodies = part.ListBodies();
  ASSERT_EQ(bodies.size(), expected.size());
  for (int i = 0; const double volume : expected) EXPECT_NEAR(part.GetVolume(bodies[i++]), volume, 1e-3);
}

double AreaOf(const ZORISpecObject_var& pick, const DesignedPart& part) {
  ZORListValZORBaseUnknown_var accesses, cells;
  ZORIMfBRep_var(pick)->GetBRepAccesses(part.GetBody(), accesses);
  for (const ZORIBRepAccess_var access : accesses) access->GetCells(cells);
  double area = 0;
  for (const ZORBaseUnknown_var& cell : cells)
    area += dynamic_cast<const ZORFace&>(*cell).GetShape()->moments.area;
  return area;
}

TEST(StoredDocuments, StayAsTheyAreAndFollow) {
  constexpr double Board = 100 * 60 * 5, Chamfer = 54 * 2 * 2 / 2;
  DesignedPart housing(PathOf("Housing")), shelf(PathOf("Shelf")), peg(PathOf("Peg"));
  const DesignedAssembly room(PathOf("Room"));
  for (DesignedPart* part : {&housing, &peg, &shelf}) EXPECT_TRUE(part->IsUpToDate());
  ExpectVolumes(shelf, {Board + 80 * 40 * 12 - 6 * 40 * 4 - Chamfer, 80 * 40 * 12, 4 * 4 * 9});

  DesignedPart::SetHeight(housing.Find("Plate"), 14);
  DesignedPart::SetHeight(housing.Find("Groove"), 6);
  DesignedPart::SetHeight(peg.Find("Peg"), 10);
  for (DesignedPart* part : {&housing, &peg, &shelf}) EXPECT_EQ(part->Update(), "");
  ExpectVolumes(shelf, {Board + 80 * 40 * 14 - 6 * 40 * 6 - Chamfer, 80 * 40 * 14, 4 * 4 * 10});

  const ZORISpecAttrAccess_var notes(housing.Find("Notes"));
  ZORISpecObject_var pick;
  notes->GetSpecObject(KeyNamed(notes, "Needs"), 0, pick.Receive());
  EXPECT_NEAR(AreaOf(pick, housing), 20 * 40, 1e-6);
}

TEST(StoredDocuments, KnowWhichNamesTheirSourcesHaveHad) {
  constexpr double Post = 10 * 10 * 50, Base = 200 * 100 * 5;
  DesignedPart crate(PathOf("Crate")), stand(PathOf("Stand"));
  EXPECT_TRUE(stand.IsUpToDate());
  ExpectVolumes(stand, {Post, Base + Post + 40 * 30 * 20});

  DesignedPart::SetHeight(crate.Find("Crate"), 30);
  for (DesignedPart* part : {&crate, &stand}) EXPECT_EQ(part->Update(), "");
  ExpectVolumes(stand, {Post, Base + Post + 40 * 30 * 30});
}

TEST(StoredDocuments, KeepWhatTheirModifiersDrill) {
  constexpr double Plate = 50 * 50 * 10, Drill = 5 * 5;
  for (const auto& [chosen, volume] : {std::pair(operand::Drilled, Plate - Drill * 5),
                                       {operand::Removed, Plate - Drill * 5},
                                       {operand::Added, Plate + Drill * 10}}) {
    SCOPED_TRACE(chosen);
    DesignedPart part(PathOf("Drilled"));
    const ZORISpecObject_var drill = part.Find("Drill");
    DesignedPart::SetHeight(drill, 15);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), Plate - Drill * 5, 1e-6);
    DesignedPart::SetOperand(drill, chosen);
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
    DesignedPart::SetActive(drill, false);  // the hole comes back
    EXPECT_EQ(part.Update(), "");
    EXPECT_NEAR(part.GetVolume(), Plate - 10 * 10 * 10, 1e-6);
  }
}

TEST(StoredDocuments, HiddenImportsFollow) {
  constexpr double Panel = 60 * 40 * 5, Rod = 10 * 10 * 20, Cap = 10 * 10 * 5;
  DesignedPart screen(PathOf("Screen")), other;
  other.Import(screen.GetBody());
  screen.AddBlock("Cap", {10, 10, 5}, {80, 0, 20}, operand::Added, screen.ListBodies()[1]);
  for (DesignedPart* part : {&screen, &other}) EXPECT_EQ(part->Update(), "");
  EXPECT_NEAR(screen.GetVolume(), Panel, 1e-6);
  EXPECT_NEAR(other.GetVolume(), Panel + Rod + Cap, 1e-6);
  screen.WorkOn({});
  EXPECT_EQ(screen.Update(), "");
  EXPECT_NEAR(screen.GetVolume(), Panel + Rod + Cap, 1e-6);
}

TEST(StoredDocuments, PartsAndAssembliesAreToldApart) {
  EXPECT_EQ(ReasonOf([] { DesignedPart(PathOf("Room")); }), PathOf("Room") + " is no part.");
  EXPECT_EQ(ReasonOf([] { DesignedAssembly(PathOf("Peg")); }), PathOf("Peg") + " is no assembly.");
}

}  // namespace
