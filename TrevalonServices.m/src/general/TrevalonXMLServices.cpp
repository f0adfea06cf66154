/*
 * Loads XML files through the host's DOM parser, with or without a schema, and finds child nodes
 * and attributes by name. GetRootNode builds the parser, has PreloadSchema load the schema into it
 * if one is wanted, then parses and hands out the root element, from which callers go on with
 * GetFirstChildNode and GetNodeAttribute. Names are compared without regard to case throughout.
 * Files that can't be loaded are traced by RefuseFile.
 */
#include "TrevalonXMLServices.h"

#include "KeptLastError.h"
#include "ZORIDOMNamedNodeMap.h"
#include "ZORIDOMNodeList.h"
#include "ZORIXMLDOMDocumentBuilder.h"
#include "ZORIXMLSAX2Factory.h"
#include "ZORIXMLSchemaLoader.h"
#include "ZORLastError.h"
#include "ZORTrace.h"

namespace {

// Used for both the document and its schema, so the two have to be kept under the same folder
// name.
constexpr const char* Folder = "XMLData";

// The strings are taken by value because ToUpper changes them in place. "Item" and "ITEM" count as
// equal here, although XML itself tells them apart.
bool SameName(ZORUnicodeString a, ZORUnicodeString b) {
  a.ToUpper();
  b.ToUpper();
  return a == b;
}

// Traces that the file is refused. If the host's last error tells the reason, that is traced, too, and the
// host forgets the error.
HRESULT RefuseFile(const char* what, const ZORUnicodeString& file, HRESULT code) {
  ZORUnicodeString text = ZORUnicodeString(what) + " \"" + file;
  if (const auto error = ZORLastError::Take(code)) text = text + "\n" + error->GetNLSMessage();
  ZORTrace(ZORTraceKind::Error, text);
  // The host's own code ends here: callers get E_FAIL for every refused file.
  return E_FAIL;
}

}  // namespace

HRESULT TrevalonXMLServices::GetRootNode(const ZORUnicodeString& file, ZORIDOMNode_var& root,
                                         const ZORUnicodeString& schemaNamespace,
                                         const ZORUnicodeString& schemaFile) {
  root = nullptr;
  if (file.IsEmpty()) return E_FAIL;
  // Both the namespace and the file are needed. If just one is given, the document is parsed
  // without validation and no error is raised.
  const bool validate = !schemaNamespace.IsEmpty() && !schemaFile.IsEmpty();
  ZORIXMLDOMDocumentBuilder_var builder;
  ZORIXMLSAX2Factory_var factory;
  CreateZORIXMLDOMDocumentBuilder(validate ? CLSID_XML4C5_DOM : CLSID_XML4C_DOM, builder);
  CreateZORIXMLSAX2Factory(validate ? CLSID_XML4C5_SAX : CLSID_XML4C_SAX, factory);
  ZORISAXInputSource_var source;
  if (!builder || !factory || Failed(factory->CreateInputSource(file, Folder, source)) || !source) {
    return E_FAIL;
  }

  const KeptLastError kept;
  // Cleared before the schema and the document are loaded, so that RefuseFile doesn't report an
  // error left by earlier work.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  // The schema must be in the builder before Parse runs. PreloadSchema has already traced its
  // failure, so nothing more is traced here.
  if (validate && Failed(PreloadSchema(factory, builder, schemaNamespace, schemaFile))) return E_FAIL;
  // The two lists run in parallel: each option name needs its value at the same position.
  ZORListValZORUnicodeString names, values;
  names.Append("ZORDoValidation");
  values.Append(validate ? "true" : "false");
  if (validate) {
    names.Append("ZOREnableNameSpaces");
    values.Append("true");
  }
  ZORIDOMDocument_var document;
  const HRESULT parsed = builder->Parse(source, names, values, nullptr, nullptr, document);
  // A parse that reports success but gives no document is refused as well.
  if (Failed(parsed) || !document) return RefuseFile("Could not load the file", file, parsed);
  return Succeeded(document->GetDocumentElement(root)) && root ? S_OK : E_FAIL;
}

HRESULT TrevalonXMLServices::PreloadSchema(const ZORIXMLSAX2Factory_var& factory,
                                           const ZORIXMLDOMDocumentBuilder_var& builder,
                                           const ZORUnicodeString& schemaNamespace,
                                           const ZORUnicodeString& schemaFile) {
  if (!factory || !builder || schemaNamespace.IsEmpty() || schemaFile.IsEmpty()) return E_FAIL;
  // The loader is obtained from the builder itself, so the schema goes to the same parser that
  // later reads the document.
  const ZORIXMLSchemaLoader_var loader(builder);
  ZORISAXInputSource_var source;
  // Starts as a failure, so that a missing loader or input source is traced like a failed load.
  HRESULT loaded = E_FAIL;
  if (loader && Succeeded(factory->CreateInputSource(schemaFile, Folder, source))) {
    loaded = loader->LoadSchema(source, schemaNamespace);
  }
  return Failed(loaded) ? RefuseFile("Could not load the schema file", schemaFile, loaded) : loaded;
}

// Searches only the direct children, in document order, and skips those that can't be read.
// Without a match, `child` keeps what it held before.
HRESULT TrevalonXMLServices::GetFirstChildNode(const ZORIDOMNode_var& node, const ZORUnicodeString& name,
                                               ZORIDOMNode_var& child) {
  ZORIDOMNodeList_var children;
  int count = 0;
  if (!node || Failed(node->GetChildNodes(children)) || Failed(children->GetLength(count))) return E_FAIL;
  for (int index = 0; index < count; ++index) {
    ZORIDOMNode_var candidate;
    if (Failed(children->Item(index, candidate)) || !IsAValidNode(candidate, name)) continue;
    child = candidate;
    return S_OK;
  }
  return E_FAIL;
}

// S_OK doesn't mean that the attribute exists: when no name matches, `value` stays as the caller
// passed it. Callers can therefore preset a default. If several names differ only in case, the
// first one in the map counts.
HRESULT TrevalonXMLServices::GetNodeAttribute(const ZORIDOMNode_var& node, const ZORUnicodeString& name,
                                              ZORUnicodeString& value) {
  ZORIDOMNamedNodeMap_var attributes;
  int count = 0;
  if (!node || Failed(node->GetAttributes(attributes)) || !attributes) return E_FAIL;
  attributes->GetLength(count);
  for (int index = 0; index < count; ++index) {
    ZORIDOMNode_var attribute;
    ZORUnicodeString attributeName;
    if (Failed(attributes->Item(index, attribute)) || Failed(attribute->GetNodeName(attributeName))) continue;
    if (!SameName(attributeName, name)) continue;
    attribute->GetNodeValue(value);
    break;
  }
  return S_OK;
}

// An empty name matches no node, and text and comment nodes are turned down before their names are
// read.
ZORBoolean TrevalonXMLServices::IsAValidNode(const ZORIDOMNode_var& node, const ZORUnicodeString& name) {
  int type = 0;
  ZORUnicodeString nodeName;
  if (!node || name.IsEmpty() || Failed(node->GetNodeType(type)) || type == ZORDOMNodeType_Text ||
      type == ZORDOMNodeType_Comment || Failed(node->GetNodeName(nodeName))) {
    return FALSE;
  }
  return SameName(nodeName, name) ? TRUE : FALSE;
}
