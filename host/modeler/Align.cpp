// Each face of the second body that lies near a face of the first one, and almost in its plane, gets that
// face as target. Then the points move onto the new planes, and the loops are made of the moved points.
#include "Align.h"

#include <algorithm>

#include "BoxIndex.h"
#include "Contact.h"
#include "Faces.h"
#include "Plane.h"
#include "Skin.h"

namespace modeler {

namespace {

// How far the face lies from the plane of the other, at most: the distance in its middle, and what the tilt
// adds towards its corners.
double GapTo(const Face& face, const Face& other) {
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
        m_contactBox(Grown(Common(first.loops.GetBox(), second->loops.GetBox()), Almost)),
        m_fixedFaces(FacesIn(first.loops, m_contactBox)),
        m_targets(m_faces.size()) {}

  BodyRef Run() {
    if (!FindTargets()) return m_second;
    const Skin skin(m_faces);
    MovePoints(skin);
    return RebuildBody(skin);
  }

 private:
  // Finds the faces of the first body into whose planes those of the second one move. Tells whether any face
  // moves.
  bool FindTargets() {
    const BoxIndex index(m_contactBox, static_cast<int>(m_fixedFaces.size()),
                         [&](int face) { return m_fixedFaces[face]->box; });
    bool hasMoves = false;
    for (std::size_t i = 0; i < m_faces.size(); ++i) {
      if (m_targets[i] || !Touch(m_faces[i]->box, m_contactBox)) continue;
      const Face* nearestFace = nullptr;
      double leastGap = Almost;
      index.ForEach(Grown(m_faces[i]->box, Almost), [&](int number) {
        const double newGap = GapTo(*m_faces[i], *m_fixedFaces[number]);
        if (newGap >= leastGap) return;
        leastGap = newGap;
        nearestFace = m_fixedFaces[number].get();
      });
      // Without gap, the face lies in that plane already.
      if (!nearestFace || leastGap <= Exactly) continue;
      SetTargetOfAllInPlane(*m_faces[i], *nearestFace);
      hasMoves = true;
    }
    return hasMoves;
  }

  // Gives the face and all others in its plane the same target, so that they still lie in one plane later.
  void SetTargetOfAllInPlane(const Face& face, const Face& target) {
    for (std::size_t i = 0; i < m_faces.size(); ++i)
      if (!m_targets[i] && GapTo(*m_faces[i], face) <= Exactly) m_targets[i] = &target;
  }

  // The plane in which the face will lie. It looks the same way as before, whichever way the target looks.
  Plane PlaneOf(int face) const {
    const Plane &own = *m_faces[face], *target = m_targets[face];
    if (!target) return own;
    const double sign = Dot(own.normal, target->normal) > 0 ? 1 : -1;
    return {target->normal * sign, target->offset * sign, own.origin};
  }

  void MovePoints(const Skin& skin) {
    m_points = skin.points;
    const Lists<int> sidesAt =
        SortIntoLists(skin.points.size(), skin.sides.size(), [&](int side) { return skin.sides[side].from; });
    for (std::size_t point = 0; point < m_points.size(); ++point) {
      std::vector<int> faces;
      for (const int side : sidesAt[point]) faces.push_back(skin.sides[side].face);
      // A point can't always reach the planes of all faces around it, so the faces that move come first.
      const auto endOfMoved =
          std::stable_partition(faces.begin(), faces.end(), [&](int face) { return m_targets[face]; });
      if (endOfMoved != faces.begin()) MovePoint(m_points[point], faces);
    }
  }

  // Moves the point onto the planes of these faces, one after the other, without leaving those that it has
  // reached.
  void MovePoint(Vector& point, const std::vector<int>& faces) const {
    std::vector<Vector> usedDirections;  // directions of the moves so far, at right angles to each other
    for (const int face : faces) {
      const Plane plane = PlaneOf(face);
      Vector direction = plane.normal;
      for (const Vector& normal : usedDirections) direction = direction - normal * Dot(normal, direction);
      const double sine = Length(direction);
      // The point can hardly come nearer to this plane without leaving those that it has reached.
      if (sine < 1e-2) continue;
      direction = direction / sine;
      point += direction * ((plane.offset - Dot(plane.normal, point)) / sine);
      usedDirections.push_back(direction);
    }
  }

  BodyRef RebuildBody(const Skin& skin) const {
    Loops loops;
    // The sides of a skin come in the order of the points of its faces.
    auto side = skin.sides.begin();
    for (int i = 0; i < static_cast<int>(m_faces.size()); ++i) {
      const PlaneRef plane = m_targets[i] ? std::make_shared<Plane>(PlaneOf(i)) : nullptr;
      for (const LoopRef& loop : m_faces[i]->loops) {
        std::vector<Vector> points;
        for (std::size_t j = 0; j < loop->points.size(); ++j) points.push_back(m_points[(side++)->from]);
        const bool isUnchanged = !plane && points == loop->points;
        loops.push_back(isUnchanged ? loop : MakeLoop(std::move(points), plane ? plane : loop->plane));
      }
    }
    return Make<Body>(Tree(std::move(loops)));
  }

  const BodyRef& m_second;
  const FaceList m_faces;  // of the second body
  const Box m_contactBox;
  const FaceList m_fixedFaces;          // faces of the first body near the second
  std::vector<const Plane*> m_targets;  // for each of m_faces: the plane that it moves to, or null
  std::vector<Vector> m_points;         // points of the second body, moved
};

}  // namespace

BodyRef Align(const Body& first, const BodyRef& second) { return Aligner(first, second).Run(); }

}  // namespace modeler
