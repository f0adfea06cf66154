// Data of an import or of a user-defined feature. Derived classes add what only one of them needs.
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

  ZORBoolean withoutDirectFRTC = FALSE;     // only pieces or specifications inside have results
  ZORBoolean withInternalCFE = FALSE;       // elements of a combining shape inside combine the results
  unsigned int manageContributionMode = 0;  // bits of ZORFmManageContribution

  ZORBaseUnknown_var targetCFS;  // null: the specification's own combining shape

  // Results to connect that were just made, or those of the pieces or specifications inside.
  std::optional<ZORListValZORBaseUnknown_WR> createdFRTCs;
  std::optional<ZORListValZORUnicodeString> createdFRTCNames;

  std::optional<ZORListValZORBaseUnknown_WR> internalCFEs;

  // The results to connect that the import itself has.
  std::optional<ZORListValZORBaseUnknown_WR> importedFRTCs;
  std::optional<ZORListValZORUnicodeString> importedFRTCNames;

  // The elements of the source's combining shape for which the import needs elements inside. In place of an
  // element that doesn't exist yet, the combining shape itself stands in the list. The values tell whether
  // the geometry is taken.
  std::optional<ZORListValZORBaseUnknown_WR> internalElements;
  std::optional<ZORRawCollint> internalElementValues;
  std::optional<ZORListValZORUnicodeString> internalElementNames;
};
