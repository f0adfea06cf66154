// Features are removed from their document, copied, and found by their number.
#include "Tree.h"
#include "ZORIProperty.h"

namespace {

using Removal = Tree;

TEST_F(Removal, AFeatureGoesWithAllThatItHolds) {
  const int before = CountFeatures();
  const auto make = [&] {
    const ZORISpecObject_var set = Add("set");
    Make("deep", Make("inside", set));
    return set;
  };
  const std::function<void(const ZORISpecObject_var&)> removals[] = {
      [](const ZORISpecObject_var& feature) { TrevalonBasicServices::DeleteFeature(feature); },
      [](const ZORISpecObject_var& feature) { TrevalonBasicServices::RemoveFeature(feature); },
      [](const ZORISpecObject_var& feature) {
        EXPECT_EQ(TrevalonBasicServices::RemoveObject(feature), S_OK);
      },
      [&](const ZORISpecObject_var& feature) {
        ZORListValZORISpecObject_var several;
        several.Append(feature);
        several.Append(make());
        TrevalonBasicServices::RemoveFeatures(several);
      },
  };
  TrevalonBasicServices::RemoveFeature(GetContainer());  // it isn't a feature, and stays
  for (const auto& remove : removals) {
    SCOPED_TRACE(&remove - removals);
    const ZORISpecObject_var removed = make();
    const ZORISpecObject_var user = Add("user");
    const ZORISpecAttrKey_var key = FeatureTest::Add(user, "Uses", tk_specobject);
    const ZORISpecAttrAccess_var access(user);
    access->SetSpecObject(key, removed);

    EXPECT_FALSE(TrevalonBasicServices::DeletedObjPointer(removed, TRUE));
    remove(removed);
    EXPECT_TRUE(TrevalonBasicServices::DeletedObjPointer(removed, FALSE));
    EXPECT_FALSE(access->IsValued(key));
    TrevalonBasicServices::RemoveFeature(removed);  // a second removal does no harm
    TrevalonBasicServices::DeleteFeature(user);
    EXPECT_EQ(CountFeatures(), before);
  }

  ZORISpecObject_var startup;
  Add("instance")->GetStartUp(startup.Receive());
  // A startup is needed by the features of its type, a part by its document.
  for (const ZORISpecObject_var& needed : {startup, m_part}) {
    TrevalonBasicServices::DeleteFeature(needed);
    EXPECT_FALSE(TrevalonBasicServices::DeletedObjPointer(needed, FALSE));
  }
}

TEST_F(Removal, ACopyHasItsOwnComponentsAndRefersToThem) {
  const ZORISpecObject_var source = Add("source");
  const ZORISpecObject_var inside = Make("inside", source);
  const ZORISpecObject_var outside = Add("outside");
  const ZORISpecAttrAccess_var access(source);
  const ZORISpecAttrKey_var toInside = FeatureTest::Add(source, "ToInside", tk_specobject);
  const ZORISpecAttrKey_var toOutside = FeatureTest::Add(source, "ToOutside", tk_specobject);
  const ZORISpecAttrKey_var size = FeatureTest::Add(source, "Size", tk_double);
  access->SetSpecObject(toInside, inside);
  access->SetSpecObject(toOutside, outside);
  access->SetDouble(size, 12.5);
  CORBAAny colour;
  colour.SetString("red");
  ZORIProperty_var(source)->SetProperty("Colour", colour);

  ZORISpecObject_var copy;
  ASSERT_EQ(TrevalonBasicServices::CloneFeature(source, GetContainer(), &copy.Receive(), TRUE), S_OK);
  EXPECT_FALSE(FatherOf(copy));
  EXPECT_EQ(ChildrenOf(copy), "inside");
  EXPECT_EQ(ChildrenOf(source), "inside");
  EXPECT_EQ(In(copy, toInside), Child(copy, "inside"));
  EXPECT_EQ(In(copy, toOutside), outside);
  EXPECT_EQ(ZORISpecAttrAccess_var(copy)->GetDouble(size), 12.5);
  CORBAAny copied;
  ZORIProperty_var(copy)->GetProperty("Colour", copied);
  EXPECT_EQ(copied.GetString(), "red");
}

TEST_F(Removal, AFeatureIsFoundByItsNumber) {
  const ZORISpecObject_var feature = Add("feature");
  unsigned int number = 0;
  EXPECT_EQ(TrevalonBasicServices::GetDiezele(feature, number), S_OK);
  ZORISpecObject_var found;
  EXPECT_EQ(TrevalonBasicServices::GetSpecObjFromDiezele(m_part, number, &found.Receive()), S_OK);
  EXPECT_EQ(found, feature);
  EXPECT_EQ(TrevalonBasicServices::GetSpecObjFromDiezele(m_part, number + 1000, &found.Receive()), E_FAIL);
  EXPECT_FALSE(found);

  ZORUnicodeString text;
  EXPECT_EQ(TrevalonBasicServices::GetDiezeleStr(feature, text), S_OK);
  EXPECT_EQ(text, std::to_string(number));
  EXPECT_EQ(TrevalonBasicServices::GetDiezeleStr(GetContainer(), text), E_FAIL);
  EXPECT_EQ(text, "*** Not a SpecObject ***");
  EXPECT_EQ(TrevalonBasicServices::CompareDiezele(feature, Add("later")), -1);
  EXPECT_EQ(TrevalonBasicServices::CompareDiezele(nullptr, nullptr), -1);
}

TEST(InterfaceNames, AreFoundBothWays) {
  const IID* const iid = TrevalonBasicServices::GetIIDFromClassId("ZORIProperty");
  ASSERT_TRUE(iid);
  EXPECT_EQ(*iid, ZORIProperty::ClassId());
  EXPECT_STREQ(TrevalonBasicServices::GetClassIdFromIID(*iid), "ZORIProperty");
  EXPECT_STREQ(TrevalonBasicServices::GetClassIdFromIID(IID()), "ZORBaseUnknown");
  EXPECT_FALSE(TrevalonBasicServices::GetIIDFromClassId("ZORINobodyKnows"));
}

}  // namespace
