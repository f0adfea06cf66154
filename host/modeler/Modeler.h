// The polyhedral modeler: solids and sheets made of plane faces, and what can be done with them.
//
//   using namespace modeler;
//   BodyRef plate = MakePolyhedron(points, faces, keys).body;          // throws Fault when they make no body
//   Outcome cut = Combine(plate, slot, Operation::Remove);
//   if (!cut.body) ...                                                 // nothing is left
//   double volume = Measure(*cut.body).volume;
//   for (const Trace& trace : cut.journal) ...                         // which face became which
//
// The conventions, which hold everywhere:
// - Nothing changes once it is made. Every result is a new body that shares all untouched faces with its
//   inputs, so old states stay readable and cost little. All functions may be called from several threads.
// - Points closer than Tolerance are one point; a point closer than that to a plane lies on it.
// - Seen from outside, the outer loop of a face runs counterclockwise and its holes run clockwise: the face
//   is always on the left. The normal points out of the material.
// - Neighbours have the very same points: two faces share an edge when one holds its ends in one order and
//   the other in the opposite one, equal to the last bit.
// - Lumps that touch along an edge or in a corner only stay apart: they have an edge or a vertex each.
#pragma once

#include <cstddef>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "Ref.h"
#include "Vector.h"

namespace modeler {

constexpr double Tolerance = 1e-6;

// ---- What a body is made of

// Who a face comes from. All pieces and copies of one made face share its origin, by identity.
struct Origin {
  std::string key;  // the maker's, such as "top" or "side 3"
  std::uint64_t generator =
      0;  // written once, when the result is first stored on a feature; 0: not named yet
};
using OriginRef = std::shared_ptr<Origin>;

// Integrals over a plane region: of 1, of the position, and of its products xx, yy, zz, xy, yz, zx.
struct Moments {
  double area = 0;
  Vector first;
  double second[6] = {};
  Moments& operator+=(const Moments& other);
};

struct Loop : Counted<Loop> {
  Box box;
  std::vector<Vector> points;
  Moments moments;  // negative for a hole
};
using LoopRef = Ref<const Loop>;

struct Face : Counted<Face> {
  Box box;
  Vector normal;
  double offset = 0;           // of the plane: Dot(normal, point) for each of its points
  std::vector<LoopRef> loops;  // the outer one, then the holes
  OriginRef origin;
  Moments moments;
  int corners = 0;  // of all loops
};
using FaceRef = Ref<const Face>;

struct Counts {
  int vertices = 0, edges = 0, faces = 0, domains = 0;
};

// What the faces of a shell sum up to.
struct Sums {
  double volume = 0;  // negative for a cavity, without meaning for a sheet
  double area = 0;
  int corners = 0;
  Box box;
  Sums& operator+=(const Sums& other);
};

// A closed skin of a solid, or a connected sheet: a run of the body's faces. The first shell of a solid's
// domain is its outside; the ones that follow with the same domain are its cavities.
struct Shell {
  std::uint32_t begin = 0, end = 0;  // faces[begin] up to, not including, faces[end]
  std::uint32_t domain = 0;
  Sums sums;
};

struct Body : Counted<Body> {
  bool solid = true;           // else a sheet
  std::vector<FaceRef> faces;  // in a stable order: the same inputs always give the same one
  std::vector<Shell> shells;
  Counts counts;
  Box box;
  bool sound = false;  // made by an operator that vouches for it, or checked
};
using BodyRef = Ref<const Body>;

// ---- Operators

// Tells where a face of a result comes from: it was cut, joined, turned round or copied from the source. No
// result: the source is gone. A face joined from several sources has a line for each. Faces that a result
// shares with an input are not listed.
struct Trace {
  FaceRef source;
  FaceRef result;
};

struct Outcome {
  BodyRef body;  // null: nothing is left
  std::vector<Trace> journal;
};

// An operator could not do its work: what() tells why, the faces tell where.
class Fault : public std::runtime_error {
 public:
  explicit Fault(const std::string& reason, std::vector<FaceRef> at = {})
      : std::runtime_error(reason), faces(std::move(at)) {}
  std::vector<FaceRef> faces;
};

// Each face is a list of loops, each loop a list of indices into the points; the outer loop comes first.
// There is one key for each face. Faces that close make a solid, others a sheet. The journal stays empty: all
// is new.
using FaceLoops = std::vector<std::vector<int>>;
Outcome MakePolyhedron(const std::vector<Vector>& points, const std::vector<FaceLoops>& faces,
                       const std::vector<std::string>& keys);

// Puts loose faces, of any bodies, into a sheet. Null when there are none.
BodyRef MakeSheet(const std::vector<FaceRef>& faces);

enum class Operation { Add = 1, Remove = 2, Intersect = 3 };

// Combines two solids. Faces that lie on each other become one, which the first body gives. Pieces of one
// origin that touch in one plane are joined again; faces of different origins never are.
Outcome Combine(const BodyRef& first, const BodyRef& second, Operation operation);

// The body at another place. The identity shares all faces; a mirroring matrix turns the loops round.
Outcome Copy(const BodyRef& body, const Placement& placement);

// The same body with other origins. The function is called once for each origin and tells the new one.
Outcome Rename(const BodyRef& body, const std::function<OriginRef(const OriginRef&)>& rename);

// ---- Questions

struct Mass {
  double volume = 0;  // 0 for a sheet
  double area = 0;
  Vector centre;           // of the volume, of a sheet's area
  double inertia[9] = {};  // about the centre, density 1
};

Counts Count(const Body& body);
Mass Measure(const Body& body);

// Nothing when the body is valid, else a sentence: it has faces, all of them are plane with simple loops, and
// a solid's shells are closed around a positive volume. Costs nothing for the results of operators.
std::optional<std::string> WhatIsWrong(const Body& body);
// The same without trusting anybody.
std::optional<std::string> CheckFully(const Body& body);

// Every face of each body lies on a face of the other.
bool SameGeometry(const Body& first, const Body& second, double tolerance = Tolerance);

// The very same faces in the same order: places, to the last bit, and names. Quick for bodies that share faces.
bool SameFaces(const Body& first, const Body& second);

// ---- Edges and vertices, for names and selections

struct Edge {
  Vector start, end;
  FaceRef left;   // runs along the edge from start to end
  FaceRef right;  // runs back; null at the border of a sheet
};
struct Vertex {
  Vector point;
  std::vector<FaceRef> faces;  // in their order around the vertex
};

// In a stable order, each once.
std::vector<Edge> Edges(const Body& body);
std::vector<Vertex> Vertices(const Body& body);

// The edges of one face of the body, along its loops: the face is on the left, its neighbours on the right.
// Far cheaper than asking for all edges.
std::vector<Edge> EdgesOf(const Body& body, const Face& face);

// ---- Storage

// All that the bodies share, faces and origins too, is written once. Bodies may not be null.
std::string Write(const std::vector<BodyRef>& bodies);
// Gives the bodies back in their order, with the order of their faces. Damaged bytes throw a Fault that tells
// the offset and the reason.
std::vector<BodyRef> Read(std::string_view bytes);

}  // namespace modeler
