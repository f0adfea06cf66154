// Finds out whether an element may be imported: reads what the designer selected, and asks the applications.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "OutError.h"
#include "OwnedList.h"
#include "Pointed.h"
#include "Says.h"
#include "TrevalonCCPServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORFmIsMMLContext.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmSearch.h"
#include "ZORICFS.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmImportable.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORMbiErrorServices.h"

namespace {

using Errors = TrevalonErrorObjServices;

// Returns the type of import that the applications are asked about: for an element that is an import itself,
// its own type. Unknown for an object that is no functional element.
ZORFmImportType ImportTypeFor(ZORBaseUnknown* element) {
  if (ZORIFunctionalBody_var(element)) return ZORFmImportType_FunctionalBody;
  if (ZORIFunctionalSet_var(element)) return ZORFmImportType_FunctionalSet;
  ZORFmImportType type = ZORFmImportType_Unknown;
  if (const ZORIFmImportMngt_var import(element); import)
    return Succeeded(import->GetImportType(type)) ? type : ZORFmImportType_Unknown;
  return ZORIFunctionalSpecification_var(element) ? ZORFmImportType_FunctionalSpecification : type;
}

// Asks the application whether the specification may be imported, and fails when the application can't tell.
// Without an application that answers, the specification may be imported.
HRESULT AskIfAccepted(ZORBaseUnknown* specification, ZORFmImportType type, ZORICFS* cfs,
                      ZORBaseUnknown* element, bool& accepts) {
  accepts = true;
  const ZORIFmImportable_var application(specification);
  if (!application) return S_OK;
  ZORBoolean importable = FALSE;
  const HRESULT code = application->IsImportable(type, cfs, element, importable);
  if (code == E_NOTIMPL) return S_OK;
  accepts = importable;
  return code;
}

// Gives the answer for an element that may not be imported. Callers who ask for an error get one, and
// S_FALSE; others get the answer `offered`.
template <class MakeError>
HRESULT AnswerRefusal(HRESULT offered, ZORError** error, MakeError&& makeError) {
  if (!error) return offered;
  *error = makeError();
  return S_FALSE;
}

// Asks the application whether a single specification may be imported. `offered` is the code with which the
// combining shape has named the startup for the import.
HRESULT AuthorizeSpecification(ZORBaseUnknown* element, ZORFmImportType type, ZORICFS* cfs, HRESULT offered,
                               ZORBoolean& authorized, ZORError** error) {
  bool accepts = false;
  if (Failed(AskIfAccepted(element, type, cfs, element, accepts))) return E_FAIL;
  authorized = accepts;
  if (accepts) return offered;
  return AnswerRefusal(offered, error, [&] {
    return Errors::NewError_0113_InvalidFuncElemForImport(__FILE__, __LINE__, element, "");
  });
}

// A body or set may be imported when each of its specifications may. Global specifications don't count.
HRESULT AuthorizeContents(ZORBaseUnknown* element, ZORFmImportType type, ZORICFS* cfs, HRESULT offered,
                          ZORBoolean& authorized, ZORError** error) {
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  if (Failed(TrevalonFunctionalSpecificationServices::GetAllFunctionalSpecifications(
          element, ZORFmFuncElemType_LocalSpec, specifications.Receive(), ZORFmSearch_OnlyBasicOrDressup))) {
    return E_FAIL;
  }
  ZORListValZORBaseUnknown_var refused;
  for (const ZORBaseUnknown_var& specification : specifications) {
    bool accepts = false;
    if (!specification || Failed(AskIfAccepted(specification, type, cfs, element, accepts))) return E_FAIL;
    if (!accepts) refused.Append(specification);
  }
  authorized = !refused.Size();
  if (authorized) return offered;
  return AnswerRefusal(offered, error, [&] {
    return Errors::NewError_0114_InvalidFuncElemsForImport(__FILE__, __LINE__, element, refused, "");
  });
}

bool MayImportFrom(ZORBaseUnknown* source, ZORFmImportType type) {
  if (type == ZORFmImportType_FunctionalSet) {
    return Says(&TrevalonImportServices::ImportFuncSetAuthorized, source);
  }
  return type == ZORFmImportType_FunctionalBody || type == ZORFmImportType_FunctionalSpecification;
}

// Whether the source is a body, a set or a specification that isn't global. No when a question fails.
bool IsImportableElement(ZORBaseUnknown* source) {
  bool isImportable = false;
  for (const ZORFmFuncElemType type :
       {ZORFmFuncElemType_Body, ZORFmFuncElemType_LocalSpec, ZORFmFuncElemType_Set}) {
    ZORBoolean valid = FALSE;
    if (Failed(TrevalonServices::IsAValidFuncElem(source, type, valid))) return false;
    isImportable |= valid != FALSE;
  }
  return isImportable;
}

}  // namespace

HRESULT TrevalonImportServices::GetSourceElemInPath(const ZORFmIsSelectionImportContext& selection,
                                                    ZORBaseUnknown** source, ZORFmImportType& type) {
  type = ZORFmImportType_Unknown;
  if (!source) return ArgumentError();
  *source = nullptr;
  const ZORPathElement_var path = AsPath(selection.source);
  return path ? TrevalonBaseUIServices::GetSourceFunctionalImportInPath(path, source, type) : E_FAIL;
}

HRESULT TrevalonImportServices::IsPossibleFunctionalImport(ZORFmIsSelectionImportContext& selection,
                                                           ZORBoolean& possible) {
  possible = FALSE;
  if (!selection.source || !selection.target) return ArgumentError();
  ZORFmIsMMLContext context;
  context.importBehavior = selection.importBehavior;
  context.keepLink = selection.keepLink;
  ZORError* error = nullptr;
  if (Failed(TrevalonMMLServices::GetMMLInfosFromPath(selection, context, &error))) {
    if (!error) return E_FAIL;
    ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
    return S_OK;
  }
  Empty(&error);

  ZORBaseUnknown_var source;
  ZORFmImportType type{};
  GetSourceElemInPath(selection, &source.Receive(), type);
  possible = source && MayImportFrom(source, type) && IsImportableElement(source);
  return S_OK;
}

HRESULT TrevalonImportServices::FunctionalImportAuthorizedByAppli(ZORBaseUnknown* element,
                                                                  ZORBoolean& authorized, ZORError** error) {
  authorized = FALSE;
  if (error) *error = nullptr;
  if (!element) return ArgumentError();
  ZORBoolean isOutsideModel = FALSE;
  if (Failed(TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(element, isOutsideModel)))
    return E_FAIL;
  // Elements in the clipboard or in a template may be imported: no application is asked about them.
  if (isOutsideModel) {
    authorized = TRUE;
    return S_FALSE;
  }

  // Without a combining shape that names a startup for this type of import, the answer is no.
  const ZORICFS_var cfs = CombiningShapeOf(element);
  const ZORFmImportType type = ImportTypeFor(element);
  ZORUnicodeString catalog, startup;
  if (!cfs || type == ZORFmImportType_Unknown) return S_FALSE;
  const HRESULT offered = cfs->GetInfoForImport(type, catalog, startup);
  if (Failed(offered)) return S_FALSE;
  if (TrevalonDynamicFlagsServices::ForceAllFuncElemInImportForDebug()) {
    authorized = TRUE;
    return offered;
  }
  const bool isContainer = ZORIFunctionalBody_var(element) || ZORIFunctionalSet_var(element);
  return (isContainer ? AuthorizeContents : AuthorizeSpecification)(element, type, cfs, offered, authorized,
                                                                    error);
}

HRESULT TrevalonImportServices::ImportFuncSetAuthorized(ZORBaseUnknown* element, ZORBoolean& authorized) {
  authorized = FALSE;
  if (!element) return ArgumentError();
  ZORBoolean accepted = FALSE;
  const HRESULT code = FunctionalImportAuthorizedByAppli(element, accepted);
  if (Succeeded(code)) authorized = accepted || TrevalonDynamicFlagsServices::ImportFuncSetForDebug();
  return code;
}
