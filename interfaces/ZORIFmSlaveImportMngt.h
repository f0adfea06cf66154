// An import that others serve: they are brought in line, and upgraded, through it. Applications implement it.
#pragma once

#include "ZORInterface.h"

class ZORICFS;
class ZORISpecObject;

class ZORIFmSlaveImportMngt : public ZORInterface<ZORIFmSlaveImportMngt> {
 public:
  // Makes this one the master of the slave, in place of another.
  virtual HRESULT SetMasterOnSlaveImport(ZORISpecObject* slave) = 0;
  // E_NOTIMPL, here and below, means that the master has no part in it.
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
