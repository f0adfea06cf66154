// Whether results still match their source. Each result to connect remembers which shape it was copied from,
// and the last change of that shape.
#include "ArgumentError.h"
#include "SourceStamp.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonImportInterfaceServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORFmImportUpgrade.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Self = TrevalonImportServices;
using Synchronizable = TrevalonSynchronizableFuncSpecServices;

constexpr const char* UniqueStamp = "_MML_UpdateStampUUID";
constexpr const char* CountedStamp = "_MML_UpdateStamp";

HRESULT KeyOfInside(HRESULT asked, ZORBoolean inside, ZORUnicodeString& key) {
  if (Failed(asked)) return E_FAIL;
  key = inside ? "I" : "S";
  return S_OK;
}

}  // namespace

// ---- The shape that a result was copied from

HRESULT Self::GetFRTCResultInfosKey(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORUnicodeString& key) {
  key = "";
  if (!import) return ArgumentError();
  if (!source) {
    key = "S";
    return S_FALSE;
  }
  ZORBoolean inside = FALSE;
  if (!ZORIFunctionalResultToConnect_var(source)) {
    if (ZORIContribution_var(source)) {
      return KeyOfInside(TrevalonCFEServices::IsInInternalCFE(source, inside, nullptr), inside, key);
    }
    if (const ZORICFE_var cfe = source) return KeyOfInside(cfe->IsInternalCFE(inside), inside, key);
    const ZORISpecObject_var master = TrevalonBasicServices::GetMasterFeature(source, ZORMfMasterType_Owner);
    if (master && !master->IsEqual(source)) return GetFRTCResultInfosKey(import, master, key);
  }
  key = "S";
  return S_OK;
}

HRESULT Self::SetFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc, ZORBaseUnknown* source) {
  if (!import || !frtc) return ArgumentError();
  ZORUnicodeString key;
  if (Failed(GetFRTCResultInfosKey(import, source, key))) return E_FAIL;
  return Synchronizable::SetFRTCResultInfos(import, frtc, source, key);
}

HRESULT Self::RazFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc) {
  if (!import || !frtc) return ArgumentError();
  return Synchronizable::RazFRTCResultInfos(import, frtc);
}

HRESULT Self::IsSynchronizedFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc,
                                            ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                            const ZORUnicodeString& operand, ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import || !frtc) return ArgumentError();
  ZORUnicodeString key;
  if (Failed(GetFRTCResultInfosKey(import, source, key))) return E_FAIL;
  return Synchronizable::IsSynchronizedFRTCResultInfos(import, frtc, source, cfe, operand, key, synchronized);
}

// ---- Its last change

HRESULT Self::SetFRTCUpdateStamp(ZORBaseUnknown* frtc, ZORBaseUnknown* source) {
  if (!frtc) return ArgumentError();
  const SourceStamp stamp = SourceStamp::ToWrite(frtc, UniqueStamp, CountedStamp);
  if (!stamp.GetAttribute()) return E_FAIL;
  return source ? stamp.Take(source) : S_FALSE;
}

HRESULT Self::RazFRTCUpdateStamp(ZORBaseUnknown* frtc) {
  if (!frtc) return ArgumentError();
  return SourceStamp::ToWrite(frtc, UniqueStamp, CountedStamp).Forget(frtc);
}

HRESULT Self::IsSynchronizedFRTCUpdateStamp(ZORBaseUnknown* frtc, ZORBaseUnknown* source,
                                            ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!frtc) return ArgumentError();
  const SourceStamp stamp(frtc, UniqueStamp, CountedStamp);
  if (!source && stamp.GetAttribute().access) return S_FALSE;
  return stamp.Compare(source, synchronized);
}

// ---- The whole import

HRESULT Self::IsResultSynchronized(ZORBaseUnknown* import, ZORBoolean& synchronized, ZORBoolean& second) {
  synchronized = second = FALSE;
  if (!import) return ArgumentError();
  ZORISpecObject_var source;
  ZORICFS_var sourceCFS, targetCFS;
  ZORBoolean sourceFits = FALSE, targetFits = FALSE;
  ZORFmImportUpgrade upgrade = ZORFmImportUpgrade_None;
  if (Failed(IsValidCFSVersion(import, &source.Receive(), &sourceCFS.Receive(), &targetCFS.Receive(),
                               sourceFits, targetFits, upgrade))) {
    return E_FAIL;
  }
  if (!source || !sourceCFS || !targetCFS || !sourceFits || !targetFits) return S_OK;
  short level = 0;
  if (Failed(GetSoftVersion(import, level))) return E_FAIL;
  if (level < 1) return IsOldResultSynchronized(import, source, sourceCFS, targetCFS, synchronized);
  const ZORISpecObject_var selected =
      TrevalonImportInterfaceServices::GetSelectedFeatureInSourceProduct(import);
  if (!selected) return E_FAIL;
  const HRESULT asked = IsSynchronizedInternalResult(import, selected, synchronized);
  return Failed(asked) ? E_FAIL : asked;
}

HRESULT Self::IsOldResultSynchronized(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORICFS* sourceCFS,
                                      ZORICFS* targetCFS, ZORBoolean& synchronized) {
  ZORListValZORBaseUnknown_var inside;
  if (Failed(GetAllInternalImportFeatures(import, inside))) return E_FAIL;
  for (const ZORBaseUnknown_var& feature : inside) {
    ZORBoolean inStep = FALSE;
    if (!feature || Failed(TrevalonImportOldServices::IsInternalResultSynchronized0(feature, inStep))) {
      return E_FAIL;
    }
    if (!inStep) return S_FALSE;
  }
  return TrevalonImportUserDataServices::IsSynchronizedImportUserData(import, nullptr, source, sourceCFS,
                                                                      targetCFS, synchronized);
}

HRESULT Self::IsSynchronizedInternalResult(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                           ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import || !source) return ArgumentError();
  ZORBoolean linkInStep = FALSE, second = FALSE;
  if (Failed(TrevalonMMLServices::IsSynchronizedMML(import, source, linkInStep, second))) return E_FAIL;
  if (!linkInStep) return S_OK;

  ZORISpecObject_var found;
  ZORICFS_var sourceCFS, targetCFS;
  const HRESULT shapes =
      GetSourceAndTargetCFS(import, source, 0, &found.Receive(), &sourceCFS.Receive(), &targetCFS.Receive());
  if (Failed(shapes)) return E_FAIL;
  if (!sourceCFS || !targetCFS) return shapes == S_FALSE ? S_OK : E_FAIL;

  ZORSoftwareConfiguration_var configuration;
  int toStore = 0, status = 0;
  if (Failed(ZORMfAlgoConfigServices::ReadConfigurationInfos(import, configuration.Receive(), toStore,
                                                             status))) {
    return E_FAIL;
  }
  return TrevalonImportUserDataServices::IsSynchronizedImportUserData(import, configuration, source,
                                                                      sourceCFS, targetCFS, synchronized);
}
