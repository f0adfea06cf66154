// A specification made from a user-defined feature, with specifications inside.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIElementaryFunctionalSpecification;
class ZORIFmInputHandle;
class ZORSoftwareConfiguration;

class ZORIUDFFunctionalSpecification : public ZORInterface<ZORIUDFFunctionalSpecification> {
 public:
  // All specifications inside it, in a new list, whatever the filter.
  virtual HRESULT GetListOfFunctionalSpecifications(int filter,
                                                    ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Whether a dressup EFS of an internal element is kept, and whether it is active there; E_NOTIMPL counts as
  // both. Configuration may be null.
  virtual HRESULT IsElementaryFuncSpecToKeep(ZORIElementaryFunctionalSpecification* efs,
                                             ZORBaseUnknown* element, ZORSoftwareConfiguration* configuration,
                                             ZORBoolean& keep, ZORBoolean& active) = 0;
  // The same for an input handle.
  virtual HRESULT IsInputHandleToKeep(ZORIFmInputHandle* handle, ZORBaseUnknown* element,
                                      ZORSoftwareConfiguration* configuration, ZORBoolean& keep) = 0;
  // Whether an attribute of an internal specification becomes neutral; E_NOTIMPL counts as yes.
  virtual HRESULT IsUserAttributeToNeutral(ZORBaseUnknown* specification, const ZORUnicodeString& attribute,
                                           ZORBoolean& answer) = 0;
};

using ZORIUDFFunctionalSpecification_var = ZORHandle<ZORIUDFFunctionalSpecification>;
