// Asks the master of an import: another import, which an application has set. The master may keep the import
// from taking over changes of its source. If the import must be upgraded first, the master may refuse the
// upgrade alone. The master is called again to do its own part: after the upgrade, and when the import has
// taken over the changes. The interface of a master is named after the imports that it leads, its slaves.
#pragma once

#include "TrevalonImportAttributesServices.h"
#include "ZORIFmSlaveImportMngt.h"

// Calls `ask` with the master of the import. Answers S_OK when there is no master, or when the master answers
// E_NOTIMPL.
template <class Ask>
HRESULT AskMaster(ZORBaseUnknown* import, const Ask& ask) {
  ZORIFmSlaveImportMngt_var master;
  if (Failed(TrevalonImportAttributesServices::GetMasterImport(import, &master.Receive()))) return E_FAIL;
  if (!master) return S_OK;
  const HRESULT answered = ask(*master);
  if (answered == E_NOTIMPL) return S_OK;
  return Failed(answered) ? E_FAIL : answered;
}

// Calls `ask` with the master of the import, to get an answer with yes or no. `answer` is yes when there is
// no master, or when the master answers E_NOTIMPL.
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
