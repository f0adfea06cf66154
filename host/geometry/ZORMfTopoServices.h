// Services on bodies as a whole.
#pragma once

#include "ZORGeometryLists.h"

class ZORMfTopoServices {
 public:
  // Makes a copy of the body, in the same factory. The faces of the copy keep their names.
  static HRESULT CopyBody(ZORBody* source, ZORBody_var& copy);
};
