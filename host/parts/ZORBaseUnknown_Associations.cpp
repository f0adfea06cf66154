#include "ZORBaseUnknown_Associations.h"

#include <algorithm>

ZORBaseUnknown* ZORBaseUnknown_Associations::IsAssociatedTo(const ZORBaseUnknown* source) const {
  const auto found =
      std::ranges::find_if(m_pairs, [&](const Pair& pair) { return source && pair.source == source; });
  return found == m_pairs.end() ? nullptr : found->copy.Get();
}

ZORBaseUnknown* ZORBaseUnknown_Associations::WasAssociatedTo(const ZORBaseUnknown* copy) const {
  const auto found =
      std::ranges::find_if(m_pairs, [&](const Pair& pair) { return copy && pair.copy == copy; });
  return found == m_pairs.end() ? nullptr : found->source.Get();
}

void ZORBaseUnknown_Associations::GetWasAssociatedTo(ZORListValZORBaseUnknown_var& sources) const {
  for (const Pair& pair : m_pairs) sources.Append(pair.source);
}
