// The operations of TrevalonAttributesServices on values: features that attributes hold or point at,
// attribute links, lists of features and of external objects, transformations.
#include <algorithm>
#include <array>
#include <memory>

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "FeaturesIn.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORILinkableObject.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMathTransformation.h"
#include "ZORUdfAttributes.h"

namespace {

ZORISpecObject_var FeatureIn(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  ZORISpecObject_var feature;
  access->GetSpecObject(key, 0, feature.Receive());
  return feature;
}

// The attribute that a given one takes its value from. Empty when the given one holds its value itself.
struct AttributeLink {
  ZORISpecAttrKey_var key;
  ZORISpecObject_var owner;

  AttributeLink(ZORISpecAttrAccess* access, const ZORISpecAttrKey* from) {
    access->GetValuatingAttribute(from, key.Receive(), owner.Receive());
  }
  bool IsComplete() const { return key && owner; }
};

// Empties an attribute, so that a feature can move into it. The destructor puts back what the attribute held.
// After a call of GiveWayTo the new feature stays in the place of the old one, and only the other features of
// a list are put back.
class Displacement {
 public:
  Displacement(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key)
      : m_access(access), m_key(key), m_link(access, key) {
    if (!m_link.IsComplete()) m_features = FeaturesIn(access, key);
    access->UnsetValue(key);
  }
  ~Displacement() {
    if (m_link.IsComplete()) m_access->SetValuatingAttribute(m_key, m_link.owner, m_link.key);
    for (const ZORISpecObject_var& feature : m_features) m_access->SetSpecObject(m_key, feature);
  }
  Displacement(const Displacement&) = delete;
  Displacement& operator=(const Displacement&) = delete;

  // To be called once the feature has moved in. Answers the feature that stood in its place; null when there
  // was no other.
  ZORISpecObject_var GiveWayTo(const ZORISpecObject_var& feature) {
    m_link.owner = nullptr;
    const ZORISpecObject_var first = m_features[1];
    m_features.RemovePosition(1);
    m_features.RemoveValue(feature);
    return first == feature ? nullptr : first;
  }

 private:
  ZORISpecAttrAccess* m_access;
  const ZORISpecAttrKey* m_key;
  AttributeLink m_link;
  ZORListValZORISpecObject_var m_features;
};

HRESULT IsOrLiesUnder(ZORISpecObject& feature, ZORBaseUnknown* spec, ZORBoolean withInner,
                      ZORBoolean& answer) {
  answer = feature.IsEqual(spec);
  if (answer || !withInner) return S_OK;
  return TrevalonBasicServices::IsAggregatedBy(&feature, spec, answer);
}

bool IsSameAttribute(const ZORISpecAttrKey* a, const ZORISpecAttrKey* b) {
  return a->GetName() == b->GetName();
}

std::unique_ptr<ZORMathTransformation> ReadTransformation(ZORISpecAttrAccess* access,
                                                          const ZORISpecAttrKey* key) {
  std::array<double, 12> coefficients;
  ZORListValdouble values;
  if (Failed(access->GetListDouble(key, values)) || values.Size() != 12) return nullptr;
  std::copy(values.begin(), values.end(), coefficients.begin());
  return std::make_unique<ZORMathTransformation>(coefficients.data());
}

// The attribute that the object `named` stands for. Empty when the object can't tell it.
Attribute AttributeOf(ZORUdfAttributes& named) {
  Attribute attribute;
  if (Failed(named.GetAttrAccess(attribute.access.Receive()))) attribute.access = nullptr;
  if (Failed(named.GetAttrKey(attribute.key.Receive()))) attribute.key = nullptr;
  return attribute;
}

}  // namespace

HRESULT TrevalonAttributesServices::GetDirectSpecObjectValuation(ZORISpecAttrAccess* access,
                                                                 const ZORISpecAttrKey* key,
                                                                 ZORISpecObject** spec) {
  if (!access || !key || !spec) return ArgumentError();
  *spec = nullptr;
  if (!access->IsValued(key)) return S_OK;
  if (AttributeLink(access, key).IsComplete()) return E_FAIL;
  *spec = FeatureIn(access, key).Detach();
  return *spec ? S_OK : E_FAIL;
}

HRESULT TrevalonAttributesServices::SwapFeatureOnAttribute(ZORBaseUnknown* owner, ZORBaseUnknown* spec,
                                                           const ZORISpecAttrKey* from,
                                                           const ZORISpecAttrKey* to, ZORBoolean onlyValue,
                                                           ZORISpecObject** displaced) {
  if (!owner || !spec || !from || !to || !displaced || IsSameAttribute(from, to)) return ArgumentError();
  *displaced = nullptr;
  const ZORISpecObject_var feature(spec);
  const ZORISpecObject_var father(owner);
  const ZORISpecAttrAccess_var access(owner);
  if (!feature || !father || !access || !access->HasAttribute(from) || !access->HasAttribute(to))
    return E_FAIL;

  if (onlyValue) return access->IsValued(to) ? E_FAIL : access->SetSpecObject(to, feature);

  ZORISpecObject_var held;
  GetDirectSpecObjectValuation(access, from, &held.Receive());
  if (!held || !(held == feature)) return E_FAIL;

  // The host may refuse the move. So what can't be put back afterwards isn't touched.
  const bool canBeRestored =
      !access->IsValued(to) || FeatureIn(access, to) || AttributeLink(access, to).IsComplete();
  if (!canBeRestored) return E_FAIL;
  Displacement former(access, to);
  feature->ChangeFather(from->GetName(), father, to->GetName());
  if (!(FeatureIn(access, to) == feature)) return E_FAIL;

  // The feature that gave way leaves the owner. When nobody else holds it, the caller gets it.
  ZORISpecObject_var old = former.GiveWayTo(feature);
  if (!old) return S_OK;
  if (FatherOf(old) == father) father->RemoveComponent(old);
  if (!FatherOf(old)) *displaced = old.Detach();
  return S_OK;
}

HRESULT TrevalonAttributesServices::CheckOrRattrapAttributeLink(
    ZORISpecAttrAccess* access, const ZORISpecAttrKey* key, ZORISpecAttrAccess* target,
    const ZORISpecAttrKey* targetKey, ZORBoolean& linked, ZORBoolean checkOnly, ZORISpecObject** spec) {
  linked = FALSE;
  if (!access || !key || !target || !targetKey) return ArgumentError();
  if (spec) *spec = nullptr;

  if (access->IsValued(key)) {
    const AttributeLink link(access, key);
    // The attribute holds a value of its own. It isn't linked, as the value would be lost.
    if (!link.IsComplete()) return E_FAIL;
    linked = link.key == targetKey && link.owner == target;
    if (linked) {
      if (!spec) return S_OK;
      ZORISpecObject_var held = FeatureIn(access, key);
      return HandOut(held, spec);
    }
  }
  if (checkOnly) return S_OK;

  const ZORISpecObject_var targetFeature(target);
  if (!targetFeature || Failed(access->SetValuatingAttribute(key, targetFeature, targetKey))) return E_FAIL;
  ZORISpecObject_var held = FeatureIn(access, key);
  const ZORISpecObject_var wanted = FeatureIn(target, targetKey);
  // The link is made, but there is no feature at its end yet.
  if (!held || !wanted) return S_FALSE;
  if (!(held == wanted)) return E_FAIL;
  linked = TRUE;
  if (spec) *spec = held.Detach();
  return S_OK;
}

HRESULT TrevalonAttributesServices::IsLinkedOnSpecOrOnInternalOfSpec(ZORISpecAttrAccess* access,
                                                                     const ZORISpecAttrKey* key,
                                                                     ZORBaseUnknown* spec, ZORBoolean& linked,
                                                                     ZORBoolean withInner) {
  linked = FALSE;
  if (!access || !key || !spec) return ArgumentError();
  if (!access->IsValued(key)) return S_FALSE;

  if (key->GetType() == tk_specobject) {
    const ZORISpecObject_var feature = FeatureIn(access, key);
    return feature && Succeeded(IsOrLiesUnder(*feature, spec, withInner, linked)) ? S_OK : E_FAIL;
  }
  if (key->GetType() != tk_list || key->GetListType() != tk_specobject) return S_FALSE;
  if (!access->GetListSize(key)) return E_FAIL;
  const HRESULT allTested = ForEachFeature(access, key, [&](ZORISpecObject& feature) {
    return linked ? S_OK : IsOrLiesUnder(feature, spec, withInner, linked);
  });
  return linked ? S_OK : allTested;
}

HRESULT TrevalonAttributesServices::IsLinkedOnSpecOrOnInternalOfSpec(ZORUdfAttributes* attribute,
                                                                     ZORBaseUnknown* spec, ZORBoolean& linked,
                                                                     ZORBoolean withInner) {
  linked = FALSE;
  if (!attribute) return ArgumentError();
  const Attribute named = AttributeOf(*attribute);
  return named ? IsLinkedOnSpecOrOnInternalOfSpec(named.access, named.key, spec, linked, withInner) : E_FAIL;
}

HRESULT TrevalonAttributesServices::GetListOfSpecInAttribute(ZORBaseUnknown* feature,
                                                             const ZORISpecAttrKey* key, const IID& iid,
                                                             ZORListValZORBaseUnknown_var& specs) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  if (!access->IsValued(key) || !access->GetListSize(key)) return S_FALSE;
  return ForEachFeature(access, key, [&](ZORISpecObject& spec) {
    if (Answers(&spec, iid)) specs.Append(&spec);
    return S_OK;
  });
}

HRESULT TrevalonAttributesServices::SetListOfBRepsAttribute(ZORBaseUnknown* feature,
                                                            const ZORISpecAttrKey* key,
                                                            const ZORListValZORBaseUnknown_var* breps) {
  if (!feature || !key || !breps) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;

  // Removes the features that aren't wanted, or are held twice. Then each of `breps` gets its place.
  ZORListValZORISpecObject_var staying;
  for (const ZORISpecObject_var& brep : FeaturesIn(access, key)) {
    if (breps->Locate(brep) && !staying.Locate(brep)) {
      staying.Append(brep);
    } else {
      access->RemoveSpecObject(key, brep);
    }
  }
  int position = 0;
  for (const ZORISpecObject_var brep : *breps) {
    if (!brep) continue;
    ++position;
    if (staying.RemoveValue(brep)) {
      access->MoveSpecObject(key, brep, position);
    } else {
      access->InsertSpecObject(key, brep, position);
    }
  }
  return S_OK;
}

HRESULT TrevalonAttributesServices::RetrievePointingAttrKeys(ZORBaseUnknown* pointing,
                                                             ZORBaseUnknown* pointed,
                                                             const ZORMbiPointedSpecType& type,
                                                             const unsigned int& status,
                                                             ZORListValZORISpecAttrKey_var& keys) {
  if (!pointing || !pointed) return ArgumentError();
  OwnedList<ZORListValZORBaseUnknown_var> specs;
  ZORListValZORUnicodeString names;
  ZORRawCollint indexes;
  ZORListValZORISpecAttrKey_var foundKeys;
  if (Failed(TrevalonBasicServices::GetAllPointedSpecs(pointing, type, specs.Receive(), nullptr, status,
                                                       &names, &indexes, &foundKeys))) {
    return E_FAIL;
  }
  for (int i = 1; i <= specs.Size(); ++i) {
    if (specs[i] == pointed) keys.Append(foundKeys[indexes[i]]);
  }
  return keys.Size() ? S_OK : S_FALSE;
}

HRESULT TrevalonAttributesServices::GetListExternalObject(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                          ZORBoolean clear,
                                                          ZORListValZORBaseUnknown_var& objects) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return S_OK;
  if (!access->HasAttribute(key)) return E_FAIL;
  if (!access->IsValued(key)) return S_OK;
  const int size = access->GetListSize(key);
  for (int position = 1; position <= size; ++position) {
    ZORBaseUnknown_var object;
    access->GetExternalObject(key, position, 0, object.Receive());
    if (object) objects.Append(object);
  }
  if (clear) access->UnsetValue(key);
  return S_OK;
}

HRESULT TrevalonAttributesServices::SetListExternalObject(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                          const ZORListValZORBaseUnknown_var& objects,
                                                          ZORBoolean onlyIfUnvalued) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access || !access->HasAttribute(key)) return E_FAIL;
  if (onlyIfUnvalued && access->IsValued(key)) return S_FALSE;
  return ForEach(objects, [&](ZORBaseUnknown& object) {
    return ZORILinkableObject_var(&object) ? access->SetExternalObject(key, &object) : E_FAIL;
  });
}

HRESULT TrevalonAttributesServices::GetTransfoAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                        ZORMathTransformation** transformation) {
  if (!feature || !key || !transformation) return ArgumentError();
  *transformation = nullptr;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  if (!access->IsValued(key)) return S_FALSE;
  *transformation = ReadTransformation(access, key).release();
  return *transformation ? S_OK : E_FAIL;
}

HRESULT TrevalonAttributesServices::SetTransfoAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                        const ZORMathTransformation* transformation,
                                                        ZORBoolean compose) {
  if (!feature || !key || !transformation) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;

  ZORMathTransformation stored = *transformation;
  if (compose && access->IsValued(key)) {
    const auto inner = ReadTransformation(access, key);
    if (!inner) return E_FAIL;
    stored = *transformation * *inner;
  }
  std::array<double, 12> coefficients;
  if (Failed(stored.GetCoefficients(coefficients.data()))) return E_FAIL;
  ZORListValdouble values;
  for (double coefficient : coefficients) values.Append(coefficient);
  return access->SetListDouble(key, values);
}

HRESULT TrevalonAttributesServices::IsAExposedAttrKey(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                      ZORBoolean& exposed) {
  exposed = FALSE;
  if (!feature || !key) return ArgumentError();
  if (!ZORISpecAttrAccess_var(feature)) return E_FAIL;
  const ZORIFunctionalSpecificationDescription_var description(feature);
  if (!description) {
    // A feature that doesn't describe itself shows all its attributes.
    exposed = TRUE;
    return S_FALSE;
  }
  ZORListValZORISpecAttrKey_var keys;
  if (Failed(description->GetExposedAttrKeys(keys))) return S_FALSE;
  exposed = std::any_of(keys.begin(), keys.end(), [&](const ZORISpecAttrKey_var& listed) {
    return listed && IsSameAttribute(listed, key);
  });
  return S_OK;
}

HRESULT TrevalonAttributesServices::IsAExposedAttrKey(ZORUdfAttributes* attribute, ZORBoolean& exposed) {
  exposed = FALSE;
  if (!attribute) return ArgumentError();
  const Attribute named = AttributeOf(*attribute);
  return named ? IsAExposedAttrKey(named.access, named.key, exposed) : E_FAIL;
}

ZORUdfAttributes* TrevalonAttributesServices::CastToUdfAttributes(ZORBaseUnknown* object) {
  auto* attribute = dynamic_cast<ZORUdfAttributes*>(object);
  if (!attribute || attribute->IsNull()) return nullptr;
  attribute->AddRef();
  return attribute;
}

HRESULT TrevalonAttributesServices::LocateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                    const ZORListValZORBaseUnknown_var* features,
                                                    const ZORListValZORISpecAttrKey_var* keys, int& position,
                                                    ZORBoolean& emptyLists) {
  position = 0;
  emptyLists = FALSE;
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  if (!features || !keys || (!features->Size() && !keys->Size())) {
    emptyLists = TRUE;
    return S_FALSE;
  }
  if (features->Size() != keys->Size() || !access->IsValued(key)) return E_FAIL;

  bool allExamined = true;
  for (int i = 1; i <= features->Size(); ++i) {
    const ZORBaseUnknown_var& owner = (*features)[i];
    const ZORISpecAttrKey_var& listed = (*keys)[i];
    if (!owner || !listed) {
      allExamined = false;
    } else if (owner == feature && IsSameAttribute(listed, key)) {
      position = i;
      return S_OK;
    }
  }
  return allExamined ? S_OK : E_FAIL;
}
