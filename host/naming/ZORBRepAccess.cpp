/*
 * Makes selections of faces, edges and vertices that hold a name instead of the cell itself, and
 * answers questions about them by looking that name up. The ZORBRepDecode functions get the name
 * from a cell or node, and Make or MakeInBody ties it to a feature or to a body. Later calls get
 * from there to a body and a graph, and then search with FindIn or FollowInto, or list the makers
 * of the faces. As no cell is stored, one that the body lacks shows up as an empty result, not as
 * a stale pointer.
 */
#include "ZORBRepAccess.h"

#include <algorithm>

#include "CellLabel.h"
#include "ZORBRepDecode.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORDocument.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORIBorderREdge.h"
#include "ZORIFVertex.h"
#include "ZORIGeometricalElement.h"
#include "ZORIREdge.h"
#include "ZORIREdgeAccess.h"
#include "ZORIRSur.h"
#include "ZORMfBRep.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"
#include "ZORPathElement.h"

namespace {

// The kinds of selection differ in the interfaces that they offer. The name and the searching are
// in the base class.
class FaceAccess : public ZORBRepAccess, public ZORIRSur {
 public:
  FaceAccess(const CellName& name, ZORISpecObject* feature, const ZORBody_var& body)
      : ZORBRepAccess(name, feature, body) {}
};

class EdgeAccess : public ZORBRepAccess, public ZORIREdge, public ZORIREdgeAccess {
 public:
  EdgeAccess(const CellName& name, ZORISpecObject* feature, const ZORBody_var& body)
      : ZORBRepAccess(name, feature, body) {}

  // First and second follow the order in the name, which CellName::Of sorts by text. They do not
  // tell the left face from the right one.
  HRESULT GetFirstFace(ZORIBRepAccess*& face) override { return HandOutFace(0, face); }
  HRESULT GetSecondFace(ZORIBRepAccess*& face) override { return HandOutFace(1, face); }
  ZORBoolean IsAnIntersection(int) override {
    // Both faces exist, as MakeOfKind makes this class only for names with two. Generators 5 and 8
    // give true, 5 and 5 give false: then one feature made both faces.
    return GetName().faces[0].generator != GetName().faces[1].generator;
  }

 private:
  HRESULT HandOutFace(std::size_t index, ZORIBRepAccess*& face) const {
    ZORIBRepAccess_var found = FaceAt(index);
    return HandOut(found, face);
  }
};

// An edge with a face on one side only, so its name has a single face.
class BorderEdgeAccess : public ZORBRepAccess, public ZORIBorderREdge, public ZORIREdgeAccess {
 public:
  BorderEdgeAccess(const CellName& name, ZORISpecObject* feature, const ZORBody_var& body)
      : ZORBRepAccess(name, feature, body) {}
};

class VertexAccess : public ZORBRepAccess, public ZORIFVertex {
 public:
  VertexAccess(const CellName& name, ZORISpecObject* feature, const ZORBody_var& body)
      : ZORBRepAccess(name, feature, body) {}
};

// Hands out the feature with a reference for the caller. `found` stays as it is.
template <class Feature>
HRESULT HandOutFeature(const Feature& found, ZORISpecObject*& feature) {
  ZORISpecObject_var copy = found;
  return HandOut(copy, feature);
}

}  // namespace

ZORBRepAccess::ZORBRepAccess(CellName name, ZORISpecObject* feature, const ZORBody_var& body)
    : ZORImplementation(fct_FindMetaObject("ZORBRepAccessImpl")),
      m_name(std::move(name)),
      m_feature(feature),
      m_body(body) {}

// Makes a selection of the kind that the name tells; null when the name has no faces. `of` stands for two
// arguments of the constructor, the feature and the body. One of them is null.
template <class... Of>
ZORBaseUnknown_var ZORBRepAccess::MakeOfKind(const CellName& name, const Of&... of) {
  if (name.faces.empty()) return {};
  // Stays null for an edge name with more than two faces, as no line below matches it.
  ZORImplementation* access = nullptr;
  if (name.dimension == 2) access = new FaceAccess(name, of...);
  if (name.dimension == 1 && name.faces.size() == 2) access = new EdgeAccess(name, of...);
  if (name.dimension == 1 && name.faces.size() == 1) access = new BorderEdgeAccess(name, of...);
  if (name.dimension == 0) access = new VertexAccess(name, of...);
  return ZORBaseUnknown_var::Adopt(access);
}

ZORBaseUnknown_var ZORBRepAccess::Make(const CellName& name, ZORISpecObject* feature) {
  return feature ? MakeOfKind(name, feature, ZORBody_var()) : ZORBaseUnknown_var();
}

ZORBaseUnknown_var ZORBRepAccess::MakeInBody(const CellName& name, const ZORBody_var& body) {
  return body ? MakeOfKind(name, static_cast<ZORISpecObject*>(nullptr), body) : ZORBaseUnknown_var();
}

// The face gets the same feature or body as this selection, so its name is looked up in the same
// place. `index` must be less than the number of faces in the name.
ZORBaseUnknown_var ZORBRepAccess::FaceAt(std::size_t index) const {
  const CellName face{2, {m_name.faces[index]}, 0};
  return m_body ? MakeInBody(face, m_body) : Make(face, ZORISpecObject_var(m_feature.Get()));
}

ZORBrpScope* ZORBRepAccess::GetSelectingScope() {
  return ZORMfGNServices::GetScope(m_feature.Get(), nullptr, 0);
}

ZORBody_var ZORBRepAccess::GetBody() {
  // A selection made in a body stays with that body. With a feature, the body is looked up at each
  // call, so nothing here has to be renewed when the feature gets another result.
  return m_body ? m_body : ZORMfGNServices::GetBody(GetSelectingScope());
}

CellName ZORBRepAccess::GetNameToKeep() {
  const ZORBody_var body = GetBody();
  // Neighbours can only be read from a shape. Without one, the name is kept as it is.
  return body && body->GetShape() ? m_name.WithNeighbours(*body) : m_name;
}

HRESULT ZORBRepAccess::GetCells(ZORListValZORBaseUnknown_var& cells) {
  // A missing body and a lost cell both leave the list as it was and still give S_OK, so callers
  // must look at the list itself.
  if (const ZORBody_var body = GetBody()) {
    for (const ZORCell_var& cell : m_name.FindIn(*body)) cells.Append(cell);
  }
  return S_OK;
}

HRESULT ZORBRepAccess::GetFollowedBRepAccesses(const ZORISpecObject_var& feature,
                                               ZORListPtrZORIBRepAccess& accesses, int) {
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
  if (!body) return S_FALSE;
  // The graph tells FollowInto where the name comes from. If the feature lies in another graph,
  // copies or sources of the faces are taken instead of equal names, which would mean other faces
  // there.
  for (const ZORCell_var& cell : m_name.FollowInto(*body, GetGraph())) {
    // The cell is named anew in the body where it was found, since the old name may belong to
    // another graph. A cell that cannot be named gives null and is skipped.
    ZORIBRepAccess_var access = Make(CellName::Of(*cell, *body), feature);
    // Detach leaves the reference with the pointer in the list, so the caller has to release it.
    if (access) accesses.Append(access.Detach());
  }
  return S_OK;
}

HRESULT ZORBRepAccess::GetInitialCells(ZORListValZORBaseUnknown_var& accesses) {
  // A face stands for itself. An edge or vertex is traced back to the faces that meet in it.
  if (m_name.dimension == 2) {
    accesses.Append(static_cast<ZORIBRepAccess*>(this));
    return S_OK;
  }
  for (std::size_t i = 0; i < m_name.faces.size(); ++i) accesses.Append(FaceAt(i));
  return S_OK;
}

const ZORBrpGraph* ZORBRepAccess::GetGraph() const {
  // The graph to which the name belongs. When it is null, MakersOf gives an empty list, and
  // FollowInto takes the name as one from the graph of the body that it searches.
  return m_body ? m_body->GetFactory()->GetGraph() : ZORBrpGraph::Of(m_feature.Get());
}

std::vector<ZORISpecObject_var> ZORBRepAccess::GetMakers() const { return MakersOf(m_name, GetGraph()); }

// Hands out the feature that made the cell's faces. When several such features are left, or none, it is the
// feature on whose result the cell was selected.
HRESULT ZORBRepAccess::GetInitialFeature_New(ZORISpecObject*& feature) {
  const std::vector<ZORISpecObject_var> makers = GetMakers();
  // An edge between a face of feature A and one of feature B has two makers, so neither is handed
  // out.
  return makers.size() == 1 ? HandOutFeature(makers.front(), feature) : GetSelectingFeature(feature);
}

// Like GetInitialFeature_New, but counts owners instead of makers. If A and B both belong to P,
// the result is P, where the other method sees two makers and falls back to the selecting feature.
HRESULT ZORBRepAccess::GetInitialFeature(ZORISpecObject*& feature) {
  std::vector<ZORISpecObject_var> specifications;
  for (const ZORISpecObject_var& maker : GetMakers()) {
    const ZORISpecObject_var owner = ZORMfBRepServices::GetMasterFeature(maker, ZORMfMasterType_Owner);
    // A maker without an owner stands for itself.
    const ZORISpecObject_var& specification = owner ? owner : maker;
    if (std::ranges::find(specifications, specification) == specifications.end()) {
      specifications.push_back(specification);
    }
  }
  return specifications.size() == 1 ? HandOutFeature(specifications.front(), feature)
                                    : GetSelectingFeature(feature);
}

// Hands out the feature that made or changed the cell last. For each of the cell's faces this is the feature
// with the oldest result that has the face as it is now. Of these, the latest counts.
HRESULT ZORBRepAccess::GetLastFeature(ZORISpecObject*& feature) {
  feature = nullptr;
  const ZORBrpScope* const scope = GetSelectingScope();
  ZORListPtrZORBrpObject nodes;
  // Without a selecting scope this adds no nodes. The loop is then skipped and S_FALSE returned
  // before `scope` is used, so the check in GetNodes covers this method, too.
  GetNodes(nodes);
  const ZORBrpScope* lastScope = nullptr;
  for (ZORBrpObject* node : nodes) {
    const auto* face = dynamic_cast<ZORFace*>(node->GetAssociatedObject(1));
    const ZORBrpScope* scopeThatChangedFace = scope->GetGraph()->FindOldestScopeWith(*face->GetShape());
    // A higher element number counts as later: faces last changed in scopes 3 and 7 give scope 7.
    if (scopeThatChangedFace &&
        (!lastScope || scopeThatChangedFace->GetElementNumber() > lastScope->GetElementNumber()))
      lastScope = scopeThatChangedFace;
  }
  if (!lastScope) return S_FALSE;
  return HandOutFeature(scope->GetGraph()->GetDocument().FindFeature(lastScope->GetFeatureTag()), feature);
}

HRESULT ZORBRepAccess::GetNamingReference(ZORNamingReference*& reference) {
  // With `false`, the label of an edge or face gets the kind "REdge" or "RSur" instead of the one
  // that stands for all pieces. The caller takes over the reference.
  reference = LabelOf(m_name, GetGraph(), false).Detach();
  return S_OK;
}

HRESULT ZORBRepAccess::GetNodes(ZORListPtrZORBrpObject& nodes) {
  ZORBrpScope* const scope = GetSelectingScope();
  if (!scope) return S_FALSE;
  // The name is followed within the scope's own graph, so it is not treated as a name from another
  // document.
  for (const ZORFaceName& face : m_name.faces) scope->Follow(face, *scope->GetGraph(), nodes);
  return S_OK;
}

HRESULT ZORBRepAccess::GetSelectingFeature(ZORISpecObject*& feature) {
  return HandOutFeature(m_feature.Get(), feature);
}

HRESULT ZORBRepAccess::GetSupportFeatures(ZORListValZORBaseUnknown_var& features) {
  const ZORBaseUnknown_var support = m_feature;
  if (support) features.Append(support);
  for (const ZORISpecObject_var& maker : GetMakers()) {
    // MakersOf lists each maker once, so only the support, which is already in the list, can come
    // up twice.
    if (!(maker == support)) features.Append(maker);
  }
  return S_OK;
}

ZORBoolean ZORBRepAccess::HasSameLabel(ZORIBRepAccess* other, int) {
  const auto* access = dynamic_cast<ZORBRepAccess*>(other);
  // Equality of names leaves out the neighbours, so a kept name still matches the plain one. The
  // features or bodies of the two selections are not compared. A null `other` or another
  // implementation gives false.
  return access && access->m_name == m_name;
}

ZORBoolean ZORBRepAccess::IsInScopeOf(const ZORISpecObject_var& feature) {
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
  // Copies of the faces count as well, and neighbours are ignored.
  return body && !m_name.FollowInto(*body, GetGraph()).empty();
}

ZORBoolean ZORBRepAccess::IsSupportValid(ZORBaseUnknown* support, int) {
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(support, nullptr, 0));
  // Stricter than IsInScopeOf: the name is taken as one from the support's own graph, and
  // neighbours count if it has them.
  return body && !m_name.FindIn(*body).empty();
}

HRESULT ZORBRepAccess::Featurize(int mode, ZORBaseUnknown* support, unsigned long options,
                                 ZORIMfBRep*& brep) {
  brep = nullptr;
  // The support decides in which container the new feature goes. The selecting feature is only
  // used when there is no support. If neither leads to a container, the result is E_FAIL and
  // `brep` stays null.
  const ZORISpecObject_var place(support ? support : static_cast<ZORBaseUnknown*>(m_feature.Get()));
  ZORIContainer_var container;
  if (place) place->GetFeatContainer(container.Receive());
  return container ? ZORMfBRep::Make(*container, *this, mode, support, options, brep) : E_FAIL;
}

HRESULT ZORBRepAccess::GetPath(ZORPathElement*& path) {
  path = nullptr;
  const ZORIPathAccess_var feature(m_feature.Get());
  if (!feature || Failed(feature->GetPath(path))) return E_FAIL;
  // The path leads to the selecting feature first, and the selection itself is added as its last
  // element.
  return path->AddChildElement(static_cast<ZORIBRepAccess*>(this), nullptr);
}

ZORBaseUnknown_var ZORBRepDecode(ZORIContainer*, ZORCell* cell, ZORBody* body, int, int) {
  if (!cell || !body) return {};
  ZORBrpGraph* const graph = body->GetFactory()->GetGraph();
  // The scope leads from the body to the feature whose result it is. A body without graph or scope
  // has no such feature, so the selection is tied to the body itself.
  ZORBrpScope* const scope = graph ? graph->FindScopeAssociatedTo(body) : nullptr;
  if (!scope) return ZORBRepDecodeCellInBody(cell, body);
  return ZORBRepAccess::Make(CellName::Of(*cell, *body),
                             graph->GetDocument().FindFeature(scope->GetFeatureTag()).Get());
}

ZORBaseUnknown_var ZORBRepDecode(ZORCell* cell, ZORIGeometricalElement* geometry) {
  const ZORISpecObject_var feature(geometry);
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
  if (!cell || !body) return {};
  // A cell that does not belong to this feature's body gets a name without faces, and Make then
  // returns null.
  return ZORBRepAccess::Make(CellName::Of(*cell, *body), feature.Get());
}

ZORBaseUnknown_var ZORBRepDecode(ZORBrpObject* node, ZORBrpScope* scope) {
  if (!node || !scope) return {};
  const ZORISpecObject_var feature = scope->GetGraph()->GetDocument().FindFeature(scope->GetFeatureTag());
  // A node already carries the name of its face, so neither a cell nor a body is needed. The
  // selection is always a face, without number or neighbours.
  return ZORBRepAccess::Make({2, {node->GetName()}, 0}, feature.Get());
}

ZORBaseUnknown_var ZORBRepDecodeCellInBody(ZORCell* cell, ZORBody* body) {
  return cell && body ? ZORBRepAccess::MakeInBody(CellName::Of(*cell, *body), ZORBody_var(body))
                      : ZORBaseUnknown_var();
}
