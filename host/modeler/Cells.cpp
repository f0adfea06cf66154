// Edges and vertices, found by walking over the skin.
#include <algorithm>

#include "Skin.h"

namespace modeler {

namespace {

Edge EdgeAt(const Skin& skin, const std::vector<FaceRef>& faces, const Side& side) {
  return {skin.points[side.from], skin.points[side.to], faces[side.face],
          side.partner < 0 ? FaceRef() : faces[skin.sides[side.partner].face]};
}

}  // namespace

std::vector<Edge> Edges(const Body& body) {
  const Skin skin(body.faces);
  std::vector<Edge> edges;
  for (int i = 0; i < static_cast<int>(skin.sides.size()); ++i) {
    const Side& side = skin.sides[i];
    if (side.partner < 0 || side.partner > i) edges.push_back(EdgeAt(skin, body.faces, side));
  }
  return edges;
}

std::vector<Vertex> Vertices(const Body& body) {
  const Skin skin(body.faces);
  std::vector<Vertex> vertices;
  const Lists<int> corners = FindVertices(skin.sides, skin.points, skin.normals);
  for (std::size_t i = 0; i < corners.Count(); ++i) {
    const std::span<const int> around = corners[i];
    Vertex vertex{skin.points[skin.sides[around.front()].from], {}};
    for (const int side : around) vertex.faces.push_back(body.faces[skin.sides[side].face]);
    vertices.push_back(std::move(vertex));
  }
  return vertices;
}

std::vector<Edge> EdgesOf(const Body& body, const Face& face) {
  std::vector<FaceRef> near;
  int number = -1;
  for (const FaceRef& other : body.faces) {
    if (other.get() == &face) number = static_cast<int>(near.size());
    if (Touch(other->box, face.box)) near.push_back(other);
  }
  if (number < 0) throw Fault("The face does not belong to the body.");
  const Skin skin(near, [&](const Loop& loop) { return Touch(loop.box, face.box); });
  std::vector<Edge> edges;
  for (const Side& side : skin.sides)
    if (side.face == number) edges.push_back(EdgeAt(skin, near, side));
  return edges;
}

}  // namespace modeler
