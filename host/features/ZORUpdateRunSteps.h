// Remembers which features one run of the update engine updates, and which of these updates marked which
// feature. So it can tell features that mark each other for ever from a long row of marks that ends.
#pragma once

#include <cstddef>
#include <unordered_map>
#include <vector>

#include "ZORFeature.h"

class ZORUpdateRunSteps {
 public:
  // Notes that the update that began last has marked this feature.
  void AddMark(const ZORFeature& feature) { m_histories[&feature].marker = m_steps.size(); }
  void Begin(ZORFeature& feature);
  // Returns the features that mark each other again and again, this one first. Empty as long as their marks
  // may come to an end.
  std::vector<ZORHandle<ZORFeature>> FindEndlessMarks(const ZORFeature& feature) const;

 private:
  // One update in the run. `marker` is the step that had marked the feature, counted from 1; 0 when none had.
  struct Step {
    ZORHandle<ZORFeature> feature;
    std::size_t marker;
  };
  struct History {
    unsigned int updates = 0;
    std::size_t marker = 0;
  };
  std::vector<Step> m_steps;
  std::unordered_map<const ZORFeature*, History> m_histories;
};
