// The link of an import to a source in another document.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORILinkableObject;

class ZORIXDLInput : public ZORInterface<ZORIXDLInput> {
 public:
  // Gives the publication of the source, a ZORIConnector, if the link input knows one; else the source
  // itself. Null while the document of the source isn't open.
  virtual HRESULT GetPointedObject(ZORBaseUnknown*& object) = 0;
  // The name of the publication, as the link input remembers it; a failure when it remembers none.
  virtual HRESULT GetLinkName(ZORUnicodeString& name) = 0;
  // An object by which callers find the document of the source. This host gives the source itself, or its
  // publication.
  virtual HRESULT GetLinkTarget(ZORILinkableObject*& target) = 0;
};
using ZORIXDLInput_var = ZORHandle<ZORIXDLInput>;
