/*
 * Keeps a selection of edges that lie between the faces of two groups of features, and finds them
 * again in a body. Make takes the groups and the name from a picked edge; the setters change the
 * groups later and may widen the name. A name without faces stands for all edges between the
 * groups, and FindIn branches on that. GetOwnBody combines just the operands and uses FindIn to
 * judge whether a combination has the edge. Groups and mode lie in attributes of the feature and
 * are read anew at each use.
 */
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

// Attributes of the feature: the two groups are lists of features, ResolutionMode and Orientation
// are integers, and NearestTo is a single feature.
constexpr const char* FirstGroup = "FirstOperand";
constexpr const char* SecondGroup = "SecondOperand";
constexpr const char* ResolutionMode = "ResolutionMode";
constexpr const char* NearestTo = "NearestTo";
constexpr const char* Orientation = "Orientation";

using SpecObjects = ZORListValZORISpecObject_var;

// The features that hold the shapes of the feature `operand`: its result if that has a shape, else all
// results that it makes.
std::vector<ZORISpecObject_var> ResultsOf(const ZORISpecObject_var& operand) {
  const ZORISpecObject_var shownResult = ZORMfBRepServices::GetResultOut(operand);
  // A scope shows that the result has a shape. Only without one are the single results collected,
  // so a feature that makes two results and shows none gives both.
  if (ZORMfGNServices::GetScope(shownResult, nullptr, 0)) return {shownResult};
  std::vector<ZORISpecObject_var> results;
  if (const ZORFeature* const feature = ZORFeature::Behind(operand))
    feature->ForEachResult([&](const ZORReference& made) { results.emplace_back(&made.Target()); });
  return results;
}

// An object without ZORIMechanicalProperties counts as active, a null one doesn't.
bool IsActive(const ZORISpecObject_var& operand) {
  const ZORIMechanicalProperties_var activity(operand);
  return operand && !(activity && activity->IsInactive());
}

// The faces that a group of features brings into the solid. All pieces of a face count as that face.
class GroupFaces {
 public:
  explicit GroupFaces(const SpecObjects& group) {
    for (const ZORISpecObject_var& operand : group) {
      for (const ZORISpecObject_var& result : ResultsOf(operand)) {
        const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(result, nullptr, 0));
        // An operand without a shape brings no faces, so no edge can match it.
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
  // Generator and key only, without anything that tells pieces apart. The set holds its own copies
  // and doesn't need the bodies after the constructor.
  std::set<std::pair<std::uint64_t, std::string>> m_faces;
};

// The middle is taken between the end points, not along the curve. The square orders edges just as
// the distance would. For an edge from (0,0,0) to (4,0,0) and the point (2,3,0), the middle is
// (2,0,0) and the answer 9.
double SquareDistanceToMiddle(const modeler::Vector& point, const ZORCell_var& edge) {
  const modeler::Edge& shape = static_cast<ZOREdge&>(*edge).GetShape();
  const modeler::Vector difference = (shape.start + shape.end) * 0.5 - point;
  return Dot(difference, difference);
}

// Leaves out inactive operands, sheets and empty results, so places in this list don't match
// places in the groups. The order of the operands is kept.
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
ZORBody_var CombineWithOthers(const std::vector<ZORBody_var>& solids, std::size_t first,
                              modeler::Operation operation) {
  ZORBody_var combinedBody = solids[first];
  // The order matters for Remove: with solids A, B, C and `first` 1, this gives (B - A) - C. The
  // loop stops once no shape is left, so the returned body may lack one.
  for (std::size_t i = 0; i < solids.size() && combinedBody->GetShape(); ++i) {
    if (i == first) continue;
    const modeler::BodyRef shape = CallModeler(combinedBody->GetFactory(), [&] {
      return modeler::Combine(combinedBody->GetShape(), solids[i]->GetShape(), operation);
    });
    combinedBody = ZORBody_var::Adopt(new ZORBody(combinedBody->GetFactory(), shape));
  }
  return combinedBody;
}

// A group with the feature that ZORIBRepAccess::GetInitialFeature gives for the face.
ZORListValZORISpecObject_var MakerGroupOf(const ZORBaseUnknown_var& face) {
  // A face without access or without maker gives an empty group.
  const ZORIBRepAccess_var access(face);
  ZORISpecObject_var maker;
  if (access) access->GetInitialFeature(maker.Receive());
  SpecObjects group;
  if (maker) group.Append(maker);
  return group;
}

// Finds the two groups of features between which the edge lies. The feature on which it was picked may tell
// them. Else each of the edge's two faces gives one group.
void FindOperands(ZORBRepAccess& edge, SpecObjects& first, SpecObjects& second) {
  ZORISpecObject_var selectingFeature;
  edge.GetSelectingFeature(selectingFeature.Receive());
  const ZORIMmrApplicativeOperands_var operandAccess(selectingFeature);
  // The answer counts only when both groups have features, since an edge between the groups needs
  // a face from each.
  if (operandAccess && Succeeded(operandAccess->GetIntersectedOperands_New(first, second, &edge)) &&
      first.Size() && second.Size()) {
    return;
  }
  ZORListValZORBaseUnknown_var faces;
  edge.GetInitialCells(faces);
  // Lists count from 1. The assignments also replace whatever the question above may have put into
  // the groups.
  first = MakerGroupOf(faces[1]);
  second = MakerGroupOf(faces[2]);
}

// The name by which the picked edge is found when only these operands are combined. The cuts of other
// features are missing then, so only neighbours that come from the operands count.
CellName NameBetween(ZORBRepAccess& edge, const SpecObjects& first, const SpecObjects& second) {
  // For an edge between A and B with neighbours from A and C, only those from A stay: C isn't
  // combined, so its faces couldn't be found there.
  const GroupFaces firstFaces(first), secondFaces(second);
  const CellName keptName = edge.GetNameToKeep();
  CellName name = keptName.WithAllPieces();
  std::ranges::copy_if(
      keptName.neighbours, std::back_inserter(name.neighbours),
      [&](const ZORFaceName& face) { return firstFaces.Has(face) || secondFaces.Has(face); });
  return name;
}

}  // namespace

HRESULT ZORMfIntersectionEdge::Make(ZORFeatureContainer& container, ZORBRepAccess* picked,
                                    ZORIMfBRep*& brep) {
  return ZORMfBRep::Make(
      container, "BRepIntersectionEdge",
      [&](ZORMfBRep& made) {
        auto& edge = static_cast<ZORMfIntersectionEdge&>(made);
        // Without a picked edge both groups stay empty until SetFirstOperand and SetSecondOperand
        // fill them.
        if (!picked) {
          edge.SetName({1, {}, 0});  // a name without faces means all edges between the groups
          return S_OK;
        }
        SpecObjects first, second;
        FindOperands(*picked, first, second);
        if (Failed(edge.SetGroup(FirstGroup, first)) || Failed(edge.SetGroup(SecondGroup, second)))
          return E_FAIL;
        // The name has to come after the groups, because SetGroup may replace it with the one
        // without faces.
        edge.SetName(NameBetween(*picked, first, second));
        return S_OK;
      },
      brep);
}

SpecObjects ZORMfIntersectionEdge::GetGroup(const char* attribute) const {
  const Attribute operandList(Feature(), attribute);
  SpecObjects features;
  for (int position = 1; position <= operandList.access->GetListSize(operandList.key); ++position) {
    ZORISpecObject_var feature;
    operandList.access->GetSpecObject(operandList.key, position, feature.Receive());
    features.Append(feature);
  }
  return features;
}

HRESULT ZORMfIntersectionEdge::SetGroup(const char* attribute, const SpecObjects& features) {
  const SpecObjects formerFeatures = GetGroup(attribute);
  // The same features in the same order change nothing, and the name stays as it is. Another order
  // counts as a change.
  if (std::ranges::equal(formerFeatures, features)) return S_OK;
  const Attribute operandList(Feature(), attribute);
  // Empties the list first, because the loop below adds the features one by one.
  operandList.access->UnsetValue(operandList.key);
  for (const ZORISpecObject_var& feature : features) {
    if (Failed(operandList.access->SetSpecObject(operandList.key, feature))) return E_FAIL;
  }
  // Reads the present results of the features. If a group changes from A to A and D, a picked face
  // of A is still found and the name stays; if it changes to D alone, the name is widened.
  const GroupFaces faces(features);
  const auto isOfGroup = [&](const ZORFaceName& face) { return faces.Has(face); };
  // When the picked edge has no face of this group, all edges between the groups are meant from now on.
  if (std::ranges::none_of(GetName().faces, isOfGroup)) SetName({1, {}, 0});
  return S_OK;
}

// Adds to the caller's list without clearing it; an empty group is a success, too.
HRESULT ZORMfIntersectionEdge::GetFirstOperand(SpecObjects& features) {
  features.Append(GetGroup(FirstGroup));
  return S_OK;
}
HRESULT ZORMfIntersectionEdge::GetSecondOperand(SpecObjects& features) {
  features.Append(GetGroup(SecondGroup));
  return S_OK;
}
HRESULT ZORMfIntersectionEdge::SetFirstOperand(const SpecObjects& features) {
  return SetGroup(FirstGroup, features);
}
HRESULT ZORMfIntersectionEdge::SetSecondOperand(const SpecObjects& features) {
  return SetGroup(SecondGroup, features);
}

HRESULT ZORMfIntersectionEdge::GetResolutionMode(ZORMfResolutionMode& mode, ZORISpecObject_var& feature) {
  const Attribute modeAttribute(Feature(), ResolutionMode);
  const Attribute nearestAttribute(Feature(), NearestTo);
  // A stored number other than Nearest reads as All.
  mode = modeAttribute.access->GetInteger(modeAttribute.key) == Nearest ? Nearest : All;
  return nearestAttribute.access->GetSpecObject(nearestAttribute.key, 0, feature.Receive());
}

HRESULT ZORMfIntersectionEdge::SetResolutionMode(ZORMfResolutionMode mode,
                                                 const ZORISpecObject_var& feature) {
  const Attribute modeAttribute(Feature(), ResolutionMode);
  const Attribute nearestAttribute(Feature(), NearestTo);
  // The mode is written first; if that fails, the feature stays untouched. A null feature clears
  // the stored one, so that no former choice remains.
  if (Failed(modeAttribute.access->SetInteger(modeAttribute.key, mode))) return E_FAIL;
  return feature ? nearestAttribute.access->SetSpecObject(nearestAttribute.key, feature)
                 : nearestAttribute.access->UnsetValue(nearestAttribute.key);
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
  // Selector 1 gives the first group and 2 the second. Other values, such as 0, give both, the
  // first group in front.
  if (selector != 2) features.Append(GetGroup(FirstGroup));
  if (selector != 1) features.Append(GetGroup(SecondGroup));
  return S_OK;
}

// Combines the operands. When their union lacks the edge, one of them may remove material: then
// each operand is tried as the solid that the others cut.
ZORBody_var ZORMfIntersectionEdge::GetOwnBody() const {
  SpecObjects operands = GetGroup(FirstGroup);
  operands.Append(GetGroup(SecondGroup));
  // A feature may stand in both groups. Left in twice, it would be cut by itself below and vanish.
  operands.RemoveDuplicates();
  const std::vector<ZORBody_var> solids = SolidsOf(operands);
  // A null handle means that no operand has a solid at the moment.
  if (solids.empty()) return {};
  const ZORBody_var joinedBody = CombineWithOthers(solids, 0, modeler::Operation::Add);
  if (!FindIn(*joinedBody).empty()) return joinedBody;
  for (std::size_t i = 0; i < solids.size(); ++i) {
    // Take a block A and a pocket tool B that ends flush with the top of A. The union is just A
    // and lacks the rim of the pocket, but A - B at place 0 has it. The first cut that has the
    // edge wins.
    const ZORBody_var cutBody = CombineWithOthers(solids, i, modeler::Operation::Remove);
    if (cutBody->GetShape() && !FindIn(*cutBody).empty()) return cutBody;
  }
  // No combination has the edge. The union still gives the caller a body, in which FindIn finds
  // nothing.
  return joinedBody;
}

std::vector<ZORCell_var> ZORMfIntersectionEdge::FindBetweenGroups(ZORBody& body) const {
  const GroupFaces firstFaces(GetGroup(FirstGroup)), secondFaces(GetGroup(SecondGroup));
  std::vector<ZORCell_var> edgesBetween;
  ZORListPtrZORCell edges;
  // Dimension 1 asks for the edges.
  body.GetCells(1, edges);
  for (ZORCell* edge : edges) {
    const auto& [start, end, left, right] = static_cast<ZOREdge*>(edge)->GetShape();
    // Which face is left and which is right depends on the edge's direction, so both ways count.
    // With one feature in both groups, edges between two of its own faces count as well.
    const bool isBetween =
        (firstFaces.Has(left) && secondFaces.Has(right)) || (firstFaces.Has(right) && secondFaces.Has(left));
    if (isBetween) edgesBetween.emplace_back(edge);
  }
  return edgesBetween;
}

std::vector<ZORCell_var> ZORMfIntersectionEdge::FindIn(ZORBody& body) const {
  std::vector<ZORCell_var> edges =
      GetName().faces.empty() ? FindBetweenGroups(body) : ZORMfBRep::FindIn(body);
  const Attribute mode(Feature(), ResolutionMode);
  // A single edge needs no choice, so it is returned even when the feature in NearestTo has lost
  // its shape.
  if (edges.size() < 2 || mode.access->GetInteger(mode.key) != Nearest) return edges;

  const Attribute nearestAttribute(Feature(), NearestTo);
  ZORISpecObject_var feature;
  nearestAttribute.access->GetSpecObject(nearestAttribute.key, 0, feature.Receive());
  const std::vector<ZORISpecObject_var> results = ResultsOf(feature);
  // When the feature makes several results, only the first one decides.
  const ZORBody_var nearBody =
      results.empty() ? nullptr
                      : ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(results.front(), nullptr, 0));
  if (!nearBody || !nearBody->GetShape()) return {};  // nobody can tell which edge is the nearest
  const modeler::Vector centre = modeler::Measure(*nearBody->GetShape()).centre;
  // At least two edges are left here, so there is a smallest one. On a tie the earlier edge wins:
  // squares of 9, 4 and 4 give the second edge.
  return {*std::ranges::min_element(
      edges, {}, [&](const ZORCell_var& edge) { return SquareDistanceToMiddle(centre, edge); })};
}
