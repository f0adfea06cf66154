// Answers some questions about documents and products for TrevalonDocumentServices, its only caller.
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
