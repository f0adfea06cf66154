#include "ZOREInstanceFuncSpecAdpt.h"

#include "Attribute.h"
#include "KnowledgeType.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORISpecEvents.h"
#include "ZORParmDictionary.h"

namespace {

// Finds the exposed attribute of that name. It may belong to a feature inside the specification.
Attribute ExposedAttribute(ZORBaseUnknown* specification, const ZORUnicodeString& name) {
  Attribute found;
  TrevalonFunctionalSpecificationServices::GetValidExposedAttrKey(
      specification, name, &found.access.Receive(), &found.key.Receive(), FALSE, TRUE);
  return found;
}

// Sets the value of the attribute. If the value is a parameter, its settings are copied, too; a plain value
// is taken if the type allows it.
HRESULT SetExposedValue(const Attribute& exposed, const ZORIValue_var& value) {
  if (ZORIKeshParm_var(value)) {
    return TrevalonParameterBasicServices::SetKeshParmValue(exposed.access, exposed.key, value);
  }
  const ZORIKeshParm_var parameter(ZORKesh_GetParm(exposed.access, exposed.key, 1));
  ZORIType_var own, given;
  if (parameter) parameter->GetType(own.Receive());
  value->GetType(given.Receive());
  if (!own || !own->IsCompatibleWith(given)) return E_FAIL;
  parameter->SetValue(value);
  return S_OK;
}

// The type of that name. If it isn't known yet, the component that declares it is loaded.
ZORIType_var FindOrLoadType(const ZORUnicodeString& name, const ZORUnicodeString& library) {
  const auto dictionary = ZORITypeDictionary_var::Adopt(ZORGlobalFunctions::GetTypeDictionary());
  if (!dictionary) return nullptr;
  ZORIType_var type;
  dictionary->FindType(name, type.Receive());
  if (type) return type;
  ZORParmDictionary::LoadLibrary(library);
  dictionary->FindType(name, type.Receive());
  return type;
}

}  // namespace

// Subscribes to the deletion of the feature. The host ends the subscription with the feature.
void ZOREInstanceFuncSpecAdpt::SetImpl(ZORBaseUnknown* implementation) {
  ZOREInstanceFMAdpt::SetImpl(implementation);
  if (const ZORISpecEvents_var events(implementation); events) {
    AddCallback(this, implementation, events->GetDeleteEvent(), &ZOREInstanceFuncSpecAdpt::OnDestroy,
                nullptr);
  }
}

void ZOREInstanceFuncSpecAdpt::OnDestroy(const char*, void*, ZORNotification*, void*, int) {
  AdviseRemoved();
}

void ZOREInstanceFuncSpecAdpt::GetStartUpInfoInCache(ZORUnicodeString& type,
                                                     ZORUnicodeString& library) const {
  if (m_startUpType.IsEmpty() && m_startUpLibrary.IsEmpty()) {
    m_startUpType = GetStartUpType();
    m_startUpLibrary = GetStartUpLibrary();
  }
  type = m_startUpType;
  library = m_startUpLibrary;
}

ZORIType* ZOREInstanceFuncSpecAdpt::Type() const {
  ZORUnicodeString type, library;
  GetStartUpInfoInCache(type, library);
  const bool hasOwn = !type.IsEmpty() && !library.IsEmpty();
  return (hasOwn ? FindOrLoadType(type, library) : TypeInternal()).Detach();
}

ZORIType_var ZOREInstanceFuncSpecAdpt::TypeInternal() const {
  // The library only declares the second of these types. An application may declare the first.
  const ZORIType_var dressup = KnowledgeType("FunctionalDressupSpecification");
  return dressup ? dressup : KnowledgeType("FunctionalSpecification");
}

HRESULT ZOREInstanceFuncSpecAdpt::ListSupportedTypes(ZORListValZORIType_var& types) const {
  const auto add = [&](const ZORIType_var& type) {
    if (type && !types.Locate(type)) types.Append(type);
  };
  const auto own = ZORIType_var::Adopt(Type());
  add(own);
  add(TypeInternal());
  ZORListValZORBaseUnknown_var generators;
  if (const ZORIFmFuncSpecWithInternal_var holder(GetImpl()); holder) {
    holder->GetAllInternalGeneratorFeature(generators, nullptr);
  }
  for (const ZORIInstance_var generator : generators) {
    if (generator) add(ZORIType_var::Adopt(generator->Type()));
  }
  return own ? S_OK : E_FAIL;
}

ZORIValue* ZOREInstanceFuncSpecAdpt::GetValue(const ZORUnicodeString& name) {
  if (name.IsEmpty()) return nullptr;
  const Attribute exposed = ExposedAttribute(this, name);
  ZORIValue* value = nullptr;
  if (exposed) TrevalonParameterBasicServices::GetKeshParmValue(exposed.access, exposed.key, &value);
  return value ? value : ZOREInstanceFMAdpt::GetValue(name);
}

HRESULT ZOREInstanceFuncSpecAdpt::SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) {
  if (name.IsEmpty()) return E_FAIL;
  const Attribute exposed = ExposedAttribute(this, name);
  if (exposed && value && Succeeded(SetExposedValue(exposed, value))) return S_OK;
  return ZOREInstanceFMAdpt::SetValue(name, value);
}

ZORUnicodeString ZOREInstanceFuncSpecAdpt::GetStartUpType() const { return ""; }
ZORUnicodeString ZOREInstanceFuncSpecAdpt::GetStartUpLibrary() const { return ""; }
