// A template as it was read, named after its file. The adapter of the combining shape keeps it, because nodes
// know their features.
#pragma once

#include <vector>

#include "ZORFmTplCFEDefinition.h"
#include "ZORFmTplNode.h"
#include "ZORFmTplParameters.h"

class ZORFmTplCFSTreeManager : public ZORMbiBasicObject {
 public:
  using CFEDefinitions = std::vector<ZORFmTplCFEDefinition_var>;
  using Nodes = std::vector<ZORFmTplNode_var>;

  ZORFmTplCFSTreeManager(const ZORUnicodeString& file, ZORFmTplParameters parameters,
                         CFEDefinitions definitions, Nodes nodes);

  // Makes trees of the nodes. A node that is named but missing, or that would contain itself, is refused.
  HRESULT Link();

  const ZORFmTplParameters& GetParameters() const { return m_parameters; }
  const CFEDefinitions& GetCFEDefinitions() const { return m_definitions; }
  // Null without one. A free node has no father yet.
  ZORFmTplCFEDefinition* FindCFEDefinition(const ZORUnicodeString& operand) const;
  ZORFmTplNode* FindFreeNode(const ZORUnicodeString& name) const;

 private:
  ZORFmTplParameters m_parameters;
  CFEDefinitions m_definitions;
  Nodes m_nodes;
};
using ZORFmTplCFSTreeManager_var = ZORHandle<ZORFmTplCFSTreeManager>;
