// Which functional body, and which tool, receives a new element.
#include "Structure.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORIFunctionalBody.h"
#include "ZORIPrtPart.h"

namespace {

using Bodies = TrevalonFunctionalBodyServices;
using InternalBodies = TrevalonFunctionalBodyInternalServices;
using Tools = TrevalonFunctionalToolInternalServices;

class Targets : public Structure {
 protected:
  // The outcome lands in the members below, and each call reuses them. A test must check them
  // before it calls again.
  HRESULT Find(ZORBaseUnknown* destination, ZORBaseUnknown* source, unsigned int status,
               ZORFmCreationMode mode) {
    // The service takes both names by address, so they need to be variables that outlive the call.
    ZORUnicodeString catalog("ZORWNTCFS.feat"), type("ThinPrtCFS");
    return Bodies::CreateOrRetrieveFunctionalBody(m_part, destination, source, status, mode,
                                                  &m_found.Receive(), m_created, &catalog, &type);
  }

  // A failure is reported here, and the caller still gets whatever was handed out, possibly
  // nothing.
  ZORISpecObject_var MakeTool(ZORMbiToolType type) {
    ZORISpecObject_var tool;
    EXPECT_EQ(TrevalonBasicServices::CreateTool(nullptr, m_part, nullptr, -1, type, FALSE, &tool.Receive()),
              S_OK);
    return tool;
  }

  ZORIFunctionalBody_var m_found;
  ZORBoolean m_created = FALSE;
};

TEST_F(Targets, TheBodyOfTheDestinationIsTaken) {
  // The destination needn't be a body: a set within the main body leads to that body.
  const ZORISpecObject_var destination = AddSet("set");
  EXPECT_EQ(Find(destination, nullptr, 0, ZORFmCreationMode_RetrieveOrCreate), S_OK);
  EXPECT_EQ(m_found, m_body);
  EXPECT_FALSE(m_created);
}

TEST_F(Targets, WithoutDestinationTheCurrentBodyIsTakenUnlessANewOneIsAskedFor) {
  // The root set is made current, not the body itself, so the service has to find the body from
  // there.
  TrevalonBasicServices::SetCurrentFeature(m_rootSet, m_part);
  EXPECT_EQ(Find(nullptr, nullptr, 0, ZORFmCreationMode_RetrieveOrCreate), S_OK);
  EXPECT_EQ(m_found, m_body);
  // With this status the current body doesn't count as a target. Finding none is still a success
  // in retrieve mode, so the empty result has to be checked as well as the code.
  EXPECT_EQ(Find(nullptr, nullptr, ZORFmFuncBodyStatus_OnlyTarget, ZORFmCreationMode_Retrieve), S_OK);
  EXPECT_FALSE(m_found);

  // This mode makes a new body even though the current one would do.
  EXPECT_TRUE(Succeeded(Find(nullptr, nullptr, 0, ZORFmCreationMode_Create)));
  EXPECT_TRUE(m_created);
  EXPECT_TRUE(m_found);
  EXPECT_NE(m_found, m_body);
}

TEST_F(Targets, ASourceOfANewerVersionIsRefused) {
  const ZORISpecObject_var newer = Add("newer", "MainFunctionalSetSolid", Catalog), shape = MakeShape();
  const ZORISpecAttrAccess_var access(shape);
  // The version is raised on the combining shape, not on the body. The refusal must therefore come
  // from following the link from the source to its shape.
  access->SetInteger(KeyNamed(access, "_CFSVersion"), 2);
  TrevalonCFSInternalServices::LinkFuncBodyWithCFS(newer, ZORICFS_var(shape));
  const int before = CountFeatures();

  // The destination alone would be accepted, as it leads to the main body; it is the source that
  // makes the call fail. The count shows that no body was made in its stead.
  EXPECT_TRUE(Failed(Find(m_rootSet, newer, 0, ZORFmCreationMode_RetrieveOrCreate)));
  EXPECT_EQ(LastError(), "0013");
  EXPECT_FALSE(m_found);
  EXPECT_EQ(CountFeatures(), before);
}

TEST_F(Targets, ABodyCantReceiveItself) {
  // Starts as TRUE, so that FALSE can only come from the call. An unsuitable pair is an answer and
  // not a failure, hence S_OK.
  ZORBoolean valid = TRUE;
  EXPECT_EQ(Bodies::ValidTargetFuncBody(m_body, m_body, 0, valid, ZORFMActionContext_Dressup, nullptr), S_OK);
  EXPECT_FALSE(valid);
  // The same body is a valid target once there is no source, which shows that only the pair was
  // refused.
  EXPECT_EQ(Bodies::ValidTargetFuncBody(m_body, nullptr, 0, valid, ZORFMActionContext_Dressup, nullptr),
            S_OK);
  EXPECT_TRUE(valid);
  // A feature that is no functional body can't be judged at all, and that is a failure.
  EXPECT_EQ(Bodies::ValidTargetFuncBody(Add("plain"), nullptr, 0, valid, ZORFMActionContext_Dressup, nullptr),
            E_FAIL);
}

TEST_F(Targets, TheKindOfAToolDecidesWhatGoesInto) {
  const ZORISpecObject_var plain = Add("plain"), solid = MakeTool(ZORMbiToolType_MechanicalTool);
  const ZORISpecObject_var geometry = MakeTool(ZORMbiToolType_GeometricalSet);
  struct Case {
    ZORBaseUnknown* element;
    ZORBaseUnknown* target;
    HRESULT result;
    bool compatible;
  };
  // The code and the flag are separate answers. S_FALSE comes with true for a solid without
  // target, but with false for a solid into "plain", so a caller must read the flag and not only
  // the code.
  for (const Case& each :
       {Case{solid, nullptr, S_FALSE, true}, Case{m_body, plain, S_OK, true}, Case{m_cfs, solid, S_OK, true},
        Case{solid, plain, S_FALSE, false}, Case{plain, solid, S_FALSE, false},
        Case{solid, geometry, S_OK, true}, Case{geometry, AddSet("set"), S_OK, true}}) {
    SCOPED_TRACE(testing::PrintToString(each.element) + " into " + testing::PrintToString(each.target));
    // Reset for each case, so that no answer is carried over from the one before.
    ZORBoolean compatible = FALSE;
    EXPECT_EQ(Tools::IsACompatibleToolType(each.element, each.target, compatible, FALSE), each.result);
    EXPECT_EQ(compatible != FALSE, each.compatible);
  }
}

TEST_F(Targets, ANewToolLeavesTheFeatureInWork) {
  ZORISpecObject_var before, after, tool;
  TrevalonBasicServices::SetCurrentFeature(m_rootSet, m_part);
  TrevalonBasicServices::GetCurrentFeature(m_part, &before.Receive());
  // The type of the result decides the kind of the tool: a solid needs a mechanical tool, a
  // surface a geometrical set.
  for (const auto& [type, kind] : {std::pair{ZORFmResultType_Solid, ZORMbiToolType_MechanicalTool},
                                   std::pair{ZORFmResultType_Surfacic, ZORMbiToolType_GeometricalSet}}) {
    SCOPED_TRACE(type);
    EXPECT_EQ(Tools::CreateFunctionalTool(m_body, m_cfs, type, &tool.Receive(), FALSE, nullptr,
                                          ZORMbiPositionForInsertion_Default, ""),
              S_OK);
    ZORBoolean is = FALSE;
    EXPECT_EQ(Tools::IsAFunctionalTool(kind, type, tool, is), S_OK);
    EXPECT_TRUE(is);
    // The tool goes directly under the part, although the current feature is the root set.
    EXPECT_EQ(FatherOf(tool), m_part);
    TrevalonBasicServices::GetCurrentFeature(m_part, &after.Receive());
    // Creating a tool must not move the current feature; otherwise the user's next element would
    // land in the new tool.
    EXPECT_EQ(before, after);
  }
}

}  // namespace
