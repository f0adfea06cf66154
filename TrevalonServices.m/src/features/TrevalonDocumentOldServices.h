// The questions about documents and products that depend on how the host keeps a part's products. Only
// TrevalonDocumentServices calls it.
#pragma once

#include "ZORLists.h"

class TrevalonDocumentOldServices {
 public:
  static HRESULT GetPartName(ZORBaseUnknown* object, ZORUnicodeString& name);
  static HRESULT GetProductsFromDocument(ZORBaseUnknown* object, ZORBaseUnknown* startProduct,
                                         ZORListValZORBaseUnknown_var& products, ZORBoolean chain);
  static HRESULT GetRootProduct(ZORBaseUnknown* object, ZORBaseUnknown** product);
  static HRESULT GetStorageName(ZORBaseUnknown* object, ZORUnicodeString& name);
  static HRESULT IsExplosedDocument(ZORBaseUnknown* object, ZORBoolean& exploded);
};
