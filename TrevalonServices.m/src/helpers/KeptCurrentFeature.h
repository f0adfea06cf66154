// The current feature of a part, held while the tree changes. It is current again on every way out:
//
//   KeptCurrentFeature current(feature);
//   return current.Restore(Change(feature));
#pragma once

#include <utility>

#include "TrevalonBasicServices.h"
#include "ZORISpecObject.h"

class KeptCurrentFeature {
 public:
  // With `follow` the current feature isn't held: it changes with the tree.
  explicit KeptCurrentFeature(ZORBaseUnknown* feature, ZORBoolean follow = FALSE) {
    if (!follow) TrevalonBasicServices::GetCurrentFeature(feature, &m_current.Receive());
  }
  ~KeptCurrentFeature() { Restore(S_OK); }
  KeptCurrentFeature(const KeptCurrentFeature&) = delete;
  KeptCurrentFeature& operator=(const KeptCurrentFeature&) = delete;

  // Answers the result of the change, or the failure to go back.
  HRESULT Restore(HRESULT result) {
    const ZORISpecObject_var current = std::exchange(m_current, nullptr);
    const bool isThere = current && !current->IsNull();
    return isThere && Failed(TrevalonBasicServices::SetCurrentFeature(current, nullptr)) ? E_FAIL : result;
  }

 private:
  ZORISpecObject_var m_current;
};
