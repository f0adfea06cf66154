// What is selected for one import, and how it is to be made.
#pragma once

#include <optional>

#include "ZORBaseUnknown_WR.h"
#include "ZORFmImportBehavior.h"
#include "ZORFmImportBehavior2.h"
#include "ZORFmImportType.h"
#include "ZORLists.h"

class ZORMathTransformation;

struct ZORFmIsSelectionImportContext {
  ZORBaseUnknown_var source;  // a path, like `target`
  ZORBaseUnknown_var target;
  ZORBaseUnknown_var sourceProductOccurrence;  // products to add to the paths; read only when both are set
  ZORBaseUnknown_var targetProductOccurrence;
  ZORBaseUnknown_var container;  // the container of the import; null: that of `target`
  ZORBaseUnknown_var requester;  // not read
  ZORBoolean keepLink = FALSE;
  int inputLinkMode = 0;  // no effect: the two paths decide the mode
  ZORFmImportType importType = static_cast<ZORFmImportType>(0);
  // The caller owns what these point at.
  const ZORMathTransformation* userTransfo = nullptr;
  const ZORUnicodeString* startupCatalog = nullptr;
  const ZORUnicodeString* startupType = nullptr;
  const ZORUnicodeString* clientId = nullptr;  // for the startup; null: the id of the combining shape
  unsigned int importBehavior = ZORFmImportBehavior_Default;
  unsigned int importBehavior2 = ZORFmImportBehavior2_Default;
  const int* optionValue = nullptr;
  const ZORUnicodeString* optionName = nullptr;
  ZORBaseUnknown_WR weakElement;
  std::optional<ZORListValZORUnicodeString> partialImportOperands;  // no value: the whole source
};
