#include "TrevalonFunctionalSetInternalServices.h"

#include "ArgumentError.h"
#include "MadeFeature.h"
#include "ResultKinds.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"

namespace {

using BodyServices = TrevalonFunctionalBodyInternalServices;
using Services = TrevalonFunctionalSetInternalServices;

bool IsAMainSetWithResult(ZORBaseUnknown* element) {
  ZORBoolean is = FALSE;
  return Succeeded(BodyServices::IsAMainFuncSet(element, is, ZORFmResultType_WithResult)) && is;
}

bool IsASet(ZORBaseUnknown* element, const ZORFmResultType& type) {
  ZORBoolean is = FALSE;
  return Succeeded(Services::IsAFunctionalSet(element, is, type)) && is;
}

// The tool that decides about the order of what lies under the father: that of the result for a functional
// body, none when the body has no result, and the set itself for any other.
HRESULT ToolTypeOf(ZORBaseUnknown* father, ZORMbiToolType& type) {
  if (!ZORIFunctionalBody_var(father)) {
    return ZORIFunctionalSet_var(father) ? TrevalonBasicServices::GetToolType(father, type) : E_FAIL;
  }
  ZORFmResultType resultType = ZORFmResultType_None;
  if (Failed(TrevalonFunctionalResultServices::GetResultType(father, resultType, ""))) return E_FAIL;
  switch (resultType) {
    case ZORFmResultType_WithoutResult:
    case ZORFmResultType_FunctionalBody:
      type = ZORMbiToolType_GeometricalSet;
      return S_OK;
    case ZORFmResultType_Solid:
    case ZORFmResultType_Surfacic:
      return TrevalonFunctionalResultServices::GetFuncResultFatherToolType(father, type);
    default:
      return E_FAIL;
  }
}

}  // namespace

HRESULT TrevalonFunctionalSetInternalServices::IsAFunctionalSet(ZORBaseUnknown* object, ZORBoolean& answer,
                                                                const ZORFmResultType& type) {
  answer = FALSE;
  if (!object) return ArgumentError();
  static const ResultKinds kinds{{"FunctionalSet", {ZORFmResultType_Any, ZORFmResultType_WithoutResult}},
                                 {"RootFunctionalSet", {ZORFmResultType_RootSet}}};
  return kinds.Test(object, type, answer);
}

HRESULT TrevalonFunctionalSetInternalServices::CreateFunctionalSet(
    ZORBaseUnknown* father, ZORBaseUnknown* reference, ZORUnicodeString* catalog, ZORUnicodeString* type,
    ZORUnicodeString* clientId, ZORIFunctionalSet** set, const ZORBoolean& makeCurrent) {
  if (!father || !reference || !set) return ArgumentError();
  *set = nullptr;
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(father);
  ZORISpecObject_var startup;
  if (container) FindStartupFunctionalSet(container, catalog, type, clientId, &startup.Receive());
  if (!startup) return E_FAIL;

  ZORISpecObject_var placed;
  if (Failed(InstanciateFunctionalSet(container, startup, father, reference, &placed.Receive()))) {
    return E_FAIL;
  }
  MadeFeature made(placed);
  ZORIFunctionalSet_var found(placed);
  if (!found || (makeCurrent && Failed(TrevalonBasicServices::SetCurrentFeature(placed, father)))) {
    return E_FAIL;
  }
  made.Keep();
  return HandOut(found, set);
}

HRESULT TrevalonFunctionalSetInternalServices::FindStartupFunctionalSet(ZORIContainer* container,
                                                                        ZORUnicodeString* catalog,
                                                                        ZORUnicodeString* type,
                                                                        ZORUnicodeString* clientId,
                                                                        ZORISpecObject** startup) {
  if (!catalog || !type) {
    return TrevalonCatalogBasicServices::FindStartup(container, "TrevalonFeatures.feat", "FunctionalSet", "",
                                                     startup, TRUE);
  }
  if (!clientId) return ArgumentError();
  return TrevalonCatalogBasicServices::FindStartup(container, *catalog, *type, *clientId, startup, TRUE);
}

HRESULT TrevalonFunctionalSetInternalServices::InstanciateFunctionalSet(ZORIContainer* container,
                                                                        ZORISpecObject* startup,
                                                                        ZORBaseUnknown* father,
                                                                        ZORBaseUnknown* reference,
                                                                        ZORISpecObject** set) {
  if (!startup || !father || !reference || !set) return ArgumentError();
  *set = nullptr;
  MadeFeature made(ZORISpecObject_var::Adopt(startup->Instanciate("", container)));
  ZORISpecObject_var placed = made.Get();
  if (!placed || Failed(ForceOrderedGeometricalSetIfNecessary(placed, father, reference)) ||
      Failed(InsertFuncSetAtValidPosition(placed, father, reference))) {
    return E_FAIL;
  }
  const HRESULT shown = TrevalonBaseUIServices::SendNotificationToCreate3DVisu(reference);
  if (Failed(shown)) return shown;
  made.Keep();
  *set = placed.Detach();
  return shown;
}

HRESULT TrevalonFunctionalSetInternalServices::ForceOrderedGeometricalSetIfNecessary(
    ZORBaseUnknown* set, ZORBaseUnknown* father, ZORBaseUnknown* reference) {
  if (!set || !father || !reference) return ArgumentError();
  ZORMbiToolType type = ZORMbiToolType_None;
  if (Failed(ToolTypeOf(father, type))) return E_FAIL;
  switch (type) {
    case ZORMbiToolType_GeometricalSet:
    case ZORMbiToolType_MechanicalTool:
      return S_OK;
    case ZORMbiToolType_OrderedGeometricalSet:
    case ZORMbiToolType_HybridBody:
      return TrevalonBasicServices::ForceOrderedGeometricalSet(set);
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonFunctionalSetInternalServices::InsertFuncSetAtValidPosition(ZORISpecObject* set,
                                                                            ZORBaseUnknown* father,
                                                                            ZORBaseUnknown* reference) {
  if (!set || !father || !reference) return ArgumentError();
  const bool isInMainSet = IsAMainSetWithResult(father);
  if (isInMainSet && IsASet(set, ZORFmResultType_RootSet)) {
    return BodyServices::SetRootFunctionalSet(father, set);
  }
  const ZORIDescendants_var children(father);
  if (!children || (!isInMainSet && !IsASet(father, ZORFmResultType_Any))) return E_FAIL;
  if (reference->IsEqual(father)) return TrevalonBasicServices::AppendChild(father, set);
  const int position = children->GetPosition(ZORISpecObject_var(reference));
  if (position < 1) return E_FAIL;
  return position == children->GetNumberOfChildren()
             ? TrevalonBasicServices::AppendChild(father, set)
             : TrevalonBasicServices::AddChildAtPosition(father, set, position + 1);
}
