#include "Align.h"

#include <algorithm>

#include "BoxIndex.h"
#include "Contact.h"
#include "Faces.h"
#include "Plane.h"
#include "Skin.h"

namespace modeler {

namespace {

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
      : m_second(second),
        m_faces(Faces(*second)),
        m_around(Grown(Common(first.loops.GetBox(), second->loops.GetBox()), Almost)),
        m_fixed(FacesIn(first.loops, m_around)),
        m_planes(m_faces.size()) {}

  BodyRef Run() {
    if (!FindPlanes()) return m_second;
    const Skin skin(m_faces);
    MovePoints(skin);
    return Rebuild(skin);
  }

 private:
  // Tells whether any face moves.
  bool FindPlanes() {
    const BoxIndex index(m_around, static_cast<int>(m_fixed.size()),
                         [&](int face) { return m_fixed[face]->box; });
    bool any = false;
    for (std::size_t i = 0; i < m_faces.size(); ++i) {
      if (m_planes[i] || !Touch(m_faces[i]->box, m_around)) continue;
      const Face* nearest = nullptr;
      double gap = Almost;
      index.ForEach(Grown(m_faces[i]->box, Almost), [&](int number) {
        const double other = Gap(*m_faces[i], *m_fixed[number]);
        if (other >= gap) return;
        gap = other;
        nearest = m_fixed[number].get();
      });
      if (!nearest || gap <= Exactly) continue;
      MoveAllInPlaneOf(*m_faces[i], *nearest);
      any = true;
    }
    return any;
  }

  void MoveAllInPlaneOf(const Face& face, const Face& target) {
    for (std::size_t i = 0; i < m_faces.size(); ++i)
      if (!m_planes[i] && Gap(*m_faces[i], face) <= Exactly) m_planes[i] = &target;
  }

  Plane PlaneOf(int face) const {
    const Plane &own = *m_faces[face], *target = m_planes[face];
    if (!target) return own;
    const double sign = Dot(own.normal, target->normal) > 0 ? 1 : -1;
    return {target->normal * sign, target->offset * sign, own.origin};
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

  BodyRef Rebuild(const Skin& skin) const {
    Loops loops;
    auto side = skin.sides.begin();
    for (int i = 0; i < static_cast<int>(m_faces.size()); ++i) {
      const PlaneRef plane = m_planes[i] ? std::make_shared<Plane>(PlaneOf(i)) : nullptr;
      for (const LoopRef& loop : m_faces[i]->loops) {
        std::vector<Vector> points;
        for (std::size_t j = 0; j < loop->points.size(); ++j) points.push_back(m_points[(side++)->from]);
        const bool stays = !plane && points == loop->points;
        loops.push_back(stays ? loop : MakeLoop(std::move(points), plane ? plane : loop->plane));
      }
    }
    return Make<Body>(Tree(std::move(loops)));
  }

  const BodyRef& m_second;
  const FaceList m_faces;  // of the second body
  const Box m_around;
  const FaceList m_fixed;              // of the first body, where they meet
  std::vector<const Plane*> m_planes;  // that faces of the second body take, or null
  std::vector<Vector> m_points;        // of the second body, moved
};

}  // namespace

BodyRef Align(const Body& first, const BodyRef& second) { return Aligner(first, second).Run(); }

}  // namespace modeler
