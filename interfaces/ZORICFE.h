// Element of a combining shape, one for each operand; mostly asked to tell one.
#pragma once

#include "ZORFmCFEType.h"
#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;
class ZORIFunctionalSpecification;

class ZORICFE : public ZORInterface<ZORICFE> {
 public:
  virtual HRESULT GetCFEType(ZORFmCFEType& type) const = 0;
  // Operand name.
  virtual HRESULT GetBucketName(ZORUnicodeString& name) const = 0;
  // Combining shape that holds it.
  virtual HRESULT GetCFS(ZORICFS** cfs) const = 0;
  // Whether a specification owns the element, and which; `specification` may be null.
  virtual HRESULT IsInternalCFE(ZORBoolean& internal,
                                ZORIFunctionalSpecification** specification = nullptr) const = 0;
};

using ZORICFE_var = ZORHandle<ZORICFE>;
