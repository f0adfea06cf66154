// Node of a parsed XML document. The document lives at least as long as its nodes.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORIDOMNamedNodeMap;
class ZORIDOMNodeList;

enum ZORDOMNodeType : int {
  ZORDOMNodeType_Element = 1,
  ZORDOMNodeType_Attribute = 2,
  ZORDOMNodeType_Text = 3,
  ZORDOMNodeType_Comment = 8,
};

class ZORIDOMNode : public ZORInterface<ZORIDOMNode> {
 public:
  virtual HRESULT GetNodeType(int& type) = 0;
  virtual HRESULT GetNodeName(ZORUnicodeString& name) = 0;
  virtual HRESULT GetNodeValue(ZORUnicodeString& value) = 0;
  // In file order, texts and comments included.
  virtual HRESULT GetChildNodes(ZORHandle<ZORIDOMNodeList>& children) = 0;
  // Null for a node that isn't an element.
  virtual HRESULT GetAttributes(ZORHandle<ZORIDOMNamedNodeMap>& attributes) = 0;
  // For an element: the line in the file on which its start tag ends, counted from 1.
  virtual HRESULT GetLineNumber(int& line) = 0;
};
using ZORIDOMNode_var = ZORHandle<ZORIDOMNode>;
