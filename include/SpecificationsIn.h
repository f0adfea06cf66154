// Lists the specifications in a functional body or set, and in the sets inside it, but not those inside
// instances of templates:
//
//   OwnedList<ZORListValZORBaseUnknown_var> specifications;
//   if (Failed(ListSpecificationsIn(set, specifications))) return E_FAIL;
#pragma once

#include "OwnedList.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmSearch.h"

inline HRESULT ListSpecificationsIn(ZORBaseUnknown* bodyOrSet,
                                    OwnedList<ZORListValZORBaseUnknown_var>& specifications,
                                    ZORFmFuncElemType type = ZORFmFuncElemType_Specification) {
  return TrevalonFunctionalSpecificationServices::GetAllFunctionalSpecifications(
      bodyOrSet, type, specifications.Receive(), ZORFmSearch_Std);
}

// Lists the specifications in an instance of a template, but not those in further instances inside it.
inline HRESULT ListSpecificationsInInstance(ZORBaseUnknown* instance,
                                            OwnedList<ZORListValZORBaseUnknown_var>& specifications) {
  return TrevalonUDFServices::GetListOfUDFFunctionalElements(instance, specifications.Receive(),
                                                             ZORFmFunctionalType_FunctionalSpecification);
}
