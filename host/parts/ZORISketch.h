// A sketch on a plane. Most callers only ask whether a feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIBRepAccess;

class ZORISketch : public ZORInterface<ZORISketch> {
 public:
  // Puts the sketch on a selected face. The library always passes 0 and -1 for the two numbers.
  virtual HRESULT SetSupport(ZORIBRepAccess* support, int first, int second) = 0;
  // Gives the place of the sketch in the part: its origin and its two directions.
  virtual HRESULT GetAbsoluteAxisData(double origin[3], double first[3], double second[3]) = 0;
  // Moves the sketch, with its geometry, to this origin and these directions.
  virtual HRESULT SetAbsoluteAxisData(const double origin[3], const double first[3],
                                      const double second[3]) = 0;
};

using ZORISketch_var = ZORHandle<ZORISketch>;
