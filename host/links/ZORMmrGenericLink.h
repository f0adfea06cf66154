// Designates an element, for an input of a specification.
#pragma once

#include "ZORKind.h"

class ZORMmrGenericLink : public ZORRootKind<ZORMmrGenericLink> {
 public:
  explicit ZORMmrGenericLink(ZORBaseUnknown* element) : m_element(element) {}

  const ZORBaseUnknown_var& GetElement() const { return m_element; }

 private:
  ZORBaseUnknown_var m_element;
};
using ZORMmrGenericLink_var = ZORHandle<ZORMmrGenericLink>;
