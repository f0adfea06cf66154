// Imports of earlier generations, which documents still hold.
#include <gtest/gtest.h>

#include "CombiningShapes.h"
#include "NewImport.h"
#include "OwnProcess.h"
#include "ScratchFolder.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonMMLServices.h"
#include "ZORExtension.h"
#include "ZORGetInfoOnLink.h"
#include "ZORIDescendants.h"
#include "ZORIExternalLink.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORLastError.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfErrAssociativeImportCreation.h"
#include "ZORMfGeometricalElementImport.h"
#include "ZORReportNoBridgeError.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"

namespace {

using Old = TrevalonImportOldServices;
using Operands = ZORListValZORUnicodeString;

// What the host answers for the features of an old import, and how often it was asked to synchronize them or
// to break their links.
struct {
  // The tests don't hold the extension objects themselves, so answers and counts go through this
  // one global.
  int isSynchronized = 0, synchronized = 0, broken = 0;
  // When set, it is thrown in place of an answer. Throwing doesn't reset it, so a test has to put
  // a new error here before it asks again.
  ZORError* raised = nullptr;
} g_host;

class FollowsByItself : public ZORExtension<FollowsByItself, ZORMfGeometricalElementImport> {
 public:
  // Ties the extension to features of the type "LinkedFeature", the type that the tests below take
  // from their own catalog.
  static constexpr ZORClassInfo Info{2, ZORMfGeometricalElementImport::MetaObject, {"LinkedFeature"}};

  int IsResultSynchronized() override {
    if (g_host.raised) ZORError::Throw(g_host.raised, __FILE__, __LINE__);
    // The number is passed on as it is, so a test can also answer with values other than 0 and 1.
    return g_host.isSynchronized;
  }
  HRESULT SynchronizeResult(int) override {
    ++g_host.synchronized;
    return S_OK;
  }
  HRESULT BreakLink() override {
    ++g_host.broken;
    return S_OK;
  }
};
ZOR_REGISTER_TIE(ZORIMechanicalImportInternal, FollowsByItself)

// Lets the import record that it was made at this level of the algorithms, as imports in older documents do.
void SetLevel(const ZORISpecObject_var& import, short level) {
  const auto configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  // The level is kept in two places, the configuration stored with the import and an attribute of
  // the import itself. Both get the same number here, and the attribute loses the level it was
  // created with.
  configuration->ForceModification({TrevalonImportServices::GetImportModifIID(), level});
  TrevalonImportAttributesServices::SetCreationImportModifLevel(import, level);
  EXPECT_EQ(ZORMfAlgoConfigServices::StoreConfiguration(import, configuration), S_OK);
}

class OldImports : public testing::Test {
 protected:
  // The global outlives a test. Without this, counts would go on from the test before, and
  // `raised` could still point to an error that has already been flushed.
  OldImports() { g_host = {}; }
  ZORISpecObject_var AddLinkedFeature(const ZORISpecObject_var& import) const {
    const ZORISpecObject_var feature = MakeIn(m_part, "LinkedFeature", "ImportsTests.feat");
    // The feature becomes a child of the import, while MakeIn alone only puts it into the part's
    // container.
    ZORIDescendants_var(import)->Append(feature);
    return feature;
  }

  DesignedPart m_part;
};

TEST_F(OldImports, ThatHoldTheirResultsThemselvesStillFollow) {
  m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var slot = m_part.AddBlock("Slot", {40, 10, 5}, {50, 10, 0}, operand::Removed);
  EXPECT_EQ(m_part.Update(), "");
  // The heights below end at 5, the height the slot began with, so both levels start from the same
  // source.
  for (const short level : {1, 2}) {
    DesignedPart other;
    other.AddBlock("Base", {100, 60, 10}, {0, 0, -10});
    // The flag is static and reaches beyond this part. It is FALSE only while the import is made,
    // and the usual value is put back at once so that later imports don't change.
    const ZORBoolean usual = TrevalonDynamicFlagsServices::WithInternalCFEForDebug();
    TrevalonDynamicFlagsServices::SetWithInternalCFEForDebug(FALSE);
    const ZORISpecObject_var import = other.Import(m_part.GetBody());
    TrevalonDynamicFlagsServices::SetWithInternalCFEForDebug(usual);
    SetLevel(import, level);
    for (const double height : {2, 5}) {
      DesignedPart::SetHeight(slot, height);
      // The source has to be updated before the part that imports it, or the import would follow
      // the old slot.
      EXPECT_EQ(m_part.Update(), "");
      EXPECT_EQ(other.Update(), "");
      // Base and plate have 60000 each and touch without overlapping. The slot takes 40 * 10 *
      // height from the plate, so 119200 is left at height 2 and 118000 at height 5.
      EXPECT_NEAR(other.GetVolume(), 120000 - 400 * height, 1e-6) << level;
    }
  }
}

TEST_F(OldImports, CanBeHiddenMovedAndDeletedAsAnyOther) {
  const ZORISpecObject_var rib = m_part.AddBlock("Rib", {30, 10, 10}, {0, 0, 0});
  EXPECT_EQ(m_part.Update(), "");
  // Each step takes the imported rib out of the result in a different way, so one expected volume
  // fits them all. The lambdas capture nothing, which lets them become plain function pointers.
  const std::pair<const char*, void (*)(DesignedPart&, const ZORISpecObject_var&)> steps[] = {
      {"hidden", [](DesignedPart& part, const auto&) { part.WorkOn({part.Find("Plate")}); }},
      {"switched off", [](DesignedPart&, const auto& import) { DesignedPart::SetActive(import, false); }},
      {"moved", [](DesignedPart& part, const auto& import) { part.MoveInto(part.AddBody(), import); }},
      {"deleted", [](DesignedPart&, const auto& import) { DesignedPart::Remove(import); }}};
  for (const auto& [what, step] : steps) {
    // A new part for every step, because the steps aren't undone.
    DesignedPart other;
    other.AddBlock("Plate", {10, 10, 10}, {0, 0, 50});
    const ZORISpecObject_var import = other.Import(rib);
    EXPECT_EQ(other.Update(), "");
    SetLevel(import, 0);
    ZORListValZORISpecAttrKey_var results;
    ZORIFunctionalSpecificationDescription_var(import)->GetOutShapeAttrKeys(results);
    // Turns the results of the import into inputs (sp_IN), the same quality that the other tests
    // of level 0 pass when they set up operands.
    for (const ZORISpecAttrKey_var& key : results) ZORISpecAttrAccess_var(import)->SetQuality(key, sp_IN);
    EXPECT_EQ(other.Update(), "");
    // The plate has 1000 and the rib 30 * 10 * 10 = 3000. This has to hold before the step, or the
    // 1000 expected after it would prove nothing.
    EXPECT_NEAR(other.GetVolume(), 4000, 1e-6);
    step(other, import);
    EXPECT_EQ(other.Update(), "") << what;
    EXPECT_NEAR(other.GetVolume(), 1000, 1e-6) << what;
  }
}

// `all` lists the operands that the combining shape has now, and `names` those that the import takes.
TEST_F(OldImports, KnowTheFeatureOfEachOperand) {
  const ZORISpecObject_var import = AddImport(m_part, m_part.GetBody());
  SetLevel(import, 0);
  const ZORICFS_var shape = CombiningShapeOf(m_part.GetBody());
  ZORListValZORISpecObject_var made, features;
  Operands names, operands, all;
  // `made` and `names` run in parallel: the feature at a position belongs to the name at the same
  // position, counted from 1.
  for (const char* name : {operand::Added, operand::Removed, "Seventeenth"}) {
    made.Append(AddLinkedFeature(import));
    names.Append(name);
  }
  EXPECT_EQ(Old::InitFRTCAttributesFuncSpecImport1(import, sp_IN, shape, made, names), S_OK);
  EXPECT_EQ(Old::GetFirstInternalImportFeature(import), made[1]);

  // A later version of the shape has more operands than an import has numbered attributes.
  for (int number = 1; number <= 17; ++number) all.Append("Further" + std::to_string(number));
  // The three operands of the import are now at positions 1, 2 and 17 of the shape. The 14 others
  // have names that the import doesn't know.
  all[1] = names[1];
  all[2] = names[2];
  all[17] = names[3];
  // The three lists that come back have to be equally long, also when the call fails, because
  // callers use one position for all of them.
  const auto read = [&] {
    ZORListValZORISpecAttrKey_var keys;
    const HRESULT code = Old::ReadFRTCAttributesFuncSpecImport1(import, all, names, keys, operands, features);
    EXPECT_TRUE(keys.Size() == operands.Size() && keys.Size() == features.Size());
    return code;
  };
  // Looks up a single operand. Only the feature is checked: it is null when the import has none
  // for that operand.
  const auto expect = [&](int number, const ZORISpecObject_var& expected) {
    ZORISpecAttrKey_var key;
    ZORISpecObject_var found;
    Old::RetrieveFRTCAttributeFuncSpecImport1(import, all[number], all, names, &key.Receive(),
                                              &found.Receive());
    EXPECT_EQ(found, expected) << number;
  };
  EXPECT_EQ(read(), S_OK);
  EXPECT_EQ(operands.Size(), 17);
  // An operand without a feature keeps its place with a null entry, so positions still match those
  // in `all`. If such entries were left out, the third feature would move from 17 to 3.
  EXPECT_TRUE(features[1] == made[1] && features[2] == made[2] && !features[3] && features[17] == made[3]);
  expect(2, made[2]);
  expect(3, nullptr);

  const ZORISpecAttrAccess_var access(import);
  // Operand 2 is among the names the import takes, so losing its feature is an error for the whole
  // read. Operand 3 was never taken, and its null feature above was no failure. Single lookups
  // still find the operands that are left.
  access->UnsetValue(KeyNamed(access, "_Shape2"));
  const HRESULT missing = read();
  EXPECT_TRUE(Failed(missing));
  const auto error = ZORLastError::Of(missing);
  EXPECT_TRUE(error) << "the designer has to know";
  expect(1, made[1]);
  expect(2, nullptr);
}

TEST_F(OldImports, KnowTheFileOfASourceThatIsClosed) {
  const ScratchFolder folder;
  const std::string file = folder / "Source";
  const ZORISpecObject_var import = AddImport(m_part, m_part.GetBody());
  SetLevel(import, 0);
  {
    // The source part lives only in this block. Once it is gone, the link can be answered only
    // from what the import and its features have kept.
    DesignedPart source;
    ZORListValZORISpecObject_var made;
    Operands names;
    for (const char* name : {operand::Added, operand::Removed}) {
      const ZORISpecObject_var block = source.AddBlock(name, {10, 10, 10}, {0, 0, 0}, name);
      // The features that hold the links are made in the importing part, while the blocks they
      // point to are in the source.
      made.Append(MakeIn(m_part, "InternalGlobalFuncFeat", "TrevalonFeatures.feat"));
      names.Append(name);
      EXPECT_EQ(
          TrevalonMMLServices::CreateMML(made[made.Size()], block, ZORFmInputLinkMode_ExternalPartInput),
          S_OK);
    }
    Old::InitFRTCAttributesFuncSpecImport1(import, sp_IN, CombiningShapeOf(source.GetBody()), made, names);
    source.Save(file);
  }
  _SEQUENCE_octet link;
  EXPECT_EQ(ZORIExternalLink_var(import)->GetLink(link), S_OK);
  ZORUnicodeString name;
  ZORIDocument* document = nullptr;
  int element = 0;
  ZORGetInfoOnLink(link, name, document, element);
  EXPECT_EQ(name, file.c_str());
}

TEST_F(OldImports, FollowThroughTheirFeatures) {
  const ZORISpecObject_var feature = MakeIn(m_part, "LinkedFeature", "ImportsTests.feat");
  const auto isInStep = [&] {
    ZORBoolean answer = TRUE;
    EXPECT_EQ(Old::IsInternalResultSynchronized0(feature, answer), S_OK);
    return answer == TRUE;
  };
  // The count isn't reset between passes. With answer 0 the feature is out of step and is
  // synchronized once. With 1 and 2 it is in step, so the count must stay at 1. This check needs 0
  // to come first.
  for (const int answer : {0, 1, 2}) {
    g_host.isSynchronized = answer;
    EXPECT_EQ(isInStep(), answer != 0);
    EXPECT_EQ(Old::SynchronizeInternalResult0(feature, 1), S_OK);
    EXPECT_EQ(g_host.synchronized, 1);
  }
  // This one kind of error is caught inside and becomes the answer FALSE with S_OK. The error set
  // next is of another kind and has to reach the caller.
  g_host.raised = new ZORMfErrAssociativeImportCreation;
  EXPECT_FALSE(isInStep()) << "it can't be made anew";
  g_host.raised = new ZORReportNoBridgeError;
  try {
    isInStep();
    ADD_FAILURE() << "the caller has to know";
  } catch (ZORError* error) {
    EXPECT_TRUE(error->IsAKindOf(ZORReportNoBridgeError::ClassName()));
    // Errors are thrown as pointers, so whoever catches one also has to dispose of it.
    error->Flush();
  }
}

TEST_F(OldImports, LoseTheLinksThatNobodyAskedFor) {
  const ZORISpecObject_var feature = MakeIn(m_part, "LinkedFeature", "ImportsTests.feat");
  ZORListValZORBaseUnknown_var features;
  // The body stands between two entries for the same feature. A loop that ended at the first
  // failure would break 1 link and not 2, and so would one that took equal entries together.
  for (const ZORISpecObject_var& each : {feature, m_part.GetBody(), feature}) features.Append(each);
  // TRUE: the import keeps its links.
  EXPECT_EQ(Old::BreakLinkForcedBucket(TRUE, features), S_OK);
  EXPECT_EQ(g_host.broken, 0);
  // FALSE: the links are broken. The body has no link, so the call fails, but the two other entries of the
  // list lose theirs all the same.
  EXPECT_EQ(Old::BreakLinkForcedBucket(FALSE, features), E_FAIL);
  EXPECT_EQ(g_host.broken, 2);
}

TEST(OldImport, CantBeMadeAnew) {
  // The setting is meant for this test alone, and a process of its own keeps it away from the
  // others.
  InOwnProcess({{"FM_OLD_IMPORT", ""}}, [] {
    DesignedPart part, other;
    part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    EXPECT_EQ(part.Update(), "");
    EXPECT_THROW(other.Import(part.GetBody()), std::runtime_error);
    // A failed import must leave nothing behind: the part has no new feature and can still be
    // updated.
    EXPECT_EQ(other.ListSpecifications().Size(), 0);
    EXPECT_EQ(other.Update(), "");
  });
}

}  // namespace
