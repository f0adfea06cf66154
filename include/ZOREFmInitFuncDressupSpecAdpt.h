// How dressup specifications adapt themselves after edits. After a merge of functional bodies they also lose
// the elementary specifications and BReps that belong to another combining shape than their own.
#pragma once

#include "ZOREFmInitFuncSpecAdpt.h"

class ZORICFS;

class ZOREFmInitFuncDressupSpecAdpt : public ZOREFmInitFuncSpecAdpt {
 public:
  HRESULT ManageAfterAggregation(ZORBaseUnknown* functionalBody, const FMAggregation& kind) override;
  HRESULT ManageAfterMerge(const FMMerge& kind) override;
  HRESULT ManageAfterCopyPaste(const FMCopyPaste& kind) override;
  HRESULT ManageAfterMultiSelChangePosition(ZORListValZORISpecObject_var* selected,
                                            ZORListValZORISpecObject_var* refused,
                                            ZORListValZORISpecObject_var* blockingModified,
                                            ZORListValZORISpecObject_var* blockingModifiers,
                                            FMMoveContext context) override;
  // Removes the elementary specifications and BReps in the two lists. They belong to other combining shapes
  // than the dressup, whose own one is `cfs`.
  virtual HRESULT ManageInvalidElementaryFuncSpecAndBreps(ZORICFS* cfs,
                                                          const ZORListValZORBaseUnknown_var& elementary,
                                                          const ZORListValZORBaseUnknown_var& breps);

  // Has ManageInvalidElementaryFuncSpecAndBreps remove the elementary specifications and selections that
  // belong to another combining shape than the dressup itself, as after a merge.
  HRESULT ManageDressup();
};
