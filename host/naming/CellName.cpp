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

struct KeptName {
  explicit KeptName(ZORBaseUnknown* feature)
      : dimension(feature, "Dimension"),
        faces(feature, "Faces"),
        number(feature, "Number"),
        neighbours(feature, "Neighbours") {}
  Attribute dimension, faces, number, neighbours;
};

std::vector<ZORFaceName> ReadFaces(const Attribute& list) {
  ZORListValZORUnicodeString texts;
  list.access->GetListString(list.key, texts);
  std::vector<ZORFaceName> faces;
  for (const ZORUnicodeString& text : texts) faces.push_back(ZORFaceName::FromText(text.GetText()));
  return faces;
}

void WriteFaces(const std::vector<ZORFaceName>& faces, const Attribute& list) {
  ZORListValZORUnicodeString texts;
  for (const ZORFaceName& face : faces) texts.Append(face.ToText());
  list.access->SetListString(list.key, texts);
}

using Faces = std::vector<const modeler::Loop*>;  // told by their outlines

// An edge or vertex, as the faces it lies between and a point that orders those between the same ones.
struct Candidate {
  ZORCell_var cell;
  Faces faces;
  modeler::Vector point;

  bool operator<(const Candidate& other) const {
    return std::tie(point.x, point.y, point.z) < std::tie(other.point.x, other.point.y, other.point.z);
  }
};

std::vector<Candidate> CandidatesAt(const ZORFace_var& face, ZORBody& body, int dimension) {
  std::vector<Candidate> candidates;
  if (dimension == 1) {
    for (const modeler::Edge& edge : modeler::EdgesOf(*body.GetShape(), *face->GetShape())) {
      Faces faces{OutlineOf(edge.left)};
      if (edge.right) faces.push_back(OutlineOf(edge.right));
      candidates.push_back({body.GetFactory()->Share<ZOREdge>(edge), faces, edge.start + edge.end});
    }
    return candidates;
  }
  ZORListPtrZORCell vertices;
  body.GetCells(0, vertices);
  for (ZORCell* cell : vertices) {
    const modeler::Vertex& vertex = static_cast<ZORVertex*>(cell)->GetShape();
    Faces faces;
    for (const modeler::FaceRef& each : vertex.faces) faces.push_back(OutlineOf(each));
    if (std::ranges::find(faces, OutlineOf(face->GetShape())) == faces.end()) continue;
    candidates.push_back({cell, faces, vertex.point});
  }
  return candidates;
}

Faces FacesOf(ZORCell& cell) {
  Faces faces;
  if (auto* face = dynamic_cast<ZORFace*>(&cell)) {
    faces.push_back(OutlineOf(face->GetShape()));
  } else if (auto* edge = dynamic_cast<ZOREdge*>(&cell)) {
    faces.push_back(OutlineOf(edge->GetShape().left));
    if (edge->GetShape().right) faces.push_back(OutlineOf(edge->GetShape().right));
  } else if (auto* vertex = dynamic_cast<ZORVertex*>(&cell)) {
    for (const modeler::FaceRef& each : vertex->GetShape().faces) faces.push_back(OutlineOf(each));
  }
  return faces;
}

// The name of the face with that outline; without maker when the body lacks it, or it was never stored.
ZORFaceName NameIn(ZORBody& body, const modeler::Loop* outline) {
  const modeler::OriginRef& origin = outline->plane->origin;
  if (!origin || !origin->generator) return {};
  for (const auto& [face, name] : body.GetPiecesOf({origin->generator, origin->key})) {
    if (OutlineOf(face->GetShape()) == outline) return name;
  }
  return {};
}

// Whether both are copies of the same face, maybe through copies of copies.
bool AreCopiesOfSame(const ZORFaceName& one, const ZORFaceName& other) {
  if (!one.IsOfCopy() || !other.IsOfCopy()) return false;
  const ZORFaceName source = one.InSource(), otherSource = other.InSource();
  return source.Resolves(otherSource) || AreCopiesOfSame(source, otherSource);
}

// Whether the present face was copied anew in place of the one that is gone: imports do so when something was
// missing in their source for a while, and it gets another maker. Not when several makers have copied the
// face, as nobody can tell which one is meant.
bool IsCopiedAgain(const ZORFaceName& present, const ZORFaceName& gone,
                   const std::vector<ZORFaceName>& names) {
  return AreCopiesOfSame(present, gone) && std::ranges::none_of(names, [&](const ZORFaceName& other) {
           return !other.HasSameMaker(present) && AreCopiesOfSame(other, gone);
         });
}

// The faces that a name means in the body. `of`: the name's graph, when copies are followed, too.
std::vector<ZORFace_var> FindFaces(const ZORFaceName& name, ZORBody& body, const ZORBrpGraph* of) {
  ZORBrpGraph* const here = body.GetFactory()->GetGraph();
  std::vector<ZORFace_var> found;
  if (!of || of == here) {
    for (const auto& [face, present] : body.GetPiecesOf(name)) {
      if (present.Resolves(name)) found.push_back(face);
    }
  }
  if (!found.empty() || !here || (!of && !here->MayBeCopiedAgain(name))) return found;
  const std::vector<ZORFaceName>& names = body.GetFaceNames();
  for (std::size_t i = 0; i < names.size(); ++i) {
    if (of ? here->IsCopyOrSource(names[i], name, *of) : IsCopiedAgain(names[i], name, names))
      found.push_back(body.GetFaces()[i]);
  }
  return found;
}

// Whether each group has a face of its own among these.
bool Covers(const Faces& faces, const std::vector<Faces>& groups) {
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

std::vector<Candidate> FindBetween(const std::vector<ZORFaceName>& names, ZORBody& body, int dimension,
                                   const ZORBrpGraph* of) {
  std::vector<std::vector<ZORFace_var>> facesOf;
  std::vector<Faces> groups;
  for (const ZORFaceName& name : names) {
    Faces& group = groups.emplace_back();
    for (const ZORFace_var& face : facesOf.emplace_back(FindFaces(name, body, of)))
      group.push_back(OutlineOf(face->GetShape()));
  }
  std::vector<Candidate> found;
  // What is looked for lies at the faces of every name. So one name will do: that with the fewest edges, as a
  // plate has thousands.
  for (const ZORFace_var& face : *std::ranges::min_element(facesOf, {}, CountEdges)) {
    for (Candidate& candidate : CandidatesAt(face, body, dimension)) {
      const bool isNew = std::ranges::find(found, candidate.cell, &Candidate::cell) == found.end();
      if (isNew && Covers(candidate.faces, groups)) found.push_back(std::move(candidate));
    }
  }
  std::ranges::sort(found, std::less<>());
  return found;
}

}  // namespace

CellName CellName::ReadFrom(ZORBaseUnknown* feature) {
  const KeptName kept(feature);
  return {kept.dimension.access->GetInteger(kept.dimension.key), ReadFaces(kept.faces),
          kept.number.access->GetInteger(kept.number.key), ReadFaces(kept.neighbours)};
}

void CellName::WriteTo(ZORBaseUnknown* feature) const {
  const KeptName kept(feature);
  WriteFaces(faces, kept.faces);
  WriteFaces(neighbours, kept.neighbours);
  kept.dimension.access->SetInteger(kept.dimension.key, dimension);
  kept.number.access->SetInteger(kept.number.key, number);
}

CellName CellName::WithAllPieces() const {
  CellName all{dimension, faces, 0};
  for (ZORFaceName& face : all.faces) face.piece = 0;
  std::ranges::sort(all.faces, {}, &ZORFaceName::ToText);
  return all;
}

CellName CellName::WithNeighbours(ZORBody& body) const {
  const std::vector<ZORCell_var> own = FindIn(body), all = WithAllPieces().FindIn(body);
  if (own.size() != 1 || all.size() < 2) return *this;
  CellName kept = *this;
  kept.neighbours = NeighboursOf(*own.front(), body);
  for (const ZORCell_var& other : all) {
    if (other == own.front()) continue;
    for (const ZORFaceName& shared : NeighboursOf(*other, body)) std::erase(kept.neighbours, shared);
  }
  return kept;
}

CellName CellName::Of(ZORCell& cell, ZORBody& body) {
  CellName name{cell.GetDimension(), {}, 0};
  if (!body.GetShape()) return name;
  for (const modeler::Loop* outline : FacesOf(cell)) {
    const ZORFaceName present = NameIn(body, outline);
    if (!present.generator) return {name.dimension, {}, 0};
    name.faces.push_back(present);
  }
  if (name.dimension == 2 || name.faces.empty()) return name;

  std::ranges::sort(name.faces, {}, &ZORFaceName::ToText);
  const std::vector<Candidate> alike = FindBetween(name.faces, body, name.dimension, nullptr);
  if (alike.size() > 1) {
    const auto self =
        std::ranges::find_if(alike, [&](const Candidate& each) { return each.cell.Get() == &cell; });
    name.number = static_cast<int>(self - alike.begin()) + 1;
  }
  return name;
}

std::vector<ZORCell_var> CellName::FindIn(ZORBody& body) const {
  if (neighbours.empty()) return FollowInto(body, nullptr);
  const std::vector<ZORCell_var> all = WithAllPieces().FollowInto(body, nullptr);
  std::vector<ZORCell_var> found;
  std::ranges::copy_if(all, std::back_inserter(found), [&](const ZORCell_var& piece) {
    return std::ranges::any_of(NeighboursOf(*piece, body), [&](const ZORFaceName& face) {
      return std::ranges::find(neighbours, face) != neighbours.end();
    });
  });
  const bool isWhole = found.empty() && std::ranges::none_of(neighbours, [&](const ZORFaceName& face) {
                         return !face.HasSameMaker(faces.front()) && HasMakerOf(face, body);
                       });
  return isWhole ? all : found;
}

std::vector<ZORCell_var> CellName::FollowInto(ZORBody& body, const ZORBrpGraph* of) const {
  std::vector<ZORCell_var> cells;
  if (faces.empty() || !body.GetShape()) return cells;
  if (dimension == 2) {
    for (const ZORFace_var& face : FindFaces(faces.front(), body, of)) cells.emplace_back(face);
    return cells;
  }
  const std::vector<Candidate> found = FindBetween(faces, body, dimension, of);
  const std::size_t wanted = static_cast<std::size_t>(number);
  for (std::size_t i = 0; i < found.size(); ++i) {
    if (number == 0 || found.size() == 1 || i + 1 == wanted) cells.push_back(found[i].cell);
  }
  return cells;
}
