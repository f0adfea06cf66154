// Operations that others already call, but that are built right now.
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonImportServices::RetrieveAllSourceAndTargetFRTCs(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                                ZORListValZORBaseUnknown_var&,
                                                                ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SynchronizeAllImportFRTC(ZORBaseUnknown*, ZORBaseUnknown*,
                                                         ZORSoftwareConfiguration*, ZORFmIsImportData&,
                                                         ZORFmIsTransformationsData&, unsigned int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::GetFRTCResultInfosKey(ZORBaseUnknown*, ZORBaseUnknown*, ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SetFRTCResultInfos(ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::RazFRTCResultInfos(ZORBaseUnknown*, ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::IsResultSynchronized(ZORBaseUnknown*, ZORBoolean&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::SynchronizeResult(ZORBaseUnknown*, ZORBoolean, ZORError*&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportServices::Synchronize(ZORBaseUnknown*, ZORBoolean) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::SynchronizeMonoPartImport(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportServices::SynchronizeStatus(ZORBaseUnknown*, int&) { return E_NOTIMPL; }
HRESULT TrevalonImportUpdateServices::HasSynchroAtUpdate(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonImportUpdateServices::GetImportForcePartToNotUpToDateStatus(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                            ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUpdateServices::TouchAllContributions(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportUpdateServices::WhenUpdateStatusChange(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportUpdateServices::ManageImportBeforeProceduralUpdateIfNecessary(ZORBaseUnknown*,
                                                                                    ZORError** error) {
  if (error) *error = nullptr;
  return E_NOTIMPL;
}
HRESULT TrevalonImportUpdateServices::ManageAllInternnalElementBeforeProceduralUpdate(ZORBaseUnknown*,
                                                                                      ZORError** error) {
  if (error) *error = nullptr;
  return E_NOTIMPL;
}
