// A master import: other imports, its slaves, are brought in line with their sources and upgraded through it.
// Applications implement it.
#pragma once

#include "ZORInterface.h"

class ZORICFS;
class ZORISpecObject;

class ZORIFmSlaveImportMngt : public ZORInterface<ZORIFmSlaveImportMngt> {
 public:
  // Makes this import the master of the slave, in place of any other.
  virtual HRESULT SetMasterOnSlaveImport(ZORISpecObject* slave) = 0;
  // Called when the slave is brought in line with its source. E_NOTIMPL, here and below, means that the
  // master has nothing to do.
  virtual HRESULT SynchronizeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                          ZORICFS* targetCFS, int force) = 0;
  virtual HRESULT IsSynchronizableMasterImport(ZORISpecObject* slave, ZORISpecObject* source,
                                               ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                               ZORBoolean& synchronizable) = 0;
  virtual HRESULT IsUpgradableMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                           ZORICFS* targetCFS, ZORBoolean& upgradable) = 0;
  virtual HRESULT UpgradeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                      ZORICFS* targetCFS) = 0;
};

using ZORIFmSlaveImportMngt_var = ZORHandle<ZORIFmSlaveImportMngt>;
