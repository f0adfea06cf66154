// What an application decides about imports of its specification types. By default it adds no data of its
// own, and answers what is stored on the import. Applications derive from it, and register their class for
// ZORIFmImportMngt on imported elements. To keep data of its own on them, the class overrides CreateData,
// SynchronizeData and the similar operations, each in its form without configuration.
#pragma once

#include "ZORFmInputLinkMode.h"
#include "ZORIFmImportMngt.h"

class ZORIFmGlobalFuncSpec;
class ZORIFunctionalBody;

class ZOREFmImportMngtAdpt : public ZORIFmImportMngt {
 public:
  HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                     ZORBoolean flag) override;
  HRESULT CreateData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source, ZORICFS* sourceCFS,
                     ZORICFS* targetCFS, ZORBoolean flag) override;
  HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) override;
  HRESULT SynchronizeData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source, ZORICFS* sourceCFS,
                          ZORICFS* targetCFS, int force) override;
  HRESULT IsSynchronizedData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                             ZORBoolean& synchronized) override;
  HRESULT IsSynchronizedData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                             ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean& synchronized) override;
  HRESULT IsDataUpgradable(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                           ZORBoolean& upgradable) override;
  HRESULT IsDataUpgradable(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                           ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean& upgradable) override;
  HRESULT UpgradeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean hasLink,
                      ZORBoolean& upgraded) override;
  HRESULT UpgradeData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source, ZORICFS* sourceCFS,
                      ZORICFS* targetCFS, ZORBoolean hasLink, ZORBoolean& upgraded) override;
  HRESULT IsAlgorithmConfigurationUpgradable(ZORSoftwareConfiguration* configuration,
                                             ZORBoolean& upgradable) override;
  HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) override;
  HRESULT ManageUserAlgorithmModificationInBuild(ZORSoftwareConfiguration* configuration) override;
  HRESULT ListOperandsToImport(ZORICFS* cfs, ZORListValZORUnicodeString& names,
                               ZORRawCollint& flags) override;
  HRESULT IsValidUserKey(const ZORUnicodeString& key, ZORBoolean& valid) const override;
  HRESULT GetUserTransfo(ZORMathTransformation** transfo) const override;
  HRESULT SetUserTransfo(ZORMathTransformation* transfo) override;
  HRESULT GetUserKey(ZORUnicodeString& key) const override;
  HRESULT SetUserKey(const ZORUnicodeString& key) override;
  HRESULT GetCFSType(ZORUnicodeString& type) const override;
  HRESULT GetSourceLateType(ZORUnicodeString& lateType) const override;
  HRESULT GetImportType(ZORFmImportType& type) const override;
  HRESULT ForceCFSTargetUpgrade(int sourceVersion, int targetVersion, ZORBoolean& force) const override;
  HRESULT GetCompatibleCFSVersion(int version, int& minimum, int& maximum) const override;
  HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& bucket,
                                ZORBaseUnknown* frtc, ZORBoolean& authorized) const override;
  HRESULT ForceImportWithInternalCFE(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                     ZORBoolean& force) const override;
  HRESULT ForceImportWithElementaryImport(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                          ZORBoolean& force) const override;
  HRESULT ForceImportWithDressup(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                 ZORBoolean& force) const override;
  HRESULT IsImportableEFS(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown* specification,
                          ZORSoftwareConfiguration* configuration, ZORBoolean& importable,
                          ZORBoolean& activeDressupTarget) const override;
  HRESULT IsImportableEFS(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown* specification,
                          ZORSoftwareConfiguration* configuration, ZORBoolean& importable) const override;
  HRESULT IsImportableIH(ZORIFmInputHandle* handle, ZORBaseUnknown* source,
                         ZORSoftwareConfiguration* configuration, ZORBoolean& importable) const override;
  HRESULT GetInfoForElementaryImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) const override;
  HRESULT IsElementaryImport(ZORBoolean& is, ZORBaseUnknown** owningImport) const override;
  ZORBoolean WithElementaryImport() const override;
  ZORBoolean WithoutDirectFRTC() const override;
  ZORBoolean WithDressup() const override;
  ZORBoolean WithInternalCFE() const override;
  HRESULT GetListOfElementaryImports(ZORListValZORBaseUnknown_var*& list) const override;

  // --- For derived classes. Without element, the imported one itself is asked ---

  ZORUnicodeString GetCFSType(ZORBaseUnknown* element) const;
  // -1 when it can't be read.
  int GetVersion(ZORBaseUnknown* element) const;
  ZORUnicodeString GetInformationKey(ZORBaseUnknown* element) const;
  HRESULT GetFunctionalBody(ZORIFunctionalBody** body, ZORBaseUnknown* element) const;
  // How a feature inside the import is linked. For the import itself, ask
  // `TrevalonImportServices::GetInputLinkMode`.
  ZORFmInputLinkMode GetInputLinkMode() const;
  HRESULT GetSoftVersion(short& version) const;
  // What this element was copied from.
  HRESULT GetSourceFuncElem(ZORISpecObject** source, ZORFmImportType& type, ZORBoolean& unresolved) const;
  // Makes a feature inside the import for a global specification of the source, which it follows from then
  // on. `owner`: the global specification that records it.
  HRESULT CreateInternalImportFuncFeature(const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                          const ZORUnicodeString& clientId, ZORIFmGlobalFuncSpec* source,
                                          ZORIFmGlobalFuncSpec* owner, ZORBoolean unread,
                                          const ZORUnicodeString& identifyName, ZORISpecObject** feature);

 private:
  // The import that an elementary import belongs to, else the imported element itself; null when it can't be
  // told.
  ZORBaseUnknown_var GetImport() const;
};
