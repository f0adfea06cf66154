// Which features one run of the update engine updates, and which of these updates marked which feature. It
// tells features that mark each other for ever from a long row of marks that comes to its end.
#pragma once

#include <cstddef>
#include <unordered_map>
#include <vector>

#include "ZORFeature.h"

class ZORUpdateRunSteps {
 public:
  // The update that began last marked this feature.
  void AddMark(const ZORFeature& feature) { m_histories[&feature].marker = m_steps.size(); }
  void Begin(ZORFeature& feature);
  // The features that mark each other again and again, from this one on; empty while there is hope.
  std::vector<ZORHandle<ZORFeature>> FindEndlessMarks(const ZORFeature& feature) const;

 private:
  // Steps count from 1; 0: what was out of date before the run.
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
