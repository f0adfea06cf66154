// Ends an operation that fails because a type has no class for an interface.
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

// For a combining shape without description. Other elements need none: for them, the answer is E_FAIL without
// an error.
inline HRESULT ReturnMissingDescription(ZORBaseUnknown* element) {
  return ZORICFS_var(element) ? ReturnMissingClass(LateTypeOf(element), "ZORICFSDescription") : E_FAIL;
}

// For a specification that has results, but no class that tells which operands they are for.
inline HRESULT ReturnMissingApplication(ZORBaseUnknown* specification) {
  return ReturnNewError(
      &TrevalonErrorObjServices::NewError_0040_MissingApplication, specification,
      TextOfMissingClass(LateTypeOf(specification), "ZORIFunctionalSpecificationDescription"));
}
