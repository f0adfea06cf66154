// A feature: plain data of a late type, living in a container. Extensions serve its interfaces.
//
// Attributes are found by slot: those that the type declares first, then those added to this feature.
// Features refer to each other through ZORReference, so each knows who points at it and who holds it (its
// father). Removed, it stays a null object without attributes as long as somebody keeps a reference.
#pragma once

#include <cstddef>

#include "ZORAttributeValue.h"
#include "ZORImplementation.h"
#include "ZORPublisher.h"
#include "ZORTime.h"
#include "_SEQUENCE_Property.h"

class ZORAttributeKey;
class ZORAttributeParm;
class ZORFeatureContainer;

class ZORFeature final : public ZORImplementation, public ZORPublisher {
 public:
  using Slot = ZORFeatureType::Slot;
  static constexpr Slot NoSlot = ZORFeatureType::NoSlot;

  // Containers make features.
  ZORFeature(const ZORFeatureType& type, ZORFeatureContainer& container, unsigned int identifier,
             std::string name);
  ~ZORFeature() override;

  // The living feature behind an interface or extension; null when there is none.
  static ZORFeature* Behind(const ZORBaseUnknown* object);

  ZORBoolean IsNull() const override { return m_container == nullptr; }
  const ZORFeatureType& GetType() const { return m_type; }
  // Null once the feature was removed.
  ZORFeatureContainer* GetContainer() const { return m_container; }
  unsigned int GetIdentifier() const { return m_identifier; }
  // Identifier of the feature in whose update it was made, in this session; 0 when there is none.
  unsigned int GetUpdateThatMadeIt() const { return m_updateThatMadeIt; }
  const std::string& GetName() const { return m_name; }
  // The name that the user gave, else the same as GetName.
  const std::string& GetShownName() const;

  // Attributes. NoSlot: absent.
  Slot FindSlot(ZORAttributeName name) const;
  Slot FindSlot(const ZORAttributeKey& key) const;
  Slot GetSlotCount() const { return static_cast<Slot>(m_attributes.size()); }
  // Null for the place of an added attribute that was removed.
  const ZORAttributeDeclaration* GetDeclaration(Slot slot) const;
  bool IsAdded(Slot slot) const { return slot >= m_type.GetAttributes().size(); }
  Slot AddAttribute(const ZORAttributeDeclaration& attribute);
  void RemoveAttribute(Slot slot);
  // Documents are saved one by one: only an attribute declared for it refers to a feature of another one. The
  // clipboard is never saved, and remembers what its copies referred to.
  bool CanReferTo(const ZORFeature& target, Slot slot) const;
  ZORAttrInOut GetQuality(Slot slot) const { return m_attributes[slot].quality; }
  void SetQuality(Slot slot, ZORAttrInOut quality);

  // What the attribute itself holds.
  const ZORAttributeValue& GetOwnValue(Slot slot) const { return m_attributes[slot].value; }
  // The same, or what the attribute at the end of its links holds.
  const ZORAttributeValue& GetValue(Slot slot) const;
  // The value that stays where the attribute can't follow another one any more: numbers, texts or a truth
  // value. What refers to features or carries shapes ends with its link.
  ZORAttributeValue GetLastingValue(Slot slot) const;
  // Marks what depends on the value, and tells the observers.
  void SetValue(Slot slot, ZORAttributeValue value);
  // To change the value in place; Changed is to be called afterwards.
  ZORAttributeValue& EditValue(Slot slot) { return m_attributes[slot].value; }
  void Changed(Slot slot);

  // What one attribute itself refers to, single or list: features held or pointed at, or its link.
  template <class Visit>
  void ForEachReference(Slot slot, Visit visit) const {
    const ZORAttributeValue& value = m_attributes[slot].value;
    if (const auto* single = std::get_if<ZORReferenceBox>(&value)) {
      visit(**single);
    } else if (const auto* list = std::get_if<ZORBox<ZORReferenceList>>(&value)) {
      for (const ZORReferenceBox& reference : **list) visit(*reference);
    }
  }
  // What the feature makes, in the order of the attributes of quality sp_OUT that hold it or point at it.
  template <class Visit>
  void ForEachResult(Visit visit) const {
    for (Slot slot = 0; slot < GetSlotCount(); ++slot) {
      if (GetQuality(slot) == sp_OUT) ForEachReference(slot, visit);
    }
  }

  // Who points at this feature as a whole, and who at one of its attributes.
  const ZORReference* GetFirstPointing() const { return m_pointing.first; }
  const ZORReference* GetFirstAttributeLink() const { return m_attributeLinks.first; }
  // References of both kinds that copies in the clipboard have.
  const ZORReference* GetFirstRemembered() const { return m_remembered.first; }
  // The reference by which the father holds this feature; null without father.
  const ZORReference* GetHolder() const { return m_holder; }
  ZORFeature* GetFather() const { return m_holder ? &m_holder->Owner() : nullptr; }
  bool IsInside(const ZORFeature& ancestor) const;
  // Features lie in each other up to this depth, which every walk through them can follow.
  static constexpr int MostLevels = 500;
  int CountLevelsAbove() const;
  int CountLevelsInside() const;
  std::vector<ZORFeature*> GetComponents() const;
  // Takes the feature out of the attribute that holds it; it lives on.
  void LeaveFather();
  // Takes one reference to this feature out of the attribute that it stands in.
  static void Drop(const ZORReference& reference);
  // Takes all references to this feature out of the attributes that they stand in.
  void DropPointing();
  // The same for those from the clipboard only, whose copies keep the values that they followed.
  void DropRemembered();

  // Ends the feature: nobody points at it any more, and its components are left without father.
  void Delete();
  // The same while the whole container goes: nothing is marked or published.
  void Abandon();

  // Update status.
  bool IsMarkedUpToDate() const { return m_upToDate; }
  // False when its mark says up to date and its type isn't asked (ZORISpecUpdate.h).
  bool MayBeLate() const { return !m_upToDate || m_type.IsAsked(); }
  void MarkUpToDate();
  // The same after its update, with a new stamp. Events come last: what they change is marked again.
  void MarkUpdated();
  // For a feature that got another result without an update: what was taken from it, or from its makers, is
  // old then.
  void RenewStamps();
  // Marks all that depend on this feature as well, stopping at those that are marked already.
  void MarkNotUpToDate();
  // A new random number after each update; 0 before the first.
  int GetUpdateStamp() const { return m_updateStamp; }
  ZORTime GetTimeStamp() const { return m_modified; }
  // What must be up to date before this feature: the features in sp_IN attributes or behind their links, and
  // the makers of this feature, which hold it in sp_OUT attributes. A feature may come more than once.
  std::vector<ZORFeature*> GetInputs() const;
  std::vector<ZORFeature*> GetLateInputs() const;  // only those that may be late
  std::vector<ZORFeature*> GetDependants() const;

  std::vector<ZORProperty>& EditProperties();
  const std::vector<ZORProperty>& GetProperties() const;
  ZORFeature* GetAutoNameFather() const;
  void SetAutoNameFather(ZORFeature* father);
  // The parameters that were made for attributes so far (ZORAttributeParm.h). They learn of each change.
  using Parameters = std::vector<std::unique_ptr<ZORAttributeParm>>;
  const Parameters& GetParameters() const;
  ZORAttributeParm* Keep(std::unique_ptr<ZORAttributeParm> parameter);

  void Publish(const char* event) { ZORPublisher::Publish(*this, event, nullptr); }

  // For documents and KeptMarks.
  struct Stamps {
    int update = 0;
    ZORTime modified{};
    bool upToDate = false;
    bool marksLate = false;
  };
  Stamps GetStamps() const { return {m_updateStamp, m_modified, m_upToDate, m_marksLate}; }
  void Restore(const Stamps& stamps);

 private:
  friend class ZORReference;
  friend class ZORFeatureContainer;  // names it

  struct Attribute {
    ZORAttributeValue value;
    ZORAttrInOut quality;
  };
  // What few features have.
  struct Extras {
    std::vector<ZORAttributeDeclaration> addedAttributes;
    std::vector<ZORProperty> properties;
    unsigned int autoNameFather = 0;
    Parameters parameters;
  };

  std::size_t CountReferences() const;
  template <class Visit>
  void ForEachMaker(Visit visit) const;
  template <class Visit>
  void ForEachInput(Visit visit) const;
  Extras& EditExtras();
  bool MakesLate(Slot slot) const;
  void KeepStamps() const;
  void SetMark(bool upToDate);
  void Touch();
  void TellParameters(Slot slot) const;
  void RememberLateMarks() const;

  ZORFeatureContainer* m_container;
  std::vector<Attribute> m_attributes;
  std::unique_ptr<Extras> m_extras;
  std::string m_name;
  ZORReference::Chain m_pointing;
  ZORReference::Chain m_attributeLinks;
  ZORReference::Chain m_remembered;
  const ZORReference* m_holder = nullptr;
  ZORTime m_modified;
  unsigned int m_identifier;
  int m_updateStamp = 0;
  const ZORFeatureType& m_type;  // beside the marks: updates look at both, of very many features
  bool m_upToDate = false;
  // Not up to date, but something that depends on it counts as up to date: the next mark must go on.
  mutable bool m_marksLate = false;
  unsigned int m_updateThatMadeIt = 0;
};
