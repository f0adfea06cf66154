// What functional specifications say when a template is made of them.
#pragma once

#include "ZOREUdfExternalViewFMAdpt.h"
#include "ZORISpecObject.h"

class ZOREUdfExternalViewFuncSpecAdpt : public ZOREUdfExternalViewFMAdpt {
 public:
  // Takes the specification out of the list if its combining shape doesn't go with those of the others.
  HRESULT AddNecessaryFeatures(ZORListValZORBaseUnknown_var*& features) override;
  // A specification that can't be copied enters itself in `inputsOutputs`, to stay outside of the template.
  HRESULT ComputeNecessaryFeatures(ZORSysSimpleHashTable*& visited, ZORListValZORISpecObject_var*& features,
                                   ZORListValZORISpecObject_var*& inputsOutputs) override;
  using ZOREUdfExternalViewFMAdpt::ComputeNecessaryFeatures;
  // A specification that a template puts straight into a functional body contributes to this body. For a
  // specification inside an instance, the instance contributes.
  HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var* features, int mode) override;

  // Whether an instance may go to that destination. E_NOTIMPL: the class doesn't decide. Nothing calls this.
  virtual HRESULT IsDestValid(const ZORISpecObject_var&) { return E_NOTIMPL; }
};
