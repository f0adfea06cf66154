// Dressups that come along with an import.
#pragma once

#include "ZORLists.h"

class ZORSoftwareConfiguration;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;

class TrevalonImportDressupServices {
 public:
  // Whether the element is an elementary specification of a dress-up that came along with an import.
  // The answer is no for an elementary import. The import, the result of the element and its contribution are
  // handed out where asked for; E_FAIL when one of these is missing.
  static HRESULT IsAImportDressupEFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                     ZORBaseUnknown** import = nullptr, ZORISpecObject** frtc = nullptr,
                                     ZORISpecObject** contribution = nullptr);
  // Whether a dress-up that came along with `owner` (null: the import itself) selects an edge at which the
  // faces of two groups of features meet, and `import` is in the second group. The answer is always no when
  // `data` lists internal elements. `operand`, `frtc`, `result` and `withGeometry` aren't read.
  static HRESULT IsOperandAreUsedByImportedDressup(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                                   ZORSoftwareConfiguration* configuration,
                                                   const ZORUnicodeString& operand, ZORBaseUnknown* frtc,
                                                   ZORBaseUnknown* result, int withGeometry,
                                                   const ZORFmIsImportData& data, ZORBoolean& used);

  // Whether a new import brings dressups along. When its source is an import, too, the new import only does
  // so if the source did, and `data` gets the answer.
  static ZORBoolean WithDressupImport(const ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data,
                                      ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration);
  // The same for a source that is no import. The answer is no when `selection` excludes dress-ups.
  static ZORBoolean WithDressupImport(const ZORFmIsSelectionImportContext& selection, ZORBaseUnknown* import,
                                      ZORSoftwareConfiguration* configuration);
  // Whether an existing import brings dress-ups along, as it remembers itself.
  static ZORBoolean WithDressupImport(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration);

  // --- `Prepare...` tells whether dressups come along; if so, it brings the import's own shapes into the
  // solid. Then call the operation declared below it, which makes the dressups, or brings them in line with
  // their sources. `infos`: bits of ZORFmSynchroImportInfos; `operands` aren't read ---

  static HRESULT PrepareBeforeDressupImportCreation(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORFmIsSelectionImportContext& selection,
                                                    ZORFmIsImportData& data, ZORBoolean forcedLink,
                                                    ZORBoolean& withDressup);
  static HRESULT CreateFunctionalDressupImport(ZORBaseUnknown* import,
                                               ZORSoftwareConfiguration* configuration,
                                               ZORFmIsSelectionImportContext& selection,
                                               ZORFmIsImportData& data, ZORBoolean forcedLink);
  static HRESULT PrepareBeforeDressupImportSynchro(ZORBaseUnknown* import,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                   ZORBaseUnknown* targetCFS, unsigned int infos,
                                                   const ZORListValZORUnicodeString* operands,
                                                   ZORBoolean& withDressup);
  static HRESULT SynchronizeFunctionalDressupImport(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORFmIsImportData& data, unsigned int infos);
};
