// Functional specifications, as the library itself asks for them.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class TrevalonFunctionalSpecificationInternalServices {
 public:
  // Whether the object is a functional specification of the result type.
  static HRESULT IsAFunctionalSpecification(ZORBaseUnknown* object, ZORBoolean& isSpec,
                                            const ZORFmResultType& type);
  // In a new list.
  static HRESULT GetListOfInternalFunctionalElements(ZORBaseUnknown* specification,
                                                     ZORListValZORBaseUnknown_var*& list);
};
