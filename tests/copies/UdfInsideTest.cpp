// The modifiers and dress-ups inside user-defined features.
#include "Attribute.h"
#include "DesignedPart.h"
#include "Features.h"
#include "NewFeature.h"
#include "OwnedList.h"
#include "PrismShape.h"
#include "Structure.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonUDFServices.h"
#include "UdfInternalUpdate.h"
#include "ZORFmUpdateInternalFuncElemMode.h"
#include "ZORIBRepAccess.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIMfBRep.h"
#include "ZORLastError.h"
#include "ZORMfFeaturization.h"

namespace {

using Udf = TrevalonUDFServices;

// In these tests, the modifier also stands for the user-defined feature that would hold it.
class UdfInside : public testing::Test {
 protected:
  // The part, its blocks and the modifier already exist here, as they are initialised in the order
  // of their declaration. The update makes each test start from a part that builds without errors.
  UdfInside() {
    DesignedPart::SetSize(m_modifier, {20, 20, 30});
    m_generator = AddGenerator(m_modifier);
    EXPECT_EQ(m_part.Update(), "");
  }
  // Puts a new generator into the attribute "Generator" of the modifier and returns what the
  // attribute then holds, so callers get the generator that the modifier really uses.
  static ZORISpecObject_var AddGenerator(const ZORISpecObject_var& modifier) {
    const Attribute held(modifier, "Generator");
    held.access->SetSpecObject(held.key, NewFeature(modifier, "CopiesTests.feat", "TestGenerator", ""));
    return held.GetFeature();
  }
  // Adds the block to those that the modifier modifies, without the checks of DesignedPart::Modify.
  void SetModified(const ZORISpecObject_var& block) {
    const ZORISpecAttrAccess_var access(m_modifier);
    EXPECT_EQ(access->SetSpecObject(KeyNamed(access, "GoxFeatureTarget"), block), S_OK);
  }
  // The two lists run in parallel: the role at a position belongs to the input at the same
  // position. Both must therefore grow together.
  void AddInput(const ZORISpecObject_var& input, const char* role) {
    m_inputs.Append(input);
    m_roles.Append(role);
  }
  // Passes the inputs and roles gathered so far, so AddInput has to come first. Each call makes a
  // new update, whose errors don't mix with those of an earlier one.
  UdfInternalUpdate StartUpdate(const char* replacedRole, const ZORISpecObject_var& body) {
    return UdfInternalUpdate(m_modifier, body, m_inputs, m_roles, replacedRole);
  }

  DesignedPart m_part;
  const ZORISpecObject_var m_plate = m_part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_lug = m_part.AddBlock("Lug", {20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var m_modifier =
      m_part.AddSpecification("TestGeneratedModifier", "CopiesTests.feat", "Modifier", operand::Added);
  // This stays empty until the body of the constructor fills it, as the generator needs the
  // finished modifier.
  ZORISpecObject_var m_generator;
  Features m_inputs;
  ZORListValZORUnicodeString m_roles;
};

constexpr unsigned int UpdateAndRepair =
    ZORFmUpdateInternalFuncElemMode_Default | ZORFmUpdateInternalFuncElemMode_RattrapIfNecessary;

TEST_F(UdfInside, AModifierFollowsToItsNewInput) {
  AddInput(m_lug, "Base");
  SetModified(m_lug);
  UdfInternalUpdate update = StartUpdate("Base", m_part.GetBody());
  // SetModified only writes the attribute of the modifier. The checks below show that after this
  // update the generator points to the shape of the lug.
  EXPECT_TRUE(Succeeded(update.UpdateInternalFunctionalElement(m_modifier, UpdateAndRepair)));

  const ZORISpecAttrAccess_var generator(m_generator), lug(m_lug);
  ZORISpecObject_var context, shape;
  generator->GetSpecObject(KeyNamed(generator, "Context"), 0, context.Receive());
  lug->GetSpecObject(KeyNamed(lug, prism::Shape), 0, shape.Receive());
  // Two empty handles could be equal as well, so this check is what gives the next one its
  // meaning.
  EXPECT_TRUE(context);
  EXPECT_EQ(context, shape);
}

TEST_F(UdfInside, AModifierTakesThePlaceOnlyOfWhatItsGeneratorCanFollow) {
  const ZORISpecObject_var hole = m_part.AddBlock("Hole", {5, 5, 50}, {0, 0, 0}, operand::Removed);
  const Attribute modified(m_modifier, "GoxFeatureTarget"), context(m_generator, "Context");
  // The hole is a removed block, which the generator can't follow. The refusal must come before
  // anything is written, so the attribute still has no value afterwards.
  EXPECT_THROW(DesignedPart::Modify(hole, m_modifier), std::runtime_error);
  EXPECT_FALSE(modified.IsValued());

  DesignedPart::Modify(m_lug, m_modifier);
  // The lug was accepted first, and the generator follows a single feature. Taking the plate as
  // well is refused, and the context stays at the shape of the lug.
  EXPECT_THROW(DesignedPart::Modify(m_plate, m_modifier), std::runtime_error) << "it would follow that alone";
  EXPECT_EQ(context.GetFeature(), Attribute(m_lug, prism::Shape).GetFeature());
  // No feature is named here, and afterwards the generator has no context any more.
  EXPECT_EQ(ZORIFmLocalModifier_var(m_modifier)->UnsetModifiedFeature(nullptr), S_OK);
  EXPECT_FALSE(context.GetFeature());
}

TEST_F(UdfInside, AModifierKeepsThePlaceOfAllThatALowerOneCovered) {
  const ZORISpecObject_var lower = m_part.AddModifier("Lower", {10, 10, 10}, {0, 0, 0}),
                           hole = m_part.AddBlock("Hole", {5, 5, 50}, {0, 0, 0}, operand::Removed);
  // The lower modifier has no generator, so it may cover several features, even the hole that
  // m_modifier would refuse.
  for (const ZORISpecObject_var& each : {m_plate, m_lug, hole}) DesignedPart::Modify(each, lower);
  // The lug is already covered by the lower modifier. By asking for the lug alone, m_modifier
  // takes the place of everything the lower one covered, the plate and the hole included.
  DesignedPart::Modify(m_lug, m_modifier);
  // The volume is 20 * 20 * 30 = 12000 in both passes, that of m_modifier alone. In the second
  // pass the lower modifier is gone, and the plate with its 60000 must not come back.
  for (const bool isLowerThere : {true, false}) {
    if (!isLowerThere) DesignedPart::Remove(lower);
    EXPECT_EQ(m_part.Update(), "");
    EXPECT_NEAR(m_part.GetVolume(), 20 * 20 * 30, 1e-6) << isLowerThere;
  }
  // With the lug gone, the generator has to move on to another covered feature. The plate is the
  // one that has a shape to follow.
  DesignedPart::Remove(m_lug);
  EXPECT_EQ(Attribute(m_generator, "Context").GetFeature(), Attribute(m_plate, prism::Shape).GetFeature())
      << "the hole has no such shape";
}

TEST_F(UdfInside, AModifierThatFollowsOneFeatureGetsThePlaceOfALowerOne) {
  const ZORISpecObject_var cast =
      m_part.AddSpecification("TestCast", "CopiesTests.feat", "Cast", operand::Added);
  // The cast gets a generator of its own, so it is bound to one feature just like m_modifier.
  AddGenerator(cast);
  DesignedPart::Modify(m_lug, m_modifier);
  DesignedPart::Modify(m_lug, cast);
  // The cast was put on top of m_modifier. When that goes, the cast must modify the lug directly,
  // and passing the place on must not leave an error behind, even one that nobody returned.
  DesignedPart::Remove(m_modifier);
  EXPECT_EQ(Attribute(cast, "GoxFeatureTarget").GetFeature(), m_lug);
  EXPECT_FALSE(ZORLastError::Latest());
}

TEST_F(UdfInside, AModifierThatIsCopiedIntoAnotherBodyFollowsNothing) {
  DesignedPart::Modify(m_lug, m_modifier);
  // The lug is not copied along, so there is nothing in the new body that the copy could follow.
  const ZORISpecObject_var copy = m_part.Copy({m_modifier}, m_part.AddBody()).at(0),
                           generator = Attribute(copy, "Generator").GetFeature();
  ASSERT_TRUE(generator);
  EXPECT_FALSE(Attribute(generator, "Context").GetFeature());
  // Clearing the context of the copy must not reach back to the generator of the original.
  EXPECT_TRUE(Attribute(m_generator, "Context").GetFeature());
}

TEST_F(UdfInside, AModifierWithoutOneInputIsRefused) {
  // Runs the update anew and returns the text of its only error. As every call starts with an
  // empty error list, the count stays 1 in the second call too.
  const auto refuse = [&](const char* because) {
    UdfInternalUpdate update = StartUpdate("Base", m_part.GetBody());
    EXPECT_EQ(update.UpdateInternalFunctionalElement(m_modifier, UpdateAndRepair), E_FAIL) << because;
    EXPECT_EQ(update.GetErrors().elementsWithMessage.Size(), 1) << because;
    return std::string(update.GetErrors().messages[1].GetText());
  };
  const std::string none = refuse("nothing is modified");
  SetModified(m_lug);
  SetModified(m_plate);
  const std::string several = refuse("two blocks are modified");
  // No modified block and too many are told apart by their messages, although both give E_FAIL.
  // The second message names a block, so that the designer can find it.
  EXPECT_NE(none, several);
  EXPECT_NE(several.find("Plate"), std::string::npos) << several;
}

TEST_F(UdfInside, AnElementStaysWhileOtherInputsLieInAnotherBody) {
  const ZORISpecObject_var edge =
      DesignedPart::Keep(m_part.Pick(2, {50, 30, 0}), MfFunctionalFeaturization, m_modifier);
  AddInput(m_lug, "Base");
  AddInput(edge, "Bottom");
  const ZORISpecObject_var other = m_part.AddBody();
  // Each case replaces the input with this role while the result goes to this body. In the old
  // body everything follows. In the other body, replacing "Base" leaves "Bottom" behind, and the
  // reverse. A role that no input has, or an empty one, passes the check.
  const struct {
    ZORISpecObject_var body;
    const char* role;
    bool follows;
  } cases[] = {
      {m_part.GetBody(), "Base", true}, {other, "Base", false}, {other, "Bottom", false},
      {other, "Unknown", true},         {other, "", true},
  };
  for (const auto& [body, role, follows] : cases) {
    // A new update for each case keeps the number of messages at 0 or 1.
    UdfInternalUpdate update = StartUpdate(role, body);
    EXPECT_EQ(update.CheckInputs(m_modifier, nullptr, nullptr, m_lug), follows ? S_OK : E_FAIL) << role;
    ASSERT_EQ(update.GetErrors().messages.Size(), follows ? 0 : 1) << role;
    if (follows) continue;
    // The designer reads which other input has to be replaced as well.
    const std::string message = update.GetErrors().messages[1].GetText();
    // The comparison goes through std::string because two const char pointers would compare by
    // address. For "Base" the message has to mention "Bottom", and for "Bottom" it has to mention
    // "Base".
    EXPECT_NE(message.find(role == std::string("Base") ? "Bottom" : "Base"), std::string::npos) << message;
  }
  m_roles.Append("One too many");
  EXPECT_EQ(StartUpdate("Base", other).CheckInputs(m_modifier, nullptr, nullptr, m_lug), E_FAIL);
}

class UdfDressups : public Structure {
 protected:
  // Makes a dress-up with one elementary specification per operand. Each gets its operand as
  // alias, which is how the tests recognise it in a list of names. An empty list gives a dress-up
  // without any.
  ZORISpecObject_var AddDressup(const ZORISpecObject_var& father,
                                std::initializer_list<const char*> operands) {
    const ZORISpecObject_var dressup = Make("dressup", father, "TestEdgeBreak", "CopiesTests.feat");
    for (const char* const operand : operands) {
      ZORBaseUnknown_var elementary;
      EXPECT_EQ(TrevalonEFSInternalServices::CreateElementaryFuncSpec(dressup, operand, TRUE, FALSE, Catalog,
                                                                      "ElementaryFunctionalSpecification", "",
                                                                      &elementary.Receive()),
                S_OK);
      TrevalonAliasBasicServices::SetAlias(elementary, operand);
    }
    return dressup;
  }

  const ZORISpecObject_var m_instance = Make("instance", m_rootSet, "TestInstance", "CopiesTests.feat");
};

TEST_F(UdfDressups, NoLongerDependOnWhatTheyAreMadeOnInside) {
  const ZORISpecObject_var dressup = AddDressup(m_rootSet, {"Added"});
  const ZORISpecObject_var inside = AddSpecification("inside"), outside = AddSpecification("outside");
  const ZORISpecAttrAccess_var access(dressup);
  // All three attributes are added as sp_IN. "Free" and "Kept" point to the same feature, yet only
  // "Free" becomes neutral, so the target alone doesn't decide. "Outer" stays because its target
  // is not among the elements.
  const struct {
    const char* attribute;
    ZORISpecObject_var target;
    ZORAttrInOut quality;
  } cases[] = {{"Free", inside, sp_NEUTRAL}, {"Kept", inside, sp_IN}, {"Outer", outside, sp_IN}};
  for (const auto& each : cases)
    access->SetSpecObject(FeatureTest::Add(dressup, each.attribute, tk_specobject, sp_IN), each.target);

  Features elements;
  // An empty list of elements is no failure, but S_FALSE tells that there was nothing to do.
  EXPECT_EQ(Udf::ManageINAttributesOnUDFInternalFuncSpec(m_instance, nullptr, &elements), S_FALSE);
  elements.Append(dressup);
  elements.Append(inside);
  EXPECT_EQ(Udf::ManageINAttributesOnUDFInternalFuncSpec(m_instance, nullptr, &elements), S_OK);
  for (const auto& each : cases)
    EXPECT_EQ(access->GetQuality(KeyNamed(access, each.attribute)), each.quality) << each.attribute;
}

TEST_F(UdfDressups, AreFoundWithWhatTheFeatureWantsOfThem) {
  // Starts as TRUE so that the first call has to write FALSE itself.
  ZORBoolean found = TRUE;
  OwnedList<Features> dressups, specifications, notKept, inactive;
  EXPECT_EQ(Udf::UDFWithDresupEFS(m_instance, found), S_FALSE);
  EXPECT_FALSE(found);

  const ZORISpecObject_var set = AddSet("set");
  Write(m_instance, "Inside", AddSpecification("plain"));
  Write(m_instance, "Inside", set);
  // Now there is something inside, so the code changes from S_FALSE to S_OK, while the answer is
  // still no. Callers have to read both.
  EXPECT_EQ(Udf::UDFWithDresupEFS(m_instance, found), S_OK);
  EXPECT_FALSE(found);

  // The dress-up lies in the set and not directly in the instance, so the search has to go down
  // into sets.
  AddDressup(set, {"Added", "Dropped", "Idle"});
  EXPECT_EQ(Udf::UDFWithDresupEFS(m_instance, nullptr, found, &dressups.Receive(), &specifications.Receive(),
                                  &notKept.Receive(), &inactive.Receive()),
            S_OK);
  EXPECT_TRUE(found);
  // This list holds all three operands, including those that the next lists single out as not kept
  // or inactive. The set itself is missing from the specifications, where only its content
  // appears.
  EXPECT_EQ(Names(*dressups), "Added Dropped Idle");
  EXPECT_EQ(Names(*specifications), "plain dressup");
  EXPECT_EQ(Names(*notKept), "Dropped");
  EXPECT_EQ(Names(*inactive), "Idle");
}

}  // namespace
