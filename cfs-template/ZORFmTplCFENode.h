// A node for an element of the combining shape. ZORFmTplCFEDefinition makes it.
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
  ZORUnicodeString m_childName;  // empty when the node holds no other one
  ZORFmTplNode* m_child = nullptr;
};
