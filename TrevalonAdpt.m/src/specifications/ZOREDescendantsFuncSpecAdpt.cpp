#include "ZOREDescendantsFuncSpecAdpt.h"

#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "ZORICst.h"
#include "ZORIFunctionalSet.h"
#include "ZORISpecObject.h"

// Tells which feature is to hold the child. Null: the specification itself. Only a constraint that concerns
// more than results of the specification goes elsewhere.
ZORISpecObject_var ZOREDescendantsFuncSpecAdpt::GetWorkObject(const ZORISpecObject_var& child) {
  const ZORICst_var constraint(child);
  ZORBoolean isInternal = TRUE;
  if (!constraint || Failed(TrevalonBasicServices::IsACSTIntenalOf(constraint, this, isInternal)) ||
      isInternal) {
    return nullptr;
  }
  return GetToolForInsertion(child);
}

// Tells which feature gets a child that doesn't belong under the specification. For a constraint, this is the
// tool that has the result of the functional body. For any other child, it is the root set or, in a body of
// the old form, the same tool.
ZORISpecObject_var ZOREDescendantsFuncSpecAdpt::GetToolForInsertion(const ZORISpecObject_var& child) {
  ZORBoolean inMainSet = FALSE;
  if (!child || Failed(TrevalonFunctionalBodyServices::IsInAMainFuncSet(this, inMainSet))) return nullptr;
  if (!inMainSet || ZORICst_var(child)) return GetResultTool();
  ZORIFunctionalSet_var rootSet;
  TrevalonFunctionalSetServices::GetRootFunctionalSet(this, &rootSet.Receive());
  return rootSet;
}
