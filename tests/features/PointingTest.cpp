// Which features point at a feature, and by which attributes; how these links are moved to another feature;
// and whether they keep a feature from being removed.
#include "Tree.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORIBasicTool.h"
#include "ZORMbiAttributeStatus.h"

namespace {

class Pointing : public Tree {
 protected:
  static void Point(const ZORISpecObject_var& from, const char* name, const ZORISpecObject_var& to,
                    ZORAttrInOut quality = sp_IN) {
    const ZORISpecAttrKey_var key = FeatureTest::Add(from, name, tk_specobject, quality);
    ZORISpecAttrAccess_var(from)->SetSpecObject(key, to);
  }
  // Adds an attribute that takes its value from another feature's attribute.
  static void Link(const ZORISpecObject_var& from, const char* name, const ZORISpecObject_var& to,
                   const char* toName) {
    const ZORISpecAttrKey_var key = FeatureTest::Add(from, name, tk_specobject, sp_IN);
    ZORISpecAttrAccess_var(from)->SetValuatingAttribute(key, to,
                                                        FeatureTest::Add(to, toName, tk_specobject, sp_IN));
  }

  // Lists what points at the feature, in the order found: "pointing feature.attribute>attribute pointed at".
  static std::string PointingAt(const ZORISpecObject_var& feature, ZORBoolean followAttributes) {
    ZORListValZORBaseUnknown_var features;
    ZORListValZORISpecAttrKey_var keys;
    ZORListValZORISpecAttrKey_var pointedKeys;
    EXPECT_EQ(TrevalonBasicServices::GetPointingSpec(feature, ZORISpecObject::ClassId(), followAttributes,
                                                     features, &keys, &pointedKeys),
              S_OK);
    std::string text;
    for (int position = 1; position <= features.Size(); ++position) {
      const ZORISpecAttrKey_var& pointed = pointedKeys[position];
      text += (text.empty() ? "" : " ") + ZORISpecObject_var(features[position])->GetDisplayName().GetText() +
              "." + keys[position]->GetName().GetText() + ">" + (pointed ? pointed->GetName().GetText() : "");
    }
    return text;
  }
};

TEST_F(Pointing, IsFollowedThroughLinkedAttributes) {
  const ZORISpecObject_var source = Make("source", nullptr);
  const ZORISpecObject_var user = Make("user", nullptr);
  const ZORISpecObject_var next = Make("next", nullptr);
  Point(user, "whole", source);
  Link(user, "linked", source, "size");
  Link(next, "further", user, "linked");
  EXPECT_EQ(PointingAt(source, FALSE), "user.whole>");
  EXPECT_EQ(PointingAt(source, TRUE), "user.whole> user.linked>size next.further>linked");
}

TEST_F(Pointing, MovesToAnotherFeature) {
  const ZORISpecObject_var old = Make("old", nullptr);
  const ZORISpecObject_var replacement = Make("replacement", nullptr);
  const ZORISpecObject_var user = Make("user", nullptr);
  EXPECT_EQ(TrevalonBasicServices::ReroutePointingFeature(old, replacement), S_FALSE);
  Point(user, "whole", old);
  Link(user, "linked", old, "size");
  Link(Make("next", nullptr), "further", user, "linked");
  const ZORISpecAttrKey_var size = FeatureTest::Add(replacement, "size", tk_specobject, sp_IN);
  ZORISpecAttrAccess_var(replacement)->SetSpecObject(size, m_part);

  EXPECT_EQ(TrevalonBasicServices::ReroutePointingFeature(old, replacement), S_OK);
  EXPECT_EQ(PointingAt(old, TRUE), "");
  EXPECT_EQ(PointingAt(replacement, TRUE), "user.whole> user.linked>size next.further>linked");

  const ZORISpecAttrKey_var list = AddList(user, "list", tk_specobject);
  ZORISpecAttrAccess_var(user)->SetSpecObject(list, replacement);
  EXPECT_EQ(TrevalonBasicServices::ReroutePointingFeature(replacement, old), S_FALSE);
  EXPECT_EQ(In(user, list, 1), replacement);
}

TEST_F(Pointing, TellsWhichAttributesLeadToAFeatureOrIntoIt) {
  const ZORISpecObject_var pointed = Add("pointed");
  const ZORISpecObject_var user = Make("user", nullptr);
  Point(user, "itself", pointed);
  Point(user, "inside", Make("inside", pointed));
  Point(user, "other", Add("other"));
  ZORListValZORISpecAttrKey_var keys;
  EXPECT_EQ(TrevalonBasicServices::RetrievePointingAttributesBetweenFeature(
                user, pointed, ZORMbiPointedSpecType_All, keys, nullptr, ZORMbiAttributeStatus_Default),
            S_OK);
  ASSERT_EQ(keys.Size(), 2);
  EXPECT_EQ(keys[1]->GetName(), "itself");
  EXPECT_EQ(keys[2]->GetName(), "inside");

  ZORBoolean referenced = FALSE;
  EXPECT_EQ(TrevalonBasicServices::IsReferencedBy(pointed, user, referenced), S_OK);
  EXPECT_TRUE(referenced);
  EXPECT_EQ(TrevalonBasicServices::IsReferencedBy(user, pointed, referenced), S_OK);
  EXPECT_FALSE(referenced);
}

TEST_F(Pointing, DecidesWhetherAFeatureMayGo) {
  const ZORISpecObject_var free = Add("free");
  const ZORISpecObject_var current = Add("current");
  ZORIBasicTool_var set;  // holding a feature doesn't count as using it
  TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_GeometricalSet, "set", nullptr, &set.Receive(),
                                    -1);
  const ZORISpecObject_var used = Make("used", set);
  const ZORISpecObject_var user = Add("user");
  TrevalonBasicServices::SetCurrentFeature(current, nullptr);
  Point(user, "uses", used);
  ZORListValZORBaseUnknown_var accepted;
  accepted.Append(user);

  constexpr unsigned int byLinks = ZORFmSpecLinkAnalyze_BySpecAnalyse;
  constexpr unsigned int byStructure = ZORFmSpecLinkAnalyze_ByStructureAnalyse;
  struct Case {
    ZORISpecObject_var feature;
    const ZORListValZORBaseUnknown_var* accepted;
    unsigned int mode;
    ZORBoolean mayGo;
  };
  for (const Case& each : {
           Case{free, nullptr, byStructure, TRUE},
           Case{used, nullptr, byStructure, FALSE},
           Case{used, &accepted, byStructure, TRUE},
           Case{used, nullptr, byLinks, FALSE},
           Case{used, &accepted, byLinks | ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink, TRUE},
       }) {
    ZORBoolean mayGo = FALSE;
    EXPECT_EQ(TrevalonBasicServices::NotPointedSpec(each.feature, mayGo, each.accepted, ZORFmFuncElemType_All,
                                                    each.mode),
              S_OK);
    EXPECT_EQ(mayGo, each.mayGo) << each.feature->GetDisplayName().GetText() << " mode " << each.mode;
  }
  ZORBoolean mayGo = FALSE;
  EXPECT_EQ(TrevalonBasicServices::NotPointedSpec(free, mayGo, nullptr, ZORFmFuncElemType_All, 0), E_FAIL);
}

}  // namespace
