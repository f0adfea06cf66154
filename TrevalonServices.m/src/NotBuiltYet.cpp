// Operations that others already call, but that aren't built yet: they say so, and find nothing. Whoever
// builds one takes it out here.

#include "TrevalonBRepServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORIElementaryFunctionalSpecification** elementary) {
  *elementary = nullptr;
  return E_NOTIMPL;
}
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
