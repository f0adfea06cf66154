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
std::vector<ZORBody_var> CopiedBodies(const ZORISpecObject_var& copy) {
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

// The face as one of the copies has it.
bool RenameToCopy(ZORFaceName& face, const std::vector<ZORBody_var>& copies) {
  return std::ranges::any_of(copies, [&](const ZORBody_var& body) {
    const std::vector<ZORFaceName>& present = body->GetFaceNames();
    const auto found = std::ranges::find_if(
        present, [&](const ZORFaceName& each) { return each.IsOfCopy() && each.InSource().Resolves(face); });
    if (found == present.end()) return false;
    face = {found->generator, found->key, face.piece};
    return true;
  });
}

// Where an edge takes the nearest of several pieces, its name tells all of them: the neighbours tell this
// one.
CellName NameOfWhatItTakes(ZORIMfBRep* selection) {
  CellName name = CellName::ReadFrom(selection);
  ZORIMfIntersectionEdge::ZORMfResolutionMode mode = ZORIMfIntersectionEdge::All;
  ZORISpecObject_var feature;
  if (const ZORIMfIntersectionEdge_var edge(selection); edge) edge->GetResolutionMode(mode, feature);
  if (mode != ZORIMfIntersectionEdge::Nearest) return name;
  ZORListValZORBaseUnknown_var pieces;
  selection->GetBRepAccesses({}, pieces);
  const ZORIBRepAccess_var piece(pieces.Size() == 1 ? pieces[1] : nullptr);
  auto* const taken = dynamic_cast<ZORBRepAccess*>(piece.Get());
  const CellName kept = taken ? taken->GetNameToKeep() : name;
  if (!kept.neighbours.empty()) name.neighbours = kept.neighbours;
  return name;
}

}  // namespace

// An edge between two copied results may not be there yet, as they haven't met: then its name is enough.
ZORBaseUnknown_var ZORMfBRepServices::FindCorrespBRepInCopy(const ZORISpecObject_var&,
                                                            const ZORISpecObject_var& copy,
                                                            ZORIBRepAccess* access) {
  if (!copy || !access) return {};
  if (const auto* const selection = dynamic_cast<ZORBRepAccess*>(access)) {
    CellName name = selection->GetName();
    const std::vector<ZORBody_var> copies = CopiedBodies(copy);
    if (std::ranges::all_of(name.faces, [&](ZORFaceName& face) { return RenameToCopy(face, copies); })) {
      const ZORBody_var body = BodyOf(copy);
      const std::vector<ZORCell_var> cells = body ? name.FindIn(*body) : std::vector<ZORCell_var>();
      return ZORBRepAccess::Make(cells.empty() ? name : CellName::Of(*cells[0], *body), copy);
    }
  }
  // Names come last: those of two parts may be equal by chance.
  ZORListPtrZORIBRepAccess followed;
  access->GetFollowedBRepAccesses(copy, followed, 0);
  ZORBaseUnknown_var first = followed[1];
  for (ZORIBRepAccess* each : followed) each->Release();
  return first;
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
    const ZORFeature* const again = ZORFeature::Behind(remade.IsAssociatedTo(maker));
    if (!again) return RenameToCopy(face, bodies);
    face.generator = again->GetIdentifier();
    return true;
  };
  CellName name = NameOfWhatItTakes(selection);
  if (!std::ranges::all_of(name.faces, rename)) return {};
  std::erase_if(name.neighbours, [&](ZORFaceName& face) { return !rename(face); });
  const auto place = std::ranges::find_if(copies, [&](const ZORISpecObject_var& copy) {
    const ZORBody_var body = BodyOf(copy);
    return body && body->GetShape() && !name.FindIn(*body).empty();
  });
  return ZORBRepAccess::Make(name, place == copies.end() ? copies[1] : *place);
}

ZORListValZORISpecObject_var ZORMfBRepServices::ListMakers(ZORIMfBRep* selection) {
  CellName name = NameOfWhatItTakes(selection);
  name.faces.insert(name.faces.end(), name.neighbours.begin(), name.neighbours.end());
  ZORListValZORISpecObject_var makers;
  for (const ZORISpecObject_var& maker : MakersOf(name, ZORBrpGraph::Of(selection))) makers.Append(maker);
  return makers;
}

ZORISpecObject_var ZORMfBRepServices::FindFeature(ZORINamingContext* context, unsigned int number, int, int) {
  const ZORFeatureContainer* container = ZORFeatureContainer::Behind(context);
  return container ? container->Find(number) : nullptr;
}

// Selections lie beside the features that they select on.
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

// The maker holds its results in attributes of quality sp_OUT, or points at them from there.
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
    ZORISpecObject_var last;
    tool->GetCurrentFeature(last.Receive());
    return last ? GetResultOut(last) : last;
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
  const modeler::BodyRef moved = CallModeler(
      body->GetFactory(), [&] { return modeler::Copy(body->GetShape(), transformation.GetPlacement()); });
  const ZORFeature* const feature = ZORFeature::Behind(element);
  scope->GetGraph()->SetResult(scope->GetFeatureTag(),
                               ZORBody_var::Adopt(new ZORBody(body->GetFactory(), moved)));

  // Whoever uses the result must be built again, whatever the quality of the link.
  for (ZORFeature* user : feature->GetDependants()) user->MarkNotUpToDate();
  for (const ZORReference* user = feature->GetFirstPointing(); user; user = user->Next()) {
    const bool isNeutral = user->Owner().GetQuality(user->OwnerSlot()) == sp_NEUTRAL;
    if (isNeutral && user != feature->GetHolder()) user->Owner().MarkNotUpToDate();
  }
}

// Selections resolve their names at each question, so nothing is cached for them.
void ZORMfBRepServices::RazAllImpactedSelObjects(const ZORISpecObject_var&, ZORListPtrZORIBRepAccess&) {}
