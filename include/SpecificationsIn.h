// The specifications in a functional body or set, at any depth:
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

// The specifications in an instance of a template.
inline HRESULT ListSpecificationsInInstance(ZORBaseUnknown* instance,
                                            OwnedList<ZORListValZORBaseUnknown_var>& specifications) {
  return TrevalonUDFServices::GetListOfUDFFunctionalElements(instance, specifications.Receive(),
                                                             ZORFmFunctionalType_FunctionalSpecification);
}
