#include "TrevalonInternalStatusServices.h"

#include "ArgumentError.h"
#include "Flags.h"
#include "TrevalonAttributesServices.h"
#include "ZORIMbiInternalMngt.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiInternalStatus.h"

namespace {

constexpr const char* s_attribute = "_InternalStatus";
// The last decision of a conditional report: a bit for a feature that had to be built, and one for a feature
// that kept its old result. Neither is set when no decision is recorded.
constexpr unsigned int s_impacts =
    ZORMbiInternalStatus_ConditionalReport_TRUE | ZORMbiInternalStatus_ConditionalReport_FALSE;

}  // namespace

HRESULT TrevalonInternalStatusServices::GetInternalStatusAttrKey(ZORBaseUnknown* feature,
                                                                 ZORISpecAttrKey** key) {
  if (!feature || !key) return ArgumentError();
  *key = nullptr;
  const ZORIMbiInternalMngt_var management(feature);
  const HRESULT code = management ? management->GetInternalStatusAttrKey(key) : S_FALSE;
  return code == E_NOTIMPL ? S_FALSE : code;
}

HRESULT TrevalonInternalStatusServices::IsAFeatureWithInternalStatus(ZORBaseUnknown* feature,
                                                                     ZORBoolean& answer) {
  if (!feature) return ArgumentError();
  const ZORIMbiInternalMngt_var management(feature);
  const HRESULT code = management ? management->IsAFeatureWithInternalStatus(answer) : S_FALSE;
  return code == E_NOTIMPL ? S_FALSE : code;
}

HRESULT TrevalonInternalStatusServices::GetInternalStatus(ZORBaseUnknown* feature, unsigned int& status) {
  status = 0;
  if (!feature) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetInternalStatusAttrKey(feature, &key.Receive()))) return E_FAIL;
  if (!key && Failed(TrevalonAttributesServices::GetAttrKey(feature, s_attribute, &key.Receive(), FALSE))) {
    return E_FAIL;
  }
  if (!key || !access->IsValued(key)) return S_FALSE;
  status = static_cast<unsigned int>(access->GetInteger(key));
  return S_OK;
}

HRESULT TrevalonInternalStatusServices::SetInternalStatus(ZORBaseUnknown* feature, unsigned int value) {
  if (!feature) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  if (!access || Failed(GetInternalStatusAttrKey(feature, &key.Receive()))) return E_FAIL;
  if (!key && Failed(TrevalonAttributesServices::AddAttribute(feature, s_attribute, tk_integer, sp_NEUTRAL,
                                                              &key.Receive()))) {
    return S_FALSE;
  }
  return key ? access->SetInteger(key, static_cast<int>(value)) : E_FAIL;
}

HRESULT TrevalonInternalStatusServices::ForceInternalStatusBit(ZORBaseUnknown* feature, unsigned int mask,
                                                               ZORBoolean force) {
  unsigned int status = 0;
  const HRESULT code = GetInternalStatus(feature, status);
  if (Failed(code)) return code;
  if (HasFlags(status, mask) == static_cast<bool>(force)) return S_FALSE;
  return SetInternalStatus(feature, force ? status | mask : status & ~mask);
}

HRESULT TrevalonInternalStatusServices::ReadInternalStatusBit(ZORBaseUnknown* feature, unsigned int mask,
                                                              ZORBoolean& set) {
  set = FALSE;
  if (!feature) return ArgumentError();
  unsigned int status = 0;
  if (Failed(GetInternalStatus(feature, status))) return S_FALSE;
  set = HasFlags(status, mask);
  return S_OK;
}

HRESULT TrevalonInternalStatusServices::IsImpactedByEditionStatus(ZORBaseUnknown* feature,
                                                                  ZORBoolean& impacted) {
  const HRESULT code = ReadInternalStatusBit(feature, ZORMbiInternalStatus_ImpactedByEdition, impacted);
  return Failed(code) ? code : S_OK;
}

HRESULT TrevalonInternalStatusServices::SetImpactedByEditionStatus(ZORBaseUnknown* feature,
                                                                   ZORBoolean value) {
  return ForceInternalStatusBit(feature, ZORMbiInternalStatus_ImpactedByEdition, value == TRUE);
}

HRESULT TrevalonInternalStatusServices::GetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature,
                                                                                 ZORBoolean& impact) {
  impact = FALSE;
  unsigned int status = 0;
  const HRESULT code = GetInternalStatus(feature, status);
  if (Failed(code)) return code;
  impact = HasFlags(status, ZORMbiInternalStatus_ConditionalReport_TRUE);
  return impact || HasFlags(status, ZORMbiInternalStatus_ConditionalReport_FALSE) ? S_OK : S_FALSE;
}

HRESULT TrevalonInternalStatusServices::SetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature,
                                                                                 ZORBoolean impact) {
  unsigned int status = 0;
  const HRESULT code = GetInternalStatus(feature, status);
  if (Failed(code)) return code;
  const unsigned int bit =
      impact ? ZORMbiInternalStatus_ConditionalReport_TRUE : ZORMbiInternalStatus_ConditionalReport_FALSE;
  return SetInternalStatus(feature, (status & ~s_impacts) | bit);
}

HRESULT TrevalonInternalStatusServices::UnsetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature) {
  unsigned int status = 0;
  const HRESULT code = GetInternalStatus(feature, status);
  return Failed(code) ? code : SetInternalStatus(feature, status & ~s_impacts);
}
