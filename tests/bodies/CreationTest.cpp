// New functional bodies: what comes with them, where they go, and what a failed creation leaves.
#include "CombiningShapes.h"
#include "LateTypes.h"
#include "OwnProcess.h"
#include "Tree.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalPartManagement.h"
#include "ZORIPrtPart.h"
#include "ZORMbiErrorServices.h"

namespace {

using InternalBodies = TrevalonFunctionalBodyInternalServices;

class Creation : public Tree {
 protected:
  // Makes a functional body in the part and answers the code of the service, so that tests can
  // expect failures, too. Without a `reference`, the service chooses the place. The defaults give
  // a body with a solid as its result.
  HRESULT Create(ZORIFunctionalBody_var& body, const char* type = "ThinPrtCFS",
                 ZORBaseUnknown* reference = nullptr, const char* catalog = "ZORWNTCFS.feat",
                 ZORFmCreationMode mode = ZORFmCreationMode_RetrieveOrCreate) {
    // The service takes pointers to these texts, so they need variables that live until the call
    // returns.
    ZORUnicodeString cfsCatalog(catalog), cfsType(type);
    return InternalBodies::CreateMainFuncSet(m_part, reference, nullptr, &cfsCatalog, &cfsType, nullptr, 0,
                                             mode, &body.Receive());
  }
  ZORISpecObject_var MainBody() const {
    ZORISpecObject_var body;
    ZORIPrtPart_var(m_part)->GetPartBody(body.Receive());
    return body;
  }
};

// The first body goes into the main body of the part, which also serves as the tool of its
// combining shape. The current feature is noted before and compared at the end, as a creation must
// not change what the designer works on.
TEST_F(Creation, ABodyComesWithItsShapeItsRootSetAndItsTool) {
  ZORISpecObject_var before, after;
  TrevalonBasicServices::GetCurrentFeature(m_part, &before.Receive());
  ZORIFunctionalBody_var body;
  ASSERT_EQ(Create(body), S_OK);

  ZORFmResultType type = ZORFmResultType_None;
  EXPECT_EQ(InternalBodies::GetMainFuncSetResultType(body, type), S_OK);
  EXPECT_EQ(type, ZORFmResultType_Solid);
  EXPECT_EQ(FatherOf(body), MainBody());

  const ZORICFS_var cfs = CombiningShapeOf(body);
  ASSERT_TRUE(cfs);
  const ZORISpecAttrAccess_var access(cfs);
  EXPECT_EQ(In(cfs, TrevalonKeysServices::GetKey_CFS_Tool(access)), MainBody());
  ZORISpecObject_var rootSet;
  EXPECT_EQ(InternalBodies::GetRootFunctionalSet(body, &rootSet.Receive()), S_OK);
  EXPECT_EQ(FatherOf(rootSet), body);
  EXPECT_EQ(InternalBodies::ValidFunctionalBody(body), E_FAIL);  // the body has its combining shape already

  TrevalonBasicServices::GetCurrentFeature(m_part, &after.Receive());
  EXPECT_EQ(before, after);
}

TEST_F(Creation, ASecondBodyGetsAToolOfItsOwn) {
  ZORIFunctionalBody_var first, second;
  ASSERT_EQ(Create(first), S_OK);
  ASSERT_EQ(Create(second), S_OK);
  // A success must leave no error behind, even though the main body of the part was taken already.
  EXPECT_FALSE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__));
  EXPECT_NE(FatherOf(first), FatherOf(second));
  // The father of the second body is a tool of its own, which stands directly in the part.
  EXPECT_EQ(FatherOf(FatherOf(second)), m_part);
}

// The main body is still free here and would be taken by default, as the first test shows. Only
// the mode makes the difference.
TEST_F(Creation, ABodyGetsAToolOfItsOwnWhenAsked) {
  ZORIFunctionalBody_var body;
  EXPECT_EQ(Create(body, "ThinPrtCFS", nullptr, "ZORWNTCFS.feat", ZORFmCreationMode_Create), S_OK);
  ASSERT_TRUE(body);
  EXPECT_NE(FatherOf(body), MainBody());
}

TEST_F(Creation, ASecondBodyGetsAToolOfTheOldKindWhenAsked) {
  // The setting is given to a process of its own, so the other tests keep the usual kind of tool.
  InOwnProcess({{"FM_OLD_FUNCTOOL", ""}}, [this] {
    ZORIFunctionalBody_var first, second;
    EXPECT_EQ(Create(first), S_OK);
    EXPECT_EQ(Create(second), S_OK);
    // `second` is asked first, because the expectations above let the test go on after a failed
    // creation, and a null body has no father to look at.
    EXPECT_TRUE(second && IsAKindOf(FatherOf(second), "FunctionalTool"));
  });
}

TEST_F(Creation, ABodyWithoutResultCantBecomeCurrent) {
  ZORIFunctionalBody_var body, plans;
  ASSERT_EQ(Create(body), S_OK);
  ASSERT_EQ(Create(plans, "PlanPrtCFS", nullptr, "Plans.feat"), S_OK);
  // Counted after both bodies are made, so that it shows whether the refused call leaves a feature
  // behind.
  const int before = CountFeatures();
  EXPECT_EQ(TrevalonFunctionalBodyServices::DefineCurrentFuncBody(plans), E_FAIL);
  EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL));  // tells the designer why
  EXPECT_EQ(CountFeatures(), before);
  EXPECT_EQ(TrevalonFunctionalBodyServices::DefineCurrentFuncBody(body), S_OK);
}

TEST_F(Creation, ABodyWithoutResultMovesToAGeometricalSet) {
  ZORIFunctionalBody_var plans, body;
  ASSERT_EQ(Create(plans, "PlanPrtCFS", nullptr, "Plans.feat"), S_OK);
  ASSERT_EQ(Create(body), S_OK);
  ZORIBasicTool_var set;
  ASSERT_EQ(TrevalonBasicServices::CreateTool(m_part, ZORMbiToolType_GeometricalSet, "", nullptr,
                                              &set.Receive(), -1),
            S_OK);
  // Returns the code, as one move must fail and the other succeed: a body with a solid stays out
  // of a geometrical set, a body without a result may go there.
  const auto move = [&](ZORBaseUnknown* element) {
    return ZORIFunctionalPartManagement_var(m_part)->ChangePosition(element, set,
                                                                    ZORMbiPositionForInsertion_Default);
  };
  EXPECT_EQ(move(body), E_FAIL);
  EXPECT_EQ(move(plans), S_OK);
  EXPECT_EQ(FatherOf(plans), set);
}

TEST_F(Creation, OldBodiesStandTogetherBeforeTheMainBody) {
  for (const char* name : {"first", "second"}) {
    ZORIFunctionalBody_var body;
    EXPECT_EQ(InternalBodies::CreateFuncBody(m_part, nullptr, &body.Receive()), S_OK);
    TrevalonAliasBasicServices::SetAlias(body, name);
  }
  // The second body stands after the first, not at the front: new ones are put behind the old
  // bodies that are there, but still before the main body.
  EXPECT_EQ(ChildrenOf(m_part), "first second PartBody");
}

TEST_F(Creation, AFailedCreationLeavesNothing) {
  ZORIFunctionalBody_var first, body;
  ASSERT_EQ(Create(first), S_OK);
  // `first` is included in this count, so the two failed creations below must add nothing to it.
  const int before = CountFeatures();
  EXPECT_TRUE(Failed(Create(body, "NoSuchCFS")));
  // Naming the main body as reference demands this very place. Without a reference, an occupied
  // main body is no failure: the new body just gets another tool.
  EXPECT_TRUE(Failed(Create(body, "ThinPrtCFS", MainBody())));  // the main body holds `first` already
  EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL));  // tells the designer why
  EXPECT_FALSE(body);
  EXPECT_EQ(CountFeatures(), before);
}

}  // namespace
