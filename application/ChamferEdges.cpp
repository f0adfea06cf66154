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

// Whether the piece is as long as the edge, and runs in the same direction.
bool IsWhole(const modeler::Edge& piece, const modeler::Edge& edge) {
  const Vector lacking = (edge.end - edge.start) - (piece.end - piece.start);
  return Dot(lacking, lacking) < modeler::Tolerance * modeler::Tolerance;
}

// Whether the line begins and ends where the edge does.
bool HasSameEnds(const Line& line, const modeler::Edge& edge) {
  const Vector start = edge.start - line.start, end = edge.end - line.end;
  return Dot(start, start) + Dot(end, end) < modeler::Tolerance * modeler::Tolerance;
}

void AppendEnds(const Line& line, ZORListValdouble& ends) {
  for (const Vector& point : {line.start, line.end}) {
    for (const double value : {point.x, point.y, point.z}) ends.Append(value);
  }
}

// How the import that holds the copy has moved the shapes of its source. Without a move, the identity.
modeler::Placement PlaceOfImport(const ZORISpecObject_var& copy) {
  ZORIFunctionalSpecification_var import;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(copy, &import.Receive());
  ZORMathTransformation* given = nullptr;
  TrevalonImportMoveServices::GetTransfoOfResults(import, &given);
  const std::unique_ptr<ZORMathTransformation> place(given);
  return place ? place->GetPlacement() : modeler::Placement();
}

// Names the attribute in which an element remembers where it has cut. Imports, and others who take something
// from a body, also see what its designer has hidden for local work. So the element may cut elsewhere for
// them, and remembers these cuts in an attribute of their own.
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

// Adds the edges that the list doesn't have in full length. Turns edges in the list, so that they run as in
// the source.
void AddEdges(const std::vector<modeler::Edge>& sourceEdges, int selection, ChamferEdges& edges) {
  for (const modeler::Edge& edge : sourceEdges) {
    bool isListed = false;
    for (ChamferEdge& listed : edges) {
      const auto common = PieceOnLine(listed, {edge.start, edge.end});
      if (!common) continue;
      if (Dot(listed.end - listed.start, edge.end - edge.start) < 0) {
        std::swap(listed.start, listed.end);
        std::swap(listed.left, listed.right);
      }
      isListed |= IsWhole(*common, edge);
    }
    if (!isListed) edges.push_back({edge, selection});
  }
}

using Solids = std::vector<ZORISpecObject_var>;

// The edge-cutting element that made this solid; null when something else has made it.
ZORISpecObject_var CutterOf(const ZORISpecObject_var& solid) {
  if (!ZORIContribution_var(solid)) return nullptr;
  const ZORISpecAttrAccess_var contribution(solid);
  const Attribute result(contribution,
                         TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(contribution));
  const ZORISpecObject_var element = FatherOf(result.GetFeature());
  return element && element->GetImpl()->IsAKindOf("ChamferElement") ? element : nullptr;
}

// The cuts that are remembered by the element that made this solid. While a body is built as imports see it,
// these are the cuts that the element makes for imports.
std::vector<Line> CutsBehind(const ZORISpecObject_var& solid) {
  const ZORISpecObject_var cutter = CutterOf(solid);
  return cutter ? ReadLines(cutter, CutAttributeFor(ZORAllShown::IsBuilding())) : std::vector<Line>();
}

// Lists the states of the solid from which an element starts (`context`): before the first dress-up, then
// after each one.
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

// Leaves out the solids before the last dress-up that does something else than cut edges: it may have moved
// edges or built over them.
std::span<const ZORISpecObject_var> SolidsToCut(const Solids& solids) {
  const auto lastOther = std::find_if_not(solids.rbegin(), std::prev(solids.rend()), CutterOf);
  return {std::prev(lastOther.base()), solids.end()};
}

// Leaves out the borders of sheets, as these edges have a face on one side only.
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

// Whether the solid has these edges unchanged: each loop of their faces that comes near them is also one of
// the solid.
bool HasSameEdges(const ZORISpecObject_var& solid, const std::vector<modeler::Edge>& edges) {
  const modeler::BodyRef shape = ShapeOf(solid);
  return shape && std::ranges::all_of(edges, [&](const modeler::Edge& edge) {
           const modeler::Box near = Grown(BoxOf(edge.start, edge.end), modeler::Tolerance);
           const auto isUnchanged = [&](const modeler::LoopRef& loop) {
             return !Touch(loop->box, near) || shape->loops.Has(loop);
           };
           return std::ranges::all_of(edge.left->loops, isUnchanged) &&
                  std::ranges::all_of(edge.right->loops, isUnchanged);
         });
}

// Finds edges in the oldest solid that has them, as later cuts only shorten them. Nearly always that is the
// first solid. For edges that a cut has made, the search goes back from the last solid, and skips solids in
// which the edges are unchanged.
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

// Whether the element that made the solid `after` from `before` has cut the edge along its whole length.
bool IsCutBetween(const ZORISpecObject_var& before, const ZORISpecObject_var& after,
                  const modeler::Edge& edge) {
  const bool remembersCut = std::ranges::any_of(CutsBehind(after), [&](const Line& line) {
    const auto piece = PieceOnLine(edge, line);
    return piece && IsWhole(*piece, edge);
  });
  if (!remembersCut) return false;
  // While an element is off, it remembers its cuts, but leaves the solid as it was.
  const modeler::BodyRef uncut = ShapeOf(before), cut = ShapeOf(after);
  return uncut && cut && !modeler::SameFaces(*uncut, *cut);
}

// Whether the face can be the small wall that a cut leaves at one of its ends. The wall faces into the cut.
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
  // Mostly no dress-up has changed anything near the selected edges. Then those of the first solid are right.
  std::vector<modeler::Edge> edges = SelectedEdgesIn(solids.front(), selection);
  if (!edges.empty() && HasSameEdges(context, edges)) return edges;
  const std::span<const ZORISpecObject_var> toCut = SolidsToCut(solids);
  // When a dress-up may have moved edges, those of the first solid are of no use.
  if (edges.empty() || toCut.size() < solids.size())
    edges = FindInOldest(toCut,
                         [&](const ZORISpecObject_var& solid) { return SelectedEdgesIn(solid, selection); });
  // Up to the solid `whole`, no element has cut the edges.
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

// Stores in the copy where its source cuts. While that isn't known, the copy keeps the cuts stored before.
HRESULT TakeCut(const ZORISpecObject_var& copy, const ZORISpecObject_var& source) {
  const ZORISpecAttrAccess_var copyAccess(copy), sourceAccess(source);
  // A source in the same part may not be updated yet. One in another part has its own updates.
  using Basic = TrevalonBasicServices;
  const bool isInPart = Basic::GetSpecContainer(copy) == Basic::GetSpecContainer(source);
  if (isInPart) Basic::UpdateWithoutError(source, nullptr, FALSE);
  // If the source's body hides something for local work, this builds the source as imports see it. The source
  // then remembers where it cuts for them.
  const bool fails = ZORAllShown::Fails(source);
  ZORListValdouble ends;
  if (source->IsUpToDate(nullptr)) {
    // A source that has no solid to cut isn't built, and still remembers its last cut. The copy doesn't take
    // over this old cut, unless something has failed.
    ZORISpecObject_var context;
    ZORIElementaryFunctionalSpecification_var(source)->GetInputContext(&context.Receive());
    if (fails || (context && ShapeOf(context)))
      sourceAccess->GetListDouble(KeyNamed(sourceAccess, CutAttributeFor(ZORAllShown::Includes(source))),
                                  ends);
  } else {
    // A source in the same body is sometimes built only after this call. If the source is a copy itself, it
    // knows already where it will cut.
    for (const Line& line : isInPart ? LinesOfSource(source) : std::vector<Line>()) AppendEnds(line, ends);
    if (!ends.Size()) return S_OK;  // the copy keeps what it knew of the source's cuts
  }
  return copyAccess->SetListDouble(KeyNamed(copyAccess, "SourceCut"), ends);
}

bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges) {
  const std::vector<Line> lines = LinesOfSource(copy);
  // Mostly the source has cut just the edges that were found by their names. That spares the long search in
  // all earlier solids.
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
