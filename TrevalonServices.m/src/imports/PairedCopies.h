// The copies that an import has of its source's elements, beside these elements as they are now. What an import doesn't
// know the source of is left alone: it tells none of them.
#pragma once

#include <utility>
#include <vector>

#include "OwnedList.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZOROmxAny.h"

class PairedCopies {
 public:
  using Elements = ZORListValZORBaseUnknown_var;
  using Pair = std::pair<ZORBaseUnknown_var, ZORBaseUnknown_var>;  // source, copy

  // Reads the source identifier of a copy; S_OK when it has one.
  using ReadIdentifier = HRESULT (*)(ZORBaseUnknown* copy, ZOROmxAny& identifier);

  PairedCopies(const Elements& copies, const Elements& sources, ReadIdentifier read) {
    std::vector<std::pair<ZOROmxAny, ZORBaseUnknown_var>> known;
    for (const ZORBaseUnknown_var& copy : copies) {
      ZOROmxAny identifier;
      if (copy && read(copy, identifier) == S_OK) known.emplace_back(identifier, copy);
    }
    for (const ZORBaseUnknown_var& source : sources) {
      ZOROmxAny identifier;
      TrevalonOmxAnyBasicServices::GetIdentifier(source, identifier);
      const auto found = std::ranges::find(known, identifier, [](const auto& each) { return each.first; });
      if (found == known.end()) {
        m_added.Append(source);
      } else {
        m_pairs.emplace_back(source, found->second);
        known.erase(found);
      }
    }
    for (const auto& [identifier, copy] : known) m_gone.Append(copy);
  }

  // In the order of the sources.
  const std::vector<Pair>& GetPairs() const { return m_pairs; }
  // Sources without copy.
  const Elements& GetAdded() const { return m_added; }
  // Copies whose source has gone, and second ones of the same source.
  const Elements& GetGone() const { return m_gone; }

 private:
  std::vector<Pair> m_pairs;
  Elements m_added, m_gone;
};
