// Tells how the tree marks a link that doesn't reach its source.
#pragma once

#include "ZORIExternalLink.h"

class ZORExternalLinkObject {
 public:
  explicit ZORExternalLinkObject(ZORIExternalLink* link) : m_link(link) {}
  // Tells the name of the icon mask; empty for a sound link. A source that is gone has one mask. A source
  // whose document isn't open has another, even if a different document stands in for it.
  HRESULT GetAssociatedMask(ZORUnicodeString& mask);

 private:
  ZORIExternalLink_var m_link;
};
