#include "KeptMarks.h"

#include <algorithm>
#include <ranges>

#include "ZORDocument.h"
#include "ZORFeatureContainer.h"

KeptMarks::KeptMarks(const ZORBaseUnknown* container) {
  ZORFeatureContainer* const features = ZORFeatureContainer::Behind(container);
  const ZORDocument* const document = features ? features->GetDocument() : nullptr;
  if (!document) return;
  const ZORFeature* const part = ZORFeature::Behind(document->GetPart());
  m_wasModified = features->IsModified();
  if (m_wasModified && part && !part->IsMarkedUpToDate()) return;
  m_container = features;
  m_lastIdentifier = features->GetLastIdentifier();
  features->EditKeptMarks().push_back(this);
}

KeptMarks::~KeptMarks() {
  const ZORHandle<ZORFeatureContainer> container = m_container;
  Drop();
  if (container) PutBack(*container);
}

void KeptMarks::Drop() {
  if (m_container) std::erase(m_container->EditKeptMarks(), this);
  m_container = nullptr;
}

void KeptMarks::Keep(ZORFeature& feature) {
  if (feature.GetIdentifier() <= m_lastIdentifier)
    m_before.try_emplace(feature.GetIdentifier(), Before{&feature, feature.GetStamps()});
}

void KeptMarks::PutBack(ZORFeatureContainer& container) const {
  // What was updated in between counts.
  const auto isAsItWas = [](const Before& each) {
    return !each.feature->IsNull() && each.feature->GetUpdateStamp() == each.stamps.update;
  };
  if (!std::ranges::all_of(m_before | std::views::values, isAsItWas)) return;
  for (const Before& each : m_before | std::views::values) each.feature->Restore(each.stamps);
  // Some inputs may be new and late, such as the parts of a combining shape: later changes must pass them.
  for (ZORFeature* feature : container.GetFeatures()) {
    if (feature->GetIdentifier() <= m_lastIdentifier && feature->IsMarkedUpToDate()) feature->MarkUpToDate();
  }
  container.SetModified(m_wasModified);
}
