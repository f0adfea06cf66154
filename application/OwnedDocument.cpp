/*
 * Opens documents by path and passes on the reason for a failure as exception text.
 */
#include "OwnedDocument.h"

#include <stdexcept>

OwnedDocument OpenDocument(const std::string& path) {
  ZORDocument* document = nullptr;
  ZORUnicodeString reason;
  if (Failed(ZORDocument::Open(path, document, reason))) throw std::runtime_error(reason.GetText());
  // Ownership starts only once opening has succeeded.
  return OwnedDocument(document);
}
