// Questions about functional imports, and what the rest of the library does with them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmInputLinkMode.h"

class ZORError;

class TrevalonImportServices {
 public:
  // Whether the element is an import that answers the interface; `linkedOutside`: only one whose link leaves
  // the part. E_FAIL when it can't be told.
  static HRESULT IsImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean linkedOutside,
                          ZORBoolean& answer);
  static HRESULT IsInputLinkMode(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode, ZORBoolean& answer);
  // Whether the applications let the element be imported; `error` tells which refuses.
  static HRESULT FunctionalImportAuthorizedByAppli(ZORBaseUnknown* element, ZORBoolean& authorized,
                                                   ZORError** error = nullptr);

  // The modification whose level each import remembers.
  static GUID GetImportModifIID();
  static int GetMinimumImportModifNumber();

 private:
  static short GetCurrentImportModifLevel();
};
