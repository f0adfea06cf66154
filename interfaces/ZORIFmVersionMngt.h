// The version of a combining shape. An import remembers the version that the combining shape of its source
// had.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmVersionMngt : public ZORInterface<ZORIFmVersionMngt> {
 public:
  // Reads the version: 0 with S_FALSE when none was written, E_FAIL when the type has no attribute for it.
  virtual HRESULT GetVersion(int& version) const = 0;
  virtual HRESULT SetVersion(int version) = 0;
  // Reads the information key, a text that some types use beside the number of the version. By default it is
  // empty with E_NOTIMPL, which callers accept.
  virtual HRESULT GetInformationKey(ZORUnicodeString& key) = 0;
  virtual HRESULT SetInformationKey(const ZORUnicodeString& key) = 0;
  // Gives the key of the attribute that holds the version, or null. The caller doesn't release the key.
  virtual ZORISpecAttrKey* GetVersionStaticAttrKey() const = 0;
};
using ZORIFmVersionMngt_var = ZORHandle<ZORIFmVersionMngt>;
