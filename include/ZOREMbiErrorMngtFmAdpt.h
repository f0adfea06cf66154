// Names and places the update errors of functional elements, so that the designer can act on them.
#pragma once

#include "ZOREMbiErrorMngtAdpt.h"

// Holds no state of its own, so its answers go back through reference and pointer parameters,
// beside the HRESULT.
class ZOREMbiErrorMngtFmAdpt : public ZOREMbiErrorMngtAdpt {
 public:
  HRESULT GetValidName(ZORBaseUnknown* feature, ZORUnicodeString& kind, ZORUnicodeString& name,
                       int* info) const override;
  HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& cycle) override;
  // Both error pointers are taken by reference, so the call can replace the caller's own pointers.
  HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature, const ZORUnicodeString& text,
                                       ZORMfErrUpdateCycle*& first, ZORMfErrUpdateCycle*& second) override;
  // The type of `error` picks this overload or the next. A derived class that overrides only one
  // of them hides the other, unless it adds a using declaration.
  HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                       ZORMbiErrUpdate** updateError) override;
  HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInternalError* error,
                                       ZORMbiErrUpdate** updateError) override;
  HRESULT CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error, ZORMbiUpdateErrorType type,
                               ZORISpecObject** specification, ZORMfErrUpdate** newError) override;
  HRESULT HasUpdateError(ZORBoolean& has) const override;
};
