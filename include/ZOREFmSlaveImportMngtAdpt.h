// A master import, which is asked when other imports, its slaves, are to follow their sources. By default it
// agrees, and does nothing else. Applications derive from it, and register their class for
// ZORIFmSlaveImportMngt on the master.
#pragma once

#include "ZORIFmSlaveImportMngt.h"

class ZOREFmSlaveImportMngtAdpt : public ZORIFmSlaveImportMngt {
 public:
  HRESULT SetMasterOnSlaveImport(ZORISpecObject* slave) override;
  HRESULT SynchronizeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                  ZORICFS* targetCFS, int force) override;
  HRESULT IsSynchronizableMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                       ZORICFS* targetCFS, ZORBoolean& synchronizable) override;
  HRESULT IsUpgradableMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                   ZORICFS* targetCFS, ZORBoolean& upgradable) override;
  HRESULT UpgradeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                              ZORICFS* targetCFS) override;
};
