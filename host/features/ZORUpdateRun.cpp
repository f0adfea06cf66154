#include "ZORUpdateRun.h"

#include <unordered_set>

#include "BodiesOnError.h"
#include "FeatureNames.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureLink.h"
#include "ZORIPartlyHidden.h"
#include "ZORISpecObject.h"
#include "ZORISpecUpdate.h"
#include "ZORMbiErrUpdate.h"
#include "ZORMbiErrorServices.h"
#include "ZORSpecCycleError.h"

namespace {

// How often a feature that has failed is tried again in one run: builds may need some rounds to agree.
constexpr int MostRetries = 5;

ZORUpdateRun* g_innermost = nullptr;  // the run that began last; each knows the one around it

[[noreturn]] void Raise(ZORHandle<ZORError> error) { ZORError::Throw(error.Detach(), __FILE__, __LINE__); }

[[noreturn]] void RaiseCycle(const std::vector<ZORFeature*>& cycle) {
  ZORListValZORISpecObject_var features;
  for (ZORFeature* feature : cycle) features.Append(ZORISpecObject_var(feature));
  Raise(ZORHandle<ZORError>::Adopt(new ZORSpecCycleError(features)));
}

// Whether the feature is hidden and can be updated without this input, which may have failed or need the
// feature in turn. With the feature itself as input: whether it is hidden and can go without its own shape.
bool DoesWithout(ZORFeature& feature, ZORFeature& input) {
  const ZORIPartlyHidden_var hiding(&feature);
  return hiding && hiding->DoesWithout(&input);
}

ZORHandle<ZORMfErrUpdate> NewEndlessError(ZORFeature& feature,
                                          const std::vector<ZORHandle<ZORFeature>>& features) {
  auto error = ZORHandle<ZORMfErrUpdate>::Adopt(new ZORMbiErrUpdate("ZORMbiERR_0301", "HostErrors"));
  error->SetAssociatedFeature(ZORISpecObject_var(&feature));
  for (const ZORHandle<ZORFeature>& each : features) error->AddSickFeature(ZORISpecObject_var(each));
  ZORListValZORISpecObject_var sickFeatures;
  error->GetSickFeatures(sickFeatures);
  error->SetNLSParameters(1, NamesInMessage(sickFeatures));
  return error;
}

// The feature that the update error concerns; null for any other error.
ZORISpecObject_var CarrierOf(ZORError* error) {
  const ZORMfErrUpdate* const ofUpdate = ZORMbiErrorServices::CastToZORMfErrUpdate(error);
  return ofUpdate ? ofUpdate->GetAssociatedFeature() : nullptr;
}

std::vector<ZORListValZORBaseUnknown_var> CopyFaultyBodies(ZORError* error) {
  std::vector<ZORListValZORBaseUnknown_var> copies;
  const ZORISpecObject_var carrier = CarrierOf(error);
  if (!HasBodiesOnError(carrier)) return copies;
  for (const char* const list : BodiesOnErrorLists) copies.push_back(CopyBodiesOnError(carrier, list));
  return copies;
}

}  // namespace

ZORUpdateRun::ZORUpdateRun(ZORFeature& feature)
    : m_feature(feature),
      m_outer(g_innermost),
      // If the outer run has called this update, both use the failures of the outer run.
      m_failures(m_outer && m_outer->m_called == &feature ? m_outer->m_failures : m_ownFailures) {
  std::vector<ZORFeature*> waitingFeatures;
  for (const ZORUpdateRun* run = m_outer; run; run = run->m_outer) {
    waitingFeatures.insert(waitingFeatures.begin(), &run->m_feature);
    if (&run->m_feature == &feature) RaiseCycle(waitingFeatures);
  }
  if (!m_outer) ZORFeatureLink::AskAgain();
  g_innermost = this;
}

ZORUpdateRun::~ZORUpdateRun() {
  g_innermost = m_outer;
  ++Outermost().m_updated[&m_feature];
  // What is still out of date is left to the outer run.
  for (const ZORHandle<ZORFeature>& marked : m_marked) {
    if (!marked->IsNull() && !marked->IsMarkedUpToDate()) Remember(*marked);
  }
}

ZORUpdateRun& ZORUpdateRun::Outermost() {
  ZORUpdateRun* run = this;
  while (run->m_outer) run = run->m_outer;
  return *run;
}

bool ZORUpdateRun::IsComingTo(const ZORFeature& feature) {
  return g_innermost && !g_innermost->Outermost().m_updated.contains(&feature);
}

bool ZORUpdateRun::ComesRound(const ZORFeature& feature) {
  if (!g_innermost) return false;
  const auto& updated = g_innermost->Outermost().m_updated;
  const auto found = updated.find(&feature);
  return found != updated.end() && found->second >= MostRetries;
}

unsigned int ZORUpdateRun::GetUpdated(const ZORFeatureContainer& container) {
  const ZORUpdateRun* run = g_innermost;
  while (run && run->m_feature.GetContainer() != &container) run = run->m_outer;
  return run ? run->m_feature.GetIdentifier() : 0;
}

void ZORUpdateRun::Remember(ZORFeature& marked) {
  if (!g_innermost) return;
  g_innermost->m_steps.AddMark(marked);
  if (g_innermost->m_outer) g_innermost->m_marked.emplace_back(&marked);
}

bool ZORUpdateRun::ForgetFailure(const ZORFeature& marked) {
  bool hadFailed = false;
  for (ZORUpdateRun* run = g_innermost; run; run = run->m_outer) {
    const auto failure = run->m_failures.find(&marked);
    if (failure == run->m_failures.end() || !failure->second.stands || failure->second.times > MostRetries)
      continue;
    failure->second.stands = false;
    hadFailed = true;
  }
  return hadFailed;
}

bool ZORUpdateRun::IsUpToDate(ZORFeature& feature) {
  const ZORISpecUpdate_var status(feature.GetType().IsAsked() ? &feature : nullptr);
  if (status ? status->IsUpToDate(nullptr) : feature.IsMarkedUpToDate()) return true;
  if (feature.IsMarkedUpToDate()) feature.MarkNotUpToDate();
  return false;
}

void ZORUpdateRun::AskInside() const {
  if (m_feature.GetComponents().empty()) return;
  Features featuresInside;
  for (ZORFeature* feature : m_feature.GetContainer()->GetAsked()) {
    if (feature != &m_feature && feature->IsInside(m_feature)) featuresInside.emplace_back(feature);
  }
  for (const ZORHandle<ZORFeature>& feature : featuresInside) {
    if (!feature->IsNull()) IsUpToDate(*feature);
  }
}

bool ZORUpdateRun::Update(const std::function<std::vector<ZORFeature*>()>& list,
                          const ZORBaseUnknown_var& context) {
  if (!m_outer) AskInside();
  std::vector<ZORFeature*> features = list();
  bool wasUpToDate = true;
  for (Features order = Order(features); !order.empty(); order = Order(features = list())) {
    wasUpToDate = false;
    UpdateEach(order, context);
  }
  // Errors that features have lost are put back by the run that owns the failures, which may be an outer one.
  if (&m_failures == &m_ownFailures) PutErrorsBack();
  for (ZORFeature* feature : features) {
    const ZORHandle<ZORError> failure = FindFailure(*feature);
    if (failure && !DoesWithout(m_feature, *feature)) Raise(failure);
  }
  return !wasUpToDate;
}

void ZORUpdateRun::UpdateEach(const Features& order, const ZORBaseUnknown_var& context) {
  for (const ZORHandle<ZORFeature>& feature : order) {
    if (feature->IsNull() || IsUpToDate(*feature) || FindFailure(*feature)) continue;
    m_called = feature;
    const ZORHandle<ZORError> error = TryUpdate(*feature, context);
    m_called = nullptr;
    if (error)
      m_failures[feature] = {feature, error, m_failures[feature].times + 1, true, CopyFaultyBodies(error)};
    if (!feature->IsMarkedUpToDate()) m_steps.AddMark(*feature);  // it failed, was marked, or did nothing
  }
}

ZORHandle<ZORError> ZORUpdateRun::TryUpdate(ZORFeature& feature, const ZORBaseUnknown_var& context) {
  if (const Features endlessFeatures = m_steps.FindEndlessMarks(feature); !endlessFeatures.empty()) {
    // A hidden feature may count as up to date though others mark it again and again.
    if (DoesWithout(feature, feature)) {
      feature.MarkUpToDate();
      return nullptr;
    }
    const ZORHandle<ZORMfErrUpdate> error = NewEndlessError(feature, endlessFeatures);
    ZORMbiErrorServices::SetUpdateError(&feature, error);
    return error.Get();
  }
  m_steps.Begin(feature);
  try {
    ZORISpecObject_var(&feature)->Update(context);
  } catch (ZORError* error) {
    return ZORHandle<ZORError>::Adopt(error);
  }
  return nullptr;
}

// A feature may carry the update error of another one, and loses it when it is updated itself. This function
// puts such errors back.
void ZORUpdateRun::PutErrorsBack() const {
  using Errors = ZORMbiErrorServices;
  for (const auto& [key, failure] : m_failures) {
    if (!failure.stands) continue;
    const ZORISpecObject_var carrier = CarrierOf(failure.error);
    if (!carrier) continue;
    ZORMfErrUpdate* const error = Errors::CastToZORMfErrUpdate(failure.error);
    if (!Errors::HasUpdateError(failure.feature) && !Errors::HasUpdateError(carrier))
      Errors::SetUpdateError(carrier, error);
    if (Errors::GetUpdateError(carrier) != error || HasBodiesOnError(carrier)) continue;
    for (std::size_t i = 0; i < failure.faultyBodies.size(); ++i)
      SetBodiesOnError(carrier, BodiesOnErrorLists[i], failure.faultyBodies[i]);
  }
}

ZORHandle<ZORError> ZORUpdateRun::FindFailure(ZORFeature& feature) const {
  for (const ZORUpdateRun* run = this; run; run = run->m_outer) {
    const auto failure = run->m_failures.find(&feature);
    if (failure == run->m_failures.end() || !failure->second.stands) continue;
    return IsUpToDate(feature) ? nullptr : failure->second.error;
  }
  return nullptr;
}

// Lists those of the features that are out of date, and what is out of date among their inputs. Each feature
// comes before those that need it. What has failed already is left out. If this run's feature is part of a
// cycle, an error is raised, unless a feature in the cycle can do without its input. Any other cycle is found
// later, when the first of its features is updated.
std::vector<ZORHandle<ZORFeature>> ZORUpdateRun::Order(const std::vector<ZORFeature*>& features) const {
  struct Visit {
    ZORFeature* feature;
    std::vector<ZORFeature*> inputs;
    std::size_t next = 0;
  };
  std::vector<ZORHandle<ZORFeature>> order;
  std::unordered_set<const ZORFeature*> seenFeatures{&m_feature};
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
      std::size_t count = 1;  // features up to the first one that can do without its input
      while (count <= cycle.size() && !DoesWithout(*cycle[count - 1], *cycle[count % cycle.size()])) ++count;
      if (count > cycle.size()) RaiseCycle(cycle);
      path.erase(path.begin() + static_cast<std::ptrdiff_t>(count), path.end());
      continue;
    }
    if (IsUpToDate(input) || !seenFeatures.insert(&input).second || FindFailure(input)) continue;
    path.push_back({&input, input.GetLateInputs()});
  }
  return order;
}
