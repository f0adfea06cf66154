// For elements that go wherever their owner goes: moves, merges and pastes leave their links alone.
#pragma once

#include "ZOREFmInitAdpt.h"

class ZOREFmInitInternalAdpt : public ZOREFmInitAdpt {
 public:
  HRESULT InitAfterAggregation(ZORBaseUnknown*, const FMAggregation&,
                               ZORListValZORISpecObject_var*) override {
    return S_OK;
  }
  HRESULT InitAfterAggregation(ZORBaseUnknown*, const FMAggregation&) override { return S_OK; }
  HRESULT InitAfterMultiSelChangePosition(ZORListValZORISpecObject_var*, ZORListValZORISpecObject_var*,
                                          ZORListValZORISpecObject_var*, ZORListValZORISpecObject_var*,
                                          FMMoveContext) override {
    return S_OK;
  }
  HRESULT InitAfterMerge(const FMMerge&) override { return S_OK; }
  HRESULT InitAfterCopyPaste(const FMCopyPaste&) override { return S_OK; }
};
