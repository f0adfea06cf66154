// What a feature remembers between copy and paste: where it came from, where it goes, and a root feature
// under a name. Each can be cleared, also when it is empty.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORPathElement;

class ZORIMbiCCPData : public ZORInterface<ZORIMbiCCPData> {
 public:
  // Null when never set.
  virtual HRESULT GetSourcePath(ZORPathElement*& path) = 0;
  virtual HRESULT SetSourcePath(ZORPathElement* path) = 0;
  virtual HRESULT RazSourcePath() = 0;
  virtual HRESULT GetTargetPath(ZORPathElement*& path) = 0;
  virtual HRESULT SetTargetPath(ZORPathElement* path) = 0;
  virtual HRESULT RazTargetPath() = 0;
  // The name is copied; handed out, it is a new object that the caller deletes.
  virtual HRESULT GetRootFeature(ZORBaseUnknown*& root, ZORUnicodeString*& name) = 0;
  // Null unless it was stored under that name.
  virtual HRESULT GetRootFeature(const ZORUnicodeString& name, ZORBaseUnknown*& root) = 0;
  virtual HRESULT SetRootFeature(ZORBaseUnknown* root, ZORUnicodeString* name) = 0;
  virtual HRESULT RazRootFeature() = 0;
};

using ZORIMbiCCPData_var = ZORHandle<ZORIMbiCCPData>;
