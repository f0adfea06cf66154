// Keeps results of contributions in features of their own, touches elements for undo, and tells who updates
// an element.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "KeyNamed.h"
#include "MadeFeature.h"
#include "PlaceInPart.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMmiPartUpdateRegister.h"
#include "ZORKeySetTrevalonFeatures.h"
#include "ZORMbiAttribute.h"
#include "ZORMfAlgoConfigStatus.h"

namespace {

// --- Results ---

// Makes a feature of the startup's type, which is to hold the result of a contribution or boolean operation.
// `attach` gives the feature to this contribution or operation. When `attach` fails, the feature is removed
// again, as nobody would find it.
template <class Attach>
HRESULT MakeResultOut(ZORIContainer* container, ZORISpecObject* startup, ZORISpecObject** resultOut,
                      Attach&& attach) {
  MadeFeature made(ZORISpecObject_var::Adopt(startup->Instanciate("", ZORIContainer_var(container))));
  if (!made.Get() || Failed(attach(made.Get()))) return E_FAIL;
  ZORISpecObject_var kept = made.Get();
  made.Keep();
  return HandOut(kept, resultOut);
}

// --- Touches ---

// Finds the key of "_ModifiedForUndo" in the catalog; null when the catalog doesn't know it. S_FALSE for
// kinds of elements that are never touched for undo, E_FAIL for bodies that are no main set with result.
HRESULT GetDeclaredUndoKey(ZORBaseUnknown* element, ZORISpecAttrAccess* access, ZORISpecAttrKey_var& key) {
  if (ZORIFunctionalSpecification_var(element)) {
    key = TrevalonKeysServices::GetKey_FuncSpec_ModifiedForUndo(access);
  } else if (ZORIFunctionalBody_var(element)) {
    if (!IsAMainSet(element, ZORFmResultType_WithResult)) return E_FAIL;
    key = TrevalonKeysServices::GetKey_MainFunctionalSet_ModifiedForUndo(access);
  } else if (ZORIElementaryFunctionalSpecification_var(element)) {
    key = ZORKeySetTrevalonFeatures::GetKeyElementaryFunctionalSpecification_ModifiedForUndo(access);
  } else if (ZORIFmInputHandle_var(element)) {
    key = ZORKeySetTrevalonFeatures::GetKeyFMInputHandle_ModifiedForUndo(access);
  } else {
    return S_FALSE;
  }
  return S_OK;
}

// Finds the key of "_ModifiedForUndo". If the catalog doesn't know this attribute, looks for one that was
// added to the element. S_FALSE when there is none, and for kinds of elements that are never touched for
// undo. E_FAIL for bodies that are no main set with result.
HRESULT FindUndoKey(ZORBaseUnknown* element, const ZORISpecAttrAccess_var& access, ZORISpecAttrKey_var& key) {
  const HRESULT declared = GetDeclaredUndoKey(element, access, key);
  if (declared != S_OK) return declared;
  if (!key) key = KeyNamed(access, "_ModifiedForUndo");
  return key ? S_OK : S_FALSE;
}

// Touches the main set of the element. When the element has none, or one without result, the answer is
// `withoutMainSet`.
HRESULT TouchMainSet(ZORBaseUnknown* element, HRESULT withoutMainSet, ZORIFunctionalBody** body) {
  const ZORISpecObject_var mainSet = MainSetOf(element, ZORFmResultType_WithResult);
  if (!mainSet) return withoutMainSet;
  const HRESULT touched = TrevalonInternalServices::TouchForUndoRedoTransaction(mainSet, FALSE);
  if (Failed(touched)) return E_FAIL;
  if (!body) return touched;
  ZORIFunctionalBody_var found(mainSet);
  return HandOut(found, body) == S_OK ? touched : E_FAIL;
}

// --- Registration with the part ---

HRESULT RegisterRootSet(ZORBaseUnknown* tool, ZORISpecObject* rootSet) {
  const ZORIMmiPartUpdateRegister_var part(PartOf(tool));
  if (!part) return E_FAIL;
  return part->IsRegistered(rootSet) ? S_OK : part->Register(rootSet);
}

// Changes the quality of the link from the main set to the root set. While the link is neutral, not every
// change in the root set puts the main set out of date.
HRESULT SwapQualityRootFunctionalSetAttribute(ZORBaseUnknown* mainSet, ZORAttrInOut quality) {
  const ZORISpecAttrAccess_var access(mainSet);
  if (!access) return E_FAIL;
  return TrevalonAttributesServices::SwapQualityAttribute(
      mainSet, TrevalonKeysServices::GetKey_MainFunctionalSet_RootFunctionalSet(access), quality,
      ZORFmSwapQualityAttributeMode_Default);
}

}  // namespace

HRESULT TrevalonInternalServices::FindStartupQORGeomResultOut(ZORIContainer* container,
                                                              ZORISpecObject** startup) {
  return TrevalonCatalogBasicServices::FindStartup(container, "TrevalonFeatures.feat",
                                                   "QORGeomContributionResultOut", "", startup, TRUE);
}

HRESULT TrevalonInternalServices::FindStartupSolidGeomResultOut(ZORIContainer* container,
                                                                ZORISpecObject** startup) {
  return TrevalonCatalogBasicServices::FindStartup(container, "MechMod.feat", MfSolidGeom, "", startup, TRUE);
}

HRESULT TrevalonInternalServices::InstanciateQORGeomResultOut(ZORIContainer* container,
                                                              ZORISpecObject* startup,
                                                              ZORBaseUnknown* contribution,
                                                              ZORISpecObject** resultOut) {
  if (!startup || !contribution || !resultOut) return ArgumentError();
  *resultOut = nullptr;
  return MakeResultOut(container, startup, resultOut, [&](const ZORISpecObject_var& made) {
    const ZORISpecAttrAccess_var access(contribution);
    if (!access) return E_FAIL;
    return access->SetSpecObject(
        ZORKeySetTrevalonFeatures::GetKeyOperatedQORGeomContribution_ResultOUT(access), made);
  });
}

HRESULT TrevalonInternalServices::InstanciateSolidGeomResultOut(ZORIContainer* container,
                                                                ZORISpecObject* startup,
                                                                ZORBaseUnknown* contribution,
                                                                ZORISpecObject** resultOut) {
  if (!container || !startup || !contribution || !resultOut) return ArgumentError();
  *resultOut = nullptr;
  return MakeResultOut(container, startup, resultOut, [&](const ZORISpecObject_var& made) {
    const ZORISpecAttrAccess_var access(contribution);
    const ZORISpecAttrKey_var key = KeyNamed(access, ZORMbiAttribute_ResultOUT);
    const ZORIDescendants_var children(contribution);
    if (!key || !children || Failed(TrevalonBasicServices::UpdateWithoutError(made, nullptr, TRUE)) ||
        Failed(access->SetSpecObject(key, made))) {
      return E_FAIL;
    }
    children->Append(made);
    return FatherOf(made) ? S_OK : E_FAIL;
  });
}

HRESULT TrevalonInternalServices::TouchForUndoRedoTransaction(ZORBaseUnknown* element, ZORBoolean asInput) {
  if (!element) return ArgumentError();
  const ZORISpecAttrAccess_var access(element);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key;
  const HRESULT declared = GetDeclaredUndoKey(element, access, key);
  if (declared != S_OK) return declared;
  if (!key && Failed(TrevalonAttributesServices::AddAttribute(
                  element, "_ModifiedForUndo", tk_boolean, asInput ? sp_IN : sp_NEUTRAL, &key.Receive()))) {
    return S_FALSE;
  }
  return TrevalonBasicServices::TouchForUndoRedoTransaction(access, key, asInput);
}

HRESULT TrevalonInternalServices::ReadUndoRedoTransactionFlag(ZORBaseUnknown* element, ZORBoolean& flag) {
  flag = FALSE;
  if (!element) return ArgumentError();
  const ZORISpecAttrAccess_var access(element);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key;
  const HRESULT found = FindUndoKey(element, access, key);
  if (found == S_OK) flag = access->GetBoolean(key);
  return found;
}

HRESULT TrevalonInternalServices::TouchFuncBodySetForUndoRedoIfNecessary(ZORBaseUnknown* element,
                                                                         ZORBaseUnknown* tool,
                                                                         ZORIFunctionalBody** body) {
  if (!element) return ArgumentError();
  if (body) *body = nullptr;
  ZORBoolean isRootSet = FALSE;
  if (Failed(TrevalonFunctionalSetInternalServices::IsAFunctionalSet(element, isRootSet,
                                                                     ZORFmResultType_RootSet))) {
    return E_FAIL;
  }
  if (isRootSet) return TouchMainSet(element, S_FALSE, body);
  const bool isSolidBody =
      tool && ZORIFunctionalSpecification_var(element) && Says(&TrevalonBasicServices::IsASolidBody, tool);
  return isSolidBody ? TouchMainSet(element, E_FAIL, body) : S_FALSE;
}

HRESULT TrevalonInternalServices::GetAutoUpdateOwnerAttributeKey(ZORBaseUnknown* element,
                                                                 ZORISpecAttrKey** key, ZORBoolean create) {
  if (!element || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(element);
  if (!access) return E_FAIL;
  return TrevalonAttributesServices::CreateOrRetrieveAttribute(
      element, TrevalonKeysServices::GetKey_FuncElem_AutoUpdateOwner(access), "_AutoUpdateOwner",
      tk_specobject, sp_IN, key, create);
}

HRESULT TrevalonInternalServices::GetAutoUpdateOwner(ZORBaseUnknown* element, ZORISpecObject** owner) {
  if (!element || !owner) return ArgumentError();
  *owner = nullptr;
  const ZORISpecAttrAccess_var access(element);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key;
  if (Failed(GetAutoUpdateOwnerAttributeKey(element, &key.Receive(), FALSE))) return S_FALSE;
  ZORISpecObject_var found;
  access->GetSpecObject(key, 0, found.Receive());
  return HandOut(found, owner);
}

HRESULT TrevalonInternalServices::SetAutoUpdateOwner(ZORBaseUnknown* element, ZORISpecObject* owner) {
  if (!element || !owner) return ArgumentError();
  ZORISpecAttrKey_var key;
  if (Failed(GetAutoUpdateOwnerAttributeKey(element, &key.Receive(), TRUE))) return E_FAIL;
  return ZORISpecAttrAccess_var(element)->SetSpecObject(key, owner);
}

HRESULT TrevalonInternalServices::GetFeatureWithConfigAttribute(ZORBaseUnknown* element,
                                                                ZORBaseUnknown** feature) {
  if (!element || !feature) return ArgumentError();
  *feature = nullptr;
  const ZORIAlgorithmConfiguration_var configuration(element);
  int status = 0;
  if (!configuration || Failed(configuration->GetConfigurationStatus(status))) return E_FAIL;
  ZORBaseUnknown_var found;
  switch (status) {
    // The configuration of the element's specification counts.
    case ZORMfAlgoConfigStatus_NotWanted:
      found = SpecificationOf(element);
      break;
    case ZORMfAlgoConfigStatus_Unset:
    case ZORMfAlgoConfigStatus_Old:
    case ZORMfAlgoConfigStatus_Stored:
      found = element;
      break;
  }
  return found ? HandOut(found, feature) : E_FAIL;
}

HRESULT TrevalonInternalServices::ManageNewLinkAttribute(ZORBaseUnknown* functionalSet,
                                                         ZORBaseUnknown* mainSet, ZORBaseUnknown* tool) {
  if (!functionalSet) return ArgumentError();
  const ZORISpecObject_var rootSet = RootSetOf(functionalSet);
  if (!rootSet) return S_OK;

  const ZORISpecObject_var owner = mainSet ? ZORISpecObject_var(mainSet) : MainSetOf(rootSet);
  ZORISpecObject_var externalTool(tool);
  if (!externalTool && owner) TrevalonServices::GetExternalTool(owner, &externalTool.Receive());
  if (!owner || !externalTool) return S_OK;
  // The link from the main set to the root set may become neutral only when the part updates the root set.
  // Otherwise the main set must do this, and needs the root set as input.
  if (Failed(RegisterRootSet(externalTool, rootSet))) return E_FAIL;
  return Failed(SwapQualityRootFunctionalSetAttribute(owner, sp_NEUTRAL)) ? E_FAIL : S_OK;
}
