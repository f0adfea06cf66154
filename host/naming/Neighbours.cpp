#include "Neighbours.h"

#include <algorithm>

#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZOREdge.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"

namespace {

void AddOnce(const modeler::FaceRef& face, std::vector<ZORFaceName>& names) {
  if (!face) return;
  const ZORFaceName name = ZORFaceName::Of(*face);
  if (name.generator && std::ranges::find(names, name) == names.end()) names.push_back(name);
}

// Adds the faces at both ends of the edge: those that border on its own face next to it.
void AddAtEnds(const modeler::Edge& edge, const modeler::FaceRef& own, const modeler::Body& body,
               std::vector<ZORFaceName>& names) {
  if (!own) return;
  const auto touches = [&](const modeler::Vector& point) { return point == edge.start || point == edge.end; };
  for (const modeler::Edge& next : modeler::EdgesOf(body, *own)) {
    if (touches(next.start) != touches(next.end)) AddOnce(next.right, names);
  }
}

}  // namespace

std::vector<ZORFaceName> NeighboursOf(const ZORCell& cell, const ZORBody& body) {
  std::vector<ZORFaceName> names;
  if (const auto* const face = dynamic_cast<const ZORFace*>(&cell)) {
    for (const modeler::Edge& edge : modeler::EdgesOf(*body.GetShape(), *face->GetShape()))
      AddOnce(edge.right, names);
  } else if (const auto* const edge = dynamic_cast<const ZOREdge*>(&cell)) {
    const modeler::Edge& shape = edge->GetShape();
    AddAtEnds(shape, shape.left, *body.GetShape(), names);
    AddAtEnds(shape, shape.right, *body.GetShape(), names);
  }
  return names;
}

bool HasMakerOf(const ZORFaceName& face, ZORBody& body) {
  const auto isOfMaker = [&](const ZORFaceName& present) { return present.HasSameMaker(face); };
  if (std::ranges::any_of(body.GetFaceNames(), isOfMaker)) return true;
  const ZORBrpGraph* const graph = body.GetFactory()->GetGraph();
  return !face.IsOfCopy() && graph && graph->FindScope(static_cast<unsigned int>(face.generator));
}
