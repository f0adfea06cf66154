// Questions about functional imports, and what the rest of the library does with them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmImportType.h"
#include "ZORFmInputLinkMode.h"
#include "ZORLists.h"

class ZORError;
class ZORIBRepAccess;
class ZORSoftwareConfiguration;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceImportInfos;
struct ZORFmIsTransformationsData;

class TrevalonImportServices {
 public:
  // Whether the element is an import that answers the interface; `linkedOutside`: only one whose link leaves
  // the part. E_FAIL when it can't be told.
  static HRESULT IsImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean linkedOutside,
                          ZORBoolean& answer);
  // Whether the element is an import at all, has no source, or a link that leaves the part. S_FALSE when it is
  // none.
  static HRESULT IsAnImport(ZORBaseUnknown* element, ZORBoolean& isImport, ZORBoolean& withoutInput,
                            ZORBoolean& linkedOutside);
  // Whether the import takes that operand of its source.
  static HRESULT IsImportedOperand(ZORBaseUnknown* import, const ZORUnicodeString& operand,
                                   ZORBoolean& imported);
  // Whether it is a functional specification that imports.
  static ZORBoolean IsAFunctionalImport(ZORBaseUnknown* element);
  // Whether the import is made of elementary imports.
  static ZORBoolean WithElementaryImport(ZORBaseUnknown* import);
  static HRESULT IsInputLinkMode(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode, ZORBoolean& answer);
  // Whether the applications let the element be imported; `error` tells which refuses.
  static HRESULT FunctionalImportAuthorizedByAppli(ZORBaseUnknown* element, ZORBoolean& authorized,
                                                   ZORError** error = nullptr);

  // Makes a functional import of what is selected, and the body that it needs.
  static HRESULT CreateFunctionalImport(ZORFmIsSelectionImportContext& selection, ZORISpecObject** body,
                                        ZORISpecObject** import);

  // A pasted import: what its source was, the new link to it, and what is left to do at the end.
  static HRESULT GetSourceImportInfosForCCPAS(ZORBaseUnknown* pasted, ZORBaseUnknown* copied,
                                              ZORFmIsSelectionImportContext& selection,
                                              ZORFmIsSourceImportInfos& infos);
  static HRESULT ManageImportForCCPAS(ZORBaseUnknown* pasted, ZORSoftwareConfiguration* configuration,
                                      ZORFmIsSourceImportInfos& infos,
                                      ZORFmIsSelectionImportContext& selection, ZORFmIsImportData*& data,
                                      ZORFmIsTransformationsData& transformations);
  static HRESULT FinalMngtImportForCCPAS(ZORBaseUnknown* pasted, ZORSoftwareConfiguration* configuration,
                                         ZORFmIsSelectionImportContext& selection, ZORFmIsImportData* data,
                                         ZORFmIsTransformationsData& transformations);

  // What the import is linked to, as its type tells. `unresolved`: the link leads nowhere.
  static HRESULT GetLinkedFuncElem(ZORBaseUnknown* import, ZORBaseUnknown** source, ZORFmImportType& type,
                                   ZORBoolean& unresolved, ZORBaseUnknown** product = nullptr);
  // The element of the import that stands for one of the source.
  static HRESULT RetrieveTargetElem(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* element, ZORBaseUnknown** target);
  // The results to connect of the source and those that stand for them; the lists run parallel.
  static HRESULT RetrieveAllSourceAndTargetFRTCs(ZORBaseUnknown* import,
                                                 ZORSoftwareConfiguration* configuration,
                                                 ZORListValZORBaseUnknown_var& sources,
                                                 ZORListValZORBaseUnknown_var& targets);
  // What stands for the input context of a source element: the attribute that holds it, and the feature.
  static HRESULT GetTargetInputContext(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* target,
                                       ZORBaseUnknown* context, const ZORUnicodeString& operand,
                                       ZORBaseUnknown** attribute, ZORISpecObject** feature);
  // The element of the source that an element of the import comes from. S_FALSE when there is none;
  // `noCFS`: the source's combining shape can't be reached.
  static HRESULT RetrieveSourceElem(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* element, ZORBaseUnknown** source, ZORBoolean& noCFS,
                                    ZORBaseUnknown** visible = nullptr);
  // Whether the result that was copied is still the one of the source; the element of a combining shape may be
  // null.
  static HRESULT IsSynchronizedFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc,
                                               ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                               const ZORUnicodeString& operand, ZORBoolean& synchronized);

  // Stores the results to connect of an import and their operands, as imports of its level do.
  static HRESULT InitFRTCAttributesFuncSpecImport(ZORBaseUnknown* import,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                  const ZORListValZORISpecObject_var& frtcs,
                                                  const ZORListValZORUnicodeString& operands);

  // A copy of the cell from another part.
  static HRESULT ImportBRepAccess(ZORIBRepAccess* access, ZORBaseUnknown* target, ZORISpecObject** imported);

  // Before an element leaves its father: the link of an import is broken, unless the document closes.
  static HRESULT BreakLinkIfNecessaryForRemove(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               int forCloseContext);

  // What an import asks of the functional body that receives it: bits of ZORFmFuncBodyStatus.
  static unsigned int GetImportFunctionalBodyStatus(const ZORFmIsSelectionImportContext& context);

  // The level that the import was made with.
  static HRESULT GetSoftVersion(ZORBaseUnknown* import, short& level);
  // The modification whose level each import remembers, and the level of imports made now.
  static GUID GetImportModifIID();
  static short GetCurrentImportModifLevel();
  static int GetMinimumImportModifNumber();
};
