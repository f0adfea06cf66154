// Translated texts: messages of the library and of any catalog, names of feature types and attributes. What
// has no text gives an empty one.
#pragma once

#include "HResult.h"
#include "ZORUnicodeString.h"

class ZORBaseUnknown;
class ZORISpecAttrKey;

class TrevalonNLSBasicServices {
 public:
  // From the library's own catalog "Trevalon".
  static ZORUnicodeString FindFmNLSMessage(const ZORString& key);
  // `parameters` has to hold as many texts as the message asks for.
  static ZORUnicodeString FindNLSMessage(const ZORString& catalog, const ZORString& key,
                                         ZORUnicodeString* parameters);
  // Catalog that translates the names of the feature's attributes.
  static HRESULT GetNLSCatalogName(ZORBaseUnknown* feature, ZORUnicodeString& catalog);
  static ZORUnicodeString GetNLSAttrKeyIdentificator(ZORBaseUnknown* feature, ZORISpecAttrKey* key);
  // Name of a feature's type, or of the attribute behind a key.
  static ZORUnicodeString GetNLSIdentificator(ZORBaseUnknown* object);
};
