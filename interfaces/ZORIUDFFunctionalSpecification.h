// A specification that is a user-defined feature, with specifications inside.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIElementaryFunctionalSpecification;
class ZORIFmInputHandle;
class ZORSoftwareConfiguration;

class ZORIUDFFunctionalSpecification : public ZORInterface<ZORIUDFFunctionalSpecification> {
 public:
  // Lists the specifications inside in a new list, which the caller deletes. `filter` isn't read.
  virtual HRESULT GetListOfFunctionalSpecifications(int filter,
                                                    ZORListValZORBaseUnknown_var*& specifications) = 0;
  // Tells whether the user-defined feature keeps an elementary dressup specification of an element inside,
  // and whether this dressup is active. E_NOTIMPL means yes to both. `configuration` may be null.
  virtual HRESULT IsElementaryFuncSpecToKeep(ZORIElementaryFunctionalSpecification* efs,
                                             ZORBaseUnknown* element, ZORSoftwareConfiguration* configuration,
                                             ZORBoolean& keep, ZORBoolean& active) = 0;
  // Tells whether an input handle of an element inside is kept. E_NOTIMPL means yes. `configuration` may be
  // null.
  virtual HRESULT IsInputHandleToKeep(ZORIFmInputHandle* handle, ZORBaseUnknown* element,
                                      ZORSoftwareConfiguration* configuration, ZORBoolean& keep) = 0;
  // For an attribute that links a specification inside to another element inside: tells whether this
  // attribute becomes neutral. E_NOTIMPL means yes.
  virtual HRESULT IsUserAttributeToNeutral(ZORBaseUnknown* specification, const ZORUnicodeString& attribute,
                                           ZORBoolean& answer) = 0;
};

using ZORIUDFFunctionalSpecification_var = ZORHandle<ZORIUDFFunctionalSpecification>;
