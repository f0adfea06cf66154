// Attributes of an element.
#pragma once

#include "ZORIDOMNode.h"

class ZORIDOMNamedNodeMap : public ZORInterface<ZORIDOMNamedNodeMap> {
 public:
  virtual HRESULT GetLength(int& length) = 0;
  // The attribute at this index, counted from 0.
  virtual HRESULT Item(int index, ZORIDOMNode_var& node) = 0;
};
using ZORIDOMNamedNodeMap_var = ZORHandle<ZORIDOMNamedNodeMap>;
