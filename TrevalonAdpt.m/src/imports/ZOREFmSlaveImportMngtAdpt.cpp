#include "ZOREFmSlaveImportMngtAdpt.h"

#include "ArgumentError.h"
#include "TrevalonImportAttributesServices.h"
#include "ZORISpecObject.h"

using Adapter = ZOREFmSlaveImportMngtAdpt;

namespace {

HRESULT LeaveOpen(const ZORISpecObject* slave, const ZORISpecObject* source, const ZORICFS* sourceCFS,
                  const ZORICFS* targetCFS) {
  return slave && source && sourceCFS && targetCFS ? E_NOTIMPL : ArgumentError();
}

}  // namespace

HRESULT Adapter::SetMasterOnSlaveImport(ZORISpecObject* slave) {
  if (!slave) return ArgumentError();
  const ZORIFmSlaveImportMngt_var master(this);
  return master ? TrevalonImportAttributesServices::SetMasterImport(slave, master) : E_FAIL;
}

HRESULT Adapter::SynchronizeMasterImport(ZORISpecObject* slave, ZORISpecObject*, ZORICFS*, ZORICFS*, int) {
  return slave ? E_NOTIMPL : ArgumentError();
}
HRESULT Adapter::IsSynchronizableMasterImport(ZORISpecObject* slave, ZORISpecObject* source,
                                              ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                              ZORBoolean& synchronizable) {
  synchronizable = FALSE;
  return LeaveOpen(slave, source, sourceCFS, targetCFS);
}
HRESULT Adapter::IsUpgradableMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                          ZORICFS* targetCFS, ZORBoolean& upgradable) {
  upgradable = FALSE;
  return LeaveOpen(slave, source, sourceCFS, targetCFS);
}
HRESULT Adapter::UpgradeMasterImport(ZORISpecObject* slave, ZORISpecObject* source, ZORICFS* sourceCFS,
                                     ZORICFS* targetCFS) {
  return LeaveOpen(slave, source, sourceCFS, targetCFS);
}
