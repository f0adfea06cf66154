#include "ZORMfIntersectionEdge.h"

#include <algorithm>
#include <set>

#include "Attribute.h"
#include "ModelerCall.h"
#include "ZORBRepAccess.h"
#include "ZORBody.h"
#include "ZOREdge.h"
#include "ZORGeoFactory.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMmrApplicativeOperands.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"

ZOR_REGISTER_BOA(ZORIMfBRep, ZORMfIntersectionEdge)
ZOR_REGISTER_BOA(ZORIMfIntersectionEdge, ZORMfIntersectionEdge)

namespace {

constexpr const char* First = "FirstOperand";
constexpr const char* Second = "SecondOperand";
constexpr const char* Mode = "ResolutionMode";
constexpr const char* NearestTo = "NearestTo";
constexpr const char* Orientation = "Orientation";

using SpecObjects = ZORListValZORISpecObject_var;

// The feature that shows a shape, or those that hold the shapes that it makes.
std::vector<ZORISpecObject_var> ResultsOf(const ZORISpecObject_var& operand) {
  const ZORISpecObject_var shown = ZORMfBRepServices::GetResultOut(operand);
  if (ZORMfGNServices::GetScope(shown, nullptr, 0)) return {shown};
  std::vector<ZORISpecObject_var> results;
  if (const ZORFeature* const feature = ZORFeature::Behind(operand))
    feature->ForEachResult([&](const ZORReference& made) { results.emplace_back(&made.Target()); });
  return results;
}

bool IsActive(const ZORISpecObject_var& operand) {
  const ZORIMechanicalProperties_var activity(operand);
  return operand && !(activity && activity->IsInactive());
}

// The faces that the group brings into the solid, without their pieces.
class FacesOf {
 public:
  explicit FacesOf(const SpecObjects& group) {
    for (const ZORISpecObject_var& operand : group) {
      for (const ZORISpecObject_var& result : ResultsOf(operand)) {
        const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0));
        if (!body || !body->GetShape()) continue;
        for (const ZORFaceName& face : body->GetFaceNames()) m_faces.emplace(face.generator, face.key);
      }
    }
  }
  bool Has(const ZORFaceName& face) const { return m_faces.contains({face.generator, face.key}); }
  bool Has(const modeler::FaceRef& face) const {
    return face && face->origin && m_faces.contains({face->origin->generator, face->origin->key});
  }

 private:
  std::set<std::pair<std::uint64_t, std::string>> m_faces;
};

double DistanceTo(const modeler::Vector& point, const ZORCell_var& edge) {
  const modeler::Edge& shape = static_cast<ZOREdge&>(*edge).GetShape();
  const modeler::Vector way = (shape.start + shape.end) * 0.5 - point;
  return Dot(way, way);
}

std::vector<ZORBody_var> SolidsOf(const SpecObjects& operands) {
  std::vector<ZORBody_var> solids;
  for (const ZORISpecObject_var& operand : operands) {
    if (!IsActive(operand)) continue;
    for (const ZORISpecObject_var& result : ResultsOf(operand)) {
      const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0));
      if (body && body->GetShape() && body->GetShape()->solid) solids.push_back(body);
    }
  }
  return solids;
}

// Combines the solid at the place `first` with each of the others.
ZORBody_var Combine(const std::vector<ZORBody_var>& solids, std::size_t first, modeler::Operation operation) {
  ZORBody_var all = solids[first];
  for (std::size_t i = 0; i < solids.size() && all->GetShape(); ++i) {
    if (i == first) continue;
    const modeler::BodyRef shape = CallModeler(all->GetFactory(), [&] {
      return modeler::Combine(all->GetShape(), solids[i]->GetShape(), operation);
    });
    all = ZORBody_var::Adopt(new ZORBody(all->GetFactory(), shape));
  }
  return all;
}

ZORListValZORISpecObject_var MakerOf(const ZORBaseUnknown_var& face) {
  const ZORIBRepAccess_var access(face);
  ZORISpecObject_var maker;
  if (access) access->GetInitialFeature(maker.Receive());
  SpecObjects group;
  if (maker) group.Append(maker);
  return group;
}

void FindOperands(ZORBRepAccess& edge, SpecObjects& first, SpecObjects& second) {
  ZORISpecObject_var place;
  edge.GetSelectingFeature(place.Receive());
  const ZORIMmrApplicativeOperands_var known(place);
  if (known && Succeeded(known->GetIntersectedOperands_New(first, second, &edge)) && first.Size() &&
      second.Size()) {
    return;
  }
  ZORListValZORBaseUnknown_var faces;
  edge.GetInitialCells(faces);
  first = MakerOf(faces[1]);
  second = MakerOf(faces[2]);
}

// The edge is looked for among these operands alone, where what other cuts have left in pieces is whole.
CellName NameBetween(ZORBRepAccess& edge, const SpecObjects& first, const SpecObjects& second) {
  const FacesOf ofFirst(first), ofSecond(second);
  const CellName kept = edge.GetNameToKeep();
  CellName name = kept.WithAllPieces();
  std::ranges::copy_if(kept.neighbours, std::back_inserter(name.neighbours),
                       [&](const ZORFaceName& face) { return ofFirst.Has(face) || ofSecond.Has(face); });
  return name;
}

}  // namespace

HRESULT ZORMfIntersectionEdge::Make(ZORFeatureContainer& container, ZORBRepAccess* picked,
                                    ZORIMfBRep*& brep) {
  return ZORMfBRep::Make(
      container, "BRepIntersectionEdge",
      [&](ZORMfBRep& made) {
        auto& edge = static_cast<ZORMfIntersectionEdge&>(made);
        if (!picked) {
          edge.SetName({1, {}, 0});
          return S_OK;
        }
        SpecObjects first, second;
        FindOperands(*picked, first, second);
        if (Failed(edge.SetGroup(First, first)) || Failed(edge.SetGroup(Second, second))) return E_FAIL;
        edge.SetName(NameBetween(*picked, first, second));
        return S_OK;
      },
      brep);
}

SpecObjects ZORMfIntersectionEdge::GetGroup(const char* attribute) const {
  const Attribute held(Feature(), attribute);
  SpecObjects features;
  for (int position = 1; position <= held.access->GetListSize(held.key); ++position) {
    ZORISpecObject_var feature;
    held.access->GetSpecObject(held.key, position, feature.Receive());
    features.Append(feature);
  }
  return features;
}

HRESULT ZORMfIntersectionEdge::SetGroup(const char* attribute, const SpecObjects& features) {
  const SpecObjects before = GetGroup(attribute);
  if (std::ranges::equal(before, features)) return S_OK;
  const Attribute held(Feature(), attribute);
  held.access->UnsetValue(held.key);
  for (const ZORISpecObject_var& feature : features) {
    if (Failed(held.access->SetSpecObject(held.key, feature))) return E_FAIL;
  }
  const FacesOf faces(features);
  const auto isThere = [&](const ZORFaceName& face) { return faces.Has(face); };
  if (std::ranges::none_of(GetName().faces, isThere)) SetName({1, {}, 0});
  return S_OK;
}

HRESULT ZORMfIntersectionEdge::GetFirstOperand(SpecObjects& features) {
  features.Append(GetGroup(First));
  return S_OK;
}
HRESULT ZORMfIntersectionEdge::GetSecondOperand(SpecObjects& features) {
  features.Append(GetGroup(Second));
  return S_OK;
}
HRESULT ZORMfIntersectionEdge::SetFirstOperand(const SpecObjects& features) {
  return SetGroup(First, features);
}
HRESULT ZORMfIntersectionEdge::SetSecondOperand(const SpecObjects& features) {
  return SetGroup(Second, features);
}

HRESULT ZORMfIntersectionEdge::GetResolutionMode(ZORMfResolutionMode& mode, ZORISpecObject_var& feature) {
  const Attribute kept(Feature(), Mode);
  const Attribute nearest(Feature(), NearestTo);
  mode = kept.access->GetInteger(kept.key) == Nearest ? Nearest : All;
  return nearest.access->GetSpecObject(nearest.key, 0, feature.Receive());
}

HRESULT ZORMfIntersectionEdge::SetResolutionMode(ZORMfResolutionMode mode,
                                                 const ZORISpecObject_var& feature) {
  const Attribute kept(Feature(), Mode);
  const Attribute nearest(Feature(), NearestTo);
  if (Failed(kept.access->SetInteger(kept.key, mode))) return E_FAIL;
  return feature ? nearest.access->SetSpecObject(nearest.key, feature)
                 : nearest.access->UnsetValue(nearest.key);
}

int ZORMfIntersectionEdge::GetOrientation() const {
  const Attribute orientation(Feature(), Orientation);
  return orientation.access->GetInteger(orientation.key);
}
void ZORMfIntersectionEdge::SetOrientation(int value) {
  const Attribute orientation(Feature(), Orientation);
  orientation.access->SetInteger(orientation.key, value);
}

HRESULT ZORMfIntersectionEdge::GetAllInit(int selector, SpecObjects& features) {
  if (selector != 2) features.Append(GetGroup(First));
  if (selector != 1) features.Append(GetGroup(Second));
  return S_OK;
}

// What the operands make together. Where one of them removes material, their union lacks the edge.
ZORBody_var ZORMfIntersectionEdge::GetOwnBody() const {
  SpecObjects operands = GetGroup(First);
  operands.Append(GetGroup(Second));
  operands.RemoveDuplicates();
  const std::vector<ZORBody_var> solids = SolidsOf(operands);
  if (solids.empty()) return {};
  const ZORBody_var joined = Combine(solids, 0, modeler::Operation::Add);
  if (!FindIn(*joined).empty()) return joined;
  for (std::size_t i = 0; i < solids.size(); ++i) {
    const ZORBody_var cut = Combine(solids, i, modeler::Operation::Remove);
    if (cut->GetShape() && !FindIn(*cut).empty()) return cut;
  }
  return joined;
}

std::vector<ZORCell_var> ZORMfIntersectionEdge::FindBetweenGroups(ZORBody& body) const {
  const FacesOf first(GetGroup(First)), second(GetGroup(Second));
  std::vector<ZORCell_var> found;
  ZORListPtrZORCell edges;
  body.GetCells(1, edges);
  for (ZORCell* edge : edges) {
    const auto& [start, end, left, right] = static_cast<ZOREdge*>(edge)->GetShape();
    const bool lies = (first.Has(left) && second.Has(right)) || (first.Has(right) && second.Has(left));
    if (lies) found.emplace_back(edge);
  }
  return found;
}

std::vector<ZORCell_var> ZORMfIntersectionEdge::FindIn(ZORBody& body) const {
  std::vector<ZORCell_var> found =
      GetName().faces.empty() ? FindBetweenGroups(body) : ZORMfBRep::FindIn(body);
  const Attribute mode(Feature(), Mode);
  if (found.size() < 2 || mode.access->GetInteger(mode.key) != Nearest) return found;

  const Attribute nearest(Feature(), NearestTo);
  ZORISpecObject_var feature;
  nearest.access->GetSpecObject(nearest.key, 0, feature.Receive());
  const std::vector<ZORISpecObject_var> results = ResultsOf(feature);
  const ZORBody_var near =
      results.empty() ? nullptr
                      : ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(results.front(), nullptr, 0));
  if (!near || !near->GetShape()) return {};  // nobody can tell which one it is
  const modeler::Vector centre = modeler::Measure(*near->GetShape()).centre;
  return {*std::ranges::min_element(found, {},
                                    [&](const ZORCell_var& edge) { return DistanceTo(centre, edge); })};
}
