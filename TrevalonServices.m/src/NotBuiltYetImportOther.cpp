// Operations that others already call, but that are built right now.
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonImportTRServices.h"
#include "TrevalonImportUserDataServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonImportUserDataServices::CreateImportUserData(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                             ZORBaseUnknown*, ZORBaseUnknown*,
                                                             ZORBaseUnknown*, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::CreateImportUserData(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                             ZORFmIsImportData&, ZORBoolean,
                                                             ZORFmImportUserDataMngt) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::SynchronizeImportUserData(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                                  ZORBaseUnknown*, ZORBaseUnknown*,
                                                                  ZORBaseUnknown*, unsigned int) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::SynchronizeImportUserData(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                                  ZORFmIsImportData&, unsigned int,
                                                                  ZORFmImportUserDataMngt) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::IsSynchronizedImportUserData(ZORBaseUnknown*,
                                                                     ZORSoftwareConfiguration*,
                                                                     ZORBaseUnknown*, ZORICFS*, ZORICFS*,
                                                                     ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::IsImportDataUpgradable(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                               ZORBaseUnknown*, ZORBaseUnknown*,
                                                               ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::UpgradeImportData(ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                                          ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                          ZORBoolean, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::IsAlgorithmConfigurationUpgradable(ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::UpgradeDataForNewAlgorithmModification(ZORBaseUnknown*, ZORBoolean&,
                                                                               ZORError**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportUserDataServices::ManageUserAlgorithmModificationInBuild(ZORBaseUnknown*,
                                                                               ZORSoftwareConfiguration*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportMoveServices::CalculateFRTCTransfo(const ZORMathTransformation*,
                                                         const ZORMathTransformation*,
                                                         const ZORMathTransformation*,
                                                         ZORMathTransformation**, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportMoveServices::IsMovable(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonImportMoveServices::IsMovableGeom(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonImportMoveServices::IsMoved(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonImportMoveServices::Move(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportMoveServices::MoveGeom(ZORBaseUnknown*, const ZORMathTransformation*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportMoveServices::HasPositionedAxis(ZORBaseUnknown*, ZORBoolean&) { return E_NOTIMPL; }
HRESULT TrevalonImportMoveServices::GetPositionedSet(ZORBaseUnknown*, ZORIBasicTool**) { return E_NOTIMPL; }
HRESULT TrevalonImportMoveServices::GetListOfPositionedAxis(ZORBaseUnknown*, ZORListValZORISpecObject_var&,
                                                            ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportMoveServices::GetPositionedAxisTransfo(ZORBaseUnknown*, ZORMathTransformation**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportTRServices::CreateImportTR(ZORBaseUnknown*, ZORFmIsSelectionImportContext&,
                                                 ZORFmIsImportData&, ZORFmIsTransformationsData&,
                                                 ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportTRServices::SynchronizeImportTR(ZORBaseUnknown*, ZORBaseUnknown*, ZORBaseUnknown*,
                                                      ZORBaseUnknown*, ZORFmIsTransformationsData&,
                                                      unsigned char, const ZORFmIsSourceStatus&) {
  return E_NOTIMPL;
}
