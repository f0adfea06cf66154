#include "KeptMarks.h"

#include <algorithm>

#include "ZORFeatureContainer.h"

KeptMarks::KeptMarks(ZORFeatureContainer* container) : m_container(container) {
  if (!container) return;
  m_wasModified = container->IsModified();
  m_before.reserve(container->GetFeatureCount());
  for (ZORFeature* feature : container->GetFeatures()) m_before.push_back({feature, feature->GetStamps()});
}

void KeptMarks::PutBack() const {
  // What was updated in between counts.
  const auto isAsItWas = [](const Before& each) {
    return !each.feature->IsNull() && each.feature->GetUpdateStamp() == each.stamps.update;
  };
  if (!m_container || !std::ranges::all_of(m_before, isAsItWas)) return;
  for (const Before& each : m_before) each.feature->Restore(each.stamps);
  m_container->SetModified(m_wasModified);
}
