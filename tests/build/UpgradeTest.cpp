// Upgrades of specifications to the current algorithms.
#include <functional>
#include <stdexcept>

#include "DesignedAssembly.h"
#include "DesignedPart.h"
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ScratchFolder.h"
#include "UpgradeAsDesigner.h"
#include "ZORBody.h"
#include "ZOREBuildEdgeCutAdpt.h"
#include "ZOREBuildPrism.h"
#include "ZOREFmUpgradeMngtFuncSpecAdpt.h"
#include "ZOREUpgradeFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORGeoFactory.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORIBRepAccess.h"
#include "ZORIMbiBasicServices.h"
#include "ZORLastError.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiGenericUpgradeBehavior.h"
#include "ZORMfAlgoConfigStatus.h"
#include "ZORMfBRepServices.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"
#include "ZORTopData.h"
#include "ZORTrace.h"

namespace {

// Shared by all tests here, and its current level outlasts each of them. A test that depends on
// the level therefore sets it before its first build.
ZORSoftwareModification g_algorithm(GUID{77, 78}, 1);

// The level of the algorithm that is recorded for the feature. When none is recorded, as in its first build
// or in the first one after an upgrade, the current level is recorded.
short LevelOf(ZORTopData* data) {
  ZORSoftwareConfiguration* const configuration = data->GetSoftwareConfiguration();
  // Has to come before the level is read, so that a feature without a record finds one. A level
  // recorded earlier stays, even if the current one has risen since.
  configuration->AddModification(g_algorithm);
  return configuration->GetModificationLevel(g_algorithm);
}

int StatusOf(const ZORISpecObject_var& feature) {
  int status = 0;
  ZORIAlgorithmConfiguration_var(feature)->GetConfigurationStatus(status);
  return status;
}

}  // namespace

// Lets the column and the bevel take part in upgrades by way of their algorithm configuration. The
// bevel is named by its feature "TestBevel", while its build belongs to "TestBevelElement".
class ZOREFmUpgradeMngtTestColumn
    : public ZORExtension<ZOREFmUpgradeMngtTestColumn, ZOREFmUpgradeMngtFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmUpgradeMngt::MetaObject, {"TestColumn", "TestBevel"}};

  unsigned int GenericUpgradeBehavior() const override {
    return ZORMbiGenericUpgradeBehavior_AlgorithmConfiguration;
  }
};
ZOR_REGISTER_BOA(ZORIFmUpgradeMngt, ZOREFmUpgradeMngtTestColumn)

class ZOREBuildTestColumn : public ZORExtension<ZOREBuildTestColumn, ZOREBuildPrism> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestColumn"}};

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    ZORListValZORMathPoint bottom, top;
    for (const auto& [x, y] : {std::pair(200, 0), {210, 0}, {210, 10}, {200, 10}}) {
      bottom.Append(ZORMathPoint(x, y, 0));
      // The height of the body follows from the recorded level and not from the column's own
      // height. On a base of 10 by 10, level 1 gives a volume of 1000 and level 2 gives 2000. The
      // base starts at x = 200, clear of the plates in these tests, so the volumes simply add up.
      top.Append(ZORMathPoint(x, y, 10 * LevelOf(data)));
    }
    body = MakePrism(bottom, top, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)), data);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestColumn)

class ZOREBuildTestBevel : public ZORExtension<ZOREBuildTestBevel, ZOREBuildEdgeCutAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestBevelElement"}};

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType& type, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    // GetProfile isn't given the data that holds the level. So the width is stored here, before
    // the base class builds the cut and needs the profile.
    m_width = LevelOf(data);
    return ZOREBuildEdgeCutAdpt::CreateFRTCBody(frtc, type, data, inputs, bodies, store, body);
  }
  HRESULT GetProfile(const ZORISpecAttrAccess_var&, std::vector<Corner>& profile) override {
    // A right triangle with two legs of m_width. Along an edge of length 100 it cuts off 100 *
    // m_width * m_width / 2, which is 50 at level 1 and 200 at level 2.
    profile = {{0, 0}, {m_width, 0}, {0, m_width}};
    return S_OK;
  }

 private:
  // Holds a level only after CreateFRTCBody has set it. With 0 the profile would have no area.
  double m_width = 0;
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestBevel)

// What a column does when its document is opened.
using AtOpen = std::function<HRESULT(const ZORISpecObject_var& column)>;
// Has to be set before a document with a column is opened, because calling an empty std::function
// throws std::bad_function_call.
static AtOpen s_atOpen;

class ZOREUpgradeTestColumn : public ZORExtension<ZOREUpgradeTestColumn, ZOREUpgradeFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"TestColumn"}};

  HRESULT UpgradeInit(const ZORUpgradeContext*, ZORBoolean&, ZORError**) override {
    // Passes the result on unchanged, or lets an exception out, so that a test can choose both
    // kinds of failure. The other arguments stay untouched.
    return s_atOpen(ZORISpecObject_var(this));
  }
};
ZOR_REGISTER_TIE(ZORIUpgrade, ZOREUpgradeTestColumn)

TEST(Upgrade, BuildsBlocksDressUpsAndImportsWithNewAlgorithms) {
  constexpr const char* Catalog = "UpgradeTests.feat";
  g_algorithm.SetCurrentLevel(1);
  DesignedPart source(DressedBody), part(DressedBody);
  const ZORISpecObject_var plate = source.AddBlock("Plate", {100, 50, 10}, {0, 0, 0}),
                           column = source.AddSpecification("TestColumn", Catalog, "Column", operand::Added);
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var bevel = source.AddChamfer(
      "Bevel", source.Pick(1, {50, 0, 10}), 2, {Catalog, "TestBevel", "TestBevelInput", "TestBevelElement"});
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var import = part.Import(source.GetBody());
  EXPECT_EQ(part.Update(), "");

  // Raising the current level must not change anything yet, since the features have level 1 on
  // record. The first step below, which upgrades nothing, checks this.
  g_algorithm.SetCurrentLevel(2);
  // The steps build on each other. The plate has 50000, the column adds 1000 or 2000, and the
  // bevel takes 50 or 200: 50000 + 1000 - 50 = 50950, then 51950, then 51800. The import follows
  // the column at once, but keeps the old bevel until it is upgraded itself.
  const struct {
    ZORISpecObject_var upgraded;
    double volume, imported;
  } steps[] = {
      {nullptr, 50950, 50950}, {column, 51950, 51950}, {bevel, 51800, 51950}, {import, 51800, 51800}};
  for (const auto& [upgraded, volume, imported] : steps) {
    if (upgraded) UpgradeAsDesigner(upgraded);
    // The height ends at 10 again, so that the volumes can be compared with the table.
    for (const double height : {10, 20, 10}) {  // later builds use the same algorithms
      DesignedPart::SetHeight(plate, height);
      // The source comes first, because the part imports its body.
      for (DesignedPart* const each : {&source, &part}) EXPECT_EQ(each->Update(), "");
    }
    EXPECT_NEAR(source.GetVolume(), volume, 1e-6);
    EXPECT_NEAR(part.GetVolume(), imported, 1e-6);
  }
}

// While the column and the bevel are off or hidden, they are built without any algorithm. When they are new,
// or were upgraded meanwhile, no algorithms are recorded for them. Then they get the current ones in their
// first build after they are back, and keep them.
TEST(Upgrade, WhatWasOffOrHiddenKeepsTheAlgorithmsThatItComesBackWith) {
  constexpr const char* Catalog = "UpgradeTests.feat";
  for (const bool isHidden : {false, true}) {
    for (const bool isUpgraded : {false, true}) {
      g_algorithm.SetCurrentLevel(1);
      DesignedPart part(DressedBody);
      const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 50, 10}, {0, 0, 0});
      EXPECT_EQ(part.Update(), "");
      const ZORISpecObject_var column =
                                   part.AddSpecification("TestColumn", Catalog, "Column", operand::Added),
                               bevel = part.AddChamfer(
                                   "Bevel", part.Pick(1, {50, 0, 10}), 2,
                                   {Catalog, "TestBevel", "TestBevelInput", "TestBevelElement"});
      // Builds both once at level 1, so that there is a record for the upgrade to discard.
      // Otherwise they are switched off or hidden before their first build.
      if (isUpgraded) {
        EXPECT_EQ(part.Update(), "");
      }
      const auto show = [&](bool isShown) {
        // To hide them, the plate becomes the object to work on, which leaves the column and the
        // bevel behind it. Making the body that object again brings them back.
        if (isHidden) return part.WorkOn({isShown ? part.GetBody() : plate});
        for (const ZORISpecObject_var& each : {column, bevel}) DesignedPart::SetActive(each, isShown);
      };
      show(false);
      g_algorithm.SetCurrentLevel(2);
      for (const ZORISpecObject_var& each : {column, bevel}) {
        if (isUpgraded) UpgradeAsDesigner(each);
      }
      EXPECT_EQ(part.Update(), "");
      show(true);
      // The first build after the return happens at level 2, and the result has to stay so at
      // level 3. Level 3 would give 50000 + 3000 - 450 = 52550 instead of 51800.
      for (const short level : {2, 3}) {
        g_algorithm.SetCurrentLevel(level);
        for (const double height : {20, 10}) {
          // The height doesn't enter the column's body. Changing it just gives the column a reason
          // to be built again.
          DesignedPart::SetHeight(column, height);
          DesignedPart::SetHeight(plate, height);
          EXPECT_EQ(part.Update(), "");
        }
        EXPECT_NEAR(part.GetVolume(), 50000 + 2000 - 200, 1e-6) << isHidden << isUpgraded << level;
      }
    }
  }
}

// Even while an import is off, its first build after an upgrade records the level of the algorithms that the
// import was made with.
TEST(Upgrade, AnImportThatIsOffRecordsItsAlgorithms) {
  DesignedPart source, part;
  source.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var import = part.Import(source.GetBody());
  // Switched off before the part's first update, so the import hasn't been built in any update
  // when it is upgraded.
  DesignedPart::SetActive(import, false);
  UpgradeAsDesigner(import);
  EXPECT_EQ(part.Update(), "");
  EXPECT_EQ(StatusOf(import), ZORMfAlgoConfigStatus_Stored);
}

TEST(Upgrade, WhenItFailsTheMarkOfAnOldDocumentStays) {
  DesignedPart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecAttrAccess_var access(plate);
  // Writes the configuration by hand, so that the plate looks like one from an old document.
  access->SetOctetSequence(KeyNamed(access, MaAlgorithmConfiguration), _SEQUENCE_octet({'O'}));
  ZORIMbiBasicServices_var services;
  ZORCreateZORIMbiBasicServices(services.Receive());
  services->BeforeUpgradeAlgorithmConfiguration(plate, nullptr);
  // A block without height can't be built, so the update after the announced upgrade fails.
  DesignedPart::SetHeight(plate, 0);
  EXPECT_NE(part.Update(), "");
  // A failed build must not replace the mark, or the plate would no longer count as old.
  EXPECT_EQ(StatusOf(plate), ZORMfAlgoConfigStatus_Old);
}

// The first part of the assembly is missing. The other one is asked to upgrade all the same.
TEST(UpgradeAtOpen, ChangesOldDocumentsAndTellsWhatFails) {
  const ScratchFolder folder;
  {
    // The inner block ends the objects of the first session, so that what follows works with the
    // saved files.
    DesignedPart lost, part;
    part.AddSpecification("TestColumn", "UpgradeTests.feat", "Column", operand::Added);
    EXPECT_EQ(part.Update(), "");
    const DesignedAssembly assembly;
    for (const DesignedPart* const each : {&lost, &part}) assembly.Add(*each, {0, 0, 0});
    lost.Save(folder / "Lost");
    part.Save(folder / "Part");
    assembly.Save(folder / "Assembly");
  }
  std::filesystem::remove(folder / "Lost");

  // E_NOTIMPL stands for a column with nothing to upgrade: no change and no message. A failure is
  // told either in a general sentence with the column's name or in the words of the exception.
  const struct {
    AtOpen atOpen;
    bool changes;
    std::string told;
  } cases[] = {
      {[](auto&) { return E_NOTIMPL; }, false, ""},
      {[](auto& column) { return DesignedPart::SetHeight(column, 20), S_OK; }, true, ""},
      {[](auto&) { return E_FAIL; }, false, "The functional specification \"Column\" wasn't upgraded."},
      {[](auto&) -> HRESULT { throw std::runtime_error("too old"); }, false, "too old"}};
  for (const auto& [atOpen, changes, told] : cases) {
    int asked = 0;
    s_atOpen = [&](auto& column) { return ++asked, atOpen(column); };
    std::string shown;
    // Collects messages only while the assembly is opened. The former receiver has to be back
    // before "shown" ends, since the lambda refers to it.
    const ZORTraceReceiver former =
        ZORSetTraceReceiver([&](ZORTraceKind, const ZORUnicodeString& text) { shown += text.GetText(); });
    const DesignedAssembly assembly(folder / "Assembly");
    ZORSetTraceReceiver(former);
    const DesignedPart part(folder / "Part");
    // The part is reached through the assembly and then opened by its own path, but its column
    // must be asked just once.
    EXPECT_EQ(asked, 1);
    EXPECT_EQ(shown, told);
    EXPECT_EQ(ZORSpecGetObjectDocument(part.GetPart())->IsDirty(), changes) << told;
    EXPECT_FALSE(ZORSpecGetObjectDocument(assembly.GetRoot())->IsDirty());
    // The missing part is told through the last error and not in the collected text, which has to
    // equal "told" exactly.
    EXPECT_TRUE(ZORLastError::Take(E_FAIL)) << "nobody knows why a part is missing";
  }
}
