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

// The attributes that read this one through links, each with its feature.
template <class Visit>
void ForEachFollower(const ZORFeature& owner, ZORFeature::Slot slot, Visit visit) {
  std::vector<std::pair<const ZORFeature*, ZORFeature::Slot>> open{{&owner, slot}};
  while (!open.empty()) {
    const auto [feature, read] = open.back();
    open.pop_back();
    for (const ZORReference* link = feature->GetFirstAttributeLink(); link; link = link->Next()) {
      if (link->TargetSlot() != read) continue;
      visit(link->Owner(), link->OwnerSlot());
      open.emplace_back(&link->Owner(), link->OwnerSlot());
    }
  }
}

void AddReaders(const ZORFeature& owner, ZORFeature::Slot slot, Features& readers) {
  ForEachFollower(owner, slot, [&](ZORFeature& follower, ZORFeature::Slot reading) {
    if (follower.GetQuality(reading) == sp_IN) readers.push_back(&follower);
  });
}

// Positive, and at random: a count would give a stamp again when a document is closed without saving, and
// then changed in another way.
int NewStamp() {
  static std::mt19937 source(std::random_device{}());
  return std::uniform_int_distribution(1, std::numeric_limits<int>::max())(source);
}

const ZORReference* LinkIn(const ZORAttributeValue& value) {
  const auto* reference = std::get_if<ZORReferenceBox>(&value);
  return reference && (*reference)->IsAttributeLink() ? reference->get() : nullptr;
}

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
  const auto* const given = slot == NoSlot ? nullptr : std::get_if<ZORBox<std::string>>(&GetValue(slot));
  return given ? **given : m_name;
}

// Attributes

ZORFeature::Slot ZORFeature::FindSlot(ZORAttributeName name) const {
  if (IsNull()) return NoSlot;
  const Slot declared = m_type.FindSlot(name);
  if (declared != NoSlot || !m_extras) return declared;
  const auto& added = m_extras->addedAttributes;
  const auto found = std::ranges::find(added, name, &ZORAttributeDeclaration::name);
  if (found == added.end()) return NoSlot;
  return static_cast<Slot>(m_type.GetAttributes().size() + static_cast<std::size_t>(found - added.begin()));
}

ZORFeature::Slot ZORFeature::FindSlot(const ZORAttributeKey& key) const {
  if (key.m_lastType != &m_type) {
    key.m_lastType = &m_type;
    key.m_lastSlot = m_type.FindSlot(key.m_attribute.name);
  }
  if (key.m_lastSlot != NoSlot && !IsNull()) return key.m_lastSlot;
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

// The slot stays, without attribute: references know the slots behind it by number.
void ZORFeature::RemoveAttribute(Slot slot) {
  if (!IsAdded(slot)) return;
  for (const ZORReference::Chain* chain : {&m_attributeLinks, &m_remembered}) {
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
  if (LinkIn(m_attributes[slot].value)) ZORReference::ForgetLastLinks();
  if (m_upToDate && quality == sp_IN) RememberLateMarks();
  Touch();
}

const ZORAttributeValue& ZORFeature::GetValue(Slot slot) const {
  const ZORAttributeValue* value = &m_attributes[slot].value;
  while (const ZORReference* link = LinkIn(*value)) {
    const ZORReference& last = link->LastLink();
    value = &last.Target().m_attributes[last.TargetSlot()].value;
  }
  return *value;
}

// An attribute may follow one of another kind, whose value it can't hold itself.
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
    default:  // octets, too: they may tell of features
      return {};
  }
}

void ZORFeature::SetValue(Slot slot, ZORAttributeValue value) {
  const ZORAttributeDeclaration* const attribute = GetDeclaration(slot);
  const bool renames = m_container && attribute && attribute->name == AliasAttribute();
  if (renames) m_container->ForgetShownName(*this);
  m_attributes[slot].value = std::move(value);
  if (renames) m_container->NoteShownName(*this);
  Changed(slot);
}

void ZORFeature::Changed(Slot slot) {
  const ZORHandle<ZORFeature> alive(this);  // a callback may remove it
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

// Whether a change of an `out` attribute makes the feature late: it does as long as a result in it is late.
bool ZORFeature::MakesLate(Slot slot) const {
  bool isLate = false;
  if (m_attributes[slot].quality == sp_OUT) {
    ForEachReference(slot, [&](const ZORReference& made) {
      isLate |= !made.IsAttributeLink() && !made.Target().IsMarkedUpToDate();
    });
  }
  return isLate;
}

// Tells the parameters that stand for the attribute, or for one that follows it. Only plain values have
// parameters. They are listed first, as whoever hears of the change may change anything.
void ZORFeature::TellParameters(Slot slot) const {
  if (GetParameters().empty() && !m_attributeLinks.first) return;
  const ZORAttributeDeclaration* const attribute = GetDeclaration(slot);
  if (!attribute || attribute->kind == tk_list || attribute->TakesFeatures()) return;
  std::vector<ZORHandle<ZORAttributeParm>> parameters;
  const auto add = [&](const ZORFeature& feature, Slot held) {
    for (const auto& parameter : feature.GetParameters()) {
      if (parameter->GetSlot() == held) parameters.emplace_back(parameter.get());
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
    // Searched from the end: features that go together are removed from there.
    const auto last = std::find_if(references.rbegin(), references.rend(),
                                   [&](const ZORReferenceBox& each) { return each.get() == &reference; });
    references.erase(std::next(last).base());
  } else {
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
  if (IsNull()) return;  // who heard of it has removed it
  KeepStamps();
  m_container->ForgetShownName(*this);
  DropPointing();
  if (IsNull()) return;  // who heard that its father has changed has removed it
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

// Called before each change of the stamps.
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
  Features open{this};
  std::vector<ZORHandle<ZORFeature>> observed;
  while (!open.empty()) {
    ZORFeature& feature = *open.back();
    open.pop_back();
    const bool hadFailed = ZORUpdateRun::ForgetFailure(feature);
    if (!feature.m_upToDate && !feature.m_marksLate && !hadFailed) continue;
    const bool wasUpToDate = feature.m_upToDate;
    feature.KeepStamps();
    feature.m_marksLate = false;
    std::ranges::copy(feature.GetDependants(), std::back_inserter(open));
    if (wasUpToDate || hadFailed) ZORUpdateRun::Remember(feature);
    if (!wasUpToDate) continue;
    feature.SetMark(false);
    if (feature.IsObserved()) observed.emplace_back(&feature);
  }
  for (const ZORHandle<ZORFeature>& feature : observed) feature->Publish(ZORSpecNewEvents::UpdateEvent);
}

// This feature counts as up to date, though an input may not: the next mark on that input must reach it.
void ZORFeature::RememberLateMarks() const {
  Features open = GetLateInputs();
  while (!open.empty()) {
    const ZORFeature& input = *open.back();
    open.pop_back();
    if (input.m_upToDate || input.m_marksLate) continue;
    input.KeepStamps();
    input.m_marksLate = true;
    std::ranges::copy(input.GetLateInputs(), std::back_inserter(open));
  }
}

std::vector<ZORFeature*> ZORFeature::GetInputs() const {
  Features inputs;
  ForEachInput([&](ZORFeature& input) { inputs.push_back(&input); });
  return inputs;
}

// Where very many inputs meet few late features, these are asked whom they are needed by. That tells
// neither their order nor those in other documents, which no type with so many inputs has.
std::vector<ZORFeature*> ZORFeature::GetLateInputs() const {
  Features late;
  if (m_container && CountReferences() > 16 * m_container->GetLate().size()) {
    std::ranges::copy_if(m_container->GetLate(), std::back_inserter(late), [&](const ZORFeature* each) {
      return each != this && std::ranges::count(each->GetDependants(), this) > 0;
    });
    if (late.size() < 2) return late;
    late.clear();
  }
  ForEachInput([&](ZORFeature& input) {
    if (input.MayBeLate()) late.push_back(&input);
  });
  return late;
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
  const auto add = [&](const ZORReference& reference) {
    if (&reference.Target() != this) visit(reference.Target());
  };
  for (Slot slot = 0; slot < GetSlotCount(); ++slot) {
    if (m_attributes[slot].quality != sp_IN) continue;
    const ZORFeature* holder = this;
    Slot held = slot;
    while (const ZORReference* link = LinkIn(holder->m_attributes[held].value)) {
      const ZORReference& last = link->LastLink();
      holder = &last.Target();
      held = last.TargetSlot();
      if (holder->m_attributes[held].quality == sp_OUT) add(last);
    }
    holder->ForEachReference(held, add);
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

// The rest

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
