// Functional specifications made from user-defined features: templates and their instances.
#pragma once

#include "ZORFmFunctionalType.h"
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

  // The functional ones among the templates of the object's part. Appended; a null list is made.
  static HRESULT GetListOfFunctionalUDFs(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var*& udfs);
  // What a specification made from a user-defined feature holds, of that type, in a new list.
  static HRESULT GetListOfUDFFunctionalElements(ZORBaseUnknown* specification,
                                                ZORListValZORBaseUnknown_var*& elements,
                                                const ZORFmFunctionalType& type);

  // The functional body that is remembered for a user-defined feature while it is being made.
  static HRESULT GetUDFFuncBodyInUDFDataCache(ZORBaseUnknown* feature, ZORBaseUnknown** body,
                                              ZORBoolean& flag);
};
