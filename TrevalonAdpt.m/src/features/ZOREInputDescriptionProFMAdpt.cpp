/*
 * Offers no final input description; a valid output pointer is set to null.
 */
#include "ZOREInputDescriptionProFMAdpt.h"

#include "ArgumentError.h"

HRESULT ZOREInputDescriptionProFMAdpt::GetFinalInputDescription(ZORIInputDescription** description) const {
  if (!description) return ArgumentError();
  *description = nullptr;
  return E_NOTIMPL;
}
