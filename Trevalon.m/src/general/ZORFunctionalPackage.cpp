// Declares functional bodies and specifications as types that formulas and rules can use.
#include "KnowledgeType.h"
#include "ZORAttributeInfos.h"
#include "ZORExtension.h"
#include "ZORIAddLibrary.h"
#include "ZORMsgCatalog.h"
#include "ZORParmDictionary.h"

namespace {

ZORUnicodeString ShownName(const char* key, const char* otherwise) {
  return ZORMsgCatalog::BuildMessage("TrevalonFeaturesNLS", key, nullptr, 0, otherwise);
}

HRESULT DeclarePackage(ZORITypeDictionary& dictionary) {
  ZORListValZORUnicodeString packages, prerequisites;
  dictionary.ListPackages(packages);
  if (packages.Locate(KnowledgePackage)) return S_OK;
  prerequisites.Append("Standard");
  return dictionary.CreatePackage(KnowledgePackage, prerequisites);
}

HRESULT DeclareType(ZORITypeDictionary& dictionary, const char* name,
                    const ZORListValZORAttributeInfos& attributes) {
  ZORIType_var type;
  dictionary.FindType(name, type.Receive());
  if (!type) {
    dictionary.CreateType(name, ShownName(name, name), nullptr, type.Receive(), attributes, nullptr);
  }
  return type ? dictionary.AddTypeToPackage(type, KnowledgePackage, 1) : E_FAIL;
}

// Declares the package and its types in the host's dictionary. What the dictionary has already is left as it
// is. So after a failure, another call can add the rest.
HRESULT DeclareAll() {
  const auto dictionary = ZORITypeDictionary_var::Adopt(ZORGlobalFunctions::GetTypeDictionary());
  if (!dictionary) return E_FAIL;
  if (const HRESULT package = DeclarePackage(*dictionary); Failed(package)) return package;
  ZORListValZORAttributeInfos activity;
  activity.Append(ZORAttributeInfos(ZORParmDictionary::BooleanType, "Activity",
                                    ShownName("_Activity", "Activity"), 1, 0, 1, ""));
  const HRESULT bodies = DeclareType(*dictionary, "FunctionalBody", ZORListValZORAttributeInfos());
  const HRESULT specifications = DeclareType(*dictionary, "FunctionalSpecification", activity);
  return Failed(bodies) ? bodies : specifications;
}

}  // namespace

class ZORFunctionalPackage : public ZORExtension<ZORFunctionalPackage, ZORIAddLibrary> {
 public:
  static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject, {"ZORnull"}};

  HRESULT AddLibrary() override {
    static bool isRunning = false;  // the dictionary may call AddLibrary again while it is searched
    if (isRunning) return S_OK;
    isRunning = true;
    const HRESULT declared = DeclareAll();
    isRunning = false;
    return declared;
  }
};
ZOR_REGISTER_TIE(ZORIAddLibrary, ZORFunctionalPackage)
ZOR_REGISTER_FACTORY(ZORFunctionalPackage)
