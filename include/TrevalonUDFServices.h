// Functional specifications made from user-defined features: templates and their instances.
#pragma once

#include "ZORFmUdfFuncSpecType.h"
#include "ZORLists.h"

class ZORIFunctionalSpecification;

class TrevalonUDFServices {
 public:
  // The role of the specification, or of the one that the element is internal to; S_FALSE for any other
  // element. The aggregator, when asked for, is the set or functional body that gives the role.
  static HRESULT GetUdfFuncSpecType(ZORBaseUnknown* element, ZORFmUdfFuncSpecType& role,
                                    ZORBaseUnknown** aggregator = nullptr);
  // In these, no role means any.
  static HRESULT IsAnUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer, ZORFmUdfFuncSpecType role);
  static HRESULT IsAnInternalFuncElemOfUdfFuncSpec(ZORBaseUnknown* element, ZORBoolean& answer,
                                                   ZORIFunctionalSpecification** specification,
                                                   ZORFmUdfFuncSpecType role);
  static HRESULT IsAnUDFOrInternalOfUdf(ZORBaseUnknown* element, ZORBoolean& answer,
                                        ZORFmUdfFuncSpecType role);
  static HRESULT IsAnUDFTemplateOrInternalOfUdfTemplate(ZORBaseUnknown* element, ZORBoolean& answer);
};
