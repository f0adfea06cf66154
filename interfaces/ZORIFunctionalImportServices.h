// Functional imports for other libraries:
//
//   ZORInstantiateComponent("ZOREFunctionalImportServices",
//                           ZORIFunctionalImportServices::ClassId(), &object);
#pragma once

#include "ZORInterface.h"

class ZORFmFunctionalImportContext;
class ZORIFunctionalBody;
class ZORIFunctionalSpecification;
class ZORISpecAttrKey;
class ZORMathTransformation;
class ZORUnicodeString;

class ZORIFunctionalImportServices : public ZORInterface<ZORIFunctionalImportServices> {
 public:
  // Imports what was selected into the body that was selected; both are paths. The body is handed out when it
  // is new. S_FALSE with a last error is a warning. May raise a host error.
  virtual HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                         ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                         ZORFmFunctionalImportContext* context) = 0;
  // The same with what the context tells, but for operands and products; each pointer may be null.
  virtual HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                         ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                         ZORMathTransformation* transformation, ZORUnicodeString* catalog,
                                         ZORUnicodeString* startup, ZORUnicodeString* clientId,
                                         const unsigned int& behavior, const unsigned int& behavior2) = 0;
  // The element keeps the last change of its source, in one of two forms: these write and compare it.
  virtual HRESULT SetUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source, ZORISpecAttrKey* integerKey,
                                 ZORISpecAttrKey* uuidKey) = 0;
  virtual HRESULT IsSynchronizedUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source,
                                            ZORISpecAttrKey* integerKey, ZORISpecAttrKey* uuidKey,
                                            ZORBoolean& synchronized) = 0;
};

using ZORIFunctionalImportServices_var = ZORHandle<ZORIFunctionalImportServices>;
