// Chamfers, and imports that bring them along.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "TrevalonImportIHServices.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"

namespace {

class ChamferTest : public testing::Test {
 protected:
  ChamferTest() { EXPECT_EQ(m_flange.Update(), ""); }

  DesignedPart m_flange{DressedBody};
  ZORISpecObject_var m_plate = m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
};

}  // namespace

TEST_F(ChamferTest, CutsAnEdge) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 59800, 1e-6);
  DesignedPart::SetHeight(m_plate, 20);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 119800, 1e-6);
}

TEST_F(ChamferTest, ComesAlongWithAnImport) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  DesignedPart housing(DressedBody);
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  EXPECT_EQ(m_flange.Update() + housing.Update(), "");
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  const auto expect = [&](double volume) {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    EXPECT_NEAR(m_flange.GetVolume(), volume - 60000, 1e-6);
    EXPECT_TRUE(housing.IsUpToDate());
    EXPECT_TRUE(housing.TakeFailures().empty());
  };
  expect(119800);
  DesignedPart::SetEdge(chamfer, m_flange.Pick(1, {0, 30, 10}));
  expect(119880);
  DesignedPart::SetHeight(m_plate, 20);
  expect(179880);
  const ZORISpecObject_var second = m_flange.AddChamfer("Second", m_flange.Pick(1, {100, 30, 20}), 4);
  expect(179400);
  DesignedPart::SetActive(second, false);
  expect(179880);
  DesignedPart::SetActive(second, true);
  expect(179400);
  DesignedPart::Remove(chamfer);
  expect(179520);
  DesignedPart::Remove(second);
  expect(180000);
}

// Documents from before imports remembered the selections of their source.
TEST_F(ChamferTest, AnOlderImportKeepsTheEdgeThatItHas) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  const auto inputOf = [](const ZORISpecObject_var& specification) {
    OwnedList<ZORListValZORBaseUnknown_var> elements;
    ZORIFunctionalSpecification_var(specification)->GetListOfElementaryFuncSpecs(elements.Receive());
    ZORIFmInputHandle_var input;
    ZORIElementaryFunctionalSpecification_var(elements[1])->GetInputHandle(&input.Receive());
    return ZORISpecObject_var(input);
  };
  const auto shapeOf = [](const DesignedPart& part) {
    ZORICFS_var shape;
    ZORIFunctionalBody_var(part.GetBody())->GetCFS(&shape.Receive());
    return shape;
  };
  const ZORISpecObject_var copy = inputOf(import);
  const ZORISpecAttrAccess_var access(copy);
  const auto edge = [&] {
    ZORISpecObject_var found;
    access->GetSpecObject(KeyNamed(access, "Edges"), 1, found.Receive());
    return found;
  };
  const ZORISpecObject_var before = edge();
  ASSERT_TRUE(before);
  access->UnsetValue(KeyNamed(access, "_ListOfSourceBRepsIdentifier"));
  EXPECT_EQ(TrevalonImportIHServices::ManageBrepsAttrKeys(copy, inputOf(chamfer), shapeOf(m_flange),
                                                          shapeOf(housing), TRUE, FALSE),
            S_OK);
  EXPECT_TRUE(edge() == before);
}

// The housing has a block of its own whose faces are called as those of the plate.
TEST_F(ChamferTest, CutsAnotherEdgeAfterItsImportWasSwitchedOff) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  DesignedPart housing(DressedBody);
  housing.AddBlock("Foot", {50, 30, 10}, {10, 10, -100});
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::SetActive(import, false);
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::SetEdge(chamfer, m_flange.Pick(1, {0, 30, 10}));
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart::SetActive(import, true);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 15000 + 59880, 1e-6);
}

// The edge of a pocket lies between what is added and what is removed.
TEST_F(ChamferTest, ComesAlongFromTheEdgeOfAPocket) {
  m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {70, 20, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 117920, 1e-6);
  DesignedPart::SetEdge(chamfer, m_flange.Pick(1, {90, 25, 10}));
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 117980, 1e-6);
}

TEST_F(ChamferTest, ComesAlongWhereOthersAreAlready) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -100});
  EXPECT_EQ(housing.Update(), "");
  housing.AddChamfer("Own", housing.Pick(1, {50, 0, -90}), 2);
  EXPECT_EQ(housing.Update(), "");
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 119600, 1e-6);
}

// The import is switched off when its body is imported in turn, and goes into another one in the end.
TEST_F(ChamferTest, GoesWhereItsImportGoes) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), machine(DressedBody);
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody()), second = housing.AddBody(DressedBody);
  DesignedPart::SetActive(import, false);
  machine.Import(housing.GetBody());
  const auto expect = [&](double first, double other) {
    EXPECT_EQ(housing.Update(), "");
    EXPECT_EQ(machine.Update(), "");
    EXPECT_NEAR(machine.GetVolume(), first, 1e-6);
    EXPECT_NEAR(housing.GetVolume(second), other, 1e-6);
  };
  expect(0, 0);
  DesignedPart::SetActive(import, true);
  expect(59800, 0);
  DesignedPart::MoveInto(second, import);
  expect(0, 59800);
}

// The edge comes back while the chamfer is switched off.
TEST_F(ChamferTest, OutlivesItsEdgeInAnImport) {
  const ZORISpecObject_var boss = m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {20, 30, 30}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.Import(m_flange.GetBody());
  const auto expect = [&](double volume) {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
  };
  expect(67960);
  DesignedPart::SetActive(chamfer, false);
  DesignedPart::SetActive(boss, false);
  expect(60000);
  DesignedPart::SetActive(boss, true);
  expect(68000);
  DesignedPart::SetActive(chamfer, true);
  expect(67960);
}

// From the flange into the housing, and from there into another part and a second body.
TEST_F(ChamferTest, ComesAlongWithAnImportOfAnImport) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  DesignedPart housing(DressedBody), machine(DressedBody);
  housing.AddBlock("Cover", {100, 60, 10}, {0, 0, -10});
  machine.AddBlock("Foot", {10, 10, 10}, {0, 0, -100});
  EXPECT_EQ(m_flange.Update() + machine.Update(), "");
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody()), second = housing.AddBody(DressedBody);
  EXPECT_EQ(housing.Update(), "");
  machine.Import(housing.GetBody());
  housing.Import(import, second);
  const auto expect = [&](double flange) {
    for (DesignedPart* part : {&m_flange, &housing, &machine}) EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(housing.GetVolume(second), flange, 1e-6);
    EXPECT_NEAR(machine.GetVolume(), 61000 + flange, 1e-6);
  };
  expect(59800);
  DesignedPart::SetEdge(chamfer, m_flange.Pick(1, {0, 30, 10}));
  expect(59880);
  DesignedPart::Remove(chamfer);
  expect(60000);
}
