// Reads XML files, and finds elements and attributes in them. Names are compared without regard to case. The
// reader of combining-shape templates calls it.
#pragma once

#include "ZORIDOMNode.h"

class ZORIXMLDOMDocumentBuilder;
class ZORIXMLSAX2Factory;

class TrevalonXMLServices {
 public:
  // The root element of a file of the resource folder "XMLData", or of one given by its whole path. With
  // namespace and schema, what doesn't keep to the schema is refused. A refusal is traced.
  static HRESULT GetRootNode(const ZORUnicodeString& file, ZORIDOMNode_var& root,
                             const ZORUnicodeString& schemaNamespace, const ZORUnicodeString& schemaFile);
  // The first child element of that name; E_FAIL without one.
  static HRESULT GetFirstChildNode(const ZORIDOMNode_var& node, const ZORUnicodeString& name,
                                   ZORIDOMNode_var& child);
  // Without an attribute of that name, `value` stays as it is. E_FAIL when the node is no element.
  static HRESULT GetNodeAttribute(const ZORIDOMNode_var& node, const ZORUnicodeString& name,
                                  ZORUnicodeString& value);
  // Whether the node has that name, and is neither a text nor a comment.
  static ZORBoolean IsAValidNode(const ZORIDOMNode_var& node, const ZORUnicodeString& name);

 private:
  static HRESULT PreloadSchema(const ZORHandle<ZORIXMLSAX2Factory>& factory,
                               const ZORHandle<ZORIXMLDOMDocumentBuilder>& builder,
                               const ZORUnicodeString& schemaNamespace, const ZORUnicodeString& schemaFile);
};
