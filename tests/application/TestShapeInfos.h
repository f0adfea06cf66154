// Tells about a type of combining shape that a test has of its own. Unless the derived class tells otherwise,
// the type has one version, and the operands of ThinPrtCFS. Its bodies also take specifications that were
// made for other types.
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
