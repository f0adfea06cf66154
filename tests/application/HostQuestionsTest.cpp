// What functional elements tell about themselves: how to show and name them, and to which body they are
// added.
#include "Designer.h"
#include "TrevalonContributionServices.h"
#include "TrevalonGeometryServices.h"
#include "ZOR3DBagRep.h"
#include "ZORFmSearchBody.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMbiColorRepMngt.h"
#include "ZORIMbiErrorMngt.h"
#include "ZORIMbiInternalMngt.h"
#include "ZORIMbiParameterMngt.h"

namespace {

// The block's result is shown in a colour. The block itself tells its name in errors, and its parameters.
TEST_F(Designer, TheHostLearnsWhatItNeedsOfABlock) {
  // The part is updated first, because the checks below ask for the colour and the parameters of a
  // block that has been built. The result is the element found in the block under prism::Shape.
  const ZORISpecObject_var block = m_designed->AddBlock("Boss", {20, 20, 20}, {0, 0, 0});
  const ZORISpecObject_var result = In(block, prism::Shape);
  EXPECT_EQ(Update(), "");

  ZOR3DBagRep bag;
  EXPECT_EQ(ZORIMbiColorRepMngt_var(result)->AddRepWithColor(&bag, result, ZORMbiColor(255, 0, 0, 255)),
            S_OK);
  // Lists of this library count from 1, so the single child is read with index 1 here, as is the
  // exposed key below.
  ASSERT_EQ(bag.GetChildren().Size(), 1);
  EXPECT_EQ(bag.GetChildren()[1]->GetColor(), ZORMbiColor(255, 0, 0, 255));

  ZORUnicodeString kind, name;
  EXPECT_EQ(ZORIMbiErrorMngt_var(block)->GetValidName(block, kind, name, nullptr), S_OK);
  EXPECT_EQ(name.GetText(), "Boss");

  const ZORIMbiParameterMngt_var parameters(block);
  ZORListValZORISpecAttrKey_var exposed;
  EXPECT_EQ(parameters->GetExposedAttrKeys(exposed, FALSE, nullptr, nullptr), S_OK);
  ASSERT_EQ(exposed.Size(), 1);
  EXPECT_EQ(exposed[1]->GetName().GetText(), prism::Height);
  // The block's activity is an attribute with a special meaning for the host, while the height is
  // an ordinary parameter and has to be answered with None.
  for (const auto& [attribute, expected] : {std::pair("_Activity", ZORMbiSpecificAttributeType_Activity),
                                            std::pair("Height", ZORMbiSpecificAttributeType_None)}) {
    ZORMbiSpecificAttributeType type{};
    parameters->GetSpecificAttributeType(attribute, type);
    EXPECT_EQ(type, expected) << attribute;
  }

  // The block holds its own activity, so it answers with itself and not with another element.
  ZORBaseUnknown_var configured;
  EXPECT_EQ(ZORIMbiInternalMngt_var(block)->GetFeatureWithConfigAttribute(&configured.Receive()), S_OK);
  EXPECT_EQ(configured, block);

  // Each call leaves out a pointer that it needs. It must answer E_INVALIDARG instead of using the
  // null pointer.
  const ZORIFunctionalSpecificationDescription_var description(block);
  ZORBoolean answer = TRUE;
  EXPECT_EQ(description->GetFunctionalResultToConnect(operand::Added, nullptr), E_INVALIDARG);
  EXPECT_EQ(description->GetOutShapeAttrKey(operand::Added, nullptr), E_INVALIDARG);
  EXPECT_EQ(description->IsOutShapeAttrKey(nullptr, nullptr, answer), E_INVALIDARG);
}

TEST_F(Designer, TheHostFindsTheBodyThatABlockIsAddedTo) {
  Add({100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var block = Add({20, 20, 20}, {0, 0, 0});
  EXPECT_EQ(Update(), "");
  ZORISpecObject_var contribution;
  // The host may come with the block's contribution or with its resulting shape. Both have to lead
  // to exactly one body, though the block overlaps a plate that was added before it.
  TrevalonContributionServices::GetContribution(block, operand::Added, &contribution.Receive());
  for (const ZORISpecObject_var& given : {contribution, In(block, prism::Shape)}) {
    SCOPED_TRACE(testing::PrintToString(given));
    ZORListValZORBaseUnknown_var bodies;
    ZORRawCollint kinds;
    TrevalonGeometryServices::RetrieveTopoBodiesForGeomSupportOptim(
        block, given, operand::Added, ZORFmSearchBody_ContributionInputContext, bodies, kinds);
    EXPECT_EQ(bodies.Size(), 1);
  }
}

}  // namespace
