/*
 * Keeps the pairs in one list, with two indexes that lead from a source or a copy to the number of
 * its pair. An object without a pair gets 0, which Holds rejects, so lookups yield null. Pairs are
 * only appended, so their numbers stay valid and FindPairs can go on where it stopped.
 */
#include "ZORBaseUnknown_Associations.h"

#include <algorithm>

#include "Answers.h"
#include "ZORISpecObject.h"

namespace {

// Pointers to different interfaces of one object have to give the same key, so the implementation
// behind them is preferred.
const ZORBaseUnknown* IdentityOf(const ZORBaseUnknown* object) {
  const ZORBaseUnknown* const implementation = object ? object->GetImpl() : nullptr;
  return implementation ? implementation : object;
}

template <class Index>
int FindPairNumber(const Index& index, const ZORBaseUnknown* object) {
  const auto found = index.find(IdentityOf(object));
  return found == index.end() ? 0 : found->second;
}

}  // namespace

// A source may get a second pair, with a feature that takes the place of the first copy. This feature has
// links of its own, so the second pair counts as linked already.
void ZORBaseUnknown_Associations::AddAssociation(ZORBaseUnknown* source, ZORBaseUnknown* copy) {
  if (!source || !copy) return;
  // This has to be asked before the index is overwritten below, or every source would seem to have
  // a pair.
  const bool isLinked = FindPairNumber(m_bySource, source) != 0;
  m_pairs.push_back({source, copy, isLinked});
  m_bySource.insert_or_assign(IdentityOf(source), Size());
  m_byCopy.insert_or_assign(IdentityOf(copy), Size());
}

ZORBaseUnknown* ZORBaseUnknown_Associations::IsAssociatedTo(const ZORBaseUnknown* source) const {
  return IsAssociatedTo(FindPairNumber(m_bySource, source));
}

ZORBaseUnknown* ZORBaseUnknown_Associations::WasAssociatedTo(const ZORBaseUnknown* copy) const {
  return WasAssociatedTo(FindPairNumber(m_byCopy, copy));
}

bool ZORBaseUnknown_Associations::StartLinks(const ZORBaseUnknown* copy, bool inside) {
  const int pair = FindPairNumber(m_byCopy, copy);
  if (!Holds(pair)) return false;
  Pair& linked = m_pairs[static_cast<std::size_t>(pair - 1)];
  // The flag is set while its former value is read, so a second call answers false.
  return !std::exchange(inside ? linked.isLinkedInside : linked.isLinked, true);
}

const std::vector<int>& ZORBaseUnknown_Associations::FindPairs(const IID& iid) const {
  auto found = std::ranges::find(m_found, iid, &Found::iid);
  if (found == m_found.end()) found = m_found.insert(found, Found{iid, 0, {}});
  // With 3 pairs asked and 5 present, only pairs 4 and 5 are asked. The returned reference may
  // become invalid once another interface is added to `m_found`.
  while (found->asked < Size()) {
    const Pair& pair = At(++found->asked);
    if (ZORISpecObject_var(pair.source) && Answers(pair.copy, iid)) found->pairs.push_back(found->asked);
  }
  return found->pairs;
}

void ZORBaseUnknown_Associations::GetWasAssociatedTo(ZORListValZORBaseUnknown_var& sources) const {
  for (const Pair& pair : m_pairs) sources.Append(pair.source);
}
