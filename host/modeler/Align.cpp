#include "Align.h"

#include <algorithm>

#include "BoxIndex.h"
#include "Contact.h"
#include "Plane.h"
#include "Shells.h"
#include "Skin.h"

namespace modeler {

namespace {

struct Plane {
  Vector normal;
  double offset;
};

// How far the face lies from the plane of the other, at most.
double Gap(const Face& face, const Face& other) {
  const Vector middle = (face.box.low + face.box.high) / 2;
  const Vector onFace = middle - face.normal * Height(face, middle);
  const double tilt = Length(Cross(face.normal, other.normal)) * Length(face.box.high - face.box.low) / 2;
  return std::abs(Height(other, onFace)) + tilt;
}

class Aligner {
 public:
  Aligner(const Body& first, const BodyRef& second)
      : m_first(first), m_second(second), m_planes(second->faces.size()) {}

  Outcome Run() {
    if (!FindPlanes()) return {m_second, {}};
    const Skin skin(m_second->faces);
    MovePoints(skin);
    return Rebuild(skin);
  }

 private:
  const std::vector<FaceRef>& Faces() const { return m_second->faces; }

  // Tells whether any face moves.
  bool FindPlanes() {
    const Box around = Grown(Common(m_first.box, m_second->box), Almost);
    std::vector<const Face*> fixed;
    for (const FaceRef& face : m_first.faces)
      if (Touch(face->box, around)) fixed.push_back(face.get());
    const BoxIndex index(around, static_cast<int>(fixed.size()), [&](int face) { return fixed[face]->box; });
    bool any = false;
    for (std::size_t i = 0; i < Faces().size(); ++i) {
      if (m_planes[i] || !Touch(Faces()[i]->box, around)) continue;
      const Face* nearest = nullptr;
      double gap = Almost;
      index.ForEach(Grown(Faces()[i]->box, Almost), [&](int number) {
        const double other = Gap(*Faces()[i], *fixed[number]);
        if (other >= gap) return;
        gap = other;
        nearest = fixed[number];
      });
      if (!nearest || gap <= Exactly) continue;
      MoveAllInPlaneOf(*Faces()[i], *nearest);
      any = true;
    }
    return any;
  }

  void MoveAllInPlaneOf(const Face& face, const Face& target) {
    for (std::size_t i = 0; i < Faces().size(); ++i)
      if (!m_planes[i] && Gap(*Faces()[i], face) <= Exactly) m_planes[i] = &target;
  }

  Plane PlaneOf(int face) const {
    const Face &own = *Faces()[face], *target = m_planes[face];
    if (!target) return {own.normal, own.offset};
    const double sign = Dot(own.normal, target->normal) > 0 ? 1 : -1;
    return {target->normal * sign, target->offset * sign};
  }

  void MovePoints(const Skin& skin) {
    m_points = skin.points;
    const Lists<int> sidesAt =
        Sort(skin.points.size(), skin.sides.size(), [&](int side) { return skin.sides[side].from; });
    for (std::size_t point = 0; point < m_points.size(); ++point) {
      std::vector<int> faces;
      for (const int side : sidesAt[point]) faces.push_back(skin.sides[side].face);
      const auto others =
          std::stable_partition(faces.begin(), faces.end(), [&](int face) { return m_planes[face]; });
      if (others != faces.begin()) MovePoint(m_points[point], faces);
    }
  }

  // Puts the point on one plane after the other, each time along those that it lies on already.
  void MovePoint(Vector& point, const std::vector<int>& faces) const {
    std::vector<Vector> used;  // normals, upright to each other
    for (const int face : faces) {
      const Plane plane = PlaneOf(face);
      Vector way = plane.normal;
      for (const Vector& normal : used) way = way - normal * Dot(normal, way);
      const double sine = Length(way);
      if (sine < 1e-2) continue;  // it can't come nearer
      way = way / sine;
      point += way * ((plane.offset - Dot(plane.normal, point)) / sine);
      used.push_back(way);
    }
  }

  Outcome Rebuild(const Skin& skin) const {
    auto body = Make<Body>(*m_second);
    Outcome outcome;
    std::size_t side = 0;  // the skin has them in the order of the loops
    for (int i = 0; i < static_cast<int>(Faces().size()); ++i) {
      const Face& face = *Faces()[i];
      const Plane plane = PlaneOf(i);
      bool changes = m_planes[i];
      std::vector<LoopRef> loops;
      for (const LoopRef& loop : face.loops) {
        std::vector<Vector> points;
        for (std::size_t j = 0; j < loop->points.size(); ++j)
          points.push_back(m_points[skin.sides[side++].from]);
        const bool same = points == loop->points;
        changes |= !same;
        loops.push_back(same && !m_planes[i] ? loop : MakeLoop(std::move(points), plane.normal));
      }
      if (!changes) continue;
      body->faces[i] = MakeFace(plane.normal, plane.offset, std::move(loops), face.origin);
      outcome.journal.push_back({Faces()[i], body->faces[i]});
    }
    SumUpShells(*body);
    outcome.body = body;
    return outcome;
  }

  const Body& m_first;
  const BodyRef& m_second;
  std::vector<const Face*>
      m_planes;                  // for each face of the second body the one whose plane it takes, or null
  std::vector<Vector> m_points;  // of the second body, moved
};

}  // namespace

Outcome Align(const Body& first, const BodyRef& second) { return Aligner(first, second).Run(); }

}  // namespace modeler
