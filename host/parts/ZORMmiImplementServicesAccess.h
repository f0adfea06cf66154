// Gives the object that tells the kinds of tools apart: see ZORIMmiSetServices.h.
#pragma once

#include "HResult.h"

class ZORIMmiSetServices;

class ZORMmiImplementServicesAccess {
 public:
  static HRESULT CreateMmiSetServices(ZORIMmiSetServices*& services);
};
