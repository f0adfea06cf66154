#include "ZORSession.h"

ZORSession::ZORSession() : ZORImplementation(fct_FindMetaObject("ZORSession")) {}

// It lives as long as the process: managers may still be asked while it ends.
ZORSession* ZORSession::GetPtrSession() {
  static ZORSession* const session = new ZORSession;
  return session;
}
