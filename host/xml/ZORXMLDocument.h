// A document as libxml2 parsed it, shown through the DOM interfaces.
#pragma once

#include <libxml/tree.h>

#include "ZORIDOMDocument.h"

class ZORXMLDocument : public ZORIDOMDocument {
 public:
  // Takes the document over.
  explicit ZORXMLDocument(xmlDoc* document) : m_document(document) {}
  ~ZORXMLDocument() override { xmlFreeDoc(m_document); }

  HRESULT GetDocumentElement(ZORIDOMNode_var& root) override;

 private:
  xmlDoc* m_document;
};
