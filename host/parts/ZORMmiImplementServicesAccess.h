// Gives the service objects of the part modeler.
#pragma once

#include "HResult.h"

class ZORIMmiSetServices;

class ZORMmiImplementServicesAccess {
 public:
  static HRESULT CreateMmiSetServices(ZORIMmiSetServices*& services);
};
