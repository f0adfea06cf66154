// Attributes of an element.
#pragma once

#include "ZORIDOMNode.h"

class ZORIDOMNamedNodeMap : public ZORInterface<ZORIDOMNamedNodeMap> {
 public:
  virtual HRESULT GetLength(int& length) = 0;
  // From 0.
  virtual HRESULT Item(int index, ZORIDOMNode_var& node) = 0;
};
using ZORIDOMNamedNodeMap_var = ZORHandle<ZORIDOMNamedNodeMap>;
