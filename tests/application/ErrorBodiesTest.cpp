// What a designer sees of a failure: the message, and the faulty faces.
#include "Attribute.h"
#include "Designer.h"
#include "PrismShape.h"
#include "TrevalonGeometryServices.h"
#include "ZOR3DBagRep.h"
#include "ZORBody.h"
#include "ZOREBuildEdgeCutAdpt.h"
#include "ZOREFmFuncSpecWithInternalAdpt.h"
#include "ZOREUpdateErrorDressupFuncSpecAdpt.h"
#include "ZOREUpdateErrorFuncSpecAdpt.h"
#include "ZORFrmEditor.h"
#include "ZORGeoFactory.h"
#include "ZORIBRepAccess.h"
#include "ZORMfBRepServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORTopOpInError.h"
#include "ZORVGXDiagnosis.h"

// The view can show the faulty faces of this prism.
class ZOREUpdateErrorShownPrism
    : public ZORExtension<ZOREUpdateErrorShownPrism, ZOREUpdateErrorFuncSpecAdpt> {
 public:
  // The name is the type of the features that AddShown creates; without the match they would not
  // get this adapter.
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ShownPrism"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorShownPrism)

// Prisms of this type may have features inside that make their shape. Those of the tests have none.
class ZOREFmFuncSpecWithInternalShownPrism
    : public ZORExtension<ZOREFmFuncSpecWithInternalShownPrism, ZOREFmFuncSpecWithInternalAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmFuncSpecWithInternal::MetaObject, {"ShownPrism"}};
};
ZOR_REGISTER_BOA(ZORIFmFuncSpecWithInternal, ZOREFmFuncSpecWithInternalShownPrism)

class ZOREUpdateErrorShownGroove
    : public ZORExtension<ZOREUpdateErrorShownGroove, ZOREUpdateErrorDressupFuncSpecAdpt> {
 public:
  // Stands for the groove as a whole, while ShownGrooveElement below is the type of the element
  // that fails.
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ShownGroove"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorShownGroove)

// This groove is always too wide, and tells where.
class ZOREBuildShownGroove : public ZORExtension<ZOREBuildShownGroove, ZOREBuildEdgeCutAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"ShownGrooveElement"}};

  // No profile is ever filled in. The call ends in an error that carries a text and a prism as the
  // faulty body, which is what the dress-up has to pass on.
  HRESULT GetProfile(const ZORISpecAttrAccess_var&, std::vector<Corner>&) override {
    ZORListValZORMathPoint bottom, top;
    // The first pair is spelled out so that the compiler can deduce the type of the other two.
    // They are the corners of a triangle, extruded from 0 to 10.
    for (const auto& [x, y] : {std::pair(0, 0), {6, 0}, {0, 6}}) {
      bottom.Append(ZORMathPoint(x, y, 0));
      top.Append(ZORMathPoint(x, y, 10));
    }
    const ZORGeoFactory_var factory = ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(this));
    auto* const error = new ZORTopOpInError;
    // The test looks for this text in the message of the update, and for this prism among the
    // bodies on error.
    error->AddDiagnosis(ZORHandle<ZORVGXDiagnosis>::Adopt(
        new ZORVGXDiagnosis("Too wide.", MakePrism(bottom, top, factory, nullptr))));
    return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildShownGroove)

namespace {

class ErrorBodies : public Designer {
 protected:
  // The bodies on error of a feature, which show its faulty faces.
  static ZORListValZORBaseUnknown_var BodiesOn(const ZORISpecObject_var& feature) {
    ZORListValZORBaseUnknown_var bodies;
    ZORBoolean has = FALSE;
    // The same list is passed for all three results, so bodies of whatever kind are counted
    // together.
    EXPECT_EQ(TrevalonGeometryServices::HasBodyOnError(feature, has, &bodies, &bodies, &bodies), S_OK);
    // The flag and the list must agree on every call, also when there is no failure and the list
    // is empty.
    EXPECT_EQ(has, bodies.Size() > 0);
    return bodies;
  }
  // Sums over the features of the part, so a body left behind on a feature other than the repaired
  // one is found as well.
  int CountInPart() const {
    ZORListValZORBaseUnknown_var features;
    TrevalonBasicServices::GetAllComponents(m_part, ZORISpecObject::ClassId(), features, TRUE, FALSE);
    int count = 0;
    for (const ZORISpecObject_var feature : features) count += BodiesOn(feature).Size();
    return count;
  }
  // The numbers are x and y in turn, one pair for each corner. The block is not updated here.
  static void SetProfile(const ZORISpecObject_var& block, std::initializer_list<double> corners) {
    ZORListValdouble list;
    for (const double number : corners) list.Append(number);
    const Attribute profile(block, prism::Profile);
    profile.access->SetListDouble(profile.key, list);
  }

  static int CountFaces(const ZORBaseUnknown_var& body) {
    int vertices = 0, edges = 0, faces = 0, domains = 0;
    ZORBody_var(body)->GetNumberOfCells(vertices, edges, faces, domains);
    return faces;
  }

  // The corners (0, 0), (20, 20), (20, 0) and (0, 10) make the first side cross the third one near
  // (6.7, 6.7).
  static constexpr std::initializer_list<double> CrossedProfile = {0, 0, 20, 20, 20, 0, 0, 10};
  // A square of 20 by 20, the same base as that of the boss, so a repaired boss has its old volume
  // again.
  static constexpr std::initializer_list<double> GoodProfile = {0, 0, 20, 0, 20, 20, 0, 20};
  const ZORISpecObject_var m_plate = m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_designed->AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  // The slot starts 10 below the plate and ends above it, so it cuts right through: 40 by 10 by
  // 10, or 4000. With the plate's 60000 and the boss's 8000, the part has 64000.
  const ZORISpecObject_var m_slot =
      m_designed->AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
};

// A crossed profile gives faulty faces, which are kept as a body. A height of 0 is another failure, without
// faces.
TEST_F(ErrorBodies, TheyComeAndGoWithTheFailure) {
  const char* const insideOut = "Boss: A shell of a solid is turned inside out.";
  EXPECT_EQ(Update(), "");
  // The second round checks that a failure can come back after it was mended.
  for (int round = 0; round < 2; ++round) {
    SetProfile(m_boss, CrossedProfile);
    for (const double height : {20, 30}) {
      // The slot becomes 40 or 60 high. Both go through the plate, so the expected volume doesn't
      // depend on this change.
      SetHeight(m_slot, 2 * height);  // whatever else is updated, the failure stays
      // A second update without any change must report the failure again, and must not add another
      // body.
      for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(Update(), insideOut);
        // This still includes the 8000 of the boss, so the failed update has left the earlier
        // solid in place.
        EXPECT_NEAR(Volume(), 64000, 1e-6);
        const ZORListValZORBaseUnknown_var bodies = BodiesOn(m_boss);
        ASSERT_EQ(bodies.Size(), 1);
        // Four sides, a bottom and a top.
        EXPECT_EQ(CountFaces(bodies[1]), 6);
      }
    }

    SetProfile(m_boss, GoodProfile);
    // The profile is mended but the height is not, so one failure gives way to another, and the
    // faces of the first must not linger.
    SetHeight(m_boss, 0);
    const std::string other = Update();
    EXPECT_TRUE(other != "" && other != insideOut) << other;
    EXPECT_EQ(BodiesOn(m_boss).Size(), 0);

    SetHeight(m_boss, 20);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(Volume(), 64000, 1e-6);
    EXPECT_EQ(CountInPart(), 0);
  }
}

// The block is called like a word of the message.
TEST_F(ErrorBodies, TheMessageTellsWhoFailsWhateverItIsCalled) {
  SetProfile(m_designed->AddBlock("shell", {20, 20, 20}, {0, 0, 0}), CrossedProfile);
  EXPECT_EQ(Update(), "shell: A shell of a solid is turned inside out.");
}

TEST_F(ErrorBodies, TheyGoWhenOnlyTheBodyIsUpdated) {
  SetProfile(m_boss, CrossedProfile);
  EXPECT_NE(Update(), "");
  SetProfile(m_boss, GoodProfile);
  // The body is updated directly rather than through the part, and this path must clear the bodies
  // on error too.
  EXPECT_EQ(ZORISpecObject_var(m_body)->Update(nullptr), 0);
  EXPECT_EQ(CountInPart(), 0);
}

TEST_F(ErrorBodies, AReopenedPartMakesThemAnew) {
  SetProfile(m_boss, CrossedProfile);
  EXPECT_NE(Update(), "");
  Reopen();
  // Bodies on error are not there right after opening; the next update fails again and brings them
  // back. The boss is looked up anew, as m_boss belongs to the part before reopening.
  EXPECT_EQ(BodiesOn(Find("Boss")).Size(), 0);
  EXPECT_NE(Update(), "");
  EXPECT_EQ(BodiesOn(Find("Boss")).Size(), 1);
}

// Adds a current editor, so that errors can be drawn and the tests can look at the models in its
// view.
class ShownErrorBodies : public ErrorBodies {
 protected:
  ShownErrorBodies() { ZORFrmEditor::SetCurrentEditor(&m_editor); }
  // This body runs before m_editor is destroyed, so the current editor never points to a dead
  // object.
  ~ShownErrorBodies() override { ZORFrmEditor::SetCurrentEditor(nullptr); }

  // The profile and a height of 5 are set before the first update. A good profile gives a prism of
  // 20 by 20 by 5.
  ZORISpecObject_var AddShown(const char* name, const char* operand, std::initializer_list<double> profile) {
    const auto block = m_designed->AddSpecification("ShownPrism", "ErrorBodiesTests.feat", name, operand);
    SetProfile(block, profile);
    SetHeight(block, 5);
    return block;
  }

  ZORFrmEditor m_editor;
  // A reference to the editor's own list, so it shows changes without being fetched again. It must
  // be declared after m_editor, which it is read from.
  const std::vector<ZORHandle<ZORModelForRep3D>>& m_shown = m_editor.GetISO()->GetModels();
};

TEST_F(ShownErrorBodies, TheyStayInTheViewUntilTheErrorGoes) {
  const ZORISpecObject_var pin = AddShown("Pin", operand::Added, CrossedProfile);
  EXPECT_NE(Update(), "");
  // The error belongs to the pin, but the body can be asked to show it as well; both must lead to
  // the same single model.
  const ZORIUpdateError_var body(m_body), itself(pin);
  // However often the body and the pin are asked to show the error, the view shows it once.
  for (const ZORIUpdateError_var& carrier : {body, itself, body}) {
    carrier->BuildErrorRep();
    ASSERT_EQ(m_shown.size(), 1U);
    const auto* const bag = static_cast<ZOR3DBagRep*>(m_shown[0]->GiveRep());
    ASSERT_EQ(bag->GetChildren().Size(), 1);
    EXPECT_EQ(CountFaces(bag->GetChildren()[1]->GetBody()), 6);
  }
  // Taking the picture away doesn't mend the error, so it can be built again right after.
  body->UnreferenceErrorRep();
  EXPECT_TRUE(m_shown.empty());
  body->BuildErrorRep();
  SetProfile(pin, GoodProfile);
  EXPECT_EQ(Update(), "");
  // The update that succeeds removes the model by itself, without a call to UnreferenceErrorRep.
  EXPECT_TRUE(m_shown.empty());
}

TEST_F(ShownErrorBodies, TheyLeaveTheViewWithTheirBlock) {
  // Closing must come last, as it destroys the part that the other ways still need.
  for (const std::string way : {"deleted", "cut", "closed"}) {
    const ZORISpecObject_var pin = AddShown("Pin", operand::Added, CrossedProfile);
    EXPECT_NE(Update(), "");
    ZORIUpdateError_var(pin)->BuildErrorRep();
    EXPECT_EQ(m_shown.size(), 1U);
    if (way == "deleted") DesignedPart::Remove(pin);
    if (way == "cut") DesignedPart::Cut({pin});
    if (way == "closed") m_designed.reset();
    EXPECT_TRUE(m_shown.empty()) << way;
  }
}

// The rib almost touches faces of the plate, so the modeler can't combine the two. To mend this, it is enough
// to move the plate away.
TEST_F(ShownErrorBodies, ABlockThatCantBeCombinedIsNamedAndMarkedUntilItCan) {
  // Both ways of combining are tried, since adding and removing the rib can each fail on nearly
  // touching faces.
  for (const char* const use : {operand::Added, operand::Removed}) {
    const ZORISpecObject_var rib = AddShown("Rib", use, GoodProfile);
    // The rib's sides at x and z lie 0.0001 from the plate's faces at 0, while y is well clear of
    // any face.
    Move(rib, {0.0001, 5, 0.0001});
    for (int round = 0; round < 2; ++round) {
      EXPECT_NE(Update().find("\"Rib\""), std::string::npos) << use;
      EXPECT_TRUE(ZORMbiErrorServices::HasUpdateError(rib));
      // The body is asked, not the rib, so the error has to be traced to the block that caused it.
      ZORIUpdateError_var(m_body)->BuildErrorRep();
      EXPECT_FALSE(m_shown.empty());

      // The rib ends near x = 20, so a plate that starts at 200 no longer meets it. The rib itself
      // is untouched, yet its error must go.
      Move(m_plate, {200, 0, 0});
      EXPECT_EQ(Update(), "");
      EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(m_part, TRUE));
      EXPECT_EQ(CountInPart(), 0);
      EXPECT_TRUE(m_shown.empty());
      // Back in its old place, the plate makes the second round fail again.
      Move(m_plate, {0, 0, 0});
    }
    // The next use must not find the rib of this one in the part.
    DesignedPart::Remove(rib);
  }
}

TEST_F(ShownErrorBodies, TheyAreShownOfADressUpWhoseElementFails) {
  DesignedPart part(DressedBody);
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  EXPECT_EQ(part.Update(), "");
  // The picked point lies in the middle of the plate's upper front edge. The last name selects the
  // element whose GetProfile fails.
  const ZORISpecObject_var groove =
      part.AddChamfer("Groove", part.Pick(1, {50, 0, 10}), 6,
                      {"ErrorBodiesTests.feat", "ShownGroove", "ShownGrooveInput", "ShownGrooveElement"});
  // The second height moves the edge and builds the error anew. One model must remain, not one for
  // each update.
  for (const double height : {10, 12}) {
    DesignedPart::SetHeight(plate, height);
    EXPECT_NE(part.Update().find("Too wide."), std::string::npos);
    EXPECT_EQ(BodiesOn(groove).Size(), 1);
    ZORIUpdateError_var(groove)->BuildErrorRep();
    EXPECT_EQ(m_shown.size(), 1U);
  }
  DesignedPart::Remove(groove);
  EXPECT_EQ(part.Update(), "");
  EXPECT_TRUE(m_shown.empty());
}

// The rib can't be combined with the plate. It only takes part while both modifiers are off.
TEST_F(ShownErrorBodies, AModifierThatIsOffIsntBlamedForItsBlock) {
  const ZORISpecObject_var rib = AddShown("Rib", operand::Added, GoodProfile);
  // Both modifiers stand at x = 200, away from the plate and the rib, so the solid they bring can
  // be combined without trouble.
  const ZORISpecObject_var first = m_designed->AddModifier("First", {5, 5, 5}, {200, 0, 0});
  const ZORISpecObject_var second = m_designed->AddModifier("Second", {5, 5, 5}, {200, 0, 0});
  Move(rib, {0.0001, 5, 0.0001});
  DesignedPart::Modify(rib, first);
  // The modifiers form a chain: the first one stands in for the rib, and the second for the first.
  DesignedPart::Modify(first, second);
  EXPECT_EQ(Update(), "");
  for (const ZORISpecObject_var& modifier : {first, second}) DesignedPart::SetActive(modifier, false);
  EXPECT_NE(Update().find("\"Rib\""), std::string::npos);
  EXPECT_TRUE(ZORMbiErrorServices::HasUpdateError(rib));
  // One active modifier is enough to keep the rib out, even though the first is still off.
  DesignedPart::SetActive(second, true);
  EXPECT_EQ(Update(), "");
  EXPECT_FALSE(ZORMbiErrorServices::HasUpdateError(m_part, TRUE));
}

// The search for the cause must end, though each body blames the other one.
TEST_F(ErrorBodies, BodiesThatBlameEachOtherAreShownAllTheSame) {
  const ZORISpecObject_var other = m_designed->AddBody();
  // Sets the error by hand, without an update, as two bodies that name each other are easier to
  // make this way.
  const auto blame = [](const ZORISpecObject_var& body, const ZORISpecObject_var& blamed) {
    const auto error = ZORHandle<ZORMfErrUpdate>::Adopt(new ZORMfErrUpdate);
    error->AddSickFeature(blamed);
    ZORMbiErrorServices::SetUpdateError(body, error);
  };
  blame(m_body, other);
  blame(other, m_body);
  // There is nothing to compare afterwards: the test passes if both calls return. They start from
  // different bodies, so the circle is entered from either side.
  ZORIUpdateError_var(m_body)->BuildErrorRep();
  ZORIUpdateError_var(other)->UnreferenceErrorRep();
}

}  // namespace
