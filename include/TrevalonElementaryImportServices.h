// Elementary imports: the pieces that an import may be made of. Each takes over one specification or
// elementary specification of the source.
#pragma once

#include "ZORLists.h"

class ZORICFS;
class ZORIElementaryFunctionalSpecification;
class ZORSoftwareConfiguration;
struct ZORFmIsImportData;
struct ZORFmIsSourceStatus;
struct ZORFmIsTransformationsData;

class TrevalonElementaryImportServices {
 public:
  // Whether the object is an elementary import; S_FALSE when it isn't. `import` gets the import that it lies
  // in.
  static HRESULT IsAElementaryImport(ZORBaseUnknown* object, ZORBoolean& answer,
                                     ZORBaseUnknown** import = nullptr);

  // --- When an import is made: first its elementary imports, then their results. `data` lists both ---

  static HRESULT CreateElementaryImportFeatureIfNecessary(ZORBaseUnknown* import,
                                                          ZORSoftwareConfiguration* configuration,
                                                          ZORFmIsImportData& data);
  static HRESULT CreateAllElementaryImportFRTC(ZORBaseUnknown* import,
                                               ZORSoftwareConfiguration* configuration,
                                               ZORFmIsImportData& data,
                                               ZORFmIsTransformationsData& transformations);
  static HRESULT GetNbElementaryImport(const ZORFmIsImportData& data, int& count);

  // --- After a change of the source: missing elementary imports are made, those without source go, the
  // others follow. `mode`: bits of ZORFmSynchroImportInfos ---

  static HRESULT SynchronizeAllElementaryImportFRTC(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORFmIsImportData& data,
                                                    ZORFmIsTransformationsData& transformations,
                                                    unsigned int mode);
  static HRESULT IsSynchronizedElementaryImportUpdateStamp(ZORBaseUnknown* elementary,
                                                           ZORBoolean& synchronized);

  // --- Which elementary import was made from which element of the source ---

  // Finds the elementary import that was made from `source`. E_FAIL when the import has none.
  static HRESULT GetElementaryImportFromSourceFuncSpec(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                       ZORIElementaryFunctionalSpecification** elementary);
  static HRESULT GetSourceFuncElementOfElementaryImport(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                        ZORBaseUnknown* elementary,
                                                        ZORBaseUnknown** sourceElement);
  // Lists the elementary imports in `candidates` or, when that is null, all of the import. `sources` gets
  // their sources in the same order, with null for a source that isn't found: then the answer is E_FAIL. It
  // is E_FAIL, too, when there are no elementary imports. S_FALSE and empty lists when the source has nothing
  // that an elementary import takes over.
  static HRESULT GetListOfElementaryImportAndAssociatedSource(
      ZORBaseUnknown* import, ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& elementary,
      ZORListValZORBaseUnknown_var& sources, const ZORListValZORBaseUnknown_var* candidates = nullptr);

  // --- When an import is upgraded: its elementary imports are upgraded, too ---

  // Asks whether all elementary imports can be upgraded, and whether all have to. As they have no links of
  // their own, the answers are always the same: `upgradable` becomes FALSE, and `toUpgrade` TRUE. `source`
  // and the arguments after it stay empty. S_FALSE when the import has lost all its elementary imports;
  // E_FAIL when it isn't made of them.
  static HRESULT IsElementaryImportUpgradable(ZORBaseUnknown* import, ZORBoolean& upgradable,
                                              ZORBoolean& toUpgrade, ZORBoolean mode, ZORISpecObject** source,
                                              ZORICFS** sourceCFS, ZORICFS** targetCFS,
                                              ZORListValZORUnicodeString** added,
                                              ZORListValZORUnicodeString** removed,
                                              ZORListValZORUnicodeString** kept);
  static HRESULT UpgradeElementaryImport(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORICFS* sourceCFS,
                                         ZORICFS* targetCFS, const ZORListValZORUnicodeString* added,
                                         const ZORListValZORUnicodeString* removed,
                                         const ZORListValZORUnicodeString* kept, ZORBoolean& upgraded);

 private:
  static HRESULT FindStartupElementaryImportFuncSpec(ZORBaseUnknown* import, ZORBaseUnknown* targetCFS,
                                                     ZORISpecObject** startup);
  // Stores what an elementary import remembers of its source.
  static HRESULT SetElementaryImportInfos(ZORBaseUnknown* elementary, ZORBaseUnknown* source,
                                          const ZORFmIsSourceStatus& status);
  static HRESULT CreateElementaryImportAndAppend(ZORBaseUnknown* import, ZORISpecObject* startup,
                                                 ZORBaseUnknown* source, const ZORFmIsSourceStatus& status,
                                                 ZORISpecObject** elementary);
  // `sources`: all elements of the source, as some may modify others.
  static HRESULT AddNewElementaryImports(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                         const ZORListValZORBaseUnknown_var& added,
                                         ZORListValZORBaseUnknown_var& sources, ZORFmIsImportData& data,
                                         ZORFmIsTransformationsData& transformations);
};
