// Compares two bodies. The caller makes this object, calls Run, asks for the difference, and deletes the
// object.
#pragma once

#include "ZORGeometryLists.h"

class ZORBodiesMapping {
 public:
  ZORBodiesMapping(ZORBody* first, ZORBody* second);
  ~ZORBodiesMapping();

  // Multiplies the tolerance by a factor from 1 to 100.
  void SetMultiplyingFactor(double factor) { m_factor = factor; }
  void Run();
  // 0 when every face of each body lies on a face of the other, or both bodies are empty. Else 1, also before
  // Run. `mode` isn't read.
  int GetDifference(int mode) const;

 private:
  ZORBody_var m_first;
  ZORBody_var m_second;
  double m_factor = 1;
  int m_difference = 1;
};

ZORBodiesMapping* CreateBodiesMapping(ZORBody* body2, ZORBody* body1, int option);
