// Functional sub results that come along with an import. Those of the source's combining shape are made again
// on the target's, those of a functional specification on the import. Each copy remembers its source and its
// import: so a synchronisation finds the copies, and leaves alone what designers added.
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
  // Brings the copies in line with the source; does nothing for an import that was made without sub results.
  // `force`: bits of ZORFmSynchroImportInfos. `operands`: null for all.
  static HRESULT SynchronizeAllImportFunctionalSubResult(
      ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
      ZORFmIsTransformationsData& transformations, unsigned char force, const ZORFmIsSourceStatus& status,
      const ZORListValZORUnicodeString* operands, FMIS_FSRInfos& infos);
  // Appends the copies that came with the import. They must go with an import that couldn't be completed.
  static void ListImportFunctionalSubResults(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& copies);

  // Notes on the copy of an import in the clipboard which sub results came with the import: by the time of
  // the paste it may be gone.
  static void KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // Makes these sub results on the pasted import. A linked import gets them from its source instead, with the
  // next update.
  static HRESULT MakeKept(ZORBaseUnknown* pasted, ZORBoolean isLinked);
  // Call it after an import, or a set with imports, has moved to another body: the sub results that came
  // along and show operands of the combining shape follow.
  static void BringAlong(ZORBaseUnknown* moved);

  // Lists the sub results that a functional specification, body or set offers, in place of what the list
  // held. `sourceCFS`: that of a body; null for its own.
  static HRESULT GetAllSourceFunctionalSubResults(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                  ZORBaseUnknown* sourceCFS,
                                                  ZORListValZORBaseUnknown_var& subResults);
  // What a copy remembers of its source; E_FAIL for one that isn't a copy.
  static HRESULT GetSourceFSRIdentifier(ZORBaseUnknown* copy, ZOROmxAny& identifier);
  static HRESULT IsSynchronizedFSRUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                              ZORBoolean& synchronized);
};
