// Data of a functional specification whose internal elements and results follow a source. Imports and
// user-defined features add their own.
//
// Lists are made on first need; those of a group run in parallel. A copy takes the settings alone: it starts
// without lists and `targetCFS`. Assignment does the same, but leaves `targetCFS` as it was. TakeAll copies
// everything.
#pragma once

#include <optional>

#include "ZORBaseUnknown_WR.h"
#include "ZORISpecAttrKey.h"
#include "ZORLists.h"

struct ZORFmIsSyncFuncSpecData {
  ZORFmIsSyncFuncSpecData() = default;
  ZORFmIsSyncFuncSpecData(const ZORFmIsSyncFuncSpecData& other);
  ZORFmIsSyncFuncSpecData& operator=(const ZORFmIsSyncFuncSpecData& other);
  // Replaces everything that this record holds.
  void TakeAll(const ZORFmIsSyncFuncSpecData& other);
  // Appends the other record's lists to these.
  void AppendLists(const ZORFmIsSyncFuncSpecData& other);

  ZORBoolean withoutDirectFRTC = FALSE;     // results come through elementary imports
  ZORBoolean withInternalCFE = FALSE;       // elements of a combining shape inside combine the results
  unsigned int manageContributionMode = 0;  // of ZORFmManageContribution

  ZORBaseUnknown_var targetCFS;  // null: the specification's own combining shape

  std::optional<ZORListValZORBaseUnknown_WR> createdFRTCs;  // at this level of a nested import
  std::optional<ZORListValZORUnicodeString> createdFRTCNames;

  std::optional<ZORListValZORBaseUnknown_WR> internalCFEs;

  // Gathered from all levels at the root of a nested import.
  std::optional<ZORListValZORBaseUnknown_WR> importedFRTCs;
  std::optional<ZORListValZORUnicodeString> importedFRTCNames;

  std::optional<ZORListValZORBaseUnknown_WR> internalElements;
  std::optional<ZORRawCollint> internalElementValues;
  std::optional<ZORListValZORUnicodeString> internalElementNames;
};
