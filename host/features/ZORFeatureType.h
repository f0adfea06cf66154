// The type of a feature, as a feature catalog declares it, with the attributes that its features start with.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "TCKind.h"
#include "ZORAttrInOut.h"

class ZORMetaClass;

// Attribute names are kept once for the process: equal names are the same object.
using ZORAttributeName = const std::string*;
ZORAttributeName ZORInternAttributeName(std::string_view name);

struct ZORAttributeDeclaration {
  ZORAttributeName name;
  TCKind kind;
  TCKind elementKind;
  ZORAttrInOut quality;
  bool leavesDocument = false;  // the kind "foreign": may refer to features of other documents

  // Whether the quality exists and the kinds fit together: only a list has a kind of elements. There are no
  // lists of Booleans.
  bool IsValid() const;
  bool HasKindOf(const ZORAttributeDeclaration& other) const {
    return kind == other.kind && elementKind == other.elementKind;
  }
  bool HoldsFeatures() const {
    return kind == tk_component || (kind == tk_list && elementKind == tk_component);
  }
  bool TakesFeatures() const {
    return HoldsFeatures() || kind == tk_specobject || (kind == tk_list && elementKind == tk_specobject);
  }
};

class ZORFeatureType {
 public:
  // Place of an attribute among those of a feature.
  using Slot = std::uint32_t;
  static constexpr Slot NoSlot = ~Slot{0};

  // Starts with the attributes of the supertype, which may be null.
  ZORFeatureType(std::string name, const ZORFeatureType* supertype, std::string catalog);

  const std::string& GetName() const { return m_name; }
  const ZORFeatureType* GetSupertype() const { return m_supertype; }
  // The catalog that declares the type, as in "TrevalonFeatures.feat".
  const std::string& GetCatalog() const { return m_catalog; }
  ZORMetaClass* GetMetaClass() const { return m_metaClass; }
  // Whether updates ask each feature of this type if it is up to date, instead of trusting its mark (see
  // ZORISpecUpdate.h).
  bool IsAsked() const { return m_isAsked; }
  void SetAsked() { m_isAsked = true; }

  // Adds an attribute. If the type has inherited the attribute, only its quality changes. False when the
  // inherited attribute is of another kind.
  bool Declare(const ZORAttributeDeclaration& attribute);
  const std::vector<ZORAttributeDeclaration>& GetAttributes() const { return m_attributes; }
  Slot FindSlot(ZORAttributeName name) const;

 private:
  std::string m_name;
  const ZORFeatureType* m_supertype;
  std::string m_catalog;
  ZORMetaClass* m_metaClass;
  bool m_isAsked = false;
  std::vector<ZORAttributeDeclaration> m_attributes;
  std::unordered_map<ZORAttributeName, Slot> m_slots;
};
