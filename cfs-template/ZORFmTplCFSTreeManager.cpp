/*
 * Owns the definitions and nodes of a template, and starts the linking at nodes without a father;
 * each Link then goes on down to the children.
 */
#include "ZORFmTplCFSTreeManager.h"

#include "FindNamed.h"

ZORFmTplCFSTreeManager::ZORFmTplCFSTreeManager(const ZORUnicodeString& file, ZORFmTplParameters parameters,
                                               CFEDefinitions definitions, Nodes nodes)
    : ZORMbiBasicObject(file),
      m_parameters(std::move(parameters)),
      m_definitions(std::move(definitions)),
      m_nodes(std::move(nodes)) {}

// A node may be linked here as a top and again when a later node becomes its father, so its Link
// must bear a second call.
HRESULT ZORFmTplCFSTreeManager::Link() {
  for (const ZORFmTplNode_var& node : m_nodes) {
    // A node that has a father was linked through it.
    if (!node->GetFather() && Failed(node->Link(*this))) return E_FAIL;
  }
  return S_OK;
}

ZORFmTplCFEDefinition* ZORFmTplCFSTreeManager::FindCFEDefinition(const ZORUnicodeString& operand) const {
  return FindNamed(m_definitions, operand);
}

// Several nodes can share a name. Skipping those that have a father gives each reference a node of
// its own.
ZORFmTplNode* ZORFmTplCFSTreeManager::FindFreeNode(const ZORUnicodeString& name) const {
  return FindNamed(m_nodes, name, [](const ZORFmTplNode& node) { return !node.GetFather(); });
}
