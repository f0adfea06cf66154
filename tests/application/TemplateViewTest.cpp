// What blocks, sets and results say when a template is made of them.
#include "Attribute.h"
#include "Bracket.h"
#include "CombiningShapes.h"
#include "OwnedList.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalPart.h"
#include "ZORIUdfExternalView.h"
#include "ZORSysSimpleHashTable.h"
#include "ZORUdfAttributes.h"

namespace {

using OwnedFeatures = OwnedList<ZORListValZORBaseUnknown_var>;
using FeatureList = OwnedList<ZORListValZORISpecObject_var>;

// The helpers turn a list of attributes into one string, so that a test compares all the inputs of
// a feature at once, and a feature without inputs gives an empty string.
class TemplateView : public Bracket {
 protected:
  static ZORIUdfExternalView_var Of(const ZORBaseUnknown_var& feature) { return feature; }
  // Lists the attributes with their values, as in "Needs:Plate ", in alphabetical order.
  static std::string Describe(const OwnedFeatures& attributes) {
    // The set sorts the entries and merges equal ones, so two attributes with the same key and the
    // same value show up once.
    std::set<std::string> found;
    for (const ZORBaseUnknown_var& each : attributes) {
      // Casting to a reference throws std::bad_cast for an element of another kind, so such an
      // element can't slip through unnoticed.
      auto& attribute = dynamic_cast<ZORUdfAttributes&>(*each);
      found.insert(attribute.GetKeyName().GetText() + ":" +
                   attribute.GetSpecObject()->GetDisplayName().GetText() + " ");
    }
    std::string text;
    for (const std::string& each : found) text += each;
    return text;
  }
  static std::string Inputs(const ZORISpecObject_var& feature) {
    OwnedFeatures attributes;
    attributes.Receive() = Of(feature)->GetParentsAttributes(0);
    return Describe(attributes);
  }
  static std::string OuterInputs(const ZORISpecObject_var& feature) {
    OwnedFeatures attributes;
    attributes.Receive() = Of(feature)->GetExternalParentsAttributes(nullptr, 0);
    return Describe(attributes);
  }
};

TEST_F(TemplateView, ABlockAsksForWhatItNeedsButNotForItsCombiningShape) {
  EXPECT_EQ(Inputs(m_rib), "");
  DesignedPart::SetNeeded(m_rib, m_boss);
  EXPECT_EQ(Inputs(m_rib), "Needs:Boss ");
  // The need is still set here, but it now points to the combining shape, so the list has to be
  // empty again.
  DesignedPart::SetNeeded(m_rib, CombiningShapeOf(m_rib));
  EXPECT_EQ(Inputs(m_rib), "");

  const ZORISpecObject_var efs = Make("ElementaryFunctionalSpecification", "TrevalonFeatures.feat");
  // Both attributes get the plate as their value, yet "Needs:Plate " must not appear below: just
  // the pin counts as an input.
  for (const char* handedDown : {"_InputContext", "_ListOfInputBReps"}) {
    const Attribute attribute(efs, handedDown);
    EXPECT_EQ(attribute.access->SetSpecObject(attribute.key, m_plate), S_OK);
  }
  DesignedPart::SetNeeded(efs, m_pin);
  EXPECT_EQ(Inputs(efs), "Needs:Pin ");
}

TEST_F(TemplateView, ASetAsksForWhatAnyOfItsBlocksNeeds) {
  const ZORISpecObject_var set = m_designed->AddSet();
  DesignedPart::MoveInto(set, m_rib);
  DesignedPart::MoveInto(set, m_pin);
  DesignedPart::SetNeeded(set, m_slot);
  EXPECT_EQ(OuterInputs(set), "Needs:Slot ");
  DesignedPart::SetNeeded(m_rib, m_boss);
  // What the set itself needs, the slot, drops out of the answer as soon as one of its blocks has
  // a need of its own.
  EXPECT_EQ(OuterInputs(set), "Needs:Boss ");
  DesignedPart::SetNeeded(m_pin, m_plate);
  EXPECT_EQ(OuterInputs(set), "Needs:Boss Needs:Plate ");
}

// The result brings its body along, unless the body was visited before.
TEST_F(TemplateView, AResultBringsItsBodyAlongOnce) {
  const ZORISpecObject_var result = Make("FunctionalSolid", "TrevalonFeatures.feat");
  const Attribute cfs(result, "_CFS");
  EXPECT_EQ(cfs.access->SetSpecObject(cfs.key, ZORISpecObject_var(CombiningShapeOf(m_rib))), S_OK);
  ZORSysSimpleHashTable known;
  ZORSysSimpleHashTable* visited = &known;
  // In the first round the table of visited features is empty, and one feature is brought. The
  // body goes into the table at the end of that round, so the second round brings none.
  for (const int brought : {1, 0}) {
    FeatureList features, inputsOutputs;
    EXPECT_EQ(Of(result)->ComputeNecessaryFeatures(visited, features.Receive(), inputsOutputs.Receive()),
              S_OK);
    EXPECT_EQ(features.Size(), brought);
    EXPECT_EQ(inputsOutputs.Size(), 1);
    known.Insert(m_body);
  }
  // Starts as TRUE, so that the check below fails if the call leaves the value alone.
  ZORBoolean can = TRUE;
  EXPECT_EQ(Of(In(m_rib, "Shape"))->CanBeMainOutput(can), S_OK);
  EXPECT_FALSE(can);
}

TEST_F(TemplateView, ABlockOfAnotherCombiningShapeStaysBehind) {
  ZORUnicodeString catalog = "Plans.feat", type = "PlanPrtCFS";
  ZORIFunctionalBody_var plans;
  ZORIFunctionalPart_var(m_part)->CreateFunctionalBody(nullptr, &plans.Receive(), nullptr, &catalog, &type,
                                                       nullptr, 0);
  ASSERT_TRUE(plans);
  const ZORISpecObject_var plan = Make("FunctionalSpecification", "TrevalonFeatures.feat");
  ZORIDescendants_var(plans)->Append(plan);
  const ZORISpecObject_var point = Make("MfInput", "MechMod.feat");
  // Four features go in each time. With the rib all four stay, with the plan from the other body
  // three do. The check is on the number, not on which one goes.
  for (const auto& [block, kept] : {std::pair{m_rib, 4}, {plan, 3}}) {
    OwnedFeatures features;
    features.Receive() = new ZORListValZORBaseUnknown_var;
    for (const ZORISpecObject_var& each : {block, m_boss, m_pin, point}) features.Get()->Append(each);
    // A second pointer to the same list. The size is read through `features` afterwards, so the
    // call has to take elements out of this very list.
    ZORListValZORBaseUnknown_var* list = features.Get();
    EXPECT_EQ(Of(block)->AddNecessaryFeatures(list), S_OK);
    EXPECT_EQ(features.Size(), kept);
  }
}

}  // namespace
