// Tells for each result of an import from which result of the source it was copied: the lists run in
// parallel. They are found on first need, and kept with the data of the import. They belong to one import: a
// copy of this record starts empty, and assignment changes nothing.
#pragma once

#include <optional>

#include "ZORBaseUnknown_WR.h"
#include "ZORLists.h"

struct ZORFmIsImportBRep {
  ZORFmIsImportBRep() = default;
  ZORFmIsImportBRep(const ZORFmIsImportBRep&) {}
  ZORFmIsImportBRep& operator=(const ZORFmIsImportBRep&) { return *this; }

  std::optional<ZORListValZORUnicodeString> operandNames;
  std::optional<ZORListValZORBaseUnknown_WR> sourceElements;
  std::optional<ZORListValZORBaseUnknown_WR> targetElements;
  std::optional<ZORListValZORBaseUnknown_WR> sourceFRTCs;
  std::optional<ZORListValZORBaseUnknown_WR> targetFRTCs;
  std::optional<ZORListValZORBaseUnknown_WR> furtherElements1;
  std::optional<ZORListValZORBaseUnknown_WR> furtherElements2;
};
