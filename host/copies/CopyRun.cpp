#include "CopyRun.h"

#include <algorithm>
#include <compare>
#include <unordered_map>

#include "Attribute.h"
#include "FeatureNames.h"
#include "InTreeOrder.h"
#include "ObjectCCP_SPEC.h"
#include "RemoveFromDocument.h"
#include "ZORDocument.h"
#include "ZORError.h"
#include "ZORICopyCompletion.h"
#include "ZORICutAndPastable.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiInputError.h"
#include "ZORMf3DGeometricalElementCCP.h"

namespace {

// The place of a copy in the order in which Update is called on the copies: one tree after the other, in each
// the fathers before what they hold. Results come last: where a result goes depends on other copies, which
// must have found their own places before.
struct Place {
  bool isResult;
  int tree;   // the number of the pair whose copy is the top of the tree
  int depth;  // how many copies lie above this one
  auto operator<=>(const Place&) const = default;
};

Attribute CurrentFeatureIn(const ZORDocument& document) {
  return {document.GetPart(), ZORMbiAttribute_CurrentFeature};
}

// Replaces names in the text: those in quotes, and the whole text when it is a name.
std::string ReplaceNames(const std::string& text, const std::unordered_map<std::string, std::string>& names) {
  std::string renamedText;
  for (std::size_t start = 0, end = 0; start <= text.size(); start = end + 1) {
    end = std::min(text.find('"', start), text.size());
    const std::string piece = text.substr(start, end - start);
    const auto found = names.find(piece);
    if (start) renamedText += '"';
    renamedText += found == names.end() ? piece : found->second;
  }
  return renamedText;
}

// Makes an error name the sources instead of their copies, as the copies are taken back before the designer
// sees them.
void NameSources(ZORError& error, const ZORBaseUnknown_Associations& associations, int firstPair) {
  std::unordered_map<std::string, std::string> names;
  for (int pair = firstPair; pair <= associations.Size(); ++pair) {
    const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(pair));
    const ZORFeature* const copy = ZORFeature::Behind(associations.IsAssociatedTo(pair));
    if (source && copy) names.emplace(copy->GetShownName(), source->GetShownName());
  }
  std::vector<ZORUnicodeString> parameters = error.GetNLSParameters();
  for (ZORUnicodeString& parameter : parameters) parameter = ReplaceNames(parameter.GetText(), names);
  error.SetNLSParameters(std::move(parameters));
}

}  // namespace

CopyRun::CopyRun(ZORFeatureContainer& source, ZORFeatureContainer& target,
                 ZORIIdentifyContext::MMCCPContext context)
    : m_source(source),
      m_target(target),
      m_marks(&target),
      m_sourceState(source, context),
      m_targetState(target, context),
      m_lastIdentifier(target.GetLastIdentifier()) {
  m_associations.AddAssociation(&source, &target);
  if (!target.GetDocument()) return;
  const Attribute current = CurrentFeatureIn(*target.GetDocument());
  current.access->GetSpecObject(current.key, 0, m_currentFeature.Receive());
}

CopyRun::~CopyRun() {
  if (!m_kept) TakeBack();
}

void CopyRun::Copy(const ZORListValZORBaseUnknown_var& features, const ZORFormat* format,
                   ZORListValZORBaseUnknown_var* targets, const std::function<void()>& beforeLinks) {
  CheckSource(features);
  const int firstPair = m_associations.Size() + 1;
  try {
    MakeCopies(features, format, targets, beforeLinks);
  } catch (ZORError* error) {
    NameSources(*error, m_associations, firstPair);
    throw;
  }
}

// Makes all copies, and notes which are the top ones. Then links the copies, and calls Update on each in the
// order that Place tells.
void CopyRun::MakeCopies(const ZORListValZORBaseUnknown_var& features, const ZORFormat* format,
                         ZORListValZORBaseUnknown_var* targets, const std::function<void()>& beforeLinks) {
  struct PlacedCopy {
    ZORISpecObject_var copy;
    Place place;
  };
  std::vector<PlacedCopy> placedCopies;
  std::unordered_map<const ZORFeature*, int> pairOfSource;
  const int formerPairCount = m_associations.Size();
  // Each feature makes its own copy, unless it already has a copy or a replacement.
  for (const ZORBaseUnknown_var& feature : InTreeOrder(features)) {
    if (m_associations.IsAssociatedTo(feature.Get())) continue;
    if (const ZORICutAndPastable_var pastable(feature); pastable) pastable->Create(m_associations, format);
  }
  for (int pair = formerPairCount + 1; pair <= m_associations.Size(); ++pair)
    pairOfSource.emplace(ZORFeature::Behind(m_associations.WasAssociatedTo(pair)), pair);
  const auto placeOf = [&](ZORFeature* source) {
    const ZORICutAndPastable_var pastable(source);
    Place place{dynamic_cast<ZORMf3DGeometricalElementCCP*>(pastable.Get()) != nullptr,
                pairOfSource.at(source), 0};
    for (const ZORFeature* father = source->GetFather(); father; father = father->GetFather()) {
      const auto fatherPair = pairOfSource.find(father);
      if (fatherPair == pairOfSource.end()) break;
      place = {place.isResult, fatherPair->second, place.depth + 1};
    }
    return place;
  };
  for (int pair = formerPairCount + 1; pair <= m_associations.Size(); ++pair) {
    ZORFeature* const source = ZORFeature::Behind(m_associations.WasAssociatedTo(pair));
    const ZORISpecObject_var copy(m_associations.IsAssociatedTo(pair));
    if (source && copy) placedCopies.push_back({copy, placeOf(source)});
  }
  // The top copies are those of features whose fathers have neither copy nor replacement.
  for (const ZORBaseUnknown_var& feature : features) {
    const ZORFeature* const source = ZORFeature::Behind(feature);
    const auto pair = pairOfSource.find(source);
    if (!source || pair == pairOfSource.end() || m_associations.IsAssociatedTo(source->GetFather())) continue;
    if (const ZORISpecObject_var copy(m_associations.IsAssociatedTo(pair->second)); copy)
      m_tops.push_back(copy);
  }
  if (beforeLinks) beforeLinks();
  // In a document, this links the copies only to features that they hold. The copies get their other links
  // in Update.
  ObjectCCP_SPEC::LinkCopies(m_associations, formerPairCount + 1, !m_target.GetDocument());
  std::ranges::stable_sort(placedCopies, {}, &PlacedCopy::place);
  for (const PlacedCopy& each : placedCopies) {
    if (const ZORICutAndPastable_var pastable(each.copy); pastable && !each.copy->IsNull())
      pastable->Update(m_associations, format, targets);
  }
}

// Refuses features that don't lie in the source container, such as those of another part.
void CopyRun::CheckSource(const ZORListValZORBaseUnknown_var& features) const {
  for (const ZORBaseUnknown_var& each : features) {
    const ZORFeature* const feature = ZORFeature::Behind(each);
    if (!feature || feature->GetContainer() == &m_source) continue;
    auto* const error = new ZORMbiInputError("ZORMbiERR_0105", "HostErrors");
    error->SetNLSParameters(2, NameInMessage(each), NameInMessage(features[1]));
    ZORError::Throw(error, __FILE__, __LINE__);
  }
}

void CopyRun::Keep() {
  if (const ZORICopyCompletion_var completion(&m_target); completion)
    completion->CompleteCopies(m_associations);
  m_marks.Drop();
  m_targetState.Clean();
  std::erase_if(m_tops, [](const ZORISpecObject_var& copy) { return copy->IsNull() != FALSE; });
  m_kept = true;
}

// Whether the feature was made for the copies, and so is taken back with them. During the run, an older
// feature may be updated, too: what its update has made belongs to that older feature, and stays.
bool CopyRun::BelongsToCopies(const ZORFeature& made) const {
  const ZORFeature* each = &made;
  while (each && each->GetIdentifier() > m_lastIdentifier) each = m_target.Find(each->GetUpdateThatMadeIt());
  return !each;
}

void CopyRun::TakeBack() {
  ZORListValZORBaseUnknown_var newFeatures;
  for (ZORFeature* feature : m_target.GetFeatures()) {
    if (BelongsToCopies(*feature)) newFeatures.Append(feature);
  }
  try {
    RemoveFromDocument(newFeatures);
  } catch (ZORError* error) {
    error->Flush();  // the designer is told the error that ended the run, not this one
  }
  // Features that couldn't be removed like that are deleted directly.
  for (const ZORBaseUnknown_var& left : newFeatures) {
    if (ZORFeature* const feature = ZORFeature::Behind(left)) feature->Delete();
  }
  if (!m_target.GetDocument()) return;

  // The feature that was current before the run becomes the current one again.
  const Attribute current = CurrentFeatureIn(*m_target.GetDocument());
  if (Failed(current.access->SetSpecObject(current.key, m_currentFeature)))
    current.access->UnsetValue(current.key);
}
