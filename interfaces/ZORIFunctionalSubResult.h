// Shows one operand of a combining shape or specification as a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;

class ZORIFunctionalSubResult : public ZORInterface<ZORIFunctionalSubResult> {
 public:
  // Combining shape of the owner; S_FALSE without owner.
  virtual HRESULT GetSubResultCFS(ZORICFS** cfs) = 0;
  // Gives the combining shape or specification that the sub result belongs to. Null with S_FALSE when there
  // is none; E_FAIL when there are several.
  virtual HRESULT GetSubResultOwner(ZORBaseUnknown** owner) = 0;
  virtual HRESULT GetSubResultOperandName(ZORUnicodeString& name) = 0;
  // Called when the functional body is updated. If the owner's behaviour asks for an optimised link to the
  // operand, the link becomes neutral while the operand has no shape, and an input again once it has one.
  // With ZORFmFuncSubResultBehavior_ForceAutoUpdate, the sub result is updated, too. S_FALSE outside such an
  // update, and without that flag.
  virtual HRESULT ManageSubResult(unsigned int mode) = 0;
  // Gives the feature that designers see for the owner; E_FAIL when there is none.
  virtual HRESULT GetSubResultVisibleFeature(ZORBaseUnknown** feature) = 0;
};
using ZORIFunctionalSubResult_var = ZORHandle<ZORIFunctionalSubResult>;
