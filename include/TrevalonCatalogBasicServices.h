// Finds startups, the prototypes that features are made from, in feature catalogs. The file name of a catalog
// contains ".feat" or ".ZORfct". For ".ZORfct", the client id names the application that the catalog comes
// from.
#pragma once

#include "ZORLists.h"

class ZORIContainer;

class TrevalonCatalogBasicServices {
 public:
  // With `reportErrors`, a catalog that can't be opened and a missing startup are told by numbered errors.
  static HRESULT FindStartup(ZORIContainer* container, const ZORUnicodeString& catalog,
                             const ZORUnicodeString& startupName, const ZORUnicodeString& clientId,
                             ZORISpecObject** startup, ZORBoolean reportErrors);
  // The catalog that the feature's type comes from.
  static HRESULT GetSpecCatalogName(ZORBaseUnknown* feature, const ZORUnicodeString& clientId,
                                    ZORUnicodeString& catalog);
  static HRESULT GetStartupName(ZORBaseUnknown* feature, ZORUnicodeString& name);

 private:
  static ZORBoolean IsExternalClientCatalog(const ZORUnicodeString& catalog);
  static ZORBoolean IsInternalQXCatalog(const ZORUnicodeString& catalog);
};
