// The pieces of an import are upgraded with it, each like an import of its own.
#include "ArgumentError.h"
#include "CallersList.h"
#include "ForEach.h"
#include "ImportedPieces.h"
#include "OwnedList.h"
#include "TopicTrace.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonListServices.h"
#include "ZORICFS.h"

namespace {

using Names = ZORListValZORUnicodeString;

// Adds the names to the list, each one once.
void MergeNames(const Names& names, Names** list) {
  if (!list) return;
  Names& merged = CallersList(*list);
  for (const ZORUnicodeString& name : names) {
    if (!merged.Locate(name)) merged.Append(name);
  }
}

template <class T>
void SetNull(T** place) {
  if (place) *place = nullptr;
}

}  // namespace

HRESULT TrevalonElementaryImportServices::IsElementaryImportUpgradable(
    ZORBaseUnknown* import, ZORBoolean& upgradable, ZORBoolean& toUpgrade, ZORBoolean mode,
    ZORISpecObject** source, ZORICFS** sourceCFS, ZORICFS** targetCFS, Names** added, Names** removed,
    Names** kept) {
  upgradable = toUpgrade = FALSE;
  SetNull(source);
  SetNull(sourceCFS);
  SetNull(targetCFS);
  if (!import) return ArgumentError();
  if (!TrevalonImportServices::WithElementaryImport(import)) return E_FAIL;
  ZORListValZORBaseUnknown_var pieces;
  if (ListImportedPieces(import, pieces) != S_OK) return S_FALSE;
  if (!pieces.Size()) return E_FAIL;

  bool allCan = true, allMust = true;
  const HRESULT asked = ForEach(pieces, [&](ZORBaseUnknown& piece) {
    ZORBoolean can = FALSE, must = FALSE;
    OwnedList<Names> itsAdded, itsRemoved, itsKept;
    const HRESULT code = TrevalonImportServices::IsImportUpgradable(
        &piece, can, must, mode, source, sourceCFS, targetCFS, &itsAdded.Receive(), &itsRemoved.Receive(),
        &itsKept.Receive());
    if (Failed(code)) return code;
    if (!can) allCan = false;
    if (!must) allMust = false;
    MergeNames(*itsAdded, added);
    MergeNames(*itsRemoved, removed);
    MergeNames(*itsKept, kept);
    return code;
  });
  if (Failed(asked)) return E_FAIL;
  upgradable = allCan;
  toUpgrade = allMust;
  return S_OK;
}

HRESULT TrevalonElementaryImportServices::UpgradeElementaryImport(ZORBaseUnknown* import,
                                                                  ZORBaseUnknown* source, ZORICFS* sourceCFS,
                                                                  ZORICFS* targetCFS, const Names* added,
                                                                  const Names* removed, const Names* kept,
                                                                  ZORBoolean& upgraded) {
  if (!import || !targetCFS) return ArgumentError();
  if (!TrevalonImportServices::WithElementaryImport(import)) return E_FAIL;
  ZORListValZORBaseUnknown_var pieces;
  if (Failed(ListImportedPieces(import, pieces)) || !pieces.Size()) return S_FALSE;
  bool all = true;
  const HRESULT upgradedPieces = ForEach(pieces, [&](ZORBaseUnknown& piece) {
    ZORBoolean isUpgraded = FALSE;
    const HRESULT code = TrevalonImportServices::UpgradeImport(&piece, source, sourceCFS, targetCFS, added,
                                                               removed, kept, isUpgraded);
    if (Failed(code)) return code;
    Trace("Import", [&] {
      return "==> Upgrade ElementaryImport " + Dump(&piece) + " of Import " + Dump(import) + " From Source " +
             Dump(source);
    });
    if (!isUpgraded) all = false;
    return code;
  });
  if (Failed(upgradedPieces)) return E_FAIL;
  if (all) upgraded = TRUE;
  return S_OK;
}
