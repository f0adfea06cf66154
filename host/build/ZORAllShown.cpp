#include "ZORAllShown.h"

#include <algorithm>

#include "KeptMarks.h"
#include "OwnBuilds.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORError.h"
#include "ZORFeatureContainer.h"
#include "ZORIBuild.h"
#include "ZORIPartlyHidden.h"

namespace {

// Builds the feature, and tells whether that has succeeded.
bool BuildSucceeds(ZORFeature& feature) {
  // Without the library that has the feature's build class, nothing can be built. The last result serves
  // instead, if it is up to date and others get the same result as the designer.
  if (FindMissingBuild(feature.GetType())) {
    const ZORIPartlyHidden_var hiding(&feature);
    return feature.IsMarkedUpToDate() && !(hiding && hiding->DiffersForOthers());
  }
  const ZORIBuild_var build(&feature);
  try {
    return !build || Succeeded(build->Build());
  } catch (ZORError* error) {
    error->Flush();
    return false;
  }
}

}  // namespace

ZORAllShown* ZORAllShown::s_current = nullptr;

ZORAllShown::ZORAllShown(ZORBaseUnknown* source) {
  // Finds the feature that knows what the body hides: the source itself, or the nearest one around it. There
  // is nothing to do when the body is shown with nothing hidden already.
  ZORIPartlyHidden_var hiding;
  for (ZORFeature* feature = Includes(source) ? nullptr : ZORFeature::Behind(source); feature && !hiding;
       feature = feature->GetFather())
    hiding = feature;
  ZORListValZORBaseUnknown_var bodyFeatures;
  if (hiding) hiding->ListWhole(bodyFeatures);
  for (const ZORBaseUnknown_var& holder : bodyFeatures) m_whole.emplace_back(ZORFeature::Behind(holder));
  if (!IsNeeded()) return;
  m_graph = ZORBrpGraph::Of(source);
  m_outer = std::exchange(s_current, this);
}

ZORAllShown::~ZORAllShown() {
  if (IsNeeded()) s_current = m_outer;
}

bool ZORAllShown::Includes(const ZORBaseUnknown* object) {
  const ZORFeature* const feature = s_current ? ZORFeature::Behind(object) : nullptr;
  return feature && s_current->Holds(*feature);
}

bool ZORAllShown::Fails(ZORBaseUnknown* feature) {
  if (!Includes(feature)) return false;
  s_current->Build(*ZORFeature::Behind(feature));
  return !!s_current->m_failed;
}

ZORBaseUnknown* ZORAllShown::GetFailed() { return s_current ? s_current->m_failed.Get() : nullptr; }

bool ZORAllShown::Holds(const ZORFeature& feature) const {
  return std::ranges::any_of(m_whole, [&](const ZORHandle<ZORFeature>& holder) {
    return holder == &feature || feature.IsInside(*holder);
  });
}

ZORAllShown::Results* ZORAllShown::Find(const ZORBrpGraph& graph, unsigned int tag) {
  if (!s_current || s_current->m_graph != &graph) return nullptr;
  ZORFeature* const feature = s_current->m_whole[0]->GetContainer()->Find(tag);
  if (feature && s_current->Holds(*feature)) s_current->Build(*feature);
  return &s_current->m_results;
}

// Builds the inputs of the feature before it, with a list of pending features instead of recursion, as chains
// may be long. Any other feature of the body is built when its result is asked for.
void ZORAllShown::Build(ZORFeature& wanted) {
  if (m_begun.contains(&wanted)) return;
  // A build may change which features are marked as up to date. When the outermost build ends, KeptMarks puts
  // the former marks back if the part was up to date before.
  const KeptMarks marks(m_isBuilding ? nullptr : wanted.GetContainer());
  const bool wasBuilding = std::exchange(m_isBuilding, true);
  std::vector<ZORFeature*> pending{&wanted};
  while (!pending.empty()) {
    ZORFeature& feature = *pending.back();
    // The feature stays in the list while its inputs are built, and is built when it comes up again.
    if (m_begun.insert(&feature).second) {
      std::ranges::copy_if(feature.GetInputs(), std::back_inserter(pending), [&](const ZORFeature* input) {
        return !m_begun.contains(input) && Holds(*input);
      });
      continue;
    }
    pending.pop_back();
    if (m_built.insert(&feature).second && !BuildSucceeds(feature) && !m_failed) m_failed = &feature;
  }
  m_isBuilding = wasBuilding;
}

ZORAllShown::Pause::Pause()
    : m_paused(std::exchange(s_current, nullptr)),
      m_lastResult(m_paused ? m_paused->m_graph->GetLastElementNumber() : 0) {}

ZORAllShown::Pause::~Pause() {
  s_current = m_paused;
  if (!m_paused || m_paused->m_isBuilding || m_paused->m_graph->GetLastElementNumber() == m_lastResult)
    return;
  // The part got new results meanwhile, so all that was built with nothing hidden is old.
  m_paused->m_results.clear();
  m_paused->m_begun.clear();
  m_paused->m_built.clear();
  m_paused->m_failed = nullptr;
}
