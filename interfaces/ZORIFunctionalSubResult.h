// Shows one operand of a combining shape or specification as a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;

class ZORIFunctionalSubResult : public ZORInterface<ZORIFunctionalSubResult> {
 public:
  // Gives the combining shape of the sub result's owner, which may be the owner itself. S_FALSE when there is
  // no owner.
  virtual HRESULT GetSubResultCFS(ZORICFS** cfs) = 0;
  // Gives the combining shape or specification that the sub result belongs to. Null with S_FALSE when there
  // is none; E_FAIL when there are several.
  virtual HRESULT GetSubResultOwner(ZORBaseUnknown** owner) = 0;
  virtual HRESULT GetSubResultOperandName(ZORUnicodeString& name) = 0;
  // Called after the update of the functional body or, for a sub result of a specification, of this
  // specification. An optimised link to the operand becomes neutral while the operand has no shape, and an
  // input again once there is one. When the owner asks for ZORFmFuncSubResultBehavior_ForceAutoUpdate, the
  // sub result is updated, too. Does nothing when `mode` lacks ZORFmManageFuncResultMode_InFuncBodyUpdate.
  virtual HRESULT ManageSubResult(unsigned int mode) = 0;
  // Gives the feature that designers see for the owner; E_FAIL when there is none.
  virtual HRESULT GetSubResultVisibleFeature(ZORBaseUnknown** feature) = 0;
};
using ZORIFunctionalSubResult_var = ZORHandle<ZORIFunctionalSubResult>;
