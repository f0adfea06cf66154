// What imports answer for the host's link interfaces. Functions with IGFF in their names are for features
// inside an import, each made for a global specification of its source.
#pragma once

#include "ZORLists.h"

class ZORError;

class TrevalonImportInterfaceServices {
 public:
  static HRESULT BreakLink(ZORBaseUnknown* import);
  // `status` is 1 for an import with a link, 2 for anything else, 0 when it can't be told.
  static HRESULT BreakLinkStatus(ZORBaseUnknown* element, int& status);
  // What the link leads to: the source or, in another part, perhaps its publication.
  static ZORISpecObject_var DirectlyImportedFrom(ZORBaseUnknown* element);
  static ZORISpecObject_var ImportedFrom(ZORBaseUnknown* element);
  static ZORBaseUnknown_var GetPointedElement(ZORBaseUnknown* element);
  // What stands between the import and its source: a publication, or the connector of an instance. Without
  // either, the source itself.
  static ZORBaseUnknown_var GetRelayFeature(ZORBaseUnknown* element);
  // The source of the import. For an import of the oldest generation, this is a combining shape.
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
