// One run of the update engine: from the feature whose update was asked for to all that it needs.
//
// What is out of date is put in order with a stack of its own, however long the chains are, and each feature
// is then updated once, through its own ZORISpecObject; by the time its turn comes, its inputs are done. A
// failure is remembered: whoever needs that feature fails with the same error, everything else goes on. An
// update that updates another feature by itself starts a run of its own; inputs that failed in the outer one
// aren't tried again.
#pragma once

#include <unordered_map>
#include <vector>

#include "ZORFeature.h"

class ZORError;

class ZORUpdateRun {
 public:
  // Begins the update of a feature; ZORSpecCycleError when it is being updated already.
  explicit ZORUpdateRun(ZORFeature& feature);
  ~ZORUpdateRun();
  ZORUpdateRun(const ZORUpdateRun&) = delete;
  ZORUpdateRun& operator=(const ZORUpdateRun&) = delete;

  // Brings these features, and all that they need, up to date; false when they were. Raises the first error
  // at the end.
  bool Update(const std::vector<ZORFeature*>& features, const ZORBaseUnknown_var& context);

  // As the feature itself tells it; one that finds out by itself that it isn't is marked with all that depend
  // on it.
  static bool IsUpToDate(ZORFeature& feature);

 private:
  struct Result {
    ZORHandle<ZORFeature> feature;
    ZORHandle<ZORError> error;
  };
  using Results = std::unordered_map<const ZORFeature*, Result>;

  std::vector<ZORHandle<ZORFeature>> Order(const std::vector<ZORFeature*>& features) const;
  // What the feature failed with, in this run or an outer one; null when it didn't, or is up to date by now.
  ZORHandle<ZORError> FindFailure(ZORFeature& feature) const;

  ZORFeature& m_feature;
  ZORUpdateRun* m_outer;
  Results m_ownResults;
  Results& m_results;                    // shared by the updates that one run calls
  const ZORFeature* m_called = nullptr;  // the one that this run calls at the moment
};
