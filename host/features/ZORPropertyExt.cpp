// Host default of ZORIProperty: the values are kept with the feature.
#include <algorithm>

#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureExtension.h"
#include "ZORIProperty.h"

class ZORPropertyExt : public ZORExtension<ZORPropertyExt, ZORFeatureExtension, ZORIProperty> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  ZORBoolean HasProperty(const ZORUnicodeString& name) override { return Find(name) ? TRUE : FALSE; }

  HRESULT GetProperty(const ZORUnicodeString& name, CORBAAny& value) override {
    // A missing name and a feature that is gone both give S_FALSE here, and `value` keeps what it
    // held. The setters answer E_FAIL for a feature that is gone.
    const ZORProperty* const found = Find(name);
    if (!found) return S_FALSE;
    value = found->value;
    return S_OK;
  }

  HRESULT SetProperty(const ZORUnicodeString& name, const CORBAAny& value) override {
    if (!IsLiving()) return E_FAIL;
    auto& properties = Feature()->EditProperties();
    // The search runs on the editable list itself, so that the value can be replaced in place and
    // a known name gets no second entry.
    const auto property = std::ranges::find(properties, name, &ZORProperty::name);
    if (property == properties.end()) {
      properties.push_back({name, value});
    } else {
      property->value = value;
    }
    return S_OK;
  }

  HRESULT RemoveProperty(const ZORUnicodeString& name) override {
    // Looking first leaves the list unedited when there is nothing to remove. It also makes
    // removal from a feature that is gone succeed.
    if (!Find(name)) return S_OK;
    std::erase_if(Feature()->EditProperties(), [&](const ZORProperty& each) { return each.name == name; });
    return S_OK;
  }

  HRESULT GetAll(_SEQUENCE_Property& properties) override {
    if (!IsLiving()) return E_FAIL;
    properties = _SEQUENCE_Property(Feature()->GetProperties());
    return S_OK;
  }

  HRESULT SetAll(const _SEQUENCE_Property& properties) override {
    if (!IsLiving()) return E_FAIL;
    // Names missing from the given list are lost, and duplicates are kept as they come: Find then
    // sees the first, while RemoveProperty erases them all.
    Feature()->EditProperties() = properties.GetItems();
    return S_OK;
  }

 private:
  bool IsLiving() const { return Feature() && !Feature()->IsNull(); }
  // The result points into the feature's own list, so it must be used before that list changes.
  const ZORProperty* Find(const ZORUnicodeString& name) const {
    if (!IsLiving()) return nullptr;
    const auto& properties = Feature()->GetProperties();
    const auto found = std::ranges::find(properties, name, &ZORProperty::name);
    return found == properties.end() ? nullptr : &*found;
  }
};

ZOR_REGISTER_BOA(ZORIProperty, ZORPropertyExt)
