/*
 * Runs the base class's handling after a dress-up was aggregated, merged, pasted or moved, and
 * narrows the outcome to S_OK or E_FAIL. Only a merge goes on to clean up the dress-up, and only
 * when the base step succeeded. The cleanup takes the combining shape of the dress-up as its
 * reference. It collects the elementary specifications and BReps that belong to another shape,
 * then removes them.
 */
#include "ZOREFmInitFuncDressupSpecAdpt.h"

#include "CombiningShapes.h"
#include "Features.h"
#include "OwnedList.h"
#include "SupportOf.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIMfBRep.h"

namespace {

// Every success code, S_FALSE included, comes out as S_OK, so callers can't tell from the result
// that the base class had a reservation.
HRESULT SuccessOrFail(HRESULT code) { return Failed(code) ? E_FAIL : S_OK; }

// Whether the element belongs to another combining shape than `cfs`. No for an element without combining
// shape.
bool IsInOtherShape(ZORBaseUnknown* element, const ZORICFS_var& cfs) {
  const ZORICFS_var own = CombiningShapeOf(element);
  return own && own != cfs;
}

// An elementary specification is judged by the shape of its contribution. If the dress-up lies in
// shape A and the contribution in shape B, it is listed; if both lie in A, it stays.
Features ElementaryOfOtherShapes(ZORBaseUnknown* dressup, const ZORICFS_var& cfs) {
  Features invalid;
  OwnedList<Features> listed;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(dressup, listed.Receive());
  for (const ZORBaseUnknown_var& each : listed) {
    const ZORIElementaryFunctionalSpecification_var elementary(each);
    ZORIContribution_var contribution;
    if (elementary) elementary->GetContribution(&contribution.Receive());
    if (IsInOtherShape(contribution, cfs)) invalid.Append(each);
  }
  return invalid;
}

// A BRep is judged by the feature that it lies on, since the BRep itself is a child of the
// dress-up wherever its support is.
Features BRepsOnOtherShapes(ZORBaseUnknown* dressup, const ZORICFS_var& cfs) {
  Features invalid;
  ZORListValZORISpecObject_var children;
  const ZORIDescendants_var tree(dressup);
  if (tree) tree->GetAllChildren(ZORIMfBRep::ClassName(), children);
  for (const ZORISpecObject_var& child : children) {
    if (IsInOtherShape(SupportOf(child), cfs)) invalid.Append(child);
  }
  // The caller deletes every entry, so a BRep that stood here twice would be deleted twice.
  invalid.RemoveDuplicates();
  return invalid;
}

}  // namespace

HRESULT ZOREFmInitFuncDressupSpecAdpt::ManageAfterAggregation(ZORBaseUnknown* functionalBody,
                                                              const FMAggregation& kind) {
  return SuccessOrFail(ZOREFmInitFuncSpecAdpt::ManageAfterAggregation(functionalBody, kind));
}
HRESULT ZOREFmInitFuncDressupSpecAdpt::ManageAfterMerge(const FMMerge& kind) {
  return Failed(ZOREFmInitFuncSpecAdpt::ManageAfterMerge(kind)) ? E_FAIL : ManageDressup();
}
HRESULT ZOREFmInitFuncDressupSpecAdpt::ManageAfterCopyPaste(const FMCopyPaste& kind) {
  return SuccessOrFail(ZOREFmInitFuncSpecAdpt::ManageAfterCopyPaste(kind));
}
HRESULT ZOREFmInitFuncDressupSpecAdpt::ManageAfterMultiSelChangePosition(
    ZORListValZORISpecObject_var* selected, ZORListValZORISpecObject_var* refused,
    ZORListValZORISpecObject_var* blockingModified, ZORListValZORISpecObject_var* blockingModifiers,
    FMMoveContext context) {
  return SuccessOrFail(ZOREFmInitFuncSpecAdpt::ManageAfterMultiSelChangePosition(
      selected, refused, blockingModified, blockingModifiers, context));
}

// Without a shape of its own the dress-up has nothing to compare with, so the merge is reported as
// failed and nothing is removed. Both lists are complete before the removal starts, so the
// searches don't run over a tree that is being changed.
HRESULT ZOREFmInitFuncDressupSpecAdpt::ManageDressup() {
  const ZORICFS_var cfs = CombiningShapeOf(this);
  if (!cfs) return E_FAIL;
  return ManageInvalidElementaryFuncSpecAndBreps(cfs, ElementaryOfOtherShapes(this, cfs),
                                                 BRepsOnOtherShapes(this, cfs));
}

HRESULT ZOREFmInitFuncDressupSpecAdpt::ManageInvalidElementaryFuncSpecAndBreps(ZORICFS* cfs,
                                                                               const Features& elementary,
                                                                               const Features& breps) {
  if (!cfs) return E_INVALIDARG;
  // Elementary specifications go first, together with their results. If this reports a failure,
  // the BReps are all left in place.
  const HRESULT removed = ForEach(elementary, [&](ZORBaseUnknown& each) {
    const ZORIElementaryFunctionalSpecification_var efs(&each);
    return efs ? TrevalonFunctionalSpecificationServices::RemoveElementaryFuncSpecAndFRTC(this, efs) : E_FAIL;
  });
  if (Failed(removed)) return E_FAIL;
  for (const ZORBaseUnknown_var& brep : breps) {
    if (brep) TrevalonBasicServices::DeleteFeature(brep);
  }
  return S_OK;
}
