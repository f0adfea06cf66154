// Host base of ZORIMbiErrorMngt. It decides nothing itself, so features get the host's plain update errors.
#pragma once

#include "ZORIMbiErrorMngt.h"

// Answers S_FALSE to the questions about names, cycles and update errors, and leaves the output
// parameters untouched. Callers must therefore set these before the call, as NameInMessage does
// with its empty strings. A derived class overrides just the operations that it wants to decide.
class ZOREMbiErrorMngtAdpt : public ZORIMbiErrorMngt {
 public:
  HRESULT GetValidName(ZORBaseUnknown*, ZORUnicodeString&, ZORUnicodeString&, int*) const override {
    return S_FALSE;
  }
  HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown*, ZORListValZORISpecObject_var&) override {
    return S_FALSE;
  }
  HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown*, const ZORUnicodeString&, ZORMfErrUpdateCycle*&,
                                       ZORMfErrUpdateCycle*&) override {
    return S_FALSE;
  }
  HRESULT CreateApplicativeUpdateError(ZORBaseUnknown*, ZORMbiInputError*, ZORMbiErrUpdate**) override {
    return S_FALSE;
  }
  HRESULT CreateApplicativeUpdateError(ZORBaseUnknown*, ZORMbiInternalError*, ZORMbiErrUpdate**) override {
    return S_FALSE;
  }
  HRESULT CreateNewUpdateError(ZORBaseUnknown*, ZORMfErrUpdate*, ZORMbiUpdateErrorType, ZORISpecObject**,
                               ZORMfErrUpdate**) override {
    return S_FALSE;
  }
  // Fails rather than answering S_FALSE, which counts as success, because `has` isn't set here.
  HRESULT HasUpdateError(ZORBoolean&) const override { return E_NOTIMPL; }
};
