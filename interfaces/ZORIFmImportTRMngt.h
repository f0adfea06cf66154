// Carries technological results over to an import or elementary import. Applications implement it. The
// library calls only the first two operations, and only with the switch FM_IMPORT_TR.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFS;
class ZORMathTransformation;

class ZORIFmImportTRMngt : public ZORInterface<ZORIFmImportTRMngt> {
 public:
  // CreateTRData is called when an import is made, usually also for its elementary imports. SynchronizeTRData
  // is called when the import is brought in line with its source, and only for the import itself. Both may
  // raise.
  virtual HRESULT CreateTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                               ZORMathTransformation* transformation, ZORBoolean sourceActivated) = 0;
  virtual HRESULT SynchronizeTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                    ZORMathTransformation* transformation, int flags) = 0;
  virtual HRESULT IsSynchronizedTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                       ZORBoolean& synchronized) = 0;
  // Tells whether the results can be upgraded. `sourceCFS` may be null.
  virtual HRESULT IsTRDataUpgradable(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                     ZORBoolean& upgradable) = 0;
  virtual HRESULT UpgradeTRData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                ZORBoolean flag, ZORBoolean& upgraded) = 0;
};
using ZORIFmImportTRMngt_var = ZORHandle<ZORIFmImportTRMngt>;
