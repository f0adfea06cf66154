// What an import is linked to, as its copy in the clipboard remembers it: the element, and the instances of
// an assembly that its source and it stand in. It is found again after any of them was closed.
#pragma once

#include "ZORHandle.h"

struct CopiedLink {
  // Refused when nobody could tell later what the import follows.
  static HRESULT Keep(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // From a copy that was pasted, which forgets it. What it follows is opened.
  static CopiedLink Take(ZORBaseUnknown* pasted);
  // Whether the pasted import is still to get its link.
  static bool IsExpected(ZORBaseUnknown* pasted);

  ZORBaseUnknown_var source, sourceInstance, targetInstance;
  ZORBaseUnknown_var part;  // that the copied import stood in; null when it is closed
};
