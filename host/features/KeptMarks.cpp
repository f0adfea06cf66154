#include "KeptMarks.h"

#include <algorithm>

#include "ZORDocument.h"
#include "ZORFeatureContainer.h"

struct KeptMarks::Before {
  ZORHandle<ZORFeature> feature;
  ZORFeature::Stamps stamps;
};

KeptMarks::KeptMarks(const ZORBaseUnknown* container) {
  ZORFeatureContainer* const features = ZORFeatureContainer::Behind(container);
  const ZORDocument* const document = features ? features->GetDocument() : nullptr;
  if (!document) return;
  const ZORFeature* const part = ZORFeature::Behind(document->GetPart());
  m_wasModified = features->IsModified();
  if (m_wasModified && part && !part->IsMarkedUpToDate()) return;
  m_container = features;
  m_before.reserve(features->GetFeatureCount());
  for (ZORFeature* feature : features->GetFeatures()) m_before.push_back({feature, feature->GetStamps()});
}

KeptMarks::~KeptMarks() { PutBack(); }

void KeptMarks::PutBack() const {
  // What was updated in between counts.
  const auto isAsItWas = [](const Before& each) {
    return !each.feature->IsNull() && each.feature->GetUpdateStamp() == each.stamps.update;
  };
  if (!m_container || !std::ranges::all_of(m_before, isAsItWas)) return;
  for (const Before& each : m_before) each.feature->Restore(each.stamps);
  // Some inputs may be new and late, such as the parts of a combining shape: later changes must pass them.
  for (const Before& each : m_before) {
    if (each.stamps.upToDate) each.feature->MarkUpToDate();
  }
  m_container->SetModified(m_wasModified);
}
