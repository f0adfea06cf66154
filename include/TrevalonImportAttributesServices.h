// What imports, elementary imports and their results to connect remember, in attributes of theirs. A getter
// that finds no value answers a default, with S_FALSE unless told otherwise. Transformations and lists that
// come by pointer are new.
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
  // A functional body unless another type is stored.
  static HRESULT GetImportType(ZORBaseUnknown* import, ZORFmImportType& type);
  static HRESULT SetImportType(ZORBaseUnknown* import, const ZORFmImportType& type);
  // E_FAIL without.
  static HRESULT GetSourceLateType(ZORBaseUnknown* import, ZORUnicodeString& lateType);
  static HRESULT SetSourceLateType(ZORBaseUnknown* import, const ZORUnicodeString& lateType);
  // Whether the source was active, or modified, when it was last looked at.
  static HRESULT GetSourceActivity(ZORBaseUnknown* import, ZORBoolean& active);
  static HRESULT SetSourceActivity(ZORBaseUnknown* import, const ZORBoolean& active);
  static HRESULT GetSourceModified(ZORBaseUnknown* import, ZORBoolean& modified);
  static HRESULT SetSourceModified(ZORBaseUnknown* import, const ZORBoolean& modified);
  // S_OK and empty without.
  static HRESULT GetUserKeyInCache(ZORBaseUnknown* import, ZORUnicodeString& key);
  static HRESULT SetUserKeyInCache(ZORBaseUnknown* import, const ZORUnicodeString& key);

  // The level that the import was made with; `level` stays as it was when none is stored.
  static HRESULT GetCreationImportModifLevel(ZORBaseUnknown* import, short& level);
  static HRESULT SetCreationImportModifLevel(ZORBaseUnknown* import, short level);
  // Records the level for imports from before there was this attribute.
  static HRESULT RattrapCreationImportModifLevelAttribute(ZORBaseUnknown* import,
                                                          ZORSoftwareConfiguration* configuration);

  // The operands that it takes of its source; without any, all. One that takes none keeps this in their
  // place.
  static constexpr const char* NoOperand = "FM_Empty_PartialImport";
  static HRESULT GetFRTCBucketNamesToImport(ZORBaseUnknown* import, ZORListValZORUnicodeString*& operands);
  static HRESULT SetFRTCBucketNamesToImport(ZORBaseUnknown* import,
                                            const ZORListValZORUnicodeString* operands);
  static HRESULT IsAPartialImport(ZORBaseUnknown* import, ZORBoolean& partial, int& count);

  // Where the results stand: by the designer's move, by the products of both ends, and by the caller of the
  // creation.
  static HRESULT GetPositioningMatrix(ZORBaseUnknown* import, ZORMathTransformation** matrix);
  // `compose`: the matrix comes after the one that is there.
  static HRESULT SetPositioningMatrix(ZORBaseUnknown* import, const ZORMathTransformation* matrix,
                                      ZORBoolean compose);
  // The last two: S_OK and null without.
  static HRESULT GetMMLTransfoForFRTCInCache(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  static HRESULT SetMMLTransfoForFRTCInCache(ZORBaseUnknown* import,
                                             const ZORMathTransformation* transformation);
  static HRESULT GetUserTransfoForFRTCInCache(ZORBaseUnknown* import, ZORMathTransformation** transformation);
  static HRESULT SetUserTransfoForFRTCInCache(ZORBaseUnknown* import,
                                              const ZORMathTransformation* transformation);

  // The import that this one serves.
  static HRESULT GetMasterImport(ZORBaseUnknown* import, ZORIFmSlaveImportMngt** master);
  static HRESULT SetMasterImport(ZORBaseUnknown* import, ZORIFmSlaveImportMngt* master);
  // E_FAIL without.
  static HRESULT GetBridgeMappingTable(ZORBaseUnknown* import, ZORListValZORUnicodeString& table);
  static HRESULT SetBridgeMappingTable(ZORBaseUnknown* import, const ZORListValZORUnicodeString& table);

  // The infos of the source result that a result to connect was last brought in line with; left as they were
  // without.
  static HRESULT GetFRTCResultInfos(ZORBaseUnknown* frtc, ZOROmxAny& infos);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* frtc, const ZOROmxAny& infos);
  static HRESULT RazFRTCResultInfos(ZORBaseUnknown* frtc);
};
