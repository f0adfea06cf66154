/*
 * Checks its arguments, then lets TrevalonErrorServices name features, collect and mark update
 * cycles, and build update errors. A null argument gives an argument error before the service is
 * called. HasUpdateError works differently: it asks ZORMbiErrorServices, and first finds out which
 * object has to answer.
 */
#include "ZOREMbiErrorMngtFmAdpt.h"

#include "ArgumentError.h"
#include "TrevalonErrorServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"

using Errors = TrevalonErrorServices;

HRESULT ZOREMbiErrorMngtFmAdpt::GetValidName(ZORBaseUnknown* feature, ZORUnicodeString& kind,
                                             ZORUnicodeString& name, int* info) const {
  // Cleared before the check, so the caller never sees old texts, even when the feature is null.
  kind = "";
  name = "";
  if (!feature) return ArgumentError();
  Errors::GetValidName(feature, kind, name, info, FALSE);
  // Both texts are needed: a kind without a name, or the reverse, gives S_FALSE.
  return kind.IsEmpty() || name.IsEmpty() ? S_FALSE : S_OK;
}

HRESULT ZOREMbiErrorMngtFmAdpt::AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature,
                                                         ZORListValZORISpecObject_var& cycle) {
  return feature ? Errors::AddFeaturesOfUpdateCycle(feature, cycle) : ArgumentError();
}

HRESULT ZOREMbiErrorMngtFmAdpt::SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature,
                                                             const ZORUnicodeString& text,
                                                             ZORMfErrUpdateCycle*& first,
                                                             ZORMfErrUpdateCycle*& second) {
  // With a null feature, `first` and `second` are left as they were, so callers shouldn't read
  // them after a failure.
  return feature ? Errors::SetUpdateCycleErrorOnFeature(feature, text, first, second) : ArgumentError();
}

HRESULT ZOREMbiErrorMngtFmAdpt::CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                                             ZORMbiErrUpdate** updateError) {
  // The check has to come before the pointer is cleared, because clearing writes through it. The
  // overload below differs only in the type of error it takes.
  if (!feature || !error || !updateError) return ArgumentError();
  *updateError = nullptr;
  return Errors::CreateApplicativeUpdateError(feature, error, updateError);
}

HRESULT ZOREMbiErrorMngtFmAdpt::CreateApplicativeUpdateError(ZORBaseUnknown* feature,
                                                             ZORMbiInternalError* error,
                                                             ZORMbiErrUpdate** updateError) {
  if (!feature || !error || !updateError) return ArgumentError();
  *updateError = nullptr;
  return Errors::CreateApplicativeUpdateError(feature, error, updateError);
}

HRESULT ZOREMbiErrorMngtFmAdpt::CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                                     ZORMbiUpdateErrorType type,
                                                     ZORISpecObject** specification,
                                                     ZORMfErrUpdate** newError) {
  if (!feature || !error || !specification || !newError) return ArgumentError();
  *specification = nullptr;
  *newError = Errors::CreateNewUpdateError(feature, error, type, specification);
  // S_FALSE means that the service made no error object; since that is a success code, callers
  // must test the pointer or compare with S_OK.
  return *newError ? S_OK : S_FALSE;
}

HRESULT ZOREMbiErrorMngtFmAdpt::HasUpdateError(ZORBoolean& has) const {
  has = FALSE;
  const ZORIElementaryFunctionalSpecification_var elementary(GetImpl());
  if (!elementary) {
    // Any other object answers for itself.
    has = ZORMbiErrorServices::HasUpdateError(GetImpl());
    return S_OK;
  }
  // An elementary specification answers for the specification that it belongs to.
  ZORIFunctionalSpecification_var specification;
  // Without an owner the question can't be answered: `has` stays FALSE, and only E_FAIL tells this
  // apart from a specification that has no error.
  if (Failed(elementary->GetFunctionalSpecification(&specification.Receive())) || !specification)
    return E_FAIL;
  has = ZORMbiErrorServices::HasUpdateError(specification);
  return S_OK;
}
