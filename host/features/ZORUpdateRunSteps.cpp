#include "ZORUpdateRunSteps.h"

#include <algorithm>
#include <bit>

namespace {

// A feature is only stopped when its own marks have brought it back this many times: builds may need some
// rounds to agree.
constexpr int MostReturns = 10;

}  // namespace

void ZORUpdateRunSteps::Begin(ZORFeature& feature) {
  History& history = m_histories[&feature];
  ++history.updates;
  m_steps.push_back({&feature, history.marker});
}

// It takes long to follow many marks back, so this is only done after 16, 32, 64 ... updates of the feature.
std::vector<ZORHandle<ZORFeature>> ZORUpdateRunSteps::FindEndlessMarks(const ZORFeature& feature) const {
  const auto found = m_histories.find(&feature);
  if (found == m_histories.end()) return {};
  const History& history = found->second;
  if (history.updates <= MostReturns || !std::has_single_bit(history.updates)) return {};

  std::vector<ZORHandle<ZORFeature>> round;
  int returns = 0;
  // Goes back from mark to mark. Steps count from 1; 0 is none.
  for (std::size_t step = history.marker; step > 0 && returns < MostReturns;
       step = m_steps[step - 1].marker) {
    const ZORHandle<ZORFeature>& marker = m_steps[step - 1].feature;
    if (returns == 0) round.push_back(marker);
    if (marker.Get() == &feature) ++returns;
  }
  if (returns < MostReturns) return {};
  std::ranges::reverse(round);
  return round;
}
