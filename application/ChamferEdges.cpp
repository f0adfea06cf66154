#include "ChamferEdges.h"

#include <algorithm>
#include <memory>

#include "KeyNamed.h"
#include "Operands.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMathTransformation.h"

namespace {

using modeler::Vector;

struct Line {
  Vector start, end;
};

void AppendEnds(const Line& line, ZORListValdouble& ends) {
  for (const Vector& point : {line.start, line.end}) {
    for (const double value : {point.x, point.y, point.z}) ends.Append(value);
  }
}

// Where the import of the element stands, from its source.
modeler::Placement PlaceOfImport(const ZORISpecObject_var& copy) {
  using ImportAttributes = TrevalonImportAttributesServices;
  ZORIFunctionalSpecification_var import;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(copy, &import.Receive());
  const auto given = [](const auto& ask) {
    ZORMathTransformation* transformation = nullptr;
    ask(&transformation);
    return std::unique_ptr<ZORMathTransformation>(transformation);
  };
  const auto user = given([&](auto** to) { ImportAttributes::GetUserTransfoForFRTCInCache(import, to); });
  const auto link = given([&](auto** to) { ImportAttributes::GetMMLTransfoForFRTCInCache(import, to); });
  const auto moved = given([&](auto** to) { ImportAttributes::GetPositioningMatrix(import, to); });
  const auto all = given([&](auto** to) {
    TrevalonImportMoveServices::CalculateFRTCTransfo(user.get(), link.get(), moved.get(), to, TRUE);
  });
  return all ? all->GetPlacement() : modeler::Placement();
}

std::vector<Line> LinesOfSource(const ZORISpecObject_var& copy) {
  const ZORISpecAttrAccess_var access(copy);
  ZORListValdouble ends;
  access->GetListDouble(KeyNamed(access, "SourceCut"), ends);
  const modeler::Placement place = PlaceOfImport(copy);
  const auto point = [&](int at) { return Apply(place, {ends[at], ends[at + 1], ends[at + 2]}); };
  std::vector<Line> lines;
  for (int i = 1; i + 5 <= ends.Size(); i += 6) lines.push_back({point(i), point(i + 3)});
  return lines;
}

// Shortens the edge to what lies on the line.
bool Shorten(modeler::Edge& edge, const Line& line) {
  const Vector start = edge.start, along = edge.end - start;
  const double length = std::sqrt(Dot(along, along));
  const auto [from, to] =
      std::minmax({Dot(line.start - start, along) / length, Dot(line.end - start, along) / length});
  const auto isOff = [&](const Vector& point) {
    const Vector across = Cross(point - start, along) / length;
    return Dot(across, across) > modeler::Tolerance * modeler::Tolerance;
  };
  if (isOff(line.start) || isOff(line.end)) return false;
  if (from > modeler::Tolerance) edge.start = start + along * (from / length);
  if (to < length - modeler::Tolerance) edge.end = start + along * (to / length);
  return std::min(to, length) - std::max(from, 0.0) > modeler::Tolerance;
}

// Whether the feature shows any. Those that the names have told aren't added again.
bool AddEdgesOn(const Line& line, int selection, const ZORISpecObject_var& feature, ChamferEdges& edges) {
  ZORBody_var body;
  TrevalonGNServices::GetBody(feature, body);
  bool any = false;
  if (!body || !body->GetShape()) return any;
  for (modeler::Edge& edge : modeler::Edges(*body->GetShape())) {
    const bool isSharp = edge.right && Dot(edge.left->normal, edge.right->normal) < 1 - modeler::Tolerance;
    const bool isKnown = std::ranges::any_of(
        edges, [&](const auto& known) { return known.start == edge.start && known.end == edge.end; });
    if (!isSharp || !Shorten(edge, line)) continue;
    any = true;
    if (!isKnown) edges.push_back({edge, selection});
  }
  return any;
}

// What another dressup started from; null when the feature shows something else.
ZORISpecObject_var BeforeDressup(const ZORISpecObject_var& feature) {
  const ZORISpecObject_var owner = TrevalonBasicServices::GetMasterFeature(feature, ZORMfMasterType_Owner);
  const ZORISpecObject_var& maker = owner ? owner : feature;
  ZORUnicodeString operand;
  ZORISpecObject_var before;
  TrevalonServices::GetOperandName(maker, operand);
  if (operand == operand::Dressed) TrevalonBasicServices::GetResultIn(maker, &before.Receive());
  return before;
}

}  // namespace

void RememberCut(const ZORISpecObject_var& element, const ChamferEdges& edges) {
  ZORListValdouble ends;
  for (const modeler::Edge& edge : edges) AppendEnds({edge.start, edge.end}, ends);
  const ZORISpecAttrAccess_var access(element);
  access->SetListDouble(KeyNamed(access, "Cut"), ends);
}

HRESULT TakeCut(const ZORISpecObject_var& copy, const ZORISpecObject_var& source) {
  const ZORISpecAttrAccess_var own(copy), other(source);
  // In the same part it may still wait for this update, in another one for its own.
  using Basic = TrevalonBasicServices;
  const bool isInPart = Basic::GetSpecContainer(copy) == Basic::GetSpecContainer(source);
  if (isInPart) Basic::UpdateWithoutError(source, nullptr, FALSE);
  ZORListValdouble ends;
  if (source->IsUpToDate(nullptr)) {
    other->GetListDouble(KeyNamed(other, "Cut"), ends);
  } else {
    // In the same body it waits for this copy. When it is one itself, it knows already where it will cut.
    for (const Line& line : isInPart ? LinesOfSource(source) : std::vector<Line>()) AppendEnds(line, ends);
    if (!ends.Size()) return S_OK;
  }
  return own->SetListDouble(KeyNamed(own, "SourceCut"), ends);
}

bool AddCutOfSource(const ZORISpecObject_var& copy, const ZORISpecObject_var& context, ChamferEdges& edges) {
  const std::vector<Line> lines = LinesOfSource(copy);
  int selection = edges.empty() ? 0 : edges.back().selection + 1;
  for (const Line& line : lines) {
    ZORISpecObject_var shown = context;
    while (shown && !AddEdgesOn(line, selection, shown, edges)) shown = BeforeDressup(shown);
    ++selection;
  }
  return !lines.empty();
}
