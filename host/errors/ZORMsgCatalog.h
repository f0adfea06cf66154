// Translated texts by catalog and key. A catalog is the file messages/<name>.txt in a folder of the variable
// ZORInstallPath. Its lines have the form `key = text`; the head of Trevalon.txt tells more.
#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "ZORMsg.h"

class ZORMsgCatalog {
 public:
  using Texts = std::unordered_map<std::string, std::string>;

  // Non-zero when the catalog was found. A damaged one is refused, and the trace tells where.
  int LoadMsgCatalog(const char* catalog, void* none = nullptr);
  // Message of the loaded catalog; a missing key gives an empty text.
  ZORMsg GetCatalogMsg(const char* key);
  // A missing catalog or key gives the default text.
  static ZORUnicodeString BuildMessage(const ZORString& catalog, const ZORString& key,
                                       const ZORUnicodeString* parameters = nullptr, int count = 0,
                                       const char* defaultText = "");

 private:
  const Texts* m_texts = nullptr;
};
