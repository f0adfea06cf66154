// Links of imports: to a body of the same part, and to one of another document, which may be closed, changed and
// opened again.
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "DesignedPart.h"
#include "KeyNamed.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFeatureContainer.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIXDLInput.h"
#include "ZOROsmSUHandler.h"

namespace {

using Links = TrevalonMMLServices;

class LinksTest : public testing::Test {
 protected:
  LinksTest() { std::filesystem::create_directories(m_folder); }
  ~LinksTest() override { std::filesystem::remove_all(m_folder); }

  std::string File(const char* name) const { return (m_folder / name).string(); }

  // An import of a body, without result yet.
  static ZORISpecObject_var AddImport(DesignedPart& part, const ZORISpecObject_var& body) {
    ZORISpecObject_var startup;
    ZOROsmSUHandler("ImportFunctionalSpecification", "", "TrevalonFeatures.feat").RetrieveSU(startup);
    const auto import = ZORISpecObject_var::Adopt(
        startup->Instanciate("Import", TrevalonBasicServices::GetSpecContainer(part.GetPart())));
    const ZORISpecAttrAccess_var access(import);
    access->SetInteger(KeyNamed(access, "_ImportType"), ZORFmImportType_FunctionalBody);
    DesignedPart::MoveInto(body, import);
    return import;
  }
  static ZORISpecObject_var SourceOf(const ZORISpecObject_var& import, ZORBoolean load = FALSE) {
    ZORISpecObject_var source;
    Links::GetSourceMML(import, &source.Receive(), load);
    return source;
  }
  static bool IsInStep(const ZORISpecObject_var& import) {
    ZORBoolean inStep = FALSE, second = FALSE;
    const ZORISpecObject_var source = SourceOf(import);
    EXPECT_EQ(Links::IsSynchronizedMML(import, source, inStep, second), S_OK);
    return inStep;
  }

  // The import's link tells by itself that its source changed.
  static void Synchronize(const ZORISpecObject_var& import) {
    EXPECT_EQ(Links::SetImportUpdateStamp(import, SourceOf(import)), S_OK);
    EXPECT_EQ(Links::SynchronizeMML(import), S_OK);
  }
  static int CountInputs(const DesignedPart& part) {
    const auto features = ZORSpecGetObjectDocument(part.GetPart())->GetContainer()->GetFeatures();
    return static_cast<int>(std::ranges::count_if(
        features, [](const ZORFeature* feature) { return feature->IsAKindOf("XDLInput") != FALSE; }));
  }
  static bool NoCycle(const ZORISpecObject_var& target, const ZORISpecObject_var& candidate) {
    ZORBoolean noCycle = FALSE;
    EXPECT_EQ(Links::HasNoMMLCycle(target, candidate, 0, noCycle), S_OK);
    return noCycle;
  }
  static ZORUnicodeString MaskOf(const ZORISpecObject_var& import) {
    ZORUnicodeString mask;
    Links::GetAssociatedMaskMML(import, mask);
    return mask;
  }

 private:
  std::filesystem::path m_folder =
      std::filesystem::path(testing::TempDir()) / ("links-" + std::to_string(getpid()));
};

}  // namespace

TEST_F(LinksTest, AnImportFollowsABodyOfAnotherDocument) {
  const std::string flangeFile = File("Flange"), housingFile = File("Housing");
  {
    DesignedPart flange, housing;
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
    EXPECT_EQ(flange.Update(), "");
    const ZORISpecObject_var import = AddImport(housing, housing.GetBody());
    ASSERT_EQ(Links::CreateMML(import, flange.GetBody(), ZORFmInputLinkMode_RefRefInput), S_OK);
    EXPECT_TRUE(SourceOf(import) == flange.GetBody());
    EXPECT_TRUE(IsInStep(import));
    EXPECT_EQ(housing.Update(), "");
    // The link knows where its source lies, though that was saved later.
    flange.Save(flangeFile);
    housing.Save(housingFile);
  }

  DesignedPart housing(housingFile);
  const ZORISpecObject_var import = housing.Find("Import");
  const auto isFlangeOpen = [&] { return MaskOf(import).IsEmpty(); };
  EXPECT_TRUE(housing.IsUpToDate());
  EXPECT_FALSE(SourceOf(import));
  EXPECT_FALSE(isFlangeOpen());
  EXPECT_EQ(housing.Update(), "");
  EXPECT_FALSE(isFlangeOpen());

  ASSERT_EQ(Links::ForceLoadMML(import), S_OK);
  EXPECT_TRUE(isFlangeOpen());
  EXPECT_TRUE(housing.IsUpToDate());
  EXPECT_TRUE(IsInStep(import));

  DesignedPart flange(flangeFile);
  EXPECT_TRUE(SourceOf(import) == flange.GetBody());
  DesignedPart::SetHeight(flange.Find("Plate"), 20);
  EXPECT_TRUE(IsInStep(import)) << "the source has no new result yet";
  EXPECT_EQ(flange.Update(), "");
  EXPECT_FALSE(IsInStep(import));
  EXPECT_FALSE(housing.IsUpToDate());
  EXPECT_FALSE(import->IsUpToDate(nullptr));
  Synchronize(import);
  EXPECT_TRUE(IsInStep(import));

  EXPECT_EQ(housing.Update(), "");
  ASSERT_EQ(Links::BreakLinkMML(import), S_OK);
  EXPECT_TRUE(housing.IsUpToDate());
  EXPECT_FALSE(Links::HasMML(import));
  EXPECT_EQ(CountInputs(housing), 0);
}
