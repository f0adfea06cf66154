/*
 * Wraps an element in a new link; without an element, the link is null and the call fails.
 */
#pragma once

#include "ZORMmrGenericLink.h"

class ZORMmrGenericSpecFactory {
 public:
  static HRESULT CreateLinkFromPointedObject(const ZORBaseUnknown_var& element, ZORMmrGenericLink*& link) {
    link = element ? new ZORMmrGenericLink(element) : nullptr;
    return link ? S_OK : E_FAIL;
  }
};
