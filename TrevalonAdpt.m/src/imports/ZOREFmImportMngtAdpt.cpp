#include "ZOREFmImportMngtAdpt.h"

#include "ArgumentError.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "TrevalonSynchronizableAttributesServices.h"
#include "ZORICFS.h"
#include "ZORIDescendants.h"
#include "ZORIFmGlobalFuncSpec.h"
#include "ZORIFmInternalImportFuncFtr.h"
#include "ZORIFunctionalBody.h"

namespace {

// Leaves the decision to the library.
HRESULT LeaveToLibrary(ZORBoolean& answer) {
  answer = FALSE;
  return E_NOTIMPL;
}

HRESULT RequireArguments(const ZORISpecObject* source, const ZORICFS* sourceCFS, const ZORICFS* targetCFS) {
  return source && sourceCFS && targetCFS ? S_OK : ArgumentError();
}

// Checks the arguments of an upgrade, where the source's combining shape may be null.
HRESULT RequireUpgradeArguments(const ZORISpecObject* source, const ZORICFS* targetCFS) {
  return source && targetCFS ? S_OK : ArgumentError();
}

}  // namespace

// --- Data of the application

// Most of these steps have two forms: the library calls the one with a configuration, and applications
// override the other one.
HRESULT ZOREFmImportMngtAdpt::CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                         ZORBoolean) {
  return RequireArguments(source, sourceCFS, targetCFS);
}
HRESULT ZOREFmImportMngtAdpt::CreateData(ZORSoftwareConfiguration*, ZORISpecObject* source,
                                         ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean flag) {
  const HRESULT given = RequireArguments(source, sourceCFS, targetCFS);
  return Failed(given) ? given : CreateData(source, sourceCFS, targetCFS, flag);
}

HRESULT ZOREFmImportMngtAdpt::SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                              int) {
  return RequireArguments(source, sourceCFS, targetCFS);
}
HRESULT ZOREFmImportMngtAdpt::SynchronizeData(ZORSoftwareConfiguration*, ZORISpecObject* source,
                                              ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) {
  const HRESULT given = RequireArguments(source, sourceCFS, targetCFS);
  return Failed(given) ? given : SynchronizeData(source, sourceCFS, targetCFS, force);
}

HRESULT ZOREFmImportMngtAdpt::IsSynchronizedData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                 ZORICFS* targetCFS, ZORBoolean& synchronized) {
  const HRESULT given = RequireArguments(source, sourceCFS, targetCFS);
  synchronized = Succeeded(given);
  return given;
}
HRESULT ZOREFmImportMngtAdpt::IsSynchronizedData(ZORSoftwareConfiguration*, ZORISpecObject* source,
                                                 ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                 ZORBoolean& synchronized) {
  synchronized = FALSE;
  const HRESULT given = RequireArguments(source, sourceCFS, targetCFS);
  return Failed(given) ? given : IsSynchronizedData(source, sourceCFS, targetCFS, synchronized);
}

HRESULT ZOREFmImportMngtAdpt::IsDataUpgradable(ZORISpecObject* source, ZORICFS*, ZORICFS* targetCFS,
                                               ZORBoolean& upgradable) {
  upgradable = FALSE;
  const HRESULT given = RequireUpgradeArguments(source, targetCFS);
  return Failed(given) ? given : E_NOTIMPL;
}
HRESULT ZOREFmImportMngtAdpt::IsDataUpgradable(ZORSoftwareConfiguration*, ZORISpecObject* source,
                                               ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                               ZORBoolean& upgradable) {
  upgradable = FALSE;
  const HRESULT given = RequireUpgradeArguments(source, targetCFS);
  return Failed(given) ? given : IsDataUpgradable(source, sourceCFS, targetCFS, upgradable);
}

HRESULT ZOREFmImportMngtAdpt::UpgradeData(ZORISpecObject* source, ZORICFS*, ZORICFS* targetCFS, ZORBoolean,
                                          ZORBoolean& upgraded) {
  upgraded = FALSE;
  const HRESULT given = RequireUpgradeArguments(source, targetCFS);
  return Failed(given) ? given : E_NOTIMPL;
}
HRESULT ZOREFmImportMngtAdpt::UpgradeData(ZORSoftwareConfiguration*, ZORISpecObject* source,
                                          ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean hasLink,
                                          ZORBoolean& upgraded) {
  upgraded = FALSE;
  const HRESULT given = RequireUpgradeArguments(source, targetCFS);
  return Failed(given) ? given : UpgradeData(source, sourceCFS, targetCFS, hasLink, upgraded);
}

HRESULT ZOREFmImportMngtAdpt::IsAlgorithmConfigurationUpgradable(ZORSoftwareConfiguration*,
                                                                 ZORBoolean& upgradable) {
  upgradable = TRUE;
  return E_NOTIMPL;
}
HRESULT ZOREFmImportMngtAdpt::UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) {
  if (error) *error = nullptr;
  return LeaveToLibrary(upgraded);
}
HRESULT ZOREFmImportMngtAdpt::ManageUserAlgorithmModificationInBuild(ZORSoftwareConfiguration*) {
  return E_NOTIMPL;
}

// --- What is taken of the source

// Lists the operands that the import can take from `cfs`. Fails when the import has another type of combining
// shape or a newer version than `cfs`, or when both have an information key and these differ. In the calls
// below, null means the import itself.
HRESULT ZOREFmImportMngtAdpt::ListOperandsToImport(ZORICFS* cfs, ZORListValZORUnicodeString& names,
                                                   ZORRawCollint& flags) {
  if (!cfs) return ArgumentError();
  const ZORUnicodeString type = GetCFSType(cfs);
  const int version = GetVersion(cfs);
  const ZORUnicodeString key = GetInformationKey(cfs), ownKey = GetInformationKey(nullptr);
  const bool keysDiffer = !key.IsEmpty() && !ownKey.IsEmpty() && !(key == ownKey);
  if (!(type == GetCFSType(nullptr)) || keysDiffer || version == -1 || GetVersion(nullptr) > version)
    return E_FAIL;

  const ZORUnicodeString& usedKey = key.IsEmpty() ? ownKey : key;
  ZORListValZORUnicodeString sourceOperands;
  if (Failed(TrevalonCFSServices::GetCFSOperandsName(type, version, usedKey,
                                                     ZORICFSInfos::FM_CFSOperandsContext_ToImport, names)) ||
      Failed(TrevalonCFSServices::GetCFSOperandsName(
          type, version, usedKey, ZORICFSInfos::FM_CFSOperandsContext_ImportSource, sourceOperands))) {
    return E_FAIL;
  }
  return TrevalonImportServices::GetListGeometryToImportFlag(GetImpl(), sourceOperands, names, flags);
}

HRESULT ZOREFmImportMngtAdpt::IsAuthorizedEmptyFRTC(ZORBaseUnknown*, const ZORUnicodeString&, ZORBaseUnknown*,
                                                    ZORBoolean& authorized) const {
  return LeaveToLibrary(authorized);
}
HRESULT ZOREFmImportMngtAdpt::IsImportableEFS(ZORIElementaryFunctionalSpecification* efs,
                                              ZORBaseUnknown* specification,
                                              ZORSoftwareConfiguration* configuration, ZORBoolean& importable,
                                              ZORBoolean& activeDressupTarget) const {
  importable = activeDressupTarget = FALSE;
  const HRESULT code = IsImportableEFS(efs, specification, configuration, importable);
  // The application has only told whether the import copies the elementary specification. Each copy may be
  // active.
  if (Succeeded(code) && importable) activeDressupTarget = TRUE;
  return code;
}
HRESULT ZOREFmImportMngtAdpt::IsImportableEFS(ZORIElementaryFunctionalSpecification*, ZORBaseUnknown*,
                                              ZORSoftwareConfiguration*, ZORBoolean& importable) const {
  return LeaveToLibrary(importable);
}
HRESULT ZOREFmImportMngtAdpt::IsImportableIH(ZORIFmInputHandle*, ZORBaseUnknown*, ZORSoftwareConfiguration*,
                                             ZORBoolean& importable) const {
  return LeaveToLibrary(importable);
}

// --- What the import was made with

HRESULT ZOREFmImportMngtAdpt::IsValidUserKey(const ZORUnicodeString&, ZORBoolean& valid) const {
  return LeaveToLibrary(valid);
}
HRESULT ZOREFmImportMngtAdpt::GetUserKey(ZORUnicodeString& key) const {
  return TrevalonImportAttributesServices::GetUserKeyInCache(GetImpl(), key);
}
HRESULT ZOREFmImportMngtAdpt::SetUserKey(const ZORUnicodeString& key) {
  return TrevalonImportAttributesServices::SetUserKeyInCache(GetImpl(), key);
}
HRESULT ZOREFmImportMngtAdpt::GetUserTransfo(ZORMathTransformation** transfo) const {
  const ZORBaseUnknown_var import = GetImport();
  return import ? TrevalonImportAttributesServices::GetUserTransfoForFRTCInCache(import, transfo) : E_FAIL;
}
HRESULT ZOREFmImportMngtAdpt::SetUserTransfo(ZORMathTransformation* transfo) {
  return TrevalonImportMoveServices::SetUserTransfo(GetImpl(), transfo);
}
HRESULT ZOREFmImportMngtAdpt::GetCFSType(ZORUnicodeString& type) const {
  const ZORBaseUnknown_var import = GetImport();
  return import ? TrevalonSynchronizableAttributesServices::GetCFSType(import, type) : E_FAIL;
}
HRESULT ZOREFmImportMngtAdpt::GetSourceLateType(ZORUnicodeString& lateType) const {
  return TrevalonImportAttributesServices::GetSourceLateType(GetImpl(), lateType);
}
HRESULT ZOREFmImportMngtAdpt::GetImportType(ZORFmImportType& type) const {
  const ZORBaseUnknown_var import = GetImport();
  return import ? TrevalonImportAttributesServices::GetImportType(import, type) : E_FAIL;
}
HRESULT ZOREFmImportMngtAdpt::GetSoftVersion(short& version) const {
  const ZORBaseUnknown_var import = GetImport();
  return import ? TrevalonImportServices::GetSoftVersion(import, version) : E_FAIL;
}

// --- Versions

HRESULT ZOREFmImportMngtAdpt::ForceCFSTargetUpgrade(int, int, ZORBoolean& force) const {
  force = TRUE;
  return E_NOTIMPL;
}
HRESULT ZOREFmImportMngtAdpt::GetCompatibleCFSVersion(int, int& minimum, int& maximum) const {
  minimum = maximum = -1;
  return E_NOTIMPL;
}

// --- How the import is made up

HRESULT ZOREFmImportMngtAdpt::ForceImportWithInternalCFE(ZORSoftwareConfiguration*, ZORFmImportType,
                                                         ZORBoolean& force) const {
  return LeaveToLibrary(force);
}
HRESULT ZOREFmImportMngtAdpt::ForceImportWithElementaryImport(ZORSoftwareConfiguration*, ZORFmImportType,
                                                              ZORBoolean& force) const {
  return LeaveToLibrary(force);
}
HRESULT ZOREFmImportMngtAdpt::ForceImportWithDressup(ZORSoftwareConfiguration*, ZORFmImportType,
                                                     ZORBoolean& force) const {
  return LeaveToLibrary(force);
}
HRESULT ZOREFmImportMngtAdpt::GetInfoForElementaryImport(ZORUnicodeString& catalog,
                                                         ZORUnicodeString& startup) const {
  catalog = startup = "";
  return E_NOTIMPL;
}
HRESULT ZOREFmImportMngtAdpt::IsElementaryImport(ZORBoolean& is, ZORBaseUnknown** owningImport) const {
  return TrevalonElementaryImportServices::IsAElementaryImport(GetImpl(), is, owningImport);
}
ZORBoolean ZOREFmImportMngtAdpt::WithElementaryImport() const {
  return TrevalonImportServices::WithElementaryImport(GetImpl());
}
ZORBoolean ZOREFmImportMngtAdpt::WithoutDirectFRTC() const {
  return TrevalonImportServices::WithoutDirectFRTC(GetImpl());
}
ZORBoolean ZOREFmImportMngtAdpt::WithDressup() const {
  return TrevalonImportDressupServices::WithDressupImport(GetImpl(), nullptr);
}
ZORBoolean ZOREFmImportMngtAdpt::WithInternalCFE() const {
  return TrevalonImportServices::WithInternalCFE(GetImpl());
}
HRESULT ZOREFmImportMngtAdpt::GetListOfElementaryImports(ZORListValZORBaseUnknown_var*& list) const {
  return TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(GetImpl(),
                                                                                              list);
}

// --- For derived classes

ZORBaseUnknown_var ZOREFmImportMngtAdpt::GetImport() const {
  ZORBoolean isElementary = FALSE;
  ZORBaseUnknown_var import;
  if (Failed(IsElementaryImport(isElementary, &import.Receive()))) return nullptr;
  return isElementary ? import : ZORBaseUnknown_var(GetImpl());
}

ZORUnicodeString ZOREFmImportMngtAdpt::GetCFSType(ZORBaseUnknown* element) const {
  ZORUnicodeString type;
  TrevalonCFSServices::GetCFSType(element ? element : GetImpl(), type);
  return type;
}
int ZOREFmImportMngtAdpt::GetVersion(ZORBaseUnknown* element) const {
  int version = -1;
  return Succeeded(TrevalonCFSServices::GetVersion(element ? element : GetImpl(), version)) ? version : -1;
}
ZORUnicodeString ZOREFmImportMngtAdpt::GetInformationKey(ZORBaseUnknown* element) const {
  ZORUnicodeString key;
  TrevalonCFSServices::GetInformationKey(element ? element : GetImpl(), key);
  return key;
}
HRESULT ZOREFmImportMngtAdpt::GetFunctionalBody(ZORIFunctionalBody** body, ZORBaseUnknown* element) const {
  if (!body) return ArgumentError();
  return TrevalonFunctionalBodyServices::GetFunctionalBody(element ? element : GetImpl(), body);
}
ZORFmInputLinkMode ZOREFmImportMngtAdpt::GetInputLinkMode() const {
  return TrevalonFlags::FM_NEW_IMPORT() ? ZORFmInputLinkMode_NoInput : ZORFmInputLinkMode_ExternalPartInput;
}

HRESULT ZOREFmImportMngtAdpt::GetSourceFuncElem(ZORISpecObject** source, ZORFmImportType& type,
                                                ZORBoolean& unresolved) const {
  if (!source) return ArgumentError();
  *source = nullptr;
  const ZORBaseUnknown_var import = GetImport();
  if (!import) return E_FAIL;
  ZORBaseUnknown_var linked;
  const HRESULT code = TrevalonImportServices::GetLinkedFuncElem(import, &linked.Receive(), type, unresolved);
  if (Failed(code)) return code;
  if (code != S_OK || !linked) return E_FAIL;
  // For a piece of the import, finds the element of the source that the piece was made from.
  if (!(import == GetImpl())) {
    ZORBaseUnknown_var piece;
    TrevalonElementaryImportServices::GetSourceFuncElementOfElementaryImport(import, linked, GetImpl(),
                                                                             &piece.Receive());
    linked = piece;
  }
  ZORISpecObject_var found(linked);
  return found ? HandOut(found, source) : E_FAIL;
}

HRESULT ZOREFmImportMngtAdpt::CreateInternalImportFuncFeature(
    const ZORUnicodeString& catalog, const ZORUnicodeString& startup, const ZORUnicodeString& clientId,
    ZORIFmGlobalFuncSpec* source, ZORIFmGlobalFuncSpec* owner, ZORBoolean,
    const ZORUnicodeString& identifyName, ZORISpecObject** feature) {
  if (catalog.IsEmpty() || startup.IsEmpty() || !source || !owner || !feature) return ArgumentError();
  *feature = nullptr;
  const ZORISpecObject_var linked(source);
  MadeFeature made(NewFeature(GetImpl(), catalog, startup, clientId));
  const ZORIFmInternalImportFuncFtr_var inside(made.Get());
  if (!linked || !inside ||
      Failed(TrevalonBasicServices::AppendChild(ZORIDescendants_var(GetImpl()), made.Get())) ||
      Failed(TrevalonServices::AddLinkWithInternalFeature(GetImpl(), made.Get())) ||
      Failed(owner->AddLinkWithInternalFeature(made.Get())) ||
      Failed(TrevalonMMLServices::CreateMML(made.Get(), linked, GetInputLinkMode())) ||
      Failed(inside->InitData(linked)) || Failed(inside->SetIdentifyName(identifyName))) {
    return E_FAIL;
  }
  *feature = ZORISpecObject_var(made.Get()).Detach();
  made.Keep();
  return S_OK;
}
