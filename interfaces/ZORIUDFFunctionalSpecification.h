// A specification made from a user-defined feature, with specifications inside.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIElementaryFunctionalSpecification;
class ZORIFmInputHandle;
class ZORSoftwareConfiguration;

class ZORIUDFFunctionalSpecification : public ZORInterface<ZORIUDFFunctionalSpecification> {
 public:
  // Lists all specifications inside in a new list, which the caller deletes. `filter` isn't read.
  virtual HRESULT GetListOfFunctionalSpecifications(int filter,
                                                    ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Tells whether an elementary dressup specification of an element inside is kept, and whether it is active
  // there. E_NOTIMPL means both. `configuration` may be null.
  virtual HRESULT IsElementaryFuncSpecToKeep(ZORIElementaryFunctionalSpecification* efs,
                                             ZORBaseUnknown* element, ZORSoftwareConfiguration* configuration,
                                             ZORBoolean& keep, ZORBoolean& active) = 0;
  // Tells whether an input handle of an element inside is kept. E_NOTIMPL means yes. `configuration` may be
  // null.
  virtual HRESULT IsInputHandleToKeep(ZORIFmInputHandle* handle, ZORBaseUnknown* element,
                                      ZORSoftwareConfiguration* configuration, ZORBoolean& keep) = 0;
  // Whether an attribute of an internal specification becomes neutral; E_NOTIMPL means yes.
  virtual HRESULT IsUserAttributeToNeutral(ZORBaseUnknown* specification, const ZORUnicodeString& attribute,
                                           ZORBoolean& answer) = 0;
};

using ZORIUDFFunctionalSpecification_var = ZORHandle<ZORIUDFFunctionalSpecification>;
