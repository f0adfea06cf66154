#include "ZORBrpScope.h"

#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpObject.h"
#include "ZORFace.h"

ZORBrpScope::ZORBrpScope(ZORBrpGraph* graph, unsigned int feature, const ZORBody_var& body,
                         unsigned int elementNumber, unsigned int replacedNumber)
    : m_graph(graph),
      m_feature(feature),
      m_body(body),
      m_elementNumber(elementNumber),
      m_replacedNumber(replacedNumber) {}

ZORBrpScope::~ZORBrpScope() {
  for (const auto& node : m_nodes) node->LeaveScope();
}

HRESULT ZORBrpScope::FindNodesAssociatedToObject(ZORBaseUnknown* cell, ZORListPtrZORBrpObject& nodes) {
  if (!cell) return E_INVALIDARG;
  for (const auto& node : GetNodes()) {
    if (node->GetAssociatedObject(1) == cell) nodes.Append(node);
  }
  return S_OK;
}

void ZORBrpScope::Follow(const ZORFaceName& name, const ZORBrpGraph& of, ZORListPtrZORBrpObject& nodes) {
  const int countBefore = nodes.Size();
  for (const auto& node : GetNodes()) {
    if (m_graph == &of && node->GetName().Resolves(name)) nodes.Append(node);
  }
  if (nodes.Size() > countBefore) return;
  for (const auto& node : GetNodes()) {
    if (m_graph->IsCopyOrSource(node->GetName(), name, of)) nodes.Append(node);
  }
}

int ZORBrpScope::GetNbNodes(int) { return static_cast<int>(GetNodes().size()); }

ZORBrpObject* ZORBrpScope::GetNode(int index) {
  if (index < 1 || index > GetNbNodes(0)) return nullptr;
  return m_nodes[static_cast<std::size_t>(index - 1)];
}

const ZORBrpScope::Nodes& ZORBrpScope::GetNodes() {
  if (m_nodes.empty() && m_body) {
    const std::vector<ZORFace_var>& faces = m_body->GetFaces();
    const std::vector<ZORFaceName>& names = m_body->GetFaceNames();
    m_nodes.reserve(faces.size());
    for (std::size_t i = 0; i < faces.size(); ++i) {
      m_nodes.push_back(ZORHandle<ZORBrpObject>::Adopt(new ZORBrpObject(this, faces[i], names[i])));
    }
  }
  return m_nodes;
}
