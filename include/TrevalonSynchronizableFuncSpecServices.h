// Specifications that follow a source, as imports and user-defined specifications do. Elements of a combining
// shape inside the specification take the source's shapes in. Each result to connect copies the result of the
// element for its operand, and remembers which result that was: the copy is only made anew when the element
// has another result.
//
// The first sixteen results stand in the attributes "_Shape1" to "_Shape16", further ones in attributes that
// are named after their operands. The caller owns errors that are handed out. An error that the
// argument already holds is released first.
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
  // The key of the n-th of the sixteen attributes, with a reference; null for any other number.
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
  // Makes a result to connect, which stands in no attribute yet. The element may be an elementary
  // specification.
  static HRESULT CreateFRTC(ZORBaseUnknown* element, ZORBaseUnknown** frtc);
  // Finds the result for the operand among those that the data list, else makes a new one.
  static HRESULT CreateOrRetrieveFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                      const ZORFmIsSyncFuncSpecData& data, ZORBaseUnknown** frtc);

  // --- In line with the source ---

  // Call it the first time: it makes the elements and results, too.
  static HRESULT CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                                     ZORSoftwareConfiguration* configuration,
                                                                     ZORFmIsSyncFuncSpecData& data);
  // Call it each later time, when the elements and results are there.
  static HRESULT SynchronizeInternalCFEsAndFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                                ZORSoftwareConfiguration* configuration,
                                                                ZORFmIsSyncFuncSpecData& data,
                                                                ZORError** error);
  // Brings only the results in line: what the elements contain stays. S_FALSE without elements.
  static HRESULT SynchronizeFRTCs(ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
                                  ZORFmIsSyncFuncSpecData& data, ZORError** error);

  // --- What a result to connect remembers of its source, under a key ---

  // Whether the source still has the result that was copied. While the links of `cfe`, the internal element,
  // aren't optimised, the answer is no, with S_FALSE; `cfe` may be null.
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
