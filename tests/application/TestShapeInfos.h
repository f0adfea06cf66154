// Combining shapes that tests have of their own: version 1 of a type in the catalog of the test. Their bodies
// take specifications that were made for any type. They have the operands of ThinPrtCFS, unless the test
// tells more.
#pragma once

#include "ZORECFSInfosThinPrtCFS.h"

class TestShapeInfos : public ZORECFSInfosThinPrtCFS {
 public:
  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = GetCatalog();
    version = 1;
    return S_OK;
  }
  HRESULT IsCompatibleCFSType(const ZORUnicodeString&, const ZORUnicodeString&, const ZORUnicodeString&,
                              const ZORUnicodeString&, ZORBoolean& compatible) const override {
    compatible = TRUE;
    return S_OK;
  }

 protected:
  virtual const char* GetCatalog() const = 0;
};
