#include "ZORVGXJournalList.h"

#include <iterator>

#include "ZORFace.h"

// Only faces have names of their own: other cells are named by their faces.
void ZORVGXJournalList::Add(ZORCell* source, ZORCell* result, const ZORUnicodeString& key) {
  const auto shapeOf = [](ZORCell* cell) {
    const auto* face = dynamic_cast<ZORFace*>(cell);
    return face ? face->GetShape() : modeler::FaceRef();
  };
  if (shapeOf(source) || shapeOf(result))
    m_lines.push_back({shapeOf(source), shapeOf(result), key.GetText()});
}

void ZORVGXJournalList::Add(std::vector<modeler::Trace> traces) {
  if (m_traces.empty()) {
    m_traces = std::move(traces);
  } else {
    std::ranges::move(traces, std::back_inserter(m_traces));
  }
}

const modeler::Outcome* ZORVGXJournalList::FindFormerOutcome(modeler::Operation operation,
                                                             const modeler::BodyRef& first,
                                                             const modeler::BodyRef& second) const {
  if (!m_former) return nullptr;
  for (const Run& run : m_former->m_runs) {
    if (run.operation == operation && run.first == first && run.second == second) return &run.outcome;
  }
  return nullptr;
}
