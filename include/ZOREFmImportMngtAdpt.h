// What an application decides about its imports. By default it leaves the decisions to the library, and adds
// no data of its own. Applications derive from this class, and register theirs for ZORIFmImportMngt on the
// types of their imports. To keep data on an import, their class overrides CreateData, SynchronizeData and
// the similar operations, each in its form without configuration.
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

  // --- For derived classes. A null `element` stands for this feature itself ---

  ZORUnicodeString GetCFSType(ZORBaseUnknown* element) const;
  // The version of a combining shape. An import has the version that it took over from the combining shape of
  // its source. -1: unknown.
  int GetVersion(ZORBaseUnknown* element) const;
  ZORUnicodeString GetInformationKey(ZORBaseUnknown* element) const;
  HRESULT GetFunctionalBody(ZORIFunctionalBody** body, ZORBaseUnknown* element) const;
  // The kind of link input that CreateInternalImportFuncFeature gives to a new feature: none, unless
  // FM_OLD_IMPORT is defined. For the import's own link input, ask TrevalonImportServices::GetInputLinkMode.
  ZORFmInputLinkMode GetInputLinkMode() const;
  HRESULT GetSoftVersion(short& version) const;
  // The source of this import or elementary import.
  HRESULT GetSourceFuncElem(ZORISpecObject** source, ZORFmImportType& type, ZORBoolean& unresolved) const;
  // Makes a feature inside the import. The feature follows `source`, a global specification of the import's
  // source. `identifyName`: the identify name of `source`, by which updates find it again. `owner`: the
  // global specification that records the feature.
  HRESULT CreateInternalImportFuncFeature(const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                          const ZORUnicodeString& clientId, ZORIFmGlobalFuncSpec* source,
                                          ZORIFmGlobalFuncSpec* owner, ZORBoolean unread,
                                          const ZORUnicodeString& identifyName, ZORISpecObject** feature);

 private:
  // For an elementary import, the import that it belongs to; for any other element, the element itself. Null
  // when that can't be told.
  ZORBaseUnknown_var GetImport() const;
};
