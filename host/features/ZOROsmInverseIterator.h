// Walks through the attributes that follow a given attribute by a link, as they were when the walk began.
// Links from the clipboard to a document don't count.
#pragma once

#include <vector>

#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ZOROsmInverseIterator {
 public:
  ZOROsmInverseIterator(ZORISpecObject* feature, ZORISpecAttrKey* key);

  ZORBoolean IsAtEnd() { return m_next >= m_links.size(); }
  void Next() { ++m_next; }
  HRESULT GetPointing(ZORBaseUnknown*& feature, ZORISpecAttrKey*& key);

 private:
  struct Link {
    ZORBaseUnknown_var feature;
    ZORISpecAttrKey_var key;
  };
  std::vector<Link> m_links;
  std::size_t m_next = 0;
};
