// Gives the service objects for changes of the tree.
#pragma once

#include "HResult.h"

class ZORIMmiInsertionOperation;

class ZORMmiServicesAccess {
 public:
  // Makes an object that the caller starts before an insertion into the tree, and ends after it.
  static HRESULT CreateMmiInsertionOperation(ZORIMmiInsertionOperation*& operation);
};
