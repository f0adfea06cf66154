// Functional sub results that come along with an import. Those of the source's combining shape are made again
// on the target's, those of a functional specification on the import. Each copy remembers its source and its
// import: so synchronisations find it, and leave alone what designers added.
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
  // Nothing to do for an import that was made without them. `force`: bits of ZORFmSynchroImportInfos.
  // `operands`: null for all.
  static HRESULT SynchronizeAllImportFunctionalSubResult(
      ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
      ZORFmIsTransformationsData& transformations, unsigned char force, const ZORFmIsSourceStatus& status,
      const ZORListValZORUnicodeString* operands, FMIS_FSRInfos& infos);
  // For an import that leaves the document because it couldn't be completed.
  static void ListImportFunctionalSubResults(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& copies);

  // The copy of an import in the clipboard remembers which ones there are: by the time of the paste the
  // import may be gone. One that is linked gets them from its source, with the next update.
  static void KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  static HRESULT MakeKept(ZORBaseUnknown* pasted, ZORBoolean isLinked);
  // Sub results that show operands of the combining shape follow an import, or all imports of a set, that has
  // moved to another body.
  static void BringAlong(ZORBaseUnknown* moved);

  // The sub results that a functional specification, body or set offers; they replace the list. Without
  // combining shape, a body's own one counts.
  static HRESULT GetAllSourceFunctionalSubResults(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                  ZORBaseUnknown* sourceCFS,
                                                  ZORListValZORBaseUnknown_var& subResults);
  // What a copy remembers of its source; E_FAIL for one that isn't a copy.
  static HRESULT GetSourceFSRIdentifier(ZORBaseUnknown* copy, ZOROmxAny& identifier);
  static HRESULT IsSynchronizedFSRUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                              ZORBoolean& synchronized);
};
