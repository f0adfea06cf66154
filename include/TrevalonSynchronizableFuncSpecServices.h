// Specifications that follow a source, as imports and user-defined specifications do. Elements of a combining
// shape inside the specification take the source's shapes in; each result to connect takes the result of the
// element of its operand, and remembers which one that was: it is only made anew for another one.
//
// The first sixteen results stand in the attributes "_Shape1" to "_Shape16", further ones in attributes that
// are named after their operands. Out errors are the caller's; one that is held already is released first.
#pragma once

#include "ZORLists.h"

class ZORError;
class ZORISpecAttrAccess;
class ZORSoftwareConfiguration;
struct ZORFmIsSyncFuncSpecData;

class TrevalonSynchronizableFuncSpecServices {
 public:
  // --- Results to connect, by operand ---

  static ZORUnicodeString GetAttributeName(const ZORUnicodeString& operand);
  // Empty for an attribute that isn't named after an operand.
  static ZORUnicodeString GetOperandName(const ZORUnicodeString& attribute);
  // The n-th of the sixteen, with a reference; null for any other number.
  static ZORISpecAttrKey* GetShapeKey(int number, ZORISpecAttrAccess* access);
  // The operands in the order of their results; S_FALSE when none were ever stored.
  static HRESULT GetListOfFTRCBucketName(ZORBaseUnknown* specification, ZORListValZORUnicodeString& operands);
  // Stores the results and their operands. The operands stay as they were when a result can't be stored.
  static HRESULT InitFRTCAttributes(ZORBaseUnknown* specification, const ZORListValZORISpecObject_var& frtcs,
                                    const ZORListValZORUnicodeString& operands);
  // Replaces the three lists, which run parallel. E_FAIL when a result is missing; the others are there.
  static HRESULT ReadFRTCAttributes(ZORBaseUnknown* specification, ZORListValZORISpecAttrKey_var& keys,
                                    ZORListValZORUnicodeString& operands,
                                    ZORListValZORISpecObject_var& frtcs);
  static HRESULT RetrieveFRTCAttribute(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                       ZORISpecAttrKey** key, ZORISpecObject** frtc);
  // A new one, in no attribute yet. The element may be an elementary specification.
  static HRESULT CreateFRTC(ZORBaseUnknown* element, ZORBaseUnknown** frtc);
  // Retrieved only among the results that the data list, else a new one.
  static HRESULT CreateOrRetrieveFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                      const ZORFmIsSyncFuncSpecData& data, ZORBaseUnknown** frtc);

  // --- In line with the source ---

  // The first time: makes the elements and results, too.
  static HRESULT CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                                     ZORSoftwareConfiguration* configuration,
                                                                     ZORFmIsSyncFuncSpecData& data);
  // Each later time.
  static HRESULT SynchronizeInternalCFEsAndFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                                ZORSoftwareConfiguration* configuration,
                                                                ZORFmIsSyncFuncSpecData& data,
                                                                ZORError** error);
  // Only the results: what the elements contain stays. S_FALSE without elements.
  static HRESULT SynchronizeFRTCs(ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
                                  ZORFmIsSyncFuncSpecData& data, ZORError** error);

  // --- What a result to connect remembers of its source, under a key ---

  // Whether the source still has the result that was taken. S_FALSE, and no, while the links of the given
  // internal element aren't optimised; `cfe` may be null.
  static HRESULT IsSynchronizedFRTCResultInfos(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                               ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                               const ZORUnicodeString& operand, const ZORUnicodeString& key,
                                               ZORBoolean& synchronized);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                    ZORBaseUnknown* source, const ZORUnicodeString& key);
  static HRESULT RazFRTCResultInfos(ZORBaseUnknown* specification, ZORBaseUnknown* frtc);

  // Whether a result to connect can stay as it is: bits of ZORFmOptimizeLinkContributionToFRTCMode. S_FALSE
  // when nothing is known.
  static HRESULT GetOptimResultInfoOnFRTC(ZORBaseUnknown* specification, ZORBaseUnknown* contribution,
                                          ZORBaseUnknown* frtc, unsigned int& infos);

 private:
  static HRESULT SetListOfFTRCBucketName(ZORBaseUnknown* specification,
                                         const ZORListValZORUnicodeString& operands);
  static HRESULT GetFRTCStartupInfos(ZORBaseUnknown* element, ZORUnicodeString& catalog,
                                     ZORUnicodeString& startup);
  static HRESULT CreateOrRetrieveInternalCFEs(ZORBaseUnknown* specification,
                                              ZORSoftwareConfiguration* configuration,
                                              ZORFmIsSyncFuncSpecData& data);
  static HRESULT CreateOrRetrieveFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                      ZORSoftwareConfiguration* configuration,
                                                      const ZORFmIsSyncFuncSpecData& data, ZORError** error);
  static HRESULT ManageFRTCsResult(ZORBaseUnknown* specification, const ZORListValZORBaseUnknown_var& cfes,
                                   ZORSoftwareConfiguration* configuration,
                                   const ZORFmIsSyncFuncSpecData& data, ZORError** error);
  static HRESULT ManageFRTCResult(ZORBaseUnknown* specification, ZORBaseUnknown* frtc, ZORBaseUnknown* cfe,
                                  ZORSoftwareConfiguration* configuration, const ZORUnicodeString& operand,
                                  const ZORFmIsSyncFuncSpecData& data, ZORError** error);
  static HRESULT SynchronizeOptimLinkContribution(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                                  ZORBaseUnknown* cfe, ZORBaseUnknown* result,
                                                  const ZORFmIsSyncFuncSpecData& data,
                                                  ZORBaseUnknown** contribution);
};
