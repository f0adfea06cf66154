// Which of several selections a caller wants.
#pragma once

enum ZORMbiSelectObject : int {
  ZORMbiSelectObject_All = 0,
  ZORMbiSelectObject_DropEqualLabels = 1,  // of several faces with the same name, only one
};
