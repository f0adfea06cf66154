// A template as it was read; its name is that of the file. Each combining shape keeps one of its own, because
// the nodes remember the features that were made for them.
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

  // Connects the nodes to trees. Fails when a node names another one that is missing, or would contain
  // itself.
  HRESULT Link();

  const ZORFmTplParameters& GetParameters() const { return m_parameters; }
  const CFEDefinitions& GetCFEDefinitions() const { return m_definitions; }
  // These two give null when nothing has that name. A free node is one without father.
  ZORFmTplCFEDefinition* FindCFEDefinition(const ZORUnicodeString& operand) const;
  ZORFmTplNode* FindFreeNode(const ZORUnicodeString& name) const;

 private:
  ZORFmTplParameters m_parameters;
  CFEDefinitions m_definitions;
  Nodes m_nodes;
};
using ZORFmTplCFSTreeManager_var = ZORHandle<ZORFmTplCFSTreeManager>;
