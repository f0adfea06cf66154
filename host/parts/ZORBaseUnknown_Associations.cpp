/*
 * Remembers which copy belongs to which source, and finds either from the other. Pairs stay in the
 * order of adding, while two indexes lead from an object's identity to the rank of its pair.
 */
#include "ZORBaseUnknown_Associations.h"

namespace {

// Pointers to different interfaces of one object have to give the same key, so the implementation
// stands for the object when there is one.
const ZORBaseUnknown* Identity(const ZORBaseUnknown* object) {
  const ZORBaseUnknown* const implementation = object ? object->GetImpl() : nullptr;
  return implementation ? implementation : object;
}

// Answers 0 for an object that isn't in the index.
template <class Index>
int Find(const Index& index, const ZORBaseUnknown* object) {
  const auto found = index.find(Identity(object));
  return found == index.end() ? 0 : found->second;
}

}  // namespace

void ZORBaseUnknown_Associations::AddAssociation(ZORBaseUnknown* source, ZORBaseUnknown* copy) {
  if (!source || !copy) return;
  m_pairs.push_back({source, copy});
  // For a source added twice the later pair wins here, though GetWasAssociatedTo still lists both.
  m_bySource.insert_or_assign(Identity(source), Size());
  m_byCopy.insert_or_assign(Identity(copy), Size());
}

ZORBaseUnknown* ZORBaseUnknown_Associations::IsAssociatedTo(const ZORBaseUnknown* source) const {
  return IsAssociatedTo(Find(m_bySource, source));
}

ZORBaseUnknown* ZORBaseUnknown_Associations::WasAssociatedTo(const ZORBaseUnknown* copy) const {
  return WasAssociatedTo(Find(m_byCopy, copy));
}

void ZORBaseUnknown_Associations::GetWasAssociatedTo(ZORListValZORBaseUnknown_var& sources) const {
  for (const Pair& pair : m_pairs) sources.Append(pair.source);
}
