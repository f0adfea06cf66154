// By default, a functional import takes over no technological results. Applications that want them derive a
// class from this one, register it for ZORIFmImportTRMngt on import types, and set the switch FM_IMPORT_TR.
#pragma once

#include "ZORIFmImportTRMngt.h"

class ZOREFmImportTRMngtAdpt : public ZORIFmImportTRMngt {
 public:
  HRESULT CreateTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                       ZORMathTransformation* transformation, ZORBoolean sourceActivated) override;
  HRESULT SynchronizeTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                            ZORMathTransformation* transformation, int flags) override;
  HRESULT IsSynchronizedTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                               ZORBoolean& synchronized) override;
  HRESULT IsTRDataUpgradable(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                             ZORBoolean& upgradable) override;
  HRESULT UpgradeTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean flag,
                        ZORBoolean& upgraded) override;

  // The number under which the document knows the import.
  int GetDiezele();
};
