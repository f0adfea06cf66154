// Host default of ZORIUdfExternalView: nothing comes along but what the feature holds, and each of its inputs
// that lies outside may become an input of the template. Libraries derive from it for their own types.
#pragma once

#include "ZORIUdfExternalView.h"

class ZORMmrUdfExternalViewAdapter : public ZORIUdfExternalView {
 public:
  HRESULT AddNecessaryFeatures(ZORListValZORBaseUnknown_var*&) override { return S_OK; }
  HRESULT ComputeNecessaryFeatures(ZORSysSimpleHashTable*&, ZORListValZORISpecObject_var*&,
                                   ZORListValZORISpecObject_var*&) override {
    return S_OK;
  }
  HRESULT ComputeNecessaryFeatures(ZORListValZORISpecObject_var*&, ZORListValZORISpecObject_var*&,
                                   ZORListValZORISpecObject_var*&) override {
    return S_OK;
  }
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override;
  ZORListValZORBaseUnknown_var* GetExternalParentsAttributes(ZORSysSimpleHashTable* visited,
                                                             int mode) override;
  HRESULT GetSpecificInputs(ZORListValZORBaseUnknown_var*&) override { return S_OK; }
  HRESULT RestoreOnInstanciation(const ZORListValZORISpecObject_var*, int) override { return S_OK; }
  HRESULT CanBeMainOutput(ZORBoolean& can) override {
    can = TRUE;
    return S_OK;
  }
};
