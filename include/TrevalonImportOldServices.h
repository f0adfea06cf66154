// Imports of the first generation: an internal feature for each result, linked to the source by itself.
// Documents still hold them; none can be made any more.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;

class TrevalonImportOldServices {
 public:
  // `toBreak`: internal features that are linked only while they are made.
  static HRESULT CreateAndManageImportFRTC0(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                            ZORFmIsImportData& data, ZORListValZORBaseUnknown_var& toBreak);
  static HRESULT BreakLinkForcedBucket(ZORBoolean withLink, const ZORListValZORBaseUnknown_var& features);
  // Stores the results and their operands in attributes of that quality.
  static HRESULT InitFRTCAttributesFuncSpecImport1(ZORBaseUnknown* import, const ZORAttrInOut& quality,
                                                   ZORBaseUnknown* sourceCFS,
                                                   const ZORListValZORISpecObject_var& frtcs,
                                                   const ZORListValZORUnicodeString& operands);

  // Replace the lists, which run parallel. `all`: the operands of the import's kind of combining shape;
  // `toImport`: those that it takes.
  static HRESULT ReadFRTCAttributesFuncSpecImport1(ZORBaseUnknown* import,
                                                   const ZORListValZORUnicodeString& all,
                                                   const ZORListValZORUnicodeString& toImport,
                                                   ZORListValZORISpecAttrKey_var& keys,
                                                   ZORListValZORUnicodeString& operands,
                                                   ZORListValZORISpecObject_var& frtcs);
  static HRESULT RetrieveFRTCAttributeFuncSpecImport1(ZORBaseUnknown* import, const ZORUnicodeString& operand,
                                                      const ZORListValZORUnicodeString& all,
                                                      const ZORListValZORUnicodeString& toImport,
                                                      ZORISpecAttrKey** key, ZORISpecObject** frtc);
  // The one that speaks for the import; null when there is none.
  static ZORISpecObject_var GetFirstInternalImportFeature(ZORBaseUnknown* import);

  // For one internal feature. `infos`: bits of ZORFmSynchroImportInfos.
  static HRESULT IsInternalResultSynchronized0(ZORBaseUnknown* feature, ZORBoolean& synchronized);
  static HRESULT SynchronizeInternalResult0(ZORBaseUnknown* feature, unsigned int infos);
};
