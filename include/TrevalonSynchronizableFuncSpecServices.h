// The results to connect of imports and of instances of templates. An import or instance may have elements of
// a combining shape inside, which combine the shapes that it holds. Then each result to connect copies the
// result of the element for its operand, and remembers which result that was, so that the same one needn't be
// copied each time.
//
// The first sixteen results stand in the attributes "_Shape1" to "_Shape16", further ones in attributes that
// are named after their operands. The caller owns errors that are handed out. An error that `error` already
// holds is released first.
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
  // The key of the n-th of the sixteen attributes; null for any other number. The caller releases the key.
  static ZORISpecAttrKey* GetShapeKey(int number, ZORISpecAttrAccess* access);
  // The operands in the order of their results; S_FALSE when none were ever stored.
  static HRESULT GetListOfFTRCBucketName(ZORBaseUnknown* specification, ZORListValZORUnicodeString& operands);
  // Stores the results and their operands. The operands stay as they were when a result can't be stored.
  static HRESULT InitFRTCAttributes(ZORBaseUnknown* specification, const ZORListValZORISpecObject_var& frtcs,
                                    const ZORListValZORUnicodeString& operands);
  // Fills the three lists, which run parallel. E_FAIL when a result is missing: the lists then hold the
  // others.
  static HRESULT ReadFRTCAttributes(ZORBaseUnknown* specification, ZORListValZORISpecAttrKey_var& keys,
                                    ZORListValZORUnicodeString& operands,
                                    ZORListValZORISpecObject_var& frtcs);
  static HRESULT RetrieveFRTCAttribute(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                       ZORISpecAttrKey** key, ZORISpecObject** frtc);
  // Makes a result to connect, which has no operand yet. The element may be an elementary specification.
  static HRESULT CreateFRTC(ZORBaseUnknown* element, ZORBaseUnknown** frtc);
  // Finds the result for the operand in `importedFRTCs` of the data. If there is none, makes a new one.
  static HRESULT CreateOrRetrieveFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& operand,
                                      const ZORFmIsSyncFuncSpecData& data, ZORBaseUnknown** frtc);

  // --- In line with the source ---

  // Makes the elements inside the specification. Also makes its results to connect, except those that stand
  // in `importedFRTCs` of the data. Builds the shapes of all.
  static HRESULT CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                                     ZORSoftwareConfiguration* configuration,
                                                                     ZORFmIsSyncFuncSpecData& data);
  // Brings the elements inside the specification in line, then its results to connect. All of them must exist
  // already.
  static HRESULT SynchronizeInternalCFEsAndFRTCsAndManageResult(ZORBaseUnknown* specification,
                                                                ZORSoftwareConfiguration* configuration,
                                                                ZORFmIsSyncFuncSpecData& data,
                                                                ZORError** error);
  // Updates the elements inside the specification, then its results to connect. The elements keep the
  // contributions that they have. S_FALSE when there are no elements inside.
  static HRESULT SynchronizeFRTCs(ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
                                  ZORFmIsSyncFuncSpecData& data, ZORError** error);

  // --- What a result to connect remembers of its source, under a key ---

  // Whether the source still has the result that was copied. `cfe`: the internal element, or null. If it is
  // given, the answer is yes only when all contributions to it come from specifications whose links may be
  // optimised.
  static HRESULT IsSynchronizedFRTCResultInfos(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                               ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                               const ZORUnicodeString& operand, const ZORUnicodeString& key,
                                               ZORBoolean& synchronized);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* specification, ZORBaseUnknown* frtc,
                                    ZORBaseUnknown* source, const ZORUnicodeString& key);
  // Makes the result to connect forget its source. `specification` isn't used, but mustn't be null.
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
