#include "KeptMarks.h"

#include <algorithm>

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
  m_outer = features->SetKeptMarks(this);
}

KeptMarks::~KeptMarks() {
  const ZORHandle<ZORFeatureContainer> container = m_container;
  Drop();  // first, so that this object isn't told of the changes that PutBack makes
  if (container) PutBack(*container);
}

void KeptMarks::Drop() {
  if (m_container) m_container->SetKeptMarks(m_outer);
  m_container = nullptr;
}

// Keeps the feature's stamps before they change, in this object and in the outer KeptMarks. Each of them
// leaves out features that are newer than itself.
void KeptMarks::Note(const ZORFeature& feature) {
  const unsigned int identifier = feature.GetIdentifier();
  for (KeptMarks* marks = this; marks && identifier <= marks->m_lastIdentifier; marks = marks->m_outer) {
    // If these marks know the feature already, the outer ones were told of it then.
    if (!marks->m_before.try_emplace(identifier, feature.GetStamps()).second) return;
  }
}

void KeptMarks::PutBack(ZORFeatureContainer& container) const {
  // Nothing is put back when one of the features that have changed was updated in between, or is gone.
  const auto isAsItWas = [&](const auto& each) {
    const ZORFeature* const feature = container.Find(each.first);
    return feature && feature->GetUpdateStamp() == each.second.update;
  };
  if (!std::ranges::all_of(m_before, isAsItWas)) return;
  for (const auto& [identifier, stamps] : m_before) container.Find(identifier)->Restore(stamps);
  // Features that are up to date again may depend on new ones that aren't, such as the parts of a combining
  // shape. MarkUpToDate notes this in the new ones: when one of them is marked as out of date again, so
  // are the features that depend on it.
  for (const ZORFeature* late : container.GetLate()) {
    if (late->IsMarkedUpToDate()) continue;
    for (ZORFeature* user : late->GetDependants()) {
      if (user->IsMarkedUpToDate()) user->MarkUpToDate();
    }
  }
  container.SetModified(m_wasModified);
}
