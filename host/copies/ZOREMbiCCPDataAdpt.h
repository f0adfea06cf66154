// Host base of ZORIMbiCCPData. It keeps the data in memory: they aren't saved, and copies don't get them by
// themselves. Libraries register a class derived from it on their own types.
#pragma once

#include "ZORIMbiCCPData.h"
#include "ZORPathElement.h"

class ZOREMbiCCPDataAdpt : public ZORIMbiCCPData {
 public:
  HRESULT GetSourcePath(ZORPathElement*& path) override { return Tell(m_source, path); }
  HRESULT SetSourcePath(ZORPathElement* path) override { return Set(m_source, path); }
  HRESULT RazSourcePath() override { return Set(m_source, nullptr); }
  HRESULT GetTargetPath(ZORPathElement*& path) override { return Tell(m_target, path); }
  HRESULT SetTargetPath(ZORPathElement* path) override { return Set(m_target, path); }
  HRESULT RazTargetPath() override { return Set(m_target, nullptr); }
  HRESULT GetRootFeature(ZORBaseUnknown*& root, ZORUnicodeString*& name) override;
  HRESULT GetRootFeature(const ZORUnicodeString& name, ZORBaseUnknown*& root) override;
  HRESULT SetRootFeature(ZORBaseUnknown* root, ZORUnicodeString* name) override;
  HRESULT RazRootFeature() override;
  // Drops the data when the feature is deleted: a path that leads through the feature would keep it alive.
  HRESULT ChangeComponentState(ZORComponentState from, ZORComponentState to, void* context) override;

 private:
  static HRESULT Tell(const ZORPathElement_var& held, ZORPathElement*& path) {
    ZORPathElement_var told = held;
    return HandOut(told, path);
  }
  static HRESULT Set(ZORPathElement_var& held, ZORPathElement* path) {
    held = path;
    return S_OK;
  }

  ZORPathElement_var m_source;
  ZORPathElement_var m_target;
  ZORBaseUnknown_var m_root;
  ZORUnicodeString m_rootName;
};
