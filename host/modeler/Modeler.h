// The polyhedral modeler: solids and sheets made of plane faces, and what can be done with them.
//
//   using namespace modeler;
//   BodyRef plate = MakePolyhedron(points, faces, keys);               // throws Fault when they make no body
//   BodyRef cut = Combine(plate, slot, Operation::Remove);
//   if (!cut) ...                                                      // nothing is left
//   double volume = Measure(*cut).volume;
//   for (const FaceRef& face : Faces(*cut)) ...                        // face->origin: where it comes from
//
// The conventions:
// - The geometry of a body never changes. Operators leave their inputs as they are. Results share untouched
//   loops with them, so old states stay readable and cost little. Bodies count their holders without locks:
//   use them on one thread.
// - A body is a tree of loops. Faces, edges, vertices and lumps are found when they are asked for.
// - Points closer than Tolerance count as one point; a point closer than that to a plane lies on it. Where
//   shapes almost touch, Combine may take another tolerance.
// - Seen from outside, the outer loop of a face runs counterclockwise and its holes run clockwise: the face
//   is always on the left. The normal points out of the material.
// - Neighbours have the very same points: two faces share an edge when both have its two ends, equal to the
//   last bit, but in opposite orders.
// - Lumps that touch only along an edge or in a corner stay apart: each has an edge or a vertex of its own
//   there.
#pragma once

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "Tree.h"

namespace modeler {

constexpr double Tolerance = 1e-6;

// ---- What a body is made of

struct Body : Counted<Body> {
  explicit Body(Tree allLoops, bool isSolid = true, bool isSound = false)
      : loops(std::move(allLoops)), solid(isSolid), sound(isSound) {}

  const Tree loops;
  const bool solid;       // else a sheet
  const bool sound;       // known to be valid: made by an operator that makes sure of it, or checked
  mutable int lumps = 0;  // 0: not counted yet
};
using BodyRef = Ref<const Body>;

// A face is made each time it is asked for. Two faces of one body are the same if they have the same outline,
// which is the outer loop.
struct Face : Plane, Counted<Face> {
  Loops loops;  // the outer one, then the holes
  Box box;
  Moments moments;
};
using FaceRef = Ref<const Face>;
// Returns the outer loop of the face, or null when there is no face.
inline const Loop* OutlineOf(const FaceRef& face) { return face ? face->loops.front().get() : nullptr; }

// Lists all faces. The same loops give the same order.
std::vector<FaceRef> Faces(const Body& body);
// Lists only the faces whose origin equals this one, in the order of Faces. When there are few, this is
// quicker.
std::vector<FaceRef> FacesFrom(const Body& body, const Origin& origin);
// Whether the body has the very same face, with the very same holes.
bool Has(const Body& body, const Face& face);

// ---- Operators

// The modeler could not do what it was asked for: what() tells why. The faces, if there are any, tell where.
class Fault : public std::runtime_error {
 public:
  explicit Fault(const std::string& reason, std::vector<FaceRef> at = {})
      : std::runtime_error(reason), faces(std::move(at)) {}
  std::vector<FaceRef> faces;
};

// Each face is a list of loops, each loop a list of indices into the points; the outer loop comes first.
// There is one key for each face. Faces that close make a solid, others a sheet.
using FaceLoops = std::vector<std::vector<int>>;
BodyRef MakePolyhedron(const std::vector<Vector>& points, const std::vector<FaceLoops>& faces,
                       const std::vector<std::string>& keys);

// Puts loose faces, of any bodies, into a sheet. Null when there are none.
BodyRef MakeSheet(const std::vector<FaceRef>& faces);

enum class Operation { Add = 1, Remove = 2, Intersect = 3 };

// Combines two solids. Where a face of one lies on a face of the other, at most the first body's face stays.
// Neighbouring pieces that come from one face are joined if they lie in one plane. Pieces that come from
// different faces never are. Null when nothing is left.
BodyRef Combine(const BodyRef& first, const BodyRef& second, Operation operation);

// What an operation was given, and what it made.
struct Work {
  Operation operation;
  BodyRef first, second, result;
};
// Repeats the operation of `formerWork` with other bodies. Where these differ little from the former ones,
// this is often quicker than Combine.
BodyRef CombineAgain(const Work& formerWork, const BodyRef& first, const BodyRef& second);

// Returns a copy of the body at another place, which may be a mirrored one. The identity gives the very same
// body.
BodyRef Copy(const BodyRef& body, const Placement& placement);

// Returns a copy of the body with other origins. The function is called once for each origin and tells the
// new one.
BodyRef Rename(const BodyRef& body, const std::function<OriginRef(const OriginRef&)>& rename);

// ---- Questions

struct Counts {
  int vertices = 0, edges = 0, faces = 0, domains = 0;
};

struct Mass {
  double volume = 0;  // 0 for a sheet
  double area = 0;
  Vector centre;           // of the volume, or of a sheet's area
  double inertia[9] = {};  // about the centre, density 1
};

Counts Count(const Body& body);
// Counts only the domains: the lumps of a solid, or the separate pieces of a sheet. That is often quick, as
// operators note the number where they can tell it.
int CountLumps(const Body& body);
Mass Measure(const Body& body);

// Tells in a sentence what is wrong with the body. Nothing when it's valid: it has faces, all of them are
// plane with simple loops, and a solid's shells are closed lumps, or cavities in them. Takes no time for the
// results of operators, except for sheets from MakeSheet and their copies.
std::optional<std::string> WhatIsWrong(const Body& body);
// Tells the same as WhatIsWrong, but really checks every body, even the result of an operator.
std::optional<std::string> CheckFully(const Body& body);

// Whether every face of each body lies on a face of the other.
bool SameGeometry(const Body& first, const Body& second, double tolerance = Tolerance);

// Whether both bodies are solids, or both sheets, and have the same faces: in equal places, to the last bit,
// and with equal names. Faces that have no maker yet count as made by `maker`. Quick for bodies that share
// loops.
bool SameFaces(const Body& first, const Body& second, std::uint64_t maker = 0);

// ---- Edges and vertices, for names and selections

struct Edge {
  Vector start, end;
  FaceRef left;   // its loop runs along the edge from start to end
  FaceRef right;  // its loop runs back; null at the border of a sheet
};
struct Vertex {
  Vector point;
  std::vector<FaceRef> faces;  // in their order around the vertex
};

// Lists each edge once. The same loops always give the same order.
std::vector<Edge> Edges(const Body& body);
// Lists each vertex once, also in a fixed order.
std::vector<Vertex> Vertices(const Body& body);

// Lists the edges of one face, along its loops: the face is on the left, its neighbours on the right. Looks
// only at faces near this one. Throws a Fault when no face of the body has the same outline.
std::vector<Edge> EdgesOf(const Body& body, const Face& face);
// Lists only the edges whose own box touches this one, in the order of Edges. Their faces lack the holes that
// lie elsewhere.
std::vector<Edge> EdgesIn(const Body& body, const Box& box);

// ---- Storage

// Writes bodies as bytes. What they share is written only once. None of them may be null.
std::string Write(const std::vector<BodyRef>& bodies);
// Reads bodies in the order in which they were written. Damaged bytes throw a Fault that tells the offset and
// the reason.
std::vector<BodyRef> Read(std::string_view bytes);

}  // namespace modeler
