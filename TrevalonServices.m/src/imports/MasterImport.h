// Questions to the import that another one serves, its master.
#pragma once

#include "TrevalonImportAttributesServices.h"
#include "ZORIFmSlaveImportMngt.h"

// S_OK without a master, and when the master answers E_NOTIMPL.
template <class Ask>
HRESULT AskMaster(ZORBaseUnknown* import, const Ask& ask) {
  ZORIFmSlaveImportMngt_var master;
  if (Failed(TrevalonImportAttributesServices::GetMasterImport(import, &master.Receive()))) return E_FAIL;
  if (!master) return S_OK;
  const HRESULT answered = ask(*master);
  if (answered == E_NOTIMPL) return S_OK;
  return Failed(answered) ? E_FAIL : answered;
}

// The same for a yes or no: yes without a master, and when the master answers E_NOTIMPL.
template <class Ask>
HRESULT AskMaster(ZORBaseUnknown* import, ZORBoolean& answer, const Ask& ask) {
  answer = TRUE;
  const HRESULT asked = AskMaster(import, [&](ZORIFmSlaveImportMngt& master) {
    answer = FALSE;
    const HRESULT code = ask(master);
    if (code == E_NOTIMPL) answer = TRUE;
    return code;
  });
  if (Failed(asked)) answer = FALSE;
  return asked;
}
