// Elementary imports: the parts that a functional import is made of, one for each elementary piece of its
// source.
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

  // --- When an import is made: first its elementary imports, then their results. Its data list both ---

  static HRESULT CreateElementaryImportFeatureIfNecessary(ZORBaseUnknown* import,
                                                          ZORSoftwareConfiguration* configuration,
                                                          ZORFmIsImportData& data);
  static HRESULT CreateAllElementaryImportFRTC(ZORBaseUnknown* import,
                                               ZORSoftwareConfiguration* configuration,
                                               ZORFmIsImportData& data,
                                               ZORFmIsTransformationsData& transformations);
  static HRESULT GetNbElementaryImport(const ZORFmIsImportData& data, int& count);

  // --- After a change of the source: missing elementary imports are made, those without source go, the
  // others follow. `mode` as for the whole import ---

  static HRESULT SynchronizeAllElementaryImportFRTC(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORFmIsImportData& data,
                                                    ZORFmIsTransformationsData& transformations,
                                                    unsigned int mode);
  static HRESULT IsSynchronizedElementaryImportUpdateStamp(ZORBaseUnknown* elementary,
                                                           ZORBoolean& synchronized);

  // --- Which one comes from where ---

  // E_FAIL when the import has none for that source.
  static HRESULT GetElementaryImportFromSourceFuncSpec(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                       ZORIElementaryFunctionalSpecification** elementary);
  static HRESULT GetSourceFuncElementOfElementaryImport(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                        ZORBaseUnknown* elementary,
                                                        ZORBaseUnknown** sourceElement);
  // Lists elementary imports and, in parallel, their sources. `candidates`: those to look at; null: all of
  // the import. E_FAIL when there are none, or when the source of one is missing: its entry is null. S_FALSE
  // and empty lists when the source has no elementary pieces.
  static HRESULT GetListOfElementaryImportAndAssociatedSource(
      ZORBaseUnknown* import, ZORBaseUnknown* source, ZORListValZORBaseUnknown_var& elementary,
      ZORListValZORBaseUnknown_var& sources, const ZORListValZORBaseUnknown_var* candidates = nullptr);

  // --- The upgrade of an import, for its elementary ones ---

  // Whether all elementary imports can be upgraded, and whether all have to. The last three lists get the
  // operands of all together. S_FALSE when the elementary imports can't be listed.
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
