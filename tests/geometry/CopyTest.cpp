// Selections on a feature are made again on its copy.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "FeatureTest.h"
#include "OwnedList.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORCell.h"
#include "ZORError.h"
#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORIContainer.h"
#include "ZORIMfBRep.h"
#include "ZORIMfBRepFactory.h"
#include "ZORLastError.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfFeaturization.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using BReps = TrevalonBRepServices;

// The boss stands on the plate: it fills x 10 to 30, y 30 to 50 and z 10 to 30, and the plate ends
// at z 10. The third block owns the selections, so these belong to neither of the blocks they are
// made on.
class Copies : public testing::Test {
 protected:
  // This body runs after all members below are initialized, so one update builds the three blocks
  // together.
  Copies() { EXPECT_EQ(m_part.Update(), ""); }

  static ZORICFS_var ShapeOf(const ZORISpecObject_var& body) {
    ZORICFS_var shape;
    ZORIFunctionalBody_var(body)->GetCFS(&shape.Receive());
    return shape;
  }
  // Goes through the combining shape of the body, so the same operand name gives a different
  // element for each body.
  static ZORISpecObject_var ElementOf(const ZORISpecObject_var& body, const char* operand) {
    ZORISpecObject_var cfe;
    TrevalonCFEServices::GetCFEByName(ShapeOf(body), operand, &cfe.Receive());
    return cfe;
  }
  static ZORISpecObject_var ResultOf(const ZORISpecObject_var& block) {
    ZORISpecObject_var frtc;
    TrevalonFRTCServices::GetFunctionalResultToConnect(block, operand::Added, &frtc.Receive());
    return frtc;
  }
  // Gives the block a copy of all that the first body adds.
  void CopyInto(const ZORISpecObject_var& block) {
    const auto configuration = ZORHandle<ZORSoftwareConfiguration>::Adopt(new ZORSoftwareConfiguration);
    ZORMfErrUpdate* error = nullptr;
    // The source is what the first body of m_part adds, even when the block belongs to another
    // part. The target is the block's own result, so afterwards the block has the faces of the
    // plate and the boss under that result.
    EXPECT_EQ(TrevalonGNServices::UpdateScopeAndNodes(
                  ResultOf(block),
                  TrevalonBasicServices::GetResultOut(ElementOf(m_part.GetBody(), operand::Added), TRUE),
                  configuration, error, 0),
              S_OK);
    EXPECT_FALSE(error);
  }

  // It must stay ahead of the blocks. Members are initialized in the order of their declaration,
  // and each block is added through m_part.
  DesignedPart m_part;
  const ZORISpecObject_var m_plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_part.AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var m_user = m_part.AddBlock("User", {5, 5, 5}, {90, 0, 10});
};

TEST_F(Copies, HaveTheSelectedFacesOfTheirSource) {
  // The top of the boss: z is 10 + 20 = 30, and (20, 40) is the middle of its square.
  const ZORISpecObject_var face =
      DesignedPart::Keep(m_part.Pick(2, {20, 40, 30}), MfInitialFeatureSupport, m_user);
  DesignedPart other;
  // One copy goes into a second body of the same part, the other into a part of its own. Both
  // start as a unit cube at z 50, clear of the boss that ends at z 30.
  const ZORISpecObject_var samePart =
      m_part.AddBlock("Copy", {1, 1, 1}, {0, 0, 50}, operand::Added, m_part.AddBody());
  const ZORISpecObject_var otherPart = other.AddBlock("Copy", {1, 1, 1}, {0, 0, 50});
  for (const ZORISpecObject_var& copy : {samePart, otherPart}) {
    // Returns the code instead of checking it, because the same call has to fail before CopyInto
    // and succeed after it.
    const auto duplicate = [&](ZORIMfBRep_var& made) {
      return BReps::DuplicateBRep(nullptr, nullptr, nullptr, copy, nullptr, nullptr, ZORIMfBRep_var(face),
                                  &made.Receive());
    };
    ZORIMfBRep_var made;
    EXPECT_TRUE(Failed(duplicate(made)));  // the copy doesn't have this face yet
    EXPECT_FALSE(made);
    const auto error = ZORLastError::Of(E_FAIL);
    ASSERT_TRUE(error);
    EXPECT_STREQ(error->GetMsgId(), "ZORFmERR_0009");

    CopyInto(copy);
    ASSERT_EQ(duplicate(made), S_OK);
    ZORListValZORBaseUnknown_var found;
    made->GetBRepAccesses({}, found);
    EXPECT_EQ(found.Size(), 1);
    EXPECT_TRUE(made->IsSolved({}));

    ZORHandle<ZORIBRepAccess> access;
    EXPECT_EQ(BReps::FindTargetBRepAccess(nullptr, nullptr, copy, ZORIMfBRep_var(face), &access.Receive()),
              S_OK);
    EXPECT_TRUE(access);
    ZORListValZORISpecObject_var faces, copies;
    // The boss is a block and no selected face. The call reports the failure for it, but still
    // appends the copy of the face: two entries go in and one copy comes out. A caller can't take
    // E_FAIL to mean that the list is unchanged.
    faces.Append(face);
    faces.Append(m_boss);
    EXPECT_EQ(BReps::DuplicateBReps(nullptr, nullptr, nullptr, copy, faces, copies), E_FAIL) << "no face";
    EXPECT_EQ(copies.Size(), 1);
  }
}

// The features that made the faces of the edge get other numbers in the other part, maybe with more digits.
TEST_F(Copies, KnowTheirEdge) {
  // On the line where the side of the boss at y 30 meets the top of the plate at z 10, halfway
  // between x 10 and 30.
  const Triple middle{20, 30, 10};
  DesignedPart::Keep(m_part.Pick(1, middle), MfSelectingFeatureSupport, m_user);
  // If numbers are given one after another, each start moves the step from three to four digits to
  // another feature, so a label that depends on the number or its length would differ in some
  // pass.
  for (unsigned int last = 990; last < 1000; ++last) {
    DesignedPart other;
    // Has to come before Copy, which creates the features that take their numbers from this
    // container.
    ZORFeature::Behind(other.GetPart())->GetContainer()->SetLastIdentifier(last);
    // The results of Copy follow the order of its argument, so [0] is the copied user. Its first
    // component is the copied edge, at index 1 because these lists count from one.
    const ZORISpecObject_var user = other.Copy({m_user, m_boss, m_plate})[0];
    EXPECT_EQ(other.Update(), "");
    ZORListValZORISpecObject_var components;
    user->ListComponents(components);
    const ZORIMfBRep_var edge(components[1]);
    ASSERT_TRUE(edge);
    EXPECT_TRUE(edge->HasSameLabel(other.Pick(1, middle))) << last;
  }
}

// A selection is found on whichever result of the import has the selected face or edge.
TEST_F(Copies, AreFoundInImportsOfBodiesAndSets) {
  const ZORISpecObject_var set = m_part.AddSet();
  // The slot fills x 50 to 90 and y 10 to 20, and goes through the whole thickness of the plate,
  // from below z 0 to above z 10.
  m_part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed, set);
  for (const ZORISpecObject_var& block : {m_plate, m_boss}) DesignedPart::MoveInto(set, block);
  EXPECT_EQ(m_part.Update(), "");
  // The top of the boss, the wall that the slot cuts into the plate at x 50, and the edge between
  // boss and plate. The wall exists only because of the removal, so the import must keep removed
  // shapes apart as well.
  const ZORISpecObject_var selections[] = {
      DesignedPart::Keep(m_part.Pick(2, {20, 40, 30}), MfFunctionalFeaturization, m_user),
      DesignedPart::Keep(m_part.Pick(2, {50, 15, 5}), MfFunctionalFeaturization, m_user),
      DesignedPart::Keep(m_part.Pick(1, {20, 30, 10}), MfFeaturizeIntersection, m_user)};
  EXPECT_EQ(m_part.Update(), "");
  for (const ZORISpecObject_var& source : {m_part.GetBody(), set}) {
    SCOPED_TRACE(testing::PrintToString(source));
    DesignedPart other;
    const ZORISpecObject_var import = other.Import(source);
    EXPECT_EQ(other.Update(), "");
    // Taken by value, since each element is converted to the interface that the calls below
    // expect.
    for (const ZORIMfBRep_var selection : selections) {
      ZORIMfBRep_var copy;
      ZORHandle<ZORIBRepAccess> access;
      ASSERT_EQ(BReps::DuplicateBRep(nullptr, nullptr, nullptr, import, nullptr, nullptr, selection,
                                     &copy.Receive()),
                S_OK);
      EXPECT_TRUE(copy->IsSolved({}));
      EXPECT_EQ(BReps::FindTargetBRepAccess(nullptr, nullptr, import, selection, &access.Receive()), S_OK);
    }
  }
}

TEST_F(Copies, TakeEachFaceOfAResultOnce) {
  const ZORISpecObject_var copy =
      m_part.AddBlock("Copy", {1, 1, 1}, {0, 0, 50}, operand::Added, m_part.AddBody());
  CopyInto(copy);
  // The result of the boss alone still has all six faces of a cube, also the one that the plate
  // covers.
  const ZORISpecObject_var source = ResultOf(m_boss);
  ZORBody_var body;
  TrevalonGNServices::GetBody(source, body);
  ZORListPtrZORCell faces;
  body->GetCells(2, faces);
  ASSERT_EQ(faces.Size(), 6);
  ZORListValZORBaseUnknown_var imported;
  ZORFmImportType type = ZORFmImportType_FunctionalBody;
  // Captures by reference, so the last call below uses the changed type.
  const auto import = [&](ZORCell* face) {
    return BReps::ImportBRep(face, source, copy, operand::Added, m_user, ResultOf(copy), type, imported);
  };
  // The second pass offers the same six faces again. It may not fail, and it may not add entries:
  // twelve calls leave five.
  for (int time = 0; time < 2; ++time) {
    for (ZORCell* face : faces) EXPECT_TRUE(Succeeded(import(face)));
  }
  EXPECT_EQ(imported.Size(), 5);  // the bottom of the boss lies inside the body
  type = ZORFmImportType_Unknown;
  // This face was accepted before, so the type alone makes the call fail.
  EXPECT_EQ(import(faces[1]), E_FAIL);
}

// The edge lies between what the body adds and what it removes. Its copy needs the combining shape of the
// other body, to find the elements for the same operands there.
TEST_F(Copies, HaveTheEdgesBetweenOperandsOfTheirOwn) {
  const ZORISpecObject_var body = m_part.AddBody();
  m_part.AddBlock("Lid", {100, 60, 2}, {0, 0, 60}, operand::Added, body);
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(m_user);
  ZORIMfBRep_var edge, copy;
  // Made without a picked edge, so it has no operands until the two calls below set them.
  ZORIMfBRepFactory_var(container)->FeaturizeBRep(nullptr, MfFeaturizeIntersection, edge.Receive());
  const auto group = [](const ZORISpecObject_var& from, const char* operand) {
    ZORListValZORISpecObject_var features;
    features.Append(ElementOf(from, operand));
    return features;
  };
  BReps::SetIntersectionEdgeFirstOperand(edge, group(m_part.GetBody(), operand::Added));
  BReps::SetIntersectionEdgeSecondOperand(edge, group(m_part.GetBody(), operand::Removed));
  const auto duplicate = [&](ZORBaseUnknown* shape) {
    return BReps::DuplicateBRep(nullptr, nullptr, m_part.GetBody(), body, nullptr, shape, edge,
                                &copy.Receive());
  };
  // Counted after the edge was made. A failed copy must not leave a half-made feature in the part,
  // so the number has to be the same afterwards.
  const int features = CountFeaturesOf(m_part.GetPart());
  EXPECT_TRUE(Failed(duplicate(nullptr)));
  EXPECT_EQ(CountFeaturesOf(m_part.GetPart()), features);
  ASSERT_EQ(duplicate(ShapeOf(body)), S_OK);
  ZORListValZORISpecObject_var first, second;
  BReps::GetIntersectionEdgeFirstOperand(copy, first);
  BReps::GetIntersectionEdgeSecondOperand(copy, second);
  // Each operand moves to the element of the same name in the second body: Added to Added, Removed
  // to Removed.
  EXPECT_EQ(first[1], ElementOf(body, operand::Added));
  EXPECT_EQ(second[1], ElementOf(body, operand::Removed));
}

TEST_F(Copies, AreReachedThroughResultsToConnect) {
  const ZORISpecObject_var frtc = ResultOf(m_boss);
  const struct {
    ZORISpecObject_var element;
    HRESULT code;
    ZORBoolean has;
  } cases[] = {{frtc, S_OK, TRUE}, {m_boss, S_FALSE, FALSE}, {m_part.GetBody(), S_FALSE, FALSE}};
  for (const auto& each : cases) {
    SCOPED_TRACE(testing::PrintToString(each.element));
    // Starts with the opposite of the expected value, so a call that leaves the output unset is
    // noticed.
    ZORBoolean has = !each.has;
    EXPECT_EQ(BReps::HasABridgeFeature(m_user, each.element, has), each.code);
    EXPECT_EQ(has, each.has);
  }
  // The boss stands for an import here. An import's own results have no dual.
  ZORBaseUnknown_var dual;
  EXPECT_EQ(BReps::GetDualFeature(m_boss, nullptr, frtc, &dual.Receive()), E_NOTIMPL);
  // The part is no result at all, which gives another code than a result without a dual.
  EXPECT_EQ(BReps::GetDualFeature(m_boss, nullptr, m_part.GetPart(), &dual.Receive()), E_FAIL);
}

}  // namespace
