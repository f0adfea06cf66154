/*
 * Tests how results are stored, copied, deleted and saved, without any build in between. The first
 * group drives procedural reports directly and looks at which feature ends up with the body. The
 * second follows scopes, which carry the body and a number of their own, through copying and
 * removal. The last writes a document to a file, opens it again and compares the results with what
 * was noted before.
 */
#include "Results.h"
#include "ScratchFolder.h"

#include <filesystem>

#include "ZORBRepDecode.h"
#include "ZORDocument.h"
#include "ZORFace.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIBRepAccess.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfProcReport.h"
#include "ZORIMfScopeAccess.h"
#include "ZORMathTransformation.h"
#include "ZORMbiAttribute.h"
#include "ZORMfGNServices.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORVGXJournalList.h"

namespace {

class Reports : public testing::Test {
 protected:
  // Links the output feature to the shape, which is how a report in mode 1 finds its target.
  void SetUp() override { shape.Point(ZORMbiAttribute_ResultOUT, resultOut); }
  // Opens a report on the shape and leaves it open; storing or deleting it is up to the test.
  ZORIMfProcReport_var Open(int mode) {
    ZORIMfProcReport_var report(shape.feature);
    report->CreateReport(configuration, ZORListValZORBaseUnknown_var(), ZORListValZORUnicodeString(), mode,
                         operated.feature);
    return report;
  }

  // Has to stay the first member: the shapes below are made from it, and it must outlive them.
  Results part;
  Shape shape = part.Make("ShapeFeature"), resultOut = part.Make(), operated = part.Make();
  ZORSoftwareConfiguration_var configuration =
      ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
};

TEST_F(Reports, TheModeTellsWhoGetsTheBody) {
  // The position in this list is the mode: 0 for the feature itself, 1 for its output result, 2
  // for the operated feature.
  const Shape* const targets[] = {&shape, &resultOut, &operated};
  for (int mode = 0; mode < 3; ++mode) {
    SCOPED_TRACE(mode);
    const ZORIMfProcReport_var report = Open(mode);
    // Checked right before each store, so a mode that also wrote to a later target would be
    // noticed.
    EXPECT_EQ(targets[mode]->GetScope(), nullptr);
    EXPECT_EQ(
        report->StoreReport(part.Block({1, 1, 1}), ZORMfStoreProcReportType_Default, mode, operated.feature),
        S_OK);
    EXPECT_NEAR(targets[mode]->GetVolume(), 1, 1e-9);
    // Storing ends the report, and its journal goes with it.
    EXPECT_EQ(report->GetJournal(), nullptr);
  }
  EXPECT_EQ(Open(3)->GetJournal(), nullptr);  // there is no such mode
}

TEST_F(Reports, OnlyAnEmptyResultTakesTheOldOneAway) {
  ASSERT_EQ(resultOut.Store(part.Block({2, 1, 1})), S_OK);
  const ZORIMfProcReport_var report = Open(1);
  // A missing body alone is an error and not an empty result, so the volume of 2 must survive.
  // Deleting the report a second time must do no harm.
  EXPECT_EQ(report->StoreReport(nullptr, ZORMfStoreProcReportType_Default, 1), E_FAIL);
  report->DeleteReport();
  report->DeleteReport();
  EXPECT_NEAR(resultOut.GetVolume(), 2, 1e-9);

  // Opens a new report on the same feature through another handle. The mark is found when the
  // older handle deletes the report, because the report belongs to the feature and not to the
  // handle.
  Open(1)->GetJournal()->MarkEmptyResult(true);
  report->DeleteReport();
  EXPECT_EQ(resultOut.GetScope(), nullptr);
}

TEST(Scopes, AreCopiedAndLiveByThemselves) {
  Results part;
  const Shape source = part.Make(), copy = part.Make();
  source.Store(part.Block({1, 2, 3}));
  const ZORIMfScopeAccess_var access(copy.feature);
  ASSERT_TRUE(access->CreateScopeAndNodes(source.feature));
  EXPECT_NE(copy.GetNumber(), source.GetNumber());
  // The copy has a scope and a number of its own, but shares the faces with its source.
  EXPECT_EQ(copy.GetFace("top"), source.GetFace("top"));
  EXPECT_EQ(ZORMfGNServices::IsInScope(copy.GetScope()->GetNode(3), source.GetScope()), 3);

  // Noted now, since GetNumber gives 0 once the scope is deleted.
  const unsigned int number = copy.GetNumber();
  ZORIMfScopeAccess_var(source.feature)->DeleteScope();
  ZORIMfScopeAccess_var(source.feature)->DeleteScope();
  EXPECT_NEAR(copy.GetVolume(), 6, 1e-9);
  // The source has no scope any more, so there is nothing to copy.
  EXPECT_EQ(access->CreateScopeAndNodes(source.feature), nullptr);
  // Now both scopes are gone, and still their numbers must not be used again.
  access->DeleteScope();
  source.Store(part.Block({1, 1, 1}));
  EXPECT_GT(source.GetNumber(), number);  // each new result gets a higher number
}

TEST(Scopes, GoWithTheirFeature) {
  Results part;
  const Shape father = part.Make(), removed = part.Make();
  removed.Store(part.Block({1, 1, 1}));
  father.Point("FromExternalSpecification", removed);
  // This handle keeps the body itself alive, so the check below is about the scope and not about a
  // body that vanished.
  const ZORBody_var body = removed.GetBody();
  father.feature->Remove(removed.feature, 0);
  EXPECT_EQ(part.GetGraph().FindScopeAssociatedTo(body), nullptr);
}

TEST(Results, ComeBackWithTheirDocument) {
  const ScratchFolder folder;
  const std::filesystem::path path = folder / "results.part";
  ZORUnicodeString reason;
  struct Saved {
    unsigned int feature;
    unsigned int number;
    double volume;
    std::vector<ZORFaceName> names;
  };
  std::vector<Saved> saved;
  unsigned int tag = 0;
  {
    // Lives in a block of its own, so that the document is closed before the file is opened again.
    const Results part;
    const Shape plate = part.Make(), slot = part.Make(), copy = part.Make();
    plate.Store(part.Block({100, 60, 10}));
    slot.Store(part.Block({20, 80, 50}, {40, -10, -10}));
    // The slot spans x from 40 to 60 and is wider than the plate on both sides, so it cuts the
    // plate in two and "top" has two pieces.
    plate.Combine(ZORMbiBooleanOperationType_Remove, slot);
    ZORIGeometricalElement_var(copy.feature)
        ->CopyBodyResultOf(plate.feature, ZORMathTransformation(), 0, nullptr);
    tag = plate.GetFaces("top")[1]->GetTag();
    for (const Shape& shape : {plate, slot, copy}) {
      saved.push_back({ZORGetUniqueIdentifier(shape.feature), shape.GetNumber(), shape.GetVolume(),
                       shape.GetBody()->GetFaceNames()});
    }
    ASSERT_EQ(part.document->SaveAs(path.c_str(), reason), S_OK) << reason.GetText();
  }

  ZORDocument* document = nullptr;
  ASSERT_EQ(ZORDocument::Open(path.c_str(), document, reason), S_OK) << reason.GetText();
  const Results reopened(document);
  std::filesystem::remove(path);
  std::vector<Shape> shapes;
  for (const Saved& before : saved) {
    // The reference holds until the next emplace_back, which is long enough for one round of the
    // loop.
    const Shape& shape = shapes.emplace_back(document->FindFeature(before.feature));
    EXPECT_EQ(shape.GetNumber(), before.number);
    EXPECT_EQ(shape.GetBody()->GetFaceNames(), before.names);
    EXPECT_DOUBLE_EQ(shape.GetVolume(), before.volume);
  }
  const Shape &plate = shapes.front(), &copy = shapes.back();
  EXPECT_EQ(plate.GetFaces("top")[1]->GetTag(), tag);
  EXPECT_TRUE(ZORMfGNServices::GetBridge(copy.feature));
  // The copy was made last and so has the highest number in the file. A higher one for the next
  // result shows that counting goes on after opening.
  const unsigned int last = copy.GetNumber();
  plate.Store(reopened.Block({1, 1, 1}));
  EXPECT_GT(plate.GetNumber(), last);
}

}  // namespace
