// An open document. It is closed when its owner goes, also when the owner's constructor fails. If somebody
// else has the document open, too, it stays open.
#pragma once

#include <memory>

#include "ZORDocument.h"

struct CloseDocument {
  void operator()(ZORDocument* document) const { document->Close(); }
};
using OwnedDocument = std::unique_ptr<ZORDocument, CloseDocument>;

// Opens a saved document. Raises std::runtime_error when that fails.
OwnedDocument OpenDocument(const std::string& path);
