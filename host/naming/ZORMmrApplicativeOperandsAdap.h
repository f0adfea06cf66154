// Host base of ZORIMmrApplicativeOperands: each operation answers E_NOTIMPL.
#pragma once

#include "ZORExtension.h"
#include "ZORFeatureExtension.h"
#include "ZORIMmrApplicativeOperands.h"

// A derived class overrides just the operations that it can answer. The others leave their
// arguments untouched, so callers must check the result code before they read a list or mode.
class ZORMmrApplicativeOperandsAdap
    : public ZORExtension<ZORMmrApplicativeOperandsAdap, ZORFeatureExtension, ZORIMmrApplicativeOperands> {
 public:
  // No late types are listed, so this class extends no type of feature by itself. A derived class
  // names the types it serves in its own Info.
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject};

  // E_NOTIMPL counts as a failure, which keeps "not answered" apart from an empty list given with
  // S_OK.
  HRESULT GetEffectiveFeaturesToCompute(ZORListValZORISpecObject_var&) override { return E_NOTIMPL; }
  HRESULT GetFeatureResolutionMode(int&) override { return E_NOTIMPL; }
  HRESULT GetIntersectedOperands_V4(ZORListValZORISpecObject_var&, ZORListValZORISpecObject_var&) override {
    return E_NOTIMPL;
  }
  HRESULT GetIntersectedOperands_BRF(ZORListValZORISpecObject_var&, ZORListValZORISpecObject_var&) override {
    return E_NOTIMPL;
  }
  HRESULT GetIntersectedOperands_New(ZORListValZORISpecObject_var&, ZORListValZORISpecObject_var&,
                                     ZORIBRepAccess_var) override {
    return E_NOTIMPL;
  }
  HRESULT GetOperandsToCompute(ZORListValZORISpecObject_var&) override { return E_NOTIMPL; }
  HRESULT GetAllDirectBuildingOperands(ZORListValZORISpecObject_var&) override { return E_NOTIMPL; }
  HRESULT GetIntersectedOperands(ZORListValZORISpecObject_var&, ZORListValZORISpecObject_var&) override {
    return E_NOTIMPL;
  }
};
