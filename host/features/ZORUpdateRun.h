// One run of the update engine: from the feature whose update was asked for to all that it needs.
//
// The run puts all that is out of date in order, and then updates each feature through its own
// ZORISpecObject, after its inputs. It goes on with what these updates mark or add. A feature that has failed
// is tried again only when it is marked once more, and a few times at most. Whatever needs it also fails, and
// everything else goes on. When features mark each other for ever, the run stops one or more of them. These
// fail, unless they are hidden and can go without their own shapes.
//
// When the update of a feature updates another one by itself, that is a run of its own, inside the first.
// The inner run doesn't try inputs again that have failed in the outer one.
#pragma once

#include <functional>
#include <unordered_map>
#include <vector>

#include "ZORAllShown.h"
#include "ZORUpdateRunSteps.h"

class ZORError;

class ZORUpdateRun {
 public:
  // Begins the update of a feature. Throws ZORSpecCycleError when it is being updated already.
  explicit ZORUpdateRun(ZORFeature& feature);
  ~ZORUpdateRun();
  ZORUpdateRun(const ZORUpdateRun&) = delete;
  ZORUpdateRun& operator=(const ZORUpdateRun&) = delete;

  // Brings the features that `list` tells, and all that they need, up to date. False when there was nothing
  // to update. It asks `list` again after updates, which may mark and add features. If features of the list
  // have failed that the run's own feature can't do without, the error of the first one is raised at the end.
  bool Update(const std::function<std::vector<ZORFeature*>()>& list, const ZORBaseUnknown_var& context);

  // Tells the running update that this feature was marked as out of date. By such marks it finds features
  // that mark each other for ever.
  static void Remember(ZORFeature& marked);
  // Called when a feature is marked. If it has failed before, the cause may be gone: the running update tries
  // it again, but not for ever. False when no failure was forgotten.
  static bool ForgetFailure(const ZORFeature& marked);

  // Whether the feature is up to date, as its mark tells. Features of an "asked" type (see ZORISpecUpdate.h)
  // tell it themselves. If such a feature finds out that it is out of date, it is marked, with all that
  // depend on it.
  static bool IsUpToDate(ZORFeature& feature);
  // The number of the feature of this container that is being updated at the moment; 0 when there is none. Of
  // updates inside each other, the innermost counts.
  static unsigned int GetUpdated(const ZORFeatureContainer& container);
  // Whether an update is running that hasn't updated this feature yet. True also while the update builds it
  // for the first time.
  static bool IsComingTo(const ZORFeature& feature);
  // Whether the running update has updated the feature so often that it seems to go round for ever.
  static bool ComesRound(const ZORFeature& feature);

 private:
  using Features = std::vector<ZORHandle<ZORFeature>>;
  struct Failure {
    ZORHandle<ZORFeature> feature;
    ZORHandle<ZORError> error;
    int times = 0;        // how often the feature has failed in this run
    bool stands = false;  // true until a mark lets the run try the feature again
    // The bodies that show where it went wrong, one list for each name in BodiesOnErrorLists. Without such
    // bodies, there are no lists.
    std::vector<ZORListValZORBaseUnknown_var> faultyBodies;
  };
  using Failures = std::unordered_map<const ZORFeature*, Failure>;

  // Asks the features inside the run's own feature whether they are up to date, if their type is "asked" (see
  // ZORISpecUpdate.h). Those that are out of date get marked, so that the run finds them even when all around
  // them counts as up to date.
  void AskInside() const;
  ZORUpdateRun& Outermost();
  Features Order(const std::vector<ZORFeature*>& features) const;
  void UpdateEach(const Features& order, const ZORBaseUnknown_var& context);
  ZORHandle<ZORError> TryUpdate(ZORFeature& feature, const ZORBaseUnknown_var& context);
  void PutErrorsBack() const;
  // What the feature failed with, in this run or an outer one. Null when it didn't fail, is up to date by
  // now, or may be tried again.
  ZORHandle<ZORError> FindFailure(ZORFeature& feature) const;

  const ZORAllShown::Pause m_asTheDesignerSeesIt;
  ZORFeature& m_feature;
  ZORUpdateRun* m_outer;
  Failures m_ownFailures;
  Failures& m_failures;                  // shared by the updates that one run calls
  const ZORFeature* m_called = nullptr;  // the feature that this run updates at the moment
  ZORUpdateRunSteps m_steps;
  Features m_marked;                                     // features marked in this run, for the outer one
  std::unordered_map<const ZORFeature*, int> m_updated;  // how often each was updated, in the outermost run
};
