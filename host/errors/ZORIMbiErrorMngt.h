// Lets a feature decide how its errors are told. The host asks which names a message uses, and which update
// error is made of another error. It calls neither HasUpdateError nor the two operations on cycles.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"
#include "ZORMbiUpdateErrorType.h"

class ZORMbiErrUpdate;
class ZORMbiInputError;
class ZORMbiInternalError;
class ZORMfErrUpdate;
class ZORMfErrUpdateCycle;

class ZORIMbiErrorMngt : public ZORInterface<ZORIMbiErrorMngt> {
 public:
  // Tells the kind and the name to show for a feature; S_FALSE when one of the two stays empty.
  virtual HRESULT GetValidName(ZORBaseUnknown* feature, ZORUnicodeString& kind, ZORUnicodeString& name,
                               int* info) const = 0;
  virtual HRESULT AddFeaturesOfUpdateCycle(ZORBaseUnknown* feature, ZORListValZORISpecObject_var& cycle) = 0;
  virtual HRESULT SetUpdateCycleErrorOnFeature(ZORBaseUnknown* feature, const ZORUnicodeString& text,
                                               ZORMfErrUpdateCycle*& error1,
                                               ZORMfErrUpdateCycle*& error2) = 0;
  // Makes the update error that the feature gets for a build error. S_FALSE: the host makes a plain one.
  virtual HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInputError* error,
                                               ZORMbiErrUpdate** updateError) = 0;
  virtual HRESULT CreateApplicativeUpdateError(ZORBaseUnknown* feature, ZORMbiInternalError* error,
                                               ZORMbiErrUpdate** updateError) = 0;
  // Makes a clearer error in place of the given one, and tells which specification it concerns. S_FALSE: the
  // given one stays.
  virtual HRESULT CreateNewUpdateError(ZORBaseUnknown* feature, ZORMfErrUpdate* error,
                                       ZORMbiUpdateErrorType type, ZORISpecObject** specification,
                                       ZORMfErrUpdate** newError) = 0;
  virtual HRESULT HasUpdateError(ZORBoolean& has) const = 0;
};
using ZORIMbiErrorMngt_var = ZORHandle<ZORIMbiErrorMngt>;
