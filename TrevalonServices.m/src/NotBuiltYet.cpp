// Operations that others already call, but that aren't built yet: they say so, or that there is nothing to do where a
// failure would stop their caller. Whoever builds one takes it out here.
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORISpecObject.h"

// ---- Results and dress-ups that come along with an import, and pasted imports: there is nothing to do.

HRESULT TrevalonImportServices::GetSourceImportInfosForCCPAS(ZORBaseUnknown*, ZORBaseUnknown*,
                                                             ZORFmIsSelectionImportContext&,
                                                             ZORFmIsSourceImportInfos&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::ManageImportForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                     ZORFmIsSourceImportInfos&,
                                                     ZORFmIsSelectionImportContext&, ZORFmIsImportData*&,
                                                     ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::FinalMngtImportForCCPAS(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                        ZORFmIsSelectionImportContext&, ZORFmIsImportData*,
                                                        ZORFmIsTransformationsData&) {
  return E_NOTIMPL;
}

// ---- Imports of earlier generations.

