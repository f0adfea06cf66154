#include "ZORMfTopoServices.h"

#include "ZORBody.h"

HRESULT ZORMfTopoServices::CopyBody(ZORBody* source, ZORBody_var& copy) {
  copy = nullptr;
  if (!source) return E_INVALIDARG;
  if (!source->GetShape()) return E_FAIL;
  copy = ZORBody_var::Adopt(new ZORBody(source->GetFactory(), source->GetShape()));
  return S_OK;
}
