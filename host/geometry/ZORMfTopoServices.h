// Services on bodies as a whole.
#pragma once

#include "ZORGeometryLists.h"

class ZORMfTopoServices {
 public:
  // Copy in the source's factory. Its faces keep their names.
  static HRESULT CopyBody(ZORBody* source, ZORBody_var& copy);
};
