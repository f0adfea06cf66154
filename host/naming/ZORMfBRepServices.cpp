#include "ZORMfBRepServices.h"

#include <algorithm>

#include "CellLabel.h"
#include "ModelerCall.h"
#include "ZORBRepAccess.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORCell.h"
#include "ZORDocument.h"
#include "ZORFeature.h"
#include "ZORFeatureContainer.h"
#include "ZORGeoFactory.h"
#include "ZORIBRepAccess.h"
#include "ZORIMechanicalTool.h"
#include "ZORIMfBRep.h"
#include "ZORIMfIntersectionEdge.h"
#include "ZORINamingContext.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORMathTransformation.h"
#include "ZORMfGNServices.h"

namespace {

ZORBody_var BodyOf(const ZORISpecObject_var& feature) {
  return ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
}

std::vector<ZORBody_var> BodiesOf(const ZORListValZORISpecObject_var& copies) {
  std::vector<ZORBody_var> bodies;
  for (const ZORISpecObject_var& copy : copies) bodies.push_back(BodyOf(copy));
  std::erase_if(bodies, [](const ZORBody_var& body) { return !body; });
  return bodies;
}

// The body of the copy, then those of the results beside it, as they were copied together.
std::vector<ZORBody_var> BodiesCopiedWith(const ZORISpecObject_var& copy) {
  ZORISpecObject_var father;
  ZORListValZORISpecObject_var copies, results;
  copies.Append(copy);
  copy->GetFather(father.Receive());
  if (father) father->ListComponents(results);
  for (const ZORISpecObject_var& result : results) {
    if (!(result == copy)) copies.Append(result);
  }
  return BodiesOf(copies);
}

// Gives the face the name that it has in one of the copies. False when none of them has the face.
bool RenameToCopy(ZORFaceName& face, const std::vector<ZORBody_var>& copies) {
  return std::ranges::any_of(copies, [&](const ZORBody_var& body) {
    const std::vector<ZORFaceName>& names = body->GetFaceNames();
    const auto nameInCopy = std::ranges::find_if(
        names, [&](const ZORFaceName& name) { return name.IsOfCopy() && name.InSource().Resolves(face); });
    if (nameInCopy == names.end()) return false;
    face = {nameInCopy->generator, nameInCopy->key, face.piece};
    return true;
  });
}

// The name of the cells that the selection means. A selection of the nearest of several edges keeps a name
// that fits all of them. So the name gets the neighbours of the nearest edge.
CellName NameOfMeantCells(ZORIMfBRep* selection) {
  CellName name = CellName::ReadFrom(selection);
  ZORIMfIntersectionEdge::ZORMfResolutionMode mode = ZORIMfIntersectionEdge::All;
  ZORISpecObject_var feature;
  if (const ZORIMfIntersectionEdge_var edge(selection); edge) edge->GetResolutionMode(mode, feature);
  if (mode != ZORIMfIntersectionEdge::Nearest) return name;
  ZORListValZORBaseUnknown_var pieces;
  selection->GetBRepAccesses({}, pieces);
  const ZORIBRepAccess_var piece(pieces.Size() == 1 ? pieces[1] : nullptr);
  auto* const nearestPiece = dynamic_cast<ZORBRepAccess*>(piece.Get());
  const CellName keptName = nearestPiece ? nearestPiece->GetNameToKeep() : name;
  if (!keptName.neighbours.empty()) name.neighbours = keptName.neighbours;
  return name;
}

}  // namespace

// An edge between two copied results may not exist yet, as these haven't been combined. Then the answer has
// the name by which the edge is found in the combined result.
ZORBaseUnknown_var ZORMfBRepServices::FindCorrespBRepInCopy(const ZORISpecObject_var&,
                                                            const ZORISpecObject_var& copy,
                                                            ZORIBRepAccess* access) {
  if (!copy || !access) return {};
  if (const auto* const selection = dynamic_cast<ZORBRepAccess*>(access)) {
    CellName name = selection->GetName();
    const std::vector<ZORBody_var> copies = BodiesCopiedWith(copy);
    if (std::ranges::all_of(name.faces, [&](ZORFaceName& face) { return RenameToCopy(face, copies); })) {
      const ZORBody_var body = BodyOf(copy);
      const std::vector<ZORCell_var> cells = body ? name.FindIn(*body) : std::vector<ZORCell_var>();
      return ZORBRepAccess::Make(cells.empty() ? name : CellName::Of(*cells[0], *body), copy);
    }
  }
  // The result of `copy` may also have the selected cell itself, or a cell from which that one was copied.
  ZORListPtrZORIBRepAccess followedAccesses;
  access->GetFollowedBRepAccesses(copy, followedAccesses, 0);
  ZORBaseUnknown_var firstAccess = followedAccesses[1];
  for (ZORIBRepAccess* followedAccess : followedAccesses) followedAccess->Release();
  return firstAccess;
}

ZORBaseUnknown_var ZORMfBRepServices::FindCorrespBRepInCopy(ZORIMfBRep* selection,
                                                            const ZORListValZORISpecObject_var& copies,
                                                            const ZORBaseUnknown_Associations& remade) {
  const ZORBrpGraph* const graph = ZORBrpGraph::Of(selection);
  if (!graph || !copies.Size()) return {};
  const std::vector<ZORBody_var> bodies = BodiesOf(copies);
  const auto rename = [&](ZORFaceName& face) {
    const ZORISpecObject_var maker =
        graph->GetDocument().FindFeature(static_cast<unsigned int>(face.generator));
    const ZORFeature* const newMaker = ZORFeature::Behind(remade.IsAssociatedTo(maker));
    if (!newMaker) return RenameToCopy(face, bodies);
    face.generator = newMaker->GetIdentifier();
    return true;
  };
  CellName name = NameOfMeantCells(selection);
  if (!std::ranges::all_of(name.faces, rename)) return {};
  std::erase_if(name.neighbours, [&](ZORFaceName& face) { return !rename(face); });
  const auto copyWithSelection = std::ranges::find_if(copies, [&](const ZORISpecObject_var& copy) {
    const ZORBody_var body = BodyOf(copy);
    return body && body->GetShape() && !name.FindIn(*body).empty();
  });
  return ZORBRepAccess::Make(name, copyWithSelection == copies.end() ? copies[1] : *copyWithSelection);
}

ZORListValZORISpecObject_var ZORMfBRepServices::ListMakers(ZORIMfBRep* selection) {
  CellName name = NameOfMeantCells(selection);
  name.faces.insert(name.faces.end(), name.neighbours.begin(), name.neighbours.end());
  ZORListValZORISpecObject_var makers;
  for (const ZORISpecObject_var& maker : MakersOf(name, ZORBrpGraph::Of(selection))) makers.Append(maker);
  return makers;
}

ZORISpecObject_var ZORMfBRepServices::FindFeature(ZORINamingContext* context, unsigned int number, int, int) {
  const ZORFeatureContainer* container = ZORFeatureContainer::Behind(context);
  return container ? container->Find(number) : nullptr;
}

// Kept selections lie in the same container as all features of their part.
ZORIContainer_var ZORMfBRepServices::GetBRepContainer(const ZORISpecObject_var& feature) {
  return GetSpecContainer(feature);
}

ZORIContainer_var ZORMfBRepServices::GetSpecContainer(ZORBaseUnknown* object) {
  const ZORISpecObject_var feature(object);
  ZORIContainer_var container;
  if (feature) feature->GetFeatContainer(container.Receive());
  return container;
}

short ZORMfBRepServices::GetDimension(const ZORISpecObject_var& feature) {
  const ZORBody_var body = ZORMfGNServices::GetBody(ZORMfGNServices::GetScope(feature, nullptr, 0));
  if (!body || !body->GetShape()) return -1;
  return body->GetShape()->solid ? 3 : 2;
}

ZORGeoFactory_var ZORMfBRepServices::GetGeoFactory(const ZORISpecObject_var& feature) {
  const ZORBrpGraph* graph = ZORBrpGraph::Of(feature);
  return graph ? graph->GetFactory() : ZORGeoFactory_var();
}

// The maker of a result holds it in an attribute of quality sp_OUT, or points at it from there.
ZORISpecObject_var ZORMfBRepServices::GetMasterFeature(ZORISpecObject* feature, ZORMfMasterType) {
  const ZORFeature* const result = ZORFeature::Behind(feature);
  const ZORReference* pointing = result ? result->GetFirstPointing() : nullptr;
  for (; pointing; pointing = pointing->Next()) {
    ZORFeature& owner = pointing->Owner();
    if (&owner != result && owner.GetQuality(pointing->OwnerSlot()) == sp_OUT) return &owner;
  }
  return {};
}

ZORISpecObject_var ZORMfBRepServices::GetPart(ZORBaseUnknown* feature) {
  const ZORDocument* document = ZORSpecGetObjectDocument(feature);
  return document ? document->GetPart() : ZORISpecObject_var();
}

ZORISpecObject_var ZORMfBRepServices::GetResultOut(ZORBaseUnknown* object) {
  if (const ZORIMechanicalTool_var tool(object); tool) {
    ZORISpecObject_var lastFeature;
    tool->GetCurrentFeature(lastFeature.Receive());
    return lastFeature ? GetResultOut(lastFeature) : lastFeature;
  }
  const ZORIShapeInOutAccess_var access(object);
  ZORISpecObject_var result;
  if (access) access->GetResultOut(result.Receive());
  return result ? result : ZORISpecObject_var(object);
}

void ZORMfBRepServices::InternalMoveGeomElem(const ZORISpecObject_var& element,
                                             const ZORMathTransformation& transformation) {
  ZORBrpScope* const scope = ZORMfGNServices::GetScope(element, nullptr, 0);
  if (!scope || transformation.IsIdentity()) return;
  const ZORBody_var& body = scope->GetBody();
  const modeler::BodyRef movedShape = CallModeler(
      body->GetFactory(), [&] { return modeler::Copy(body->GetShape(), transformation.GetPlacement()); });
  const ZORFeature* const feature = ZORFeature::Behind(element);
  scope->GetGraph()->SetResult(scope->GetFeatureTag(),
                               ZORBody_var::Adopt(new ZORBody(body->GetFactory(), movedShape)));

  // Whoever may use the result must be built again. GetDependants leaves out features that refer to it in a
  // neutral attribute: these are marked here, except for the father.
  for (ZORFeature* user : feature->GetDependants()) user->MarkNotUpToDate();
  for (const ZORReference* user = feature->GetFirstPointing(); user; user = user->Next()) {
    const bool isNeutral = user->Owner().GetQuality(user->OwnerSlot()) == sp_NEUTRAL;
    if (isNeutral && user != feature->GetHolder()) user->Owner().MarkNotUpToDate();
  }
}

void ZORMfBRepServices::RazAllImpactedSelObjects(const ZORISpecObject_var&, ZORListPtrZORIBRepAccess&) {}
