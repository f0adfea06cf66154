#include "ZORUpdateRun.h"

#include <unordered_set>

#include "ZORISpecObject.h"
#include "ZORISpecUpdate.h"
#include "ZORSpecCycleError.h"

namespace {

ZORUpdateRun* g_innermost = nullptr;

[[noreturn]] void Raise(ZORHandle<ZORError> error) { ZORError::Throw(error.Detach(), __FILE__, __LINE__); }

[[noreturn]] void RaiseCycle(const std::vector<ZORFeature*>& cycle) {
  ZORListValZORISpecObject_var features;
  for (ZORFeature* feature : cycle) features.Append(ZORISpecObject_var(feature));
  Raise(ZORHandle<ZORError>::Adopt(new ZORSpecCycleError(features)));
}

}  // namespace

ZORUpdateRun::ZORUpdateRun(ZORFeature& feature)
    : m_feature(feature),
      m_outer(g_innermost),
      m_results(m_outer && m_outer->m_called == &feature ? m_outer->m_results : m_ownResults) {
  std::vector<ZORFeature*> waiting;
  for (const ZORUpdateRun* run = m_outer; run; run = run->m_outer) {
    waiting.insert(waiting.begin(), &run->m_feature);
    if (&run->m_feature == &feature) RaiseCycle(waiting);
  }
  g_innermost = this;
}

ZORUpdateRun::~ZORUpdateRun() { g_innermost = m_outer; }

bool ZORUpdateRun::IsUpToDate(ZORFeature& feature) {
  const ZORISpecUpdate_var status(&feature);
  if (!status) return feature.IsMarkedUpToDate();
  if (status->IsUpToDate(nullptr)) return true;
  feature.MarkNotUpToDate();
  return false;
}

bool ZORUpdateRun::Update(const std::vector<ZORFeature*>& features, const ZORBaseUnknown_var& context) {
  const std::vector<ZORHandle<ZORFeature>> order = Order(features);
  for (const ZORHandle<ZORFeature>& feature : order) {
    if (feature->IsNull() || m_results.contains(feature) || IsUpToDate(*feature)) continue;
    ZORHandle<ZORError> failure;
    m_called = feature;
    try {
      ZORISpecObject_var(feature)->Update(context);
    } catch (ZORError* error) {
      failure = ZORHandle<ZORError>::Adopt(error);
    }
    m_results.insert_or_assign(feature, Result{feature, failure});
  }
  m_called = nullptr;
  for (ZORFeature* feature : features) {
    if (const ZORHandle<ZORError> failure = FindFailure(*feature)) Raise(failure);
  }
  return !order.empty();
}

ZORHandle<ZORError> ZORUpdateRun::FindFailure(ZORFeature& feature) const {
  for (const ZORUpdateRun* run = this; run; run = run->m_outer) {
    const auto result = run->m_results.find(&feature);
    if (result == run->m_results.end() || !result->second.error) continue;
    return IsUpToDate(feature) ? nullptr : result->second.error;
  }
  return nullptr;
}

// What is not up to date among the features and their inputs, each before those that need it; without what
// failed already. A cycle that this run's feature is part of is raised; any other is found again by the first
// of its features.
std::vector<ZORHandle<ZORFeature>> ZORUpdateRun::Order(const std::vector<ZORFeature*>& features) const {
  struct Visit {
    ZORFeature* feature;
    std::vector<ZORFeature*> inputs;
    std::size_t next = 0;
  };
  std::vector<ZORHandle<ZORFeature>> order;
  std::unordered_set<const ZORFeature*> seen{&m_feature};
  std::vector<Visit> path{{&m_feature, features}};
  while (!path.empty()) {
    Visit& visit = path.back();
    if (visit.next == visit.inputs.size()) {
      if (path.size() > 1) order.emplace_back(visit.feature);
      path.pop_back();
      continue;
    }
    ZORFeature& input = *visit.inputs[visit.next++];
    if (&input == &m_feature) {
      std::vector<ZORFeature*> cycle;
      for (const Visit& each : path) cycle.push_back(each.feature);
      RaiseCycle(cycle);
    }
    if (m_results.contains(&input) || !seen.insert(&input).second || IsUpToDate(input) ||
        FindFailure(input)) {
      continue;
    }
    path.push_back({&input, input.GetInputs()});
  }
  return order;
}
