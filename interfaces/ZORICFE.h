// An element of a combining shape; each operand has one. Often asked for only to find out whether a feature
// is such an element.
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
  // Gives the combining shape that the element belongs to.
  virtual HRESULT GetCFS(ZORICFS** cfs) const = 0;
  // Whether a specification owns the element, and which; `specification` may be null.
  virtual HRESULT IsInternalCFE(ZORBoolean& internal,
                                ZORIFunctionalSpecification** specification = nullptr) const = 0;
};

using ZORICFE_var = ZORHandle<ZORICFE>;
