// What a link can designate: features. Bodies answer it, too, but only tell their document.
#pragma once

#include "ZORInterface.h"
#include "_SEQUENCE_octet.h"

class ZORDocument;

class ZORILinkableObject : public ZORInterface<ZORILinkableObject> {
 public:
  // Borrowed.
  virtual ZORDocument* GetDocument() = 0;
  // The object as bytes (kind 3), for ZORGetInfoOnLink.
  virtual HRESULT GetLink(int kind, _SEQUENCE_octet& link) = 0;
};

using ZORILinkableObject_var = ZORHandle<ZORILinkableObject>;
