// Remembers the current feature of a part while the tree changes, and makes it current again on every way
// out:
//
//   KeptCurrentFeature current(feature);
//   return current.Restore(Change(feature));
#pragma once

#include <utility>

#include "TrevalonBasicServices.h"
#include "ZORISpecObject.h"

class KeptCurrentFeature {
 public:
  // With `follow`, no feature is remembered: the current feature stays what the change has made it.
  explicit KeptCurrentFeature(ZORBaseUnknown* feature, ZORBoolean follow = FALSE) {
    if (!follow) TrevalonBasicServices::GetCurrentFeature(feature, &m_current.Receive());
  }
  ~KeptCurrentFeature() { Restore(S_OK); }
  KeptCurrentFeature(const KeptCurrentFeature&) = delete;
  KeptCurrentFeature& operator=(const KeptCurrentFeature&) = delete;

  // Makes the remembered feature current. Answers `result`, the code of the change, or E_FAIL when
  // SetCurrentFeature fails.
  HRESULT Restore(HRESULT result) {
    const ZORISpecObject_var current = std::exchange(m_current, nullptr);
    const bool isThere = current && !current->IsNull();
    return isThere && Failed(TrevalonBasicServices::SetCurrentFeature(current, nullptr)) ? E_FAIL : result;
  }

 private:
  ZORISpecObject_var m_current;
};
