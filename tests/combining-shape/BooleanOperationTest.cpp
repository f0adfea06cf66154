/*
 * Checks how boolean operations in a combining shape are made, refused, deleted and frozen. Each
 * test starts from a loaded shape of its own, whose operations form a chain: the first operand of
 * one is the result of the one before, and the result of the last is that of the shape. The tests
 * make further operations through one service, which the fixture wraps for cases that need just
 * the new feature or null. The test of freezing also turns off a switch that belongs to no single
 * shape, so it has to turn it on again.
 */
#include "Elements.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORBody.h"
#include "ZORISpecAttrKey.h"

namespace {

using Operations = TrevalonBooleanOperationCFSInternalServices;
using Optimization = TrevalonBooleanOperationCFSServices;

class BooleanOperations : public Elements {
 protected:
  // Members are initialised before the constructor's body runs, so m_cfs exists when it is loaded.
  BooleanOperations() { EXPECT_EQ(Load(m_cfs), S_OK); }

  // Drops the service's return code. A refusal shows as a null result, since "made" then stays
  // empty.
  ZORISpecObject_var Add(ZORMbiBooleanOperationType type, const ZORISpecObject_var& place,
                         const ZORISpecObject_var& second) {
    ZORBaseUnknown_var made;
    Operations::InstanciateGenericBooleanOperationCFS(m_cfs, place, nullptr, second, type, nullptr, nullptr,
                                                      nullptr, &made.Receive());
    return made;
  }

  const ZORISpecObject_var m_cfs = AddThinCFS();
};

TEST_F(BooleanOperations, RefuseWhatCantBeAnOperand) {
  const ZORISpecObject_var added = GetCFE(m_cfs, "Added"), removed = GetCFE(m_cfs, "Removed");
  const ZORISpecObject_var other = AddThinCFS();
  ASSERT_EQ(Load(other), S_OK);
  // Counted before the refused calls and compared after them, because a refusal must not leave a
  // half-made feature behind.
  const int features = CountFeatures();
  EXPECT_FALSE(Add(ZORMbiBooleanOperationType_None, m_cfs, added));
  EXPECT_FALSE(Add(ZORMbiBooleanOperationType_Add, m_cfs, GetCFE(other, "Added")));
  EXPECT_FALSE(Add(ZORMbiBooleanOperationType_Add, added, added));  // "Added" would contain itself
  EXPECT_FALSE(Add(ZORMbiBooleanOperationType_Add, m_cfs, m_cfs));
  EXPECT_FALSE(Add(ZORMbiBooleanOperationType_Add, m_cfs, FatherOf(m_cfs)));
  EXPECT_EQ(CountFeatures(), features);

  const ZORISpecObject_var inner = Add(ZORMbiBooleanOperationType_Add, added, removed);
  ASSERT_TRUE(inner);
  EXPECT_EQ(FatherOf(inner), added);
  // "Removed" would contain itself, by way of the operation above.
  EXPECT_FALSE(Add(ZORMbiBooleanOperationType_Add, removed, added));
}

TEST_F(BooleanOperations, AreMadeAlsoForCallersWhoDontWantThemBack) {
  const int before = GetOperations(m_cfs).Size();
  // The last argument, which would receive the new operation, is null. The count is then the only
  // proof that one was made.
  EXPECT_EQ(Operations::InstanciateGenericBooleanOperationCFS(m_cfs, m_cfs, nullptr, GetCFE(m_cfs, "Added"),
                                                              ZORMbiBooleanOperationType_Add, nullptr,
                                                              nullptr, nullptr, nullptr),
            S_OK);
  EXPECT_EQ(GetOperations(m_cfs).Size(), before + 1);
}

TEST_F(BooleanOperations, ThatGoGiveTheResultBackToTheOneBefore) {
  const auto operations = GetOperations(m_cfs);
  ZORBaseUnknown_var last;
  // Here the place is null, and the operation that the new one follows tells where it goes.
  Operations::InstanciateGenericBooleanOperationCFS(m_cfs, nullptr, operations[2], GetCFE(m_cfs, "Added"),
                                                    ZORMbiBooleanOperationType_Add, nullptr, nullptr, nullptr,
                                                    &last.Receive());
  const auto resultOf = [](ZORBaseUnknown* feature) {
    return TrevalonBasicServices::GetResultOut(feature, TRUE);
  };
  EXPECT_EQ(resultOf(m_cfs), resultOf(last));
  TrevalonBasicServices::DeleteFeature(last);
  // Deleting the last operation has to link the shape's result to the one before, or it would
  // refer to a feature that is gone.
  EXPECT_EQ(resultOf(m_cfs), resultOf(operations[2]));
}

TEST_F(BooleanOperations, AnswerTheirOperands) {
  const auto operations = GetOperations(m_cfs);
  ZORISpecObject_var first, second;
  EXPECT_EQ(Operations::GetFirstOperand(operations[2], &first.Receive()), S_OK);
  EXPECT_EQ(first, TrevalonBasicServices::GetResultOut(operations[1], TRUE));
  EXPECT_EQ(Operations::SetFirstOperandBO(operations[2], GetCFE(m_cfs, "Added")), S_FALSE);
  EXPECT_EQ(Operations::GetSecondOperand(operations[2], &second.Receive()), S_FALSE);  // the element is empty
  ZORBody_var body;
  // An empty element isn't an error: the call succeeds and leaves the body null.
  EXPECT_EQ(Operations::GetBodySecondOperand(operations[2], body), S_OK);
  EXPECT_FALSE(body);
  EXPECT_EQ(Operations::SetBooleanOperationType(operations[2], ZORMbiBooleanOperationType_None), E_FAIL);
}

TEST_F(BooleanOperations, ThatRemoveFromNothingAreFrozen) {
  const auto operations = GetOperations(m_cfs);
  EXPECT_FALSE(IsFrozen(operations[1]));
  EXPECT_TRUE(IsFrozen(operations[2]));
  // This builds the first operand, which has no body. So the operation stays frozen.
  EXPECT_EQ(Optimization::OptimizeUpdate(operations[2]), S_OK);

  EXPECT_EQ(Optimization::UnsetUpdateOptimization(operations[2]), S_OK);
  EXPECT_FALSE(IsFrozen(operations[2]));
  // With the optimisation switched off, OptimizeUpdate unfreezes the operation.
  ZORISpecAttrKey_var key;
  Operations::GetSecondOperandAttrKey(operations[2], &key.Receive());
  // The operation was unfrozen above, so it has to be frozen again before OptimizeUpdate can show
  // that it unfreezes it.
  Optimization::Freeze(operations[2], key);
  TrevalonDynamicFlagsServices::SetOptimRemoveUpdateForDebug(FALSE);
  EXPECT_EQ(Optimization::OptimizeUpdate(operations[2]), S_OK);
  // Back on before the test ends, because later tests expect the optimisation.
  TrevalonDynamicFlagsServices::SetOptimRemoveUpdateForDebug(TRUE);
  EXPECT_FALSE(IsFrozen(operations[2]));
}

}  // namespace
