#include "ZOREFmSlaveImportMngtAdpt.h"

#include "ArgumentError.h"
#include "TrevalonImportAttributesServices.h"
#include "ZORISpecObject.h"

namespace {

HRESULT AnswerNotImplemented(const ZORISpecObject* slave, const ZORISpecObject* source,
                             const ZORICFS* sourceCFS, const ZORICFS* targetCFS) {
  return slave && source && sourceCFS && targetCFS ? E_NOTIMPL : ArgumentError();
}

}  // namespace

HRESULT ZOREFmSlaveImportMngtAdpt::SetMasterOnSlaveImport(ZORISpecObject* slave) {
  if (!slave) return ArgumentError();
  const ZORIFmSlaveImportMngt_var master(this);
  return master ? TrevalonImportAttributesServices::SetMasterImport(slave, master) : E_FAIL;
}

HRESULT ZOREFmSlaveImportMngtAdpt::SynchronizeMasterImport(ZORISpecObject* slave, ZORISpecObject*, ZORICFS*,
                                                           ZORICFS*, int) {
  return slave ? E_NOTIMPL : ArgumentError();
}
HRESULT ZOREFmSlaveImportMngtAdpt::IsSynchronizableMasterImport(ZORISpecObject* slave, ZORISpecObject* source,
                                                                ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                                ZORBoolean& synchronizable) {
  synchronizable = FALSE;
  return AnswerNotImplemented(slave, source, sourceCFS, targetCFS);
}
HRESULT ZOREFmSlaveImportMngtAdpt::IsUpgradableMasterImport(ZORISpecObject* slave, ZORISpecObject* source,
                                                            ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                            ZORBoolean& upgradable) {
  upgradable = FALSE;
  return AnswerNotImplemented(slave, source, sourceCFS, targetCFS);
}
HRESULT ZOREFmSlaveImportMngtAdpt::UpgradeMasterImport(ZORISpecObject* slave, ZORISpecObject* source,
                                                       ZORICFS* sourceCFS, ZORICFS* targetCFS) {
  return AnswerNotImplemented(slave, source, sourceCFS, targetCFS);
}
