#include "ZORFeature.h"

#include <algorithm>
#include <limits>
#include <random>

#include "KeptMarks.h"
#include "ZORAttributeKey.h"
#include "ZORAttributeParm.h"
#include "ZORFeatureContainer.h"
#include "ZORNotification.h"
#include "ZORSpecIsClipSource.h"
#include "ZORSpecNewEvents.h"
#include "ZORUpdateRun.h"

namespace {

using Features = std::vector<ZORFeature*>;

// Visits the attributes that follow this one through links, each with its feature.
template <class Visit>
void ForEachFollower(const ZORFeature& owner, ZORFeature::Slot slot, Visit visit) {
  std::vector<std::pair<const ZORFeature*, ZORFeature::Slot>> pendingAttributes{{&owner, slot}};
  while (!pendingAttributes.empty()) {
    const auto [feature, followedSlot] = pendingAttributes.back();
    pendingAttributes.pop_back();
    for (const ZORReference* link = feature->GetFirstAttributeLink(); link; link = link->Next()) {
      if (link->TargetSlot() != followedSlot) continue;
      visit(link->Owner(), link->OwnerSlot());
      pendingAttributes.emplace_back(&link->Owner(), link->OwnerSlot());
    }
  }
}

// Adds the features that read this attribute through links: those with a link in an attribute of quality
// sp_IN.
void AddReaders(const ZORFeature& owner, ZORFeature::Slot slot, Features& readers) {
  ForEachFollower(owner, slot, [&](ZORFeature& follower, ZORFeature::Slot followerSlot) {
    if (follower.GetQuality(followerSlot) == sp_IN) readers.push_back(&follower);
  });
}

// Returns a random positive number. A count would give the same stamp again when a document is closed without
// saving and then changed in another way.
int NewStamp() {
  static std::mt19937 source(std::random_device{}());
  return std::uniform_int_distribution(1, std::numeric_limits<int>::max())(source);
}

// Returns the value as a link to another attribute. Null when it is something else.
const ZORReference* LinkIn(const ZORAttributeValue& value) {
  const auto* reference = std::get_if<ZORReferenceBox>(&value);
  return reference && (*reference)->IsAttributeLink() ? reference->get() : nullptr;
}

// A copy of the value if it has this type, else no value. Some types are kept in a box: for these,
// CopyOfBoxed does the same.
template <class Held>
ZORAttributeValue CopyOf(const ZORAttributeValue& value) {
  const Held* const held = std::get_if<Held>(&value);
  return held ? ZORAttributeValue(*held) : ZORAttributeValue();
}

template <class Held>
ZORAttributeValue CopyOfBoxed(const ZORAttributeValue& value) {
  const auto* const held = std::get_if<ZORBox<Held>>(&value);
  return held ? ZORAttributeValue(std::make_unique<Held>(**held)) : ZORAttributeValue();
}

ZORAttributeName AliasAttribute() {
  static const ZORAttributeName alias = ZORInternAttributeName("MMAlias");
  return alias;
}

}  // namespace

ZORFeature::ZORFeature(const ZORFeatureType& type, ZORFeatureContainer& container, unsigned int identifier,
                       std::string name)
    : ZORImplementation(type.GetMetaClass()),
      m_container(&container),
      m_attributes(type.GetAttributes().size()),
      m_name(std::move(name)),
      m_modified(ZORTime::Now()),
      m_identifier(identifier),
      m_type(type) {
  for (Slot slot = 0; slot < GetSlotCount(); ++slot)
    m_attributes[slot].quality = type.GetAttributes()[slot].quality;
}

ZORFeature::~ZORFeature() = default;

ZORFeature* ZORFeature::Behind(const ZORBaseUnknown* object) {
  auto* feature = object ? dynamic_cast<ZORFeature*>(object->GetImpl()) : nullptr;
  return feature && !feature->IsNull() ? feature : nullptr;
}

const std::string& ZORFeature::GetShownName() const {
  const Slot slot = FindSlot(AliasAttribute());
  const auto* const givenName = slot == NoSlot ? nullptr : std::get_if<ZORBox<std::string>>(&GetValue(slot));
  return givenName ? **givenName : m_name;
}

// Attributes

ZORFeature::Slot ZORFeature::FindSlot(ZORAttributeName name) const {
  if (IsNull()) return NoSlot;
  const Slot declared = m_type.FindSlot(name);
  if (declared != NoSlot || !m_extras) return declared;
  const auto& addedAttributes = m_extras->addedAttributes;
  const auto found = std::ranges::find(addedAttributes, name, &ZORAttributeDeclaration::name);
  if (found == addedAttributes.end()) return NoSlot;
  return static_cast<Slot>(m_type.GetAttributes().size() +
                           static_cast<std::size_t>(found - addedAttributes.begin()));
}

ZORFeature::Slot ZORFeature::FindSlot(const ZORAttributeKey& key) const {
  if (key.m_lastType != &m_type) {
    key.m_lastType = &m_type;
    key.m_lastSlot = m_type.FindSlot(key.m_attribute.name);
  }
  if (key.m_lastSlot != NoSlot && !IsNull()) return key.m_lastSlot;
  // An attribute that the type lacks may have been added to this feature.
  return m_extras ? FindSlot(key.m_attribute.name) : NoSlot;
}

const ZORAttributeDeclaration* ZORFeature::GetDeclaration(Slot slot) const {
  const auto& declared = m_type.GetAttributes();
  if (slot < declared.size()) return &declared[slot];
  const ZORAttributeDeclaration& added = m_extras->addedAttributes[slot - declared.size()];
  return added.name ? &added : nullptr;
}

ZORFeature::Slot ZORFeature::AddAttribute(const ZORAttributeDeclaration& attribute) {
  if (IsNull() || FindSlot(attribute.name) != NoSlot) return NoSlot;
  EditExtras().addedAttributes.push_back(attribute);
  m_attributes.push_back({{}, attribute.quality});
  Touch();
  return GetSlotCount() - 1;
}

// The slot stays, but without attribute: references know the slots behind it by their numbers.
void ZORFeature::RemoveAttribute(Slot slot) {
  if (!IsAdded(slot)) return;
  for (const ZORReference::Chain* chain : {&m_attributeLinks, &m_remembered}) {
    // To drop a link changes the chain, so each search begins anew.
    while (true) {
      const ZORReference* link = chain->first;
      while (link && link->TargetSlot() != slot) link = link->Next();
      if (!link) break;
      Drop(*link);
    }
  }
  SetValue(slot, {});
  m_extras->addedAttributes[slot - m_type.GetAttributes().size()].name = nullptr;
}

bool ZORFeature::CanReferTo(const ZORFeature& target, Slot slot) const {
  return target.m_container == m_container || GetDeclaration(slot)->leavesDocument ||
         ZORSpecIsClipSource(m_container);
}

void ZORFeature::SetQuality(Slot slot, ZORAttrInOut quality) {
  m_attributes[slot].quality = quality;
  // Links remember where they end, which depends on the quality of the attributes on the way.
  if (LinkIn(m_attributes[slot].value)) ZORReference::ForgetLastLinks();
  // The feature stays up to date, even if what it newly depends on isn't.
  if (m_upToDate && quality == sp_IN) RememberLateMarks();
  Touch();
}

const ZORAttributeValue& ZORFeature::GetValue(Slot slot) const {
  const ZORAttributeValue* value = &m_attributes[slot].value;
  // LastLink stops at an attribute that carries a result. That attribute may follow another one in its turn.
  while (const ZORReference* link = LinkIn(*value)) {
    const ZORReference& last = link->LastLink();
    value = &last.Target().m_attributes[last.TargetSlot()].value;
  }
  return *value;
}

// Returns the value only if the attribute can hold such a value itself: it may follow an attribute of another
// kind.
ZORAttributeValue ZORFeature::GetLastingValue(Slot slot) const {
  const ZORAttributeDeclaration* const attribute = GetDeclaration(slot);
  const ZORAttributeValue& value = GetValue(slot);
  const bool isList = attribute && attribute->kind == tk_list;
  switch (!attribute ? tk_none : isList ? attribute->elementKind : attribute->kind) {
    case tk_boolean:
      return CopyOf<unsigned char>(value);
    case tk_integer:
      return isList ? CopyOfBoxed<std::vector<int>>(value) : CopyOf<int>(value);
    case tk_double:
      if (isList) return CopyOfBoxed<std::vector<double>>(value);
      if (const int* const whole = std::get_if<int>(&value)) return static_cast<double>(*whole);
      return CopyOf<double>(value);
    case tk_string:
      return isList ? CopyOfBoxed<std::vector<std::string>>(value) : CopyOfBoxed<std::string>(value);
    default:  // also for octets, which may refer to features
      return {};
  }
}

void ZORFeature::SetValue(Slot slot, ZORAttributeValue value) {
  const ZORAttributeDeclaration* const attribute = GetDeclaration(slot);
  const bool isShownName = m_container && attribute && attribute->name == AliasAttribute();
  if (isShownName) m_container->ForgetShownName(*this);
  m_attributes[slot].value = std::move(value);
  if (isShownName) m_container->NoteShownName(*this);
  Changed(slot);
}

void ZORFeature::Changed(Slot slot) {
  const ZORHandle<ZORFeature> alive(this);  // a callback may remove this feature
  Touch();
  if (m_attributes[slot].quality == sp_IN || MakesLate(slot)) MarkNotUpToDate();
  if (m_attributeLinks.first) {
    Features readers;
    AddReaders(*this, slot, readers);
    for (ZORFeature* reader : readers) reader->MarkNotUpToDate();
  }
  Publish(ZORSpecNewEvents::ModifyEvent);
  TellParameters(slot);
}

// Whether a change of an `out` attribute puts the feature out of date. It does as long as a result in the
// attribute is out of date.
bool ZORFeature::MakesLate(Slot slot) const {
  bool isLate = false;
  if (m_attributes[slot].quality == sp_OUT) {
    ForEachReference(slot, [&](const ZORReference& made) {
      isLate |= !made.IsAttributeLink() && !made.Target().IsMarkedUpToDate();
    });
  }
  return isLate;
}

// Tells the change to the parameters of this attribute and of those that follow it. Only plain values have
// parameters. All are listed before the first one is told, as whoever hears of the change may change
// anything.
void ZORFeature::TellParameters(Slot slot) const {
  if (GetParameters().empty() && !m_attributeLinks.first) return;
  const ZORAttributeDeclaration* const attribute = GetDeclaration(slot);
  if (!attribute || attribute->kind == tk_list || attribute->TakesFeatures()) return;
  std::vector<ZORHandle<ZORAttributeParm>> parameters;
  const auto add = [&](const ZORFeature& feature, Slot toldSlot) {
    for (const auto& parameter : feature.GetParameters()) {
      if (parameter->GetSlot() == toldSlot) parameters.emplace_back(parameter.get());
    }
  };
  add(*this, slot);
  ForEachFollower(*this, slot, add);
  for (const auto& parameter : parameters) parameter->TellChange();
}

void ZORFeature::Touch() {
  KeepStamps();
  m_modified = ZORTime::Now();
  if (m_container) m_container->SetModified(true);
}

// Who holds whom

bool ZORFeature::IsInside(const ZORFeature& ancestor) const {
  for (const ZORFeature* feature = this; feature; feature = feature->GetFather()) {
    if (feature == &ancestor) return true;
  }
  return false;
}

int ZORFeature::CountLevelsAbove() const {
  int levels = 0;
  for (const ZORFeature* father = GetFather(); father; father = father->GetFather()) ++levels;
  return levels;
}

int ZORFeature::CountLevelsInside() const {
  int levels = 0;
  for (Features level = GetComponents(); !level.empty(); ++levels) {
    Features next;
    for (const ZORFeature* feature : level)
      std::ranges::copy(feature->GetComponents(), std::back_inserter(next));
    level = std::move(next);
  }
  return levels;
}

std::vector<ZORFeature*> ZORFeature::GetComponents() const {
  Features components;
  for (Slot slot = 0; slot < GetSlotCount(); ++slot) {
    ForEachReference(slot, [&](const ZORReference& reference) {
      if (reference.Target().m_holder == &reference) components.push_back(&reference.Target());
    });
  }
  return components;
}

void ZORFeature::LeaveFather() {
  if (m_holder) Drop(*m_holder);
}

void ZORFeature::Drop(const ZORReference& reference) {
  ZORFeature& owner = reference.Owner();
  const Slot slot = reference.OwnerSlot();
  ZORAttributeValue& value = owner.m_attributes[slot].value;
  if (auto* list = std::get_if<ZORBox<ZORReferenceList>>(&value); list && (*list)->size() > 1) {
    ZORReferenceList& references = **list;
    // Searched from the end, as features that are deleted together are taken out from there.
    const auto last = std::find_if(references.rbegin(), references.rend(),
                                   [&](const ZORReferenceBox& each) { return each.get() == &reference; });
    references.erase(std::next(last).base());
  } else {
    // This leaves the attribute without value. But if it followed another one, it keeps the plain value from
    // there.
    value = owner.GetLastingValue(slot);
  }
  owner.Changed(slot);
}

void ZORFeature::DropPointing() {
  while (m_pointing.first) Drop(*m_pointing.first);
  while (m_attributeLinks.first) Drop(*m_attributeLinks.first);
  DropRemembered();
}

void ZORFeature::DropRemembered() {
  while (m_remembered.first) Drop(*m_remembered.first);
}

void ZORFeature::Delete() {
  if (IsNull()) return;
  const ZORHandle<ZORFeature> alive(this);
  Publish(ZORSpecNewEvents::DeleteEvent);
  if (IsNull()) return;  // a callback has removed it
  KeepStamps();
  m_container->ForgetShownName(*this);
  DropPointing();
  if (IsNull()) return;  // a callback that heard of one of these changes has removed it
  for (Attribute& attribute : m_attributes) attribute.value = {};
  m_container->Forget(*this);
  m_container = nullptr;
  ChangeComponentState(ZORComponentState::Living, ZORComponentState::Destroyed, nullptr);
}

void ZORFeature::Abandon() {
  for (Attribute& attribute : m_attributes) attribute.value = {};
  m_container = nullptr;
  ChangeComponentState(ZORComponentState::Living, ZORComponentState::Destroyed, nullptr);
}

// Update status

// Tells KeptMarks the stamps before they change, so that it can put them back.
void ZORFeature::KeepStamps() const {
  if (m_container && m_container->GetKeptMarks()) m_container->GetKeptMarks()->Note(*this);
}

void ZORFeature::SetMark(bool upToDate) {
  KeepStamps();
  m_upToDate = upToDate;
  if (m_container) m_container->NoteMark(*this);
}

void ZORFeature::MarkUpToDate() {
  const bool wasLate = !m_upToDate;
  if (wasLate) SetMark(true);
  m_marksLate = false;
  RememberLateMarks();
  if (wasLate) Publish(ZORSpecNewEvents::UpdateEvent);
}

void ZORFeature::MarkUpdated() {
  KeepStamps();
  m_updateStamp = NewStamp();
  if (m_container) m_container->SetModified(true);
  MarkUpToDate();
  Publish(ZORSpecNewEvents::UpdateStampEvent);
}

void ZORFeature::RenewStamps() {
  KeepStamps();
  m_updateStamp = NewStamp();
  if (m_container) m_container->SetModified(true);
  ForEachMaker([](ZORFeature& maker) {
    maker.KeepStamps();
    maker.m_updateStamp = NewStamp();
  });
}

void ZORFeature::MarkNotUpToDate() {
  Features pendingFeatures{this};
  std::vector<ZORHandle<ZORFeature>> observedFeatures;
  while (!pendingFeatures.empty()) {
    ZORFeature& feature = *pendingFeatures.back();
    pendingFeatures.pop_back();
    const bool hadFailed = ZORUpdateRun::ForgetFailure(feature);
    if (!feature.m_upToDate && !feature.m_marksLate && !hadFailed) continue;  // marked already
    const bool wasUpToDate = feature.m_upToDate;
    feature.KeepStamps();
    feature.m_marksLate = false;  // as all that depend on it are marked next
    std::ranges::copy(feature.GetDependants(), std::back_inserter(pendingFeatures));
    if (wasUpToDate || hadFailed) ZORUpdateRun::Remember(feature);
    if (!wasUpToDate) continue;
    feature.SetMark(false);
    if (feature.IsObserved()) observedFeatures.emplace_back(&feature);
  }
  // Observers may change anything, so they are told last.
  for (const ZORHandle<ZORFeature>& feature : observedFeatures)
    feature->Publish(ZORSpecNewEvents::UpdateEvent);
}

// Called when the feature counts as up to date though some inputs may not be. Those inputs remember that:
// when they are marked as out of date once more, this feature is, too.
void ZORFeature::RememberLateMarks() const {
  Features pendingInputs = GetLateInputs();
  while (!pendingInputs.empty()) {
    const ZORFeature& input = *pendingInputs.back();
    pendingInputs.pop_back();
    if (input.m_upToDate || input.m_marksLate) continue;
    input.KeepStamps();
    input.m_marksLate = true;
    std::ranges::copy(input.GetLateInputs(), std::back_inserter(pendingInputs));
  }
}

std::vector<ZORFeature*> ZORFeature::GetInputs() const {
  Features inputs;
  ForEachInput([&](ZORFeature& input) { inputs.push_back(&input); });
  return inputs;
}

// When few features are out of date, compared to the inputs of this one, it's quicker to ask those few what
// depends on them. The answers come in no order, so they are only used when there is one at most. Inputs in
// other documents aren't found like this, so a type with such inputs must do without long lists of features.
std::vector<ZORFeature*> ZORFeature::GetLateInputs() const {
  Features lateInputs;
  if (m_container && CountReferences() > 16 * m_container->GetLate().size()) {
    std::ranges::copy_if(m_container->GetLate(), std::back_inserter(lateInputs), [&](const ZORFeature* each) {
      return each != this && std::ranges::count(each->GetDependants(), this) > 0;
    });
    if (lateInputs.size() < 2) return lateInputs;
    lateInputs.clear();
  }
  ForEachInput([&](ZORFeature& input) {
    if (input.MayBeLate()) lateInputs.push_back(&input);
  });
  return lateInputs;
}

std::size_t ZORFeature::CountReferences() const {
  std::size_t count = 0;
  for (const Attribute& attribute : m_attributes) {
    if (const auto* list = std::get_if<ZORBox<ZORReferenceList>>(&attribute.value)) count += (*list)->size();
  }
  return count;
}

template <class Visit>
void ZORFeature::ForEachInput(Visit visit) const {
  const auto visitTarget = [&](const ZORReference& reference) {
    if (&reference.Target() != this) visit(reference.Target());
  };
  for (Slot slot = 0; slot < GetSlotCount(); ++slot) {
    if (m_attributes[slot].quality != sp_IN) continue;
    const ZORFeature* valueOwner = this;
    Slot valueSlot = slot;
    while (const ZORReference* link = LinkIn(valueOwner->m_attributes[valueSlot].value)) {
      const ZORReference& last = link->LastLink();
      valueOwner = &last.Target();
      valueSlot = last.TargetSlot();
      // The value is made by that feature, which has to be up to date first.
      if (valueOwner->m_attributes[valueSlot].quality == sp_OUT) visitTarget(last);
    }
    valueOwner->ForEachReference(valueSlot, visitTarget);
  }
  ForEachMaker(visit);
}

template <class Visit>
void ZORFeature::ForEachMaker(Visit visit) const {
  for (const ZORReference* pointing = m_pointing.first; pointing; pointing = pointing->Next()) {
    ZORFeature& maker = pointing->Owner();
    if (&maker != this && maker.GetQuality(pointing->OwnerSlot()) == sp_OUT) visit(maker);
  }
}

// Lists the features that depend on this one: those that it makes, and those that read it or a result in one
// of its attributes. They read through attributes of quality sp_IN, directly or by links.
std::vector<ZORFeature*> ZORFeature::GetDependants() const {
  Features dependants;
  const auto add = [&](const ZORReference& reference) {
    const ZORFeature& owner = reference.Owner();
    if (owner.GetQuality(reference.OwnerSlot()) == sp_IN) dependants.push_back(&reference.Owner());
    AddReaders(owner, reference.OwnerSlot(), dependants);
  };
  for (const ZORReference* pointing = m_pointing.first; pointing; pointing = pointing->Next()) add(*pointing);
  for (const ZORReference* link = m_attributeLinks.first; link; link = link->Next()) {
    if (m_attributes[link->TargetSlot()].quality == sp_OUT) add(*link);
  }
  ForEachResult([&](const ZORReference& made) { dependants.push_back(&made.Target()); });
  return dependants;
}

// Properties, parameters and stored stamps

ZORFeature::Extras& ZORFeature::EditExtras() {
  if (!m_extras) m_extras = std::make_unique<Extras>();
  return *m_extras;
}

std::vector<ZORProperty>& ZORFeature::EditProperties() {
  Touch();
  return EditExtras().properties;
}

const std::vector<ZORProperty>& ZORFeature::GetProperties() const {
  static const std::vector<ZORProperty> none;
  return m_extras ? m_extras->properties : none;
}

ZORFeature* ZORFeature::GetAutoNameFather() const {
  return m_extras && m_container ? m_container->Find(m_extras->autoNameFather) : nullptr;
}

void ZORFeature::SetAutoNameFather(ZORFeature* father) {
  if (!father && !m_extras) return;
  EditExtras().autoNameFather = father ? father->GetIdentifier() : 0;
  Touch();
}

const ZORFeature::Parameters& ZORFeature::GetParameters() const {
  static const Parameters none;
  return m_extras ? m_extras->parameters : none;
}

ZORAttributeParm* ZORFeature::Keep(std::unique_ptr<ZORAttributeParm> parameter) {
  return EditExtras().parameters.emplace_back(std::move(parameter)).get();
}

void ZORFeature::Restore(const Stamps& stamps) {
  m_updateStamp = stamps.update;
  m_modified = stamps.modified;
  SetMark(stamps.upToDate);
  m_marksLate = stamps.marksLate;
}
