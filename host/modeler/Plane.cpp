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
  bool inside = false;
  const Vector* a = &loop.points.back();
  for (const Vector& b : loop.points) {
    if ((a->*view.v > v) != (b.*view.v > v)) {
      const double along = (v - a->*view.v) / (b.*view.v - a->*view.v);
      if (u < a->*view.u + along * (b.*view.u - a->*view.u)) inside = !inside;
    }
    a = &b;
  }
  return inside;
}

bool Surrounds(const Loop& loop, const View& view, const Loop& inner) {
  // The middle of an edge may be where they touch, so the majority decides.
  int inside = 0, outside = 0;
  const Vector* a = &inner.points.back();
  for (std::size_t i = 0; i < std::min<std::size_t>(inner.points.size(), 9); ++i) {
    ++(Surrounds(loop, view, (*a + inner.points[i]) / 2) ? inside : outside);
    a = &inner.points[i];
  }
  return inside > outside;
}

bool Inside(const Face& face, const Vector& point) {
  const View view = ViewAgainst(face.normal);
  bool inside = false;
  for (const LoopRef& loop : face.loops) inside ^= Surrounds(*loop, view, point);
  return inside;
}

double DistanceToSegment(const Vector& point, const Vector& start, const Vector& end) {
  const Vector along = end - start;
  const double part = Dot(point - start, along) / SquareLength(along);
  return Distance(point, start + along * std::clamp(part, 0.0, 1.0));
}

double DistanceToBorder(const Loop& loop, const Vector& point) {
  double nearest = std::numeric_limits<double>::infinity();
  const Vector* a = &loop.points.back();
  for (const Vector& b : loop.points) {
    nearest = std::min(nearest, DistanceToSegment(point, *a, b));
    a = &b;
  }
  return nearest;
}

double DistanceToBorder(const Face& face, const Vector& point) {
  double nearest = std::numeric_limits<double>::infinity();
  for (const LoopRef& loop : face.loops) nearest = std::min(nearest, DistanceToBorder(*loop, point));
  return nearest;
}

namespace {

struct Ray {
  Vector start, way;

  bool Meets(const Box& box) const {
    double from = 0, to = std::numeric_limits<double>::infinity();
    for (const auto c : {&Vector::x, &Vector::y, &Vector::z}) {
      const double low = (box.low.*c - start.*c) / way.*c, high = (box.high.*c - start.*c) / way.*c;
      from = std::max(from, std::min(low, high));
      to = std::min(to, std::max(low, high));
    }
    return from <= to;
  }
};

// Counts how often a ray comes out of the material, less how often it goes in: that bears walls thinner than
// the tolerance, whose faces may stand in the wrong order. Within a hole its face counts twice, once each
// way. Nothing when the ray passes too close to a border to be sure.
std::optional<bool> Look(const Tree& loops, const Ray& ray) {
  int ways = 0;
  bool isSure = true;
  loops.ForEachWhere([&](const Box& box) { return isSure && ray.Meets(Grown(box, 2 * Flatness)); },
                     [&](const LoopRef& loop) {
                       const double slope = Dot(loop->plane->normal, ray.way);
                       const double way = -Height(*loop->plane, ray.start) / slope;
                       if (!(way > 0)) return;
                       const Vector hit = ray.start + ray.way * way;
                       if (!Holds(Grown(loop->box, 2 * Flatness), hit)) return;
                       isSure = std::abs(slope) >= 1e-6 && DistanceToBorder(*loop, hit) >= 2 * Tolerance;
                       if (isSure && Surrounds(*loop, ViewAgainst(loop->plane->normal), hit))
                         ways += (slope > 0) == (loop->moments.area > 0) ? 1 : -1;
                     });
  if (!isSure || ways < 0 || ways > 1) return {};
  return ways == 1;
}

}  // namespace

bool InMaterial(const Tree& loops, const Vector& point) {
  // Any directions do, as long as no model has many faces along them.
  Vector way = Unit({0.5377, 0.6339, 0.5561});
  for (int attempt = 0; attempt < 20; ++attempt) {
    if (const std::optional<bool> isInside = Look(loops, {point, way})) return *isInside;
    way = Unit(Cross(way, {0.3113, -0.8251, 0.4717}) + way * 0.3719);
  }
  return false;
}

}  // namespace modeler
