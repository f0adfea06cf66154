// Operations that others already call, but that are built right now.
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonImportAttributesServices::GetImportName(ZORBaseUnknown*, ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetImportName(ZORBaseUnknown*, const ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetImportType(ZORBaseUnknown*, const ZORFmImportType&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetSourceLateType(ZORBaseUnknown*, ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetSourceLateType(ZORBaseUnknown*, const ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetSourceActivity(ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetSourceActivity(ZORBaseUnknown*, const ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetSourceModified(ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetSourceModified(ZORBaseUnknown*, const ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetUserKeyInCache(ZORBaseUnknown*, ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetUserKeyInCache(ZORBaseUnknown*, const ZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetFRTCBucketNamesToImport(ZORBaseUnknown*,
                                                                     ZORListValZORUnicodeString*&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetFRTCBucketNamesToImport(ZORBaseUnknown*,
                                                                     const ZORListValZORUnicodeString*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetPositioningMatrix(ZORBaseUnknown*, ZORMathTransformation**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetPositioningMatrix(ZORBaseUnknown*, const ZORMathTransformation*,
                                                               ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetMMLTransfoForFRTCInCache(ZORBaseUnknown*,
                                                                      ZORMathTransformation**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetMMLTransfoForFRTCInCache(ZORBaseUnknown*,
                                                                      const ZORMathTransformation*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetUserTransfoForFRTCInCache(ZORBaseUnknown*,
                                                                       ZORMathTransformation**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetUserTransfoForFRTCInCache(ZORBaseUnknown*,
                                                                       const ZORMathTransformation*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetMasterImport(ZORBaseUnknown*, ZORIFmSlaveImportMngt**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetMasterImport(ZORBaseUnknown*, ZORIFmSlaveImportMngt*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::GetBridgeMappingTable(ZORBaseUnknown*,
                                                                ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportAttributesServices::SetBridgeMappingTable(ZORBaseUnknown*,
                                                                const ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetSourceEFSIdentifier(ZORBaseUnknown*, ZOROmxAny&) { return E_NOTIMPL; }
HRESULT TrevalonImportEFSServices::SetSourceEFSIdentifier(ZORBaseUnknown*, const ZOROmxAny&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown*, ZOROmxAny&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown*,
                                                                           const ZOROmxAny&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown*, ZOROmxAny&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown*,
                                                                             const ZOROmxAny&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown*, ZORRawCollint*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown*,
                                                                       const ZORRawCollint&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetEFSListOfNbBRepsToOperate(ZORBaseUnknown*, ZORRawCollint*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SetEFSListOfNbBRepsToOperate(ZORBaseUnknown*, const ZORRawCollint&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetEFSInputContextAttribute(ZORBaseUnknown*, ZORBaseUnknown**) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SetEFSUpdateStamp(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::IsSynchronizedEFSUpdateStamp(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SynchronizeEFSUpdateStamp(ZORBaseUnknown*, ZORBaseUnknown*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::RazEFSUpdateStamp(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonImportEFSServices::SetSourceEFSActivity(ZORBaseUnknown*, const ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SetSourceEFSModified(ZORBaseUnknown*, const ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::IsSynchronizedSourceEFSActivityStatus(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                         ZORBoolean&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::IsSynchronizedSourceEFSModifiedStatus(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                         ZORBoolean&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SynchronizeSourceEFSActivityStatus(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                      ZORBoolean&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::SynchronizeSourceEFSModifiedStatus(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                      ZORBoolean&, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::IsSynchronizedEFS(ZORBaseUnknown*, ZORBaseUnknown*, ZORBoolean&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetListOfSourceFuncElement(ZORBaseUnknown*, ZORListValZORBaseUnknown_var*&,
                                                              const unsigned int&) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::GetSourceFuncElem(ZORBaseUnknown*, ZORBaseUnknown*, const unsigned int&,
                                                     ZORBaseUnknown**, const ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(
    ZORBaseUnknown*, ZORBaseUnknown*, ZORIElementaryFunctionalSpecification** copy) {
  *copy = nullptr;
  return E_NOTIMPL;
}
