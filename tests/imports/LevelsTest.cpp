// Imports keep the level of the algorithms that they were made with.
#include "FeatureTest.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"

namespace {

using Imports = TrevalonImportServices;
using ImportAttributes = TrevalonImportAttributesServices;

// A level can come from two places: the one noted in the import when it was made, and the one
// recorded in a software configuration. These tests set both and compare what GetSoftVersion makes
// of them.
class ImportLevels : public FeatureTest {
 protected:
  // A new configuration with nothing added to it but the level of the import algorithms.
  static ZORSoftwareConfiguration_var Recording(short level) {
    auto configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
    configuration->ForceModification({Imports::GetImportModifIID(), level});
    return configuration;
  }
  // Folds the code and the level into one number, with -1 for a level that can't be read.
  short LevelIn(ZORSoftwareConfiguration* configuration) const {
    short level = 0;
    return Succeeded(Imports::GetSoftVersion(m_import, configuration, level)) ? level : short{-1};
  }

  const ZORISpecObject_var m_import = Make("ImportFunctionalSpecification", "TrevalonFeatures.feat");
};

TEST_F(ImportLevels, AgreeWithTheConfiguration) {
  // `made` is the level that the import keeps, `recorded` that in the configuration, `level` the answer.
  constexpr struct {
    short made;
    short recorded;
    short level;  // -1: it can't be read
  } Cases[] = {{0, 4, 4}, {0, 0, 0}, {3, 0, 3}, {3, 4, -1}, {4, 4, 4}, {0, 7, -1}, {0, -2, -1}};
  // A 0 on one side leaves the answer to the other: 0 and 4 give 4, 3 and 0 give 3. Two other
  // levels have to agree, so 3 and 4 fail. A recorded 7 or -2 is refused, though the import itself
  // has 0.
  for (const auto& [made, recorded, level] : Cases) {
    ImportAttributes::SetCreationImportModifLevel(m_import, made);
    short read = 0;
    const HRESULT code = Imports::GetSoftVersion(m_import, Recording(recorded), read);
    EXPECT_EQ(Failed(code), level < 0) << made << " in " << recorded;
    // The level that was read is compared just after a success.
    if (level >= 0) {
      EXPECT_EQ(read, level) << made << " in " << recorded;
    }
  }
}

TEST_F(ImportLevels, AreThatOfTheCreationBeforeTheFirstBuild) {
  EXPECT_EQ(LevelIn(nullptr), Imports::GetCurrentImportModifLevel());
  ImportAttributes::SetCreationImportModifLevel(m_import, 3);
  EXPECT_EQ(LevelIn(nullptr), 3);
  EXPECT_EQ(ZORMfAlgoConfigServices::StoreConfiguration(m_import, Recording(3)), S_OK);
  EXPECT_EQ(LevelIn(nullptr), 3);
  // Starts at 0, so that the -1 below can come just from the failed call.
  short level = 0;
  EXPECT_EQ(Imports::GetSoftVersion(Make(), level), E_FAIL);
  EXPECT_EQ(level, -1) << "no import";
}

TEST_F(ImportLevels, OfOneImportLeaveTheNextOnesAlone) {
  constexpr int Upgrading = 1, NotUpgrading = 2;
  const short current = Imports::GetCurrentImportModifLevel();
  ImportAttributes::SetCreationImportModifLevel(m_import, 3);
  const auto fresh = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  // While an import is upgraded, its level goes into the new configuration.
  EXPECT_EQ(Imports::RattrapImportModifLevel(m_import, fresh, Upgrading), S_OK);
  EXPECT_EQ(LevelIn(fresh), 3);
  EXPECT_EQ(Imports::ForceImportModifLevel(fresh, 3), E_FAIL) << "it records that already";
  EXPECT_EQ(Imports::ForceImportModifLevel(fresh, 0), S_OK);
  // Forcing a level changes the given configuration alone. The level for new imports stays as it
  // was.
  EXPECT_EQ(Imports::GetCurrentImportModifLevel(), current);

  // An import of an older document lacks the level, and takes it from its configuration.
  const ZORISpecObject_var old = Make("ImportFunctionalSpecification", "TrevalonFeatures.feat");
  // A recorded 0 gives the import nothing to take, which S_FALSE tells. The 4 after it is noted in
  // the import.
  EXPECT_EQ(Imports::RattrapImportModifLevel(old, Recording(0), NotUpgrading), S_FALSE);
  EXPECT_EQ(Imports::RattrapImportModifLevel(old, Recording(4), NotUpgrading), S_OK);
  short made = 0;
  // Reads the import's own note, since GetSoftVersion would mix it with a configuration.
  EXPECT_EQ(ImportAttributes::GetCreationImportModifLevel(old, made), S_OK);
  EXPECT_EQ(made, 4);
}

}  // namespace
