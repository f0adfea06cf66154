// A master import, through which other imports follow their sources. By default it is only stored on these as
// their master, and does nothing for them. Applications derive from it, and register their class for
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
