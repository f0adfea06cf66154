// The link of an import, as its copy in the clipboard remembers it: the source element and, where the
// link has them, the products in which source and import stand.
#pragma once

#include "ZORHandle.h"

struct CopiedLink {
  // Keeps the link of a copied import in its copy. When the source was deleted, there is no link to keep.
  // Fails when the document of the source can't be opened.
  static HRESULT Keep(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // Reads the link that a pasted import remembers, and removes it there. The documents of the source and of
  // the source's instance are opened.
  static CopiedLink Take(ZORBaseUnknown* pasted);
  // Whether the pasted import remembers a link that it is still to get.
  static bool IsExpected(ZORBaseUnknown* pasted);

  ZORBaseUnknown_var source, sourceInstance, targetInstance;
  ZORBaseUnknown_var part;  // the part that held the copied import; null when it is closed
};
