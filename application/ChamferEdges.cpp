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

bool IsWhole(const modeler::Edge& piece, const modeler::Edge& edge) {
  const Vector lacking = (edge.end - edge.start) - (piece.end - piece.start);
  return Dot(lacking, lacking) < modeler::Tolerance * modeler::Tolerance;
}

// Whether they have the same ends, in the same order.
bool IsSame(const Line& line, const modeler::Edge& edge) {
  const Vector start = edge.start - line.start, end = edge.end - line.end;
  return Dot(start, start) + Dot(end, end) < modeler::Tolerance * modeler::Tolerance;
}

void AppendEnds(const Line& line, ZORListValdouble& ends) {
  for (const Vector& point : {line.start, line.end}) {
    for (const double value : {point.x, point.y, point.z}) ends.Append(value);
  }
}

// Where the import of the element stands, from its source.
modeler::Placement PlaceOfImport(const ZORISpecObject_var& copy) {
  ZORIFunctionalSpecification_var import;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(copy, &import.Receive());
  ZORMathTransformation* given = nullptr;
  TrevalonImportMoveServices::GetTransfoOfResults(import, &given);
  const std::unique_ptr<ZORMathTransformation> place(given);
  return place ? place->GetPlacement() : modeler::Placement();
}

// The attribute in which an element remembers where it cut. What it cuts for others is kept apart: its
// designer may have hidden some of what they see.
const char* CutFor(bool others) { return others ? "CutForOthers" : "Cut"; }

std::vector<Line> LinesIn(const ZORISpecAttrAccess_var& element, const char* attribute) {
  ZORListValdouble ends;
  element->GetListDouble(KeyNamed(element, attribute), ends);
  const auto point = [&](int at) { return Vector{ends[at], ends[at + 1], ends[at + 2]}; };
  std::vector<Line> lines;
  for (int i = 1; i + 5 <= ends.Size(); i += 6) lines.push_back({point(i), point(i + 3)});
  return lines;
}

std::vector<Line> LinesOfSource(const ZORISpecObject_var& copy) {
  const modeler::Placement place = PlaceOfImport(copy);
  std::vector<Line> lines = LinesIn(copy, "SourceCut");
  for (Line& line : lines) line = {Apply(place, line.start), Apply(place, line.end)};
  return lines;
}

modeler::BodyRef ShapeOf(const ZORISpecObject_var& solid) {
  ZORBody_var body;
  TrevalonGNServices::GetBody(solid, body);
  return body ? body->GetShape() : nullptr;
}

// Adds the edges of the source that weren't found by their names. The others are turned, to run as in the
// source.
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

// Where the element behind the solid cut: for others during a build for them, else for its designer.
std::vector<Line> CutsBehind(const ZORISpecObject_var& solid) {
  const ZORISpecObject_var cutter = CutterOf(solid);
  return cutter ? LinesIn(cutter, CutFor(ZORAllShown::IsBuilding())) : std::vector<Line>();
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

// The solids since the last dress-up of another kind, which may have moved edges or built over them.
std::span<const ZORISpecObject_var> SolidsToCut(const Solids& solids) {
  const auto other = std::find_if_not(solids.rbegin(), std::prev(solids.rend()), CutterOf);
  return {std::prev(other.base()), solids.end()};
}

std::vector<modeler::Edge> EdgesIn(const ZORISpecObject_var& solid, ZORIMfBRep& selection) {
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
bool HasSame(const ZORISpecObject_var& solid, const std::vector<modeler::Edge>& edges) {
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

// Cuts only shorten edges, so the oldest solid that has them is the one to ask. Nearly always that is the
// first one. For edges that a cut has made we go back from the last one, past all solids that have the same.
template <class Find>
std::vector<modeler::Edge> FindInOldest(std::span<const ZORISpecObject_var> solids, const Find& find) {
  std::vector<modeler::Edge> edges = find(solids.front());
  if (!edges.empty()) return edges;
  auto solid = solids.end();
  while (edges.empty() && solid != solids.begin()) edges = find(*--solid);
  while (solid != solids.begin()) {
    solid = std::partition_point(solids.begin(), solid,
                                 [&](const ZORISpecObject_var& each) { return !HasSame(each, edges); });
    if (solid == solids.begin()) break;
    std::vector<modeler::Edge> older = find(*--solid);
    if (older.empty()) break;
    edges = std::move(older);
  }
  return edges;
}

// Whether the element between both solids cuts the edge. While off, it remembers cuts but makes none.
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

// Where a cut ends it leaves a small wall, which looks back along it.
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
  std::vector<modeler::Edge> edges = EdgesIn(solids.front(), selection);
  if (!edges.empty() && HasSame(context, edges)) return edges;
  const std::span<const ZORISpecObject_var> toCut = SolidsToCut(solids);
  if (edges.empty() || toCut.size() < solids.size())
    edges = FindInOldest(toCut, [&](const ZORISpecObject_var& solid) { return EdgesIn(solid, selection); });
  // The last solid that has all of them whole: nothing before it cut them.
  const auto changed = std::ranges::partition_point(
      toCut, [&](const ZORISpecObject_var& solid) { return HasSame(solid, edges); });
  const auto whole = changed == toCut.begin() ? changed : std::prev(changed);
  std::erase_if(edges, [&](const modeler::Edge& edge) {
    const auto isCut = [&](const auto& before, const auto& after) {
      return IsCutBetween(before, after, edge);
    };
    return std::adjacent_find(whole, toCut.end(), isCut) != toCut.end();
  });
  return edges;
}

void RememberCut(const ZORISpecObject_var& element, const ChamferEdges& edges) {
  ZORListValdouble ends;
  for (const modeler::Edge& edge : edges) AppendEnds({edge.start, edge.end}, ends);
  const ZORISpecAttrAccess_var access(element);
  access->SetListDouble(KeyNamed(access, CutFor(ZORAllShown::IsBuilding())), ends);
}

HRESULT TakeCut(const ZORISpecObject_var& copy, const ZORISpecObject_var& source) {
  const ZORISpecAttrAccess_var own(copy), other(source);
  // A source in the same part may still wait for this update; in another part it waits for its own.
  using Basic = TrevalonBasicServices;
  const bool isInPart = Basic::GetSpecContainer(copy) == Basic::GetSpecContainer(source);
  if (isInPart) Basic::UpdateWithoutError(source, nullptr, FALSE);
  // A source that is hidden is built for others here, and remembers where it cuts for them.
  const bool fails = ZORAllShown::Fails(source);
  ZORListValdouble ends;
  if (source->IsUpToDate(nullptr)) {
    // Without a solid to cut, a source isn't built, and keeps its last cut: that counts only after a failure.
    ZORISpecObject_var context;
    ZORIElementaryFunctionalSpecification_var(source)->GetInputContext(&context.Receive());
    if (fails || (context && ShapeOf(context)))
      other->GetListDouble(KeyNamed(other, CutFor(ZORAllShown::Includes(source))), ends);
  } else {
    // A source in the same body waits for this copy. If it is a copy itself, it knows where it will cut.
    for (const Line& line : isInPart ? LinesOfSource(source) : std::vector<Line>()) AppendEnds(line, ends);
    if (!ends.Size()) return S_OK;
  }
  return own->SetListDouble(KeyNamed(own, "SourceCut"), ends);
}

bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges) {
  const std::vector<Line> lines = LinesOfSource(copy);
  // Mostly the names tell the same edges. To look for them in all solids before would take long.
  if (std::ranges::equal(lines, edges, IsSame)) return !lines.empty();
  const Solids solids = SolidsUpTo(context);
  const std::span<const ZORISpecObject_var> toCut = SolidsToCut(solids);
  int selection = edges.empty() ? 0 : edges.back().selection + 1;
  for (const Line& line : lines) {
    const auto find = [&](const ZORISpecObject_var& solid) {
      const modeler::BodyRef shape = ShapeOf(solid);
      return shape ? EdgesOnLine(*shape, line) : std::vector<modeler::Edge>();
    };
    std::vector<modeler::Edge> found = FindInOldest(toCut, find);
    // The source's own edge may be gone, and the end of another cut have a shorter one there.
    const modeler::Edge whole{line.start, line.end, {}, {}};
    std::erase_if(found, [&](const modeler::Edge& edge) {
      return !HasSame(solids.front(), {edge}) && !IsWhole(edge, whole) && IsBesideEndOfCut(solids, edge);
    });
    AddEdges(found, selection++, edges);
  }
  return !lines.empty();
}
