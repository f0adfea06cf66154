// Imports of the first generation: an internal feature for each result, linked to the source by itself.
// Documents still hold them; none can be made any more.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;

class TrevalonImportOldServices {
 public:
  // Makes an internal feature for each result of the source. Without `selection.keepLink`, these features are
  // appended to `toBreak`: the caller has to break their links.
  static HRESULT CreateAndManageImportFRTC0(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                            ZORFmIsImportData& data, ZORListValZORBaseUnknown_var& toBreak);
  static HRESULT BreakLinkForcedBucket(ZORBoolean withLink, const ZORListValZORBaseUnknown_var& features);
  // Stores each result in the import's attribute for its operand, and gives this attribute the quality.
  // E_FAIL when a result is null or can't be stored; the others are stored all the same.
  static HRESULT InitFRTCAttributesFuncSpecImport1(ZORBaseUnknown* import, const ZORAttrInOut& quality,
                                                   ZORBaseUnknown* sourceCFS,
                                                   const ZORListValZORISpecObject_var& frtcs,
                                                   const ZORListValZORUnicodeString& operands);

  // Lists the results of the import, their operands and the keys of their attributes, in place of what the
  // lists held. `all`: the operands of the import's kind of combining shape; `toImport`: those that the
  // import takes.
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
  // The internal feature that answers for the whole import; null when there is none.
  static ZORISpecObject_var GetFirstInternalImportFeature(ZORBaseUnknown* import);

  // These work on one internal feature. `infos`: bits of ZORFmSynchroImportInfos.
  static HRESULT IsInternalResultSynchronized0(ZORBaseUnknown* feature, ZORBoolean& synchronized);
  static HRESULT SynchronizeInternalResult0(ZORBaseUnknown* feature, unsigned int infos);
};
