// Finds the startup of a type in a feature catalog: the feature from which others of the type are made.
#pragma once

#include "ZORISpecObject.h"

class ZOROsmSUHandler {
 public:
  // The client id isn't used.
  ZOROsmSUHandler(const ZORUnicodeString& startup, const ZORUnicodeString& clientId,
                  const ZORUnicodeString& catalog);

  // Returns the same object each time. E_ACCESSDENIED: the catalog can't be loaded; E_FAIL: the startup isn't
  // in it.
  HRESULT RetrieveSU(ZORISpecObject_var& startup);

 private:
  ZORUnicodeString m_startup;
  ZORUnicodeString m_catalog;
};
