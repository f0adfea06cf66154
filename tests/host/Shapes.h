// Shapes for the modeler's tests.
#pragma once

#include <cmath>
#include <numbers>
#include <random>
#include <string>
#include <vector>

#include "Modeler.h"

namespace shapes {

using namespace modeler;

// A prism between this polygon, counterclockwise when seen from above, and the same one moved by `along`.
inline BodyRef Prism(const std::vector<Vector>& polygon, const Vector& along) {
  const int n = static_cast<int>(polygon.size());
  std::vector<Vector> points = polygon;
  for (const Vector& p : polygon) points.push_back(p + along);
  std::vector<FaceLoops> faces(2, FaceLoops(1));
  std::vector<std::string> keys{"bottom", "top"};
  for (int i = 0; i < n; ++i) {
    const int next = (i + 1) % n;
    faces[0][0].push_back(n - 1 - i);
    faces[1][0].push_back(n + i);
    faces.push_back({{i, next, n + next, n + i}});
    keys.push_back("side " + std::to_string(i + 1));
  }
  return MakePolyhedron(points, faces, keys);
}
inline BodyRef Prism(const std::vector<Vector>& polygon, double height) {
  return Prism(polygon, Vector{0, 0, height});
}

inline BodyRef Block(const Vector& size, const Vector& at = {}) {
  const Vector x{size.x, 0, 0}, y{0, size.y, 0};
  return Prism({at, at + x, at + x + y, at + y}, size.z);
}

// The first face with the key; null when there is none.
inline FaceRef FaceOf(const BodyRef& body, const std::string& key) {
  for (const FaceRef& face : Faces(*body))
    if (face->origin->key == key) return face;
  return {};
}

using Random = std::mt19937;
inline double Between(Random& random, double low, double high) {
  return std::uniform_real_distribution<>(low, high)(random);
}
inline int OneOf(Random& random, int count) { return std::uniform_int_distribution<>(0, count - 1)(random); }
inline Vector Anywhere(Random& random, double reach) {
  return {Between(random, -reach, reach), Between(random, -reach, reach), Between(random, -reach, reach)};
}
inline Placement Anyhow(Random& random, double reach) {
  Placement placement = Rotation(Anywhere(random, 1), Between(random, 0, 2 * std::numbers::pi));
  placement.t = Anywhere(random, reach);
  return placement;
}

inline std::vector<Vector> RegularPolygon(int corners, double radius) {
  std::vector<Vector> polygon;
  for (int i = 0; i < corners; ++i) {
    const double angle = 2 * std::numbers::pi * i / corners;
    polygon.push_back({radius * std::cos(angle), radius * std::sin(angle), 0});
  }
  return polygon;
}
inline BodyRef Regular(int corners, double radius, double height) {
  return Prism(RegularPolygon(corners, radius), height);
}

// A prism near a grid, mostly a slanted one. Most of its numbers are off by 1e-9 to 1e-4, so two such prisms
// often miss each other by very little.
inline BodyRef RoughPrism(Random& random) {
  const auto near = [&](double number) {
    const double off = std::pow(10, Between(random, -9, -4));
    return number + (OneOf(random, 2) ? off : OneOf(random, 2) ? -off : 0);
  };
  const auto nearGrid = [&] {
    const double x = near(10 * OneOf(random, 4)), y = near(10 * OneOf(random, 4));
    return Vector{x, y, near(10 * OneOf(random, 4))};
  };
  std::vector<Vector> polygon = RegularPolygon(3 + OneOf(random, 6), 10 * (1 + OneOf(random, 3)));
  for (Vector& corner : polygon) corner = {near(corner.x), near(corner.y), 0};
  const Vector along = nearGrid() / 2 + Vector{-5, -5, 10};
  const Vector axes[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
  Placement placement = Rotation(axes[OneOf(random, 3)], std::numbers::pi / 4 * OneOf(random, 4));
  placement.t = nearGrid();
  return Copy(Prism(polygon, along), placement);
}

// A star around the origin. With 7 corners or more, it is mostly concave.
inline BodyRef Star(Random& random, int corners, double radius, double height) {
  std::vector<Vector> polygon;
  for (int i = 0; i < corners; ++i) {
    const double angle = 2 * std::numbers::pi * i / corners, r = radius * Between(random, 0.3, 1);
    polygon.push_back({r * std::cos(angle), r * std::sin(angle), -height / 2});
  }
  return Prism(polygon, height);
}

}  // namespace shapes
