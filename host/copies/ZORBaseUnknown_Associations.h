// Pairs of sources and copies of one copy or paste: features, and the containers in which they lie. Pairs
// count from 1, in the order in which they were added. The caller doesn't release what it gets.
#pragma once

#include <unordered_map>

#include "ZORLists.h"

class ZORBaseUnknown_Associations {
 public:
  // Adds a pair. Copies that are linked later refer to the pair's copy in place of its source. Of several
  // pairs with the same source the last one counts.
  void AddAssociation(ZORBaseUnknown* source, ZORBaseUnknown* copy);

  // The copy of a source, or of a pair; null when there is none.
  ZORBaseUnknown* IsAssociatedTo(const ZORBaseUnknown* source) const;
  ZORBaseUnknown* IsAssociatedTo(int pair) const { return Holds(pair) ? At(pair).copy.Get() : nullptr; }
  // The source of a copy, or of a pair; null when there is none.
  ZORBaseUnknown* WasAssociatedTo(const ZORBaseUnknown* copy) const;
  ZORBaseUnknown* WasAssociatedTo(int pair) const { return Holds(pair) ? At(pair).source.Get() : nullptr; }
  void GetWasAssociatedTo(ZORListValZORBaseUnknown_var& sources) const;
  int Size() const { return static_cast<int>(m_pairs.size()); }
  // Answers true only the first time for each copy: then the caller has to make the links of the copy. With
  // `inside`, the same goes for the links of all that the copy holds.
  bool StartLinks(const ZORBaseUnknown* copy, bool inside = false);
  // Finds the pairs of features whose copies answer the interface. The result is remembered, so that each new
  // pair is asked only once.
  const std::vector<int>& FindPairs(const IID& iid) const;

 private:
  struct Pair {
    ZORBaseUnknown_var source;
    ZORBaseUnknown_var copy;
    bool isLinked = false;
    bool isLinkedInside = false;
  };
  struct Found {
    IID iid;
    int asked = 0;  // how many pairs were asked so far
    std::vector<int> pairs;
  };
  using Index = std::unordered_map<const ZORBaseUnknown*, int>;  // the number of each object's pair

  bool Holds(int pair) const { return pair >= 1 && pair <= Size(); }
  const Pair& At(int pair) const { return m_pairs[static_cast<std::size_t>(pair - 1)]; }

  std::vector<Pair> m_pairs;
  Index m_bySource;
  Index m_byCopy;
  mutable std::vector<Found> m_found;
};
