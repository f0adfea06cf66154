#include "ZORFillDictionary.h"

#include <string>
#include <unordered_map>

#include "ZORHandle.h"
#include "ZORImplementation.h"

namespace {

auto& Factories() {
  static auto& factories = *new std::unordered_map<std::string, ZORBaseUnknown* (*)()>;
  return factories;
}

ZORImplementation* ImplementationOf(ZORBaseUnknown* object) {
  return object ? dynamic_cast<ZORImplementation*>(object->GetImpl()) : nullptr;
}

}  // namespace

ZORFillDictionary::ZORFillDictionary(ZORMetaClass* implementation, ZORMetaClass* interface,
                                     ZORMetaClass::CreationFunction create, void*, int) {
  implementation->Implement(interface, create);
}

ZORFillDictionary::ZORFillDictionary(const IID& iid, const CLSID&, ZORMetaClass* interface, void*) {
  ZORMetaClass::EnterInterface(iid, interface);
}

ZORBoolean ZORFillDictionary::RegisterFunctionCreation(const char* name, ZORBaseUnknown* (*create)()) {
  return Factories().emplace(name, create).second;
}

HRESULT ZORInstantiateComponent(const char* name, const IID& iid, void** object) {
  if (!name || !object) return E_INVALIDARG;
  *object = nullptr;
  const auto factory = Factories().find(name);
  if (factory == Factories().end()) return E_FAIL;
  const auto component = ZORBaseUnknown_var::Adopt(factory->second());
  return component ? component->QueryInterface(iid, object) : E_OUTOFMEMORY;
}

ZORBaseUnknown* ToCreateBOA(ZORBaseUnknown* object, ZORBaseUnknown*, ZORMetaClass* extension, const IID&,
                            ZORBaseUnknown* (*createItself)()) {
  // Objects of a plain class belong to no feature, so each call makes a new one.
  if (extension->GetTypeOfClass() == 1) return createItself();
  ZORImplementation* implementation = ImplementationOf(object);
  return implementation ? implementation->Extend(extension, createItself) : nullptr;
}

ZORBaseUnknown* Tie_Link(ZORBaseUnknown* object, ZORBaseUnknown*, const IID& iid) {
  ZORImplementation* implementation = ImplementationOf(object);
  return implementation ? implementation->FindExtension(iid) : nullptr;
}
