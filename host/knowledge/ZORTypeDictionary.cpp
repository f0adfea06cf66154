#include <map>
#include <set>

#include "ZORGlobalFunctions.h"
#include "ZORIAddLibrary.h"
#include "ZORITypeDictionary.h"
#include "ZORParmDictionary.h"
#include "ZORType.h"

namespace {

constexpr const char* StandardPackage = "Standard";

// If a library has registered its ZORIAddLibrary for "ZORnull", lets this library declare its types.
void AddLibrary() {
  const ZORMetaClass::Entry* const entry =
      fct_FindMetaObject("ZORnull")->FindEntry(ZORIAddLibrary::ClassId());
  if (!entry) return;
  const auto library = ZORBaseUnknown_var::Adopt(entry->create(nullptr, nullptr));
  if (const ZORIAddLibrary_var adding(library); adding) adding->AddLibrary();
}

}  // namespace

class ZORTypeDictionary final : public ZORITypeDictionary {
 public:
  ZORTypeDictionary() {
    m_packages.insert(StandardPackage);
    for (ZORIType* const type : {ZORParmDictionary::BooleanType, ZORParmDictionary::StringType,
                                 ZORParmDictionary::IntegerType, ZORParmDictionary::RealType}) {
      m_types[type->GetName().GetText()] = {type, {StandardPackage}};
    }
  }

  HRESULT ListPackages(ZORListValZORUnicodeString& names) override {
    for (const std::string& package : m_packages) names.Append(package);
    return S_OK;
  }

  HRESULT CreatePackage(const ZORUnicodeString& name,
                        const ZORListValZORUnicodeString& prerequisites) override {
    const auto isKnown = [this](const ZORUnicodeString& each) { return m_packages.contains(each.GetText()); };
    if (name.IsEmpty() || isKnown(name) || !std::ranges::all_of(prerequisites, isKnown)) return E_FAIL;
    m_packages.insert(name.GetText());
    return S_OK;
  }

  HRESULT FindType(const ZORUnicodeString& name, ZORIType*& type, const ZORUnicodeString& package) override {
    // The flag is set first, since AddLibrary searches for types, too.
    if (!std::exchange(m_libraryAdded, true)) AddLibrary();
    const auto found = m_types.find(name.GetText());
    ZORIType_var foundType;
    if (found != m_types.end() && (package.IsEmpty() || found->second.packages.contains(package.GetText())))
      foundType = found->second.type;
    return HandOut(foundType, type);
  }

  HRESULT CreateType(const ZORUnicodeString& name, const ZORUnicodeString& displayName,
                     const ZORIType_var& superType, ZORIType*& type,
                     const ZORListValZORAttributeInfos& attributes, void*) override {
    type = nullptr;
    if (name.IsEmpty() || m_types.contains(name.GetText())) return E_FAIL;
    auto made = ZORIType_var::Adopt(new ZORType(name, displayName, superType, attributes));
    m_types[name.GetText()] = {made, {}};
    return HandOut(made, type);
  }

  HRESULT AddTypeToPackage(const ZORIType_var& type, const ZORUnicodeString& package, int) override {
    const auto found = type ? m_types.find(type->GetName().GetText()) : m_types.end();
    if (found == m_types.end() || !m_packages.contains(package.GetText())) return E_FAIL;
    found->second.packages.insert(package.GetText());
    return S_OK;
  }

 private:
  struct Entry {
    ZORIType_var type;
    std::set<std::string> packages;
  };

  std::map<std::string, Entry> m_types;
  std::set<std::string> m_packages;
  bool m_libraryAdded = false;
};

ZORITypeDictionary* ZORGlobalFunctions::GetTypeDictionary() {
  static auto& dictionary = *new ZORTypeDictionary;
  dictionary.AddRef();
  return &dictionary;
}
