// Upgrades of specifications to today's algorithms.
#include "DesignedPart.h"
#include "KeyNamed.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORIMbiBasicServices.h"
#include "ZORMbiAttribute.h"
#include "ZORMfAlgoConfigStatus.h"

TEST(Upgrade, WhenItFailsTheMarkOfAnOldDocumentStays) {
  DesignedPart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecAttrAccess_var access(plate);
  access->SetOctetSequence(KeyNamed(access, MaAlgorithmConfiguration), _SEQUENCE_octet({'O'}));
  ZORIMbiBasicServices_var services;
  ZORCreateZORIMbiBasicServices(services.Receive());
  services->BeforeUpgradeAlgorithmConfiguration(plate, nullptr);
  DesignedPart::SetHeight(plate, 0);
  EXPECT_NE(part.Update(), "");
  int status = 0;
  ZORIAlgorithmConfiguration_var(plate)->GetConfigurationStatus(status);
  EXPECT_EQ(status, ZORMfAlgoConfigStatus_Old);
}
