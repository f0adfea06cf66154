// Ends an operation that an application can't serve, because its type lacks a class. The error names both.
#pragma once

#include "LateTypes.h"
#include "ReturnNewError.h"
#include "ZORICFS.h"

inline ZORUnicodeString TextOfMissingClass(const ZORUnicodeString& type, const char* interfaceName) {
  return "The type \"" + type + "\" has no class for " + interfaceName + ".";
}

inline HRESULT ReturnMissingClass(const ZORUnicodeString& type, const char* interfaceName) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_Internal,
                        TextOfMissingClass(type, interfaceName));
}

// What is no combining shape has no description to miss: E_FAIL, without error.
inline HRESULT ReturnMissingDescription(ZORBaseUnknown* element) {
  return ZORICFS_var(element) ? ReturnMissingClass(LateTypeOf(element), "ZORICFSDescription") : E_FAIL;
}

// The specification brings results, but nothing tells what they are for.
inline HRESULT ReturnMissingApplication(ZORBaseUnknown* specification) {
  return ReturnNewError(
      &TrevalonErrorObjServices::NewError_0040_MissingApplication, specification,
      TextOfMissingClass(LateTypeOf(specification), "ZORIFunctionalSpecificationDescription"));
}
