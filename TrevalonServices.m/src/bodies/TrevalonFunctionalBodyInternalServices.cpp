// Functional bodies and main functional sets: their kinds, new ones, and what links them to their combining
// shape and root functional set.
#include "TrevalonFunctionalBodyInternalServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "DesignModeFor.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "PlaceInPart.h"
#include "ResultKinds.h"
#include "StepOutcome.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "ZORIBasicTool.h"
#include "ZORIContainer.h"
#include "ZORIFmInit3DGeoVisu.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

constexpr const char* Catalog = "TrevalonFeatures.feat";

using KeyOf = ZORISpecAttrKey* (*)(ZORISpecAttrAccess* access);

// The feature in an attribute of the functional body; null also when the body has no such attribute.
ZORISpecObject_var GetLinkedFeature(ZORBaseUnknown* mainSet, KeyOf keyOf) {
  const ZORISpecAttrAccess_var access(mainSet);
  const ZORISpecAttrKey* const key = access ? keyOf(access) : nullptr;
  ZORISpecObject_var feature;
  if (key) access->GetSpecObject(key, 0, feature.Receive());
  return feature;
}

HRESULT SetLinkedFeature(ZORBaseUnknown* mainSet, KeyOf keyOf, ZORISpecObject* feature) {
  const ZORISpecAttrAccess_var access(mainSet);
  const ZORISpecAttrKey* const key = access ? keyOf(access) : nullptr;
  return key && feature ? access->SetSpecObject(key, feature) : E_FAIL;
}

HRESULT ReadDesignMode(ZORBaseUnknown* designElement, ZORFmDesignMode& mode) {
  mode = ZORFmDesignMode_HybridBySetting;
  if (!designElement) return S_OK;
  ZORFmDesignStatus status = ZORFmDesignStatus_Unknown;
  if (Failed(TrevalonFunctionalSetServices::DesignStatus(designElement, status))) return E_FAIL;
  mode = DesignModeFor(status);
  return S_OK;
}

// Removes a main functional set that can't be completed, with its combining shape. The tool that holds the
// set goes, too, if it was made for the set: then the tool is the younger of the two.
void RemoveMainFuncSet(const ZORISpecObject_var& mainSet) {
  const ZORISpecObject_var tool = FatherOf(mainSet);
  const bool toolIsNew = ZORIBasicTool_var(tool) && TrevalonBasicServices::CompareDiezele(tool, mainSet) > 0;
  TrevalonBasicServices::DeleteFeature(mainSet);
  if (toolIsNew) TrevalonBasicServices::DeleteFeature(tool);
}

HRESULT InitVisu(ZORBaseUnknown* mainSet, ZORBaseUnknown* owner) {
  const ZORIFmInit3DGeoVisu_var display(mainSet);
  return display ? display->InitVisu(owner) : S_OK;
}

HRESULT CreateRootFunctionalSet(ZORBaseUnknown* mainSet) {
  ZORUnicodeString catalog(Catalog), startup("RootFunctionalSet"), clientId;
  ZORIFunctionalSet_var rootSet;
  const HRESULT result = TrevalonFunctionalSetInternalServices::CreateFunctionalSet(
      mainSet, mainSet, &catalog, &startup, &clientId, &rootSet.Receive(), FALSE);
  return Succeeded(result) && rootSet ? S_OK : E_FAIL;
}

}  // namespace

HRESULT TrevalonFunctionalBodyInternalServices::IsAMainFuncSet(ZORBaseUnknown* element, ZORBoolean& answer,
                                                               const ZORFmResultType& type) {
  static const ResultKinds kinds{
      {"MainFunctionalSetSolid", {ZORFmResultType_Any, ZORFmResultType_WithResult, ZORFmResultType_Solid}},
      {"MainFunctionalSetQORGeom",
       {ZORFmResultType_Any, ZORFmResultType_WithResult, ZORFmResultType_Surfacic}},
      {"MainFunctionalSet", {ZORFmResultType_Any, ZORFmResultType_WithoutResult}},
      {"FunctionalBody", {ZORFmResultType_FunctionalBody}}};
  return kinds.Test(element, type, answer);
}

HRESULT TrevalonFunctionalBodyInternalServices::GetMainFuncSetResultType(ZORBaseUnknown* element,
                                                                         ZORFmResultType& type) {
  type = ZORFmResultType_None;
  for (const ZORFmResultType candidate : {ZORFmResultType_Solid, ZORFmResultType_Surfacic,
                                          ZORFmResultType_WithoutResult, ZORFmResultType_FunctionalBody}) {
    ZORBoolean isOfType = FALSE;
    if (Failed(IsAMainFuncSet(element, isOfType, candidate))) return E_FAIL;
    if (!isOfType) continue;
    type = candidate;
    return S_OK;
  }
  return S_OK;
}

// Makes a functional body of the old form, which is no main functional set.
HRESULT TrevalonFunctionalBodyInternalServices::CreateFuncBody(ZORBaseUnknown* context,
                                                               ZORBaseUnknown* destination,
                                                               ZORIFunctionalBody** body) {
  if (!context || !body) return ArgumentError();
  *body = nullptr;
  MadeFeature made(NewFeature(context, Catalog, "FunctionalBody", ""));
  ZORIFunctionalBody_var newBody(made.Get());
  const HRESULT inserted =
      newBody ? InsertFuncBodyAtValidPosition(newBody, context, ZORFmDesignMode_None, destination) : E_FAIL;
  if (Failed(inserted)) return inserted;
  made.Keep();
  TrevalonBaseUIServices::SendNotificationToCreate3DVisu(context);
  *body = newBody.Detach();
  return inserted;
}

HRESULT TrevalonFunctionalBodyInternalServices::InsertFuncBodyAtValidPosition(ZORBaseUnknown* body,
                                                                              ZORBaseUnknown* context,
                                                                              ZORFmDesignMode mode,
                                                                              ZORBaseUnknown* destination) {
  if (!body) return ArgumentError();
  // Trees of the old kind, which this switch brings back, have the newest body first.
  if (TrevalonFlags::FM_OLD_GRAPH_VISU()) return TrevalonBasicServices::PrependChild(destination, body);
  ZORBoolean bodiesFirst = FALSE;
  if (Failed(GetMainFuncSetPositionInTree(body, bodiesFirst))) return E_FAIL;
  return InsertMainFuncSetNoneAtValidPosition(body, context, mode, destination,
                                              ZORFmResultType_FunctionalBody, bodiesFirst);
}

HRESULT TrevalonFunctionalBodyInternalServices::ValidFunctionalBody(ZORBaseUnknown* body) {
  if (!body) return ArgumentError();
  if (!ZORISpecAttrAccess_var(body)) return E_FAIL;
  return GetLinkedFeature(body, &TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfCFS) ? E_FAIL : S_OK;
}

HRESULT TrevalonFunctionalBodyInternalServices::PrepareFunctionalBody(ZORBaseUnknown* element,
                                                                      ZORBaseUnknown* reference) {
  if (!element) return ArgumentError();
  const ZORIFunctionalBody_var body = BodyOf(element);
  ZORListValZORICFS_var shapes;
  if (!body || Failed(ListCombiningShapes(body, shapes))) return E_FAIL;
  const ZORIFunctionalBody_var ofReference = reference ? BodyOf(reference) : nullptr;

  return ForEach(shapes, [&](ZORICFS& shape) {
    return InHostFrame([&] { return shape.PrepareFunctionalBody(ofReference.Get()); });
  });
}

HRESULT TrevalonFunctionalBodyInternalServices::CreateMainFuncSet(
    ZORBaseUnknown* context, ZORBaseUnknown* reference, ZORBaseUnknown* designElement,
    ZORUnicodeString* catalog, ZORUnicodeString* type, ZORUnicodeString* clientId, const unsigned int&,
    const ZORFmCreationMode& creation, ZORIFunctionalBody** body) {
  if (!context || !body) return ArgumentError();
  *body = nullptr;
  ZORFmDesignMode mode;
  if (Failed(ReadDesignMode(designElement, mode))) return E_FAIL;
  const ZORIContainer_var container = TrevalonBasicServices::GetSpecContainer(context);
  if (!container) return E_FAIL;
  ZORICFS_var cfs;
  if (Failed(TrevalonCFSInternalServices::CreateCFS(context, container, designElement, catalog, type,
                                                    clientId, &cfs.Receive())) ||
      !cfs) {
    return E_FAIL;
  }

  ZORISpecObject_var mainSet;
  const StepOutcome made(
      CreateAndLinkMainFuncSet(context, cfs, mode, reference, creation, &mainSet.Receive()));
  if (made.IsFailure() || !mainSet) {
    TrevalonBasicServices::DeleteFeature(cfs);
    made.PassUp();  // the last error tells again why there is no set
    return E_FAIL;
  }
  ZORIFunctionalBody_var newBody(mainSet);
  if (!newBody || Failed(newBody->InitializeCFS(nullptr, nullptr))) {
    RemoveMainFuncSet(mainSet);
    return E_FAIL;
  }
  *body = newBody.Detach();
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  // S_FALSE without an error isn't handed on: it only means that the set got a new tool, and that no existing
  // one was looked for.
  return made.GetError() ? made.PassUp() : S_OK;
}

// Makes a main functional set for the combining shape, and links the two. A set with a result also gets its
// root set. A set that can't be completed is removed again.
HRESULT TrevalonFunctionalBodyInternalServices::CreateAndLinkMainFuncSet(ZORBaseUnknown* context,
                                                                         ZORICFS* cfs, ZORFmDesignMode mode,
                                                                         ZORBaseUnknown* reference,
                                                                         const ZORFmCreationMode& creation,
                                                                         ZORISpecObject** mainSet) {
  ZORISpecObject_var made;
  const HRESULT inserted = InApplicationFrame(
      [&] { return InstanciateMainFuncSet(context, cfs, mode, reference, creation, &made.Receive()); });
  if (Failed(inserted)) return E_FAIL;

  const auto complete = [&]() -> HRESULT {
    if (Failed(LinkMainFuncSetWithCFS(made, cfs))) return E_FAIL;
    // Only a set with result needs a tool, and a root set for its content.
    if (!IsAMainSet(made, ZORFmResultType_WithResult)) return S_OK;
    const ZORISpecObject_var tool = FatherOf(made);
    if (Failed(TrevalonCFSInternalServices::LinkCFSWithTool(cfs, tool)) ||
        Failed(CreateRootFunctionalSet(made)) ||
        Failed(TrevalonInternalServices::ManageNewLinkAttribute(made, made, tool))) {
      return E_FAIL;
    }
    return CreateVisu(context, made);
  };
  if (Failed(InApplicationFrame(complete))) {
    RemoveMainFuncSet(made);
    return E_FAIL;
  }
  *mainSet = made.Detach();
  return inserted;
}

HRESULT TrevalonFunctionalBodyInternalServices::InstanciateMainFuncSet(ZORBaseUnknown* context, ZORICFS* cfs,
                                                                       ZORFmDesignMode mode,
                                                                       ZORBaseUnknown* reference,
                                                                       const ZORFmCreationMode& creation,
                                                                       ZORISpecObject** mainSet) {
  ZORUnicodeString catalog, startup, clientId;
  if (Failed(cfs->GetInfoForMainFunctionalSet(catalog, startup)) ||
      Failed(TrevalonCFSServices::GetExternalClientId(cfs, clientId))) {
    return E_FAIL;
  }
  MadeFeature made(NewFeature(context, catalog, startup, clientId));
  ZORISpecObject_var newSet = made.Get();
  if (!newSet || !IsAMainSet(newSet) || Failed(DefineBagRepType(newSet, cfs))) return E_FAIL;
  const HRESULT inserted = InsertMainFuncSetAtValidPosition(newSet, context, cfs, mode, reference, creation);
  if (Failed(inserted)) return E_FAIL;
  made.Keep();
  *mainSet = newSet.Detach();
  return inserted;
}

HRESULT TrevalonFunctionalBodyInternalServices::LinkMainFuncSetWithCFS(ZORBaseUnknown* mainSet,
                                                                       ZORICFS* cfs) {
  if (!mainSet || !cfs) return ArgumentError();
  return SetLinkedFeature(mainSet, &TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfCFS,
                          ZORISpecObject_var(cfs));
}

// Lets the application set up how the 3D view shows a new main set, before the set gets its place in the
// tree. For a set with a result, CreateVisu does so again once the set is complete.
HRESULT TrevalonFunctionalBodyInternalServices::DefineBagRepType(ZORBaseUnknown* mainSet,
                                                                 ZORBaseUnknown* cfs) {
  if (!mainSet) return ArgumentError();
  return InitVisu(mainSet, cfs);
}

HRESULT TrevalonFunctionalBodyInternalServices::CreateVisu(ZORBaseUnknown* context, ZORBaseUnknown* mainSet) {
  if (!context || !mainSet) return ArgumentError();
  if (Failed(TrevalonBaseUIServices::SendNotificationToCreate3DVisu(context))) return E_FAIL;
  return InitVisu(mainSet, nullptr);
}

HRESULT TrevalonFunctionalBodyInternalServices::GetRootFunctionalSet(ZORBaseUnknown* mainSet,
                                                                     ZORISpecObject** rootSet) {
  if (!mainSet || !rootSet) return ArgumentError();
  *rootSet = nullptr;
  ZORISpecObject_var found =
      GetLinkedFeature(mainSet, &TrevalonKeysServices::GetKey_MainFunctionalSet_RootFunctionalSet);
  return found ? HandOut(found, rootSet) : E_FAIL;
}

HRESULT TrevalonFunctionalBodyInternalServices::SetRootFunctionalSet(ZORBaseUnknown* mainSet,
                                                                     ZORISpecObject* rootSet) {
  if (!mainSet || !rootSet) return ArgumentError();
  return SetLinkedFeature(mainSet, &TrevalonKeysServices::GetKey_MainFunctionalSet_RootFunctionalSet,
                          rootSet);
}
