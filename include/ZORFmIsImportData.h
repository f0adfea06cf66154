// All that the services know about one import while they make or synchronise it.
//
// A copy takes only the flags, such as `withLink`. Assignment takes the same flags. It also resets
// `sourceStatus`, and the members from `elementarySourceActivated` on. All other members stay as
// they were.
#pragma once

#include <memory>

#include "ZORFmImportBehavior.h"
#include "ZORFmImportBehavior2.h"
#include "ZORFmImportType.h"
#include "ZORFmIsImportBRep.h"
#include "ZORFmIsSourceStatus.h"
#include "ZORFmIsSyncFuncSpecData.h"

class ZORMathTransformation;

struct ZORFmIsImportData : ZORFmIsSyncFuncSpecData {
  ZORFmIsImportData() = default;
  ZORFmIsImportData(const ZORFmIsImportData& other);
  ZORFmIsImportData& operator=(const ZORFmIsImportData& other);
  // Copies the whole record with its lists, to keep the data while the import is made. Only
  // `manageContributionMode`, `targetFunctionalBody` and `importBRep` are emptied, not copied.
  void TakeAll(const ZORFmIsImportData& other);

  ZORBoolean withLink = FALSE;              // the import is to follow its source
  ZORBoolean creationWithLink = FALSE;      // the import has a link while it is made
  ZORBoolean forcedLink = FALSE;            // the link is broken once the import is made
  ZORBoolean withElementaryImport = FALSE;  // the import is made of elementary imports
  ZORBoolean withDressupImport = FALSE;
  ZORFmIsSourceStatus sourceStatus;

  ZORBaseUnknown_var sourceElement;
  ZORBaseUnknown_var sourceCFS;
  ZORBaseUnknown_var targetFunctionalBody;
  ZORBaseUnknown_var importFunctionalSet;  // in the data of a piece: the source of the whole import
  ZORFmImportType importType = ZORFmImportType_Unknown;
  unsigned int importBehavior = ZORFmImportBehavior_Default;
  unsigned int importBehavior2 = ZORFmImportBehavior2_Default;
  // The caller owns what these pointers point at.
  const int* optionValue = nullptr;
  const ZORUnicodeString* optionName = nullptr;
  const ZORMathTransformation* userTransfo = nullptr;
  std::optional<ZORListValZORUnicodeString> partialImportOperands;  // no value: the whole source

  // What was found for the import. The four lists about elementary imports run in parallel: all are there, or
  // none.
  std::optional<ZORRawCollint> elementarySourceActivated;
  std::optional<ZORRawCollint> elementarySourceModified;
  std::optional<ZORListValZORBaseUnknown_WR> elementarySources;
  std::optional<ZORListValZORBaseUnknown_WR> elementaryImports;
  std::optional<ZORListValZORBaseUnknown_WR> furtherElements1;
  std::optional<ZORListValZORBaseUnknown_WR> furtherElements2;
  std::unique_ptr<ZORFmIsImportBRep> importBRep;
};
