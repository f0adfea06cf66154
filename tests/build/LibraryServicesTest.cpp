#include "Results.h"
#include "TrevalonBuildServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORBRepDecode.h"
#include "ZORBrpObject.h"
#include "ZORError.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfProcReport.h"
#include "ZORMathPoint.h"
#include "ZORMathTransformation.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORTopData.h"
#include "ZORVGXJournalList.h"

namespace {

class LibraryServices : public testing::Test {
 protected:
  void SetUp() override { shape.Store(part.Block({2, 2, 2})); }

  Results part;
  Shape shape = part.Make(), without = part.Make();
};

TEST_F(LibraryServices, TellWhatAFeatureWithoutResultHas) {
  ZORBody_var body = shape.GetBody();
  unsigned int number = 1;
  ZORBoolean same = TRUE;
  ZORUnicodeString text;
  EXPECT_EQ(TrevalonGNServices::GetBody(without.feature, body), S_FALSE);
  EXPECT_FALSE(body);
  EXPECT_EQ(TrevalonGNServices::GetScopeID(without.feature, number), S_FALSE);
  EXPECT_EQ(TrevalonGNServices::HasSameScope(without.feature, part.Make().feature, same), S_FALSE);
  EXPECT_EQ(TrevalonGNServices::DeleteScope(without.feature), S_FALSE);
  EXPECT_EQ(TrevalonGNServices::GetBody(nullptr, body), E_INVALIDARG);
  TrevalonGeometryServices::StrDumpBodyInfos(without.feature, text);
  EXPECT_EQ(text, " < No Scope/Body Found > ");
}

TEST_F(LibraryServices, DistinguishAScopeFromItsGraph) {
  ZORBody_var body;
  ZORBrpGraph* graph = nullptr;
  ZORUnicodeString text;
  EXPECT_EQ(TrevalonGNServices::GetBody(shape.GetScope(), body), S_OK);
  EXPECT_EQ(TrevalonGNServices::GetGraph(shape.GetScope()->GetNode(1), &graph), S_OK);
  EXPECT_EQ(graph, &part.GetGraph());
  EXPECT_EQ(TrevalonGNServices::GetBody(graph, body), S_FALSE);
  EXPECT_EQ(TrevalonGNServices::GetBrpEleStr(graph, text), E_FAIL);
  EXPECT_EQ(text, "*** Not a GenericNaming Object ***");
}

TEST_F(LibraryServices, TellABridgeByTheAnswerOne) {
  ZORBoolean has = FALSE;
  EXPECT_EQ(TrevalonGNServices::HasBridge(without.feature, has), 0);
  ZORIGeometricalElement_var(without.feature)
      ->CopyBodyResultOf(shape.feature, ZORMathTransformation(), 0, nullptr);
  EXPECT_EQ(TrevalonGNServices::HasBridge(without.feature, has), 1);
  EXPECT_TRUE(has);
  TrevalonGNServices::DeleteScope(without.feature);
  EXPECT_TRUE(TrevalonGNServices::OldBridgeAlreadyExistInGraph(without.feature));
}

TEST_F(LibraryServices, RemoveOnlyBodiesThatNoFeatureHas) {
  EXPECT_EQ(TrevalonGeometryServices::RemoveBody(shape.GetBody(), nullptr), S_FALSE);
  EXPECT_NEAR(shape.GetVolume(), 8, 1e-9);
  const ZORBody_var loose = part.Block({1, 1, 1});
  EXPECT_EQ(TrevalonGeometryServices::RemoveBody(loose, nullptr), S_OK);
  EXPECT_FALSE(TrevalonGeometryServices::CheckValidBody(loose, nullptr, -1));
}

TEST_F(LibraryServices, CompareBodiesAndTags) {
  const ZORMbiCompareBodyMode none = ZORMbiCompareBodyMode_None,
                              mapping = ZORMbiCompareBodyMode_BodiesMapping;
  const ZORBody_var body = shape.GetBody(), equal = part.Block({2, 2, 2}), other = part.Block({2, 2, 3});
  const double low = 0.5, high = 100;
  ZORBoolean same = FALSE;
  const auto compare = [&](const ZORBody_var& with, ZORMbiCompareBodyMode mode, const double* factor) {
    return TrevalonGeometryServices::CompareBodies(nullptr, nullptr, nullptr, body, with, mode, same, factor);
  };
  EXPECT_EQ(compare(equal, mapping, &high), S_OK);
  EXPECT_TRUE(same);
  EXPECT_EQ(compare(other, mapping, nullptr), S_OK);
  EXPECT_FALSE(same);
  EXPECT_EQ(compare(equal, mapping, &low), E_FAIL);
  EXPECT_EQ(compare(equal, none, nullptr), E_NOTIMPL);

  EXPECT_EQ(TrevalonGeometryServices::CompareVGXTag(nullptr, nullptr), 0);
  EXPECT_EQ(TrevalonGeometryServices::CompareVGXTag(shape.feature, without.feature), 0);
  EXPECT_EQ(TrevalonGeometryServices::CompareVGXTag(shape.feature, body), -1);
  EXPECT_EQ(TrevalonGeometryServices::CompareVGXTag(body, nullptr), 1);
  EXPECT_EQ(TrevalonGeometryServices::Comparison(1.0, 1.0 + 1e-7, 1e-7), 0);
  EXPECT_EQ(TrevalonGeometryServices::Comparison(0.0, 3e-7, 1e-7), -1);
}

TEST_F(LibraryServices, FindObjectsByTag) {
  const unsigned int tag = shape.GetFace("top")->GetTag();
  ZORGeometry_var found;
  EXPECT_EQ(TrevalonGeometryServices::GetVGXObjFromTag(shape.feature, tag, found, 0), S_OK);
  EXPECT_EQ(found, shape.GetFace("top"));
  found = nullptr;
  // Nobody holds the old face any more. The new body has a face of the same name, which gets the same tag.
  shape.Store(part.Block({3, 3, 3}));
  EXPECT_EQ(TrevalonGeometryServices::GetVGXObjFromTag(shape.feature, tag, found, 0), S_OK);
  EXPECT_EQ(found, shape.GetFace("top"));
  // An edge gets its tag when somebody asks for it. The edges of this body have none yet, and a search for an
  // unknown tag mustn't give them this tag.
  ZORListPtrZORCell edges;
  shape.GetBody()->GetCells(1, edges);
  const unsigned int unknown = shape.GetBody()->GetFactory()->NewTag() + 5;
  EXPECT_EQ(TrevalonGeometryServices::GetVGXObjFromTag(shape.feature, unknown, found, 0), E_FAIL);
  EXPECT_FALSE(found);
}

TEST_F(LibraryServices, MeasureTheResult) {
  ZORMathPoint centre;
  ZORMath3x3Matrix* inertia = nullptr;
  ASSERT_EQ(TrevalonGeometryServices::GetCenterOfGravity(shape.feature, nullptr, centre, &inertia), S_OK);
  EXPECT_NEAR(centre.SquareDistanceTo({1, 1, 1}), 0, 1e-12);
  ASSERT_TRUE(inertia);
  EXPECT_NEAR(inertia->m[0], 8 * (4 + 4) / 12.0, 1e-9);
  delete inertia;
  EXPECT_EQ(TrevalonGeometryServices::GetCenterOfGravity(without.feature, nullptr, centre), S_FALSE);
}

TEST_F(LibraryServices, NoticeWhenAnOperatorChangedTheDataOfABuild) {
  const auto configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  const auto other = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  const ZORIMfProcReport_var report(shape.feature);
  report->CreateReport(configuration, ZORListValZORBaseUnknown_var(), ZORListValZORUnicodeString(), 0,
                       nullptr);
  ZORVGXJournalList* const journal = report->GetJournal();
  ZORVGXJournalList operators(configuration);
  ZORTopData data(configuration, journal), exchanged(configuration, &operators);
  const auto check = [&](ZORTopData& used, const ZORSoftwareConfiguration_var& with, unsigned char flag) {
    return TrevalonBuildServices::CheckTopData(shape.feature, &used, with, journal, flag) != FALSE;
  };
  EXPECT_TRUE(check(data, configuration, FALSE));
  EXPECT_FALSE(check(data, other, TRUE));
  EXPECT_FALSE(check(exchanged, configuration, FALSE));
  EXPECT_TRUE(check(exchanged, configuration, TRUE));
  EXPECT_EQ(report->GetJournal(), &operators);
  report->DeleteReport();
}

TEST_F(LibraryServices, DuplicateABodyWithItsNames) {
  ZORTopData data(nullptr, nullptr);
  ZORMfStoreProcReportType store{};
  ZORBody_var copy;
  EXPECT_EQ(TrevalonBuildServices::DuplicateBody(shape.feature, &data, shape.GetBody(), store, copy), S_OK);
  EXPECT_EQ(copy->GetFaceNames(), shape.GetBody()->GetFaceNames());
  const ZORBody_var empty = part.GetGraph().GetFactory()->CreateBody(1, "Unknown", 0, 0);
  try {
    TrevalonBuildServices::DuplicateBody(shape.feature, &data, empty, store, copy);
    ADD_FAILURE() << "an empty body can't be copied";
  } catch (ZORError* error) {
    EXPECT_STREQ(error->IsA(), "ZORTopOpInError");
    error->Flush();
  }
  EXPECT_FALSE(copy);
}

}  // namespace
