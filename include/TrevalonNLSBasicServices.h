// Translated texts: messages of the library and of any catalog, names of feature types and
// attributes. A message that isn't found is empty.
#pragma once

#include "HResult.h"
#include "ZORUnicodeString.h"

class ZORBaseUnknown;
class ZORISpecAttrKey;

class TrevalonNLSBasicServices {
 public:
  // Finds a message in the library's own catalog "Trevalon".
  static ZORUnicodeString FindFmNLSMessage(const ZORString& key);
  // `parameters` is null, or holds as many texts as the message asks for.
  static ZORUnicodeString FindNLSMessage(const ZORString& catalog, const ZORString& key,
                                         ZORUnicodeString* parameters);
  // The message catalog that belongs to the feature's type, such as "PrismsNLS".
  static HRESULT GetNLSCatalogName(ZORBaseUnknown* feature, ZORUnicodeString& catalog);
  static ZORUnicodeString GetNLSAttrKeyIdentificator(ZORBaseUnknown* feature, ZORISpecAttrKey* key);
  // The translated name of a feature's type, or of the attribute behind a key. For a type without startup,
  // the answer is empty. A type without translation is named as in the feature catalog.
  static ZORUnicodeString GetNLSIdentificator(ZORBaseUnknown* object);
};
