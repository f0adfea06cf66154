/*
 * Copies update errors, either into a new object or into one that exists already.
 */
#include "ZORMbiErrUpdate.h"

HRESULT ZORMbiErrUpdate::Clone(ZORMbiErrUpdate** copy) {
  if (!copy) return E_FAIL;
  *copy = static_cast<ZORMbiErrUpdate*>(CloneSelf());
  return S_OK;
}

void ZORMbiErrUpdate::ManageInfoError(ZORMbiErrUpdate* copy) {
  // Without this test, an error could be merged into itself.
  if (!copy || copy == this) return;
  copy->CopyInformation(*this);
  copy->Merge(*this);
}
