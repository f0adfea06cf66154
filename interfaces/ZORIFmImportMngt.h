// What an application decides about an import, or about an elementary specification, input handle or sub
// result that comes along with one. Of the functional specifications, only imports answer this interface.
// E_NOTIMPL mostly means that the library's default holds, or that there is nothing to do.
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
  // Creates the application's data on a newly imported element. `flag` tells an import whether the link to
  // the source is kept; elementary imports and other elements can't rely on it. E_INVALIDARG when a pointer
  // is null.
  virtual HRESULT CreateData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                             ZORBoolean flag) = 0;
  // The library calls this form, which calls the one above. S_FALSE: the data are there, but a warning was
  // left as last error. May raise. `configuration` may be null.
  virtual HRESULT CreateData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                             ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean flag) = 0;
  // Brings the data in line with the source. S_FALSE: that was done, but a warning was left as last error.
  // E_INVALIDARG: a pointer is null. `force` is 1 when the import is synchronized by force, even if it seems
  // to be in step with its source; else 0.
  virtual HRESULT SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                  int force) = 0;
  // The library calls this form, which calls the one above.
  virtual HRESULT SynchronizeData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                                  ZORICFS* sourceCFS, ZORICFS* targetCFS, int force) = 0;
  // Tells whether the data match the source. The default is TRUE; input handles compare their selections with
  // those of the source.
  virtual HRESULT IsSynchronizedData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                     ZORBoolean& synchronized) = 0;
  // The library calls this form, which calls the one above. E_NOTIMPL means that the data match.
  virtual HRESULT IsSynchronizedData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                                     ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean& synchronized) = 0;
  // Tells whether the data can be upgraded. The default is FALSE with E_NOTIMPL. `sourceCFS` may be null.
  virtual HRESULT IsDataUpgradable(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                   ZORBoolean& upgradable) = 0;
  // The library calls this form, which calls the one above. E_NOTIMPL means that the data can be upgraded.
  virtual HRESULT IsDataUpgradable(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                                   ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean& upgradable) = 0;
  // Upgrades the data. By default nothing is upgraded, with E_NOTIMPL.
  virtual HRESULT UpgradeData(ZORISpecObject* source, ZORICFS* sourceCFS, ZORICFS* targetCFS,
                              ZORBoolean hasLink, ZORBoolean& upgraded) = 0;
  // The library calls this form, which calls the one above. E_NOTIMPL is no failure.
  virtual HRESULT UpgradeData(ZORSoftwareConfiguration* configuration, ZORISpecObject* source,
                              ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean hasLink,
                              ZORBoolean& upgraded) = 0;
  // Tells whether the algorithms of the import can be upgraded. The default is TRUE with E_NOTIMPL.
  virtual HRESULT IsAlgorithmConfigurationUpgradable(ZORSoftwareConfiguration* configuration,
                                                     ZORBoolean& upgradable) = 0;
  // Upgrades the data for a new algorithm level. The error belongs to the caller; its pointer may be null.
  virtual HRESULT UpgradeDataForNewAlgorithmModification(ZORBoolean& upgraded, ZORError** error) = 0;
  // Called in a build while the algorithms are being upgraded, so that the application can take part.
  virtual HRESULT ManageUserAlgorithmModificationInBuild(ZORSoftwareConfiguration* configuration) = 0;
  // Lists the operands that the import can take from this combining shape. A flag of 1 at the same place
  // tells that it takes their geometry, too. E_FAIL when type, information key or version doesn't fit.
  virtual HRESULT ListOperandsToImport(ZORICFS* cfs, ZORListValZORUnicodeString& names,
                                       ZORRawCollint& flags) = 0;
  // Tells whether a user key is valid. The library doesn't ask. The default is FALSE with E_NOTIMPL.
  virtual HRESULT IsValidUserKey(const ZORUnicodeString& key, ZORBoolean& valid) const = 0;
  // The link of an import puts it at a place, and this transformation moves it away from there. It is a new
  // object, which the caller deletes, or null when there is none. Imported input handles, sub results and the
  // elementary specifications of dressups answer E_NOTIMPL.
  virtual HRESULT GetUserTransfo(ZORMathTransformation** transfo) const = 0;
  // Moves the import by this transformation, starting where its link puts it. Null moves it back there.
  virtual HRESULT SetUserTransfo(ZORMathTransformation* transfo) = 0;
  // Reads the key that the application has stored on the import. Imported input handles, sub results and the
  // elementary specifications of dressups answer E_NOTIMPL.
  virtual HRESULT GetUserKey(ZORUnicodeString& key) const = 0;
  virtual HRESULT SetUserKey(const ZORUnicodeString& key) = 0;
  // Reads the type of the combining shape that was imported from. An elementary import answers for the import
  // that owns it.
  virtual HRESULT GetCFSType(ZORUnicodeString& type) const = 0;
  // Reads the type of the source, which was stored when the import was made.
  virtual HRESULT GetSourceLateType(ZORUnicodeString& lateType) const = 0;
  // Tells whether a functional body, a set or a specification was imported. An elementary import answers for
  // the import that owns it.
  virtual HRESULT GetImportType(ZORFmImportType& type) const = 0;
  // Called only when the combining shape of the source has a newer version than the import and the combining
  // shape around it. TRUE, the default: all of this combining shape is upgraded. FALSE: only the import.
  virtual HRESULT ForceCFSTargetUpgrade(int sourceVersion, int targetVersion, ZORBoolean& force) const = 0;
  // CFS versions that the import accepts. E_NOTIMPL, the default: its own version only.
  virtual HRESULT GetCompatibleCFSVersion(int version, int& minimum, int& maximum) const = 0;
  // Tells whether this result to connect may stay empty. E_NOTIMPL means no.
  virtual HRESULT IsAuthorizedEmptyFRTC(ZORBaseUnknown* specification, const ZORUnicodeString& bucket,
                                        ZORBaseUnknown* frtc, ZORBoolean& authorized) const = 0;
  // Tells whether the import of a body or set gets combining-shape elements of its own (internal CFEs). After
  // E_NOTIMPL it gets them. In a combining shape of the type "ThinPrtCFS" it gets them even after a no.
  virtual HRESULT ForceImportWithInternalCFE(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                             ZORBoolean& force) const = 0;
  // Tells whether the import of a body consists of elementary imports. Only used when the import gets no
  // internal CFEs. E_NOTIMPL means no.
  virtual HRESULT ForceImportWithElementaryImport(ZORSoftwareConfiguration* configuration,
                                                  ZORFmImportType type, ZORBoolean& force) const = 0;
  // Tells whether dressups are imported, too. E_NOTIMPL means yes. After a success, the library doesn't read
  // `force`: it imports dressups only from combining shapes of the type "ThinPrtCFS".
  virtual HRESULT ForceImportWithDressup(ZORSoftwareConfiguration* configuration, ZORFmImportType type,
                                         ZORBoolean& force) const = 0;
  // Tells whether an elementary specification of a dress-up is imported, and whether its copy may be active.
  // E_NOTIMPL means yes to both. The library calls this form.
  virtual HRESULT IsImportableEFS(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown* specification,
                                  ZORSoftwareConfiguration* configuration, ZORBoolean& importable,
                                  ZORBoolean& activeDressupTarget) const = 0;
  // Applications override this form; the one above calls it.
  virtual HRESULT IsImportableEFS(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown* specification,
                                  ZORSoftwareConfiguration* configuration, ZORBoolean& importable) const = 0;
  // Tells whether an input handle of the source is imported. E_NOTIMPL means yes.
  virtual HRESULT IsImportableIH(ZORIFmInputHandle* handle, ZORBaseUnknown* source,
                                 ZORSoftwareConfiguration* configuration, ZORBoolean& importable) const = 0;
  // Names the startup of elementary imports. After E_NOTIMPL it is "ElementaryImportFuncSpec" of
  // "TrevalonFeatures.feat"; a success with empty names makes the import fail.
  virtual HRESULT GetInfoForElementaryImport(ZORUnicodeString& catalog, ZORUnicodeString& startup) const = 0;
  // Tells whether this is an elementary import, and gives the import that owns it. S_FALSE when it isn't.
  // `owningImport` may be null.
  virtual HRESULT IsElementaryImport(ZORBoolean& is, ZORBaseUnknown** owningImport) const = 0;
  // These four tell how the import is made up.
  virtual ZORBoolean WithElementaryImport() const = 0;
  virtual ZORBoolean WithoutDirectFRTC() const = 0;  // the import has no result of its own
  virtual ZORBoolean WithDressup() const = 0;
  virtual ZORBoolean WithInternalCFE() const = 0;
  // Lists the elementary imports in a new list, which the caller deletes. Start with a null pointer: it stays
  // null, with S_FALSE, when there is no elementary import.
  virtual HRESULT GetListOfElementaryImports(ZORListValZORBaseUnknown_var*& list) const = 0;
};

using ZORIFmImportMngt_var = ZORHandle<ZORIFmImportMngt>;
