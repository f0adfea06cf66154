// Shows one operand of a combining shape or specification as a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;

class ZORIFunctionalSubResult : public ZORInterface<ZORIFunctionalSubResult> {
 public:
  // Combining shape of the owner; S_FALSE without owner.
  virtual HRESULT GetSubResultCFS(ZORICFS** cfs) = 0;
  // The one combining shape or specification that lists it; S_FALSE and null when none, E_FAIL when several.
  virtual HRESULT GetSubResultOwner(ZORBaseUnknown** owner) = 0;
  virtual HRESULT GetSubResultOperandName(ZORUnicodeString& name) = 0;
  // During its body's update: renews an optimised link, and updates the sub result when the owner's behaviour
  // has ZORFmFuncSubResultBehavior_ForceAutoUpdate. S_FALSE outside.
  virtual HRESULT ManageSubResult(unsigned int mode) = 0;
  // Feature shown in place of the owner; else E_FAIL.
  virtual HRESULT GetSubResultVisibleFeature(ZORBaseUnknown** feature) = 0;
};
using ZORIFunctionalSubResult_var = ZORHandle<ZORIFunctionalSubResult>;
