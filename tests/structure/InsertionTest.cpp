// Where pasted elements go, which feature is current afterwards, and where the elements of a combining shape
// are found in another one.
#include "Structure.h"
#include "TrevalonServices.h"
#include "ZORFmFuncBodyStatus.h"

namespace {

using Services = TrevalonServices;

// Asks the services for the receiver of an inserted element, for the feature in work afterwards
// and for counterparts in another combining shape. All tests share a small nest of features: a
// specification in an inner set, which lies in an outer set. ReceiverOf only looks up a place and
// InWorkAfter only asks for a feature, so the tests set the current feature and add further
// elements themselves.
class Insertion : public Structure {
 protected:
  ZORISpecObject_var ReceiverOf(const ZORISpecObject_var& element, const ZORISpecObject_var& target,
                                ZORMbiPositionForInsertion position) {
    ZORISpecObject_var receiver;
    // Starts as TRUE, so the check below shows that the retrieve mode reports nothing as created.
    ZORBoolean created = TRUE;
    Services::CreateOrRetrieveValidRootFuncElem(element, target, position, element,
                                                ZORFmFuncBodyStatus_All_FuncBody, ZORFmCreationMode_Retrieve,
                                                &receiver.Receive(), created);
    EXPECT_FALSE(created);
    return receiver;
  }
  ZORISpecObject_var InWorkAfter(const ZORISpecObject_var& inserted) {
    ZORISpecObject_var inWork;
    EXPECT_EQ(Services::GetInWorkObjectAfterInsertion(inserted, &inWork.Receive()), S_OK);
    return inWork;
  }

  // Members are initialised in the order of their declaration, so each father must stand above its
  // child.
  const ZORISpecObject_var m_outer = AddSet("outer");
  const ZORISpecObject_var m_inner = AddSet("inner", m_outer);
  const ZORISpecObject_var m_specification = AddSpecification("specification", m_inner);
};

TEST_F(Insertion, GoesToTheSetThatWasAimedAt) {
  EXPECT_EQ(ReceiverOf(m_specification, m_inner, ZORMbiPositionForInsertion_Default), m_inner);
  // "After" means beside the inner set, so the receiver is the father of that set.
  EXPECT_EQ(ReceiverOf(m_specification, m_inner, ZORMbiPositionForInsertion_After), m_outer);
  // A specification as target does not receive the element itself. The set around it does.
  EXPECT_EQ(ReceiverOf(m_specification, m_specification, ZORMbiPositionForInsertion_Default), m_inner);
  // The inner set lies in the outer one, so both are ruled out as receiver of the outer set and
  // the root set is next.
  EXPECT_EQ(ReceiverOf(m_outer, m_inner, ZORMbiPositionForInsertion_Default), m_rootSet);  // not into itself
}

TEST_F(Insertion, LeavesTheCurrentFeatureInWorkWhenItsSetTookTheElement) {
  EXPECT_TRUE(Succeeded(TrevalonBasicServices::SetCurrentFeature(m_outer, m_part)));
  EXPECT_EQ(InWorkAfter(m_specification), m_outer);
  EXPECT_TRUE(Succeeded(TrevalonBasicServices::SetCurrentFeature(m_inner, m_part)));
  // The current feature is the inner set, but the element went into the outer one, so the outer
  // set is in work.
  EXPECT_EQ(InWorkAfter(AddSpecification("beside", m_outer)), m_outer);
  EXPECT_EQ(InWorkAfter(AddSpecification("outside")), m_body);
}

TEST_F(Insertion, FindsTheSameOperandInAnotherCombiningShape) {
  const ZORISpecObject_var shape = MakeShape();
  const ZORISpecObject_var source = AddElement(m_cfs), counterpart = AddElement(shape);
  ZORListValZORISpecObject_var sources, targets;
  sources.Append(source);
  // Captures by reference, so the second call sees the source that is appended in between.
  const auto retrieve = [&] {
    return Services::RetrieveTargetFeatures(nullptr, m_body, m_body, nullptr, shape, sources, targets);
  };
  EXPECT_EQ(retrieve(), S_OK);
  ASSERT_EQ(targets.Size(), 1);
  EXPECT_EQ(targets[1], counterpart);
  sources.Append(m_specification);  // without import it has no counterpart
  // The failed call still leaves two entries in the targets, so their number does not tell whether
  // each source found a counterpart. The return code does.
  EXPECT_EQ(retrieve(), E_FAIL);
  EXPECT_EQ(targets.Size(), 2);
}

}  // namespace
