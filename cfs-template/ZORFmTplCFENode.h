// Node of an element of the combining shape. Made by its definition.
#pragma once

#include "ZORFmTplNode.h"

class ZORFmTplCFEDefinition;

class ZORFmTplCFENode : public ZORFmTplNode {
 public:
  HRESULT Link(ZORFmTplCFSTreeManager& tree) override;
  HRESULT Instanciate(ZORFmTplFilling& filling) override;

 private:
  friend class ZORFmTplCFEDefinition;
  ZORFmTplCFENode(const ZORFmTplCFEDefinition& definition, const ZORUnicodeString& child,
                  const ZORUnicodeString& place);

  const ZORFmTplCFEDefinition& m_definition;
  ZORUnicodeString m_childName;  // empty: it holds nothing
  ZORFmTplNode* m_child = nullptr;
};
