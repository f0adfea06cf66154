// Dressups that come along with an import.
#pragma once

#include "ZORLists.h"

class ZORSoftwareConfiguration;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;

class TrevalonImportDressupServices {
 public:
  // Whether the element is an elementary specification of a dress-up that came along with an import.
  // Elementary imports aren't meant. The import, the result of the element and its contribution are handed
  // out where asked for; E_FAIL when one of these is missing.
  static HRESULT IsAImportDressupEFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                     ZORBaseUnknown** import = nullptr, ZORISpecObject** frtc = nullptr,
                                     ZORISpecObject** contribution = nullptr);
  // Whether a dress-up that came along with `owner` (null: the import itself) selects an edge between
  // `import` and another feature. The answer is always no when `data` lists internal elements, as for an
  // import that is made of pieces. Operand and results aren't looked at.
  static HRESULT IsOperandAreUsedByImportedDressup(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                                   ZORSoftwareConfiguration* configuration,
                                                   const ZORUnicodeString& operand, ZORBaseUnknown* frtc,
                                                   ZORBaseUnknown* result, int withGeometry,
                                                   const ZORFmIsImportData& data, ZORBoolean& used);

  // Whether a new import brings dressups along. When its source is an import, too, the new import does as the
  // source did, and `data` gets the answer.
  static ZORBoolean WithDressupImport(const ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data,
                                      ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration);
  // The first form asks the selection, then the application of the import. The second form reads what the
  // import remembers.
  static ZORBoolean WithDressupImport(const ZORFmIsSelectionImportContext& selection, ZORBaseUnknown* import,
                                      ZORSoftwareConfiguration* configuration);
  static ZORBoolean WithDressupImport(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration);

  // --- `Prepare...` tells whether dressups come along, the operation after it makes them, or brings them in
  // line. `infos`: bits of ZORFmSynchroImportInfos; `operands` aren't read ---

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
