/*
 * Answers what a host asks about an import by following the external link of its feature. One
 * lookup finds the source, and most other answers are derived from it. Nothing is kept between
 * calls, so each answer reflects the link as it is now.
 */
#include "ZORMfGeometricalElementImport.h"

#include "ZORFeatureContainer.h"
#include "ZORIBreak.h"
#include "ZORIExternalLink.h"
#include "ZORISpecObject.h"

// Null when the feature offers no external link or the link yields no source.
ZORISpecObject_var ZORMfGeometricalElementImport::FindSource(bool load) const {
  const ZORIExternalLink_var link(Feature());
  ZORBaseUnknown_var source;
  if (link) link->GetPointedElement(source.Receive(), load);
  return source;
}

ZORISpecObject_var ZORMfGeometricalElementImport::ImportedFrom() { return FindSource(false); }
// Called for the loading alone; the source found is dropped.
void ZORMfGeometricalElementImport::ForceLoad() { FindSource(true); }

HRESULT ZORMfGeometricalElementImport::BreakLink() {
  const ZORIBreak_var link(Feature());
  return link ? link->Break() : E_FAIL;
}

// A source that isn't found without loading counts as not internal.
int ZORMfGeometricalElementImport::IsInternal() {
  const ZORFeature* const source = ZORFeature::Behind(ImportedFrom());
  return source && Feature() && source->GetContainer() == Feature()->GetContainer() ? 1 : 0;
}

HRESULT ZORMfGeometricalElementImport::GetBRepAttributeStatus(int* status) {
  if (!status) return E_INVALIDARG;
  *status = 1;
  return S_OK;
}

HRESULT ZORMfGeometricalElementImport::GetReferenceName(ZORUnicodeString& name) {
  name = "";
  return E_FAIL;
}

HRESULT ZORMfGeometricalElementImport::IsAssociatedWithPublication(ZORBoolean& published) {
  published = FALSE;
  return S_OK;
}
