// Gives the service objects for changes of the tree.
#pragma once

#include "HResult.h"

class ZORIMmiInsertionOperation;

class ZORMmiServicesAccess {
 public:
  // Makes the object that encloses one insertion; each needs a new one.
  static HRESULT CreateMmiInsertionOperation(ZORIMmiInsertionOperation*& operation);
};
