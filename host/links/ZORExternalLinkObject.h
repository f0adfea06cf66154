// Tells how the tree marks a link that doesn't reach its source.
#pragma once

#include "ZORIExternalLink.h"

class ZORExternalLinkObject {
 public:
  explicit ZORExternalLinkObject(ZORIExternalLink* link) : m_link(link) {}
  // The name of the icon mask: one for a source whose document isn't open, even if another one stands in for
  // it, and one for a source that is gone. Empty for a sound link.
  HRESULT GetAssociatedMask(ZORUnicodeString& mask);

 private:
  ZORIExternalLink_var m_link;
};
