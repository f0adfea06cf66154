// Records that the services of imports and of user-defined features hand each other.
#include "ZORFmIsImportData.h"
#include "ZORFmIsUdfData.h"

TEST(ImportData, ACopyTakesTheSettingsAndNothingThatWasFound) {
  ZORFmIsImportData data;
  data.withInternalCFE = data.withLink = TRUE;
  data.sourceStatus.Raz();
  data.importedFRTCNames.emplace().Append("Added");
  data.elementarySources.emplace();
  data.importBRep = std::make_unique<ZORFmIsImportBRep>();

  const ZORFmIsImportData copy(data);
  EXPECT_TRUE(copy.withInternalCFE && copy.withLink && copy.sourceStatus.activated);
  EXPECT_FALSE(copy.importedFRTCNames || copy.elementarySources || copy.importBRep);

  // An assignment drops the lists about elementary imports, but keeps those about results.
  data = copy;
  EXPECT_FALSE(data.elementarySources || data.importBRep);
  EXPECT_TRUE(data.importedFRTCNames);
}

TEST(ImportData, DataOfAUserDefinedFeatureKeepItsDestination) {
  const ZORBaseUnknown_var body = ZORBaseUnknown_var::Adopt(new ZORBaseUnknown);
  ZORFmIsUdfData data, other;
  data.udfFunctionalBody = body;
  other.positionForInsertion = ZORMbiPositionForInsertion_Before;
  data = other;
  EXPECT_EQ(data.positionForInsertion, ZORMbiPositionForInsertion_Before);
  EXPECT_EQ(data.udfFunctionalBody, body);
}
