// The part feature as functional view: its functional bodies, and new ones.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFunctionalBody;

class ZORIFunctionalPart : public ZORInterface<ZORIFunctionalPart> {
 public:
  // New main functional set; all inputs may be null. A failure or S_FALSE leaves a last error. The status has
  // no effect.
  virtual HRESULT CreateFunctionalBody(ZORBaseUnknown* destinationTool, ZORIFunctionalBody** body,
                                       ZORBaseUnknown* source, ZORUnicodeString* catalog,
                                       ZORUnicodeString* type, ZORUnicodeString* clientId,
                                       const unsigned int& status) = 0;
  // Body that receives a creation: the designated one, the current one, or a new one.
  virtual HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* destination, ZORBaseUnknown* source,
                                                 unsigned int status, ZORIFunctionalBody** body,
                                                 ZORBoolean& created, ZORUnicodeString* catalog,
                                                 ZORUnicodeString* type) = 0;
  // New list of all functional bodies of the part, in tree order; null with S_FALSE when none.
  virtual HRESULT ListFunctionalBodies(ZORListValZORBaseUnknown_var*& bodies) = 0;
};
using ZORIFunctionalPart_var = ZORHandle<ZORIFunctionalPart>;
