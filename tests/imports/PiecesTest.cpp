// Imports whose application wants no combining-shape elements inside them. They take over a set in pieces.
#include <gtest/gtest.h>

#include "Attribute.h"
#include "CombiningShapes.h"
#include "DesignedPart.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "UpgradeAsDesigner.h"
#include "ZOREFmImportMngtAdpt.h"
#include "ZOREFmImportMngtElementaryFuncSpecAdpt.h"
#include "ZOREFmImportMngtInputHandleAdpt.h"
#include "ZOREFmSlaveImportMngtAdpt.h"
#include "ZORExtension.h"
#include "ZORIBRepAccess.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMathTransformation.h"
#include "ZORMbiErrorServices.h"

namespace {

double g_notedHeight = 0;
bool g_hasRoom = true;
bool g_knowsPlace = false;
constexpr double Up[] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 10};

class PieceImportData : public ZORExtension<PieceImportData, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"PieceImport"}};

  HRESULT ForceImportWithInternalCFE(ZORSoftwareConfiguration*, ZORFmImportType,
                                     ZORBoolean& force) const override {
    force = FALSE;
    return S_OK;
  }
  HRESULT GetCompatibleCFSVersion(int, int& minimum, int& maximum) const override {
    minimum = 1;
    maximum = 2;
    return S_OK;
  }
  HRESULT GetInfoForElementaryImport(ZORUnicodeString& catalog, ZORUnicodeString& type) const override {
    catalog = "ImportsTests.feat";
    type = "NotingPiece";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, PieceImportData)

// The application data of a piece: they note the height of its source, and whether the piece knows its place.
// They can't be made while `g_hasRoom` is false.
class NotingPieceData : public ZORExtension<NotingPieceData, ZOREFmImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"NotingPiece"}};

  using ZOREFmImportMngtAdpt::CreateData;
  HRESULT CreateData(ZORISpecObject*, ZORICFS*, ZORICFS*, ZORBoolean) override {
    ZORMathTransformation* place = nullptr;
    GetUserTransfo(&place);
    g_knowsPlace = place;
    delete place;
    return g_hasRoom ? S_OK : E_FAIL;
  }
  using ZOREFmImportMngtAdpt::SynchronizeData;
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS*, ZORICFS*, int) override {
    const Attribute height(source, prism::Height);
    if (height) g_notedHeight = height.access->GetDouble(height.key);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, NotingPieceData)

// The application data for the copy of a bevel can't be made or changed while `s_hasRoom` is false.
template <class Usual>
class BevelData : public Usual {
 public:
  using Usual::CreateData, Usual::SynchronizeData;
  HRESULT CreateData(ZORISpecObject* source, ZORICFS* from, ZORICFS* to, ZORBoolean linked) override {
    return s_hasRoom ? Usual::CreateData(source, from, to, linked) : E_FAIL;
  }
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* from, ZORICFS* to, int force) override {
    return s_hasRoom ? Usual::SynchronizeData(source, from, to, force) : E_FAIL;
  }
  inline static bool s_hasRoom = true;
};

class BevelInputData : public ZORExtension<BevelInputData, BevelData<ZOREFmImportMngtInputHandleAdpt>> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"BevelInput"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, BevelInputData)

class BevelElementData
    : public ZORExtension<BevelElementData, BevelData<ZOREFmImportMngtElementaryFuncSpecAdpt>> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"BevelElement"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, BevelElementData)

bool g_letsFollow = true;

// A master import, which decides whether its slaves may follow their sources. It never lets them be upgraded.
class StubbornMaster : public ZORExtension<StubbornMaster, ZOREFmSlaveImportMngtAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmSlaveImportMngt::MetaObject, {"PieceImport"}};

  HRESULT IsSynchronizableMasterImport(ZORISpecObject*, ZORISpecObject*, ZORICFS*, ZORICFS*,
                                       ZORBoolean& synchronizable) override {
    synchronizable = g_letsFollow;
    return S_OK;
  }
  HRESULT IsUpgradableMasterImport(ZORISpecObject*, ZORISpecObject*, ZORICFS*, ZORICFS*,
                                   ZORBoolean& upgradable) override {
    upgradable = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmSlaveImportMngt, StubbornMaster)

class Pieces : public testing::Test {
 protected:
  ZORISpecObject_var Import(const ZORISpecObject_var& source, ZORMathTransformation* place = nullptr,
                            ZORUnicodeString type = "PieceImport") {
    ZORUnicodeString catalog = type == "PieceImport" ? "ImportsTests.feat" : "TrevalonFeatures.feat";
    ZORFmFunctionalImportContext options;
    options.userTransfo = place;
    options.catalog = &catalog;
    options.type = &type;
    return m_housing.Import(source, {}, true, options);
  }
  void Update() {
    for (DesignedPart* part : {&m_flange, &m_housing}) EXPECT_EQ(part->Update(), "");
  }

  DesignedPart m_flange{DressedBody}, m_housing{DressedBody};
};

// One of the chamfers goes to another edge.
TEST_F(Pieces, KeepAllChamfers) {
  const ZORISpecObject_var set = m_flange.AddSet();
  const ZORISpecObject_var plate = m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}, operand::Added, set);
  Update();
  const ZORISpecObject_var front = m_flange.AddChamfer("Front", m_flange.Pick(1, {50, 0, 10}), 2);
  const ZORISpecObject_var back = m_flange.AddChamfer("Back", m_flange.Pick(1, {50, 60, 10}), 2);
  for (const ZORISpecObject_var& chamfer : {front, back}) DesignedPart::MoveInto(set, chamfer);
  Update();
  const ZORIFmImportMngt_var import(Import(set));
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 59600, 1e-6);
  OwnedList<ZORListValZORBaseUnknown_var> pieces;
  import->GetListOfElementaryImports(pieces.Receive());
  ZORUnicodeString sourceType;
  ASSERT_TRUE(pieces.Size());
  EXPECT_EQ(ZORIFmImportMngt_var((*pieces)[1])->GetSourceLateType(sourceType), S_OK);
  EXPECT_EQ(sourceType, "PrismSpecification");
  DesignedPart::SetEdge(back, m_flange.Pick(1, {0, 30, 0}));
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 59680, 1e-6);
  DesignedPart::SetHeight(plate, 20);
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 119680, 1e-6);
  EXPECT_EQ(g_notedHeight, 20) << "data of the pieces follow, too";
}

// When the designer picks another edge, a command may make a new input handle for it. The former input handle
// goes, and its copy in the import with it.
TEST_F(Pieces, FollowAChamferWithAnotherInputHandle) {
  m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  Update();
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  Update();
  Import(m_flange.GetBody());
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 59800, 1e-6);

  const ZORIFunctionalSpecification_var specification(chamfer);
  OwnedList<ZORListValZORBaseUnknown_var> elements;
  specification->GetListOfElementaryFuncSpecs(elements.Receive());
  const ZORIElementaryFunctionalSpecification_var element(elements[1]);
  ZORIFmInputHandle_var former, input;
  element->GetInputHandle(&former.Receive());
  specification->CreateInputHandle("Chamfers.feat", "ChamferInput", &input.Receive());
  const Attribute width(input, "Width");
  width.access->SetDouble(width.key, 4);
  element->UnlinkToInputHandle(former);
  element->LinkToInputHandle(input);
  DesignedPart::SetEdge(chamfer, m_flange.Pick(1, {50, 60, 10}));
  specification->DeleteInputHandle(former);
  Update();
  EXPECT_NEAR(m_flange.GetVolume(), 59200, 1e-6);
  EXPECT_NEAR(m_housing.GetVolume(), 59200, 1e-6);
}

// At first the imported blocks lie inside the plate. Then the application moves the import onto the plate, so
// that both blocks add to the volume.
TEST_F(Pieces, GoTogetherWhereTheirApplicationPutsThem) {
  const ZORISpecObject_var left = m_flange.AddBlock("Left", {10, 10, 10}, {0, 0, 0});
  m_flange.AddBlock("Right", {10, 10, 10}, {20, 0, 0});
  m_housing.AddBlock("Plate", {30, 10, 10}, {0, 0, 0});
  Update();
  const ZORISpecObject_var import = Import(m_flange.GetBody());
  Update();
  DesignedPart taker(DressedBody);
  taker.Import(import);
  EXPECT_EQ(taker.Update(), "");
  const ZORIFmImportMngt_var application(import);
  ZORMathTransformation onPlate(Up);
  EXPECT_TRUE(Succeeded(application->SetUserTransfo(&onPlate)));
  taker.AddBlock("Plate", {30, 10, 10}, {0, 0, 0});
  Update();
  EXPECT_EQ(taker.Update(), "");
  EXPECT_NEAR(taker.GetVolume(), 5000, 1e-6) << "what others import of it goes along";
  DesignedPart::SetHeight(left, 5);
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 4500, 1e-6);

  DesignedPart::SetActive(import, false);
  EXPECT_TRUE(Failed(application->SetUserTransfo(nullptr))) << "it takes nothing now";
  DesignedPart::SetActive(import, true);
  DesignedPart::SetHeight(left, 10);
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 5000, 1e-6);
}

// The import is moved onto the plate while the right block can't be built. Once this block is mended, both
// imported blocks lie on the plate.
TEST_F(Pieces, GoToTheirPlaceOnceTheirSourceIsMended) {
  m_flange.AddBlock("Left", {10, 10, 10}, {0, 0, 0});
  const ZORISpecObject_var right = m_flange.AddBlock("Right", {10, 10, 10}, {20, 0, 0});
  m_flange.AddBlock("Hole", {2, 2, 20}, {4, 4, 0}, operand::Removed);
  m_housing.AddBlock("Plate", {30, 10, 10}, {0, 0, 0});
  Update();
  for (const char* type : {"ImportFunctionalSpecification", "PieceImport"}) {
    SCOPED_TRACE(type);
    for (const bool isNew : {false, true}) {
      SCOPED_TRACE(isNew);
      ZORISpecObject_var import;
      const auto take = [&] { import = Import(m_flange.GetBody(), nullptr, type); };
      if (!isNew) take();
      Update();
      DesignedPart::SetHeight(right, -1);
      EXPECT_NE(m_flange.Update(), "");
      if (isNew) take();
      ZORMathTransformation onPlate(Up);
      EXPECT_EQ(ZORIFmImportMngt_var(import)->SetUserTransfo(&onPlate), S_OK);
      m_housing.Update();
      DesignedPart::SetHeight(right, 10);
      Update();
      EXPECT_NEAR(m_housing.GetVolume(), 4960, 1e-6);
      DesignedPart::Remove(import);
    }
  }
}

TEST_F(Pieces, KnowTheirPlaceWhenTheirDataAreMade) {
  const ZORISpecObject_var set = m_flange.AddSet();
  m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}, operand::Added, set);
  Update();
  ZORMathTransformation place(Up);
  Import(set, &place);
  EXPECT_TRUE(g_knowsPlace);
}

// A new import is made even when its pieces get no application data, with a warning. When the source gets
// another block later, the import can't take it over without such data.
TEST_F(Pieces, TellThatTheirDataCantBeMade) {
  const ZORISpecObject_var set = m_flange.AddSet();
  m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0}, operand::Added, set);
  Update();
  g_hasRoom = false;
  Import(set);
  ZORUnicodeString warning;
  EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, S_FALSE, &warning));
  EXPECT_NE(warning.SearchSubString("application data"), -1) << warning.ConvertToChar();
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 60000, 1e-6);
  m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, set);
  Update();
  g_hasRoom = true;
  const std::vector<std::string> told = m_housing.TakeFailures();
  ASSERT_EQ(told.size(), 1U);
  EXPECT_NE(told[0].find("application data"), std::string::npos) << told[0];
}

// The imported instance of a template gives one shape, and two shapes once one of its blocks is modified.
// Only then is the import made of pieces, which need data.
TEST_F(Pieces, ComeLaterWhenTheirDataCouldntBeMadeAtFirst) {
  DesignedPart store;
  const ZORISpecObject_var feet = m_flange.Instantiate(DesignedPart::MakeTemplate(
      "Feet",
      {store.AddBlock("Left", {10, 10, 10}, {0, 0, 0}), store.AddBlock("Right", {10, 10, 10}, {50, 0, 0})}));
  Update();
  Import(feet);
  Update();
  const ZORISpecObject_var left = m_flange.Find("Left");
  DesignedPart::SetHeight(left, 20);
  DesignedPart::Modify(left, m_flange.AddModifier("Slot", {10, 10, 4}, {0, 0, 8}));
  g_hasRoom = false;
  Update();
  g_hasRoom = true;
  EXPECT_EQ(m_housing.TakeFailures().size(), 1U);
  EXPECT_NEAR(m_housing.GetVolume(), 2000, 1e-6);
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 3000, 1e-6);
}

// While there is no room for application data, the import can't take over the new or changed bevel. The next
// update with room brings it.
TEST_F(Pieces, HaveTheBevelsWhoseDataFailedOnce) {
  const DressupType type{"ImportsTests.feat", "Bevel", "BevelInput", "BevelElement"};
  m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  Update();
  Import(m_flange.GetBody());
  Update();
  for (bool* hasRoom : {&BevelInputData::s_hasRoom, &BevelElementData::s_hasRoom}) {
    const auto expect = [&](double volume) {
      EXPECT_EQ(m_flange.Update(), "");
      *hasRoom = false;
      m_housing.Update();
      EXPECT_EQ(m_housing.TakeFailures().size(), 1U);
      *hasRoom = true;
      Update();
      EXPECT_NEAR(m_housing.GetVolume(), volume, 1e-6);
    };
    const ZORISpecObject_var bevel = m_flange.AddChamfer("Bevel", m_flange.Pick(1, {50, 0, 10}), 2, type);
    expect(59800);
    DesignedPart::SetEdge(bevel, m_flange.Pick(1, {0, 30, 10}));
    expect(59880);
    DesignedPart::Remove(bevel);
    Update();
  }
}

// While the import may not follow, the body of its source is switched off and on.
TEST_F(Pieces, HearOfTheirSourceAgainOnceTheyMayFollow) {
  DesignedPart store(DressedBody);
  const ZORISpecObject_var plate = m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var pin = store.AddBlock("Pin", {10, 10, 10}, {0, 0, 10});
  EXPECT_EQ(store.Update(), "");
  Update();
  const ZORISpecObject_var import = Import(plate), master = Import(pin);
  ZORIFmSlaveImportMngt_var(master)->SetMasterOnSlaveImport(import);
  Update();
  g_letsFollow = false;
  for (const bool isActive : {false, true, false}) {
    DesignedPart::SetActive(m_flange.GetBody(), isActive);
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(m_housing.IsUpToDate(), isActive);
    EXPECT_EQ(m_housing.Update(), "");
    EXPECT_TRUE(m_housing.IsUpToDate());
    EXPECT_EQ(m_housing.TakeFailures().size(), isActive ? 0U : 1U);
    EXPECT_NEAR(m_housing.GetVolume(), 61000, 1e-6);
  }
  g_letsFollow = true;
  Update();
  EXPECT_NEAR(m_housing.GetVolume(), 1000, 1e-6);
}

TEST_F(Pieces, TellWhatKeepsThemFromBeingUpgraded) {
  for (const DesignedPart* part : {&m_flange, &m_housing})
    ZORIFmVersionMngt_var(CombiningShapeOf(part->GetBody()))->SetVersion(1);
  const ZORISpecObject_var plate = m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  Update();
  const ZORISpecObject_var master = Import(plate), import = Import(m_flange.GetBody());
  Update();
  ZORIFmSlaveImportMngt_var(master)->SetMasterOnSlaveImport(import);
  UpgradeAsDesigner(m_flange.GetBody());
  m_flange.AddBlock("Drill", {10, 10, 40}, {80, 40, -10}, operand::Drilled);
  Update();
  std::string told;
  for (const std::string& failure : m_housing.TakeFailures()) told += failure;
  EXPECT_NE(told.find("can't be upgraded, because the import that it depends on"), std::string::npos) << told;
}

}  // namespace
