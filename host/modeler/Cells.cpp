// Finds the edges and vertices of a body. They come from its skin, which lists each edge of each face as a
// side.
#include <algorithm>

#include "Faces.h"
#include "Skin.h"

namespace modeler {

namespace {

Edge EdgeAt(const Skin& skin, const FaceList& faces, const Side& side) {
  return {skin.points[side.from], skin.points[side.to], faces[side.face],
          side.partner < 0 ? FaceRef() : faces[skin.sides[side.partner].face]};
}

std::vector<Edge> EdgesBetween(const FaceList& faces) {
  const Skin skin(faces);
  std::vector<Edge> edges;
  for (int i = 0; i < static_cast<int>(skin.sides.size()); ++i) {
    const Side& side = skin.sides[i];
    // An edge may have two sides. It is listed only at the first one.
    if (side.partner < 0 || side.partner > i) edges.push_back(EdgeAt(skin, faces, side));
  }
  return edges;
}

}  // namespace

Counts Count(const Body& body) {
  const Skin skin(Faces(body));
  // An edge has two sides, or a single one where the skin is open. So an open side counts twice.
  const auto openSides = std::ranges::count(skin.sides, -1, &Side::partner);
  return {static_cast<int>(FindVertices(skin).Count()),
          static_cast<int>(std::ssize(skin.sides) + openSides) / 2, static_cast<int>(skin.normals.size()),
          CountLumps(body)};
}

std::vector<Edge> Edges(const Body& body) { return EdgesBetween(Faces(body)); }

std::vector<Edge> EdgesIn(const Body& body, const Box& box) {
  std::vector<Edge> edges = EdgesBetween(FacesIn(body.loops, box));
  std::erase_if(edges, [&](const Edge& edge) { return !Touch(BoxOf(edge.start, edge.end), box); });
  return edges;
}

std::vector<Vertex> Vertices(const Body& body) {
  const FaceList faces = Faces(body);
  const Skin skin(faces);
  std::vector<Vertex> vertices;
  const Lists<int> sidesOfVertices = FindVertices(skin);
  for (std::size_t i = 0; i < sidesOfVertices.Count(); ++i) {
    const std::span<const int> sidesAround = sidesOfVertices[i];
    Vertex vertex{skin.points[skin.sides[sidesAround.front()].from], {}};
    for (const int side : sidesAround) vertex.faces.push_back(faces[skin.sides[side].face]);
    vertices.push_back(std::move(vertex));
  }
  return vertices;
}

std::vector<Edge> EdgesOf(const Body& body, const Face& face) {
  const FaceList nearFaces = FacesIn(body.loops, face.box);
  const auto ownFace =
      std::ranges::find(nearFaces, face.loops.front(), [](const FaceRef& f) { return f->loops.front(); });
  if (ownFace == nearFaces.end()) throw Fault("The face does not belong to the body.");
  const Skin skin(nearFaces);
  std::vector<Edge> edges;
  for (const Side& side : skin.sides)
    if (side.face == ownFace - nearFaces.begin()) edges.push_back(EdgeAt(skin, nearFaces, side));
  return edges;
}

}  // namespace modeler
