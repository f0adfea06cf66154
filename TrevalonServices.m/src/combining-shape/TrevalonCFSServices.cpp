// Tells what a combining shape is: its type, catalog, version, information key and client id.
#include "TrevalonCFSServices.h"

#include "ArgumentError.h"
#include "AssumedVersions.h"
#include "CombiningShapes.h"
#include "LateTypes.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonFlags.h"
#include "ZORICFSReference.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORObject.h"
#include "ZORPathElement.h"
#include "ZORTrace.h"

namespace {

// The catalog for types that no application describes.
constexpr const char* DefaultCatalog = "ZORWNTCFS.feat";

void TraceWarning(const ZORUnicodeString& text) { ZORTrace(ZORTraceKind::Warning, text); }

HRESULT ReadCFSTypeInPath(ZORPathElement* path, ZORUnicodeString& type) {
  ZORIFunctionalBody_var body;
  TrevalonBaseUIServices::GetFunctionalBodyInPath(path, &body.Receive());
  if (!body) return S_FALSE;
  const HRESULT result = TrevalonCFSServices::GetCFSType(body, type);
  return type.IsEmpty() ? S_FALSE : result;
}

// The type of combining shape that the element needs. Empty when none is found.
ZORUnicodeString DefaultTypeOf(ZORBaseUnknown* element) {
  ZORUnicodeString catalog, type;
  int minVersion = -1, maxVersion = -1;
  const HRESULT result = TrevalonCFSServices::GetDefaultCFSInfos(element, catalog, type, minVersion,
                                                                 maxVersion, ZORFmCFSCheck_DefaultInfos);
  return result == S_OK ? type : "";
}

}  // namespace

HRESULT TrevalonCFSServices::CreateCFSInfosObject(const ZORUnicodeString& type, ZORICFSInfos** infos) {
  if (!infos) return ArgumentError();
  *infos = nullptr;
  if (type.IsEmpty()) return E_FAIL;

  // The application registers its class for this name, which no feature has as type.
  const ZORUnicodeString lateType = type + "_CFSInfos";
  const auto object = ZORBaseUnknown_var::Adopt(new ZORObject(lateType.ConvertToChar()));
  ZORICFSInfos_var found(object);
  if (found) return HandOut(found, infos);
  TraceWarning("***WARNING*** ZORICFSInfos Not Implemented by " + lateType + " in your Framework ");
  return E_NOINTERFACE;
}

ZORUnicodeString TrevalonCFSServices::GetDefaultCFSType() {
  const ZORUnicodeString type = "ThinPrtCFS";
  ZORTrace(ZORTraceKind::Information, "==> Default CFS = " + type + " <= ");
  return type;
}

HRESULT TrevalonCFSServices::GetBestSoFarCFSInfos(const ZORUnicodeString& type, ZORUnicodeString& catalog,
                                                  int& version) {
  catalog = "Unknown";
  version = -1;
  if (int forced = -1; TrevalonFlags::FORCE_BSF_CFS_VERSION(forced)) {
    TraceWarning("**** WARNING *** FORCAGE BSF CFS VERSION ***  force CFS version " +
                 std::to_string(version) + " to " + std::to_string(forced) + " ***");
    version = forced;
    catalog = DefaultCatalog;
    return S_OK;
  }
  ZORICFSInfos_var infos;
  if (Succeeded(CreateCFSInfosObject(type, &infos.Receive()))) {
    return infos->GetBestSoFarCFSInfos(catalog, version);
  }
  version = 0;
  catalog = DefaultCatalog;
  TraceWarning("***WARNING***  Forced CFS version 0");
  TraceWarning("***WARNING***  Forced CFS catalog " + catalog);
  return S_OK;
}

HRESULT TrevalonCFSServices::GetBestSoFarCFSVersion(ZORBaseUnknown* element, int& version) {
  version = -1;
  ZORUnicodeString type, catalog;
  if (!element || Failed(GetCFSType(element, type)) || type.IsEmpty()) return E_FAIL;
  return GetBestSoFarCFSInfos(type, catalog, version);
}

HRESULT TrevalonCFSServices::GetVersion(ZORBaseUnknown* element, int& version) {
  version = -1;
  if (!element) return E_FAIL;
  // During an upgrade, and while it is found out whether one is possible, combining shapes that must be
  // upgraded together count as having their new version already.
  if (const std::optional<int> assumed = AssumedVersions::Find(element); assumed) {
    version = *assumed;
    return S_OK;
  }
  const ZORIFmVersionMngt_var versioned(element);
  if (!versioned) return S_FALSE;
  int read = -1;
  const HRESULT result = versioned->GetVersion(read);
  if (Failed(result)) return E_FAIL;
  version = read;
  return result;
}

HRESULT TrevalonCFSServices::GetCFSVersion(ZORBaseUnknown* element, int& version, ZORICFS** cfs,
                                           const ZORUnicodeString& type) {
  version = -1;
  if (cfs) *cfs = nullptr;
  if (!element) return E_FAIL;
  if (ZORICFS_var(element)) return GetVersion(element, version);

  ZORICFS_var found;
  if (Failed(GetCFS(element, &found.Receive(), type))) return E_FAIL;
  const HRESULT result = GetVersion(found, version);
  if (cfs) *cfs = found.Detach();
  return result;
}

HRESULT TrevalonCFSServices::GetInformationKey(ZORBaseUnknown* element, ZORUnicodeString& key) {
  key = "";
  if (!element) return ArgumentError();
  const ZORIFmVersionMngt_var versioned(element);
  if (!versioned) return S_FALSE;
  ZORUnicodeString read;
  const HRESULT result = versioned->GetInformationKey(read);
  if (result == E_NOTIMPL) return S_FALSE;
  if (Succeeded(result)) key = read;
  return S_OK;  // S_OK also when the key can't be read: then it is empty
}

HRESULT TrevalonCFSServices::GetCFSType(ZORBaseUnknown* element, ZORUnicodeString& type) {
  type = "";
  if (!element) return ArgumentError();
  if (ZORICFSReference_var(element) || ZORICFS_var(element)) {
    type = LateTypeOf(element);
  } else if (const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(element));
             path) {
    return ReadCFSTypeInPath(path, type);
  } else {
    // For any other element, the answer is the type that it needs, else the type of the combining shape that
    // it has.
    type = DefaultTypeOf(element);
    if (type.IsEmpty()) type = LateTypeOf(CombiningShapeOf(element));
  }
  return type.IsEmpty() ? S_FALSE : S_OK;
}

HRESULT TrevalonCFSServices::GetExternalClientId(const ZORUnicodeString& type, ZORUnicodeString& clientId) {
  clientId = "";
  ZORICFSInfos_var infos;
  if (type.IsEmpty() || Failed(CreateCFSInfosObject(type, &infos.Receive()))) return S_FALSE;
  clientId = "Unknown";
  const HRESULT result = infos->GetExternalClientId(clientId);
  if (result != E_NOTIMPL) return result;
  clientId = "";
  return S_FALSE;
}

HRESULT TrevalonCFSServices::GetExternalClientId(ZORBaseUnknown* element, ZORUnicodeString& clientId) {
  clientId = "";
  if (!element) return E_FAIL;
  ZORUnicodeString catalog, type;
  if (const ZORIFunctionalSpecificationDescription_var description(element); description) {
    if (Failed(description->GetDefaultCFS(catalog, type))) return S_FALSE;
  } else if (const ZORICFS_var cfs = CombiningShapeOf(element); cfs) {
    GetCFSType(cfs, type);
  }
  return GetExternalClientId(type, clientId);
}
