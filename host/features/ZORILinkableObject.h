// Features have this interface, so that links can lead to them. A ZORBody has it, too, but only tells its
// document.
#pragma once

#include "ZORInterface.h"
#include "_SEQUENCE_octet.h"

class ZORDocument;

class ZORILinkableObject : public ZORInterface<ZORILinkableObject> {
 public:
  // Returns the document of the object. The caller doesn't release it.
  virtual ZORDocument* GetDocument() = 0;
  // Returns a link to the object as bytes, for ZORGetInfoOnLink. `kind` must be 3, which stands for bytes.
  virtual HRESULT GetLink(int kind, _SEQUENCE_octet& link) = 0;
};

using ZORILinkableObject_var = ZORHandle<ZORILinkableObject>;
