#include "TrevalonCFEInternalServices.h"

#include <utility>

#include "ArgumentError.h"
#include "LateTypes.h"
#include "MadeFeature.h"
#include "ResultKinds.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonKeysServices.h"
#include "ZORIContainer.h"
#include "ZORISpecAttrAccess.h"

namespace {

constexpr std::pair<ZORFmCFEType, const char*> LateTypesOfCFE[] = {
    {ZORFmCFEType_LeafPrtCFE, "LeafPrtCFE"},  // each kind comes before the kind that it derives from
    {ZORFmCFEType_DressupPrtCFE, "DressupPrtCFE"},
    {ZORFmCFEType_PrtCFE, "PrtCFE"},
    {ZORFmCFEType_QORToolCFE, "QORToolCFE"},
    {ZORFmCFEType_QORGeomCFE, "QORGeomCFE"}};

const char* StartupNameOf(ZORFmCFEType type) {
  for (const auto& [value, lateType] : LateTypesOfCFE) {
    if (value == type) return lateType;
  }
  return "";
}

}  // namespace

HRESULT TrevalonCFEInternalServices::GetCFEType(ZORBaseUnknown* element, ZORFmCFEType& type) {
  type = ZORFmCFEType_None;
  if (!element) return ArgumentError();
  if (!element->GetImpl()) return E_FAIL;
  for (const auto& [value, lateType] : LateTypesOfCFE) {
    if (!IsAKindOf(element, lateType)) continue;
    type = value;
    break;
  }
  return S_OK;
}

HRESULT TrevalonCFEInternalServices::IsACFE(ZORBaseUnknown* element, ZORBoolean& answer,
                                            const ZORFmResultType& type) {
  answer = FALSE;
  if (!element) return ArgumentError();
  static const ResultKinds kinds{
      {"PrtCFE", {ZORFmResultType_Any, ZORFmResultType_Solid}},
      {"QORToolCFE", {ZORFmResultType_Any, ZORFmResultType_Surfacic}},
      {"QORGeomCFE", {ZORFmResultType_Any, ZORFmResultType_Surfacic}},
      {"LeafPrtCFE", {ZORFmResultType_Any, ZORFmResultType_Solid, ZORFmResultType_Leaf}},
      {"DressupPrtCFE", {ZORFmResultType_Any, ZORFmResultType_Solid, ZORFmResultType_Dressup}}};
  return kinds.Test(element, type, answer);
}

HRESULT TrevalonCFEInternalServices::InstanciateCFE(ZORISpecObject* owner, ZORISpecObject* startup,
                                                    ZORIContainer* container, const ZORUnicodeString& name,
                                                    ZORISpecObject** cfe) {
  if (!owner || !startup || !container || name.IsEmpty() || !cfe) return ArgumentError();
  *cfe = nullptr;
  const ZORISpecAttrAccess_var access(owner);
  const ZORISpecAttrKey* const key = access ? TrevalonKeysServices::GetKey_ListOfCFE(access) : nullptr;
  if (!key) return E_FAIL;
  MadeFeature made(ZORISpecObject_var::Adopt(startup->Instanciate(name, container)));
  if (!made.Get() || Failed(access->SetSpecObject(key, made.Get()))) return E_FAIL;
  ZORISpecObject_var newCFE = made.Get();
  made.Keep();
  return HandOut(newCFE, cfe);
}

HRESULT TrevalonCFEInternalServices::InstanciateCFE(ZORISpecObject* owner, ZORFmCFEType type,
                                                    const ZORUnicodeString& name, ZORISpecObject** cfe) {
  if (!owner || name.IsEmpty() || !cfe) return ArgumentError();
  *cfe = nullptr;
  ZORIContainer_var container;
  ZORISpecObject_var startup;
  if (Failed(owner->GetFeatContainer(container.Receive())) || !container ||
      Failed(TrevalonCatalogBasicServices::FindStartup(container, "TrevalonFeatures.feat",
                                                       StartupNameOf(type), "", &startup.Receive(), TRUE))) {
    return E_FAIL;
  }
  return InstanciateCFE(owner, startup, container, name, cfe);
}
