// The link of an import, as its copy in the clipboard remembers it: the source element, and the instances of
// an assembly that source and import stand in. They are found again even if their documents were closed in
// the meantime.
#pragma once

#include "ZORHandle.h"

struct CopiedLink {
  // Keeps the link of a copied import in its copy. Fails when the source couldn't be found again later.
  static HRESULT Keep(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // Reads the link that a pasted import remembers, and removes it there. The document of its source is
  // opened.
  static CopiedLink Take(ZORBaseUnknown* pasted);
  // Whether the pasted import remembers a link that it is still to get.
  static bool IsExpected(ZORBaseUnknown* pasted);

  ZORBaseUnknown_var source, sourceInstance, targetInstance;
  ZORBaseUnknown_var part;  // the part that held the copied import; null when it is closed
};
