// What the library tells of faces and edges: what they became in the solid, which specifications made them,
// and which moves concern them.
#include "CORBAAny.h"
#include "Designer.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonServices.h"
#include "ZORFace.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmBRepAccessCache.h"
#include "ZORIFunctionalServices.h"
#include "ZORIMfBRep.h"
#include "ZORIMfResultBehaviour.h"
#include "ZORIMmrApplicativeOperands.h"
#include "ZORIProperty.h"
#include "ZORMfFeaturization.h"

namespace {

// A plate with a boss. A groove cuts the top face of the plate into two pieces.
class Makers : public Designer {
 protected:
  ZORISpecObject_var m_plate = m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  ZORISpecObject_var m_boss = m_designed->AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  ZORISpecObject_var m_groove = m_designed->AddBlock("Groove", {10, 60, 5}, {35, 0, 5}, operand::Removed);
};

struct Promotion {
  OwnedList<ZORListPtrZORFace> promoted, sources;
  OwnedList<ZORRawCollint> positions;  // for each entry of `sources`, where it is found in `promoted`

  Promotion(const ZORISpecObject_var& from, const ZORISpecObject_var& to, ZORListPtrZORFace* faces,
            ZORIFunctionalServices::PromoteFacesMode mode = ZORIFunctionalServices::PromoteFaces_SomeParent) {
    EXPECT_EQ(TrevalonGNServices::PromoteFaces(from, faces, to, &promoted.Receive(), mode, TRUE,
                                               &sources.Receive(), &positions.Receive()),
              S_OK);
  }
  std::vector<int> GetAreas() const {
    std::vector<int> areas;
    for (ZORFace* face : *promoted) areas.push_back(AreaOf(face));
    std::ranges::sort(areas);
    return areas;
  }
  static int AreaOf(ZORFace* face) { return static_cast<int>(std::lround(face->GetShape()->moments.area)); }
};

// The faces are searched in the solid all together, and then one by one. Both must find the same.
TEST_F(Makers, FacesArePromotedToWhatBecameOfThem) {
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var result = In(m_plate, "Shape"), solid(m_body);
  const Promotion all(result, solid, nullptr);
  EXPECT_EQ(all.promoted.Size(), 7);  // six faces, one of them in two pieces
  EXPECT_EQ(all.positions.Size(), 7);
  EXPECT_EQ(
      Promotion(result, solid, nullptr, ZORIFunctionalServices::PromoteFaces_OnlySearched).promoted.Size(),
      5);

  for (int i = 1; i <= all.sources.Size(); ++i) {
    SCOPED_TRACE(i);
    ZORListPtrZORFace one;
    one.Append(all.sources[i]);
    const Promotion alone(result, solid, &one);
    const bool isTop = alone.promoted.Size() == 2;
    EXPECT_TRUE(!isTop || alone.GetAreas() == (std::vector{1700, 3300}));
    EXPECT_EQ(alone.promoted.Size(), isTop ? 2 : 1);
    EXPECT_TRUE((*alone.promoted).Locate((*all.promoted)[all.positions[i]]));
  }
}

// The specification that was found for an edge is remembered until this specification is deleted.
TEST_F(Makers, AnEdgeLiesBetweenTwoSpecifications) {
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var solid(m_body);
  const ZORIBRepAccess_var edge = m_designed->Pick(1, {20, 30, 10});
  ZORListValZORISpecObject_var first, second;
  ASSERT_EQ(ZORIMmrApplicativeOperands_var(solid)->GetIntersectedOperands_New(first, second, edge), S_OK);
  ASSERT_TRUE(first.Size() == 1 && second.Size() == 1);
  EXPECT_TRUE(first[1] == m_boss || first[1] == m_plate);
  EXPECT_TRUE(second[1] == m_boss || second[1] == m_plate);
  EXPECT_NE(first[1], second[1]);

  const ZORIFmBRepAccessCache_var cache(edge);
  ZORISpecObject_var found, cached;
  EXPECT_EQ(TrevalonBRepServices::SearchFirstFuncSpec(solid, edge, &found.Receive()), S_OK);
  EXPECT_EQ(found, m_plate);
  EXPECT_EQ(cache->GetCachedFuncSpec(&cached.Receive()), S_OK);
  EXPECT_EQ(cached, m_plate);
  found = cached = nullptr;
  DesignedPart::Remove(m_plate);
  EXPECT_EQ(cache->GetCachedFuncSpec(&cached.Receive()), S_FALSE);
}

// A block in another body holds the selection of a face of the plate. When the plate or this block moves to
// another body, the selection may lose what it stands on. A move of the boss doesn't matter.
TEST_F(Makers, AChangeConcernsSelectionsOnTheChangedElement) {
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var user =
      m_designed->AddBlock("User", {5, 5, 5}, {0, 0, 100}, operand::Added, m_designed->AddBody());
  const ZORISpecObject_var face =
      DesignedPart::Keep(m_designed->Pick(2, {50, 30, 0}), MfFunctionalFeaturization, user);
  const ZORIMfBRep_var selection(face);
  const auto isConcernedBy = [&](const ZORISpecObject_var& element) {
    ZORBoolean impacted = FALSE;
    TrevalonBRepServices::ImpactedBRepByFRTC(selection, element, impacted, ZORListValZORBaseUnknown_var(),
                                             nullptr, nullptr, nullptr);
    return impacted != FALSE;
  };
  EXPECT_TRUE(isConcernedBy(m_plate));
  EXPECT_FALSE(isConcernedBy(m_boss));
  EXPECT_TRUE(isConcernedBy(user));  // it holds the selection

  ZORListValZORBaseUnknown_var breps, specifications, frtcs;
  ZORRawCollint positions;
  ZORListValZORUnicodeString operands;
  breps.Append(face);
  EXPECT_EQ(TrevalonBRepServices::RetrieveListOfFRTCSupportInLabel(breps, m_body, positions, specifications,
                                                                   operands, frtcs),
            S_OK);
  ASSERT_EQ(frtcs.Size(), 1);
  EXPECT_EQ(specifications[1], m_plate);
  EXPECT_EQ(frtcs[1], In(m_plate, "Shape"));

  ZORListPtrZORFace faces;
  EXPECT_EQ(TrevalonBRepServices::SearchCorrespondingGeneratedFaces(selection, m_body, &faces), S_OK);
  EXPECT_EQ(faces.Size(), 1);
}

// The boss holds two selections: one lies on its body, the other one on the plate's result. When the boss
// goes to another body, only the first selection gets the new body in place of the old one.
TEST_F(Makers, SelectionsOnTheOldBodyFollowIntoTheNewOne) {
  ASSERT_EQ(Update(), "");
  const ZORIFunctionalBody_var other = m_designed->AddBody();
  const ZORISpecObject_var result = In(m_boss, "Shape");
  const auto keep = [&](const ZORISpecObject_var& support) {
    const ZORISpecObject_var face =
        DesignedPart::Keep(m_designed->Pick(2, {50, 30, 0}), MfFunctionalFeaturization, m_boss);
    TrevalonBRepServices::SetBRepSupport(face, support);
    TrevalonBasicServices::AppendChild(result, face);
    return ZORIMfBRep_var(face);
  };
  const ZORIMfBRep_var onBody = keep(m_body), onPlate = keep(In(m_plate, "Shape"));
  EXPECT_EQ(
      TrevalonServices::ManageBrepSupportIfNecessary(
          other, m_boss, result, ZORIFmInit::FMAggregation_AppendOtherFuncBody, nullptr, 0, other, m_body),
      S_OK);
  ZORISpecObject_var support;
  onBody->GetSupport(support.Receive());
  EXPECT_EQ(support, other);
  onPlate->GetSupport(support.Receive());
  EXPECT_EQ(support, In(m_plate, "Shape"));
}

// The selected face lies on the plate's result. For the boss, this result comes from outside, unless the
// caller excludes it. For the plate, it doesn't.
TEST_F(Makers, ASelectionTellsWhatItTakesFromOutside) {
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var face =
      DesignedPart::Keep(m_designed->Pick(2, {50, 30, 0}), MfFunctionalFeaturization, m_boss);
  const ZORISpecObject_var result = In(m_plate, "Shape");
  TrevalonBRepServices::SetBRepSupport(face, result);
  ZORListValZORISpecObject_var invalid;
  const auto listInvalid = [&](const ZORISpecObject_var& user, const ZORListValZORBaseUnknown_var* excluded) {
    ZORListValZORISpecObject_var elementary, kept;
    ZORBaseUnknown_var father;
    ZORFmFunctionalType type;
    invalid.RemoveAll();
    return TrevalonBRepServices::GetInvalidBRepSpecsIN(user, face, FALSE, elementary, kept, invalid,
                                                       &father.Receive(), type, excluded);
  };
  EXPECT_EQ(listInvalid(m_boss, nullptr), S_OK);
  ASSERT_EQ(invalid.Size(), 1);
  EXPECT_EQ(invalid[1], result);
  ZORListValZORBaseUnknown_var excluded;
  excluded.Append(result);
  EXPECT_EQ(listInvalid(m_boss, &excluded), S_FALSE);
  EXPECT_EQ(listInvalid(m_plate, nullptr), S_FALSE);  // the face lies on the plate itself
}

TEST_F(Makers, EachFeatureTellsItsGeometricKind) {
  ASSERT_EQ(Update(), "");
  struct Expected {
    ZORISpecObject_var feature;
    bool solid, shape, datum;
  };
  const Expected table[] = {{m_body, true, false, true},
                            {In(m_plate, "Shape"), true, false, false},
                            {m_plate, false, false, false}};
  for (const Expected& expected : table) {
    SCOPED_TRACE(testing::PrintToString(expected.feature));
    const auto is = [&](ZORMbiGeomElemType kind) {
      return Says(&TrevalonBasicServices::IsAGeometricalElement, expected.feature, kind);
    };
    EXPECT_EQ(is(ZORMbiGeomElemType_Solid), expected.solid);
    EXPECT_EQ(is(ZORMbiGeomElemType_Shape), expected.shape);
    EXPECT_EQ(is(ZORMbiGeomElemType_Datum), expected.datum);
    EXPECT_FALSE(is(ZORMbiGeomElemType_Volume));
  }
}

TEST_F(Makers, EachFeatureTellsHowItsFacesAreNamed) {
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var result = In(m_plate, "Shape");
  ZORISpecObject_var contribution, maker;
  TrevalonContributionServices::GetContribution(result, "", &contribution.Receive());
  struct Expected {
    ZORISpecObject_var feature;
    int scope;  // 3: it has a result with names of its own
    HRESULT searched;
    bool allNodes;
  };
  const Expected table[] = {{m_plate, 0, E_NOTIMPL, false},
                            {result, 3, E_NOTIMPL, false},
                            {contribution, 3, S_OK, true},
                            {m_body, 3, S_OK, true}};
  for (const Expected& expected : table) {
    SCOPED_TRACE(testing::PrintToString(expected.feature));
    const ZORIMfResultBehaviour_var behaviour(expected.feature);
    ASSERT_TRUE(behaviour);
    int scope = -1;
    ZORBoolean allNodes = FALSE;
    EXPECT_EQ(behaviour->HasScope(scope), S_OK);
    EXPECT_EQ(scope, expected.scope);
    EXPECT_EQ(behaviour->SearchWithAllNodes(allNodes), expected.searched);
    EXPECT_EQ(allNodes != FALSE, expected.allNodes);
  }
  EXPECT_EQ(ZORIMfResultBehaviour_var(result)->GetValidInitialFeature(maker), S_OK);
  EXPECT_EQ(maker, TrevalonBasicServices::GetResultOut(contribution, TRUE));
  EXPECT_EQ(ZORIMfResultBehaviour_var(result)->GetValidMasterFeature(maker), S_OK);
  EXPECT_EQ(maker, m_plate);
}

// A feature on the result keeps the colour of a face. Here one face has two such features, and only the one
// with the property "Copied" is removed.
TEST_F(Makers, ColoursAreRemovedByAProperty) {
  ASSERT_EQ(Update(), "");
  const ZORISpecObject_var result = In(m_plate, "Shape");
  const auto addColour = [&](const char* property) {
    const ZORISpecObject_var face =
        DesignedPart::Keep(m_designed->Pick(2, {50, 30, 0}), MfFunctionalFeaturization, m_plate);
    TrevalonBasicServices::AppendChild(result, face);
    ZORIProperty_var(face)->SetProperty("FeatureForColor", CORBAAny());
    ZORIProperty_var(face)->SetProperty(property, CORBAAny());
    return face;
  };
  const ZORISpecObject_var kept = addColour("Other"), removed = addColour("Copied");
  EXPECT_EQ(TrevalonBRepServices::RazBRepFeaturesForColorOnFRTCs(m_plate, "Copied"), S_OK);
  EXPECT_FALSE(kept->IsNull());
  EXPECT_TRUE(removed->IsNull());
}

}  // namespace
