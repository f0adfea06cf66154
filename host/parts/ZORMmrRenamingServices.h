// Names of features, for the naming mode that keeps them unique.
#pragma once

#include "ZORLists.h"

class ZORMmrRenamingServices {
 public:
  // Makes sure that no other feature shows the same name. S_FALSE: the feature was renamed, and `newName`
  // tells how. S_OK: its name was unique, and `newName` is empty.
  static HRESULT CheckAndChangeFeatureName(const ZORISpecObject_var& feature, ZORUnicodeString& newName);
};
