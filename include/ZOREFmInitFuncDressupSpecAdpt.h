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
  // Removes what belongs to another combining shape than `cfs`, the own one.
  virtual HRESULT ManageInvalidElementaryFuncSpecAndBreps(ZORICFS* cfs,
                                                          const ZORListValZORBaseUnknown_var& elementary,
                                                          const ZORListValZORBaseUnknown_var& breps);

  // Has ManageInvalidElementaryFuncSpecAndBreps remove the elementary specifications and selections that
  // still belong to the combining shape of another functional body, as after a merge.
  HRESULT ManageDressup();
};
