// An application's answers about an import, elementary import, imported input handle or sub result; answering
// it marks an import. E_NOTIMPL means nothing to do, or the default named.
#pragma once

#include "ZORFmImportType.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORError;
class ZORICFS;
class ZORIElementaryFunctionalSpecification;
class ZORIFmInputHandle;
class ZORMathTransformation;
class ZORSoftwareConfiguration;

class ZORIFmImportMngt : public ZORInterface<ZORIFmImportMngt> {
 public:
  // Makes the application's data on a new imported element. Null pointer: E_INVALIDARG. Flag: with link, or
  // source activated.
  virtual HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                             ZORBoolean flag) = 0;
  // The form that the library calls; it calls the one above. S_FALSE: done, warning left as last error. May
  // raise. Configuration may be null.
  virtual HRESULT CreateData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                             ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean flag) = 0;
  // Brings the data in step with the source; answers as CreateData. Force is 1 or 0.
  virtual HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                  int force) = 0;
  // The form that the library calls; forwards.
  virtual HRESULT SynchronizeData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                                  ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) = 0;
  // Whether the data match the source; default TRUE. Input handles compare BRep attributes.
  virtual HRESULT IsSynchronizedData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                     ZORBoolean& synchronized) = 0;
  // The form that the library calls; E_NOTIMPL counts as synchronized.
  virtual HRESULT IsSynchronizedData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                                     ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean& synchronized) = 0;
  // Default FALSE with E_NOTIMPL; the source CFS may be null.
  virtual HRESULT IsDataUpgradable(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                   ZORBoolean& upgradable) = 0;
  // The form that the library calls; E_NOTIMPL counts as upgradable.
  virtual HRESULT IsDataUpgradable(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                                   ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean& upgradable) = 0;
  // Upgrades the data; default FALSE with E_NOTIMPL.
  virtual HRESULT UpgradeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                              ZORBoolean hasLink, ZORBoolean& upgraded) = 0;
  // The form that the library calls; E_NOTIMPL: nothing upgraded, success.
  virtual HRESULT UpgradeData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                              ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean hasLink,
                              ZORBoolean& upgraded) = 0;
  // Default TRUE with E_NOTIMPL.
  virtual HRESULT IsAlgorithmConfigurationUpgradable(ZORSoftwareConfiguration* configuration,
                                                     ZORBoolean& upgradable) = 0;
  // Upgrades the data for a new algorithm level. The error belongs to the caller; its pointer may be null.
  virtual HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) = 0;
  // Lets the application react, in a build, to an upgrade under way.
  virtual HRESULT ManageUserAlgorithmModificationInBuild(ZORSoftwareConfiguration* configuration) = 0;
  // Operands taken from that CFS, lists of one size; flag 1 imports the geometry. E_FAIL when CFS type, key
  // or version do not fit.
  virtual HRESULT ListOperandsToImport(ZORICFS* cfs, ZORListValZORUnicodeString& names,
                                       ZORRawCollint& flags) = 0;
  // Default FALSE with E_NOTIMPL. Nobody asks here.
  virtual HRESULT IsValidUserKey(const ZORUnicodeString& key, ZORBoolean& valid) const = 0;
  // A new transformation, owned by the caller. Elementary elements: E_NOTIMPL.
  virtual HRESULT GetUserTransfo(ZORMathTransformation** transfo) const = 0;
  // Stores its coefficients; null removes them.
  virtual HRESULT SetUserTransfo(ZORMathTransformation* transfo) = 0;
  // The stored user key. Elementary elements: E_NOTIMPL.
  virtual HRESULT GetUserKey(ZORUnicodeString& key) const = 0;
  virtual HRESULT SetUserKey(const ZORUnicodeString& key) = 0;
  // CFS type stored on the import; an elementary import answers its import's.
  virtual HRESULT GetCFSType(ZORUnicodeString& type) const = 0;
  // Late type of the source, stored at creation.
  virtual HRESULT GetSourceLateType(ZORUnicodeString& lateType) const = 0;
  // Functional body, set or specification; an elementary import answers its import's.
  virtual HRESULT GetImportType(ZORFmImportType& type) const = 0;
  // Asked when the source CFS is newer. TRUE, the default, upgrades the target CFS; FALSE only the import.
  virtual HRESULT ForceCFSTargetUpgrade(int sourceVersion, int targetVersion, ZORBoolean& force) const = 0;
  // CFS versions that the import accepts. E_NOTIMPL, the default: its own version only.
  virtual HRESULT GetCompatibleCFSVersion(int version, int& minimum, int& maximum) const = 0;
  // Whether that result may stay empty; E_NOTIMPL means no.
  virtual HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& bucket,
                                        ZORBaseUnknown* frtc, ZORBoolean& authorized) const = 0;
  // Whether to import a body or set with internal CFEs; E_NOTIMPL leaves the library's own choice. A no
  // doesn't count for a "ThinPrtCFS".
  virtual HRESULT ForceImportWithInternalCFE(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                             ZORBoolean& force) const = 0;
  // The same for elementary imports without internal CFEs; counts only when the answer above is no. E_NOTIMPL
  // counts as no.
  virtual HRESULT ForceImportWithElementaryImport(ZORSoftwareConfiguration* configuration,
                                                  ZORFmImportType type, ZORBoolean& force) const = 0;
  // E_NOTIMPL imports with dressups; any success does so for a "ThinPrtCFS" only, whatever the flag.
  virtual HRESULT ForceImportWithDressup(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                         ZORBoolean& force) const = 0;
  // The form that the library calls, for each source EFS. E_NOTIMPL: imported and active.
  virtual HRESULT IsImportableEFS(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown* specification,
                                  ZORSoftwareConfiguration* configuration, ZORBoolean& importable,
                                  ZORBoolean& activeDressupTarget) const = 0;
  // The form to override; the other calls it.
  virtual HRESULT IsImportableEFS(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown* specification,
                                  ZORSoftwareConfiguration* configuration, ZORBoolean& importable) const = 0;
  // Accepts or refuses one source input handle; E_NOTIMPL accepts.
  virtual HRESULT IsImportableIH(ZORIFmInputHandle* handle, ZORBaseUnknown* source,
                                 ZORSoftwareConfiguration* configuration, ZORBoolean& importable) const = 0;
  // Startup of elementary imports. E_NOTIMPL: "ElementaryImportFuncSpec" of "TrevalonFeatures.feat". A
  // success with empty names fails.
  virtual HRESULT GetInfoForElementaryImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) const = 0;
  // FALSE with S_FALSE when not one. The second output, one reference, is the import that owns it; it may be
  // null.
  virtual HRESULT IsElementaryImport(ZORBoolean& is, ZORBaseUnknown** owningImport) const = 0;
  // What the import brings, here and in the next three: choices that are stored with it.
  virtual ZORBoolean WithElementaryImport() const = 0;
  virtual ZORBoolean WithoutDirectFRTC() const = 0;
  virtual ZORBoolean WithDressup() const = 0;
  virtual ZORBoolean WithInternalCFE() const = 0;
  // A new list, deleted by the caller; S_FALSE when none.
  virtual HRESULT GetListOfElementaryImports(ZORListValZORBaseUnknown_var*& list) const = 0;
};

using ZORIFmImportMngt_var = ZORHandle<ZORIFmImportMngt>;
