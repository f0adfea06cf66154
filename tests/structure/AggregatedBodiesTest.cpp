// Bodies of the host that specifications hold, and lists of links.
#include "OwnedList.h"
#include "Structure.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalTool.h"

namespace {

using Services = TrevalonServices;
using ElementList = ZORListValZORBaseUnknown_var;

class AggregatedBodies : public Structure {
 protected:
  // With a specification as father the tool lies inside it. With null it is made without one, and
  // can only be reached by links.
  ZORISpecObject_var MakeTool(const char* name, const ZORISpecObject_var& father) {
    ZORIBasicTool_var tool;
    EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_SolidBody, name, father,
                                                &tool.Receive(), -1),
              S_OK);
    return tool;
  }
  // The call must return S_OK for a no as well, so the answer is in `held` alone. `pointed` says
  // whether a link from a specification is enough or the tool has to lie inside one.
  static bool IsHeld(const ZORISpecObject_var& tool, ZORBoolean pointed) {
    ZORBoolean held = FALSE;
    EXPECT_EQ(Services::IsAnAggregatedBody(tool, held, nullptr, pointed), S_OK);
    return held != FALSE;
  }

  // Initialized after the base class Structure has been constructed, so the tree it is added to
  // already exists. Each test gets its own.
  const ZORISpecObject_var m_specification = AddSpecification("specification");
};

TEST_F(AggregatedBodies, LeadToTheBodyThatTheirShapeGoesInto) {
  const ZORISpecObject_var result = MakeTool("result", nullptr);
  Write(m_cfs, "_Tool", result);
  const ZORISpecObject_var held = MakeTool("held", m_specification);
  EXPECT_TRUE(IsHeld(held, FALSE));
  // Even with links counted, `result` isn't held: what points at it is the combining shape,
  // through "_Tool", and not a specification.
  EXPECT_FALSE(IsHeld(result, TRUE));

  ElementList tools, links;
  // The two lists run in parallel: the link at a position is the specification that holds the tool
  // at that position.
  EXPECT_EQ(Services::GetAllChainAggregatedBody(held, tools, &links), S_OK);
  EXPECT_EQ(Names(tools), "held");
  EXPECT_EQ(Names(links), "specification");

  tools.RemoveAll();
  // The start lies in `result`, which no specification holds, so the chain ends before its first
  // entry. That is a success with an empty list.
  EXPECT_EQ(Services::GetAllChainAggregatedBody(Make("outside", result), tools), S_OK);
  EXPECT_EQ(tools.Size(), 0);
}

TEST_F(AggregatedBodies, MayOnlyBePointedTo) {
  const ZORISpecObject_var tool = MakeTool("tool", nullptr);
  // The qualified name picks the Add that gives a feature a new attribute. Unqualified, as in the
  // next test, Add makes a feature.
  FeatureTest::Add(m_specification, "Shape", tk_specobject, sp_IN);
  Write(m_specification, "Shape", tool);
  EXPECT_FALSE(IsHeld(tool, FALSE));
  EXPECT_TRUE(IsHeld(tool, TRUE));

  // The solid of the combining shape goes into `tool`, and a specification of the same body points at `tool`.
  // So the chain of tools leads in a circle. Each tool is listed only once.
  Write(m_cfs, "_Tool", tool);
  ElementList tools;
  // The circle runs from `tool` to the specification that points at it, on to the combining shape
  // and back to `tool`. It only closes because the last argument makes links count, and the walk
  // has to notice that `tool` is already listed.
  EXPECT_EQ(Services::GetAllChainAggregatedBody(Make("inside", tool), tools, nullptr, TRUE), S_OK);
  EXPECT_EQ(Names(tools), "tool");
}

TEST_F(AggregatedBodies, AndOtherFeaturesCountAsInside) {
  const ZORISpecObject_var feature = Add("feature");
  EXPECT_EQ(Services::AddLinkWithInternalFeature(m_specification, feature), S_OK);
  OwnedList<ElementList> inside;
  EXPECT_EQ(Services::GetAllInternalFeatures(m_specification, &inside.Receive()), S_OK);
  EXPECT_EQ(Names(*inside), "feature");
  EXPECT_EQ(Services::RemoveLinkWithInternalFeature(m_specification, feature), S_OK);
  Services::GetAllInternalFeatures(m_specification, &inside.Receive());
  EXPECT_EQ(inside.Size(), 0);
  // The root set is not a specification, so it can't take such a link, although the same feature
  // was accepted above.
  EXPECT_EQ(Services::AddLinkWithInternalFeature(m_rootSet, feature), E_FAIL);
}

TEST_F(AggregatedBodies, AreListedOnceWithTheirFirstLink) {
  const ZORISpecObject_var pointed = Add("pointed"), first = Add("first"), second = Add("second");
  ElementList elements, pointing, seconds;
  ElementList *all = &elements, *users = &pointing;
  ZORListValZORUnicodeString names;
  ZORRawCollint numbers, statuses, indexes;
  int counter = 0;
  // Two features link to the same element. The second turn must recognize `pointed` and leave its
  // first entry as it is.
  for (const ZORISpecObject_var& by : {first, second}) {
    Services::AddLinkStatusInList(pointed, by, "Needs", counter, by, all, 2, &names, &numbers, &users,
                                  &statuses, &seconds, &indexes);
  }
  EXPECT_EQ(Names(elements), "pointed");
  EXPECT_EQ(Names(pointing), "first");
  EXPECT_EQ(counter, 1);
  // One entry in each of the three lists, 1 + 1 + 1: the second link added nothing to them.
  EXPECT_EQ(names.Size() + numbers.Size() + statuses.Size(), 3);
  EXPECT_EQ(Names(seconds), "first second");
  // `seconds` and `indexes` do grow with each link. The second entry is 1, which leads from the
  // link by "second" back to element 1, "pointed".
  EXPECT_EQ(indexes[2], 1);
}

}  // namespace
