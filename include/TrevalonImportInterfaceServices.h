// What imports answer for the host's link interfaces. IGFF: features inside an import, each made for a global
// specification of its source.
#pragma once

#include "ZORLists.h"

class ZORError;

class TrevalonImportInterfaceServices {
 public:
  static HRESULT BreakLink(ZORBaseUnknown* import);
  // `status` is 1 for an import with a link, 2 for anything else, 0 when it can't be told.
  static HRESULT BreakLinkStatus(ZORBaseUnknown* element, int& status);
  static ZORISpecObject_var DirectlyImportedFrom(ZORBaseUnknown* element);
  static ZORISpecObject_var ImportedFrom(ZORBaseUnknown* element);
  static ZORBaseUnknown_var GetPointedElement(ZORBaseUnknown* element);
  static ZORBaseUnknown_var GetRelayFeature(ZORBaseUnknown* element);
  // What the import was made from, in its product.
  static ZORISpecObject_var GetSelectedFeatureInSourceProduct(ZORBaseUnknown* element);
  static ZORISpecObject_var GetSelectedFeatureInSourceProductIGFF(ZORBaseUnknown* element);
  static ZORISpecObject_var GetSourceProduct(ZORBaseUnknown* element);
  static ZORISpecObject_var GetProductInWork(ZORBaseUnknown* element);
  // Opens the source's document.
  static void ForceLoad(ZORBaseUnknown* element);
  static int IsAContextualImport(ZORBaseUnknown* element);
  static int IsImported(ZORBaseUnknown* element);
  static ZORBoolean IsImportIGFF(ZORBaseUnknown* element);
  static HRESULT IsLinkFrozen(ZORBaseUnknown* element, ZORBoolean& frozen);
  static HRESULT GetFrozenMask(ZORBaseUnknown* import, ZORUnicodeString& mask);
  static HRESULT GetBRepAttributeStatus(ZORBaseUnknown* import, int* status);
  static HRESULT SynchronizeBRepAttributes(ZORBaseUnknown* import);
  static HRESULT IsResultSynchronizedIGFF(ZORBaseUnknown* element, ZORBoolean& synchronized);
  static HRESULT SynchronizeDataIGFF(ZORBaseUnknown* element, ZORBaseUnknown* source, int flag);
  static HRESULT SynchronizeResultIGFF(ZORBaseUnknown* element, ZORBoolean flag, ZORError*& error);
};
