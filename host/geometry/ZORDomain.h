// Lump or sheet of a body, which it belongs to.
#pragma once

#include "HResult.h"

class ZORBody;

class ZORDomain {
 public:
  // Called on each domain before its body is duplicated.
  HRESULT PrepareDuplication(ZORBody* body);
};
