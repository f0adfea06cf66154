/*
 * Numbers features by walking down from their roots, then sorts by these numbers. Before the walk,
 * each given feature is listed with its fathers, so that the walk enters only branches that lead
 * to a given feature. InOrderOfMaking needs no walk, as it compares identifiers alone.
 */
#include "InTreeOrder.h"

#include <algorithm>
#include <map>
#include <unordered_map>
#include <vector>

#include "ZORFeature.h"
#include "ZORIPrtPart.h"
#include "ZORIUdfFeatureInstancePrivate.h"

namespace {

bool IsOrderedByMaking(ZORFeature& father) {
  return ZORIPrtPart_var(&father) || ZORIUdfFeatureInstancePrivate_var(&father);
}

// The places in the tree of the features that are to be ordered, and of what holds them.
using Places = std::unordered_map<ZORFeature*, int>;

void NumberInTree(ZORFeature& feature, Places& places, int& last) {
  // Each feature needs an entry in `places` beforehand, or at() throws. A root that holds A and B,
  // with only B listed, gives root 1 and B 2.
  places.at(&feature) = ++last;
  std::vector<ZORFeature*> components = feature.GetComponents();
  if (IsOrderedByMaking(feature)) std::ranges::sort(components, {}, &ZORFeature::GetIdentifier);
  for (ZORFeature* component : components) {
    if (places.contains(component)) NumberInTree(*component, places, last);
  }
}

}  // namespace

ZORListValZORBaseUnknown_var InTreeOrder(const ZORListValZORBaseUnknown_var& features) {
  Places places;
  std::map<unsigned int, ZORFeature*> tops;
  for (const ZORBaseUnknown_var& each : features) {
    ZORFeature* feature = ZORFeature::Behind(each);
    // The climb stops at a feature that is already listed, because its fathers were listed with
    // it.
    for (; feature && places.emplace(feature, 0).second; feature = feature->GetFather()) {
      if (!feature->GetFather()) tops.emplace(feature->GetIdentifier(), feature);
    }
  }
  int last = 0;
  for (const auto& [identifier, top] : tops) NumberInTree(*top, places, last);

  ZORListValZORBaseUnknown_var orderedFeatures = features;
  // Places count from 1, so entries without a feature get 0 and come first, in their given order.
  std::ranges::stable_sort(orderedFeatures, {}, [&](const ZORBaseUnknown_var& each) {
    const auto place = places.find(ZORFeature::Behind(each));
    return place == places.end() ? 0 : place->second;
  });
  return orderedFeatures;
}

ZORListValZORBaseUnknown_var InOrderOfMaking(const ZORListValZORBaseUnknown_var& features) {
  ZORListValZORBaseUnknown_var orderedFeatures = features;
  std::ranges::stable_sort(orderedFeatures, {}, [](const ZORBaseUnknown_var& each) {
    const ZORFeature* const feature = ZORFeature::Behind(each);
    return feature ? feature->GetIdentifier() : 0;
  });
  return orderedFeatures;
}
