// Names of features, for the naming mode that keeps them unique.
#pragma once

#include "ZORLists.h"

class ZORMmrRenamingServices {
 public:
  // Makes the name unique: S_FALSE with the new name when it renamed, else S_OK and an empty one.
  static HRESULT CheckAndChangeFeatureName(const ZORISpecObject_var& feature, ZORUnicodeString& newName);
};
