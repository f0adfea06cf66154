// Which of several selections a caller wants.
#pragma once

enum ZORMbiSelectObject : int {
  ZORMbiSelectObject_All = 0,
  ZORMbiSelectObject_DropEqualLabels = 1,  // only one selection for each label
};
