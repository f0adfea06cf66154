// One run of the update engine: from the feature whose update was asked for to all that it needs.
//
// What is out of date is put in order with a stack of its own, however long the chains are, and each feature
// is then updated through its own ZORISpecObject; by the time its turn comes, its inputs are done. What these
// updates mark or add is updated, too, until only what failed, or waits for it, is out of date. A failure is
// remembered: that feature isn't tried again before an update marks it, whoever needs it fails with the same
// error, everything else goes on. Features that mark each other for ever fail. An update that updates another
// feature by itself starts a run of its own; inputs that failed in the outer one aren't tried again.
#pragma once

#include <functional>
#include <unordered_map>
#include <vector>

#include "ZORAllShown.h"
#include "ZORUpdateRunSteps.h"

class ZORError;

class ZORUpdateRun {
 public:
  // Begins the update of a feature; ZORSpecCycleError when it is being updated already.
  explicit ZORUpdateRun(ZORFeature& feature);
  ~ZORUpdateRun();
  ZORUpdateRun(const ZORUpdateRun&) = delete;
  ZORUpdateRun& operator=(const ZORUpdateRun&) = delete;

  // Brings the features that `list` tells, and all that they need, up to date; false when they were. Asks
  // again after updates, which may mark and add features. Raises the first error at the end.
  bool Update(const std::function<std::vector<ZORFeature*>()>& list, const ZORBaseUnknown_var& context);

  // The feature isn't up to date any more: the run on its way takes care of it.
  static void Remember(ZORFeature& marked);
  // The feature was marked, so the cause of its failure may be mended: it is tried again, but not for ever.
  // False when there is no failure to forget.
  static bool ForgetFailure(const ZORFeature& marked);

  // What the feature's mark tells or, when its type is asked, the feature itself. One that finds out that it
  // isn't up to date is marked with all that depend on it.
  static bool IsUpToDate(ZORFeature& feature);
  // Identifier of the feature of the container that is being updated at the moment; 0 when there is none.
  static unsigned int GetUpdated(const ZORFeatureContainer& container);
  // Whether an update is on its way that hasn't been at this feature yet.
  static bool IsComingTo(const ZORFeature& feature);
  // Whether the update on its way has updated the feature more often than builds need to agree.
  static bool ComesRound(const ZORFeature& feature);

 private:
  using Features = std::vector<ZORHandle<ZORFeature>>;
  struct Failure {
    ZORHandle<ZORFeature> feature;
    ZORHandle<ZORError> error;
    int times = 0;
    bool stands = false;  // until the feature is marked
    // What the carrier of the error shows; in the order of BodiesOnErrorLists.
    std::vector<ZORListValZORBaseUnknown_var> faultyBodies;
  };
  using Failures = std::unordered_map<const ZORFeature*, Failure>;

  // Asks what lies deep inside the feature: it may find a change while all above counts as up to date.
  void AskInside() const;
  ZORUpdateRun& Outermost();
  Features Order(const std::vector<ZORFeature*>& features) const;
  void UpdateEach(const Features& order, const ZORBaseUnknown_var& context);
  ZORHandle<ZORError> TryUpdate(ZORFeature& feature, const ZORBaseUnknown_var& context);
  void PutErrorsBack() const;
  // What the feature failed with, in this run or an outer one; null when it didn't, or is up to date by now.
  ZORHandle<ZORError> FindFailure(ZORFeature& feature) const;

  const ZORAllShown::Pause m_asTheDesignerSeesIt;
  ZORFeature& m_feature;
  ZORUpdateRun* m_outer;
  Failures m_ownFailures;
  Failures& m_failures;                  // shared by the updates that one run calls
  const ZORFeature* m_called = nullptr;  // the one that this run calls at the moment
  ZORUpdateRunSteps m_steps;
  Features m_marked;                                     // for the outer run
  std::unordered_map<const ZORFeature*, int> m_updated;  // how often; kept by the outermost run
};
