// Pairs the results of an import's pieces with those of the source that they were copied from. The first five
// lists run in parallel, with null where the source has no result; the other two are never filled. The pairs
// are kept with the data of their import: a copy of this record starts empty, and assignment changes nothing.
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
