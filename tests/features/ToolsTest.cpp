// Bodies and sets: their kinds, where they are, and new ones.
#include "Tree.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORError.h"
#include "ZORIBasicTool.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

class Tools : public Tree {
 protected:
  ZORISpecObject_var MakeTool(ZORMbiToolType type, const ZORISpecObject_var& father = nullptr,
                              int position = -1) {
    ZORIBasicTool_var tool;
    EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, type, "tool", father, &tool.Receive(), position),
              S_OK);
    return tool;
  }
};

TEST_F(Tools, EachKindIsMadeAndRecognised) {
  struct Case {
    ZORMbiToolType made;
    ZORMbiToolType type;
    std::vector<ZORMbiToolType> is;
  };
  for (const Case& each : {
           Case{ZORMbiToolType_GeometricalSet,
                ZORMbiToolType_GeometricalSet,
                {ZORMbiToolType_Any, ZORMbiToolType_GeometricalSet, ZORMbiToolType_SurfacicSet,
                 ZORMbiToolType_AnyGeometricalSet}},
           Case{ZORMbiToolType_OrderedGeometricalSet,
                ZORMbiToolType_OrderedGeometricalSet,
                {ZORMbiToolType_Any, ZORMbiToolType_OrderedGeometricalSet, ZORMbiToolType_SurfacicSet,
                 ZORMbiToolType_AnyGeometricalSet}},
           Case{ZORMbiToolType_SolidBody,
                ZORMbiToolType_MechanicalTool,
                {ZORMbiToolType_Any, ZORMbiToolType_MechanicalTool, ZORMbiToolType_SolidBody}},
           Case{ZORMbiToolType_HybridBody,
                ZORMbiToolType_HybridBody,
                {ZORMbiToolType_Any, ZORMbiToolType_HybridBody, ZORMbiToolType_SolidBody}},
       }) {
    const ZORISpecObject_var tool = MakeTool(each.made);
    ASSERT_TRUE(tool);
    ZORMbiToolType type = ZORMbiToolType_None;
    EXPECT_EQ(TrevalonBasicServices::GetToolType(tool, type), S_OK);
    EXPECT_EQ(type, each.type);
    for (int kind = ZORMbiToolType_Any; kind <= ZORMbiToolType_AnyGeometricalSet; ++kind) {
      ZORBoolean is = FALSE;
      EXPECT_EQ(TrevalonBasicServices::IsATool(tool, static_cast<ZORMbiToolType>(kind), is), S_OK);
      const bool expected = std::ranges::find(each.is, kind) != each.is.end();
      EXPECT_EQ(is != FALSE, expected) << "made " << each.made << ", asked " << kind;
    }
  }
  ZORBoolean is = TRUE;
  EXPECT_EQ(TrevalonBasicServices::IsATool(m_part, static_cast<ZORMbiToolType>(9), is), E_FAIL);
  ZORMbiToolType type = ZORMbiToolType_Any;
  EXPECT_EQ(TrevalonBasicServices::GetToolType(Add("no tool"), type), S_FALSE);
  EXPECT_EQ(type, ZORMbiToolType_None);
}

TEST_F(Tools, ANewToolTakesThePlaceThatWasAskedFor) {
  const ZORISpecObject_var set = Add("set");
  AddAll(set, "a b");
  MakeTool(ZORMbiToolType_MechanicalTool, set, 0);
  MakeTool(ZORMbiToolType_GeometricalSet, set, 2);
  MakeTool(ZORMbiToolType_SolidBody, set);
  EXPECT_EQ(ChildrenOf(set), "tool a tool.1 b tool.2");
}

TEST_F(Tools, ARefusedToolLeavesNothingBehind) {
  ZORDocument* const other = ZORDocument::New();
  const int before = CountFeatures();
  ZORIBasicTool_var tool;
  EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_SolidBody, "", other->GetPart(),
                                              &tool.Receive(), -1),
            E_FAIL);
  EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_Any, "", nullptr, &tool.Receive(), -1),
            E_FAIL);
  EXPECT_FALSE(tool);
  EXPECT_EQ(CountFeatures(), before);
  other->Close();
}

TEST_F(Tools, ARefusedSolidBodyTellsItsOwnReason) {
  const ZORISpecObject_var takesNoBody = Add("shape", "PrtCFS", "TrevalonFeatures.feat");
  ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, new ZORError("old", "HostErrors"));
  ZORIBasicTool_var tool;
  EXPECT_EQ(TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_SolidBody, "", takesNoBody,
                                              &tool.Receive(), -1),
            E_FAIL);
  const auto error = ZORLastError::Of(E_FAIL);
  ASSERT_TRUE(error);
  EXPECT_STREQ(error->GetMsgId(), "ZORMbiERR_0101");
  EXPECT_NE(std::string(error->GetNLSMessage().GetText()).find("\"shape\""), std::string::npos);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
}

TEST_F(Tools, AFeatureKnowsTheToolThatItBelongsTo) {
  const ZORISpecObject_var body = MakeTool(ZORMbiToolType_SolidBody);
  const ZORISpecObject_var set = MakeTool(ZORMbiToolType_GeometricalSet, body);
  const ZORISpecObject_var leaf = Make("leaf", set);
  ZORISpecObject_var found;
  EXPECT_EQ(TrevalonBasicServices::GetMasterFatherTool(leaf, &found.Receive(), ZORMbiToolType_SolidBody),
            S_OK);
  EXPECT_EQ(found, body);
  EXPECT_EQ(TrevalonBasicServices::GetMasterFatherTool(set, &found.Receive(), ZORMbiToolType_GeometricalSet),
            S_OK);
  EXPECT_EQ(found, set);
  EXPECT_EQ(TrevalonBasicServices::GetMasterFatherTool(leaf, &found.Receive(), ZORMbiToolType_HybridBody),
            E_FAIL);
  EXPECT_EQ(
      TrevalonBasicServices::GetMasterFatherTool(leaf, &found.Receive(), static_cast<ZORMbiToolType>(9)),
      E_FAIL);
  EXPECT_FALSE(found);

  ZORBoolean is = FALSE;
  EXPECT_EQ(TrevalonBasicServices::IsAPartBody(body, is), S_OK);
  EXPECT_FALSE(is);
  EXPECT_EQ(TrevalonBasicServices::IsAPartBody(Child(m_part, "PartBody"), is), S_OK);
  EXPECT_TRUE(is);
}

// The numbers are values of ZORMbiToolType, except 99. 2 is a geometrical set, and 3 an ordered one. 4 is a
// body that isn't hybrid, 5 a hybrid body, and 6 stands for both kinds of bodies.
TEST(ToolTypes, ContentGoesIntoToolsOfItsKind) {
  const auto compatible = [](int source, int destination) {
    ZORBoolean answer = FALSE;
    EXPECT_EQ(TrevalonBasicServices::IsACompatibleToolType(static_cast<ZORMbiToolType>(source),
                                                           static_cast<ZORMbiToolType>(destination), answer),
              S_OK);
    return answer != FALSE;
  };
  const ZORBoolean before = TrevalonDynamicFlagsServices::HybridBodyAndOGSForDebug();
  for (const ZORBoolean hybrid : {FALSE, TRUE}) {
    SCOPED_TRACE(hybrid);
    TrevalonDynamicFlagsServices::SetHybridBodyAndOGSForDebug(hybrid);
    EXPECT_EQ(compatible(3, 3), hybrid != FALSE);
    EXPECT_EQ(compatible(6, 5), hybrid != FALSE);
    EXPECT_TRUE(compatible(6, 4));
    EXPECT_FALSE(compatible(2, 3));
    EXPECT_FALSE(compatible(2, 99));
  }
  TrevalonDynamicFlagsServices::SetHybridBodyAndOGSForDebug(before);
  ZORBoolean answer = TRUE;
  EXPECT_EQ(
      TrevalonBasicServices::IsACompatibleToolType(ZORMbiToolType_Any, ZORMbiToolType_GeometricalSet, answer),
      E_FAIL);
}

}  // namespace
