#include "HostFrame.h"
#include "Results.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiAttribute.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfAlgoConfigStatus.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"

namespace {

// Several octets are a stored configuration. A single one tells why there is none: N for "not wanted", O for
// "old".
TEST(AlgorithmConfiguration, TheStoredOctetsTellTheStatus) {
  struct Case {
    std::vector<unsigned char> octets;
    int status, isNew;
    HRESULT set;
  };
  const Case cases[] = {
      {{'N'}, ZORMfAlgoConfigStatus_NotWanted, 0, E_FAIL},
      {{'O'}, ZORMfAlgoConfigStatus_Old, 1, S_OK},
      {{'C', 5, 0}, ZORMfAlgoConfigStatus_Stored, 0, S_OK},
  };
  const Results part;
  for (const Case& each : cases) {
    SCOPED_TRACE(each.status);
    const ZORIAlgorithmConfiguration_var access(part.Make().feature);
    access->WriteConfigurationStream(_SEQUENCE_octet(each.octets));
    int status = 0, isNew = -1;
    ZORSoftwareConfiguration_var configuration;
    EXPECT_EQ(access->ComputeConfiguration(configuration.Receive(), isNew, status), S_OK);
    EXPECT_EQ(status, each.status);
    EXPECT_EQ(isNew, each.isNew);
    EXPECT_EQ(access->SetConfiguration(configuration), each.set);
  }
}

TEST(AlgorithmConfiguration, ANewOneIsStoredOnceAndReadBack) {
  const Results part;
  const ZORISpecObject_var feature = part.Make().feature;
  const ZORSoftwareModification modification(GUID{1, 2}, 3);
  ZORSoftwareConfiguration_var configuration, again, stored;
  int isNew = 0, status = 0;
  ASSERT_EQ(ZORMfAlgoConfigServices::CreateConfigurationData(feature), S_OK);
  ZORMfAlgoConfigServices::GetConfiguration(feature, configuration.Receive(), isNew);
  ZORMfAlgoConfigServices::GetConfiguration(feature, again.Receive(), isNew);
  EXPECT_EQ(configuration.Get(), again.Get());
  EXPECT_EQ(isNew, 1);
  configuration->AddModification(modification);
  EXPECT_EQ(ZORMfAlgoConfigServices::StoreConfiguration(feature, configuration), S_OK);

  ZORMfAlgoConfigServices::ReadConfigurationInfos(feature, stored.Receive(), isNew, status);
  EXPECT_EQ(status, ZORMfAlgoConfigStatus_Stored);
  ASSERT_TRUE(stored);
  EXPECT_EQ(stored->GetModificationLevel(modification), 3);

  // A part keeps no configuration.
  const ZORIAlgorithmConfiguration_var without(part.Make("MechanicalPart").feature);
  EXPECT_FALSE(without->HasConfigurationAttribute());
  EXPECT_EQ(without->StoreConfiguration(), E_FAIL);
}

// The refused octets don't hold a configuration: they tell why there is none, or nothing at all.
TEST(AlgorithmConfiguration, ASpecificationRefusesOctetsThatAreNoConfiguration) {
  const Results part;
  const ZORIAlgorithmConfiguration_var access(part.Make("FunctionalSpecification").feature);
  access->CreateConfigurationRepository();
  for (const _SEQUENCE_octet& refused : {_SEQUENCE_octet(), _SEQUENCE_octet({'N'}), _SEQUENCE_octet({'O'})}) {
    EXPECT_EQ(InHostFrame([&] { return access->WriteConfigurationStream(refused); }), E_FAIL);
  }
  int status = 0;
  access->GetConfigurationStatus(status);
  EXPECT_EQ(status, ZORMfAlgoConfigStatus_Unset);
}

TEST(AlgorithmConfiguration, DamagedBytesReadAsNoData) {
  const char damaged[] = {'C', 5, 100, 1};
  ZORSoftwareConfiguration configuration(damaged, sizeof damaged);
  EXPECT_EQ(configuration.GetVersion(), ZORSoftwareConfiguration(nullptr, 0).GetVersion());
}

}  // namespace
