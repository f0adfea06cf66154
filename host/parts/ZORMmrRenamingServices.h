// Makes the names of features unique. The caller first finds out whether the user wants that: see
// ZORPartElementsNamingMode.h.
#pragma once

#include "ZORLists.h"

class ZORMmrRenamingServices {
 public:
  // Renames the feature when its name is taken: the name then ends with a new number. S_FALSE: the feature
  // was renamed, and `newName` is its new name. S_OK: the feature keeps its name, and `newName` is empty.
  static HRESULT CheckAndChangeFeatureName(const ZORISpecObject_var& feature, ZORUnicodeString& newName);
};
