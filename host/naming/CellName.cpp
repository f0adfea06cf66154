#include "CellName.h"

#include <algorithm>
#include <tuple>

#include "Attribute.h"
#include "Neighbours.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZOREdge.h"
#include "ZORFace.h"
#include "ZORGeoFactory.h"
#include "ZORVertex.h"

namespace {

// The attributes in which a feature keeps a name.
struct NameAttributes {
  explicit NameAttributes(ZORBaseUnknown* feature)
      : dimension(feature, "Dimension"),
        faces(feature, "Faces"),
        number(feature, "Number"),
        neighbours(feature, "Neighbours") {}
  Attribute dimension, faces, number, neighbours;
};

std::vector<ZORFaceName> ReadFaceNames(const Attribute& list) {
  ZORListValZORUnicodeString texts;
  list.access->GetListString(list.key, texts);
  std::vector<ZORFaceName> faces;
  for (const ZORUnicodeString& text : texts) faces.push_back(ZORFaceName::FromText(text.GetText()));
  return faces;
}

void WriteFaceNames(const std::vector<ZORFaceName>& faces, const Attribute& list) {
  ZORListValZORUnicodeString texts;
  for (const ZORFaceName& face : faces) texts.Append(face.ToText());
  list.access->SetListString(list.key, texts);
}

using Faces = std::vector<const modeler::Loop*>;  // a face is known by its outline

// An edge or vertex with the faces that it lies between. When several lie between the same faces, `point`
// puts them in order.
struct Candidate {
  ZORCell_var cell;
  Faces faces;
  modeler::Vector point;

  bool operator<(const Candidate& other) const {
    return std::tie(point.x, point.y, point.z) < std::tie(other.point.x, other.point.y, other.point.z);
  }
};

// The edges (dimension 1) or vertices (0) of a face.
std::vector<Candidate> CandidatesAt(const ZORFace_var& face, ZORBody& body, int dimension) {
  std::vector<Candidate> candidates;
  if (dimension == 1) {
    for (const modeler::Edge& edge : modeler::EdgesOf(*body.GetShape(), *face->GetShape())) {
      Faces faces{OutlineOf(edge.left)};
      if (edge.right) faces.push_back(OutlineOf(edge.right));
      // Edges are put in order by their middles. The sum of the ends gives the same order.
      candidates.push_back({body.GetFactory()->Share<ZOREdge>(edge), faces, edge.start + edge.end});
    }
    return candidates;
  }
  ZORListPtrZORCell vertices;
  body.GetCells(0, vertices);
  for (ZORCell* cell : vertices) {
    const modeler::Vertex& vertex = static_cast<ZORVertex*>(cell)->GetShape();
    Faces faces;
    for (const modeler::FaceRef& faceAtVertex : vertex.faces) faces.push_back(OutlineOf(faceAtVertex));
    if (std::ranges::find(faces, OutlineOf(face->GetShape())) == faces.end()) continue;
    candidates.push_back({cell, faces, vertex.point});
  }
  return candidates;
}

// The faces that meet in the cell, or the cell itself if it is a face.
Faces FacesOf(ZORCell& cell) {
  Faces faces;
  if (auto* face = dynamic_cast<ZORFace*>(&cell)) {
    faces.push_back(OutlineOf(face->GetShape()));
  } else if (auto* edge = dynamic_cast<ZOREdge*>(&cell)) {
    faces.push_back(OutlineOf(edge->GetShape().left));
    if (edge->GetShape().right) faces.push_back(OutlineOf(edge->GetShape().right));
  } else if (auto* vertex = dynamic_cast<ZORVertex*>(&cell)) {
    for (const modeler::FaceRef& faceAtVertex : vertex->GetShape().faces)
      faces.push_back(OutlineOf(faceAtVertex));
  }
  return faces;
}

// The name that the face with this outline has in the body. It is empty when the body lacks the face, or when
// the face has no name yet.
ZORFaceName NameIn(ZORBody& body, const modeler::Loop* outline) {
  const modeler::OriginRef& origin = outline->plane->origin;
  if (!origin || !origin->generator) return {};
  for (const auto& [face, name] : body.GetPiecesOf({origin->generator, origin->key})) {
    if (OutlineOf(face->GetShape()) == outline) return name;
  }
  return {};
}

// Whether both are copies of faces with the same name, or copies of such copies.
bool AreCopiesOfSame(const ZORFaceName& one, const ZORFaceName& other) {
  if (!one.IsOfCopy() || !other.IsOfCopy()) return false;
  const ZORFaceName source = one.InSource(), otherSource = other.InSource();
  return source.Resolves(otherSource) || AreCopiesOfSame(source, otherSource);
}

// Whether the present face counts as copied anew in place of the one that is gone. An import copies anew when
// something was missing in its source for a while: the new copy has another maker. False when several makers
// have copied the face, as nobody can tell which copy is meant.
bool IsCopiedAgain(const ZORFaceName& presentFace, const ZORFaceName& goneFace,
                   const std::vector<ZORFaceName>& names) {
  return AreCopiesOfSame(presentFace, goneFace) && std::ranges::none_of(names, [&](const ZORFaceName& other) {
           return !other.HasSameMaker(presentFace) && AreCopiesOfSame(other, goneFace);
         });
}

// Finds the faces of the body that a name means. `graphOfName` is the graph to which the name belongs; null
// means the graph of the body. When the body has no such face, related ones are looked for. With a given
// graph, these are copies of the named face, and faces that it was copied from. With null, they are only
// copies that were made anew in place of the lost face (see IsCopiedAgain).
std::vector<ZORFace_var> FindFaces(const ZORFaceName& name, ZORBody& body, const ZORBrpGraph* graphOfName) {
  ZORBrpGraph* const graphOfBody = body.GetFactory()->GetGraph();
  std::vector<ZORFace_var> faces;
  // In another graph, an equal name would mean another face.
  if (!graphOfName || graphOfName == graphOfBody) {
    for (const auto& [face, presentName] : body.GetPiecesOf(name))
      if (presentName.Resolves(name)) faces.push_back(face);
  }
  if (!faces.empty() || !graphOfBody) return faces;
  if (!graphOfName && !graphOfBody->MayBeCopiedAgain(name)) return faces;
  const std::vector<ZORFaceName>& names = body.GetFaceNames();
  for (std::size_t i = 0; i < names.size(); ++i) {
    if (graphOfName ? graphOfBody->IsCopyOrSource(names[i], name, *graphOfName)
                    : IsCopiedAgain(names[i], name, names))
      faces.push_back(body.GetFaces()[i]);
  }
  return faces;
}

// Whether there are as many faces as groups, and each group has one of the faces.
bool HasOneOfEachGroup(const Faces& faces, const std::vector<Faces>& groups) {
  return faces.size() == groups.size() && std::ranges::all_of(groups, [&](const Faces& group) {
           return std::ranges::any_of(faces, [&](const modeler::Loop* face) {
             return std::ranges::find(group, face) != group.end();
           });
         });
}

std::size_t CountEdges(const std::vector<ZORFace_var>& faces) {
  std::size_t count = 0;
  for (const ZORFace_var& face : faces) {
    for (const modeler::LoopRef& loop : face->GetShape()->loops) count += loop->points.size();
  }
  return count;
}

// Finds the edges or vertices that lie between faces with these names, in a fixed order.
std::vector<Candidate> FindCellsBetween(const std::vector<ZORFaceName>& names, ZORBody& body, int dimension,
                                        const ZORBrpGraph* graphOfName) {
  std::vector<std::vector<ZORFace_var>> facesByName;
  std::vector<Faces> groups;
  for (const ZORFaceName& name : names) {
    Faces& group = groups.emplace_back();
    for (const ZORFace_var& face : facesByName.emplace_back(FindFaces(name, body, graphOfName)))
      group.push_back(OutlineOf(face->GetShape()));
  }
  std::vector<Candidate> cellsBetween;
  // The wanted cells border on a face of each name, so it is enough to search along the faces of one name:
  // the one whose faces have the fewest edges, as a plate may have thousands.
  for (const ZORFace_var& face : *std::ranges::min_element(facesByName, {}, CountEdges)) {
    for (Candidate& candidate : CandidatesAt(face, body, dimension)) {
      const bool isNew =
          std::ranges::find(cellsBetween, candidate.cell, &Candidate::cell) == cellsBetween.end();
      if (isNew && HasOneOfEachGroup(candidate.faces, groups)) cellsBetween.push_back(std::move(candidate));
    }
  }
  std::ranges::sort(cellsBetween, std::less<>());
  return cellsBetween;
}

}  // namespace

CellName CellName::ReadFrom(ZORBaseUnknown* feature) {
  const NameAttributes attributes(feature);
  return {attributes.dimension.access->GetInteger(attributes.dimension.key), ReadFaceNames(attributes.faces),
          attributes.number.access->GetInteger(attributes.number.key), ReadFaceNames(attributes.neighbours)};
}

void CellName::WriteTo(ZORBaseUnknown* feature) const {
  const NameAttributes attributes(feature);
  WriteFaceNames(faces, attributes.faces);
  WriteFaceNames(neighbours, attributes.neighbours);
  attributes.dimension.access->SetInteger(attributes.dimension.key, dimension);
  attributes.number.access->SetInteger(attributes.number.key, number);
}

CellName CellName::WithAllPieces() const {
  CellName name{dimension, faces, 0};
  for (ZORFaceName& face : name.faces) face.piece = 0;
  std::ranges::sort(name.faces, {}, &ZORFaceName::ToText);
  return name;
}

CellName CellName::WithNeighbours(ZORBody& body) const {
  const std::vector<ZORCell_var> ownCells = FindIn(body), allPieces = WithAllPieces().FindIn(body);
  // Only a name that means one of several pieces needs neighbours.
  if (ownCells.size() != 1 || allPieces.size() < 2) return *this;
  CellName keptName = *this;
  keptName.neighbours = NeighboursOf(*ownCells.front(), body);
  // Faces on which other pieces border, too, tell nothing.
  for (const ZORCell_var& other : allPieces) {
    if (other == ownCells.front()) continue;
    for (const ZORFaceName& shared : NeighboursOf(*other, body)) std::erase(keptName.neighbours, shared);
  }
  return keptName;
}

CellName CellName::Of(ZORCell& cell, ZORBody& body) {
  CellName name{cell.GetDimension(), {}, 0};
  if (!body.GetShape()) return name;
  for (const modeler::Loop* outline : FacesOf(cell)) {
    const ZORFaceName faceName = NameIn(body, outline);
    if (!faceName.generator) return {name.dimension, {}, 0};
    name.faces.push_back(faceName);
  }
  if (name.dimension == 2 || name.faces.empty()) return name;

  std::ranges::sort(name.faces, {}, &ZORFaceName::ToText);
  const std::vector<Candidate> cellsAlike = FindCellsBetween(name.faces, body, name.dimension, nullptr);
  if (cellsAlike.size() > 1) {
    const auto ownPlace =
        std::ranges::find_if(cellsAlike, [&](const Candidate& other) { return other.cell.Get() == &cell; });
    name.number = static_cast<int>(ownPlace - cellsAlike.begin()) + 1;
  }
  return name;
}

std::vector<ZORCell_var> CellName::FindIn(ZORBody& body) const {
  if (neighbours.empty()) return FollowInto(body, nullptr);
  const std::vector<ZORCell_var> allPieces = WithAllPieces().FollowInto(body, nullptr);
  std::vector<ZORCell_var> piecesAtNeighbours;
  std::ranges::copy_if(allPieces, std::back_inserter(piecesAtNeighbours), [&](const ZORCell_var& piece) {
    return std::ranges::any_of(NeighboursOf(*piece, body), [&](const ZORFaceName& face) {
      return std::ranges::find(neighbours, face) != neighbours.end();
    });
  });
  // When no piece borders on a neighbour, the cut that made the pieces may be gone. It counts as gone when
  // none of the features that made the neighbours is left (HasMakerOf). The maker of the cell's first face is
  // left out: it is there with or without the cut.
  const bool isWhole =
      piecesAtNeighbours.empty() && std::ranges::none_of(neighbours, [&](const ZORFaceName& face) {
        return !face.HasSameMaker(faces.front()) && HasMakerOf(face, body);
      });
  return isWhole ? allPieces : piecesAtNeighbours;
}

std::vector<ZORCell_var> CellName::FollowInto(ZORBody& body, const ZORBrpGraph* of) const {
  std::vector<ZORCell_var> cells;
  if (faces.empty() || !body.GetShape()) return cells;
  if (dimension == 2) {
    for (const ZORFace_var& face : FindFaces(faces.front(), body, of)) cells.emplace_back(face);
    return cells;
  }
  const std::vector<Candidate> cellsBetween = FindCellsBetween(faces, body, dimension, of);
  const std::size_t wantedNumber = static_cast<std::size_t>(number);
  for (std::size_t i = 0; i < cellsBetween.size(); ++i) {
    // When only one cell is left between these faces, any number means it.
    if (number == 0 || cellsBetween.size() == 1 || i + 1 == wantedNumber)
      cells.push_back(cellsBetween[i].cell);
  }
  return cells;
}
