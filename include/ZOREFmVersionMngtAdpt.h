// Keeps the version of a combining shape in an integer attribute of the feature. Derived classes name the
// attribute.
#pragma once

#include "ZORIFmVersionMngt.h"

class ZOREFmVersionMngtAdpt : public ZORIFmVersionMngt {
 public:
  HRESULT GetVersion(int& version) const override;
  HRESULT SetVersion(int version) override;
  HRESULT GetInformationKey(ZORUnicodeString& key) override;
  HRESULT SetInformationKey(const ZORUnicodeString& key) override;
  ZORISpecAttrKey* GetVersionStaticAttrKey() const override;
};
