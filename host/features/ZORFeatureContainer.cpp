/*
 * Holds features under their numbers and keeps indexes of them, such as by name and by whether
 * they may be late. Make gives a new feature the next number and a free name, Restore puts one
 * back under a given number, and both go through Enter. Forget takes out a single feature, Clear
 * all of them. The index of shown names is gathered only when MakeUniqueShownName needs it; while
 * it is empty, changes aren't noted in it.
 */
#include "ZORFeatureContainer.h"

#include <random>

#include "ZORUpdateRun.h"

namespace {

unsigned int MakeMark() {
  static std::random_device source;
  return std::uniform_int_distribution<unsigned int>(1)(source);
}

// Returns the name without its number, to number it anew: after "Lug.1" comes "Lug.2", but the 5 of "Drill
// 8.5" is a size.
std::string WithoutNumber(const std::string& name) {
  // In "Lug.1" the last character that is no digit is the dot, after a letter, so "Lug" remains.
  // In "Drill 8.5" a digit stands before the dot, and the name stays whole, as do ".5" and "Lug.".
  const std::size_t last = name.find_last_not_of("0123456789");
  const bool isNumbered = last != std::string::npos && last > 0 && last + 1 < name.size() &&
                          name[last] == '.' && !std::isdigit(static_cast<unsigned char>(name[last - 1]));
  return isNumbered ? name.substr(0, last) : name;
}

// Whether the feature lies in a template. The templates themselves lie in a set.
bool IsInTemplate(const ZORFeature& feature) {
  const ZORFeature* const father = feature.GetFather();
  const ZORFeature* const templates = father ? father->GetFather() : nullptr;
  return templates && (templates->GetType().GetName() == "UdfFeatureSet" || IsInTemplate(*father));
}

bool IsPublication(const ZORFeature& feature) { return feature.GetType().GetName() == "Publication"; }

// Whether `other` needs another name than the feature has.
bool IsShownBeside(const ZORFeature& feature, const ZORFeature& other) {
  // Publications and other features never compete for a name. `feature` is the one that bears the
  // name already: inside a template it doesn't block the name for others.
  if (IsPublication(feature) != IsPublication(other)) return false;
  if (!IsPublication(feature)) return !IsInTemplate(feature);
  static const ZORAttributeName element = ZORInternAttributeName("Element");
  return feature.GetOwnValue(feature.FindSlot(element)).index() != 0;
}

}  // namespace

ZORFeatureContainer::ZORFeatureContainer(const char* lateType, ZORDocument* document)
    : ZORImplementation(fct_FindMetaObject(lateType)), m_document(document) {}

ZORFeatureContainer::~ZORFeatureContainer() { Clear(); }

ZORFeatureContainer* ZORFeatureContainer::Behind(const ZORBaseUnknown* object) {
  return object ? dynamic_cast<ZORFeatureContainer*>(object->GetImpl()) : nullptr;
}

ZORFeature& ZORFeatureContainer::Make(const ZORFeatureType& type, const std::string& name) {
  std::string uniqueName = name.empty() ? MakeUniqueName(type.GetName(), true) : MakeUniqueName(name);
  m_modified = true;
  // The first feature made here opens a stretch of numbers with a random mark. If the last number
  // was 40, the stretch starts at 41, and GetMark can tell the new features from the older ones.
  if (m_document && !std::exchange(m_hasOwnStretch, true))
    m_stretches.push_back({m_lastIdentifier + 1, MakeMark()});
  ZORFeature& feature = Enter(type, ++m_lastIdentifier, std::move(uniqueName));
  feature.m_updateThatMadeIt = ZORUpdateRun::GetUpdated(*this);
  NoteMark(feature);
  return feature;
}

ZORFeature* ZORFeatureContainer::Restore(const ZORFeatureType& type, unsigned int identifier,
                                         const std::string& name) {
  if (Find(identifier) || Find(name)) return nullptr;
  return &Enter(type, identifier, name);
}

ZORFeature& ZORFeatureContainer::Enter(const ZORFeatureType& type, unsigned int identifier,
                                       std::string name) {
  auto feature = ZORHandle<ZORFeature>::Adopt(new ZORFeature(type, *this, identifier, std::move(name)));
  m_names.emplace(feature->GetName(), feature.Get());
  NoteShownName(*feature);
  if (type.IsAsked()) m_asked.insert(feature);
  if (type.GetName() == "Publication") m_publications.emplace(identifier, feature);
  return *(m_features[identifier] = feature);
}

std::string ZORFeatureContainer::MakeUniqueName(const std::string& base, bool numbered) {
  if (!numbered && !Find(base)) return base;
  // The counter of each base only rises here, so the number of a deleted feature isn't given
  // again. Names that are taken already, such as through Rename, are skipped.
  unsigned int& number = m_numbers[base];
  std::string name;
  do name = base + "." + std::to_string(++number);
  while (Find(name));
  return name;
}

void ZORFeatureContainer::Rename(ZORFeature& feature, const std::string& name) {
  ZORFeature* const bearer = Find(name);
  if (bearer == &feature) return;
  m_shownNames.clear();  // gathered again when needed
  m_names.erase(feature.GetName());
  // When the name is taken, the two features swap names, so that both stay unique. The entries are
  // erased before the names change, since they are found by them.
  if (bearer) {
    m_names.erase(name);
    bearer->m_name = feature.m_name;
    m_names.emplace(bearer->GetName(), bearer);
  }
  feature.m_name = name;
  m_names.emplace(feature.GetName(), &feature);
}

std::string ZORFeatureContainer::MakeUniqueShownName(const std::string& name, const ZORFeature& feature) {
  if (m_shownNames.empty()) {
    for (const auto& [identifier, each] : m_features) m_shownNames.emplace(each->GetShownName(), identifier);
  }
  const auto isTaken = [&](const std::string& wanted) {
    for (auto shown = m_shownNames.lower_bound({wanted, 0});
         shown != m_shownNames.end() && shown->first == wanted; ++shown) {
      // Forget leaves the entry of its feature in m_shownNames. Find returns null for such a
      // number, so the entry doesn't block the name.
      const ZORFeature* const bearer = Find(shown->second);
      if (bearer && bearer != &feature && IsShownBeside(*bearer, feature)) return true;
    }
    return false;
  };
  if (!isTaken(name)) return name;
  const std::string base = WithoutNumber(name) + ".";
  // Numbers are mostly given in turn, so doubling and halving finds a free one soon. It may skip gaps.
  unsigned long takenNumber = 0, freeNumber = 1;
  while (isTaken(base + std::to_string(freeNumber))) takenNumber = std::exchange(freeNumber, 2 * freeNumber);
  // takenNumber is always taken (or 0), freeNumber always free. With 1 to 5 taken, doubling stops
  // at 4 and 8; then 6 is free, 5 is taken, and the result is 6. With 1, 2 and 4 taken, the result
  // is 5, and the gap at 3 is skipped.
  while (freeNumber - takenNumber > 1) {
    const unsigned long middle = takenNumber + (freeNumber - takenNumber) / 2;
    (isTaken(base + std::to_string(middle)) ? takenNumber : freeNumber) = middle;
  }
  return base + std::to_string(freeNumber);
}

// To be called before the shown name changes, as the entry is found by the present one.
// NoteShownName comes after the change.
void ZORFeatureContainer::ForgetShownName(const ZORFeature& feature) {
  if (!m_shownNames.empty()) m_shownNames.erase({feature.GetShownName(), feature.GetIdentifier()});
}

void ZORFeatureContainer::NoteShownName(const ZORFeature& feature) {
  if (!m_shownNames.empty()) m_shownNames.emplace(feature.GetShownName(), feature.GetIdentifier());
}

ZORFeature* ZORFeatureContainer::Find(unsigned int identifier) const {
  const auto found = m_features.find(identifier);
  return found == m_features.end() ? nullptr : found->second.Get();
}

ZORFeature* ZORFeatureContainer::Find(const std::string& name) const {
  const auto found = m_names.find(name);
  return found == m_names.end() ? nullptr : found->second;
}

unsigned int ZORFeatureContainer::GetMark(unsigned int identifier) const {
  // Finds the first stretch that begins after the number; the one before it holds the number. This
  // needs m_stretches to be sorted by first number.
  const auto next = std::ranges::upper_bound(m_stretches, identifier, {}, &Stretch::first);
  return next == m_stretches.begin() ? 0 : std::prev(next)->mark;
}

std::vector<ZORFeature*> ZORFeatureContainer::GetFeatures() const {
  std::vector<ZORFeature*> features;
  features.reserve(m_features.size());
  for (const auto& [identifier, feature] : m_features) features.push_back(feature.Get());
  std::ranges::sort(features, {}, &ZORFeature::GetIdentifier);
  return features;
}

void ZORFeatureContainer::NoteMark(ZORFeature& feature) {
  if (feature.MayBeLate()) {
    m_late.insert(&feature);
  } else {
    m_late.erase(&feature);
  }
}

void ZORFeatureContainer::Forget(ZORFeature& feature) {
  m_modified = true;
  m_late.erase(&feature);
  m_asked.erase(&feature);
  m_publications.erase(feature.GetIdentifier());
  m_names.erase(feature.GetName());
  // Comes last: it may release the last handle, and the lines above still read the feature.
  m_features.erase(feature.GetIdentifier());
}

void ZORFeatureContainer::Clear() {
  // The local map keeps the features alive until the end of this function, while Find by number
  // already finds none of them. The counter of numbers isn't reset, so later features get new
  // ones.
  const auto features = std::exchange(m_features, {});
  m_names.clear();
  m_shownNames.clear();
  for (const auto& [identifier, feature] : features) feature->DropRemembered();  // while all features exist
  for (const auto& [identifier, feature] : features) feature->Abandon();
  // Abandon has dropped the references that these features held. Features of other containers may still refer
  // to them: DropPointing drops these references, too.
  for (const auto& [identifier, feature] : features) feature->DropPointing();
  m_late.clear();
  m_asked.clear();
  m_publications.clear();
}
