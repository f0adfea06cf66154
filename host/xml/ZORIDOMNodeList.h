// Children of a node.
#pragma once

#include "ZORIDOMNode.h"

class ZORIDOMNodeList : public ZORInterface<ZORIDOMNodeList> {
 public:
  virtual HRESULT GetLength(int& length) = 0;
  // The child at this index, counted from 0.
  virtual HRESULT Item(int index, ZORIDOMNode_var& node) = 0;
};
using ZORIDOMNodeList_var = ZORHandle<ZORIDOMNodeList>;
