// Chamfers, and imports that bring them along.
#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <bitset>
#include <cmath>
#include <functional>
#include <tuple>
#include <vector>

#include "Ancestors.h"
#include "Attribute.h"
#include "CombiningShapes.h"
#include "DesignedAssembly.h"
#include "DesignedPart.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "ScratchFolder.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonImportIHServices.h"
#include "UpgradeAsDesigner.h"
#include "ZOREFmImportMngtInputHandleAdpt.h"
#include "ZORFeature.h"
#include "ZORFmSelectionMode.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmGhostStatus.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalPart.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBRepFactory.h"
#include "ZORIMfIntersectionEdge.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfFeaturization.h"
#include "ZORUdfTemplates.h"

namespace {

// The elementary specification inside a chamfer, which cuts the edges.
ZORIElementaryFunctionalSpecification_var ElementOf(const ZORISpecObject_var& specification) {
  OwnedList<ZORListValZORBaseUnknown_var> elements;
  ZORIFunctionalSpecification_var(specification)->GetListOfElementaryFuncSpecs(elements.Receive());
  return elements[1];
}

// The input handle of a chamfer, which holds its edges and its width.
ZORISpecObject_var InputOf(const ZORISpecObject_var& specification) {
  ZORIFmInputHandle_var input;
  ElementOf(specification)->GetInputHandle(&input.Receive());
  return input;
}

// Adds one more edge to the chamfer. `how` tells how the edge is kept: one of ZORMfFeaturization. With null
// as edge and MfFeaturizeIntersection, the chamfer gets all edges between two groups of features, which the
// caller names afterwards.
ZORIMfBRep_var AddEdge(const ZORISpecObject_var& chamfer, const ZORHandle<ZORIBRepAccess>& edge,
                       unsigned long how = MfFunctionalFeaturization) {
  ZORIContainer_var container;
  chamfer->GetFeatContainer(container.Receive());
  ZORIMfBRep_var kept;
  EXPECT_EQ(ZORIMfBRepFactory_var(container)->FeaturizeBRep(edge, how, kept.Receive()), S_OK);
  const ZORISpecAttrAccess_var access(InputOf(chamfer));
  access->SetSpecObject(KeyNamed(access, "Edges"), ZORISpecObject_var(kept));
  EXPECT_EQ(ElementOf(chamfer)->LinkInputBrep(kept), S_OK);
  EXPECT_EQ(ElementOf(chamfer)->SwapBRepSupportOnElementaryFuncSpecInputContext(kept), S_OK);
  return kept;
}

ZORListValZORISpecObject_var Only(const ZORISpecObject_var& feature) {
  ZORListValZORISpecObject_var group;
  group.Append(feature);
  return group;
}

// The flange has a plate with a volume of 60000. A chamfer of width 2 takes away 200 on an edge that is 100
// long, and 120 on one that is 60 long.
class ChamferTest : public testing::Test {
 protected:
  ChamferTest() { EXPECT_EQ(m_flange.Update(), ""); }

  // Adds a boss with a groove, and answers the set that holds both.
  ZORISpecObject_var AddGroovedBoss() {
    const ZORISpecObject_var set = m_flange.AddSet();
    m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, set);
    m_flange.AddBlock("Groove", {10, 40, 40}, {15, 20, 20}, operand::Removed, set);
    EXPECT_EQ(m_flange.Update(), "");
    return set;
  }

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

TEST_F(ChamferTest, CutsAgainOnceItsHiddenElementIsShown) {
  const auto chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const ZORIFmGhostStatus_var element(ElementOf(chamfer));
  for (const bool isHidden : {false, true, false}) {
    element->SetGhostStatus(isHidden);
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_NEAR(m_flange.GetVolume(), isHidden ? 60000 : 59800, 1e-6);
  }
}

TEST_F(ChamferTest, IsFollowedByImportsWhileItIsHidden) {
  const auto chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  DesignedPart importing(DressedBody);
  importing.Import(m_flange.GetBody());
  const auto volumeOfImport = [&] {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(importing.Update(), "");
    return importing.GetVolume();
  };
  m_flange.WorkOn({m_plate});
  EXPECT_NEAR(volumeOfImport(), 59800, 1e-6);
  const ZORISpecAttrAccess_var input(InputOf(chamfer));
  input->SetDouble(KeyNamed(input, "Width"), 4);
  EXPECT_NEAR(volumeOfImport(), 59200, 1e-6);
  EXPECT_NEAR(m_flange.GetVolume(), 60000, 1e-6);
}

TEST_F(ChamferTest, TellsWhyItCantCut) {
  m_flange.AddBlock("Tower", {30, 20, 25}, {40, 10, 10});
  EXPECT_EQ(m_flange.Update(), "");
  const struct {
    Triple edge;
    double width;
    const char* reason;
  } cases[] = {{{50, 0, 10}, 0, "The width must be greater than 0."},
               {{50, 0, 10}, -2, "The width must be greater than 0."},
               {{50, 0, 10}, 1e-9, "The width must be greater than 0."},
               {{50, 10, 10}, 2, "The edge lies in a corner, where there is nothing to cut."}};
  for (const auto& [edge, width, reason] : cases) {
    const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, edge), width);
    EXPECT_EQ(m_flange.Update(), std::string("Chamfer: ") + reason);
    DesignedPart::Remove(chamfer);
    EXPECT_EQ(m_flange.Update(), "");
  }
}

// After the failure, the part still shows its last solid. An edge that is picked there wouldn't help, so the
// message tells what to do first.
TEST_F(ChamferTest, TellsHowToMendItWithoutItsEdge) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart::Remove(m_plate);
  m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(
      m_flange.Update(),
      "Chamfer: The edge isn't there any more. Switch this element off, update, then choose another edge "
      "for it. The rim of a drilled hole can't be chosen: holes are drilled last.");
  DesignedPart::SetActive(chamfer, false);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart::SetEdge(chamfer, m_flange.Pick(1, {0, 30, 10}));
  DesignedPart::SetActive(chamfer, true);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 59880, 1e-6);
}

// An error blames elements that designers find in the tree, and selections, but not the pieces of an element.
TEST_F(ChamferTest, IsBlamedWithoutWhatLiesInside) {
  const ZORISpecObject_var tower = m_flange.AddBlock("Tower", {30, 20, 25}, {40, 10, 10});
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 10, 35}), 2);
  const ZORIMfBRep_var edge = AddEdge(chamfer, m_flange.Pick(1, {50, 30, 35}));
  DesignedPart::SetActive(tower, false);
  EXPECT_NE(m_flange.Update(), "");
  ZORListValZORISpecObject_var blamed;
  ZORMfErrUpdate* const error = ZORMbiErrorServices::GetUpdateError(chamfer);
  EXPECT_EQ(TrevalonErrorServices::GetListOfSickFeatures(error, blamed), S_OK);
  ASSERT_EQ(blamed.Size(), 1);
  EXPECT_EQ(blamed[1], chamfer);

  error->AddSickFeature(ElementOf(chamfer));
  error->AddSickFeature(edge);
  TrevalonErrorServices::SetDupliUpdateErrorOnFuncElem(chamfer, error);
  TrevalonErrorServices::GetListOfSickFeatures(ZORMbiErrorServices::GetUpdateError(m_flange.GetBody()),
                                               blamed);
  ASSERT_EQ(blamed.Size(), 2);
  EXPECT_EQ(blamed[2], edge);
}

TEST_F(ChamferTest, IsCopiedWithWhatItCutsOrGetsAnotherEdge) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart together(DressedBody), alone(DressedBody);
  together.Copy({m_plate, chamfer}, together.GetBody());
  EXPECT_EQ(together.Update(), "");
  EXPECT_NEAR(together.GetVolume(), 59800, 1e-6);

  alone.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(alone.Update(), "");
  const auto copied = alone.Copy({chamfer}, alone.GetBody());
  ASSERT_EQ(copied.size(), 1u);
  EXPECT_NE(alone.Update(), "");
  DesignedPart::SetEdge(copied[0], alone.Pick(1, {100, 30, 10}));
  EXPECT_EQ(alone.Update(), "");
  EXPECT_NEAR(alone.GetVolume(), 59880, 1e-6);
}

// The copies come into a new body, whose type must allow chamfers. The pin comes from a body whose type
// allows none. The new body must still allow them when the pin was selected first.
TEST_F(ChamferTest, FindsABodyWithItsBlockWhateverWasSelectedFirst) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const ZORISpecObject_var pin =
      m_flange.AddBlock("Pin", {10, 10, 10}, {50, 30, 10}, operand::Added, m_flange.AddBody());
  EXPECT_EQ(m_flange.Update(), "");
  const auto expectCopy = [](const std::vector<ZORISpecObject_var>& selection, double volume) {
    DesignedPart housing;
    DesignedPart::Remove(housing.GetBody());
    housing.Copy(selection);
    EXPECT_EQ(housing.Update(), "");
    ASSERT_EQ(housing.ListBodies().size(), 1u);
    EXPECT_NEAR(housing.GetVolume(housing.ListBodies()[0]), volume, 1e-6);
  };
  expectCopy({chamfer, m_plate}, 59800);
  expectCopy({pin, m_plate, chamfer}, 60800);
  const ZORISpecObject_var set = m_flange.AddSet();
  for (const ZORISpecObject_var& each : {m_plate, chamfer}) DesignedPart::MoveInto(set, each);
  expectCopy({set}, 59800);
  expectCopy({pin, set}, 60800);
}

// The second chamfer cuts an edge of the first one's slope.
TEST_F(ChamferTest, StandsOnAnotherInCopiesWhateverWasSelectedFirst) {
  const ZORISpecObject_var first = m_flange.AddChamfer("First", m_flange.Pick(1, {50, 0, 10}), 4);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var second = m_flange.AddChamfer("Second", m_flange.Pick(1, {50, 4, 10}), 1);
  EXPECT_EQ(m_flange.Update(), "");
  for (const auto& selection : {std::vector{second, m_plate, first}, {first, second, m_plate}}) {
    SCOPED_TRACE(testing::PrintToString(selection));
    const auto copied = m_flange.AddBody(DressedBody), made = m_flange.AddBody(DressedBody);
    const auto copies = m_flange.Copy(selection, copied);
    m_flange.Instantiate(DesignedPart::MakeTemplate("Edged plate", selection), made);
    EXPECT_EQ(m_flange.Update(), "");
    for (const auto& body : {copied, made}) EXPECT_NEAR(m_flange.GetVolume(body), m_flange.GetVolume(), 1e-6);

    ASSERT_EQ(copies.size(), selection.size());
    for (std::size_t i = 0; i < copies.size(); ++i)
      EXPECT_EQ(&ZORFeature::Behind(copies[i])->GetType(), &ZORFeature::Behind(selection[i])->GetType());
  }
}

// The next body gets the type of the first body. This type has a higher version than the one for blocks
// alone, but the plate can still move into the next body.
TEST_F(ChamferTest, KeepsNoBlockOutOfTheNextBody) {
  ZORIFunctionalBody_var next;
  ZORIFunctionalPart_var(m_flange.GetPart())
      ->CreateFunctionalBody(nullptr, &next.Receive(), m_flange.GetBody(), nullptr, nullptr, nullptr, 0);
  DesignedPart::MoveInto(next, m_plate);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(next), 60000, 1e-6);
}

// While its only block is switched off, the body has no solid, and neither has its import.
TEST_F(ChamferTest, KeepsNoSolidWithoutABlock) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  m_flange.AddChamfer("Second", m_flange.Pick(1, {50, 60, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  for (const bool isThere : {true, false, true}) {
    DesignedPart::SetActive(m_plate, isThere);
    for (DesignedPart* part : {&m_flange, &housing}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), isThere ? 59600 : 0, 1e-6);
    }
  }
}

// The instance holds a plate and its chamfer. Another part imports the instance, and follows each change of
// it.
TEST_F(ChamferTest, LiesInInstancesOfATemplate) {
  const auto chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const auto made = DesignedPart::MakeTemplate("Edged plate", {m_plate, chamfer});
  const auto body = m_flange.AddBody(DressedBody), other = m_flange.AddBody(DressedBody);
  const auto instance = m_flange.Instantiate(made, body);
  DesignedPart importing(DressedBody);
  importing.Import(instance);
  const auto expect = [&](double volume, const ZORISpecObject_var& place) {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(importing.Update(), "");
    EXPECT_NEAR(m_flange.GetVolume(place), volume, 1e-6);
    EXPECT_NEAR(importing.GetVolume(), volume, 1e-6);
  };
  expect(59800, body);
  const ZORISpecAttrAccess_var input(InputOf(instance));
  input->SetDouble(KeyNamed(input, "Width"), 4);
  expect(59200, body);
  DesignedPart::MoveInto(other, instance);
  expect(59200, other);
  EXPECT_EQ(m_flange.GetVolume(body), 0);
  DesignedPart::SetActive(instance, false);
  expect(0, other);
  DesignedPart::SetActive(instance, true);
  expect(59200, other);
  DesignedPart::SetActive(FatherOf(ElementOf(instance)), false);
  expect(60000, other);
  input->SetDouble(KeyNamed(input, "Width"), 0);  // the chamfer may be broken while it is off
  for (const bool isOn : {true, false, true}) {
    DesignedPart::SetActive(instance, isOn);
    expect(isOn ? 60000 : 0, other);
  }
  // The new body is of a type that takes no chamfers.
  EXPECT_THROW(m_flange.Instantiate(made, m_flange.AddBody()), std::runtime_error);
}

TEST_F(ChamferTest, OutlivesTheUpgradeOfItsInstance) {
  const auto chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const auto body = m_flange.AddBody(DressedBody);
  const auto instance =
      m_flange.Instantiate(DesignedPart::MakeTemplate("Edged plate", {m_plate, chamfer}), body);
  EXPECT_EQ(m_flange.Update(), "");
  UpgradeAsDesigner(instance);
  const ZORISpecAttrAccess_var input(InputOf(instance));
  input->SetDouble(KeyNamed(input, "Width"), 4);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(body), 59200, 1e-6);
}

// The copy of the body also has the block, which lies in a set beside that of the instance.
TEST_F(ChamferTest, LosesNothingBesideItsInstanceWhenTheBodyIsCopied) {
  const auto chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const auto made = DesignedPart::MakeTemplate("Edged plate", {m_plate, chamfer});
  const auto body = m_flange.AddBody(DressedBody), outer = m_flange.AddSet(body);
  m_flange.Instantiate(made, m_flange.AddSet(outer));
  m_flange.AddBlock("Block", {10, 10, 10}, {0, 100, 0}, operand::Added, m_flange.AddSet(outer));
  EXPECT_EQ(m_flange.Update(), "");
  const auto copies = m_flange.Copy({body});
  ASSERT_EQ(copies.size(), 1u);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(copies[0]), 60800, 1e-6);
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

// The flange also holds an import of the chamfer, without link.
TEST_F(ChamferTest, IsUpToDateInADocumentThatHasItOnceMoreWithoutLink) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  const ScratchFolder folder;
  const std::string path = folder / "flange.part";
  const std::function<void()> additions[] = {
      [&] { m_flange.Import(chamfer, nullptr, false); },
      [&] { m_flange.CopyAsResult({chamfer}, m_flange.GetBody(), false); },
  };
  for (const auto& add : additions) {
    SCOPED_TRACE(&add - additions);
    add();
    EXPECT_EQ(m_flange.Update(), "");
    m_flange.Save(path);
    EXPECT_TRUE(DesignedPart(path).IsUpToDate());
  }
}

// Imports in older documents don't remember the selections of their source.
TEST_F(ChamferTest, AnOlderImportKeepsTheEdgeThatItHas) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  const auto shapeOf = [](const DesignedPart& part) {
    ZORICFS_var shape;
    ZORIFunctionalBody_var(part.GetBody())->GetCFS(&shape.Receive());
    return shape;
  };
  const ZORISpecObject_var copy = InputOf(import);
  const ZORISpecAttrAccess_var access(copy);
  const auto edge = [&] {
    ZORISpecObject_var found;
    access->GetSpecObject(KeyNamed(access, "Edges"), 1, found.Receive());
    return found;
  };
  const ZORISpecObject_var before = edge();
  ASSERT_TRUE(before);
  access->UnsetValue(KeyNamed(access, "_ListOfSourceBRepsIdentifier"));
  EXPECT_EQ(TrevalonImportIHServices::ManageBrepsAttrKeys(copy, InputOf(chamfer), shapeOf(m_flange),
                                                          shapeOf(housing), TRUE, FALSE),
            S_OK);
  EXPECT_EQ(edge(), before);
}

// An application may copy further edges into an imported input without telling for which import.
TEST_F(ChamferTest, LetsItsImportedInputHaveCopiesOfEdges) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  const ZORISpecObject_var input = InputOf(chamfer), copy = InputOf(import);
  const ZORIFmImportMngt_var application(copy);
  ZORIMfBRep_var edge;
  EXPECT_EQ(static_cast<ZOREFmImportMngtInputHandleAdpt&>(*application)
                .ImportBasicBRep(nullptr, input, copy, CombiningShapeOf(chamfer), CombiningShapeOf(import),
                                 ZORIMfBRep_var(Attribute(input, "Edges").GetFeature()), &edge.Receive()),
            S_OK);
  EXPECT_EQ(DesignedPart::FindEdges(edge).size(), 1U);
}

// The housing has a block of its own, whose faces have the same names as those of the plate.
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

// The machine imports the housing's body while the import in this body is off. In the end, the import moves
// into another body.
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

// A block that continues the plate hides the chamfered edge on its side. The import's other edges are cut as
// if the designer had chamfered only them.
TEST_F(ChamferTest, LeavesBlocksWholeThatGoOnFlushFromItsImport) {
  struct Side {
    Triple edge, size, corner;  // the size and corner are those of the block that continues the plate
  };
  constexpr std::array Sides{
      Side{{50, 0, 10}, {100, 20, 10}, {0, -20, 0}}, Side{{100, 30, 10}, {50, 60, 10}, {100, 0, 0}},
      Side{{50, 60, 10}, {100, 20, 10}, {0, 60, 0}}, Side{{0, 30, 10}, {50, 60, 10}, {-50, 0, 0}}};
  const auto cut = [](DesignedPart& part, const Side& side) {
    EXPECT_EQ(part.Update(), "");
    part.AddChamfer("Chamfer", part.Pick(1, side.edge), 2);
  };
  for (const Side& side : Sides) cut(m_flange, side);
  EXPECT_EQ(m_flange.Update(), "");
  for (unsigned flush = 0; flush < 1u << Sides.size(); ++flush) {
    SCOPED_TRACE(std::bitset<Sides.size()>(flush));
    DesignedPart longer(DressedBody), byHand(DressedBody);
    byHand.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    const auto isFlush = [&](std::size_t side) { return (flush >> side & 1) != 0; };
    for (std::size_t i = 0; i < Sides.size(); ++i) {
      for (DesignedPart* part : {&longer, &byHand}) {
        if (isFlush(i)) part->AddBlock("Rest", Sides[i].size, Sides[i].corner);
      }
    }
    for (std::size_t i = 0; i < Sides.size(); ++i) {
      if (!isFlush(i)) cut(byHand, Sides[i]);
    }
    longer.Import(m_flange.GetBody());
    for (DesignedPart* part : {&longer, &byHand}) EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(longer.GetVolume(), byHand.GetVolume(), 1e-6);
    EXPECT_EQ(longer.TakeFailures().empty(), flush == 0) << "what is left out is told";
  }
}

// The chamfer's elementary specification lets go of the second edge. The edge stays in the chamfer's input,
// as other elementary specifications may cut it.
TEST_F(ChamferTest, LetsGoOfAnEdgeInItsImportsToo) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const ZORIMfBRep_var second = AddEdge(chamfer, m_flange.Pick(1, {50, 60, 10}));
  DesignedPart housing(DressedBody), machine(DressedBody);
  housing.Import(m_flange.GetBody());
  machine.Import(housing.GetBody());
  for (const bool isCut : {true, false, true}) {
    const ZORIElementaryFunctionalSpecification_var element = ElementOf(chamfer);
    isCut ? element->LinkInputBrep(second) : element->UnlinkInputBrep(second);
    for (DesignedPart* part : {&m_flange, &housing, &machine}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), isCut ? 59600 : 59800, 1e-6);
    }
  }
}

// While the plate is off or deleted, the machine's own block stands alone in its place, and must keep all its
// edges.
TEST_F(ChamferTest, CutsNothingInAnImportWhileItsBodyIsEmpty) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), machine(DressedBody);
  housing.Import(m_flange.GetBody());
  machine.AddBlock("Flush", {90, 60, 10}, {0, 0, 0});
  machine.Import(housing.GetBody());
  const auto expect = [&](double volume) {
    for (DesignedPart* part : {&m_flange, &housing, &machine}) EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(machine.GetVolume(), volume, 1e-6);
    EXPECT_TRUE(machine.TakeFailures().empty()) << "nothing is left out";
  };
  for (const bool isActive : {true, false, true}) {
    DesignedPart::SetActive(m_plate, isActive);
    expect(isActive ? 59800 : 54000);
  }
  DesignedPart::Remove(m_plate);
  expect(54000);
}

// The chamfer's edge goes off with the boss, and comes back while the chamfer is still switched off.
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

// At first the plate lies within the cover. After its move, the plate reaches 10 beyond the cover.
TEST_F(ChamferTest, StandsWhereItsInstanceDoes) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.AddBlock("Cover", {200, 60, 10}, {0, 0, 0});
  const DesignedAssembly assembly;
  const ZORIProduct_var cover = assembly.Add(housing, {0, 0, 0}), plate = assembly.Add(m_flange, {50, 0, 0});
  DesignedAssembly::Import(plate, m_flange.GetBody(), cover, housing.GetBody());
  for (const double volume : {119800, 125800}) {
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    DesignedAssembly::Move(plate, {60, 0, 0});
  }
}

// The chamfer goes from the flange into the housing, and from there into another part and a second body.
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

// Some edges are there only because of other chamfers.
TEST_F(ChamferTest, ComesAlongFromAnEdgeOfAnother) {
  const auto add = [&](const Triple& edge, double width) {
    const ZORISpecObject_var chamfer = m_flange.AddChamfer("", m_flange.Pick(1, edge), width);
    EXPECT_EQ(m_flange.Update(), "");
    return chamfer;
  };
  add({50, 0, 10}, 2);
  const ZORISpecObject_var second = add({50, 2, 10}, 1);
  DesignedPart housing(DressedBody);
  housing.AddBlock("Foot", {100, 60, 10}, {0, 0, -100});
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  const auto expect = [&] {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 60000 + m_flange.GetVolume(), 1e-6);
    EXPECT_TRUE(housing.IsUpToDate());
  };
  expect();
  EXPECT_NEAR(m_flange.GetVolume(), 59800 - 50 * std::sqrt(0.5), 1e-6);
  DesignedPart::SetEdge(second, m_flange.Pick(1, {50, 0, 8}));
  expect();
  add({0, 30, 10}, 4);
  add({1, 1, 9}, 0.5);  // where the slopes of two others meet
  expect();
}

TEST_F(ChamferTest, StaysOffWithItsSourceWhenTheImportIsSwitchedOn) {
  const ZORISpecObject_var first = m_flange.AddChamfer("First", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var second = m_flange.AddChamfer("Second", m_flange.Pick(1, {50, 2, 10}), 1);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  const auto expectSame = [&] {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), m_flange.GetVolume(), 1e-6);
  };
  expectSame();
  for (const ZORISpecObject_var& chamfer : {second, first}) DesignedPart::SetActive(chamfer, false);
  expectSame();
  DesignedPart::SetActive(import, false);
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::SetActive(import, true);
  expectSame();
  for (const ZORISpecObject_var& chamfer : {first, second}) DesignedPart::SetActive(chamfer, true);
  expectSame();
}

// One of the chamfer's two edges belongs to the boss, which is off at first.
TEST_F(ChamferTest, ComesAlongWhileItMissesAnEdge) {
  const ZORISpecObject_var boss = m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {20, 30, 30}), 2);
  AddEdge(chamfer, m_flange.Pick(1, {50, 0, 10}));
  DesignedPart::SetActive(boss, false);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  for (const auto& [withBoss, volume] : {std::pair(false, 59800), std::pair(true, 67760)}) {
    DesignedPart::SetActive(boss, withBoss);
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
  }
}

// While the first import is off, its chamfer finds no edge, and neither do the chamfers of further imports.
// They get the edge one after the other.
TEST_F(ChamferTest, ComesAlongFromAnImportWithoutItsEdge) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), machine(DressedBody);
  const ZORISpecObject_var first = housing.Import(m_flange.GetBody()), second = housing.AddBody(DressedBody);
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::SetActive(first, false);
  housing.Import(housing.GetBody(), second);
  ASSERT_TRUE(machine.Import(second));
  DesignedPart::SetActive(first, true);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_EQ(machine.Update(), "");
  EXPECT_NEAR(machine.GetVolume(), 59800, 1e-6);
}

// The housing takes the chamfer from an import, and is updated before it. Until the import is up to date,
// too, the housing mustn't report the chamfer as left out.
TEST_F(ChamferTest, IsntMissedBeforeItsSourceIsUpdated) {
  const ZORISpecObject_var second = m_flange.AddBody(DressedBody),
                           import = m_flange.Import(m_flange.GetBody(), second);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.Import(import);
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  for (const auto& [isActive, volume] : {std::pair(false, 0), std::pair(true, 59800)}) {
    DesignedPart::SetActive(import, isActive);
    EXPECT_EQ(housing.Update(), "");
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_TRUE(housing.TakeFailures().empty());
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
  }
}

// An import of single operands has the chamfer only when "Dressed" is among them.
TEST_F(ChamferTest, ComesAlongOnlyWithItsOperand) {
  m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  ZORListValZORUnicodeString operands;
  ZORFmFunctionalImportContext options;
  options.operandNames = &operands;
  for (const auto& [operand, cut] : {std::pair(operand::Added, 0), std::pair(operand::Dressed, 200)}) {
    operands.Append(operand);
    DesignedPart housing(DressedBody);
    ASSERT_TRUE(housing.Import(m_flange.GetBody(), {}, true, options));
    for (const double height : {10, 20}) {
      DesignedPart::SetHeight(m_plate, height);
      EXPECT_EQ(m_flange.Update(), "");
      EXPECT_EQ(housing.Update(), "");
      EXPECT_NEAR(housing.GetVolume(), 6000 * height - cut, 1e-6);
      EXPECT_TRUE(housing.TakeFailures().empty());
    }
  }
}

// The chamfer cuts one edge that was picked, and all edges where two blocks meet. It can go to another body
// only together with these blocks.
TEST_F(ChamferTest, MovesWithTheBlocksWhoseEdgesItCuts) {
  const ZORISpecObject_var set = AddGroovedBoss(), body = m_flange.AddBody(DressedBody);
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {10, 40, 30}), 1);
  const ZORIMfIntersectionEdge_var edges(AddEdge(chamfer, nullptr, MfFeaturizeIntersection));
  edges->SetFirstOperand(Only(m_flange.Find("Boss")));
  edges->SetSecondOperand(Only(m_flange.Find("Groove")));
  EXPECT_EQ(m_flange.Update(), "");
  const double volume = m_flange.GetVolume() - 60000;
  EXPECT_LT(volume, 6000 - 10);
  EXPECT_THROW(DesignedPart::MoveInto(body, chamfer), std::runtime_error);
  DesignedPart::MoveInto(set, chamfer);
  DesignedPart::MoveInto(body, set);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(body), volume, 1e-6);
}

// Besides an edge that was picked, the chamfer cuts all edges between what is added and what is removed.
TEST_F(ChamferTest, ComesAlongFromAllEdgesBetweenTwoOperands) {
  const ZORISpecObject_var pocket = m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const ZORIMfIntersectionEdge_var edges(AddEdge(chamfer, nullptr, MfFeaturizeIntersection));
  const auto elementFor = [&](const char* operand) {
    ZORISpecObject_var element;
    TrevalonCFEServices::GetCFEByName(CombiningShapeOf(m_flange.GetBody()), operand, &element.Receive());
    return Only(element);
  };
  edges->SetFirstOperand(elementFor(operand::Added));
  edges->SetSecondOperand(elementFor(operand::Removed));
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), copy(DressedBody), cover(DressedBody);
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  const std::vector<ZORISpecObject_var> all = {m_plate, pocket, chamfer};
  copy.Copy(all, copy.GetBody());
  cover.Instantiate(DesignedPart::MakeTemplate("Flange", all));
  for (DesignedPart* const part : {&housing, &copy, &cover}) {
    EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(part->GetVolume(), 57600, 1e-6);
  }
  // The chamfer may also come before the blocks. Then it doesn't cut the edge that was picked on the plate.
  DesignedPart lid(DressedBody);
  const ZORISpecObject_var rim = DesignedPart::MakeTemplate("Rim", {chamfer});
  EXPECT_EQ(ZORUdfTemplates::GetInputs(rim).Size(), 0);
  lid.Instantiate(rim);
  lid.Copy({m_plate, pocket}, lid.GetBody());
  EXPECT_EQ(lid.Update(), "");
  EXPECT_NEAR(lid.GetVolume(), 57800, 1e-6);
}

// One edge is kept as the place where two blocks meet, another one as an edge of one block. Imports, too, cut
// only the edges that were picked, even when the blocks meet at others.
TEST_F(ChamferTest, ComesAlongFromOneEdgeHoweverItIsKept) {
  const ZORISpecObject_var set = AddGroovedBoss(), boss = m_flange.Find("Boss");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {10, 40, 30}), 2);
  DesignedPart::MoveInto(set, chamfer);
  AddEdge(chamfer, m_flange.Pick(1, {15, 40, 30}), MfFeaturizeIntersection);
  for (const bool isOnBlock : {false, true}) {
    if (isOnBlock) {
      const ZORIMfBRep_var kept = AddEdge(chamfer, m_flange.Pick(1, {30, 40, 30}));
      EXPECT_EQ(kept->SetSupport(Attribute(boss, "Shape").GetFeature()), S_OK);
    }
    EXPECT_EQ(m_flange.Update(), "");
    DesignedPart ofSet(DressedBody), ofBody(DressedBody);
    ASSERT_TRUE(ofSet.Import(set));
    ASSERT_TRUE(ofBody.Import(m_flange.GetBody()));
    for (const double height : {25, 20}) {
      DesignedPart::SetHeight(boss, height);
      const double volume = 400 * height - 200 * (height - 10) - (isOnBlock ? 120 : 80);
      EXPECT_EQ(m_flange.Update(), "");
      EXPECT_EQ(ofSet.Update(), "");
      EXPECT_EQ(ofBody.Update(), "");
      EXPECT_NEAR(ofSet.GetVolume(), volume, 1e-6);
      EXPECT_NEAR(ofBody.GetVolume(), m_flange.GetVolume(), 1e-6);
    }
  }
}

// A slot leaves two pieces of the edge, and the chamfer cuts the one that is nearer to the stud. When the
// stud moves, the chamfer goes over to the other piece, also in imports, and in imports of these.
TEST_F(ChamferTest, ComesAlongFromThePieceThatIsNearestToABlock) {
  m_flange.AddBlock("Groove", {120, 10, 10}, {-10, 20, 5}, operand::Removed);
  const ZORISpecObject_var stud = m_flange.AddBlock("Stud", {5, 5, 4}, {12, 10, 10});
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 60, 10}), 1);
  const ZORIMfIntersectionEdge_var edge(
      AddEdge(chamfer, m_flange.Pick(1, {50, 20, 10}), MfFeaturizeIntersection));
  m_flange.AddBlock("Slot", {20, 30, 10}, {30, 0, 5}, operand::Removed);
  const ZORISpecObject_var shown = m_flange.AddSubResult(operand::Added, stud);
  EXPECT_EQ(edge->SetResolutionMode(ZORIMfIntersectionEdge::Nearest, shown), S_OK);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), cover(DressedBody);
  ASSERT_TRUE(housing.Import(m_flange.GetBody()));
  EXPECT_EQ(housing.Update(), "");
  ASSERT_TRUE(cover.Import(housing.GetBody()));
  for (const auto& [place, length] : {std::pair(12, 30), {80, 50}, {0, 80}}) {
    if (!place) edge->SetResolutionMode(ZORIMfIntersectionEdge::All, {});
    DesignedPart::SetCorner(stud, {static_cast<double>(place), 10, 10});
    for (DesignedPart* const part : {&m_flange, &housing, &cover}) {
      EXPECT_EQ(part->Update(), "");
      EXPECT_NEAR(part->GetVolume(), 53100 - 50 - 0.5 * length, 1e-6) << place;
    }
  }
  // Without the stud, nobody can tell which piece is meant, and the chamfer fails. Its other edge is removed
  // before: else the chamfer would still cut that one, and succeed.
  OwnedList<ZORListValZORBaseUnknown_var> edges;
  ElementOf(chamfer)->GetListOfInputBrep(edges.Receive());
  DesignedPart::Remove(edges[1]);
  edge->SetResolutionMode(ZORIMfIntersectionEdge::Nearest, shown);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart::Remove(stud);
  EXPECT_NE(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 53100 - 0.5 * 30, 1e-6);
}

// One of the chamfer's edges is kept as the place where two pieces of the import meet. So the import can't go
// to another body without the chamfer.
TEST_F(ChamferTest, IsntLeftBehindByThePiecesOfAnImport) {
  const ZORISpecObject_var set = m_flange.AddSet();
  m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, set);
  m_flange.AddBlock("Groove", {10, 40, 40}, {15, 20, 20}, operand::Removed, set);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.AddBlock("Wall", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var import = housing.Import(set), other = housing.AddBody(DressedBody);
  EXPECT_EQ(housing.Update(), "");
  const ZORISpecObject_var chamfer = housing.AddChamfer("Chamfer", housing.Pick(1, {50, 0, 10}), 1);
  AddEdge(chamfer, housing.Pick(1, {25, 40, 30}), MfFeaturizeIntersection);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_THROW(DesignedPart::MoveInto(other, import), std::runtime_error);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 60000 + 6000 - 50 - 10, 1e-6);
}

// A chamfer can get more edges of the solid that it starts from, but none of its own slope.
TEST_F(ChamferTest, MayTakeMoreEdgesOfTheFacesThatItCuts) {
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORIBRepAccess_var another = m_flange.Pick(1, {50, 60, 10}), own = m_flange.Pick(1, {50, 2, 10});
  for (const auto& [edge, may] : {std::pair(another, true), {own, false}}) {
    ZORBoolean isValid = FALSE;
    TrevalonBRepServices::ValidateSelection(
        edge, MfLastFeatureSupport, nullptr,
        ZORFmSelectionMode_InSameSFS | ZORFmSelectionMode_WithCycleDetection, isValid, ElementOf(chamfer));
    EXPECT_EQ(isValid != FALSE, may);
  }
  AddEdge(chamfer, another, MfLastFeatureSupport);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 59600, 1e-6);
}

// The chamfer cuts all edges between two blocks. The import takes both blocks together, so it can't tell
// these edges from others: it keeps its last result, and reports a failure.
TEST_F(ChamferTest, LeavesTheLastResultWhereItCantFollow) {
  const ZORISpecObject_var pocket = m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  const ZORIMfIntersectionEdge_var edges(AddEdge(chamfer, nullptr, MfFeaturizeIntersection));
  edges->SetFirstOperand(Only(m_plate));
  edges->SetSecondOperand(Only(pocket));
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), 58000, 1e-6);
  EXPECT_EQ(housing.TakeFailures().size(), 1U);
  DesignedPart::Remove(chamfer);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_EQ(housing.Update(), "");
  EXPECT_TRUE(housing.TakeFailures().empty());
}

// The import is made while the body is off.
TEST_F(ChamferTest, ComesAlongOnceItsBodyIsOn) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  for (const bool isActive : {false, true, false}) {
    DesignedPart::SetActive(m_flange.GetBody(), isActive);
    EXPECT_EQ(m_flange.Update(), "");
    if (!housing.ListSpecifications().Size()) housing.Import(m_flange.GetBody());
    EXPECT_EQ(housing.Update(), "");
    EXPECT_TRUE(housing.TakeFailures().empty());
    EXPECT_NEAR(housing.GetVolume(), isActive ? 59800 : 0, 1e-6);
  }
}

// The housing's second body imports the first one while a new block of the first one isn't built yet.
TEST_F(ChamferTest, ComesAlongFromABodyThatWaitsForItsUpdate) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  housing.AddBlock("Late", {10, 10, 20}, {0, 0, 50});
  const ZORISpecObject_var second = housing.AddBody(DressedBody);
  housing.Import(housing.GetBody(), second);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(second), 61800, 1e-6);
}

// Copying the body builds its second chamfer, but the import in the same part doesn't follow yet. By the time
// it does, the first chamfer is off, and the second one has lost its edge.
TEST_F(ChamferTest, IsMendedInAnImportWithItsSource) {
  m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  const ZORISpecObject_var second = m_flange.AddBody(DressedBody);
  m_flange.Import(m_flange.GetBody(), second);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var first = m_flange.AddChamfer("First", m_flange.Pick(1, {50, 60, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var onto = m_flange.AddChamfer("Onto", m_flange.Pick(1, {50, 58, 10}), 0.5);
  DesignedPart(DressedBody).CopyAsResult({m_flange.GetBody()});
  DesignedPart::SetActive(first, false);
  EXPECT_NE(m_flange.Update(), "");
  DesignedPart::Remove(onto);
  DesignedPart::SetActive(first, true);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(second), m_flange.GetVolume(), 1e-6);
}

// One chamfer cuts an edge of a single block, the other one an edge where two blocks meet.
TEST_F(ChamferTest, ComesAlongWithASet) {
  const ZORISpecObject_var set = AddGroovedBoss(), boss = m_flange.Find("Boss");
  const ZORISpecObject_var first = m_flange.AddChamfer("First", m_flange.Pick(1, {10, 40, 30}), 2);
  const ZORISpecObject_var second = m_flange.AddChamfer("Second", m_flange.Pick(1, {15, 40, 30}), 1);
  for (const ZORISpecObject_var& chamfer : {first, second}) DesignedPart::MoveInto(set, chamfer);
  DesignedPart housing(DressedBody);
  ASSERT_TRUE(housing.Import(set));
  const auto expect = [&] {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), m_flange.GetVolume() - 60000, 1e-6);
    EXPECT_TRUE(housing.TakeFailures().empty());
  };
  expect();
  EXPECT_NEAR(housing.GetVolume(), 8000 - 2000 - 40 - 10, 1e-6);
  DesignedPart::SetHeight(boss, 25);
  expect();
  DesignedPart::SetEdge(second, m_flange.Pick(1, {25, 40, 35}));
  expect();
  DesignedPart::SetActive(first, false);
  expect();
  DesignedPart::Remove(second);
  expect();
}

// The set holds a chamfer, but not the block that the chamfer cuts, so the set can't be imported. An import
// that was made before keeps its shape, and reports a failure.
TEST_F(ChamferTest, DoesntComeAlongWithASetThatLacksItsBlock) {
  const ZORISpecObject_var set = m_flange.AddSet();
  m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, set);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), late(DressedBody);
  housing.Import(set);
  EXPECT_EQ(housing.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  DesignedPart::MoveInto(set, chamfer);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_THROW(late.Import(set), std::runtime_error);
  EXPECT_EQ(late.ListSpecifications().Size(), 0);
  for (const std::size_t failures : {1, 0}) {
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 8000, 1e-6);
    EXPECT_EQ(housing.TakeFailures().size(), failures);
    if (failures) DesignedPart::Remove(chamfer);
    EXPECT_EQ(m_flange.Update(), "");
  }
}

// Where a face of the cover and one of the import coincide, the solid keeps only one of them. An import of
// that solid knows only the face that was kept.
TEST_F(ChamferTest, ComesAlongToWhereAnotherBlockStands) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  const std::pair<Triple, double> cases[] = {
      {{100, 60, 10}, 59800}, {{30, 50, 10}, 59800}, {{100, 50, 2}, 59800}, {{300, 60, 10}, 179800}};
  for (const auto& [size, volume] : cases) {
    DesignedPart housing(DressedBody), machine(DressedBody);
    const ZORISpecObject_var cover = housing.AddBlock("Cover", size, {0, 0, 10 - size.z});
    housing.Import(m_flange.GetBody());
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
    machine.Import(housing.GetBody());
    EXPECT_EQ(machine.Update(), "");
    EXPECT_NEAR(machine.GetVolume(), volume, 1e-6);
    DesignedPart::Remove(cover);
    EXPECT_EQ(housing.Update(), "");
    EXPECT_EQ(machine.Update(), "");
    EXPECT_NEAR(machine.GetVolume(), 59800, 1e-6);
  }
}

// Checks that the part has this volume, and reports just one failure, which names the chamfer.
void ExpectLeftOut(const char* chamfer, DesignedPart& part, double volume) {
  EXPECT_EQ(part.Update(), "");
  EXPECT_NEAR(part.GetVolume(), volume, 1e-6);
  const std::vector<std::string> failures = part.TakeFailures();
  ASSERT_EQ(failures.size(), 1U);
  EXPECT_NE(failures[0].find(chamfer), std::string::npos) << failures[0];
}

// The wall hides the edge, so there is nothing to cut, but the rest of the body is made. With `isCovered`, a
// cover coincides with the import, and the edge has its name from the cover.
TEST_F(ChamferTest, IsLeftOutOfAnImportBehindAWall) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  for (const bool isCovered : {false, true}) {
    SCOPED_TRACE(isCovered);
    DesignedPart housing(DressedBody), machine(DressedBody);
    if (isCovered) housing.AddBlock("Cover", {100, 60, 10}, {0, 0, 0});
    housing.Import(m_flange.GetBody());
    EXPECT_EQ(housing.Update(), "");
    machine.AddBlock("Wall", {100, 20, 10}, {0, -20, 0});
    machine.Import(housing.GetBody());
    ExpectLeftOut("\"Chamfer\"", machine, 80000);
  }
}

TEST_F(ChamferTest, IsToldWithAllOthersThatAreLeftOutOfAnImport) {
  const std::pair<const char*, Triple> chamfers[] = {{"Front", {50, 0, 10}}, {"Back", {50, 60, 10}}};
  for (const auto& [name, edge] : chamfers) m_flange.AddChamfer(name, m_flange.Pick(1, edge), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.AddBlock("Cover", {120, 80, 20}, {-10, -10, 0});
  housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  std::string told;
  for (const std::string& failure : housing.TakeFailures()) told += failure;
  for (const auto& [name, edge] : chamfers) EXPECT_NE(told.find(name), std::string::npos) << told;
}

// A block on a plate has no edge below that could be cut.
TEST_F(ChamferTest, IsLeftOutOfAnImportThatStandsOnAPlate) {
  m_flange.AddChamfer("Foot", m_flange.Pick(1, {50, 0, 0}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  housing.AddBlock("Ground", {200, 200, 10}, {-50, -50, -10});
  housing.Import(m_flange.GetBody());
  ExpectLeftOut("\"Foot\"", housing, 460000);
}

// The import is imported into another body, and this second import is copied into the body of the first one.
TEST_F(ChamferTest, ComesAlongTwiceWhenAnImportIsTakenIntoItsOwnBody) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody);
  const ZORISpecObject_var first = housing.Import(m_flange.GetBody()), beside = housing.AddBody(DressedBody);
  EXPECT_EQ(housing.Update(), "");
  housing.Copy(housing.CopyAsResult({first}, beside), housing.GetBody());
  for (const double height : {10, 20, 15}) {
    DesignedPart::SetHeight(m_plate, height);
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 6000 * height - 200, 1e-6);
  }
}

// A slot leaves two pieces of an edge, and the chamfer cuts only one of them.
TEST_F(ChamferTest, ComesAlongFromOnePieceOfAnEdge) {
  m_flange.AddBlock("Slot", {20, 100, 40}, {50, -10, 5}, operand::Removed);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {0, 30, 10}), 2);
  AddEdge(chamfer, m_flange.Pick(1, {25, 0, 10}), MfRelimitedFeaturization);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(), 54000 - 120 - 100 + 8. / 3, 1e-6);
  DesignedPart housing(DressedBody);
  housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  EXPECT_NEAR(housing.GetVolume(), m_flange.GetVolume(), 1e-6);
}

// The housing imports the flange, and also a machine that has imported the flange.
TEST_F(ChamferTest, ComesAlongTwice) {
  m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var first = m_flange.AddChamfer("First", m_flange.Pick(1, {50, 0, 10}), 2);
  m_flange.AddChamfer("Second", m_flange.Pick(1, {0, 30, 10}), 4);
  m_flange.AddChamfer("Third", m_flange.Pick(1, {70, 20, 10}), 2);
  DesignedPart housing(DressedBody), machine(DressedBody);
  machine.Import(m_flange.GetBody());
  housing.Import(m_flange.GetBody());
  housing.Import(machine.GetBody());
  const auto expect = [&] {
    for (DesignedPart* part : {&m_flange, &machine, &housing}) EXPECT_EQ(part->Update(), "");
    EXPECT_NEAR(housing.GetVolume(), m_flange.GetVolume(), 1e-6);
    EXPECT_TRUE(housing.TakeFailures().empty());
  };
  expect();
  DesignedPart::SetEdge(first, m_flange.Pick(1, {100, 30, 10}));
  expect();
  DesignedPart::SetHeight(m_plate, 20);
  expect();
  DesignedPart::Remove(first);
  expect();
}

// The housing imports the flange twice, so it has each chamfer twice in the same place, until one of the
// imports is deleted.
TEST_F(ChamferTest, ComesAlongWithABodyThatHasItTwice) {
  m_flange.AddChamfer("First", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  m_flange.AddChamfer("Onto", m_flange.Pick(1, {50, 2, 10}), 0.5);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), machine(DressedBody);
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  machine.Import(housing.GetBody());
  EXPECT_EQ(machine.Update(), "");
  EXPECT_NEAR(machine.GetVolume(), m_flange.GetVolume(), 1e-6);
  DesignedPart::Remove(import);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_EQ(machine.Update(), "");
  EXPECT_NEAR(machine.GetVolume(), m_flange.GetVolume(), 1e-6);
}

// The pocket and its chamfer lie in an instance. A cap modifies this instance, and so does a copy of the cap,
// which lies in another instance. When the body is copied, some elements are updated while the copy is still
// being made. None of them may contribute twice because of that.
TEST_F(ChamferTest, IsCopiedWithItsBodyWhereAnotherInstanceCoversItsOwn) {
  const ZORISpecObject_var pocket = m_flange.AddBlock("Pocket", {40, 10, 40}, {50, 20, 5}, operand::Removed);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var chamfer = m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {70, 20, 10}), 1);
  const ZORISpecObject_var covered =
      m_flange.Instantiate(DesignedPart::MakeTemplate("Chamfered", {pocket, chamfer}));
  for (const ZORISpecObject_var& source : {chamfer, pocket}) DesignedPart::Remove(source);
  const ZORISpecObject_var cap = m_flange.AddModifier("Cap", {20, 20, 20}, {0, 0, 0});
  DesignedPart::Modify(covered, cap);
  m_flange.Instantiate(DesignedPart::MakeTemplate("Capped", {cap}));
  EXPECT_EQ(m_flange.Update(), "");
  m_flange.Copy({m_flange.GetBody()});
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_NEAR(m_flange.GetVolume(m_flange.ListBodies().back()), m_flange.GetVolume(), 1e-6);
}

// The import is switched on again, but until the housing is updated, its body has nothing of the import.
TEST_F(ChamferTest, WaitsForTheUpdateOfAnImportThatIsSwitchedOnAgain) {
  m_flange.AddChamfer("Chamfer", m_flange.Pick(1, {50, 0, 10}), 2);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedPart housing(DressedBody), machine(DressedBody);
  housing.AddBlock("Foot", {50, 30, 10}, {10, 10, -100});
  const ZORISpecObject_var import = housing.Import(m_flange.GetBody());
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::SetActive(import, false);
  machine.Import(housing.GetBody());
  DesignedPart::SetActive(import, true);
  EXPECT_EQ(machine.Update(), "");
  EXPECT_NEAR(machine.GetVolume(), 15000, 1e-6);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_EQ(machine.Update(), "");
  EXPECT_NEAR(machine.GetVolume(), 74800, 1e-6);
}

// The second chamfer cuts an edge that the first one makes. So the first one must be cut first, also when it
// has left the set and comes back.
TEST_F(ChamferTest, KeepsItsTurnWhenItComesBackIntoAnImportedSet) {
  const ZORISpecObject_var set = m_flange.AddSet();
  m_flange.AddBlock("Boss", {20, 20, 20}, {10, 30, 10}, operand::Added, set);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var first = m_flange.AddChamfer("First", m_flange.Pick(1, {10, 40, 30}), 4);
  EXPECT_EQ(m_flange.Update(), "");
  const ZORISpecObject_var second = m_flange.AddChamfer("Second", m_flange.Pick(1, {14, 40, 30}), 1);
  DesignedPart housing(DressedBody);
  const auto expect = [&](double volume) {
    EXPECT_EQ(m_flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), volume, 1e-6);
  };
  const double both = 8000 - 20 * 8 - 20 * std::sqrt(0.5) / 2;
  DesignedPart::MoveInto(set, first);
  DesignedPart::MoveInto(set, second);
  housing.Import(set);
  expect(both);
  DesignedPart::MoveInto(m_flange.GetBody(), first);
  DesignedPart::MoveInto(set, first);
  expect(both);
}

// Single chamfers cut the same as one chamfer with all the edges, in whatever order they come. At an outer
// corner, they cut their common piece once; at an inner corner of the outline, both end.
TEST(Chamfers, CutTheSameTogetherAndOneByOne) {
  struct Block {
    Triple size, corner;
    const char* operand = operand::Added;
  };
  struct Case {
    const char* corner;
    std::vector<Block> blocks;  // besides the plate
    std::vector<Triple> edges;
    double width, volume;
  };
  constexpr double Plate = 100 * 60 * 10, Meeting = 8. / 3;  // what two chamfers of width 2 share
  const Triple front{50, 0, 10}, left{0, 30, 10}, right{100, 30, 10}, rear{20, 60, 10}, upright{0, 0, 5};
  const Case cases[] = {
      {"of two edges", {}, {front, left}, 2, Plate - 160 * 2 + Meeting},
      {"of three edges", {}, {front, left, upright}, 2, Plate - 170 * 2 + 3 * Meeting - 2},
      {"inside the outline",
       {{{40, 100, 10}, {0, 0, 0}}},
       {{70, 60, 10}, {40, 80, 10}},
       2,
       Plate + 40 * 40 * 10 - 100 * 2},
      {"under a tower",
       {{{20, 20, 30}, {40, 40, 0}}},
       {front, left, right, rear},
       2,
       Plate + 20 * 20 * 20 - 300 * 2 + 4 * Meeting},
      // Both upper edges of a ridge are cut by 4, though the ridge is only 3 thick.
      {"of a ridge",
       {{{100, 3, 10}, {0, 20, 10}}},
       {{50, 20, 20}, {50, 23, 20}},
       4,
       Plate + 3000 - 100 * (2.5 * 3 + 1.5 * 1.5)},
      // At the left end of the front edge, the slot leaves a piece that is 1 long. The chamfer on the left
      // edge cuts this piece, too.
      {"beside a slot",
       {{{9, 60, 10}, {1, -40, 0}, operand::Removed}},
       {left, {55, 0, 10}},
       2,
       Plate - 9 * 20 * 10 - 40 * 2 - 20 * 1.5 - 90 * 2 - (2 - 1.5 - 1. / 3)},
  };
  const auto isBefore = [](const Triple& a, const Triple& b) {
    return std::tie(a.x, a.y, a.z) < std::tie(b.x, b.y, b.z);
  };
  for (const auto& [corner, blocks, edges, width, volume] : cases) {
    SCOPED_TRACE(corner);
    std::vector<Triple> order = edges;
    std::ranges::sort(order, isBefore);
    do {
      DesignedPart together(DressedBody), single(DressedBody), importing(DressedBody);
      for (DesignedPart* const part : {&together, &single}) {
        part->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
        for (const Block& block : blocks) part->AddBlock("", block.size, block.corner, block.operand);
        EXPECT_EQ(part->Update(), "");
      }
      const ZORISpecObject_var all = together.AddChamfer("All", together.Pick(1, order[0]), width);
      for (std::size_t i = 1; i < order.size(); ++i) AddEdge(all, together.Pick(1, order[i]));
      EXPECT_EQ(together.Update(), "");
      EXPECT_NEAR(together.GetVolume(), volume, 1e-6);

      std::vector<ZORHandle<ZORIBRepAccess>> picked;
      for (const Triple& edge : order) picked.push_back(single.Pick(1, edge));
      std::vector<ZORISpecObject_var> chamfers;
      for (const auto& edge : picked) {
        chamfers.push_back(single.AddChamfer("", edge, width));
        EXPECT_EQ(single.Update(), "");
      }
      importing.Import(single.GetBody());
      const auto expectAll = [&] {
        for (DesignedPart* const part : {&single, &importing}) {
          EXPECT_EQ(part->Update(), "");
          EXPECT_NEAR(part->GetVolume(), volume, 1e-6);
          EXPECT_TRUE(part->TakeFailures().empty());
        }
      };
      expectAll();
      for (const ZORISpecObject_var& chamfer : chamfers) {
        DesignedPart::SetActive(chamfer, false);
        EXPECT_EQ(single.Update(), "");
        DesignedPart::SetActive(chamfer, true);
        expectAll();
      }
    } while (std::ranges::next_permutation(order, isBefore).found);
  }
}
