// A lump of a solid, or a separate piece of a sheet. Its body owns it.
#pragma once

#include "HResult.h"

class ZORBody;

class ZORDomain {
 public:
  // Called on each domain before ZORBody::CreateSmartDuplicator. This host has nothing to prepare.
  HRESULT PrepareDuplication(ZORBody* body);
};
