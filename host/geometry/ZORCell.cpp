#include "ZORCell.h"

#include <algorithm>
#include <tuple>

#include "ZOREdge.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORVertex.h"

namespace {

// Returns the values as bytes, which make the identity of a cell. Two edges, for example, are one cell when
// they lie between the same faces and have the same ends.
template <class... Values>
std::string BytesOf(const Values&... values) {
  std::string bytes;
  (bytes.append(reinterpret_cast<const char*>(&values), sizeof(values)), ...);
  return bytes;
}

std::string BytesOf(const modeler::Vector& point) { return BytesOf(point.x, point.y, point.z); }

// Returns the edge in a fixed direction: the same, from whichever of its two faces it was reached.
modeler::Edge WithFixedDirection(const modeler::Edge& edge) {
  const auto coordinatesOf = [](const modeler::Vector& point) { return std::tie(point.x, point.y, point.z); };
  const bool runsBack = edge.right && coordinatesOf(edge.end) < coordinatesOf(edge.start);
  return runsBack ? modeler::Edge{edge.end, edge.start, edge.right, edge.left} : edge;
}

}  // namespace

ZORCell::ZORCell(ZORGeoFactory* factory, std::string identity)
    : m_factory(factory), m_identity(std::move(identity)) {
  m_factory->Enter(m_identity, this);
}

ZORCell::~ZORCell() { m_factory->Leave(m_identity); }

unsigned int ZORCell::GetTag() const {
  if (!m_tag) m_tag = MakeTag();
  return m_tag;
}

unsigned int ZORCell::MakeTag() const { return m_factory->NewTag(); }

ZORFace::ZORFace(ZORGeoFactory* factory, const modeler::FaceRef& shape, int piece)
    : ZORKind(factory, Identity(shape)), m_shape(shape), m_piece(piece) {}

std::string ZORFace::Identity(const modeler::FaceRef& shape) {
  std::string bytes;
  for (const modeler::LoopRef& loop : shape->loops) bytes += BytesOf(loop.get());
  return bytes;
}

unsigned int ZORFace::MakeTag() const {
  const modeler::OriginRef& origin = m_shape->origin;
  if (!origin || !origin->generator) return ZORCell::MakeTag();
  return GetFactory()->TagOf({origin->generator, origin->key, m_piece});
}

ZOREdge::ZOREdge(ZORGeoFactory* factory, const modeler::Edge& shape)
    : ZORKind(factory, Identity(shape)), m_shape(WithFixedDirection(shape)) {}

// An edge has one identity, from whichever of its two faces it is seen.
std::string ZOREdge::Identity(const modeler::Edge& shape) {
  const modeler::Loop *left = OutlineOf(shape.left), *right = OutlineOf(shape.right);
  return left < right ? BytesOf(left, right) + BytesOf(shape.start) + BytesOf(shape.end)
                      : BytesOf(right, left) + BytesOf(shape.end) + BytesOf(shape.start);
}

ZORVertex::ZORVertex(ZORGeoFactory* factory, const modeler::Vertex& shape)
    : ZORKind(factory, Identity(shape)), m_shape(shape) {}

std::string ZORVertex::Identity(const modeler::Vertex& shape) {
  std::vector<const modeler::Loop*> faces;
  for (const modeler::FaceRef& face : shape.faces) faces.push_back(OutlineOf(face));
  std::ranges::sort(faces, std::less<>());
  std::string bytes = BytesOf(shape.point);
  for (const modeler::Loop* face : faces) bytes += BytesOf(face);
  return bytes;
}
