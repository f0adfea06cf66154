/*
 * Loads the catalog, looks up the type by its name and returns the startup of that type; `startup`
 * is null whenever the result isn't S_OK.
 */
#include "ZOROsmSUHandler.h"

#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"

ZOROsmSUHandler::ZOROsmSUHandler(const ZORUnicodeString& startup, const ZORUnicodeString&,
                                 const ZORUnicodeString& catalog)
    : m_startup(startup), m_catalog(catalog) {}

HRESULT ZOROsmSUHandler::RetrieveSU(ZORISpecObject_var& startup) {
  startup = nullptr;
  ZORUnicodeString reason;
  if (Failed(ZORFeatureCatalog::Load(m_catalog.GetText(), reason))) return E_ACCESSDENIED;
  const ZORFeatureType* const type = ZORFeatureCatalog::FindType(m_startup.GetText());
  // FindType gets only the name, so a type that another catalog defines under this name has to be
  // refused here.
  if (!type || type->GetCatalog() != m_catalog.GetText()) return E_FAIL;
  startup = ZORISpecObject_var(ZORFeatureCatalog::FindStartup(*type));
  return startup ? S_OK : E_FAIL;
}
