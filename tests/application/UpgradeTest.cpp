// Bodies whose type of combining shape has got a new version since they were made.
#include <gtest/gtest.h>

#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "OwnedList.h"
#include "TrevalonBasicServices.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORFMUpgradeContext.h"
#include "ZORIBRepAccess.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUpgrade.h"

// A prism of an application that doesn't know the new version yet.
class ZOREFunctionalSpecificationDescriptionTestOldPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestOldPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestOldPrism"}};

  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override {
    catalog = DressedBody.catalog;
    type = DressedBody.shape;
    minVersion = maxVersion = 1;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestOldPrism)

namespace {

ZORIElementaryFunctionalSpecification_var AddElementary(ZORBaseUnknown* specification, const char* operand) {
  ZORIElementaryFunctionalSpecification_var made;
  ZORIFunctionalSpecification_var(specification)
      ->CreateElementaryFuncSpec(operand, "TrevalonFeatures.feat", "ElementaryFunctionalSpecification",
                                 &made.Receive());
  return made;
}

OwnedList<ZORListValZORBaseUnknown_var> ElementaryOf(ZORBaseUnknown* specification) {
  OwnedList<ZORListValZORBaseUnknown_var> listed;
  ZORIFunctionalSpecification_var(specification)->GetListOfElementaryFuncSpecs(listed.Receive());
  return listed;
}

}  // namespace

class ZOREFunctionalSpecificationDescriptionTestSplitPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestSplitPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestSplitPrism"}};

  HRESULT ManageElementaryFunctionalSpecifications(ZORBoolean& changed, unsigned int) override {
    changed = !ElementaryOf(this).Size();
    return !changed || AddElementary(this, operand::Removed) ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestSplitPrism)

namespace {

int VersionOf(const ZORISpecObject_var& body) {
  int version = -1;
  ZORIFmVersionMngt_var(CombiningShapeOf(body))->GetVersion(version);
  return version;
}

void Upgrade(const ZORISpecObject_var& body) {
  ZORFMUpgradeContext context;
  context.SetUpgradeControl(2);
  ZORIUpgrade_var(body)->Upgrade(&context);
}

// Two parts of version 1, which had no operand for drilling: the second one has the first one's body.
class UpgradeTest : public testing::Test {
 protected:
  UpgradeTest() {
    for (const DesignedPart* part : {&m_first, &m_second})
      ZORIFmVersionMngt_var(CombiningShapeOf(part->GetBody()))->SetVersion(1);
    m_first.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_first.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_first.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
    m_second.AddBlock("Base", {100, 60, 10}, {0, 0, -10});
    EXPECT_EQ(m_first.Update(), "");
    m_second.Import(m_first.GetBody());
    Expect(64000, 120000);
  }

  void Expect(double first, double second) {
    EXPECT_EQ(m_first.Update(), "");
    EXPECT_EQ(m_second.Update(), "");
    EXPECT_NEAR(m_first.GetVolume(), first, 1e-6);
    EXPECT_NEAR(m_second.GetVolume(), second, 1e-6);
  }

  DesignedPart m_first{DressedBody}, m_second{DressedBody};
};

}  // namespace

TEST_F(UpgradeTest, AnImportFollowsItsSourceToTheNewVersion) {
  EXPECT_EQ(VersionOf(m_first.GetBody()), 1);
  Upgrade(m_first.GetBody());
  EXPECT_EQ(VersionOf(m_first.GetBody()), 2);
  Expect(64000, 120000);
  EXPECT_EQ(VersionOf(m_second.GetBody()), 2);
  m_first.AddBlock("Drill", {10, 10, 40}, {80, 40, -10}, operand::Drilled);
  Expect(63000, 118000);
}

TEST_F(UpgradeTest, ImportedChamfersStay) {
  m_first.AddChamfer("Chamfer", m_first.Pick(1, {50, 0, 10}), 2);
  Expect(63800, 119800);
  Upgrade(m_first.GetBody());
  Upgrade(m_second.GetBody());
  Expect(63800, 119800);
}

TEST_F(UpgradeTest, EmptySourcesAndImportsWithoutLinkDontHoldABodyBack) {
  const ZORISpecObject_var empty = m_first.AddBody(DressedBody);
  ZORIFmVersionMngt_var(CombiningShapeOf(empty))->SetVersion(1);
  m_second.Import(empty);
  m_second.Import(m_first.GetBody(), {}, false);
  Expect(64000, 120000);
  for (const ZORISpecObject_var& body : {empty, m_first.GetBody(), m_second.GetBody()}) Upgrade(body);
  Expect(64000, 120000);
  EXPECT_EQ(VersionOf(m_second.GetBody()), 2);
}

TEST_F(UpgradeTest, ASpecificationThatCantFollowKeepsItsBody) {
  const ZORISpecObject_var old =
      m_first.AddSpecification("TestOldPrism", "UpgradeTests.feat", "Old", operand::Added);
  ZORBoolean upgradable = TRUE, toUpgrade = FALSE;
  ZORListValZORISpecObject_var behind, refusing;
  EXPECT_EQ(ZORIFmUpgradeMngt_var(CombiningShapeOf(m_first.GetBody()))
                ->IsUpgradable(upgradable, toUpgrade, TRUE, &behind, &refusing),
            S_OK);
  EXPECT_FALSE(upgradable);
  ASSERT_EQ(refusing.Size(), 1);
  EXPECT_TRUE(refusing[1] == old);
  Upgrade(m_first.GetBody());
  EXPECT_EQ(VersionOf(m_first.GetBody()), 1);
}

TEST(ElementaryUpgrade, OnlyWhatIsMadeAnewTakesThePlaceOfOldOnes) {
  DesignedPart part;
  const ZORISpecObject_var block =
      part.AddSpecification("TestSplitPrism", "UpgradeTests.feat", "Block", operand::Added);
  for (const ZORBaseUnknown_var& made : ElementaryOf(block)) TrevalonBasicServices::DeleteFeature(made);
  const auto added = AddElementary(block, operand::Added), removed = AddElementary(block, operand::Removed);
  ASSERT_TRUE(added && removed);
  EXPECT_EQ(ZORIFmUpgradeMngt_var(block)->PrepareForCFSLevelVersionUpgrade(), S_OK);
  const auto listed = ElementaryOf(block);
  ASSERT_EQ(listed.Size(), 2);
  EXPECT_EQ(listed[1], added);
  EXPECT_TRUE(removed->IsNull());
  ZORISpecObject_var father;
  ZORISpecObject_var(added)->GetFather(father.Receive());
  EXPECT_EQ(father, block);
}
