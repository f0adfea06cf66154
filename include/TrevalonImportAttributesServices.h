// What imports, their pieces and their results to connect remember, in attributes of theirs.
// A getter that finds no value answers a default, with S_FALSE unless told otherwise. The caller
// deletes transformations and lists that are handed out by pointer.
#pragma once

#include "ZORFmImportType.h"
#include "ZORLists.h"

class ZORIFmSlaveImportMngt;
class ZORMathTransformation;
class ZOROmxAny;
class ZORSoftwareConfiguration;

class TrevalonImportAttributesServices {
 public:
  static HRESULT GetImportName(ZORBaseUnknown* import, ZORUnicodeString& name);
  static HRESULT SetImportName(ZORBaseUnknown* import, const ZORUnicodeString& name);
  // Without a stored type, the import counts as the import of a functional body.
  static HRESULT GetImportType(ZORBaseUnknown* import, ZORFmImportType& type);
  static HRESULT SetImportType(ZORBaseUnknown* import, const ZORFmImportType& type);
  // The type of the source, as its catalog names it. E_FAIL when the import has none stored.
  static HRESULT GetSourceLateType(ZORBaseUnknown* import, ZORUnicodeString& lateType);
  static HRESULT SetSourceLateType(ZORBaseUnknown* import, const ZORUnicodeString& lateType);
  // Whether the source gave its shape when the import last followed it, and whether a modifier took the place
  // of the source then. Both flags are TRUE with S_FALSE when nothing is stored: this doesn't mean that the
  // source was modified.
  static HRESULT GetSourceActivity(ZORBaseUnknown* import, ZORBoolean& active);
  static HRESULT SetSourceActivity(ZORBaseUnknown* import, const ZORBoolean& active);
  static HRESULT GetSourceModified(ZORBaseUnknown* import, ZORBoolean& modified);
  static HRESULT SetSourceModified(ZORBaseUnknown* import, const ZORBoolean& modified);
  // The key that an application has stored on the import. S_OK and empty when there is none.
  static HRESULT GetUserKeyInCache(ZORBaseUnknown* import, ZORUnicodeString& key);
  static HRESULT SetUserKeyInCache(ZORBaseUnknown* import, const ZORUnicodeString& key);

  // The generation of imports to which this import belongs. When no generation is stored, `level` stays as it
  // was. E_FAIL when the import lacks the attribute.
  static HRESULT GetCreationImportModifLevel(ZORBaseUnknown* import, short& level);
  static HRESULT SetCreationImportModifLevel(ZORBaseUnknown* import, short level);
  // Records the import's level if none is stored, as in older documents. S_FALSE for an import of the oldest
  // generation: nothing is recorded for it.
  static HRESULT RattrapCreationImportModifLevelAttribute(ZORBaseUnknown* import,
                                                          ZORSoftwareConfiguration* configuration);

  // The operands that the import takes from its source; null and S_FALSE when it takes all. An import that
  // takes none stores NoOperand instead.
  static constexpr const char* NoOperand = "FM_Empty_PartialImport";
  static HRESULT GetFRTCBucketNamesToImport(ZORBaseUnknown* import, ZORListValZORUnicodeString*& operands);
  static HRESULT SetFRTCBucketNamesToImport(ZORBaseUnknown* import,
                                            const ZORListValZORUnicodeString* operands);
  static HRESULT IsAPartialImport(ZORBaseUnknown* import, ZORBoolean& partial, int& count);

  // Three transformations tell where the results of the import stand. The positioning matrix comes from the
  // designer, who has moved an import without link.
  static HRESULT GetPositioningMatrix(ZORBaseUnknown* import, ZORMathTransformation** matrix);
  // With `compose` the matrix is added to the stored one, and applied after it.
  static HRESULT SetPositioningMatrix(ZORBaseUnknown* import, const ZORMathTransformation* matrix,
                                      ZORBoolean compose);
  // The link's transformation comes from the places of the products that the link joins. S_OK and null when
  // there is none.
  static HRESULT GetMMLTransfoForFRTCInCache(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  static HRESULT SetMMLTransfoForFRTCInCache(ZORBaseUnknown* import,
                                             const ZORMathTransformation* transformation);
  // The user's transformation comes from the application, for example by
  // TrevalonImportMoveServices::SetUserTransfo, or from a paste. S_OK and null when there is none.
  static HRESULT GetUserTransfoForFRTCInCache(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  static HRESULT SetUserTransfoForFRTCInCache(ZORBaseUnknown* import,
                                              const ZORMathTransformation* transformation);

  // The master of the import: another import, which is asked before this one follows its source. Null when
  // there is none.
  static HRESULT GetMasterImport(ZORBaseUnknown* import, ZORIFmSlaveImportMngt** master);
  static HRESULT SetMasterImport(ZORBaseUnknown* import, ZORIFmSlaveImportMngt* master);
  // Texts that are only kept here: the library doesn't read them itself. E_FAIL when there are none.
  static HRESULT GetBridgeMappingTable(ZORBaseUnknown* import, ZORListValZORUnicodeString& table);
  static HRESULT SetBridgeMappingTable(ZORBaseUnknown* import, const ZORListValZORUnicodeString& table);

  // What a result to connect remembers of the result that it was copied from. When nothing is stored,
  // `infos` stay as they were.
  static HRESULT GetFRTCResultInfos(ZORBaseUnknown* frtc, ZOROmxAny& infos);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* frtc, const ZOROmxAny& infos);
  static HRESULT RazFRTCResultInfos(ZORBaseUnknown* frtc);
};
