/*
 * Passes listener calls on to the ZORIFmListenerSessionManager of the session, and finds the
 * import that belongs to an object. The forwarding methods differ only in the manager's method
 * that they name. ForwardToManager looks up session and manager anew for each call, so no state is
 * kept here.
 */
#include "TrevalonListenerServices.h"

#include "ArgumentError.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonMMLServices.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmListenerSessionManager.h"
#include "ZORISpecObject.h"
#include "ZORSession.h"

namespace {

using Manager = ZORIFmListenerSessionManager;

// Parameters and Arguments are deduced separately, so an argument only has to convert to the type
// that the manager's method declares. The manager's own result is returned; without a session or a
// manager it is E_FAIL.
template <class... Parameters, class... Arguments>
HRESULT ForwardToManager(HRESULT (Manager::*operation)(Parameters...), Arguments... arguments) {
  ZORSession* session = nullptr;
  if (Failed(TrevalonDocumentServices::GetPtrSession(session))) return E_FAIL;
  const ZORIFmListenerSessionManager_var manager(session);
  return manager ? (manager.Get()->*operation)(arguments...) : E_FAIL;
}

}  // namespace

HRESULT TrevalonListenerServices::InitListener_FMImportLinkListener() {
  return ForwardToManager(&Manager::InitListener_FMImportLinkListener);
}

HRESULT TrevalonListenerServices::ResetListener_FMImportLinkListener() {
  return ForwardToManager(&Manager::ResetListener_FMImportLinkListener);
}

HRESULT TrevalonListenerServices::InitListener_FMPLMComponentRedrawListener() {
  return ForwardToManager(&Manager::InitListener_FMPLMComponentRedrawListener);
}

HRESULT TrevalonListenerServices::ResetListener_FMPLMComponentRedrawListener() {
  return ForwardToManager(&Manager::ResetListener_FMPLMComponentRedrawListener);
}

HRESULT TrevalonListenerServices::RegisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown* object) {
  return ForwardToManager(&Manager::RegisterObject_FMPLMComponentRedrawListener, object);
}

HRESULT TrevalonListenerServices::UnregisterObject_FMPLMComponentRedrawListener(ZORBaseUnknown* object) {
  return ForwardToManager(&Manager::UnregisterObject_FMPLMComponentRedrawListener, object);
}

HRESULT TrevalonListenerServices::GetFunctionalImportFromListenerSpecObject(ZORBaseUnknown* object,
                                                                            ZORISpecObject** import) {
  if (!object || !import) return ArgumentError();
  *import = nullptr;
  ZORBaseUnknown_var found(object);
  // An object that is an import itself is already the answer. For others, GetImportFromLinkMML
  // searches from the link.
  if (!ZORIFmImportMngt_var(object)) {
    const HRESULT code = TrevalonMMLServices::GetImportFromLinkMML(object, &found.Receive());
    // The code is passed on unchanged, so a caller has to check *import as well, which is null
    // here.
    if (!found) return code;
  }
  ZORISpecObject_var feature(found);
  // Other codes of HandOut become E_FAIL, so from here on S_OK is the only success.
  return HandOut(feature, import) == S_OK ? S_OK : E_FAIL;
}
