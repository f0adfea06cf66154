// Technological results follow the faces that they lie on: into the body, and onto copies.
#include "TechnologicalResult.h"

#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "NewFeature.h"
#include "OwnedList.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORBrpScope.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORIFunctionalTRServices.h"
#include "ZORIGeometricalElement.h"
#include "ZORITerTechResBody.h"
#include "ZORITerTechResContextRetriever.h"
#include "ZORITerTechResList.h"
#include "ZORITerTechResModifier.h"
#include "ZORITerTechResToPropagateFeature.h"
#include "ZORMathTransformation.h"

// Lets a feature of type MfInput answer to ZORITerTechResBody with no methods of its own.
// AreHeldByTheirFeature needs this, as it stores such a feature and reads it back through that
// interface.
class ZORETerTechResBodyTest : public ZORExtension<ZORETerTechResBodyTest, ZORITerTechResBody> {
 public:
  static constexpr ZORClassInfo Info{4, ZORITerTechResBody::MetaObject, {"MfInput"}};
};
ZOR_REGISTER_BOA(ZORITerTechResBody, ZORETerTechResBodyTest)

namespace {

// Hands a fixed set of objects to the services as a list. Indexes run from 0 to
// GetNumberOfResults() - 1, and the vector goes on holding the object that GetResult returns, so
// the list has to outlive its use.
class Results : public ZORITerTechResList {
 public:
  explicit Results(std::vector<ZORBaseUnknown_var> results) : m_results(std::move(results)) {}
  int GetNumberOfResults() override { return static_cast<int>(m_results.size()); }
  ZORBaseUnknown* GetResult(int index) override { return m_results[static_cast<std::size_t>(index)]; }

 private:
  std::vector<ZORBaseUnknown_var> m_results;
};

class TechnologicalResults : public testing::Test {
 protected:
  // The blocks are added by the member initializers, which run before this body, so one update
  // builds all three of them.
  TechnologicalResults() {
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_EQ(ZORCreateZORIFunctionalTRServices(m_services.Receive()), S_OK);
  }

  static ZORISpecObject_var ResultOf(const ZORISpecObject_var& block, const char* operand) {
    ZORISpecObject_var frtc;
    TrevalonFRTCServices::GetFunctionalResultToConnect(block, operand, &frtc.Receive());
    return frtc;
  }
  // Puts the mark on the walls of the block.
  static void PutOnWalls(TechnologicalResult& mark, const ZORISpecObject_var& block, const char* operand) {
    ZORBody_var body;
    TrevalonGNServices::GetBody(ResultOf(block, operand), body);
    ZORListPtrZORFace walls;
    for (const ZORFace_var& face : body->GetFaces()) {
      // The blocks stand upright, so a wall is a face whose normal has no z part. That leaves out
      // top and bottom and gives 4 of the 6 faces, the number expected below.
      if (face->GetShape()->normal.z == 0) walls.Append(face);
    }
    ZORListPtrZORBrpObject nodes;
    // The feature itself turns faces of its result into the nodes that a mark keeps. They replace
    // what the mark had for this operand, so a test can call this again to start afresh.
    const ZORITerTechResToPropagateFeature_var feature(block);
    EXPECT_EQ(feature->GetTRNodesOfFaces(operand, walls, nodes), S_OK);
    EXPECT_EQ(nodes.Size(), 4);
    mark.SetNodesOfOperand(operand, nodes);
  }

  // Has to stay above the blocks: members are initialized in the order of their declaration, and
  // each block is added to this part.
  DesignedPart m_part;
  const ZORISpecObject_var m_plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  // Higher than the plate and reaching out of it below and above. Its walls measure 2 x (40 + 10)
  // x 40 = 4000 by themselves, but just 100 x 10 = 1000 where they cut the plate, so the area
  // tells which of the two a mark lies on.
  const ZORISpecObject_var m_slot = m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
  ZORIFunctionalTRServices_var m_services;
  // The handle takes over the reference that comes with new, so the mark lives as long as the
  // fixture.
  const ZORHandle<TechnologicalResult> m_mark =
      ZORHandle<TechnologicalResult>::Adopt(new TechnologicalResult);
};

TEST_F(TechnologicalResults, AreCarriedIntoTheBody) {
  PutOnWalls(*m_mark, m_slot, operand::Removed);
  const ZORITerTechResModifier_var body(m_part.GetBody());
  ASSERT_TRUE(body);
  EXPECT_EQ(body->ApplyTRModification(m_mark), S_OK);
  // Read from the list of the whole mark, not from that of the operand: in the body, the walls of
  // the slot are as high as the plate, 100 x 10.
  EXPECT_NEAR(m_mark->GetArea(), 1000, 1e-6);
  EXPECT_EQ(m_mark->GetFeature(), m_part.GetBody());
  EXPECT_EQ(body->ApplyTRModification(m_mark), E_FAIL);  // the mark lies on the body already

  DesignedPart::SetHeight(m_plate, 12);
  EXPECT_EQ(m_part.Update(), "");
  // With the flag set again, the mark counts as lying on its operand once more, and the call that
  // has just failed is expected to pass. The plate is now 12 high, hence 100 x 12 = 1200.
  m_mark->SetPerContribution(TRUE);
  EXPECT_EQ(body->ApplyTRModification(m_mark), S_OK);
  EXPECT_NEAR(m_mark->GetArea(), 1200, 1e-6);
}

// The mark goes back from the body onto the result of the specification. With mode 1, all its faces are
// followed together, with mode 0 one by one.
TEST_F(TechnologicalResults, AreCarriedToTheOperandsOfASpecification) {
  PutOnWalls(*m_mark, m_slot, operand::Removed);
  EXPECT_EQ(ZORITerTechResModifier_var(m_part.GetBody())->ApplyTRModification(m_mark), S_OK);
  for (const ZORBoolean mode : {0, 1}) {
    SCOPED_TRACE(mode);
    // Emptied before each mode, so that the 4000 below can't be left over from the mode before. It
    // is the area of the whole walls, although the mark comes from the 1000 that the body shows of
    // them.
    m_mark->SetNodesOfOperand(operand::Removed, {});
    EXPECT_EQ(m_services->PropagateFuncSpecModification(m_slot, m_mark, mode), S_OK);
    EXPECT_NEAR(m_mark->GetArea(operand::Removed), 4000, 1e-6);
  }
}

// The mark goes onto a copy of what the specification makes, or of what its operand makes in the body.
TEST_F(TechnologicalResults, AreTransferredToACopy) {
  ZORICFS_var shape;
  ZORIFunctionalBody_var(m_part.GetBody())->GetCFS(&shape.Receive());
  ZORISpecObject_var element;
  TrevalonCFEServices::GetCFEByName(shape, operand::Removed, &element.Receive());
  // The copy sits in a body of its own and starts as a cube of size 1, whose walls would measure
  // 4. An area of 4000 can thus come only from the result that is copied into it below.
  const ZORISpecObject_var copy =
      m_part.AddBlock("Copy", {1, 1, 1}, {0, 0, 0}, operand::Removed, m_part.AddBody());
  const ZORISpecObject_var result = ResultOf(copy, operand::Removed);
  const struct {
    ZORFmImportType type;
    ZORISpecObject_var source;
  } cases[] = {{ZORFmImportType_FunctionalSpecification, ResultOf(m_slot, operand::Removed)},
               {ZORFmImportType_FunctionalSet, ResultOf(m_slot, operand::Removed)},
               {ZORFmImportType_FunctionalBody, TrevalonBasicServices::GetResultOut(element, TRUE)}};
  // Each case is copied, not bound by reference, so that type isn't const and its address can be
  // handed over as a plain pointer.
  for (auto [type, source] : cases) {
    EXPECT_EQ(ZORIGeometricalElement_var(result)->CopyBodyResultOf(source, {}, 0, nullptr), S_OK);
    // The round before left the mark on the copy, so it has to go back to the slot first.
    PutOnWalls(*m_mark, m_slot, operand::Removed);
    Results marks({ZORITerTechResToPropagate_var(m_mark)});
    EXPECT_EQ(m_services->TransferTRToCopy(m_slot, shape, copy, &marks, &type), S_OK);
    EXPECT_NEAR(m_mark->GetArea(operand::Removed), 4000, 1e-6) << "import type " << type;
    ZORListPtrZORBrpObject nodes;
    m_mark->GetNodesOfOperand(operand::Removed, nodes);
    ZORBrpScope* scope = nullptr;
    TrevalonGNServices::GetScope(result, &scope);
    // The area can't tell the copy from the slot, as both have the same walls. The scope of the
    // nodes can: it has to be that of the copy's result.
    for (const ZORBrpObject* node : nodes) EXPECT_EQ(node->GetScope(), scope);
    EXPECT_EQ(m_services->TransferTRToCopy(m_slot, shape, copy, &marks, nullptr), E_FAIL);
    EXPECT_NEAR(m_mark->GetArea(operand::Removed), 4000, 1e-6) << "it doesn't know what was imported";
  }
}

// When the type of a feature has no attribute for the technological result, the feature gets such an
// attribute.
TEST_F(TechnologicalResults, AreHeldByTheirFeature) {
  // The owners differ in what unsetting gives while nothing is held: S_FALSE for the slot, E_FAIL
  // for its result. After SetTRBody both behave alike.
  const struct {
    ZORISpecObject_var owner;
    HRESULT whenEmpty;
  } cases[] = {{m_slot, S_FALSE}, {ResultOf(m_slot, operand::Removed), E_FAIL}};
  for (const auto& [owner, whenEmpty] : cases) {
    SCOPED_TRACE(testing::PrintToString(owner));
    ZORITerTechResBody_var held;
    EXPECT_EQ(m_services->GetTRBody(owner, &held.Receive()), E_FAIL);
    EXPECT_EQ(m_services->UnsetTRBody(owner), whenEmpty);
    const ZORISpecObject_var body = NewFeature(owner, "MechMod.feat", "MfInput", "");
    EXPECT_EQ(m_services->SetTRBody(owner, body), S_OK);
    EXPECT_EQ(m_services->GetTRBody(owner, &held.Receive()), S_OK);
    EXPECT_EQ(held, body);
    // S_OK here, unlike the first call, tells that something was taken away; the feature then
    // holds nothing again.
    EXPECT_EQ(m_services->UnsetTRBody(owner), S_OK);
    EXPECT_EQ(m_services->GetTRBody(owner, &held.Receive()), E_FAIL);
  }
}

TEST_F(TechnologicalResults, AreChangedByActiveModifiersAndTheBody) {
  const ZORISpecObject_var cap = m_part.AddModifier("Cap", {20, 20, 25}, {10, 30, 10});
  DesignedPart::Modify(m_boss, cap);
  const ZORITerTechResContextRetriever_var context(m_part.GetBody());
  // Asks anew at each call, so the same lambda shows the state before and after the cap is
  // switched off.
  const auto modifiers = [&] {
    OwnedList<ZORListPtrZORBaseUnknown> list;
    EXPECT_EQ(context->GetTRModifiers(m_boss, &list.Receive()), S_OK);
    std::vector<ZORISpecObject_var> features;
    // Adopt takes over the reference that the list has on each object, so it is released with the
    // vector.
    for (ZORBaseUnknown* each : list) features.emplace_back(ZORBaseUnknown_var::Adopt(each));
    return features;
  };
  // The order counts in this comparison: the cap that modifies the boss comes first, the body
  // last.
  EXPECT_EQ(modifiers(), (std::vector{cap, m_part.GetBody()}));
  DesignedPart::SetActive(cap, false);
  EXPECT_EQ(modifiers(), std::vector{m_part.GetBody()});
}

TEST_F(TechnologicalResults, StayWhereASpecificationWantsThem) {
  const ZORISpecObject_var prism =
      m_part.AddSpecification("FirstSidePrism", "TechnologicalResultTests.feat", "Prism", operand::Added);
  // The faces are read from the built result, so the new size needs an update before the mark is
  // put on the walls.
  DesignedPart::SetSize(prism, {30, 20, 10});
  EXPECT_EQ(m_part.Update(), "");
  PutOnWalls(*m_mark, prism, operand::Added);
  EXPECT_NEAR(m_mark->GetArea(operand::Added), 1000, 1e-6);
  EXPECT_EQ(ZORITerTechResModifier_var(prism)->ApplyTRModification(m_mark), S_OK);
  // The four walls measure 2 x (30 + 20) x 10 = 1000. What remains is 30 x 10 = 300, the area of a
  // single long wall.
  EXPECT_NEAR(m_mark->GetArea(operand::Added), 300, 1e-6);
}

TEST_F(TechnologicalResults, AreMovedTogether) {
  const auto other = ZORHandle<TechnologicalResult>::Adopt(new TechnologicalResult);
  Results both({ZORITerTechResToPropagate_var(m_mark), ZORITerTechResToPropagate_var(other)});
  // Nine numbers of the identity matrix, then the shift: 0, 0, 5. An axis that starts at height 0
  // ends at 5.
  const double lift[12] = {1, 0, 0, 0, 1, 0, 0, 0, 1, 0, 0, 5};
  const ZORMathTransformation up(lift);
  EXPECT_EQ(m_services->TransformTRs(&up, &both), S_OK);
  for (const auto& mark : {m_mark, other}) {
    ZORMathAxis axis;
    mark->GetAxis(axis);
    EXPECT_EQ(axis.origin.z, 5);
  }
  // A plate is a feature and not a mark, so it has no axis to move, and the call has to report
  // that.
  Results withoutAxis({ZORBaseUnknown_var(m_plate)});
  EXPECT_EQ(m_services->TransformTRs(&up, &withoutAxis), E_FAIL);
}

}  // namespace
