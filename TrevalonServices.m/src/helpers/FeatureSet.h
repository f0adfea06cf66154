// A set of features, which stays fast with many of them. A walk keeps in it what it has met, so that it
// visits nothing twice:
//
//   if (!met.Add(feature)) return;  // been here
#pragma once

#include <unordered_set>

#include "ZORLists.h"

class FeatureSet {
 public:
  FeatureSet() = default;
  explicit FeatureSet(const ZORListValZORBaseUnknown_var* features) {
    if (!features) return;
    for (const ZORBaseUnknown_var& feature : *features) Add(feature);
  }

  bool Has(ZORBaseUnknown* feature) const { return m_features.count(Identity(feature)) != 0; }
  // False when the feature is in the set already.
  bool Add(ZORBaseUnknown* feature) { return m_features.insert(Identity(feature)).second; }

 private:
  // The object itself, whichever of its interfaces the pointer is on.
  static const ZORBaseUnknown* Identity(ZORBaseUnknown* feature) {
    return feature && feature->GetImpl() ? feature->GetImpl() : feature;
  }

  std::unordered_set<const ZORBaseUnknown*> m_features;
};
