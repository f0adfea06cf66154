// An open document. It is closed with its owner, also when the constructor of that fails.
#pragma once

#include <memory>

#include "ZORDocument.h"

struct CloseDocument {
  void operator()(ZORDocument* document) const { document->Close(); }
};
using OwnedDocument = std::unique_ptr<ZORDocument, CloseDocument>;

// Raises std::runtime_error when it can't be opened.
OwnedDocument OpenDocument(const std::string& path);
