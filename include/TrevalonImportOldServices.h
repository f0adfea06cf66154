// Imports of older generations. Older documents hold them; new ones can't be made. An import of the first
// generation has an internal feature for each result, and each of these features has its own link to the
// source.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;

class TrevalonImportOldServices {
 public:
  // Makes an internal feature for each result of the source. Fails with this host, which can't make
  // such features. Without `selection.keepLink`, they are appended to `toBreak`: the caller has to
  // break their links.
  static HRESULT CreateAndManageImportFRTC0(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                            ZORFmIsImportData& data, ZORListValZORBaseUnknown_var& toBreak);
  // Breaks the links of these features, unless the import keeps its link.
  static HRESULT BreakLinkForcedBucket(ZORBoolean withLink, const ZORListValZORBaseUnknown_var& features);
  // Stores each result in the import's attribute for its operand, and gives this attribute the quality.
  // E_FAIL when a result is null or can't be stored; the others are stored all the same.
  static HRESULT InitFRTCAttributesFuncSpecImport1(ZORBaseUnknown* import, const ZORAttrInOut& quality,
                                                   ZORBaseUnknown* sourceCFS,
                                                   const ZORListValZORISpecObject_var& frtcs,
                                                   const ZORListValZORUnicodeString& operands);

  // Lists the results of the import, their operands and the keys of their attributes, in place of what the
  // lists held. `all`: the operands of the import's kind of combining shape; `toImport`: those that the
  // import takes. For other operands, the result may be null.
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
  // The first internal feature: its link is asked for the source of the whole import. Null when there is no
  // internal feature.
  static ZORISpecObject_var GetFirstInternalImportFeature(ZORBaseUnknown* import);

  // An import of the oldest generation has internal features with links of their own. These functions work on
  // one such feature. `infos` has bits of ZORFmSynchroImportInfos.
  static HRESULT IsInternalResultSynchronized0(ZORBaseUnknown* feature, ZORBoolean& synchronized);
  static HRESULT SynchronizeInternalResult0(ZORBaseUnknown* feature, unsigned int infos);
};
