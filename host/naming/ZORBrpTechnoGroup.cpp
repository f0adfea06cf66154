#include "ZORBrpTechnoGroup.h"

#include "ZORBrpObject.h"
#include "ZORMfGNServices.h"

ZORBrpTechnoGroup::ZORBrpTechnoGroup(const ZORListPtrZORBrpObject& nodes)
    : m_nodes(nodes.begin(), nodes.end()) {}
ZORBrpTechnoGroup::~ZORBrpTechnoGroup() = default;

ZORBrpTechnoGroup* ZORBrpTechnoGroup::CreateTechnoGroup(const ZORListPtrZORBrpObject& nodes) {
  return nodes.Size() ? new ZORBrpTechnoGroup(nodes) : nullptr;
}

HRESULT ZORBrpTechnoGroup::CreateChildren(ZORBrpScope* scope, ZORListPtrZORBrpTechnoGroup& children) {
  if (!scope) return E_INVALIDARG;
  ZORListPtrZORBrpObject followedNodes;
  for (const auto& node : m_nodes) {
    ZORMfGNServices::UnGroup(node, scope, ZORMfNodeReportType_Created, followedNodes);
  }
  followedNodes.RemoveDuplicates();
  if (ZORBrpTechnoGroup* child = CreateTechnoGroup(followedNodes)) children.Append(child);
  return S_OK;
}

void ZORBrpTechnoGroup::DeleteListOfGroup(ZORListPtrZORBrpTechnoGroup& groups) {
  for (const ZORBrpTechnoGroup* group : groups) delete group;
  groups.RemoveAll();
}

HRESULT ZORBrpTechnoGroup::GetNodes(ZORListPtrZORBrpObject& nodes) {
  for (const auto& node : m_nodes) nodes.Append(node);
  return S_OK;
}
