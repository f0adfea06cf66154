/*
 * Copies input errors; for a null target Clone answers E_FAIL and ManageInfoError does nothing.
 */
#include "ZORMbiInputError.h"

HRESULT ZORMbiInputError::Clone(ZORMbiInputError** copy) {
  if (!copy) return E_FAIL;
  *copy = static_cast<ZORMbiInputError*>(CloneSelf());
  return S_OK;
}

void ZORMbiInputError::ManageInfoError(ZORMbiInputError* copy) {
  if (copy && copy != this) copy->CopyInformation(*this);
}
