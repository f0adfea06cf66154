// An element (CFE): it gathers the shapes of one operand, in a combining shape or inside a specification.
#pragma once

#include "ZORFmCFEType.h"
#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;
class ZORIFunctionalSpecification;

class ZORICFE : public ZORInterface<ZORICFE> {
 public:
  virtual HRESULT GetCFEType(ZORFmCFEType& type) const = 0;
  // Reads the name of the element's operand.
  virtual HRESULT GetBucketName(ZORUnicodeString& name) const = 0;
  // Gives the combining shape of the element, or of the specification that owns it.
  virtual HRESULT GetCFS(ZORICFS** cfs) const = 0;
  // Whether a specification owns the element, and which; `specification` may be null.
  virtual HRESULT IsInternalCFE(ZORBoolean& internal,
                                ZORIFunctionalSpecification** specification = nullptr) const = 0;
};

using ZORICFE_var = ZORHandle<ZORICFE>;
