// Functional sub results that come along with an import. A sub result of the source's combining shape is made
// again on the combining shape of the import's body, one of a functional specification on the import itself.
// Each copy remembers its import: so a synchronisation finds the copies, and leaves alone the sub results
// that designers added.
#pragma once

#include "FMIS_FSRInfos.h"
#include "ZORLists.h"

class ZOROmxAny;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceStatus;
struct ZORFmIsTransformationsData;

class TrevalonImportFuncSubResultServices {
 public:
  static HRESULT CreateAllImportFunctionalSubResult(ZORBaseUnknown* import,
                                                    ZORFmIsSelectionImportContext& selection,
                                                    ZORFmIsImportData& data, ZORBoolean forcedLink,
                                                    FMIS_FSRInfos& infos);
  // Brings the sub results that came with the import in line with those of the source. Does nothing unless
  // the import was made with ZORFmImportBehavior_WithFunctionalSubResult. `force` has bits of
  // ZORFmSynchroImportInfos. `operands` is null when the sub results of all operands are wanted.
  static HRESULT SynchronizeAllImportFunctionalSubResult(
      ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
      ZORFmIsTransformationsData& transformations, unsigned char force, const ZORFmIsSourceStatus& status,
      const ZORListValZORUnicodeString* operands, FMIS_FSRInfos& infos);
  // Appends the sub results that came with the import, also those that stand on a combining shape.
  static void ListImportFunctionalSubResults(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& copies);

  // Stores in `copy`, the import's copy in the clipboard, which sub results came with the import: by the time
  // of the paste, the import may be gone.
  static void KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // Makes the sub results that KeepForPaste has stored, for the pasted import. A linked import gets its sub
  // results from its source instead, with its next synchronisation.
  static HRESULT MakeKept(ZORBaseUnknown* pasted, ZORBoolean isLinked);
  // Call it after an import, or a set with imports, has moved to another body. Some sub results of an import
  // stand on the combining shape of the former body. They follow to the new one if it can show their
  // operands.
  static void BringAlong(ZORBaseUnknown* moved);

  // Lists the sub results that a functional specification, body or set offers, in place of what the list
  // held. `sourceCFS` only matters for a body: it is the combining shape whose sub results are listed. Null:
  // the body's own.
  static HRESULT GetAllSourceFunctionalSubResults(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                  ZORBaseUnknown* sourceCFS,
                                                  ZORListValZORBaseUnknown_var& subResults);
  // The identifier of the source's sub result that a copy was made from. E_FAIL when the copy remembers none.
  static HRESULT GetSourceFSRIdentifier(ZORBaseUnknown* copy, ZOROmxAny& identifier);
  static HRESULT IsSynchronizedFSRUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                              ZORBoolean& synchronized);
};
