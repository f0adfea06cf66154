/*
 * Answers requests to create, synchronize and upgrade technological results without creating,
 * comparing or changing anything: apart from GetDiezele, the methods just test their pointers and
 * return fixed answers. Creating and synchronizing report success, and upgrading reports
 * E_NOTIMPL.
 */
#include "ZOREFmImportTRMngtAdpt.h"

#include "ArgumentError.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORICFS.h"
#include "ZORISpecObject.h"

HRESULT ZOREFmImportTRMngtAdpt::CreateTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                             ZORMathTransformation*, ZORBoolean) {
  return source && sourceCFS && targetCFS ? S_OK : ArgumentError();
}

HRESULT ZOREFmImportTRMngtAdpt::SynchronizeTRData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                  ZORICFS* targetCFS, ZORMathTransformation*, int) {
  return source && sourceCFS && targetCFS ? S_OK : ArgumentError();
}

HRESULT ZOREFmImportTRMngtAdpt::IsSynchronizedTRData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                     ZORICFS* targetCFS, ZORBoolean& synchronized) {
  // Set before the test, so that after an argument error the caller reads FALSE and no leftover
  // value.
  synchronized = FALSE;
  if (!source || !sourceCFS || !targetCFS) return ArgumentError();
  synchronized = TRUE;
  return S_OK;
}

HRESULT ZOREFmImportTRMngtAdpt::IsTRDataUpgradable(ZORISpecObject* source, ZORICFS*, ZORICFS* targetCFS,
                                                   ZORBoolean& upgradable) {
  // Unlike the methods above, this one and UpgradeTRData ignore the source CFS: a null one still
  // gives E_NOTIMPL.
  upgradable = FALSE;
  return source && targetCFS ? E_NOTIMPL : ArgumentError();
}

HRESULT ZOREFmImportTRMngtAdpt::UpgradeTRData(ZORISpecObject* source, ZORICFS*, ZORICFS* targetCFS,
                                              ZORBoolean, ZORBoolean& upgraded) {
  upgraded = FALSE;
  return source && targetCFS ? E_NOTIMPL : ArgumentError();
}

int ZOREFmImportTRMngtAdpt::GetDiezele() {
  // An object that doesn't offer ZORISpecObject gets 0.
  const ZORISpecObject_var feature(this);
  return feature ? static_cast<int>(ZORGetUniqueIdentifier(feature)) : 0;
}
