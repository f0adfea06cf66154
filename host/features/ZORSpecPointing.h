// A reference to a feature or to one of its attributes: tells in which attribute of which feature the
// reference stands.
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

class ZORSpecPointing {
 public:
  ZORSpecPointing(ZORISpecAttrAccess* access, ZORISpecAttrKey* key) : m_access(access), m_key(key) {}

  HRESULT GetAccess(ZORISpecAttrAccess*& access) {
    ZORISpecAttrAccess_var copy = m_access;
    return HandOut(copy, access);
  }
  HRESULT GetKey(ZORISpecAttrKey*& key) {
    ZORISpecAttrKey_var copy = m_key;
    return HandOut(copy, key);
  }

 private:
  ZORISpecAttrAccess_var m_access;
  ZORISpecAttrKey_var m_key;
};

using ZORListPtrZORSpecPointing = ZORListPtr<ZORSpecPointing>;
