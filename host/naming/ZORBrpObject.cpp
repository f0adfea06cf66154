#include "ZORBrpObject.h"

#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORFace.h"

ZORBrpObject::ZORBrpObject(ZORBrpScope* scope, const ZORFace_var& face, ZORFaceName name)
    : m_scope(scope), m_face(face), m_name(std::move(name)) {}

ZORBrpObject::~ZORBrpObject() = default;

ZORBaseUnknown* ZORBrpObject::GetAssociatedObject(int index) { return index == 1 ? m_face.Get() : nullptr; }

ZORBrpGraph* ZORBrpObject::GetGraph() const { return m_scope ? m_scope->GetGraph() : nullptr; }

int ZORBrpObject::GetNodeType() const {
  return m_scope && m_scope->GetFeatureTag() == m_name.generator && !m_name.IsOfCopy() ? 0 : 1;
}

// Finds the nodes of this face in the present result of its maker. There are none if the maker is the node's
// own feature. If the node's own feature has copied the face, the maker in the source counts.
const ZORListPtrZORBrpObject* ZORBrpObject::GetParents() const {
  m_parents.RemoveAll();
  if (!GetGraph() || GetNodeType() == 0) return nullptr;
  const ZORFaceName source = m_name.InSource();
  const bool isCopiedHere = source.generator && m_scope->GetFeatureTag() == m_name.generator;
  const ZORFaceName& name = isCopiedHere ? source : m_name;
  ZORBrpGraph* const graph = isCopiedHere ? GetGraph()->FindSourceOf(m_scope->GetFeatureTag()) : GetGraph();
  ZORBrpScope* const maker = graph ? graph->FindScope(static_cast<unsigned int>(name.generator)) : nullptr;
  if (maker) maker->Follow(name, *graph, m_parents);
  return m_parents.Size() ? &m_parents : nullptr;
}
