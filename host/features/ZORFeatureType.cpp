#include "ZORFeatureType.h"

#include <unordered_set>

#include "ZORMetaClass.h"

ZORAttributeName ZORInternAttributeName(std::string_view name) {
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;  // finds a name without making a string for it
  };
  static auto& names = *new std::unordered_set<std::string, Hash, std::equal_to<>>;
  const auto keptName = names.find(name);
  return &*(keptName == names.end() ? names.emplace(name).first : keptName);
}

bool ZORAttributeDeclaration::IsValid() const {
  const auto isSingle = [](TCKind each) {
    return each == tk_double || each == tk_boolean || each == tk_string || each == tk_specobject ||
           each == tk_external || each == tk_component || each == tk_integer;
  };
  if (quality < sp_NEUTRAL || quality > sp_OUT) return false;
  if (kind != tk_list) return isSingle(kind) && elementKind == tk_none;
  return elementKind == tk_octet || (isSingle(elementKind) && elementKind != tk_boolean);
}

ZORFeatureType::ZORFeatureType(std::string name, const ZORFeatureType* supertype, std::string catalog)
    : m_name(std::move(name)),
      m_supertype(supertype),
      m_catalog(std::move(catalog)),
      m_metaClass(fct_FindMetaObject(m_name.c_str())) {
  if (!supertype) return;
  m_attributes = supertype->m_attributes;
  m_slots = supertype->m_slots;
  m_isAsked = supertype->m_isAsked;
}

bool ZORFeatureType::Declare(const ZORAttributeDeclaration& attribute) {
  const auto [place, isNew] = m_slots.try_emplace(attribute.name, static_cast<Slot>(m_attributes.size()));
  if (isNew) {
    m_attributes.push_back(attribute);
    return true;
  }
  ZORAttributeDeclaration& inherited = m_attributes[place->second];
  if (!inherited.HasKindOf(attribute)) return false;
  inherited.quality = attribute.quality;
  return true;
}

ZORFeatureType::Slot ZORFeatureType::FindSlot(ZORAttributeName name) const {
  const auto found = m_slots.find(name);
  return found == m_slots.end() ? NoSlot : found->second;
}
