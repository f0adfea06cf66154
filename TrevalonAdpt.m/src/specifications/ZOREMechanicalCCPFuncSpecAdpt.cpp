/*
 * Answers what copy, paste and delete ask of a specification. Most answers are fixed: paste, copy
 * and delete are always allowed, and the anchor point, reference normal and favourite list are
 * default values. Only GetListOfEFSInputBrep reads the model.
 */
#include "ZOREMechanicalCCPFuncSpecAdpt.h"

#include "ForEach.h"
#include "OwnedList.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"

ZORListValZORISpecObject_var ZOREMechanicalCCPFuncSpecAdpt::GiveMeYourFavoriteSpecifications() {
  return ZORListValZORISpecObject_var();
}
int ZOREMechanicalCCPFuncSpecAdpt::IsElementValidForPaste(ZORPathElement*) { return 1; }
ZORMathPoint ZOREMechanicalCCPFuncSpecAdpt::GetAnchorPoint() { return {}; }
ZORMathDirection ZOREMechanicalCCPFuncSpecAdpt::GetReferenceNormal() { return {}; }
int ZOREMechanicalCCPFuncSpecAdpt::CanBeDeleted(ZORListValZORISpecObject_var) { return 1; }
int ZOREMechanicalCCPFuncSpecAdpt::CanBeCopied() { return 1; }

// Appends the selections that the elementary specifications work on, and removes duplicates from the list.
HRESULT ZOREMechanicalCCPFuncSpecAdpt::GetListOfEFSInputBrep(ZORListValZORBaseUnknown_var& breps) {
  const ZORIFunctionalSpecification_var specification(this);
  if (!specification) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  specification->GetListOfElementaryFuncSpecs(elementary.Receive());
  const HRESULT all = ForEach(*elementary, [&](ZORBaseUnknown& entry) {
    const ZORIElementaryFunctionalSpecification_var efs(&entry);
    if (!efs) return E_FAIL;
    OwnedList<ZORListValZORBaseUnknown_var> inputs;
    efs->GetListOfInputBrep(inputs.Receive());
    breps.Append(*inputs);
    return S_OK;
  });
  // Entries visited before the failing one may already have added their inputs, so after E_FAIL
  // the list can be partly filled and still hold duplicates.
  if (Failed(all)) return E_FAIL;
  breps.RemoveDuplicates();
  // What the caller's list held on entry counts as well: S_FALSE means no elementary
  // specification, or a list that is empty altogether.
  return elementary.Size() && breps.Size() ? S_OK : S_FALSE;
}
