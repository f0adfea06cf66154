#include "ZORECFSReferenceAdpt.h"

#include "ZORICFS.h"
#include "ZORISpecObject.h"

HRESULT ZORECFSReferenceAdpt::Instanciate(ZORICFS** cfs, const ZORIContainer_var& container,
                                          const ZORUnicodeString& name) {
  if (!cfs) return E_FAIL;
  *cfs = nullptr;
  const ZORISpecObject_var reference(this);
  if (!reference) return E_FAIL;
  ZORIContainer_var target = container;
  if (!target) reference->GetFeatContainer(target.Receive());
  ZORICFS_var made(ZORISpecObject_var::Adopt(reference->Instanciate(name, target, FALSE)));
  return made ? HandOut(made, cfs) : E_FAIL;
}
