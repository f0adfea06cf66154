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

// Where a copied feature stands: in the tree of which top feature, and how deep. Results come last: they go
// where what they show has found its place.
struct Place {
  bool isResult;
  int tree;
  int depth;
  auto operator<=>(const Place&) const = default;
};

Attribute CurrentFeatureIn(const ZORDocument& document) {
  return {document.GetPart(), ZORMbiAttribute_CurrentFeature};
}

// The text with names replaced, which stand in quotes there.
std::string Rename(const std::string& text, const std::unordered_map<std::string, std::string>& names) {
  std::string renamed;
  for (std::size_t start = 0, end = 0; start <= text.size(); start = end + 1) {
    end = std::min(text.find('"', start), text.size());
    const std::string piece = text.substr(start, end - start);
    const auto found = names.find(piece);
    if (start) renamed += '"';
    renamed += found == names.end() ? piece : found->second;
  }
  return renamed;
}

// Names sources in place of their copies, which are taken back: the designer never saw these.
void NameSources(ZORError& error, const ZORBaseUnknown_Associations& associations, int firstPair) {
  std::unordered_map<std::string, std::string> names;
  for (int pair = firstPair; pair <= associations.Size(); ++pair) {
    const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(pair));
    const ZORFeature* const copy = ZORFeature::Behind(associations.IsAssociatedTo(pair));
    if (source && copy) names.emplace(copy->GetShownName(), source->GetShownName());
  }
  std::vector<ZORUnicodeString> parameters = error.GetNLSParameters();
  for (ZORUnicodeString& parameter : parameters) parameter = Rename(parameter.GetText(), names);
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

void CopyRun::MakeCopies(const ZORListValZORBaseUnknown_var& features, const ZORFormat* format,
                         ZORListValZORBaseUnknown_var* targets, const std::function<void()>& beforeLinks) {
  struct Made {
    ZORISpecObject_var copy;
    Place place;
  };
  std::vector<Made> made;
  std::unordered_map<const ZORFeature*, int> pairs;
  const int entered = m_associations.Size();
  for (const ZORBaseUnknown_var& feature : InTreeOrder(features)) {
    if (m_associations.IsAssociatedTo(feature.Get())) continue;
    if (const ZORICutAndPastable_var own(feature); own) own->Create(m_associations, format);
  }
  for (int pair = entered + 1; pair <= m_associations.Size(); ++pair)
    pairs.emplace(ZORFeature::Behind(m_associations.WasAssociatedTo(pair)), pair);
  const auto placeOf = [&](ZORFeature* source) {
    const ZORICutAndPastable_var own(source);
    Place place{dynamic_cast<ZORMf3DGeometricalElementCCP*>(own.Get()) != nullptr, pairs.at(source), 0};
    for (const ZORFeature* father = source->GetFather(); father; father = father->GetFather()) {
      const auto copied = pairs.find(father);
      if (copied == pairs.end()) break;
      place = {place.isResult, copied->second, place.depth + 1};
    }
    return place;
  };
  for (int pair = entered + 1; pair <= m_associations.Size(); ++pair) {
    ZORFeature* const source = ZORFeature::Behind(m_associations.WasAssociatedTo(pair));
    const ZORISpecObject_var copy(m_associations.IsAssociatedTo(pair));
    if (source && copy) made.push_back({copy, placeOf(source)});
  }
  for (const ZORBaseUnknown_var& feature : features) {
    const ZORFeature* const source = ZORFeature::Behind(feature);
    const auto pair = pairs.find(source);
    if (!source || pair == pairs.end() || m_associations.IsAssociatedTo(source->GetFather())) continue;
    if (const ZORISpecObject_var copy(m_associations.IsAssociatedTo(pair->second)); copy)
      m_tops.push_back(copy);
  }
  if (beforeLinks) beforeLinks();
  ObjectCCP_SPEC::LinkCopies(m_associations, entered + 1, !m_target.GetDocument());
  std::ranges::stable_sort(made, {}, &Made::place);
  for (const Made& each : made) {
    if (const ZORICutAndPastable_var own(each.copy); own && !each.copy->IsNull())
      own->Update(m_associations, format, targets);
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

// Whether the feature goes with the copies: it was made by this run, and not by the update of an older
// feature that the copies need. Such a feature keeps what it got by that.
bool CopyRun::BelongsToCopies(const ZORFeature& made) const {
  const ZORFeature* each = &made;
  while (each && each->GetIdentifier() > m_lastIdentifier) each = m_target.Find(each->GetUpdateThatMadeIt());
  return !each;
}

void CopyRun::TakeBack() {
  ZORListValZORBaseUnknown_var made;
  for (ZORFeature* feature : m_target.GetFeatures()) {
    if (BelongsToCopies(*feature)) made.Append(feature);
  }
  try {
    RemoveFromDocument(made);
  } catch (ZORError* error) {
    error->Flush();  // what caused the end of the run is already on its way
  }
  for (const ZORBaseUnknown_var& left : made) {
    if (ZORFeature* const feature = ZORFeature::Behind(left)) feature->Delete();
  }
  if (!m_target.GetDocument()) return;

  const Attribute current = CurrentFeatureIn(*m_target.GetDocument());
  if (Failed(current.access->SetSpecObject(current.key, m_currentFeature)))
    current.access->UnsetValue(current.key);
}
