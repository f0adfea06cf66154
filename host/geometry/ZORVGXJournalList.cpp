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
  // The work of the next boolean operation gets the place m_works.size(). Its former work is looked for at
  // the same place.
  if (m_formerWorks.size() <= m_works.size()) return nullptr;
  const modeler::Work& work = m_formerWorks[m_works.size()];
  return work.operation == operation ? &work : nullptr;
}

std::vector<modeler::Work> ZORVGXJournalList::TakeWorks() {
  m_formerWorks.clear();
  return std::exchange(m_works, {});
}
