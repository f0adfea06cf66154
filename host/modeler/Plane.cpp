// Makes loops and faces, and tells what lies inside them. A point of the plane is inside when a ray from it
// crosses the border an odd number of times; a point in space is in the material when a ray from it leaves
// the material once more than it enters it.
#include "Plane.h"

#include <algorithm>
#include <cmath>

namespace modeler {

View ViewAgainst(const Vector& n) {
  const double x = std::abs(n.x), y = std::abs(n.y), z = std::abs(n.z);
  if (z >= x && z >= y) return n.z > 0 ? View{&Vector::x, &Vector::y} : View{&Vector::y, &Vector::x};
  if (x >= y) return n.x > 0 ? View{&Vector::y, &Vector::z} : View{&Vector::z, &Vector::y};
  return n.y > 0 ? View{&Vector::z, &Vector::x} : View{&Vector::x, &Vector::z};
}

Vector AreaVector(const std::vector<Vector>& points) {
  Vector sum;
  for (std::size_t i = 2; i < points.size(); ++i)
    sum += Cross(points[i - 1] - points[0], points[i] - points[0]);
  return sum;
}

Moments& Moments::operator+=(const Moments& other) {
  area += other.area;
  first += other.first;
  for (int i = 0; i < 6; ++i) second[i] += other.second[i];
  return *this;
}

namespace {

// Returns the integrals over a triangle. They are negated when the triangle runs clockwise. So the integrals
// over a loop of any form are the sum of those over the triangles between its first point and its edges.
Moments TriangleMoments(const Vector& a, const Vector& b, const Vector& c, const Vector& normal) {
  Moments moments;
  moments.area = Dot(normal, Cross(b - a, c - a)) / 2;
  const Vector sum = a + b + c;
  moments.first = sum * (moments.area / 3);
  const auto product = [&](double Vector::*p, double Vector::*q) {
    return moments.area / 12 * (a.*p * a.*q + b.*p * b.*q + c.*p * c.*q + sum.*p * sum.*q);
  };
  moments.second[0] = product(&Vector::x, &Vector::x);
  moments.second[1] = product(&Vector::y, &Vector::y);
  moments.second[2] = product(&Vector::z, &Vector::z);
  moments.second[3] = product(&Vector::x, &Vector::y);
  moments.second[4] = product(&Vector::y, &Vector::z);
  moments.second[5] = product(&Vector::z, &Vector::x);
  return moments;
}

}  // namespace

LoopRef MakeLoop(std::vector<Vector> points, PlaneRef plane) {
  auto loop = Make<Loop>();
  // Loops begin with their smallest point (by x, then y, then z), so that equal ones have equal lists.
  std::ranges::rotate(points, std::ranges::min_element(points));
  for (const Vector& point : points) loop->box.Add(point);
  for (std::size_t i = 2; i < points.size(); ++i)
    loop->moments += TriangleMoments(points[0], points[i - 1], points[i], plane->normal);
  loop->points = std::move(points);
  loop->plane = std::move(plane);
  return loop;
}

FaceRef MakeFace(Loops loops) {
  auto face = Make<Face>();
  static_cast<Plane&>(*face) = *loops.front()->plane;
  face->box = loops.front()->box;
  for (const LoopRef& loop : loops) face->moments += loop->moments;
  face->loops = std::move(loops);
  return face;
}

bool Surrounds(const Loop& loop, const View& view, const Vector& point) {
  const double u = point.*view.u, v = point.*view.v;
  const auto [low, high] = loop.box;
  if (u < low.*view.u || u > high.*view.u || v < low.*view.v || v > high.*view.v) return false;
  // A ray from the point along u crosses the loop an odd number of times if it starts inside.
  bool isInside = false;
  const Vector* a = &loop.points.back();
  for (const Vector& b : loop.points) {
    if ((a->*view.v > v) != (b.*view.v > v)) {
      const double part = (v - a->*view.v) / (b.*view.v - a->*view.v);
      if (u < a->*view.u + part * (b.*view.u - a->*view.u)) isInside = !isInside;
    }
    a = &b;
  }
  return isInside;
}

bool Surrounds(const Loop& loop, const View& view, const Loop& inner) {
  // The middle of an edge may lie where both loops touch. So several are tested, and the majority decides.
  int pointsInside = 0, pointsOutside = 0;
  const Vector* a = &inner.points.back();
  for (std::size_t i = 0; i < std::min<std::size_t>(inner.points.size(), 9); ++i) {
    ++(Surrounds(loop, view, (*a + inner.points[i]) / 2) ? pointsInside : pointsOutside);
    a = &inner.points[i];
  }
  return pointsInside > pointsOutside;
}

bool Inside(const Face& face, const Vector& point) {
  const View view = ViewAgainst(face.normal);
  bool isInside = false;
  for (const LoopRef& loop : face.loops) isInside ^= Surrounds(*loop, view, point);
  return isInside;
}

double DistanceToSegment(const Vector& point, const Vector& start, const Vector& end) {
  const Vector along = end - start;
  const double part = Dot(point - start, along) / SquareLength(along);
  return Distance(point, start + along * std::clamp(part, 0.0, 1.0));
}

double DistanceToBorder(const Loop& loop, const Vector& point) {
  double distance = std::numeric_limits<double>::infinity();
  const Vector* a = &loop.points.back();
  for (const Vector& b : loop.points) {
    distance = std::min(distance, DistanceToSegment(point, *a, b));
    a = &b;
  }
  return distance;
}

double DistanceToBorder(const Face& face, const Vector& point) {
  double distance = std::numeric_limits<double>::infinity();
  for (const LoopRef& loop : face.loops) distance = std::min(distance, DistanceToBorder(*loop, point));
  return distance;
}

namespace {

struct Ray {
  Vector start, direction;

  bool Meets(const Box& box) const {
    // Along each axis, only a part of the ray lies between the sides of the box. These parts have to overlap.
    double from = 0, to = std::numeric_limits<double>::infinity();
    for (const auto c : {&Vector::x, &Vector::y, &Vector::z}) {
      const double low = (box.low.*c - start.*c) / direction.*c,
                   high = (box.high.*c - start.*c) / direction.*c;
      from = std::max(from, std::min(low, high));
      to = std::min(to, std::max(low, high));
    }
    return from <= to;
  }
};

// Tells whether the ray starts in the material: then it comes out of the material once more than it goes in.
// Counting the ways out and in works even for walls thinner than the tolerance, whose faces may stand in the
// wrong order. At a hole, the outer loop and the hole cancel each other out. There is no answer when the ray
// passes too close to a border, meets a face at too small an angle, or when the count is neither 0 nor 1.
std::optional<bool> StartsInMaterial(const Tree& loops, const Ray& ray) {
  int surplusExits = 0;
  bool isSure = true;
  loops.ForEachWhere([&](const Box& box) { return isSure && ray.Meets(Grown(box, 2 * Flatness)); },
                     [&](const LoopRef& loop) {
                       const double slope = Dot(loop->plane->normal, ray.direction);
                       const double distance = -Height(*loop->plane, ray.start) / slope;
                       if (!(distance > 0)) return;  // behind the start, or NaN: the ray runs in the plane
                       const Vector hit = ray.start + ray.direction * distance;
                       if (!Holds(Grown(loop->box, 2 * Flatness), hit)) return;
                       isSure = std::abs(slope) >= 1e-6 && DistanceToBorder(*loop, hit) >= 2 * Tolerance;
                       if (isSure && Surrounds(*loop, ViewAgainst(loop->plane->normal), hit))
                         surplusExits += (slope > 0) == (loop->moments.area > 0) ? 1 : -1;
                     });
  if (!isSure || surplusExits < 0 || surplusExits > 1) return {};
  return surplusExits == 1;
}

}  // namespace

bool InMaterial(const Tree& loops, const Vector& point) {
  // Any directions do, as long as no model has many faces along them.
  Vector direction = Unit({0.5377, 0.6339, 0.5561});
  for (int attempt = 0; attempt < 20; ++attempt) {
    // Each attempt takes another ray. When none gives an answer, the point counts as outside.
    if (const std::optional<bool> isInside = StartsInMaterial(loops, {point, direction})) return *isInside;
    direction = Unit(Cross(direction, {0.3113, -0.8251, 0.4717}) + direction * 0.3719);
  }
  return false;
}

}  // namespace modeler
