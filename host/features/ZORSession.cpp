#include "ZORSession.h"

ZORSession::ZORSession() : ZORImplementation(fct_FindMetaObject("ZORSession")) {}

// The session is never deleted: its managers may still be asked while the process ends.
ZORSession* ZORSession::GetPtrSession() {
  static ZORSession* const session = new ZORSession;
  return session;
}
