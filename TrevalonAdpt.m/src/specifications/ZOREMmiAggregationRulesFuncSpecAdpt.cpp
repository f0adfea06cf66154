/*
 * Decides whether a specification may be put under a given father. The three public methods all
 * lead to FunctionalSpecificationAggregation, so they can't disagree; they differ only in whether
 * the caller gets messages. The father is refused if it is of the other kind of body, or of a kind
 * that can't hold specifications directly.
 */
#include "ZOREMmiAggregationRulesFuncSpecAdpt.h"

#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORIFunctionalSet.h"
#include "ZORISpecObject.h"

namespace {

using Basic = TrevalonBasicServices;

// Whether the father is a hybrid body while the specification lies in a body that isn't, or the other way
// round.
bool IsOfOtherKind(ZORBaseUnknown* specification, ZORBaseUnknown* father) {
  ZORISpecObject_var tool;
  Basic::GetMasterFatherTool(specification, &tool.Receive(), ZORMbiToolType_SolidBody);
  // Without a body around the specification there is nothing to compare, so this test refuses no
  // father.
  if (!tool) return false;
  // For example, a specification in a hybrid body gives true for a father that is a mechanical
  // tool, and so the father is refused. A father that is neither a tool nor a hybrid body gives
  // false either way.
  return Says(&Basic::IsAnHybridBody, tool) ? Says(&Basic::IsAMechanicalTool, father)
                                            : Says(&Basic::IsAnHybridBody, father);
}

// Whether the father is of a kind under which specifications can't be put directly.
bool HoldsNoSpecification(ZORBaseUnknown* father) {
  const bool isFunctionalSet = ZORIFunctionalSet_var(father);  // these are geometrical sets, too
  return (!isFunctionalSet && Says(&Basic::IsAGeometricalSetOrAnOrderedGeometricalSet, father)) ||
         Says(&TrevalonFunctionalBodyInternalServices::IsAMainFuncSet, father, ZORFmResultType_Any) ||
         Says(&TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification, father,
              ZORFmResultType_Any) ||
         Says(&TrevalonDocumentServices::IsAPart, father);
}

}  // namespace

HRESULT ZOREMmiAggregationRulesFuncSpecAdpt::IsAggregationValid(ZORBaseUnknown* father,
                                                                ZORListValZORUnicodeString* messages) {
  return FunctionalSpecificationAggregation(father, messages);
}

HRESULT ZOREMmiAggregationRulesFuncSpecAdpt::CanAggregate(ZORBaseUnknown* father, int) {
  return FunctionalSpecificationAggregation(father, nullptr);
}

HRESULT ZOREMmiAggregationRulesFuncSpecAdpt::CanMoveAndAggregate(ZORBaseUnknown* father, int) {
  return FunctionalSpecificationAggregation(father, nullptr);
}

HRESULT ZOREMmiAggregationRulesFuncSpecAdpt::FunctionalSpecificationAggregation(
    ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) {
  if (!father) return E_FAIL;
  // The order matters only for cost: either test alone is enough to refuse.
  if (!IsOfOtherKind(this, father) && !HoldsNoSpecification(father)) return S_OK;
  // A refusal is S_FALSE, which isn't a failure code, so callers must compare with S_OK.
  AddMessage("UnexpectedAggregation", father, this, messages);
  return S_FALSE;
}
