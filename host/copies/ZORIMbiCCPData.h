// What a feature remembers between copy and paste: the path to its source, the path to its target, and one
// more feature, called root, with a name for it. Libraries keep the source of an import as root. Each `Raz`
// function clears one of the three, which may be empty already.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORPathElement;

class ZORIMbiCCPData : public ZORInterface<ZORIMbiCCPData> {
 public:
  // The path is null when none is set.
  virtual HRESULT GetSourcePath(ZORPathElement*& path) = 0;
  virtual HRESULT SetSourcePath(ZORPathElement* path) = 0;
  virtual HRESULT RazSourcePath() = 0;
  virtual HRESULT GetTargetPath(ZORPathElement*& path) = 0;
  virtual HRESULT SetTargetPath(ZORPathElement* path) = 0;
  virtual HRESULT RazTargetPath() = 0;
  // The root feature and its name. The name is a new object, which the caller deletes. Both are null when no
  // root is set.
  virtual HRESULT GetRootFeature(ZORBaseUnknown*& root, ZORUnicodeString*& name) = 0;
  // The root feature, if it was stored under this name; else null.
  virtual HRESULT GetRootFeature(const ZORUnicodeString& name, ZORBaseUnknown*& root) = 0;
  virtual HRESULT SetRootFeature(ZORBaseUnknown* root, ZORUnicodeString* name) = 0;
  virtual HRESULT RazRootFeature() = 0;
};

using ZORIMbiCCPData_var = ZORHandle<ZORIMbiCCPData>;
