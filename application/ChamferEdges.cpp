#include "ChamferEdges.h"

#include <algorithm>
#include <iterator>
#include <memory>
#include <span>
#include <utility>

#include "Ancestors.h"
#include "Attribute.h"
#include "EdgesOnLine.h"
#include "KeyNamed.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonKeysServices.h"
#include "ZORAllShown.h"
#include "ZORBody.h"
#include "ZOREdge.h"
#include "ZORIBRepAccess.h"
#include "ZORIContainer.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORMathTransformation.h"

namespace {

using modeler::Vector;

// Whether the piece is as long as the edge that it belongs to.
bool IsWhole(const modeler::Edge& piece, const modeler::Edge& edge) {
  const Vector lacking = (edge.end - edge.start) - (piece.end - piece.start);
  return Dot(lacking, lacking) < modeler::Tolerance * modeler::Tolerance;
}

// Whether they have the same ends, in the same order.
bool HasSameEnds(const Line& line, const modeler::Edge& edge) {
  const Vector start = edge.start - line.start, end = edge.end - line.end;
  return Dot(start, start) + Dot(end, end) < modeler::Tolerance * modeler::Tolerance;
}

void AppendEnds(const Line& line, ZORListValdouble& ends) {
  for (const Vector& point : {line.start, line.end}) {
    for (const double value : {point.x, point.y, point.z}) ends.Append(value);
  }
}

// The move from the place of the source to that of the import that holds the copy.
modeler::Placement PlaceOfImport(const ZORISpecObject_var& copy) {
  ZORIFunctionalSpecification_var import;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(copy, &import.Receive());
  ZORMathTransformation* given = nullptr;
  TrevalonImportMoveServices::GetTransfoOfResults(import, &given);
  const std::unique_ptr<ZORMathTransformation> place(given);
  return place ? place->GetPlacement() : modeler::Placement();
}

// Names the attribute in which an element remembers where it has cut. Imports and others who take something
// from a body also see what its designer has hidden for local work: where the element cuts for them is kept
// apart.
const char* CutAttributeFor(bool others) { return others ? "CutForOthers" : "Cut"; }

std::vector<Line> ReadLines(const ZORISpecAttrAccess_var& element, const char* attribute) {
  ZORListValdouble ends;
  element->GetListDouble(KeyNamed(element, attribute), ends);
  const auto point = [&](int at) { return Vector{ends[at], ends[at + 1], ends[at + 2]}; };
  std::vector<Line> lines;
  // Six numbers tell a line: three for each end.
  for (int i = 1; i + 5 <= ends.Size(); i += 6) lines.push_back({point(i), point(i + 3)});
  return lines;
}

// Where the source of the copy has cut, moved to where the copy stands.
std::vector<Line> LinesOfSource(const ZORISpecObject_var& copy) {
  const modeler::Placement place = PlaceOfImport(copy);
  std::vector<Line> lines = ReadLines(copy, "SourceCut");
  for (Line& line : lines) line = {Apply(place, line.start), Apply(place, line.end)};
  return lines;
}

modeler::BodyRef ShapeOf(const ZORISpecObject_var& solid) {
  ZORBody_var body;
  TrevalonGNServices::GetBody(solid, body);
  return body ? body->GetShape() : nullptr;
}

// Adds the edges of the source that aren't among those found by their names. Turns the latter, so that they
// run as in the source.
void AddEdges(const std::vector<modeler::Edge>& found, int selection, ChamferEdges& edges) {
  for (const modeler::Edge& edge : found) {
    bool isKnown = false;
    for (ChamferEdge& known : edges) {
      const auto common = PieceOnLine(known, {edge.start, edge.end});
      if (!common) continue;
      if (Dot(known.end - known.start, edge.end - edge.start) < 0) {
        std::swap(known.start, known.end);
        std::swap(known.left, known.right);
      }
      isKnown |= IsWhole(*common, edge);
    }
    if (!isKnown) edges.push_back({edge, selection});
  }
}

using Solids = std::vector<ZORISpecObject_var>;

// The element whose cuts the solid shows; null when it comes from something else.
ZORISpecObject_var CutterOf(const ZORISpecObject_var& solid) {
  if (!ZORIContribution_var(solid)) return nullptr;
  const ZORISpecAttrAccess_var contribution(solid);
  const Attribute result(contribution,
                         TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(contribution));
  const ZORISpecObject_var element = FatherOf(result.GetFeature());
  return element && element->GetImpl()->IsAKindOf("ChamferElement") ? element : nullptr;
}

// Where the element that made the solid has cut. In a build for others, where it has cut for them.
std::vector<Line> CutsBehind(const ZORISpecObject_var& solid) {
  const ZORISpecObject_var cutter = CutterOf(solid);
  return cutter ? ReadLines(cutter, CutAttributeFor(ZORAllShown::IsBuilding())) : std::vector<Line>();
}

// The context as it was before all dress-ups, and after each of them.
Solids SolidsUpTo(const ZORISpecObject_var& context) {
  Solids solids;
  for (ZORISpecObject_var solid = context, before; solid; solid = before) {
    solids.push_back(solid);
    before = nullptr;
    if (ZORIContribution_var(solid)) TrevalonBasicServices::GetResultIn(solid, &before.Receive());
  }
  std::ranges::reverse(solids);
  return solids;
}

// Leaves out the solids before the last dress-up that cuts no edges: that one may have moved edges or built
// over them.
std::span<const ZORISpecObject_var> SolidsToCut(const Solids& solids) {
  const auto other = std::find_if_not(solids.rbegin(), std::prev(solids.rend()), CutterOf);
  return {std::prev(other.base()), solids.end()};
}

std::vector<modeler::Edge> SelectedEdgesIn(const ZORISpecObject_var& solid, ZORIMfBRep& selection) {
  ZORListValZORBaseUnknown_var accesses, cells;
  selection.GetBRepAccesses(solid, accesses);
  for (const ZORBaseUnknown_var& access : accesses) ZORIBRepAccess_var(access)->GetCells(cells);
  std::vector<modeler::Edge> edges;
  for (const ZORBaseUnknown_var& cell : cells) {
    const auto* const edge = dynamic_cast<const ZOREdge*>(cell.Get());
    if (edge && edge->GetShape().right) edges.push_back(edge->GetShape());
  }
  return edges;
}

// Whether the solid has the edges just as they are here: all loops near them are the same.
bool HasSameEdges(const ZORISpecObject_var& solid, const std::vector<modeler::Edge>& edges) {
  const modeler::BodyRef shape = ShapeOf(solid);
  return shape && std::ranges::all_of(edges, [&](const modeler::Edge& edge) {
           const modeler::Box near = Grown(BoxOf(edge.start, edge.end), modeler::Tolerance);
           const auto isThere = [&](const modeler::LoopRef& loop) {
             return !Touch(loop->box, near) || shape->loops.Has(loop);
           };
           return std::ranges::all_of(edge.left->loops, isThere) &&
                  std::ranges::all_of(edge.right->loops, isThere);
         });
}

// Finds edges in the oldest solid that has them, as cuts only shorten edges. Nearly always that is the first
// one. For edges that a cut has made, the search goes back from the last solid, and skips all that have the
// same edges.
template <class Find>
std::vector<modeler::Edge> FindInOldest(std::span<const ZORISpecObject_var> solids, const Find& find) {
  std::vector<modeler::Edge> edges = find(solids.front());
  if (!edges.empty()) return edges;
  auto solid = solids.end();
  while (edges.empty() && solid != solids.begin()) edges = find(*--solid);
  while (solid != solids.begin()) {
    solid = std::partition_point(solids.begin(), solid,
                                 [&](const ZORISpecObject_var& each) { return !HasSameEdges(each, edges); });
    if (solid == solids.begin()) break;
    std::vector<modeler::Edge> older = find(*--solid);
    if (older.empty()) break;
    edges = std::move(older);
  }
  return edges;
}

// Whether the element that made the solid `after` from `before` cuts the edge. While an element is off, it
// remembers its cuts but makes none.
bool IsCutBetween(const ZORISpecObject_var& before, const ZORISpecObject_var& after,
                  const modeler::Edge& edge) {
  const bool isItsOwn = std::ranges::any_of(CutsBehind(after), [&](const Line& line) {
    const auto piece = PieceOnLine(edge, line);
    return piece && IsWhole(*piece, edge);
  });
  if (!isItsOwn) return false;
  const modeler::BodyRef uncut = ShapeOf(before), cut = ShapeOf(after);
  return uncut && cut && !modeler::SameFaces(*uncut, *cut);
}

// Whether the face is the small wall that is left at an end of the cut. Such a wall looks back along the cut.
bool IsEndOf(const Line& cut, const modeler::Face& face) {
  const Vector along = cut.end - cut.start;
  const double facing = Dot(face.normal, along) / std::sqrt(Dot(along, along));
  const Vector& end = facing > 0 ? cut.start : cut.end;
  return std::abs(facing) > 1 - modeler::Tolerance &&
         std::abs(Dot(face.normal, end) - face.offset) < modeler::Tolerance;
}

bool IsBesideEndOfCut(const Solids& solids, const modeler::Edge& edge) {
  return std::ranges::any_of(solids, [&](const ZORISpecObject_var& solid) {
    return std::ranges::any_of(CutsBehind(solid), [&](const Line& cut) {
      return IsEndOf(cut, *edge.left) || IsEndOf(cut, *edge.right);
    });
  });
}

}  // namespace

std::vector<modeler::Edge> FindEdges(ZORIMfBRep& selection, const ZORISpecObject_var& context) {
  const Solids solids = SolidsUpTo(context);
  // Mostly nothing has cut near the edges: then there is nothing to search.
  std::vector<modeler::Edge> edges = SelectedEdgesIn(solids.front(), selection);
  if (!edges.empty() && HasSameEdges(context, edges)) return edges;
  const std::span<const ZORISpecObject_var> toCut = SolidsToCut(solids);
  // Edges of the first solid are of no use when a dress-up may have moved them since.
  if (edges.empty() || toCut.size() < solids.size())
    edges = FindInOldest(toCut,
                         [&](const ZORISpecObject_var& solid) { return SelectedEdgesIn(solid, selection); });
  // The last solid in which all edges are whole: no element before it has cut them.
  const auto changed = std::ranges::partition_point(
      toCut, [&](const ZORISpecObject_var& solid) { return HasSameEdges(solid, edges); });
  const auto whole = changed == toCut.begin() ? changed : std::prev(changed);
  std::erase_if(edges, [&](const modeler::Edge& edge) {
    const auto isCut = [&](const auto& before, const auto& after) {
      return IsCutBetween(before, after, edge);
    };
    return std::adjacent_find(whole, toCut.end(), isCut) != toCut.end();
  });
  return edges;
}

// Keeps where the element has cut, for later elements and for its copies in imports.
void RememberCut(const ZORISpecObject_var& element, const ChamferEdges& edges) {
  ZORListValdouble ends;
  for (const modeler::Edge& edge : edges) AppendEnds({edge.start, edge.end}, ends);
  const ZORISpecAttrAccess_var access(element);
  access->SetListDouble(KeyNamed(access, CutAttributeFor(ZORAllShown::IsBuilding())), ends);
}

HRESULT TakeCut(const ZORISpecObject_var& copy, const ZORISpecObject_var& source) {
  const ZORISpecAttrAccess_var own(copy), other(source);
  // A source in the same part may not be updated yet. One in another part has its own updates.
  using Basic = TrevalonBasicServices;
  const bool isInPart = Basic::GetSpecContainer(copy) == Basic::GetSpecContainer(source);
  if (isInPart) Basic::UpdateWithoutError(source, nullptr, FALSE);
  // To answer this, a hidden source is built for those who import it. It then remembers where it cuts for
  // them.
  const bool fails = ZORAllShown::Fails(source);
  ZORListValdouble ends;
  if (source->IsUpToDate(nullptr)) {
    // Without a solid to cut, a source isn't built, and still has its last cut. That one only counts after a
    // failure.
    ZORISpecObject_var context;
    ZORIElementaryFunctionalSpecification_var(source)->GetInputContext(&context.Receive());
    if (fails || (context && ShapeOf(context)))
      other->GetListDouble(KeyNamed(other, CutAttributeFor(ZORAllShown::Includes(source))), ends);
  } else {
    // A source in the same body is only built after this copy. If it is a copy itself, it knows where it will
    // cut.
    for (const Line& line : isInPart ? LinesOfSource(source) : std::vector<Line>()) AppendEnds(line, ends);
    if (!ends.Size()) return S_OK;
  }
  return own->SetListDouble(KeyNamed(own, "SourceCut"), ends);
}

bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges) {
  const std::vector<Line> lines = LinesOfSource(copy);
  // Mostly these are the edges that were found by their names. Then there is no need for the long search in
  // all solids before.
  if (std::ranges::equal(lines, edges, HasSameEnds)) return !lines.empty();
  const Solids solids = SolidsUpTo(context);
  const std::span<const ZORISpecObject_var> toCut = SolidsToCut(solids);
  int selection = edges.empty() ? 0 : edges.back().selection + 1;
  for (const Line& line : lines) {
    const auto find = [&](const ZORISpecObject_var& solid) {
      const modeler::BodyRef shape = ShapeOf(solid);
      return shape ? EdgesOnLine(*shape, line) : std::vector<modeler::Edge>();
    };
    std::vector<modeler::Edge> found = FindInOldest(toCut, find);
    // Leaves out what merely lies on the same line: the source's edge may be gone in this body, and a shorter
    // edge in its place can belong to the end of another cut.
    const modeler::Edge whole{line.start, line.end, {}, {}};
    std::erase_if(found, [&](const modeler::Edge& edge) {
      return !HasSameEdges(solids.front(), {edge}) && !IsWhole(edge, whole) && IsBesideEndOfCut(solids, edge);
    });
    AddEdges(found, selection++, edges);
  }
  return !lines.empty();
}
