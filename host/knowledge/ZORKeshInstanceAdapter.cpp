#include "ZORKeshInstanceAdapter.h"

#include "ZORAttributeInfos.h"
#include "ZORAttributeParm.h"
#include "ZORSpec.h"

namespace {

bool Declares(const ZORIType* type, const ZORUnicodeString& attribute) {
  for (; type; type = type->GetSuperType()) {
    for (const ZORAttributeInfos& each : type->GetAttributes()) {
      if (each.GetName() == attribute) return true;
    }
  }
  return false;
}

}  // namespace

ZORIType* ZORKeshInstanceAdapter::Type() const { return nullptr; }

int ZORKeshInstanceAdapter::IsSupporting(const ZORIType_var& type) const {
  ZORListValZORIType_var types;
  ListSupportedTypes(types);
  return std::ranges::any_of(types, [&](const ZORIType_var& each) { return each->IsA(type); });
}

HRESULT ZORKeshInstanceAdapter::ListSupportedTypes(ZORListValZORIType_var& types) const {
  const auto type = ZORIType_var::Adopt(Type());
  if (!type) return E_FAIL;
  types.Append(type);
  return S_OK;
}

// Finds the attribute or user parameter with this name. An attribute may be stored with an underscore before
// its name.
ZORIKeshParm_var ZORKeshInstanceAdapter::FindParameter(const ZORUnicodeString& name) const {
  if (!Feature() || Feature()->IsNull() || name.IsEmpty()) return nullptr;
  if (Declares(ZORIType_var::Adopt(Type()), name)) {
    for (const std::string& stored : {name.GetText(), '_' + name.GetText()}) {
      const ZORFeature::Slot slot = Feature()->FindSlot(ZORInternAttributeName(stored));
      if (ZORIKeshParm* const literal = ZORAttributeParm::FindOrMake(*Feature(), slot)) return literal;
    }
  }
  for (const ZORIKeshParm_var parameter : ZORSpec::GetListParm(Feature())) {
    if (parameter->GetName() == name) return parameter;
  }
  return nullptr;
}

HRESULT ZORKeshInstanceAdapter::SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) {
  const ZORIKeshParm_var parameter = FindParameter(name);
  ZORIType_var ownType, otherType;
  if (!parameter || !value) return E_FAIL;
  parameter->GetType(ownType.Receive());
  value->GetType(otherType.Receive());
  if (!ownType->IsCompatibleWith(otherType)) return E_FAIL;
  parameter->SetValue(value);
  return S_OK;
}

ZORIValue* ZORKeshInstanceAdapter::GetValue(const ZORUnicodeString& name) {
  const ZORIKeshParm_var parameter = FindParameter(name);
  ZORIValue* value = nullptr;
  if (parameter) parameter->GetValue(value);
  return value;
}

void ZORKeshInstanceAdapter::AdviseDynamicAttributeAdded(const ZORUnicodeString&, ZORIValue*) {}
void ZORKeshInstanceAdapter::AdviseDynamicAttributeRemoved(const ZORUnicodeString&, ZORIValue*) {}
