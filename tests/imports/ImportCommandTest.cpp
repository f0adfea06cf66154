// What import commands call to make functional imports.
#include <gtest/gtest.h>

#include "Ancestors.h"
#include "DesignedAssembly.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonSettingsServices.h"
#include "ZOREMmiImportForAppliFuncBodyAdpt.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMmiImportFormat.h"
#include "ZORISpecImport.h"
#include "ZORMathPoint.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

namespace {

// The boss is imported from m_source into m_part, two separate documents. It is a cube of 20, so
// one import of it adds a volume of 20 * 20 * 20 = 8000.
class ImportCommand : public testing::Test {
 protected:
  ImportCommand() {
    m_boss = m_source.AddBlock("Boss", {20, 20, 20}, {0, 0, 0});
    EXPECT_EQ(m_source.Update(), "");
  }

  // Adopt takes over the reference that ExtractPathElement returns, so callers have nothing to
  // release.
  static ZORPathElement_var PathTo(const ZORISpecObject_var& feature) {
    return ZORPathElement_var::Adopt(TrevalonBaseUIServices::ExtractPathElement(feature));
  }

  DesignedPart m_source, m_part;
  ZORISpecObject_var m_boss;
};

TEST_F(ImportCommand, BodiesAndSpecificationsAreOfferedAndSetsTellTheirFormats) {
  const ZORISpecObject_var set = m_source.AddSet();
  for (const ZORISpecObject_var& element : {m_source.GetBody(), m_boss, set}) {
    SCOPED_TRACE(testing::PrintToString(element));
    // The import command is there for the body and the block, but not for the set. The formats are
    // there for all three.
    EXPECT_EQ(static_cast<bool>(ZORISpecImport_var(element)), !(element == set));
    const ZORIMmiImportFormat_var formats(element);
    ZORListValZORBaseUnknown_var available;
    ASSERT_TRUE(formats);
    EXPECT_EQ(formats->GetAvailableFormats(available), S_OK);
    EXPECT_EQ(available.Size(), 2);
  }
}

TEST_F(ImportCommand, TheHostImportsWithOrWithoutLink) {
  const ZORISpecImport_var command(m_boss);
  const ZORPathElement_var source = PathTo(m_boss);
  ZORUnicodeString message;
  for (const auto setting : {ZORImportSettingBehavior_NoLink, ZORImportSettingBehavior_KeepLink}) {
    // Each setting gets a new body as its target, so the second import doesn't meet the first.
    const ZORPathElement_var target = PathTo(m_part.AddBody());
    EXPECT_EQ(command->IsImportPossible(source, target, "", setting, message), S_OK);
    int status = 0;
    const ZORBaseUnknown_var import = command->ImportObject(source, target, "", setting, message, &status);
    ASSERT_TRUE(import);
    // Status 1 stands for an import into the given target, in contrast to the 2 further down.
    EXPECT_EQ(status, 1);
    EXPECT_EQ(TrevalonMMLServices::HasMML(import) != FALSE, setting == ZORImportSettingBehavior_KeepLink);
  }
  int status = 0;
  EXPECT_TRUE(command->ImportObject(PathTo(m_source.GetBody()), PathTo(m_source.GetBody()), "",
                                    ZORImportSettingBehavior_KeepLink, message, &status));
  EXPECT_EQ(status, 2) << "a body imported into itself gets a new one";
  // Without a source there is no import. The caller may also pass no status when it doesn't want
  // one.
  EXPECT_FALSE(command->ImportObject(nullptr, source, "", ZORImportSettingBehavior_NoLink, message, nullptr));
}

TEST_F(ImportCommand, TheHostIsToldWhyItCantImport) {
  // The setting is global and is put back on the last line. The checks between are EXPECTs, which
  // go on after a failure, so that line is still reached.
  TrevalonSettingsServices::SetUseOnlyPubElemsSettingValue(TRUE);
  const auto reason = [&] {
    ZORUnicodeString message;
    const HRESULT code = ZORISpecImport_var(m_boss)->IsImportPossible(
        PathTo(m_boss), PathTo(m_part.GetBody()), "", ZORImportSettingBehavior_KeepLink, message);
    // A refusal has to come with a message, and a permission without one.
    EXPECT_EQ(code == S_OK, message.IsEmpty());
    return std::string(message.GetText());
  };
  EXPECT_NE(reason().find("published"), std::string::npos);
  DesignedPart::Publish(m_boss, "Boss");
  EXPECT_EQ(reason(), "");
  TrevalonSettingsServices::SetUseOnlyPubElemsSettingValue(FALSE);
}

// The source stands at (100, 0, 0) and the target at (0, 50, 0). Seen from the target, the source
// is therefore at (100, -50, 0), and that is where the matrix takes the origin.
TEST_F(ImportCommand, TheHostIsToldWhereInstancesStand) {
  DesignedAssembly assembly;
  const ZORIProduct_var from = assembly.Add(m_source, {100, 0, 0}), to = assembly.Add(m_part, {0, 50, 0});
  const ZORPathElement_var source = PathTo(m_boss), target = PathTo(m_part.GetBody());
  // The paths lead just to the features so far. The instances have to be added, since the same
  // part may stand at several places in an assembly.
  TrevalonMMLServices::AddMMLObjectsToPath(source, from);
  TrevalonMMLServices::AddMMLObjectsToPath(target, to);
  ZORMathTransformation position;
  EXPECT_EQ(ZORISpecImport_var(m_boss)->GetPositioningMatrix(source, target, position), S_OK);
  const ZORMathPoint moved = position * ZORMathPoint{0, 0, 0};
  EXPECT_NEAR(moved.x, 100, 1e-9);
  EXPECT_NEAR(moved.y, -50, 1e-9);
  // An empty path names no target instance, so there is nothing to measure from.
  const ZORPathElement_var nowhere = ZORPathElement_var::Adopt(new ZORPathElement);
  EXPECT_EQ(ZORISpecImport_var(m_boss)->GetPositioningMatrix(source, nowhere, position), E_FAIL);
}

TEST_F(ImportCommand, OneSelectionIsImportedThroughSeveralInstances) {
  DesignedAssembly assembly;
  const ZORPathElement_var source = PathTo(m_boss), target = PathTo(m_part.GetBody());
  ZORFmFunctionalImportContext options;
  options.targetOccurrence = assembly.Add(m_part, {0, 0, 0});
  // The selection stays the same, and just the instance that it is seen through changes. The two
  // instances stand 50 apart and the boss is 20 wide, so the results don't overlap and make 2 *
  // 8000.
  for (const double place : {0, 50}) {
    options.sourceOccurrence = assembly.Add(m_source, {place, 0, 0});
    DesignedPart::ImportAlong(*source, *target, true, options);
  }
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(), 16000, 1e-6);
}

TEST_F(ImportCommand, AnApplicationImportsWithItsOptions) {
  ZOREMmiImportForAppliFuncBodyAdpt command;
  const ZORPathElement_var source = PathTo(m_boss), target = PathTo(m_part.GetBody());
  EXPECT_EQ(command.IsImportPossible(source, target, 0), S_OK);
  // A missing target is reported as a wrong argument, before any import is tried.
  EXPECT_EQ(command.CheckTargetAndPosition(source, nullptr, ZORMmiPositioning_None, 0, 0, ""), E_INVALIDARG);
  ZORBaseUnknown_var import;
  int created = 0;
  EXPECT_TRUE(Succeeded(
      command.ImportObject(source, target, ZORMmiPositioning_Inside, 0, 1, 0, 0, 0, 0, "", import, created)));
  EXPECT_EQ(created, 1);
  EXPECT_TRUE(ZORIFunctionalSpecification_var(import));
  EXPECT_EQ(m_part.Update(), "");
  EXPECT_NEAR(m_part.GetVolume(), 8000, 1e-6);

  const ZORISpecObject_var set = m_part.AddSet();
  // Positions are counted among the children of the set's father, where the imports get their
  // place, too.
  const ZORIDescendants_var siblings(FatherOf(set));
  for (const auto& [position, difference] :
       {std::pair{ZORMmiPositioning_Before, -1}, {ZORMmiPositioning_After, 1}}) {
    command.ImportObject(source, PathTo(set), position, 0, 1, 0, 0, 0, 0, "", import, created);
    // The difference is compared and not the position itself, because the import put before the
    // set moves the set one place on.
    EXPECT_EQ(siblings->GetPosition(import) - siblings->GetPosition(set), difference);
  }
}

}  // namespace
