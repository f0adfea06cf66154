// The link of an import to a source in another document.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORILinkableObject;

class ZORIXDLInput : public ZORInterface<ZORIXDLInput> {
 public:
  // The source, or its publication when the link leads to one: that is a ZORIConnector. Null while the
  // document of the source isn't open.
  virtual HRESULT GetPointedObject(ZORBaseUnknown*& object) = 0;
  // The name of the publication; a failure when the link leads to none.
  virtual HRESULT GetLinkName(ZORUnicodeString& name) = 0;
  // An object of the document that the source lies in.
  virtual HRESULT GetLinkTarget(ZORILinkableObject*& target) = 0;
};
using ZORIXDLInput_var = ZORHandle<ZORIXDLInput>;
