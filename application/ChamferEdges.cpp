#include "ChamferEdges.h"

#include <memory>
#include <utility>

#include "EdgesOnLine.h"
#include "KeyNamed.h"
#include "Operands.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMathTransformation.h"

namespace {

using modeler::Vector;

bool IsWhole(const modeler::Edge& piece, const modeler::Edge& edge) {
  const Vector lacking = (edge.end - edge.start) - (piece.end - piece.start);
  return Dot(lacking, lacking) < modeler::Tolerance * modeler::Tolerance;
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

// Whether the feature shows any. Those that the names have told aren't added again, but run as the source's
// do.
bool AddEdgesOn(const Line& line, int selection, const ZORISpecObject_var& feature, ChamferEdges& edges) {
  ZORBody_var body;
  TrevalonGNServices::GetBody(feature, body);
  if (!body || !body->GetShape()) return false;
  const std::vector<modeler::Edge> found = EdgesOnLine(*body->GetShape(), line);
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
  return !found.empty();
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
