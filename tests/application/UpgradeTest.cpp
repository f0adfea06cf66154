// Bodies whose type of combining shape has got a new version since they were made.
#include <gtest/gtest.h>

#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "UpgradeAsDesigner.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZOREFmUpgradeMngtFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORError.h"
#include "ZORExtension.h"
#include "ZORIBRepAccess.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORMbiGenericUpgradeBehavior.h"
#include "ZORTrace.h"

// A prism of an application that doesn't know the new version yet.
class ZOREFunctionalSpecificationDescriptionTestOldPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestOldPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestOldPrism"}};

  // Names version 1 as both the lowest and the highest, so this prism can't go along to version 2.
  // That is what the tests below use to hold a body back.
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override {
    catalog = DressedBody.catalog;
    type = DressedBody.shape;
    minVersion = maxVersion = 1;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestOldPrism)

// A prism whose upgrade fails, or raises an error in one step, when a test wants that.
class ZOREFmUpgradeMngtTestFragilePrism
    : public ZORExtension<ZOREFmUpgradeMngtTestFragilePrism, ZOREFmUpgradeMngtFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmUpgradeMngt::MetaObject, {"TestFragilePrism"}};

  using ZOREFmUpgradeMngtFuncSpecAdpt::IsUpgradable;
  HRESULT IsUpgradable(ZORBoolean& upgradable, ZORBoolean& toUpgrade) override {
    RaiseIn("IsUpgradable");
    return ZOREFmUpgradeMngtFuncSpecAdpt::IsUpgradable(upgradable, toUpgrade);
  }
  // An error that is to be raised comes before `fails`, which returns the error as a result and
  // doesn't throw it. Without either, the adapter does the real upgrade.
  HRESULT Upgrade(ZORBoolean& upgraded) override {
    RaiseIn("Upgrade");
    if (!fails) return ZOREFmUpgradeMngtFuncSpecAdpt::Upgrade(upgraded);
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0052_ImpossibleToUpgradeData, GetImpl(), "");
  }

  // Announces that there are internal specifications to upgrade, so that the two steps below take
  // part in a generic upgrade.
  unsigned int GenericUpgradeBehavior() const override { return ZORMbiGenericUpgradeBehavior_InternalSpecs; }
  HRESULT IsInternalSpecsUpgradable(ZORBoolean& upgradable) override {
    RaiseIn("IsInternalSpecsUpgradable");
    upgradable = TRUE;
    return S_OK;
  }
  // Has nothing to upgrade, and leaves both arguments as they are.
  HRESULT UpgradeInternalSpecs(ZORBoolean&, ZORError**) override {
    RaiseIn("UpgradeInternalSpecs");
    return S_OK;
  }

  // Shared by all prisms of this type, as a test can't easily reach the extension of a single one.
  // A test that sets one of the two has to set it back, or the next test inherits it.
  static inline bool fails = false;
  // The name of the method that is to throw. Empty means none, as no step has an empty name.
  static inline std::string raisingStep;

 private:
  // Throws out of the method, where a failure would normally come back as an HRESULT. Callers are
  // expected to turn this into a failure.
  void RaiseIn(const char* step) const {
    if (raisingStep == step) {
      throw TrevalonErrorObjServices::NewError_0052_ImpossibleToUpgradeData(__FILE__, __LINE__, GetImpl(),
                                                                            "");
    }
  }
};
ZOR_REGISTER_BOA(ZORIFmUpgradeMngt, ZOREFmUpgradeMngtTestFragilePrism)

namespace {

// The result of the creation isn't looked at. Callers check the handle instead, which is null when
// nothing was made.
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

class ZOREFmImportMngtTestOldImport
    : public ZORExtension<ZOREFmImportMngtTestOldImport, ZOREFmImportMngtAdpt> {
 public:
  // Overrides nothing, so such an import behaves as the bare adapter does. A test below expects it
  // to refuse a source from a body of the new version.
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"TestOldImport"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtTestOldImport)

class ZOREFunctionalSpecificationDescriptionTestSplitPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestSplitPrism,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestSplitPrism"}};

  // Makes one element, for removing, but just when there is none yet. With an element of any
  // operand present it reports no change and makes nothing. It fails only if the element was
  // needed and couldn't be made.
  HRESULT ManageElementaryFunctionalSpecifications(ZORBoolean& changed, unsigned int) override {
    changed = !ElementaryOf(this).Size();
    return !changed || AddElementary(this, operand::Removed) ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestSplitPrism)

namespace {

// Stays -1 if no version is told, which matches none that the tests expect.
int VersionOf(const ZORISpecObject_var& body) {
  int version = -1;
  ZORIFmVersionMngt_var(CombiningShapeOf(body))->GetVersion(version);
  return version;
}

// Sets the version and nothing else. The element for drilling that a new body has stays in place,
// so a test that minds it has to remove it.
void MakeOld(const ZORISpecObject_var& body) { ZORIFmVersionMngt_var(CombiningShapeOf(body))->SetVersion(1); }

// Upgrades the feature, and answers the messages that the designer reads.
std::string Upgrade(const ZORISpecObject_var& feature) {
  std::string shown;
  // The receiver writes into the local `shown`, so the former one has to be back in place before
  // this function returns.
  const ZORTraceReceiver former =
      ZORSetTraceReceiver([&](ZORTraceKind, const ZORUnicodeString& text) { shown += text.GetText(); });
  UpgradeAsDesigner(feature);
  ZORSetTraceReceiver(former);
  return shown;
}

// Asks about the version of the combining shape alone. If the call fails to answer, the feature
// counts as not upgraded.
bool IsUpgraded(const ZORISpecObject_var& feature) {
  ZORBoolean upgraded = FALSE;
  ZORIFmUpgradeMngt_var(feature)->IsGenericUpgraded(upgraded, ZORMbiGenericUpgradeBehavior_CFSLevelVersion);
  return upgraded != FALSE;
}

// Not a mere question: it tries the upgrade, and looks for the name of the cause in the messages.
// If nothing stood in the way, the feature would be upgraded afterwards.
bool RefusesBecauseOf(const ZORISpecObject_var& cause, const ZORISpecObject_var& feature) {
  return Upgrade(feature).find(cause->GetDisplayName().GetText()) != std::string::npos;
}

// Two parts of version 1, which had no operand for drilling. The second part imports the first one's body.
class UpgradeTest : public testing::Test {
 protected:
  // The first part has 60000 for the plate and 8000 for the boss, less 4000 where the slot goes
  // through the plate: 64000. The slot reaches down to z = -10, so in the second part it also cuts
  // 4000 from the base: 60000 + 64000 - 4000 = 120000. The bodies are made old before they get any
  // block.
  UpgradeTest() {
    for (const DesignedPart* part : {&m_first, &m_second}) MakeOld(part->GetBody());
    m_first.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_first.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
    m_first.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
    m_second.AddBlock("Base", {100, 60, 10}, {0, 0, -10});
    EXPECT_EQ(m_first.Update(), "");
    m_import = m_second.Import(m_first.GetBody());
    Expect(64000, 120000);
  }

  // The first part is updated before the second, which imports from it. Many tests rely on these
  // updates to carry an upgrade over to the import.
  void Expect(double first, double second) {
    EXPECT_EQ(m_first.Update(), "");
    EXPECT_EQ(m_second.Update(), "");
    EXPECT_NEAR(m_first.GetVolume(), first, 1e-6);
    EXPECT_NEAR(m_second.GetVolume(), second, 1e-6);
  }

  // Members go in reverse order, so the handle of the import is released before the parts, and the
  // second part before its source.
  DesignedPart m_first{DressedBody}, m_second{DressedBody};
  ZORISpecObject_var m_import;
};

}  // namespace

TEST_F(UpgradeTest, AnImportFollowsItsSourceToTheNewVersion) {
  // The chamfer takes 2 * 2 / 2 * 100 = 200 from each of the two volumes.
  m_first.AddChamfer("Chamfer", m_first.Pick(1, {50, 0, 10}), 2);
  Expect(63800, 119800);
  EXPECT_TRUE(RefusesBecauseOf(m_import, m_second.GetBody()));
  EXPECT_EQ(VersionOf(m_second.GetBody()), 1) << "its source comes first";
  // The second time the body already has the new version, and upgrading it again must neither
  // complain nor change anything.
  for (int times = 0; times < 2; ++times) {
    EXPECT_EQ(Upgrade(m_first.GetBody()), "");
    EXPECT_EQ(VersionOf(m_first.GetBody()), 2);
  }
  // Upgrading the source doesn't touch the import yet. The update inside the next Expect does, and
  // takes the importing body along.
  EXPECT_FALSE(IsUpgraded(m_import));
  Expect(63800, 119800);
  EXPECT_TRUE(IsUpgraded(m_import));
  EXPECT_EQ(VersionOf(m_second.GetBody()), 2);
  // Goes through 10 of the plate and, in the second part, also through 10 of the base, so it takes
  // 1000 from the first volume and 2000 from the second.
  m_first.AddBlock("Drill", {10, 10, 40}, {80, 40, -10}, operand::Drilled);
  Expect(62800, 117800);
}

// The first body of the second part imports the first part twice: directly, and by way of a third body.
TEST_F(UpgradeTest, ImportsOfOneSourceFollowTogether) {
  const ZORISpecObject_var third = m_second.AddBody(DressedBody);
  MakeOld(third);
  m_second.Import(m_first.GetBody(), third);
  EXPECT_EQ(m_second.Update(), "");
  // Brings the same solid to the same place a second time, so the volume stays at 120000.
  m_second.Import(third);
  Expect(64000, 120000);
  Upgrade(m_first.GetBody());
  Expect(64000, 120000);
  // Neither of the two ways may have failed in between, not even if a later try succeeded.
  EXPECT_TRUE(m_second.TakeFailures().empty());
  EXPECT_EQ(VersionOf(third), 2);
  EXPECT_EQ(VersionOf(m_second.GetBody()), 2);
}

TEST_F(UpgradeTest, AnImportTakesAnotherSourceFromABodyOfTheNewVersion) {
  const ZORISpecObject_var source = m_first.AddBody(DressedBody), taker = m_first.AddBody(DressedBody);
  for (const ZORISpecObject_var& body : {source, taker}) MakeOld(body);
  const ZORISpecObject_var rib = m_first.AddBlock("Rib", {10, 10, 10}, {0, 0, 50}, operand::Added, source);
  const ZORISpecObject_var bar = m_first.AddBlock("Bar", {10, 10, 12}, {50, 0, 50}, operand::Added, source);
  ZORUnicodeString catalog = "UpgradeTests.feat", type = "TestOldImport";
  ZORFmFunctionalImportContext options;
  // The options point to the two local strings, which therefore have to outlive the import.
  options.catalog = &catalog;
  options.type = &type;
  const ZORIMmiInternalCopyWithLinkEdition_var first(m_first.Import(rib, taker)),
      second(m_first.Import(rib, taker)), old(m_first.Import(rib, taker, true, options));
  EXPECT_EQ(m_first.Update(), "");
  // Just the source is upgraded. The body of the imports is still old, and has to follow while an
  // import takes the bar.
  UpgradeAsDesigner(source);
  ASSERT_EQ(VersionOf(source), 2);
  EXPECT_TRUE(Failed(old->ReplaceInput(bar, FALSE)));
  DesignedPart::Remove(old);
  // Both imports now bring the bar to the same place, so the body has 10 * 10 * 12 = 1200. An
  // import that still had the rib wouldn't show, but its result is checked here.
  for (const auto& import : {first, second}) EXPECT_EQ(import->ReplaceInput(bar, FALSE), S_OK);
  EXPECT_EQ(m_first.Update(), "");
  EXPECT_NEAR(m_first.GetVolume(taker), 1200, 1e-6);
}

// The bar lies in a body of the new version. An import in an old body can't take the bar as its source while
// a prism there can't be upgraded.
TEST_F(UpgradeTest, AnImportTakesNoSourceThatItsBodyCantFollow) {
  // Only the taker is made old. The other body keeps the version it was made with.
  const ZORISpecObject_var newer = m_first.AddBody(DressedBody), taker = m_first.AddBody(DressedBody);
  MakeOld(taker);
  const ZORISpecObject_var bar = m_first.AddBlock("Bar", {10, 10, 12}, {50, 0, 50}, operand::Added, newer);
  const ZORISpecObject_var old =
      m_first.AddSpecification("TestOldPrism", "UpgradeTests.feat", "Old", operand::Added, taker);
  // Switched off, the prism takes no part in the solid, but it still stands in the way of the
  // upgrade.
  DesignedPart::SetActive(old, false);
  const ZORISpecObject_var rib = m_first.AddBlock("Rib", {10, 10, 10}, {0, 0, 50});
  const ZORIMmiInternalCopyWithLinkEdition_var import(m_first.Import(rib, taker));
  EXPECT_EQ(m_first.Update(), "");
  EXPECT_TRUE(Failed(import->ReplaceInput(bar, FALSE)));
  // After the refusal the import must still be in order with its former source, the rib.
  EXPECT_EQ(m_first.Update(), "");
  DesignedPart::Remove(old);
  const ZORISpecObject_var fragile =
      m_first.AddSpecification("TestFragilePrism", "UpgradeTests.feat", "Fragile", operand::Added, taker);
  // An error thrown while the import asks its neighbours has to come back as a failed result, and
  // not leave ReplaceInput as an exception.
  ZOREFmUpgradeMngtTestFragilePrism::raisingStep = "IsUpgradable";
  EXPECT_TRUE(Failed(import->ReplaceInput(bar, FALSE)));
  ZOREFmUpgradeMngtTestFragilePrism::raisingStep = "";
  DesignedPart::Remove(fragile);
  EXPECT_EQ(import->ReplaceInput(bar, FALSE), S_OK);
  EXPECT_EQ(m_first.Update(), "");
  // The bar has 1200 and the rib 1000, so the volume tells which of them is the source now.
  EXPECT_NEAR(m_first.GetVolume(taker), 1200, 1e-6);
}

// Bodies that import from each other are upgraded together, as each would wait for the other one. When one of
// them can't be upgraded, none is.
TEST_F(UpgradeTest, BodiesThatTakeFromEachOtherGoTogether) {
  DesignedPart third(DressedBody);
  MakeOld(third.GetBody());
  const ZORISpecObject_var key = third.AddBlock("Key", {10, 10, 10}, {0, 0, 50});
  const ZORISpecObject_var old =
      third.AddSpecification("TestOldPrism", "UpgradeTests.feat", "Old", operand::Added);
  DesignedPart::SetActive(old, false);
  EXPECT_EQ(third.Update(), "");
  third.Import(key);
  m_first.Import(key);
  // Closes the circle: the first part takes the key from the third, and the third takes the lock
  // from the first. The import of its own key above adds no volume, as it lies on the key itself.
  third.Import(m_first.AddBlock("Lock", {10, 10, 10}, {0, 0, 80}));
  const auto update = [&] {
    for (DesignedPart* part : {&m_first, &third, &m_second}) EXPECT_EQ(part->Update(), "");
  };
  update();
  // The upgrade is asked of the first body, but the prism that prevents it lies in the third part.
  // Both versions must stay at 1.
  EXPECT_TRUE(RefusesBecauseOf(old, m_first.GetBody()));
  for (const DesignedPart* part : {&m_first, &third}) EXPECT_EQ(VersionOf(part->GetBody()), 1);
  DesignedPart::Remove(old);
  EXPECT_EQ(Upgrade(m_first.GetBody()), "");
  for (const DesignedPart* part : {&m_first, &third}) EXPECT_EQ(VersionOf(part->GetBody()), 2);
  // Cuts 2 * 2 * 10 = 40 from the key and as much from the lock, so 2000 become 1920. The first
  // part imports the key and not the whole body, so it keeps 64000 + 1000 + 1000 = 66000.
  third.AddBlock("Drill", {2, 2, 100}, {2, 2, 0}, operand::Drilled);
  update();
  EXPECT_NEAR(m_first.GetVolume(), 66000, 1e-6);
  EXPECT_NEAR(third.GetVolume(), 1920, 1e-6);
  // Nobody upgraded this body. It followed its source during the updates.
  EXPECT_EQ(VersionOf(m_second.GetBody()), 2);
}

TEST_F(UpgradeTest, WhatHasNothingToFollowDoesntHoldUpItsBody) {
  const ZORISpecObject_var empty = m_second.AddBody(DressedBody);
  MakeOld(empty);
  // Without its link the import has no source to wait for, so its body may be upgraded although
  // the first part is still old.
  ZORIMechanicalImportInternal_var(m_import)->BreakLink();
  for (const ZORISpecObject_var& body : {empty, m_second.GetBody()}) {
    SCOPED_TRACE(testing::PrintToString(body));
    EXPECT_EQ(Upgrade(body), "");
    EXPECT_EQ(VersionOf(body), 2);
  }
  EXPECT_TRUE(IsUpgraded(m_import));
  Expect(64000, 120000);

  // An import whose source was deleted.
  const ZORISpecObject_var block = m_first.AddBlock("Block", {10, 10, 10}, {0, 0, 50});
  EXPECT_EQ(m_first.Update(), "");
  DesignedPart heir(DressedBody);
  MakeOld(heir.GetBody());
  heir.Import(block);
  // The source goes before the heir was ever updated, and yet its volume of 1000 must still be
  // there at the end.
  DesignedPart::Remove(block);
  EXPECT_EQ(Upgrade(heir.GetBody()), "");
  EXPECT_EQ(VersionOf(heir.GetBody()), 2);
  EXPECT_EQ(heir.Update(), "");
  EXPECT_NEAR(heir.GetVolume(), 1000, 1e-6);

  // An import that was upgraded alone.
  DesignedPart other(DressedBody);
  MakeOld(other.GetBody());
  const ZORISpecObject_var import = other.Import(m_first.GetBody());
  EXPECT_EQ(other.Update(), "");
  Upgrade(m_first.GetBody());
  // The import gets the new version, but its body doesn't. As the import has nothing left to
  // follow, the update below doesn't upgrade the body either, and it has to be asked for that
  // itself.
  Upgrade(import);
  EXPECT_EQ(other.Update(), "");
  EXPECT_EQ(VersionOf(other.GetBody()), 1);
  EXPECT_EQ(Upgrade(other.GetBody()), "");
  EXPECT_EQ(VersionOf(other.GetBody()), 2);
}

TEST_F(UpgradeTest, AFailureIsToldAndChangesNothing) {
  const ZORISpecObject_var fragile =
      m_second.AddSpecification("TestFragilePrism", "UpgradeTests.feat", "Fragile", operand::Added);
  // Switched off, so that the prism doesn't count in the volumes below.
  DesignedPart::SetActive(fragile, false);
  Upgrade(m_first.GetBody());
  m_first.AddBlock("Drill", {10, 10, 40}, {80, 40, -10}, operand::Drilled);
  EXPECT_EQ(m_first.Update(), "");
  ZOREFmUpgradeMngtTestFragilePrism::fails = true;
  EXPECT_TRUE(RefusesBecauseOf(fragile, m_second.GetBody()));
  EXPECT_EQ(VersionOf(m_second.GetBody()), 1);
  // The drill shows in the first part alone: 64000 - 1000 = 63000. The second keeps its old solid,
  // and its update reports no trouble. The failure is found in TakeFailures instead.
  Expect(63000, 120000);
  EXPECT_EQ(m_second.TakeFailures().size(), 1u);
  ZOREFmUpgradeMngtTestFragilePrism::fails = false;
  // With the body upgraded, the import catches up with the drill, which takes 1000 from the plate
  // and 1000 from the base.
  EXPECT_EQ(Upgrade(m_second.GetBody()), "");
  Expect(63000, 118000);
}

TEST_F(UpgradeTest, AStepThatRaisesAnErrorHasFailed) {
  const ZORISpecObject_var fragile =
      m_second.AddSpecification("TestFragilePrism", "UpgradeTests.feat", "Fragile", operand::Added);
  // The last round raises nothing, and shows that the same prism can be upgraded after all the
  // failures before.
  for (const char* step :
       {"IsUpgradable", "Upgrade", "IsInternalSpecsUpgradable", "UpgradeInternalSpecs", ""}) {
    ZOREFmUpgradeMngtTestFragilePrism::raisingStep = step;
    // True when the name has a first character, so just the empty one gives false.
    const bool raises = *step;
    // Starts as TRUE, so a failed upgrade has to set it to FALSE itself.
    ZORBoolean upgraded = TRUE;
    ZORHandle<ZORError> cause;
    EXPECT_EQ(Failed(ZORIFmUpgradeMngt_var(fragile)->GenericUpgrade(upgraded, &cause.Receive(),
                                                                    ZORMbiGenericUpgradeBehavior_All)),
              raises)
        << step;
    EXPECT_EQ(!upgraded, raises) << step;
    EXPECT_EQ(cause ? cause->GetMsgId() : std::string(), raises ? "ZORFmERR_0052" : "") << step;
  }
}

// The pieces of an import follow one by one. It doesn't matter whether the import has elements (CFE) inside,
// which combine the results of the pieces.
TEST_F(UpgradeTest, AnImportedSetFollowsToTheNewVersion) {
  const ZORISpecObject_var set = m_first.AddSet();
  m_first.AddBlock("Foot", {10, 10, 50}, {0, 0, 0}, operand::Added, set);
  EXPECT_EQ(m_first.Update(), "");
  std::vector<ZORISpecObject_var> bodies;
  // The flag is set before the body and the import are made, so that each import is built in its
  // own way.
  for (const ZORBoolean combined : {FALSE, TRUE}) {
    TrevalonDynamicFlagsServices::SetWithInternalCFEForDebug(combined);
    bodies.push_back(m_second.AddBody(DressedBody));
    ZORIFmVersionMngt_var(CombiningShapeOf(bodies.back()))->SetVersion(1);
    m_second.Import(set, bodies.back());
  }
  EXPECT_EQ(m_second.Update(), "");
  for (const ZORISpecObject_var& body : bodies) EXPECT_NEAR(m_second.GetVolume(body), 5000, 1e-6);
  Upgrade(m_first.GetBody());
  // The foot is 50 high, so of the drill's 100 just half meets material: 5000 - 5 * 5 * 50 = 3750.
  m_first.AddBlock("Drill", {5, 5, 100}, {0, 0, 0}, operand::Drilled, set);
  EXPECT_EQ(m_first.Update(), "");
  EXPECT_EQ(m_second.Update(), "");
  for (const ZORISpecObject_var& body : bodies) {
    EXPECT_EQ(VersionOf(body), 2);
    EXPECT_NEAR(m_second.GetVolume(body), 3750, 1e-6);
  }
}

// When a block drills in the old body, the combining shape gets an element that its version doesn't name.
// Imports of the body follow this change.
TEST_F(UpgradeTest, AnOldBodyMayTakeWhatOnlyTheNewVersionNames) {
  ZORISpecObject_var element;
  // A body that is made now already has the element for drilling, even with its version set to 1.
  // It is removed, so that the body looks like one from before.
  TrevalonCFEServices::GetCFEByName(CombiningShapeOf(m_first.GetBody()), operand::Drilled,
                                    &element.Receive());
  DesignedPart::Remove(element);
  DesignedPart newer(DressedBody), last(DressedBody);
  // A chain: `newer` imports the old body, and `last` imports that import. Both keep the version
  // they were made with.
  last.Import(newer.Import(m_first.GetBody()));
  const auto expect = [&](double volume) {
    // The base adds 60000 less the 4000 that the slot cuts from it. The drills here start at z = 0
    // and don't reach the base, so this difference holds for every volume below.
    Expect(volume, 56000 + volume);
    for (DesignedPart* part : {&newer, &last}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), volume, 1e-6);
    }
  };
  expect(64000);
  const ZORISpecObject_var drill = m_first.AddBlock("Drill", {10, 10, 10}, {80, 40, 0}, operand::Drilled);
  expect(63000);
  Upgrade(m_first.GetBody());
  // The plate ends at x = 100, so half of the drill is now outside, and it cuts 500 where it cut
  // 1000.
  DesignedPart::SetCorner(drill, {95, 40, 0});
  expect(63500);
}

// The set holds an import of a body that is still empty. Imports of the set follow once this body has a
// block.
TEST_F(UpgradeTest, AnOldSetIsFollowedWithWhatItGetsLater) {
  // The way leads from `empty` in the first part to the set in the second, and from there to
  // `beside` in the second part and back to `last` in the first.
  const ZORISpecObject_var empty = m_first.AddBody(DressedBody), set = m_second.AddSet(),
                           beside = m_second.AddBody(DressedBody), last = m_first.AddBody(DressedBody);
  for (const ZORISpecObject_var& body : {empty, beside, last}) MakeOld(body);
  m_second.Import(empty, set);
  m_second.Import(set, beside);
  m_first.Import(set, last);
  Expect(64000, 120000);
  const ZORISpecObject_var foot = m_first.AddBlock("Foot", {10, 10, 10}, {0, 0, -20}, operand::Added, empty);
  const auto expect = [&](double volume) {
    Expect(64000, 120000 + volume);
    // A second update of the first part is needed: `last` imports from the second part, which has
    // got the foot only after the first update.
    EXPECT_EQ(m_first.Update(), "");
    EXPECT_NEAR(m_second.GetVolume(beside), volume, 1e-6);
    EXPECT_NEAR(m_first.GetVolume(last), volume, 1e-6);
  };
  expect(1000);
  // Half the height leaves 500. This shows that the imports keep following after they have once
  // caught up.
  DesignedPart::SetHeight(foot, 5);
  expect(500);
}

TEST_F(UpgradeTest, ASpecificationThatCantFollowHoldsBackItsBody) {
  const ZORISpecObject_var old =
      m_first.AddSpecification("TestOldPrism", "UpgradeTests.feat", "Old", operand::Added);
  // Both start with the opposite of what a refusal means for `upgradable`, so the check below
  // proves that the call has set it.
  ZORBoolean upgradable = TRUE, toUpgrade = FALSE;
  ZORListValZORISpecObject_var behind, refusing;
  // The call itself succeeds, although the answer is no. What stands in the way is put into the
  // last list.
  EXPECT_EQ(ZORIFmUpgradeMngt_var(CombiningShapeOf(m_first.GetBody()))
                ->IsUpgradable(upgradable, toUpgrade, TRUE, &behind, &refusing),
            S_OK);
  EXPECT_FALSE(upgradable);
  ASSERT_EQ(refusing.Size(), 1);
  EXPECT_EQ(refusing[1], old);
  // Whether the body or the prism itself is to be upgraded, the message names the prism.
  for (const ZORISpecObject_var& feature : {m_first.GetBody(), old})
    EXPECT_TRUE(RefusesBecauseOf(old, feature)) << testing::PrintToString(feature);
  EXPECT_EQ(VersionOf(m_first.GetBody()), 1);
}

TEST(ElementaryUpgrade, ReplacesOnlyOldElementsThatAreMadeAnew) {
  DesignedPart part;
  const ZORISpecObject_var block =
      part.AddSpecification("TestSplitPrism", "UpgradeTests.feat", "Block", operand::Added);
  // The type may have made elements by itself when the block was added. They are deleted, so that
  // the test starts with exactly the two below.
  for (const ZORBaseUnknown_var& made : ElementaryOf(block)) TrevalonBasicServices::DeleteFeature(made);
  const auto added = AddElementary(block, operand::Added), removed = AddElementary(block, operand::Removed);
  ASSERT_TRUE(added && removed);
  // This type makes an element for removing and none for adding. So the one for removing is
  // replaced by a new one, while the one for adding has no successor and has to stay.
  EXPECT_EQ(ZORIFmUpgradeMngt_var(block)->PrepareForCFSLevelVersionUpgrade(), S_OK);
  const auto listed = ElementaryOf(block);
  ASSERT_EQ(listed.Size(), 2);
  EXPECT_EQ(listed[1], added);
  // The handle still holds the former element, which now reports that its feature is gone. The
  // second entry of the list is therefore another one.
  EXPECT_TRUE(removed->IsNull());
  ZORISpecObject_var father;
  ZORISpecObject_var(added)->GetFather(father.Receive());
  // The element that stays must also still lie in the block, and not just be listed by it.
  EXPECT_EQ(father, block);
}
