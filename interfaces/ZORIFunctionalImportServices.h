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
  // Imports the selected source into the selected target; both are paths. `body` gets the functional body
  // when a new one was made. S_FALSE with a last error is a warning. When the body has several combining
  // shapes, each gets an import, but the answer is E_FAIL. May raise.
  virtual HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                         ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                         ZORFmFunctionalImportContext* context) = 0;
  // Takes the options of the context as single arguments, except for operands and products. Each pointer may
  // be null.
  virtual HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                         ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                         ZORMathTransformation* transformation, ZORUnicodeString* catalog,
                                         ZORUnicodeString* startup, ZORUnicodeString* clientId,
                                         const unsigned int& behavior, const unsigned int& behavior2) = 0;
  // The first stores on the element when its source was last changed, as an integer or as a UUID. The second
  // tells whether the source is still the same.
  virtual HRESULT SetUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source, ZORISpecAttrKey* integerKey,
                                 ZORISpecAttrKey* uuidKey) = 0;
  virtual HRESULT IsSynchronizedUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source,
                                            ZORISpecAttrKey* integerKey, ZORISpecAttrKey* uuidKey,
                                            ZORBoolean& synchronized) = 0;
};

using ZORIFunctionalImportServices_var = ZORHandle<ZORIFunctionalImportServices>;
