// A parsed XML document.
#pragma once

#include "ZORIDOMNode.h"

class ZORIDOMDocument : public ZORInterface<ZORIDOMDocument> {
 public:
  virtual HRESULT GetDocumentElement(ZORIDOMNode_var& root) = 0;
};
using ZORIDOMDocument_var = ZORHandle<ZORIDOMDocument>;
