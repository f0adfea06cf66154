// Gives the service objects for changes of the tree.
#pragma once

#include "HResult.h"

class ZORIMmiInsertionOperation;

class ZORMmiServicesAccess {
 public:
  // New for each insertion.
  static HRESULT CreateMmiInsertionOperation(ZORIMmiInsertionOperation*& operation);
};
