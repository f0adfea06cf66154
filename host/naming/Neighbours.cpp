/*
 * Collects the names of the faces around a face or an edge, and tells whether the maker of such a
 * face still exists. CellName uses the first to pick one piece among several, and the second to
 * decide whether the cut that made the pieces is gone.
 */
#include "Neighbours.h"

#include <algorithm>

#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZOREdge.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"

namespace {

void AddFaceNameOnce(const modeler::FaceRef& face, std::vector<ZORFaceName>& names) {
  if (!face) return;
  const ZORFaceName name = ZORFaceName::Of(*face);
  // A face without a generator has no name yet and could not be found again, so it is left out.
  if (name.generator && std::ranges::find(names, name) == names.end()) names.push_back(name);
}

// `ownFace` is one of the faces that meet in `edge`. Adds the faces beyond those edges of `ownFace` that
// touch `edge` at one end.
void AddNeighboursAtEnds(const modeler::Edge& edge, const modeler::FaceRef& ownFace,
                         const modeler::Body& body, std::vector<ZORFaceName>& names) {
  if (!ownFace) return;
  const auto touches = [&](const modeler::Vector& point) { return point == edge.start || point == edge.end; };
  // These edges have `ownFace` on their left, so `right` is the face beyond. It is null at an open
  // border, which AddFaceNameOnce skips.
  for (const modeler::Edge& next : modeler::EdgesOf(body, *ownFace)) {
    // The given edge itself touches with both ends, and is left out.
    if (touches(next.start) != touches(next.end)) AddFaceNameOnce(next.right, names);
  }
}

}  // namespace

std::vector<ZORFaceName> NeighboursOf(const ZORCell& cell, const ZORBody& body) {
  std::vector<ZORFaceName> names;
  if (const auto* const face = dynamic_cast<const ZORFace*>(&cell)) {
    for (const modeler::Edge& edge : modeler::EdgesOf(*body.GetShape(), *face->GetShape()))
      AddFaceNameOnce(edge.right, names);
  } else if (const auto* const edge = dynamic_cast<const ZOREdge*>(&cell)) {
    const modeler::Edge& shape = edge->GetShape();
    AddNeighboursAtEnds(shape, shape.left, *body.GetShape(), names);
    // A border edge has no right face, and this call then adds nothing.
    AddNeighboursAtEnds(shape, shape.right, *body.GetShape(), names);
  }
  return names;
}

bool HasMakerOf(const ZORFaceName& face, ZORBody& body) {
  const auto isOfMaker = [&](const ZORFaceName& present) { return present.HasSameMaker(face); };
  // A face in the body is proof enough. Otherwise the maker may still have a scope in the graph
  // although all its faces have been cut away. For a copy the scope is not asked, so only faces
  // present in the body count.
  if (std::ranges::any_of(body.GetFaceNames(), isOfMaker)) return true;
  const ZORBrpGraph* const graph = body.GetFactory()->GetGraph();
  return !face.IsOfCopy() && graph && graph->FindScope(static_cast<unsigned int>(face.generator));
}
