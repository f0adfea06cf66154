// Pairs the copies in an import with the elements of the source that they were copied from. A copy that
// doesn't remember what it was copied from is in none of the lists, so that callers leave it alone.
//
//   const PairedCopies paired(copies, sources, &TrevalonImportEFSServices::GetSourceEFSIdentifier);
//   if (!paired.KnowsAllSources()) return E_FAIL;
//   for (const auto& [source, copy] : paired.GetPairs()) Synchronize(copy, source);
#pragma once

#include "ByIdentifier.h"
#include "Features.h"

class PairedCopies {
 public:
  using Pair = std::pair<ZORBaseUnknown_var, ZORBaseUnknown_var>;  // source, copy

  // `read(copy, identifier)` reads the identifier of the source that a copy remembers, and answers S_OK when
  // there is one.
  template <class ReadIdentifier>
  PairedCopies(const Features& copies, const Features& sources, ReadIdentifier&& read) {
    const ByIdentifier known(sources);
    m_knowsAllSources = known.HasAll();
    std::map<const ZORBaseUnknown*, ZORBaseUnknown_var> copyOf;
    for (const ZORBaseUnknown_var& copy : copies) {
      ZOROmxAny identifier;
      if (!copy || read(copy, identifier) != S_OK) continue;
      const ZORBaseUnknown_var source = known.Find(identifier);
      if (!source || !copyOf.emplace(source->GetImpl(), copy).second) m_gone.Append(copy);
    }
    for (const ZORBaseUnknown_var& source : sources) {
      if (!source) continue;
      const auto found = copyOf.find(source->GetImpl());
      if (found == copyOf.end()) {
        m_added.Append(source);
      } else {
        m_pairs.emplace_back(source, found->second);
        copyOf.erase(found);
      }
    }
  }

  // The pairs, in the order of the sources.
  const std::vector<Pair>& GetPairs() const { return m_pairs; }
  // Sources without copy.
  const Features& GetAdded() const { return m_added; }
  // Copies whose source isn't among the given ones, and further copies of a source that is in a pair already.
  const Features& GetGone() const { return m_gone; }
  // False when a source is null or can't be identified. Then a copy that seems to have lost its source may
  // still have one.
  bool KnowsAllSources() const { return m_knowsAllSources; }

 private:
  std::vector<Pair> m_pairs;
  Features m_added, m_gone;
  bool m_knowsAllSources;
};
