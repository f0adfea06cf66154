// Lists the functional bodies of a part, and creates new ones.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalBody;

class ZORIFunctionalPart : public ZORInterface<ZORIFunctionalPart> {
 public:
  // Creates a functional body. All inputs may be null. S_FALSE leaves a warning as last error. `status` has
  // no effect.
  virtual HRESULT CreateFunctionalBody(ZORBaseUnknown* destinationTool, ZORIFunctionalBody** body,
                                       ZORBaseUnknown* source, ZORUnicodeString* catalog,
                                       ZORUnicodeString* type, ZORUnicodeString* clientId,
                                       const unsigned int& status) = 0;
  // Finds the functional body for a new element, or makes one; see
  // TrevalonFunctionalBodyServices::CreateOrRetrieveFunctionalBody.
  virtual HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* destination, ZORBaseUnknown* source,
                                                 unsigned int status, ZORIFunctionalBody** body,
                                                 ZORBoolean& created, ZORUnicodeString* catalog,
                                                 ZORUnicodeString* type) = 0;
  // Gives a new list of all functional bodies of the part; null with S_FALSE when there are none.
  virtual HRESULT ListFunctionalBodies(ZORListValZORBaseUnknown_var*& bodies) = 0;
};
using ZORIFunctionalPart_var = ZORHandle<ZORIFunctionalPart>;
