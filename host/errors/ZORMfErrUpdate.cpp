/*
 * Keeps what is known about a failed update: the feature concerned, the origin, a diagnostic and
 * two lists of sick features, with references that don't keep the features alive. Texts are put
 * together when they are asked for. GetNLSMessage prefers a message set by its id, whereas
 * GetDiagnostic prefers the diagnostic. Merge only fills gaps, and what it takes over depends on
 * what this error has at that moment.
 */
#include "ZORMfErrUpdate.h"

#include <algorithm>

#include "FeatureNames.h"
#include "ZORISpecObject.h"

namespace {

using Features = std::vector<ZORBaseUnknown_WR>;

void AddFeatureOnce(Features& features, const ZORBaseUnknown_WR& feature) {
  if (feature.Get() && std::ranges::find(features, feature) == features.end()) features.push_back(feature);
}

void AppendLivingFeatures(const Features& features, ZORListValZORISpecObject_var& list) {
  for (const ZORBaseUnknown_WR& feature : features) {
    const ZORISpecObject_var living(feature.Get());
    // Locate also sees what the list held before, so a feature that is in both lists of an error
    // is appended once.
    if (living && !list.Locate(living)) list.Append(living);
  }
}

}  // namespace

ZORISpecObject_var ZORMfErrUpdate::GetAssociatedFeature() const { return m_feature.Get(); }

void ZORMfErrUpdate::SetAssociatedFeature(const ZORISpecObject_var& feature) {
  m_feature = ZORBaseUnknown_WR(feature.Get());
}

ZORUnicodeString ZORMfErrUpdate::GetDiagnostic() const {
  return m_diagnostic.IsEmpty() ? GetNLSMessage() : m_diagnostic;
}

ZORISpecObject_var ZORMfErrUpdate::GetOrigin() const { return m_origin.Get(); }

void ZORMfErrUpdate::SetOrigin(const ZORISpecObject_var& feature) {
  m_origin = ZORBaseUnknown_WR(feature.Get());
}

// A text that comes from the modeler names no feature, so the feature's name is put before it. A text stays
// as it is if it has the name in quotes, or begins with the name and a colon. Anywhere else, the same word
// may mean something other than the feature.
ZORUnicodeString ZORMfErrUpdate::GetNLSMessage() const {
  const bool hasOwnMessage = *GetMsgId() != '\0';
  if (hasOwnMessage || m_diagnostic.IsEmpty()) return ZORError::GetNLSMessage();
  const ZORISpecObject_var feature = GetAssociatedFeature();
  const ZORUnicodeString name = feature ? NameInMessage(feature) : "";
  // With the name Pad.1, the text "Pad.1: no profile" stays, but "Pad.1 has no profile" becomes
  // "Pad.1: Pad.1 has no profile".
  const bool isNamed =
      m_diagnostic.SearchSubString("\"" + name + "\"") >= 0 || m_diagnostic.SearchSubString(name + ": ") == 0;
  if (name.IsEmpty() || isNamed) return m_diagnostic;
  const ZORUnicodeString nameInside = NameInInstance(feature);
  return name + ": " + (nameInside.IsEmpty() ? m_diagnostic : nameInside + ": " + m_diagnostic);
}

void ZORMfErrUpdate::GetSickFeatures(ZORListValZORISpecObject_var& features) const {
  AppendLivingFeatures(m_sickFeatures, features);
}

void ZORMfErrUpdate::AddSickFeature(const ZORISpecObject_var& feature) {
  AddFeatureOnce(m_sickFeatures, ZORBaseUnknown_WR(feature.Get()));
}

void ZORMfErrUpdate::RemoveSickFeature(const ZORISpecObject_var& feature) {
  const ZORBaseUnknown_WR unwanted(feature.Get());
  // It goes from both lists, else GetAllSickFeatures would still name it.
  std::erase(m_sickFeatures, unwanted);
  std::erase(m_mergedSickFeatures, unwanted);
}

void ZORMfErrUpdate::GetAllSickFeatures(ZORListValZORISpecObject_var& features) const {
  AppendLivingFeatures(m_sickFeatures, features);
  AppendLivingFeatures(m_mergedSickFeatures, features);
}

void ZORMfErrUpdate::Merge(const ZORMfErrUpdate& from) {
  if (!m_feature.Get()) m_feature = from.m_feature;
  if (!m_origin.Get()) m_origin = from.m_origin;
  // If the other error has only a message, that message becomes the diagnostic here, so
  // GetNLSMessage may put the feature's name before it.
  if (!HasText() && from.HasText()) m_diagnostic = from.GetDiagnostic();
  // Chosen once, before the loop: tested for each feature, the first one added would send the rest
  // to the merged list.
  Features& sickFeatures = m_sickFeatures.empty() ? m_sickFeatures : m_mergedSickFeatures;
  for (const ZORBaseUnknown_WR& feature : from.m_sickFeatures) AddFeatureOnce(sickFeatures, feature);
  for (const ZORBaseUnknown_WR& feature : from.m_mergedSickFeatures)
    AddFeatureOnce(m_mergedSickFeatures, feature);
}
