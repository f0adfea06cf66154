// Lets other libraries make functional imports. They get these services so:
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
  // when a new one was made. S_FALSE with a last error is a warning. When the source has several combining
  // shapes, the answer is E_FAIL, even if they were imported. May raise.
  virtual HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                         ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                         ZORFmFunctionalImportContext* context) = 0;
  // Imports as the form above does. Single arguments take the place of the context; its options for operands
  // and products can't be given here. The pointers from `transformation` on may be null.
  virtual HRESULT CreateFunctionalImport(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean keepLink,
                                         ZORIFunctionalBody** body, ZORIFunctionalSpecification** import,
                                         ZORMathTransformation* transformation, ZORUnicodeString* catalog,
                                         ZORUnicodeString* startup, ZORUnicodeString* clientId,
                                         const unsigned int& behavior, const unsigned int& behavior2) = 0;
  // The first stores the update stamp of the source on the element, as an integer or as a UUID. The second
  // tells whether the source still has this stamp.
  virtual HRESULT SetUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source, ZORISpecAttrKey* integerKey,
                                 ZORISpecAttrKey* uuidKey) = 0;
  virtual HRESULT IsSynchronizedUpdateStamp(ZORBaseUnknown* element, ZORBaseUnknown* source,
                                            ZORISpecAttrKey* integerKey, ZORISpecAttrKey* uuidKey,
                                            ZORBoolean& synchronized) = 0;
};

using ZORIFunctionalImportServices_var = ZORHandle<ZORIFunctionalImportServices>;
