#include "TrevalonCatalogBasicServices.h"

#include "ArgumentError.h"
#include "ReturnNewError.h"
#include "TrevalonNLSBasicServices.h"
#include "ZORIContainer.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZOROsmSUHandler.h"

namespace {

// A search for a startup in a catalog, and how it went.
struct Search {
  ZORUnicodeString catalog;
  ZORUnicodeString startup;
  ZORUnicodeString clientId;
  HRESULT result;

  // Of all failures, only these two have an error that names them.
  bool CatalogIsClosed() const { return result == E_ACCESSDENIED; }
  bool StartupIsMissing() const { return result == E_FAIL; }
};

HRESULT ReturnExternalError(const Search& search) {
  return ReturnNewError(search.CatalogIsClosed()
                            ? &TrevalonErrorObjServices::NewError_0104_InvalidExternalQXCatalog
                            : &TrevalonErrorObjServices::NewError_0106_StartupNotFoundInExternalQXCatalog,
                        search.catalog, search.startup, search.clientId, "");
}

HRESULT ReturnInternalError(const Search& search) {
  return ReturnNewError(search.CatalogIsClosed()
                            ? &TrevalonErrorObjServices::NewError_0105_InvalidInternalQXCatalog
                            : &TrevalonErrorObjServices::NewError_0107_StartupNotFoundInInternalQXCatalog,
                        search.catalog, search.startup, "");
}

ZORISpecObject_var StartupOf(const ZORISpecObject_var& feature) {
  ZORISpecObject_var startup;
  if (feature) feature->GetStartUp(startup.Receive());
  return startup;
}

// Message catalogs are named after the feature catalog: "<base>NLS".
ZORUnicodeString BaseName(const ZORUnicodeString& messageCatalog) {
  const int end = messageCatalog.SearchSubString("NLS");
  return end < 0 ? messageCatalog : messageCatalog.SubString(0, end);
}

bool Contains(const ZORUnicodeString& text, const char* part) { return text.SearchSubString(part) >= 0; }

}  // namespace

HRESULT TrevalonCatalogBasicServices::FindStartup(ZORIContainer* container, const ZORUnicodeString& catalog,
                                                  const ZORUnicodeString& startupName,
                                                  const ZORUnicodeString& clientId, ZORISpecObject** startup,
                                                  ZORBoolean reportErrors) {
  if (!container || !startup) return ArgumentError();
  *startup = nullptr;
  if (catalog.IsEmpty() || startupName.IsEmpty()) return E_FAIL;
  const bool external = IsExternalClientCatalog(catalog);
  // A catalog of unknown kind is reported like one that can't be opened.
  Search search{catalog, startupName, external ? clientId : "", E_ACCESSDENIED};
  if (!external && !IsInternalQXCatalog(catalog)) return reportErrors ? ReturnInternalError(search) : E_FAIL;

  ZORISpecObject_var found;
  search.result = ZOROsmSUHandler(search.startup, search.clientId, search.catalog).RetrieveSU(found);
  if (Succeeded(search.result)) {
    *startup = found.Detach();
    return *startup ? search.result : E_FAIL;
  }
  if (!search.CatalogIsClosed() && !search.StartupIsMissing()) return E_FAIL;
  if (!reportErrors) return search.result;
  return external ? ReturnExternalError(search) : ReturnInternalError(search);
}

HRESULT TrevalonCatalogBasicServices::GetSpecCatalogName(ZORBaseUnknown* feature,
                                                         const ZORUnicodeString& clientId,
                                                         ZORUnicodeString& catalog) {
  ZORUnicodeString startupName;
  catalog = "";
  if (!feature) return ArgumentError();
  if (Failed(GetStartupName(feature, startupName)) || startupName.IsEmpty()) return E_FAIL;

  const ZORISpecObject_var spec(feature);
  ZORIContainer_var container;
  spec->GetFeatContainer(container.Receive());
  ZORUnicodeString messageCatalog;
  if (!container || Failed(TrevalonNLSBasicServices::GetNLSCatalogName(feature, messageCatalog)))
    return E_FAIL;
  const ZORUnicodeString base = BaseName(messageCatalog);
  if (base.IsEmpty()) return E_FAIL;

  const ZORISpecObject_var own = StartupOf(spec);
  // The feature catalog has the same base name as the message catalog, and one of these endings.
  Search searches[] = {{base + ".feat", startupName, clientId, S_OK},
                       {base + ".ZORfct", startupName, clientId, S_OK}};
  for (Search& search : searches) {
    ZORISpecObject_var found;
    search.result = FindStartup(container, search.catalog, startupName, clientId, &found.Receive(), FALSE);
    if (!found || !(found == own)) continue;
    // That the first search has failed is no error.
    if (&search != searches) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    catalog = search.catalog;
    return S_OK;
  }
  for (const Search& search : searches) {
    if (search.CatalogIsClosed() || search.StartupIsMissing()) return ReturnExternalError(search);
  }
  return E_FAIL;
}

HRESULT TrevalonCatalogBasicServices::GetStartupName(ZORBaseUnknown* feature, ZORUnicodeString& name) {
  name = "";
  if (!feature) return ArgumentError();
  const ZORISpecObject_var startup = StartupOf(feature);
  if (!startup) return E_FAIL;
  name = startup->GetName();
  return S_OK;
}

ZORBoolean TrevalonCatalogBasicServices::IsExternalClientCatalog(const ZORUnicodeString& catalog) {
  return Contains(catalog, ".ZORfct");
}

ZORBoolean TrevalonCatalogBasicServices::IsInternalQXCatalog(const ZORUnicodeString& catalog) {
  return Contains(catalog, ".feat");
}
