// A master import. It can keep another import, its slave, from taking over changes of the slave's source.
// When the slave also needs an upgrade, the master is asked about that separately, and may refuse it alone.
// After the upgrade, and after the changes, the master does its own part. Applications implement this
// interface.
#pragma once

#include "ZORInterface.h"

class ZORICFS;
class ZORISpecObject;

class ZORIFmSlaveImportMngt : public ZORInterface<ZORIFmSlaveImportMngt> {
 public:
  // Makes this import the master of the slave, in place of any other.
  virtual HRESULT SetMasterOnSlaveImport(ZORISpecObject* slave) = 0;
  // Called when the slave is brought in line with its source. E_NOTIMPL means that the master has nothing to
  // do.
  virtual HRESULT SynchronizeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                          ZORICFS* targetCFS, int force) = 0;
  // This question and the next one ask whether the master agrees. E_NOTIMPL means yes.
  virtual HRESULT IsSynchronizableMasterImport(ZORISpecObject* slave, ZORISpecObject* source,
                                               ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                               ZORBoolean& synchronizable) = 0;
  virtual HRESULT IsUpgradableMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                           ZORICFS* targetCFS, ZORBoolean& upgradable) = 0;
  virtual HRESULT UpgradeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                      ZORICFS* targetCFS) = 0;
};

using ZORIFmSlaveImportMngt_var = ZORHandle<ZORIFmSlaveImportMngt>;
