// Makes an attribute neutral until the end of the block, so that writing to it doesn't mark its feature as
// out of date. Then the attribute has its own quality again, whichever way the block is left.
//
//   const NeutralQuality silent(access, key);
//   return access->SetSpecObject(key, feature);
#pragma once

#include "ZORISpecAttrAccess.h"

class NeutralQuality {
 public:
  NeutralQuality(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key)
      : m_access(access), m_key(key), m_quality(access->GetQuality(key)) {
    if (m_quality != sp_NEUTRAL) m_access->SetQuality(m_key, sp_NEUTRAL);
  }
  ~NeutralQuality() {
    if (m_quality != sp_NEUTRAL) m_access->SetQuality(m_key, m_quality);
  }
  NeutralQuality(const NeutralQuality&) = delete;
  NeutralQuality& operator=(const NeutralQuality&) = delete;

 private:
  ZORISpecAttrAccess_var m_access;
  const ZORISpecAttrKey* m_key;
  ZORAttrInOut m_quality;
};
