// A feature: the data of one element of a document. It has a late type (see ZORMetaClass.h), lies in a
// container, and has the interfaces that extensions serve for its type.
//
// Each attribute has a slot: first those that the type declares, then those that were added to this feature.
// Each feature knows all references to it (ZORReference), and so who holds it (its father). A removed feature
// stays as a null object without attributes as long as a handle holds it.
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

  // Called by containers, which make all features.
  ZORFeature(const ZORFeatureType& type, ZORFeatureContainer& container, unsigned int identifier,
             std::string name);
  ~ZORFeature() override;

  // The living feature behind an interface or extension; null when there is none.
  static ZORFeature* Behind(const ZORBaseUnknown* object);

  ZORBoolean IsNull() const override { return m_container == nullptr; }
  const ZORFeatureType& GetType() const { return m_type; }
  // Null once the feature was removed.
  ZORFeatureContainer* GetContainer() const { return m_container; }
  // The number of the feature, unique in its container.
  unsigned int GetIdentifier() const { return m_identifier; }
  // The number of the feature whose update has made this one. 0 when there is none, or when the document was
  // opened since.
  unsigned int GetUpdateThatMadeIt() const { return m_updateThatMadeIt; }
  const std::string& GetName() const { return m_name; }
  // The name that was set through ZORIAlias, else the same as GetName.
  const std::string& GetShownName() const;

  // Finds the slot of an attribute; NoSlot when the feature doesn't have it.
  Slot FindSlot(ZORAttributeName name) const;
  Slot FindSlot(const ZORAttributeKey& key) const;
  Slot GetSlotCount() const { return static_cast<Slot>(m_attributes.size()); }
  // Null when the attribute in this slot was removed, as only added ones can be.
  const ZORAttributeDeclaration* GetDeclaration(Slot slot) const;
  bool IsAdded(Slot slot) const { return slot >= m_type.GetAttributes().size(); }
  // Returns the slot of the new attribute. NoSlot when the feature has one of this name already, or is
  // removed.
  Slot AddAttribute(const ZORAttributeDeclaration& attribute);
  // Removes an attribute that was added. A declared one stays.
  void RemoveAttribute(Slot slot);
  // Whether the attribute may have a ZORReference to that feature. Documents are saved one by one, so only
  // attributes of the kind "foreign" may have one to a feature of another document. Copies in the clipboard
  // may refer to any feature, as the clipboard is never saved.
  bool CanReferTo(const ZORFeature& target, Slot slot) const;
  ZORAttrInOut GetQuality(Slot slot) const { return m_attributes[slot].quality; }
  void SetQuality(Slot slot, ZORAttrInOut quality);

  // What the attribute itself holds.
  const ZORAttributeValue& GetOwnValue(Slot slot) const { return m_attributes[slot].value; }
  // The value that readers of the attribute get: its own, or that of the attribute that it follows.
  const ZORAttributeValue& GetValue(Slot slot) const;
  // The value that the attribute keeps when the one that it follows is removed: numbers, texts or a Boolean.
  // Anything else, such as references to features, isn't kept.
  ZORAttributeValue GetLastingValue(Slot slot) const;
  // Writes the value, marks what depends on it, and tells the observers.
  void SetValue(Slot slot, ZORAttributeValue value);
  // Gives access to the value, to change it in place. Changed is to be called afterwards.
  ZORAttributeValue& EditValue(Slot slot) { return m_attributes[slot].value; }
  void Changed(Slot slot);

  // Visits all references in one attribute: to features that it holds or points at, or its link to another
  // attribute.
  template <class Visit>
  void ForEachReference(Slot slot, Visit visit) const {
    const ZORAttributeValue& value = m_attributes[slot].value;
    if (const auto* single = std::get_if<ZORReferenceBox>(&value)) {
      visit(**single);
    } else if (const auto* list = std::get_if<ZORBox<ZORReferenceList>>(&value)) {
      for (const ZORReferenceBox& reference : **list) visit(*reference);
    }
  }
  // Visits the references in all attributes of quality sp_OUT: those to what the feature makes, and links to
  // other attributes.
  template <class Visit>
  void ForEachResult(Visit visit) const {
    for (Slot slot = 0; slot < GetSlotCount(); ++slot) {
      if (GetQuality(slot) == sp_OUT) ForEachReference(slot, visit);
    }
  }

  // The first reference to this feature as a whole. Its Next leads to the others.
  const ZORReference* GetFirstPointing() const { return m_pointing.first; }
  // The first link to one of its attributes.
  const ZORReference* GetFirstAttributeLink() const { return m_attributeLinks.first; }
  // The first reference of either kind that comes from the clipboard, if this feature lies outside of it. The
  // two functions above leave such references out.
  const ZORReference* GetFirstRemembered() const { return m_remembered.first; }
  // The reference by which the father holds this feature; null without father.
  const ZORReference* GetHolder() const { return m_holder; }
  ZORFeature* GetFather() const { return m_holder ? &m_holder->Owner() : nullptr; }
  bool IsInside(const ZORFeature& ancestor) const;
  // Features can lie in each other only up to this depth, so that walks through them never go too deep.
  static constexpr int MostLevels = 500;
  int CountLevelsAbove() const;
  int CountLevelsInside() const;
  std::vector<ZORFeature*> GetComponents() const;
  // Takes the feature out of the attribute that holds it; it lives on.
  void LeaveFather();
  // Takes a reference out of the attribute in which it stands.
  static void Drop(const ZORReference& reference);
  // Takes all references to this feature out of their attributes.
  void DropPointing();
  // Like DropPointing, but only for references from the clipboard. The copies there keep the plain values
  // that they had through links.
  void DropRemembered();

  // Deletes the feature. All references to it are removed, and its components are left without father.
  void Delete();
  // Deletes the feature while its whole container is cleared. This marks and publishes nothing. References to
  // the feature are left to the container.
  void Abandon();

  // Update status.
  bool IsMarkedUpToDate() const { return m_upToDate; }
  // Whether the feature is marked as out of date, or has a type that is "asked": updates ask features of such
  // types whether they are up to date.
  bool MayBeLate() const { return !m_upToDate || m_type.IsAsked(); }
  // Marks this feature alone as up to date, even if some of its inputs aren't. When such an input is marked
  // as out of date once more, this feature is, too.
  void MarkUpToDate();
  // Marks the feature up to date after its update, and gives it a new stamp. Observers are told last, so
  // that what they change is marked as out of date again.
  void MarkUpdated();
  // Gives new stamps to the feature and to its makers. To be called when the feature got another result
  // without an update. Imports that have taken over the old result see by the stamps that there is a new one.
  void RenewStamps();
  // Marks this feature and all that depend on it as out of date.
  void MarkNotUpToDate();
  // A random number, which each MarkUpdated or RenewStamps changes; 0 before the first of them.
  int GetUpdateStamp() const { return m_updateStamp; }
  ZORTime GetTimeStamp() const { return m_modified; }
  // What must be up to date before this feature: what its sp_IN attributes hold, point at or get results
  // from, and its makers, which refer to it in sp_OUT attributes. A feature may come more than once.
  std::vector<ZORFeature*> GetInputs() const;
  std::vector<ZORFeature*> GetLateInputs() const;  // only those that may be out of date
  std::vector<ZORFeature*> GetDependants() const;

  std::vector<ZORProperty>& EditProperties();
  const std::vector<ZORProperty>& GetProperties() const;
  // The feature that was set as the one to name this feature after; null when there is none. It's only
  // stored: no name is made from it.
  ZORFeature* GetAutoNameFather() const;
  void SetAutoNameFather(ZORFeature* father);
  // The parameters that were made for attributes so far (ZORAttributeParm.h). They learn of each change.
  using Parameters = std::vector<std::unique_ptr<ZORAttributeParm>>;
  const Parameters& GetParameters() const;
  ZORAttributeParm* Keep(std::unique_ptr<ZORAttributeParm> parameter);

  void Publish(const char* event) { ZORPublisher::Publish(*this, event, nullptr); }

  // What documents and KeptMarks store of the update status.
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
  friend class ZORFeatureContainer;  // sets its name and who made it

  struct Attribute {
    ZORAttributeValue value;
    ZORAttrInOut quality;
  };
  // Data that only few features have.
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
  const ZORFeatureType& m_type;  // next to the marks in memory: updates read both, of very many features
  bool m_upToDate = false;
  // True when this feature is out of date, but one that depends on it counts as up to date. MarkNotUpToDate
  // must then reach that one, too, though this feature is marked already.
  mutable bool m_marksLate = false;
  unsigned int m_updateThatMadeIt = 0;
};
