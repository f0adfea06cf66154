// What user-defined features remember while they are made, where they go, and what they are called.
#include "Structure.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonUDFAliasServices.h"
#include "TrevalonUDFAttributesServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmIsUdfData.h"

namespace {

using Udfs = TrevalonUDFServices;

class UserDefinedFeatures : public Structure {
 protected:
  // A given internal name needs the longer way: a first feature is made only to reach its startup,
  // and the startup is then instantiated under that name. Without a name, the first feature is the
  // result.
  ZORISpecObject_var MakeUdf(const char* internalName = "") {
    const ZORISpecObject_var any =
        FeatureTest::Make("UdfFunctionalSpecification", "TrevalonRepTemplate.feat");
    if (!*internalName) return any;
    ZORISpecObject_var startup;
    any->GetStartUp(startup.Receive());
    return ZORISpecObject_var::Adopt(startup->Instanciate(internalName, GetContainer()));
  }
  // Features without data get an empty record, so that tests can compare fields without checking
  // for null. It is static because a reference to a local one would dangle after the return.
  static const ZORFmIsUdfData& DataOf(const ZORISpecObject_var& udf) {
    ZORFmIsUdfData* data = nullptr;
    Udfs::GetUDFDataInCache(udf, data);
    static const ZORFmIsUdfData none;
    return data ? *data : none;
  }
};

// An instance that has a target keeps it when it takes over the data of its template. In its list of results,
// the names from the template are put before its own.
TEST_F(UserDefinedFeatures, TakeOverTheDataOfTheirTemplateWhichKeepsItsOwn) {
  const ZORISpecObject_var reference = MakeUdf(), place = FeatureTest::Make();
  ZORFmIsUdfData data;
  data.targetCFS = m_body;
  data.manageContributionMode = 4;
  // The list of names is optional, so it has to be created before a name can be appended.
  data.createdFRTCNames.emplace().Append("Added");
  EXPECT_EQ(Udfs::SetUDFDataInCache(reference, data), S_OK);
  // Two instances take over from the same template. If the first pass had added "Removed" to the
  // list of the template, the second instance would end up with three names and not two.
  for (int i = 0; i < 2; ++i) {
    const ZORISpecObject_var instance = MakeUdf();
    ZORFmIsUdfData own;
    own.targetCFS = place;
    own.createdFRTCNames.emplace().Append("Removed");
    EXPECT_EQ(Udfs::SetUDFDataInCache(instance, own), S_OK);
    // The functional body is set only in the instance. The template has none, and taking over its
    // data must not wipe it out.
    EXPECT_EQ(Udfs::SetUDFFuncBodyInUDFDataCache(instance, m_body, TRUE), S_OK);
    EXPECT_EQ(Udfs::CopyUDFDataInCacheFromReferenceToInstance(reference, instance), S_OK);
    EXPECT_EQ(DataOf(instance).targetCFS, place);
    EXPECT_EQ(DataOf(instance).udfFunctionalBody, m_body);
    // The instance never set this mode, so it gets the 4 of the template.
    EXPECT_EQ(DataOf(instance).manageContributionMode, 4u);
    ASSERT_EQ(DataOf(instance).createdFRTCNames->Size(), 2);
    EXPECT_EQ((*DataOf(instance).createdFRTCNames)[1], "Added");
  }
  EXPECT_EQ(DataOf(reference).targetCFS, m_body);
  EXPECT_EQ(DataOf(reference).createdFRTCNames->Size(), 1);
  EXPECT_FALSE(DataOf(reference).udfFunctionalBody);
  // The place is an ordinary feature. It gets no such data, which is reported with S_FALSE and not
  // as a failure.
  EXPECT_EQ(Udfs::SetUDFDataInCache(place, data), S_FALSE);
}

// When a user-defined feature is first asked where it goes, it takes the answer over from the container. The
// container can't remember that something goes before a feature, and answers with the usual place instead.
TEST_F(UserDefinedFeatures, KnowWhereTheyGoFromTheFirstQuestionOn) {
  const ZORISpecObject_var udf = MakeUdf(), place = FeatureTest::Make();
  ZORBaseUnknown_var found;
  auto position = ZORMbiPositionForInsertion_Default;
  // Nothing has been written yet, neither in the feature nor in the container, so the question
  // fails.
  EXPECT_EQ(Udfs::GetUDFDestinationInCache(udf, &found.Receive(), position), E_FAIL);
  for (const auto& [written, read] :
       {std::pair{ZORMbiPositionForInsertion_Before, ZORMbiPositionForInsertion_Default},
        {ZORMbiPositionForInsertion_After, ZORMbiPositionForInsertion_After},
        {ZORMbiPositionForInsertion_Inside, ZORMbiPositionForInsertion_Inside}}) {
    // Clears the destination from the previous pass, which would otherwise answer in place of the
    // new one.
    EXPECT_EQ(Udfs::ResetUDFDataInCache(udf), S_OK);
    EXPECT_EQ(Udfs::SetUDFDestinationInCache(udf, place, written), S_OK);
    // The first question moves the answer from the container into the feature, and the second is
    // answered by the feature alone. Both must agree: for "Before", both give the default
    // position.
    for (int asked = 1; asked <= 2; ++asked) {
      EXPECT_EQ(Udfs::GetUDFDestinationInCache(udf, &found.Receive(), position), S_OK);
      EXPECT_EQ(found, place);
      EXPECT_EQ(position, read);
      // The container has nothing left even after the first question, so a later paste can't pick
      // up this destination by mistake.
      EXPECT_EQ(TrevalonCCPServices::GetPositionForInsertion(GetContainer(), &found.Receive(), position),
                E_FAIL);
    }
  }
}

TEST_F(UserDefinedFeatures, AreCalledAfterTheirTemplateOrThemselves) {
  struct Case {
    const char *templateAlias, *name, *alias, *expected;
    HRESULT code;
  };
  const ZORISpecObject_var reference = MakeUdf();
  // With a template alias, the new name is that alias, a dot and the number of the feature: "Hole"
  // and "UserFeature.7" give "Hole.7", and without a number the dot stays at the end. Without a
  // template alias, the feature's own name and alias are compared: "Pad_Body.2" fits "Pad.2" and
  // is used, but "Pad_Rim.2" and "Pad.3" have different numbers, so no name is set.
  for (const Case& each :
       {Case{"Hole", "UserFeature.7", "", "Hole.7", S_OK}, Case{"Hole", "UserFeature", "", "Hole.", S_OK},
        Case{"", "Pad_Body.2", "Pad.2", "Pad_Body.2", S_OK}, Case{"", "Pad_Rim.2", "Pad.3", "", S_FALSE},
        Case{"", "Pad.4", "LongerPad.4", "", S_FALSE}, Case{"", "Pad_Top", "P", "", E_FAIL}}) {
    SCOPED_TRACE(each.name);
    // The template is shared by all cases. Without this, "Hole" from the first two would still be
    // there in those that need a template without an alias.
    TrevalonAliasBasicServices::RazPersistentName(reference);
    if (*each.templateAlias) TrevalonAliasBasicServices::SetPersistentName(reference, each.templateAlias);
    const ZORISpecObject_var udf = MakeUdf(each.name);
    if (*each.alias) TrevalonAliasBasicServices::SetPersistentName(udf, each.alias);
    const HRESULT code = TrevalonUDFAliasServices::SetUdfName(reference, udf);
    // The exact failure code is left open. What counts is whether the call fails and, if it
    // doesn't, whether it gives S_OK or S_FALSE.
    EXPECT_EQ(Failed(code), Failed(each.code));
    EXPECT_EQ(code == S_FALSE, each.code == S_FALSE);
    ZORUnicodeString name;
    TrevalonUDFAttributesServices::GetUdfName(udf, name);
    EXPECT_EQ(name.GetText(), each.expected);
  }
}

TEST_F(UserDefinedFeatures, AndOthersKeepAUserKey) {
  // A feature without a key still answers S_OK, so the old content has to be cleared by the call.
  // This text would show if it were left alone.
  ZORUnicodeString key = "before";
  for (const ZORISpecObject_var& feature : {MakeUdf(), FeatureTest::Make()}) {
    SCOPED_TRACE(testing::PrintToString(feature));
    EXPECT_EQ(Udfs::GetUserKeyInCache(feature, key), S_OK);
    EXPECT_TRUE(key.IsEmpty());
    // The second key replaces the first and is not added to it.
    for (const char* written : {"first", "second"}) {
      EXPECT_EQ(Udfs::SetUserKeyInCache(feature, written), S_OK);
      EXPECT_EQ(Udfs::GetUserKeyInCache(feature, key), S_OK);
      EXPECT_EQ(key.GetText(), written);
    }
  }
}

}  // namespace
