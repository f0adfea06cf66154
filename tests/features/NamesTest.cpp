// Names that the designer sees.
#include "Tree.h"
#include "TrevalonSettingsServices.h"
#include "ZORGetUniqueIdentifier.h"

namespace {

using FeatureNames = Tree;

TEST_F(FeatureNames, ANameGivenByTheUserPersistsUntilItIsCleared) {
  // Tree has a Make of its own that takes a name, so the base class is named to get a feature that
  // still bears its automatic one.
  const ZORISpecObject_var feature = FeatureTest::Make();
  // Read before any renaming, since the later checks compare with it to prove that clearing brings
  // back the same name.
  const ZORUnicodeString automatic = feature->GetName();
  EXPECT_EQ(TrevalonAliasBasicServices::DumpAlias(feature), automatic + ",<NoRenameByUser>");
  // There is no user's name to clear yet, so this is S_FALSE; the same call after
  // SetPersistentName gives S_OK.
  EXPECT_EQ(TrevalonAliasBasicServices::RazPersistentName(feature), S_FALSE);
  EXPECT_EQ(TrevalonAliasBasicServices::SetPersistentName(feature, "plate"), S_OK);
  EXPECT_EQ(TrevalonAliasBasicServices::DumpAlias(feature), "plate,<RenameByUser>");
  ZORUnicodeString name;
  EXPECT_EQ(TrevalonAliasBasicServices::GetPersistentName(feature, name), S_OK);
  EXPECT_EQ(name, "plate");
  EXPECT_EQ(TrevalonAliasBasicServices::RazPersistentName(feature), S_OK);
  EXPECT_EQ(TrevalonAliasBasicServices::DumpAlias(feature), automatic + ",<NoRenameByUser>");
  // The second round takes back what the first one set, and the feature must count as never
  // renamed.
  for (const char* given : {"plate", ""}) TrevalonAliasBasicServices::SetAlias(feature, given);
  EXPECT_EQ(TrevalonAliasBasicServices::DumpAlias(feature), automatic + ",<NoRenameByUser>");
  EXPECT_EQ(feature->GetDisplayName(), automatic);
  EXPECT_EQ(TrevalonAliasBasicServices::DumpAlias(nullptr), "***NULL Pointer***");
}

TEST_F(FeatureNames, AnElementFollowsTheNameOfItsFatherWhereItMay) {
  const auto joined = [&](const ZORISpecObject_var& element, ZORISpecObject* father,
                          ZORIFmInit::FMAggregation kind) {
    return TrevalonAliasBasicServices::SetAutoNameFatherIfNeccessary(m_part, element, father, kind);
  };
  const ZORISpecObject_var element = Add("element");
  const ZORISpecObject_var set = Add("set");
  // With neither a father nor a kind of aggregation there is nothing to follow, so the element
  // stays without one.
  EXPECT_EQ(joined(element, nullptr, ZORIFmInit::FMAggregation_None), S_FALSE);
  EXPECT_FALSE(ComputeAutoNameFather(element));
  // Appending without a named father falls back on the part. A father that is given, as below,
  // wins even with FMAggregation_None and replaces the part.
  EXPECT_EQ(joined(element, nullptr, ZORIFmInit::FMAggregation_Append), S_OK);
  EXPECT_EQ(ComputeAutoNameFather(element), m_part);
  EXPECT_EQ(joined(element, set, ZORIFmInit::FMAggregation_None), S_OK);
  EXPECT_EQ(ComputeAutoNameFather(element), set);
}

TEST(NameParts, ASuffixIsSplitAtTheFirstSeparator) {
  struct Case {
    const char* name;
    const char* separator;
    HRESULT result;
    const char* prefix;
    const char* suffix;
  };
  // "a.b.c" splits into "a" and "b.c". The suffix may be empty, as in "abc.", but the prefix may
  // not, so ".ab" counts as not split. "ab" is refused where "abc" isn't, and so is a separator of
  // two characters.
  for (const Case& each : {Case{"Pad.1", ".", S_OK, "Pad", "1"}, Case{"a.b.c", ".", S_OK, "a", "b.c"},
                           Case{"abc.", ".", S_OK, "abc", ""}, Case{".ab", ".", S_FALSE, "", ""},
                           Case{"abc", ".", S_FALSE, "", ""}, Case{"ab", ".", E_INVALIDARG, "", ""},
                           Case{"a..b", "..", E_INVALIDARG, "", ""}}) {
    SCOPED_TRACE(each.name);
    // Both start with old text because every case that isn't S_OK must leave them empty, not
    // untouched.
    ZORUnicodeString prefix = "old";
    ZORUnicodeString suffix = "old";
    EXPECT_EQ(TrevalonAliasBasicServices::SeparateSuffix(each.name, prefix, suffix, each.separator),
              each.result);
    EXPECT_EQ(prefix, each.prefix);
    EXPECT_EQ(suffix, each.suffix);
  }
}

TEST_F(FeatureNames, ANewNameIsMadeUniqueWhenTheUserAsksForIt) {
  Add("plate");
  const ZORISpecObject_var second = Add("plate");
  // Starts as TRUE so that the call has to write FALSE. In the mode at the start two features may
  // both be called "plate".
  ZORBoolean renamed = TRUE;
  EXPECT_EQ(TrevalonAliasBasicServices::UpdateAliasIfNessary(second, renamed), S_OK);
  EXPECT_FALSE(renamed);

  TrevalonSettingsServices::SetPartElementsNamingMode(ZORPartElementsNamingMode_UniqueNames);
  // S_FALSE goes with a changed name: "plate" is taken, so the second becomes "plate.1". Asked
  // again, it is already unique and the answer is S_OK.
  EXPECT_EQ(TrevalonAliasBasicServices::UpdateAliasIfNessary(second, renamed), S_FALSE);
  EXPECT_TRUE(renamed);
  EXPECT_EQ(second->GetDisplayName(), "plate.1");
  EXPECT_EQ(TrevalonAliasBasicServices::UpdateAliasIfNessary(second, renamed), S_OK);
  EXPECT_FALSE(renamed);
  // The mode is set through a static call, not on the fixture, so it is put back for the tests
  // that come later.
  TrevalonSettingsServices::SetPartElementsNamingMode(ZORPartElementsNamingMode_None);
}

}  // namespace
