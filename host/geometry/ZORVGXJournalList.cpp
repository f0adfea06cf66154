#include "ZORVGXJournalList.h"

#include <utility>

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

const modeler::Work* ZORVGXJournalList::FindFormerWork(modeler::Operation operation) const {
  // As many operators have run in this build as stand in m_works, so the next one has this number.
  if (m_formerWorks.size() <= m_works.size()) return nullptr;
  const modeler::Work& work = m_formerWorks[m_works.size()];
  return work.operation == operation ? &work : nullptr;
}

std::vector<modeler::Work> ZORVGXJournalList::TakeWorks() {
  m_formerWorks.clear();
  return std::exchange(m_works, {});
}
