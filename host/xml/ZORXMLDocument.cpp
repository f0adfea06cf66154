#include "ZORXMLDocument.h"

#include "ZORIDOMNamedNodeMap.h"
#include "ZORIDOMNodeList.h"

namespace {

// A row of nodes or attributes. In libxml2 an attribute begins like a node, and can be used as one.
using NodeRow = std::vector<xmlNode*>;

template <class First>
NodeRow SiblingsFrom(First* first) {
  NodeRow row;
  for (First* node = first; node; node = node->next) row.push_back(reinterpret_cast<xmlNode*>(node));
  return row;
}

ZORIDOMNode_var MakeNode(const ZORIDOMDocument_var& document, xmlNode* node);

template <class List>
class Nodes : public List {
 public:
  Nodes(const ZORIDOMDocument_var& document, NodeRow nodes)
      : m_document(document), m_nodes(std::move(nodes)) {}

  HRESULT GetLength(int& length) override {
    length = static_cast<int>(m_nodes.size());
    return S_OK;
  }
  HRESULT Item(int index, ZORIDOMNode_var& node) override {
    node = nullptr;
    if (index < 0 || index >= static_cast<int>(m_nodes.size())) return E_FAIL;
    node = MakeNode(m_document, m_nodes[static_cast<std::size_t>(index)]);
    return S_OK;
  }

 private:
  ZORIDOMDocument_var m_document;
  NodeRow m_nodes;
};

class Node : public ZORIDOMNode {
 public:
  Node(const ZORIDOMDocument_var& document, xmlNode* node) : m_document(document), m_node(node) {}

  HRESULT GetNodeType(int& type) override {
    type = m_node->type;  // numbered as in the DOM
    return S_OK;
  }
  HRESULT GetNodeName(ZORUnicodeString& name) override {
    name = reinterpret_cast<const char*>(m_node->name);
    return S_OK;
  }
  HRESULT GetNodeValue(ZORUnicodeString& value) override {
    value = "";
    if (m_node->type == XML_ELEMENT_NODE) return S_OK;
    const std::unique_ptr<xmlChar, decltype(xmlFree)> content(xmlNodeGetContent(m_node), xmlFree);
    value = reinterpret_cast<const char*>(content.get());
    return S_OK;
  }
  HRESULT GetChildNodes(ZORIDOMNodeList_var& children) override {
    const bool hasChildren = m_node->type == XML_ELEMENT_NODE;
    children = ZORIDOMNodeList_var::Adopt(
        new Nodes<ZORIDOMNodeList>(m_document, SiblingsFrom(hasChildren ? m_node->children : nullptr)));
    return S_OK;
  }
  HRESULT GetAttributes(ZORIDOMNamedNodeMap_var& attributes) override {
    attributes = nullptr;
    if (m_node->type != XML_ELEMENT_NODE) return S_OK;
    attributes = ZORIDOMNamedNodeMap_var::Adopt(
        new Nodes<ZORIDOMNamedNodeMap>(m_document, SiblingsFrom(m_node->properties)));
    return S_OK;
  }
  HRESULT GetLineNumber(int& line) override {
    line = static_cast<int>(xmlGetLineNo(m_node));
    return S_OK;
  }

 private:
  ZORIDOMDocument_var m_document;
  xmlNode* m_node;
};

ZORIDOMNode_var MakeNode(const ZORIDOMDocument_var& document, xmlNode* node) {
  return ZORIDOMNode_var::Adopt(new Node(document, node));
}

}  // namespace

HRESULT ZORXMLDocument::GetDocumentElement(ZORIDOMNode_var& root) {
  xmlNode* const element = xmlDocGetRootElement(m_document);
  root = element ? MakeNode(this, element) : nullptr;
  return root ? S_OK : E_FAIL;
}
