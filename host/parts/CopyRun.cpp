#include "CopyRun.h"

#include <algorithm>

#include "RemoveFromDocument.h"
#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORICutAndPastable.h"
#include "ZORIPrtManagement.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiAttribute.h"

namespace {

int DepthOf(const ZORFeature* feature) {
  int depth = 0;
  for (; feature; feature = feature->GetFather()) ++depth;
  return depth;
}

// None unless one was set.
ZORISpecObject_var CurrentFeatureOf(const ZORDocument& document) {
  const ZORISpecAttrAccess_var part(document.GetPart());
  ZORISpecAttrKey_var key;
  ZORISpecObject_var current;
  if (part) part->GetAttrKey(ZORMbiAttribute_CurrentFeature, key.Receive());
  if (key) part->GetSpecObject(key, 0, current.Receive());
  return current;
}

}  // namespace

CopyRun::CopyRun(ZORFeatureContainer& source, ZORFeatureContainer& target,
                 ZORIIdentifyContext::MMCCPContext context)
    : m_target(target),
      m_sourceState(source, context),
      m_targetState(target, context),
      m_lastIdentifier(target.GetLastIdentifier()) {
  m_associations.AddAssociation(&source, &target);
  if (!target.GetDocument()) return;
  m_currentFeature = CurrentFeatureOf(*target.GetDocument());
  m_before.reserve(target.GetFeatureCount());
  for (ZORFeature* feature : target.GetFeatures()) m_before.push_back({feature, feature->GetStamps()});
}

CopyRun::~CopyRun() {
  if (m_kept) return;
  try {
    TakeBack();
  } catch (ZORError* error) {
    error->Flush();  // what caused the end of the run is already on its way
  }
}

void CopyRun::Copy(const ZORListValZORBaseUnknown_var& features, const ZORFormat* format,
                   ZORListValZORBaseUnknown_var* targets, const std::function<void()>& place) {
  struct Made {
    ZORISpecObject_var copy;
    int depth;
  };
  std::vector<Made> made;
  const int entered = m_associations.Size();
  for (const ZORBaseUnknown_var& feature : features) {
    if (m_associations.IsAssociatedTo(feature.Get())) continue;
    if (const ZORICutAndPastable_var own(feature); own) own->Create(m_associations, format);
  }
  for (int pair = entered + 1; pair <= m_associations.Size(); ++pair) {
    ZORFeature* const source = ZORFeature::Behind(m_associations.WasAssociatedTo(pair));
    const ZORISpecObject_var copy(m_associations.IsAssociatedTo(pair));
    if (!source || !copy) continue;
    made.push_back({copy, DepthOf(source)});
    if (!m_associations.IsAssociatedTo(source->GetFather()) && features.Locate(ZORBaseUnknown_var(source)))
      m_tops.push_back(copy);
  }
  if (place) place();
  std::ranges::stable_sort(made, {}, &Made::depth);
  for (const Made& each : made) {
    if (const ZORICutAndPastable_var own(each.copy); own && !each.copy->IsNull())
      own->Update(m_associations, format, targets);
  }
}

void CopyRun::Keep() {
  m_targetState.Clean();
  std::erase_if(m_tops, [](const ZORISpecObject_var& copy) { return copy->IsNull() != FALSE; });
  m_kept = true;
}

void CopyRun::TakeBack() {
  ZORListValZORBaseUnknown_var made;
  for (ZORFeature* feature : m_target.GetFeatures()) {
    if (feature->GetIdentifier() > m_lastIdentifier) made.Append(feature);
  }
  RemoveFromDocument(made);
  for (const ZORBaseUnknown_var& left : made) {
    if (ZORFeature* const feature = ZORFeature::Behind(left)) feature->Delete();
  }

  if (m_currentFeature && !m_currentFeature->IsNull()) {
    ZORIPrtManagement_var(m_target.GetDocument()->GetPart())->SetCurrentFeature(m_currentFeature);
  }
  // What was up to date is so again, unless something was updated in between.
  const auto isAsItWas = [](const Before& each) {
    return !each.feature->IsNull() && each.feature->GetUpdateStamp() == each.stamps.update;
  };
  if (!std::ranges::all_of(m_before, isAsItWas)) return;
  for (const Before& each : m_before) each.feature->Restore(each.stamps);
}
