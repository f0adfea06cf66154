// Makes combining shapes: finds the startup that fits, makes an instance of the right version, and links it
// with its functional body and with the tool of its result.
#include "TrevalonCFSInternalServices.h"

#include <optional>

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "HostFrame.h"
#include "InsertionOperation.h"
#include "KeptLastError.h"
#include "MadeFeature.h"
#include "MissingClass.h"
#include "PlaceInPart.h"
#include "RequiredCFS.h"
#include "ReturnNewError.h"
#include "StepOutcome.h"
#include "TrevalonCatalogBasicServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "ZORICFSReference.h"
#include "ZORIFmVersionMngt.h"
#include "ZORISpecAttrKey.h"
#include "ZORTrace.h"

namespace {

using Errors = TrevalonErrorObjServices;
using InternalBodies = TrevalonFunctionalBodyInternalServices;

struct FoundReference {
  ZORICFSReference_var reference;
  ZORIFunctionalBody_var body;  // functional body of the combining shape that serves as model
  int version = -1;
};

ZORUnicodeString TextOrEmpty(const ZORUnicodeString* text) { return text ? *text : ZORUnicodeString(); }

HRESULT FindDefaultReference(ZORIContainer* container, ZORICFSReference_var& reference, int& version) {
  const ZORUnicodeString type = TrevalonCFSServices::GetDefaultCFSType();
  ZORTrace(ZORTraceKind::Warning, "InitializeCFS without input (" + type + ") *** Neccessary migration ***");
  return TrevalonCFSInternalServices::FindCFSReference("", type, "", container, reference, version);
}

// Refuses the catalog that was given for the type. The error tells why: either no application describes the
// type, or it lies in another catalog.
HRESULT RefuseCatalog(const ZORUnicodeString& catalog, const ZORUnicodeString& type) {
  ZORICFSInfos_var infos;
  if (Failed(TrevalonCFSServices::CreateCFSInfosObject(type, &infos.Receive()))) {
    return ReturnMissingClass(type, "ZORICFSInfos");
  }
  return ReturnNewError(&Errors::NewError_0107_StartupNotFoundInInternalQXCatalog, catalog, type, "");
}

// Makes a combining shape of the given version from its reference, or answers null.
ZORICFS_var MakeVersionedCFS(ZORIContainer* container, ZORICFSReference* reference, int version) {
  ZORICFS_var cfs;
  const HRESULT result = reference->Instanciate(&cfs.Receive(), ZORIContainer_var(container), "");
  MadeFeature made(cfs);
  const ZORIFmVersionMngt_var versioned(cfs);
  if (Failed(result) || !versioned || Failed(versioned->SetVersion(version))) return nullptr;
  made.Keep();
  return cfs;
}

// The tool for the body's result, found or made.
HRESULT FindOrMakeResultTool(ZORBaseUnknown* body, ZORBaseUnknown* candidate, const ZORFmResultType& type,
                             ZORISpecObject_var& tool, ZORBoolean& created) {
  int position = -1;
  return TrevalonInternalServices::CreateOrRetrieveFatherTool(
      body, nullptr, ZORFmDesignMode_None, candidate, ZORMbiPositionForInsertion_Default, type,
      ZORFmCreationMode_RetrieveOrCreate, &tool.Receive(), created, position);
}

// Answers S_FALSE, and leaves a warning that names no reason. With S_FALSE, callers expect a warning as last
// error.
HRESULT ReturnUnknownWarning() {
  ZORError* const warning =
      TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, "(rc != S_OK && error=NULL)");
  warning->SetInformationOnErrorType(ZORErrorTypeWarning);
  warning->SetReturnCode(S_FALSE);
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, warning);
}

// Does the work of both forms of InitializeCFS. They differ in how they find the startup from which the
// combining shape is made (a ZORICFSReference): `find` does that.
// `find`: HRESULT(ZORIContainer* container, FoundReference& found).
template <class Find>
HRESULT ProvideCFS(ZORBaseUnknown* body, ZORBaseUnknown* reference, ZORBaseUnknown* fatherTool, Find&& find) {
  if (!body) return ArgumentError();
  if (IsAMainSet(body)) {
    const HRESULT prepared = InternalBodies::PrepareFunctionalBody(body, reference);
    // Lets the part update the root set, so that the main set needs no input link to it.
    if (Succeeded(prepared)) TrevalonInternalServices::ManageNewLinkAttribute(body, body, nullptr);
    return prepared;
  }

  ZORFmResultType type = ZORFmResultType_None;
  // ValidFunctionalBody refuses a body that has a combining shape already.
  if (Failed(InternalBodies::ValidFunctionalBody(body)) ||
      Failed(InternalBodies::GetMainFuncSetResultType(body, type))) {
    return E_FAIL;
  }
  ZORISpecObject_var tool;
  ZORBoolean toolIsNew = FALSE;
  const StepOutcome search(FindOrMakeResultTool(body, fatherTool, type, tool, toolIsNew));
  MadeFeature madeTool(toolIsNew ? tool : nullptr);
  if (!tool || search.IsFailure()) return E_FAIL;

  ZORIContainer_var container;
  tool->GetFeatContainer(container.Receive());
  FoundReference found;
  if (Failed(find(container, found)) ||
      Failed(TrevalonCFSInternalServices::CreateCFS(body, found.reference, found.body, tool, container,
                                                    found.version))) {
    return E_FAIL;
  }
  madeTool.Keep();
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  // A warning that came with the tool is passed on.
  return search.GetCode() == S_OK || search.GetError() ? search.PassUp() : ReturnUnknownWarning();
}

}  // namespace

HRESULT TrevalonCFSInternalServices::InitializeCFS(ZORBaseUnknown* body, ZORBaseUnknown* reference,
                                                   ZORBaseUnknown* fatherTool) {
  return ProvideCFS(body, reference, fatherTool, [&](ZORIContainer* container, FoundReference& found) {
    return FindCFSReference(reference, container, found.reference, found.body, found.version);
  });
}

HRESULT TrevalonCFSInternalServices::InitializeCFS(ZORBaseUnknown* body, const ZORUnicodeString& catalog,
                                                   const ZORUnicodeString& type,
                                                   const ZORUnicodeString& clientId,
                                                   ZORBaseUnknown* fatherTool) {
  return ProvideCFS(body, nullptr, fatherTool, [&](ZORIContainer* container, FoundReference& found) {
    return FindCFSReference(catalog, type, clientId, container, found.reference, found.version);
  });
}

HRESULT TrevalonCFSInternalServices::CreateCFS(ZORBaseUnknown* element, ZORIContainer* container,
                                               ZORBaseUnknown* reference, ZORUnicodeString* catalog,
                                               ZORUnicodeString* type, ZORUnicodeString* clientId,
                                               ZORICFS** cfs) {
  if (!element || !container || !cfs) return ArgumentError();
  *cfs = nullptr;
  FoundReference found;
  const bool isTypeGiven = type && !type->IsEmpty();  // the catalog may be missing: the type tells it
  HRESULT result = E_FAIL;
  if (reference || !isTypeGiven) {
    result = FindCFSReference(reference, container, found.reference, found.body, found.version);
  }
  if (Failed(result) && isTypeGiven) {
    result = FindCFSReference(TextOrEmpty(catalog), *type, TextOrEmpty(clientId), container, found.reference,
                              found.version);
  }
  return Failed(result) ? E_FAIL : InstanciateCFS(container, found.reference, found.version, cfs);
}

HRESULT TrevalonCFSInternalServices::CreateCFS(ZORBaseUnknown* element, const ZORICFSReference_var& reference,
                                               const ZORIFunctionalBody_var& otherBody,
                                               const ZORISpecObject_var& tool,
                                               const ZORIContainer_var& container, int version) {
  if (!element || !reference || !tool || !container) return ArgumentError();
  ZORICFS_var cfs;
  const HRESULT result = InstanciateAndLinkCFS(element, container, reference, tool, version, &cfs.Receive());
  if (Failed(result)) return E_FAIL;
  MadeFeature made(cfs);
  if (Failed(cfs->PrepareFunctionalBody(otherBody))) return E_FAIL;
  made.Keep();
  return result;
}

HRESULT TrevalonCFSInternalServices::FindCFSReference(const ZORUnicodeString& catalog,
                                                      const ZORUnicodeString& type,
                                                      const ZORUnicodeString& clientId,
                                                      ZORIContainer* container,
                                                      ZORICFSReference_var& reference, int& version) {
  version = -1;
  if (type.IsEmpty()) return ArgumentError();
  ZORUnicodeString newestCatalog, itsClientId;
  int newest = -1;
  if (Failed(TrevalonCFSServices::GetBestSoFarCFSInfos(type, newestCatalog, newest)) ||
      Failed(TrevalonCFSServices::GetExternalClientId(type, itsClientId))) {
    return E_FAIL;
  }
  if (!catalog.IsEmpty() && !(catalog == newestCatalog)) return RefuseCatalog(catalog, type);
  if (!clientId.IsEmpty() && !(clientId == itsClientId)) {
    return ReturnNewError(&Errors::NewError_0106_StartupNotFoundInExternalQXCatalog, newestCatalog, type,
                          clientId, "");
  }
  if (Failed(FindStartupCFS(container, newestCatalog, type, itsClientId, reference))) return E_FAIL;
  version = newest;
  return S_OK;
}

HRESULT TrevalonCFSInternalServices::FindCFSReference(ZORBaseUnknown* element, ZORIContainer* container,
                                                      ZORICFSReference_var& reference,
                                                      ZORIFunctionalBody_var& body, int& version) {
  version = -1;
  if (!container) return ArgumentError();
  if (!element) return FindDefaultReference(container, reference, version);

  // The element may be a reference itself.
  reference = element;
  if (reference) return ValidCFSVersion(element, version);

  // For a combining shape, its startup is the reference.
  if (const ZORICFS_var cfs(element); cfs) {
    ZORISpecObject_var startup;
    ZORISpecObject_var(cfs)->GetStartUp(startup.Receive());
    reference = startup;
    if (!reference) return ReturnMissingClass(LateTypeOf(startup), "ZORICFSReference");
    cfs->GetFunctionalBody(&body.Receive());
    return ValidCFSVersion(cfs, version);
  }

  // Any other element tells the type that it needs. If it tells none, the combining shape that it has
  // decides. Without combining shape, an element that needs no particular type gets the default type, and one
  // that can't tell its type is an error.
  RequiredCFS required;
  const HRESULT asked = required.Read(element, ZORFmCFSCheck_WithAllSpecs);
  if (asked != S_OK) {
    if (const ZORICFS_var cfs = CombiningShapeOf(element); cfs)
      return FindCFSReference(cfs, container, reference, body, version);
    return Failed(asked) ? E_FAIL : FindDefaultReference(container, reference, version);
  }
  int newest = -1;
  ZORUnicodeString catalog, clientId;
  if (Failed(TrevalonCFSServices::GetBestSoFarCFSInfos(required.type, catalog, newest))) return E_FAIL;
  if (!required.Accepts(newest)) {
    return ReturnNewError(&Errors::NewError_0006_InvalidCFSVersion, element, "");
  }
  version = newest;
  TrevalonCFSServices::GetExternalClientId(required.type, clientId);
  return FindStartupCFS(container, required.catalog, required.type, clientId, reference);
}

HRESULT TrevalonCFSInternalServices::FindStartupCFS(ZORIContainer* container, const ZORUnicodeString& catalog,
                                                    const ZORUnicodeString& type,
                                                    const ZORUnicodeString& clientId,
                                                    ZORICFSReference_var& reference) {
  ZORISpecObject_var startup;
  const HRESULT result =
      TrevalonCatalogBasicServices::FindStartup(container, catalog, type, clientId, &startup.Receive(), TRUE);
  if (Failed(result) || !startup) return E_FAIL;
  if (!startup->IsSubTypeOf("PrtCFS")) {
    return ReturnNewError(&Errors::NewError_0061_CFSCannotBeCreated, startup, "");
  }
  reference = startup;
  return reference ? S_OK : ReturnMissingClass(LateTypeOf(startup), "ZORICFSReference");
}

HRESULT TrevalonCFSInternalServices::InstanciateAndLinkCFS(ZORBaseUnknown* body, ZORIContainer* container,
                                                           ZORICFSReference* reference, ZORISpecObject* tool,
                                                           int version, ZORICFS** cfs) {
  if (!body || !container || !reference || !tool || !cfs) return ArgumentError();
  *cfs = nullptr;
  ZORICFS_var instance;
  const HRESULT result = InstanciateCFS(container, reference, version, &instance.Receive());
  if (Failed(result) || !instance) return E_FAIL;
  MadeFeature made(instance);
  if (Failed(LinkFuncBodyWithCFS(body, instance)) || Failed(LinkCFSWithTool(instance, tool))) return E_FAIL;
  made.Keep();
  *cfs = instance.Detach();
  return result;
}

// Makes a combining shape of the given version from its reference. If this fails and nobody has told the
// reason, error 0061 is left.
HRESULT TrevalonCFSInternalServices::InstanciateCFS(ZORIContainer* container, ZORICFSReference* reference,
                                                    int version, ZORICFS** cfs) {
  if (!container || !reference || !cfs) return ArgumentError();
  *cfs = nullptr;
  ZORICFS_var made;
  bool isExplained = false;
  {
    const KeptLastError keptError;
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    InsertionOperation insertion;
    if (Failed(insertion.Open())) return E_FAIL;
    ZORError* raised = nullptr;
    InHostFrame(raised, [&]() -> HRESULT {
      made = MakeVersionedCFS(container, reference, version);
      return S_OK;
    });
    // If the host or the application has told the reason, no further error is made.
    isExplained = raised || ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL);
    if (raised) raised->Flush();
  }
  if (made) return HandOut(made, cfs);
  if (isExplained) return E_FAIL;
  return ReturnNewError(&Errors::NewError_0061_CFSCannotBeCreated, reference, "");
}

HRESULT TrevalonCFSInternalServices::LinkFuncBodyWithCFS(ZORBaseUnknown* body, ZORICFS* cfs) {
  if (!body || !cfs) return ArgumentError();
  const ZORISpecAttrAccess_var access(body);
  const ZORISpecObject_var feature(cfs);
  if (!access || !feature) return E_FAIL;
  const ZORISpecAttrKey* const key = TrevalonKeysServices::GetKey_MainFunctionalSet_ListOfCFS(access);
  return key ? access->SetSpecObject(key, feature) : E_FAIL;
}

HRESULT TrevalonCFSInternalServices::LinkCFSWithTool(ZORBaseUnknown* element, ZORBaseUnknown* tool) {
  if (!element || !tool) return ArgumentError();
  const ZORISpecObject_var feature(tool);
  return ForEachCFS(element, [&](ZORICFS& cfs) {
    const ZORISpecAttrAccess_var access(&cfs);
    return access && feature ? access->SetSpecObject(TrevalonKeysServices::GetKey_CFS_Tool(access), feature)
                             : E_FAIL;
  });
}

HRESULT TrevalonCFSInternalServices::UnlinkCFSWithTool(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return ForEachCFS(element, [](ZORICFS& cfs) {
    const ZORISpecAttrAccess_var access(&cfs);
    return access ? access->UnsetValue(TrevalonKeysServices::GetKey_CFS_Tool(access)) : E_FAIL;
  });
}

HRESULT TrevalonCFSServices::InitializeCFS(ZORIFunctionalBody* body, ZORBaseUnknown* reference,
                                           ZORUnicodeString* catalog, ZORUnicodeString* type,
                                           ZORUnicodeString* clientId) {
  if (!body) return ArgumentError();
  if (!reference) {
    if (!type) return E_FAIL;
    return clientId ? body->InitializeCFS(TextOrEmpty(catalog), *type, *clientId, nullptr)
                    : body->InitializeCFS(TextOrEmpty(catalog), *type, nullptr);
  }
  ZORListValZORICFS_var shapes;
  if (Failed(ListCombiningShapes(reference, shapes))) return body->InitializeCFS(reference, nullptr);

  // The caller gets the first failure, else the first warning.
  std::optional<StepOutcome> warning, failure;
  for (const ZORICFS_var& cfs : shapes) {
    const HRESULT result = body->InitializeCFS(cfs, nullptr);
    std::optional<StepOutcome>& first = Failed(result) ? failure : warning;
    if (result != S_OK && !first) first.emplace(result);
  }
  if (failure) return failure->PassUp();
  return warning ? warning->PassUp() : S_OK;
}
