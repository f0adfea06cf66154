// One input of a specification: an attribute that points at another feature.
#pragma once

#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMmrGenericLink.h"

class ZORMmrGenericInputLink : public ZORRootKind<ZORMmrGenericInputLink> {
 public:
  ZORMmrGenericInputLink(const ZORISpecAttrAccess_var& holder, const ZORISpecAttrKey_var& key)
      : m_holder(holder), m_key(key) {}

  // Points the input at the element of the link. `flag` isn't read.
  HRESULT SetLink(ZORMmrGenericLink* link, unsigned char /*flag*/) {
    const ZORISpecObject_var feature(link ? link->GetElement() : nullptr);
    return feature ? m_holder->SetSpecObject(m_key, feature) : E_FAIL;
  }

 private:
  ZORISpecAttrAccess_var m_holder;
  ZORISpecAttrKey_var m_key;
};
using ZORMmrGenericInputLink_var = ZORHandle<ZORMmrGenericInputLink>;
