// Functional imports: specifications that take the results of a functional body, set or specification from
// elsewhere in the part, or from another part, and can follow its changes by a link.
// `CreateFunctionalImport` makes an import; the update of the import calls `Synchronize...`.
//
// An import has results to connect of its own, elementary imports, or both. Each elementary import takes over
// one specification or elementary specification of the source. A new import with results of its own keeps its
// data (ZORFmIsImportData) in its cache until it is complete.
// Objects are handed out with a reference.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORFmImportOption.h"
#include "ZORFmImportType.h"
#include "ZORFmImportUpgrade.h"
#include "ZORFmInputLinkMode.h"
#include "ZORFmPublicationNameMode.h"
#include "ZORLists.h"

class ZORError;
class ZORIBRepAccess;
class ZORICFS;
class ZORIFmImportMngt;
class ZORIFunctionalBody;
class ZORMathTransformation;
class ZORSoftwareConfiguration;
struct ZORFmIsFRTCInfos;
struct ZORFmIsImportData;
struct ZORFmIsMMLContext;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceImportInfos;
struct ZORFmIsSourceStatus;
struct ZORFmIsTransformationsData;

class TrevalonImportServices {
 public:
  // --- What an element is ---

  // Whether the element is an import with a link. With `linkedOutside` the link must leave the part, except
  // for imports of the oldest generation. These are recognised by `iid`: the features that hold their links
  // must answer this interface.
  static HRESULT IsImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean linkedOutside,
                          ZORBoolean& answer);
  // Tells whether a specification is an import at all, whether it has no link, and whether its link leaves
  // the part. For imports of the oldest generation, any link counts as one that leaves the part. S_FALSE when
  // the specification is no import.
  static HRESULT IsAnImport(ZORBaseUnknown* element, ZORBoolean& isImport, ZORBoolean& withoutInput,
                            ZORBoolean& linkedOutside);
  // Whether the element is an import with a link. With `linkedOutside` the link must leave the part, except
  // for imports of the oldest generation.
  static HRESULT IsImport(ZORBaseUnknown* element, ZORBoolean linkedOutside, ZORBoolean& answer);
  // Whether the element is a functional import with a link.
  static ZORBoolean IsAFunctionalImport(ZORBaseUnknown* element);
  // Whether the import is made of elementary imports.
  static ZORBoolean WithElementaryImport(ZORBaseUnknown* import);
  // Whether the import has no results to connect of its own, because its elementary imports have them.
  static ZORBoolean WithoutDirectFRTC(ZORBaseUnknown* import);
  // Whether the import has elements of a combining shape inside, which make its results.
  static ZORBoolean WithInternalCFE(ZORBaseUnknown* import);
  static HRESULT GetImportType(ZORBaseUnknown* import, ZORFmImportType& type);
  // `status` is 0 while the link of the import is switched on, 1 while it is off.
  static HRESULT ActivateStatus(ZORBaseUnknown* import, int& status);
  // Switches the link of the import on or off. Switching it on also switches on the import itself.
  static HRESULT SwapActivity(ZORBaseUnknown* import, ZORBoolean activate);
  // Whether the import takes that operand of its source.
  static HRESULT IsImportedOperand(ZORBaseUnknown* import, const ZORUnicodeString& operand,
                                   ZORBoolean& imported);
  // Appends the elementary imports of the import, and the dressups that came along.
  static HRESULT GetListOfAllElementaryImportAndDressupEFSImport(ZORBaseUnknown* import,
                                                                 ZORListValZORBaseUnknown_var& elements);
  // Appends the features that hold the links of an import of the oldest generation.
  static HRESULT GetAllInternalImportFeatures(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& features);
  // The quality of the attributes for the import's results: sp_IN in imports of the oldest generation, else
  // sp_OUT.
  static HRESULT GetShapeAttributQuality(ZORBaseUnknown* import, ZORAttrInOut& quality);

  // --- The link of an import ---

  static HRESULT GetInputLinkMode(ZORBaseUnknown* import, ZORFmInputLinkMode& mode);
  static HRESULT IsInputLinkMode(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode, ZORBoolean& answer);
  // Names the sign by which the tree shows that the source is closed or gone. Fails when there is none.
  static HRESULT GetAssociatedMask(ZORBaseUnknown* import, ZORUnicodeString& mask);
  // Always fails.
  static HRESULT GetPathAndPublication(ZORBaseUnknown* import, ZORListValZORUnicodeString& path,
                                       ZORUnicodeString& publication);
  static HRESULT GetPublicationName(ZORBaseUnknown* import, const ZORFmPublicationNameMode& mode,
                                    ZORUnicodeString& name);
  static HRESULT IsAssociatedWithPublication(ZORBaseUnknown* import, ZORBoolean& answer);
  // The element that the import is linked to; `type` tells what it is. `unresolved`: the import has a link,
  // but its source can't be reached; then `source` is null with S_OK. E_FAIL for an import without link.
  static HRESULT GetLinkedFuncElem(ZORBaseUnknown* import, ZORBaseUnknown** source, ZORFmImportType& type,
                                   ZORBoolean& unresolved, ZORBaseUnknown** product = nullptr);
  // A link inside the part can be frozen: the import then keeps its result. S_FALSE for any other link.
  static HRESULT IsFrozenInternalImport(ZORBaseUnknown* import, ZORBoolean& frozen);
  static HRESULT ManageFreezeInternalImportStatus(ZORBaseUnknown* import, ZORBoolean freeze);
  // Appends the imports in the same part that have the feature as their source.
  static HRESULT RetreiveImportChildren(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& children);
  // Call it before an element is deleted: it breaks the link of an import, unless the document closes.
  static HRESULT BreakLinkIfNecessaryForRemove(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               int forCloseContext);

  // --- Making an import ---

  // Whether the selected element is of a kind that can be imported, and a link to it is possible. Circles of
  // links are only looked for when the import is made, which may then still be refused. When no link is
  // possible, the last error tells why, if that is known. When the kind can't be imported, there is no error.
  static HRESULT IsPossibleFunctionalImport(ZORFmIsSelectionImportContext& selection, ZORBoolean& possible);
  // Whether the applications let the element be imported; `error` names what they refuse.
  static HRESULT FunctionalImportAuthorizedByAppli(ZORBaseUnknown* element, ZORBoolean& authorized,
                                                   ZORError** error = nullptr);
  static HRESULT ImportFuncSetAuthorized(ZORBaseUnknown* element, ZORBoolean& authorized);
  // Makes an import of what is selected. `body` gets the functional body that was made for the import, or
  // null when there was one already. A source with several combining shapes needs a target with as many;
  // `import` and `body` then stay null. S_FALSE with a warning is a success.
  static HRESULT CreateFunctionalImport(ZORFmIsSelectionImportContext& selection, ZORISpecObject** body,
                                        ZORISpecObject** import);
  // Completes a new import once its results are there. `steps`: what is to be done, bits of
  // ZORFmManageImportMode.
  static HRESULT ManageCreationImport(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                      ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data,
                                      ZORFmIsTransformationsData& transformations, ZORBoolean forcedLink,
                                      unsigned int steps);
  static HRESULT ManageCreationImport(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                      ZORFmIsImportData& data, ZORFmIsTransformationsData& transformations,
                                      unsigned int steps);
  static HRESULT PrepareFunctionalBody(ZORBaseUnknown* import, ZORICFS* targetCFS, ZORICFS* sourceCFS,
                                       ZORBoolean synchronization);
  static HRESULT PrepareFunctionalBody(ZORBaseUnknown* import, ZORFmIsImportData& data,
                                       ZORBoolean synchronization);
  // Whether the import may fill an empty combining shape.
  static ZORBoolean AuthorizeInitEmptyCFS(ZORBaseUnknown* import);
  static HRESULT ManageAlgorithmConfigurationIfNecessary(ZORBaseUnknown* import,
                                                         ZORSoftwareConfiguration* configuration);
  // What a new import asks of the functional body that receives it: bits of ZORFmFuncBodyStatus.
  static unsigned int GetImportFunctionalBodyStatus(const ZORFmIsSelectionImportContext& context);
  // Tells by a value of ZORFMActionContext whether the new import may bring dress-ups along.
  static int GetFMActionContext(const ZORFmIsSelectionImportContext& context);

  // Stores in `copy`, the import's copy in the clipboard, all that a paste of the import needs: by then the
  // import may be gone, and its source closed. Fails when the source can't be opened any more.
  static HRESULT KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // The three steps by which a pasted import is linked to its former source again: they find this
  // source, prepare the link, and make it.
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
  // Brings a face that was picked in another body or document into the part of the target, as a feature that
  // follows its source. Edges and vertices are refused.
  static HRESULT ImportBRepAccess(ZORIBRepAccess* access, ZORBaseUnknown* target, ZORISpecObject** imported);

  // --- The data of an import while it is made ---

  // Fails when the import has data already.
  static HRESULT SetImportDataInCache(ZORBaseUnknown* import, const ZORFmIsImportData& data);
  // Hands out the data themselves, not a copy. Null with S_FALSE when there are none.
  static HRESULT GetImportDataInCache(ZORBaseUnknown* import, ZORFmIsImportData*& data);
  static HRESULT ResetImportDataInCache(ZORBaseUnknown* import);
  // Decides whether the import has elementary imports, results of its own or elements of a combining shape
  // inside, and notes it in the data and on the import.
  static HRESULT SetInfosForImportMngt(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                       ZORFmIsImportData*& data, ZORBaseUnknown* management = nullptr);
  // Stores in a new import whether elements of a combining shape lie inside it, and what the import mustn't
  // do in its body, such as fill an empty combining shape.
  static HRESULT SetInfosCFSMngtFromSource(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                           ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                           ZORBaseUnknown* targetCFS);

  // --- From source to import and back ---

  static HRESULT GetSourceImportType(ZORBaseUnknown* element, ZORFmImportType& type);
  // Whether the source gives its shape, and whether one of the modifiers in the list modifies it. The source
  // may be an elementary import. It then also counts as off, or as modified, if it remembers that its own
  // source is.
  static HRESULT GetSourceStatus(ZORBaseUnknown* source, ZORFmIsSourceStatus& status,
                                 ZORListValZORBaseUnknown_var* modifiers = nullptr);
  // Whether something modifies the source. The modifiers that lie in the source's own body are appended to
  // the list, which may be null.
  static HRESULT IsSourceModified(ZORBaseUnknown* source, ZORBoolean& modified,
                                  ZORListValZORBaseUnknown_var* modifiers = nullptr);
  // Finds the element of the source that an element of the import comes from. For the import of a single
  // specification, this is always that specification or one of its results. S_FALSE when there is none. When
  // the source can't be reached, the answer is S_FALSE, too, and `noCFS` is TRUE. It is also S_FALSE when
  // `source` gets an element of the combining shape that has no result yet. While a new import has its data
  // in its cache, the answer is E_NOTIMPL.
  static HRESULT RetrieveSourceElem(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* element, ZORBaseUnknown** source, ZORBoolean& noCFS,
                                    ZORBaseUnknown** visible = nullptr);
  // Finds the element of the import that was made for this element of the source. For the source's combining
  // shape, gives the one that the import lies in, and the other way round. E_FAIL when there is none;
  // E_NOTIMPL for an input handle, a face or an edge.
  static HRESULT RetrieveTargetElem(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* element, ZORBaseUnknown** target);
  // Appends the results to connect of the import and, in parallel, those of the source that they were copied
  // from; null when the source has no such result. Results that the import of a body or set has itself, and
  // not in a piece, are left out.
  static HRESULT RetrieveAllSourceAndTargetFRTCs(ZORBaseUnknown* import,
                                                 ZORSoftwareConfiguration* configuration,
                                                 ZORListValZORBaseUnknown_var& sources,
                                                 ZORListValZORBaseUnknown_var& targets);
  // `context` is the shape that an elementary specification of the source works on. The copy of this
  // specification in the import works on a shape, too: `attribute` gets the attribute for that shape, and
  // `feature` the shape itself if it is there yet. E_FAIL when there is no such attribute.
  static HRESULT GetTargetInputContext(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* target,
                                       ZORBaseUnknown* context, const ZORUnicodeString& operand,
                                       ZORBaseUnknown** attribute, ZORISpecObject** feature);

  // --- The results to connect of an import. `import` may also be an elementary import: then
  // `owner` is the import that holds it, else null ---

  static HRESULT CreateAllImportFRTC(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                     ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
                                     ZORFmIsTransformationsData& transformations);
  // Appends what the import is to take: results to connect of its source, or elements of the source's
  // combining shape, each with its operand and whether its geometry is copied. In place of an element that
  // the combining shape lacks, the shape itself is listed. Nothing is listed for a body or set when
  // elementary imports take its results.
  static HRESULT GetElemToImport(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                 ZORFmIsImportData& data, ZORListValZORISpecObject_var& elements,
                                 ZORListValZORUnicodeString& operands, ZORRawCollint& withGeometry);
  static HRESULT GetListGeometryToImportFlag(ZORBaseUnknown* import, const ZORListValZORUnicodeString& all,
                                             ZORListValZORUnicodeString& toImport,
                                             ZORRawCollint& withGeometry);
  // Stores the results to connect of an import and their operands, in the way of the import's generation.
  static HRESULT InitFRTCAttributesFuncSpecImport(ZORBaseUnknown* import,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                  const ZORListValZORISpecObject_var& frtcs,
                                                  const ZORListValZORUnicodeString& operands);
  static HRESULT SynchronizeAllImportFRTC(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                          ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
                                          ZORFmIsTransformationsData& transformations, unsigned int mode);

  // What a result to connect remembers of the source's result that it was copied from. `key` is a part of
  // this: "I" for the result of an element inside a specification, else "S".
  static HRESULT GetFRTCResultInfosKey(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORUnicodeString& key);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc, ZORBaseUnknown* source);
  static HRESULT RazFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc);
  // Whether the source still has the result that `frtc` remembers. `cfe` may be an element of a combining
  // shape inside the import. Then the answer is no unless all contributions to this element may have
  // optimised links.
  static HRESULT IsSynchronizedFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc,
                                               ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                               const ZORUnicodeString& operand, ZORBoolean& synchronized);

  // --- Following the source ---

  // Whether the results of the import are in step with its source. `second` is always FALSE.
  static HRESULT IsResultSynchronized(ZORBaseUnknown* import, ZORBoolean& synchronized, ZORBoolean& second);
  // Brings the import in line with its source, with `force` even when both are in step already. An import
  // that is switched off or frozen keeps its results, with S_OK. The caller owns the error.
  static HRESULT SynchronizeResult(ZORBaseUnknown* import, ZORBoolean force, ZORError*& error);
  static HRESULT Synchronize(ZORBaseUnknown* import, ZORBoolean force);
  // Brings an import in line with a source in the same part. Failures are raised as update errors.
  static HRESULT SynchronizeMonoPartImport(ZORBaseUnknown* import);
  // `status` is 1 when the import is in step with its source, and 0 when it isn't, or when the source can't
  // be reached. It is 2 when the operation fails.
  static HRESULT SynchronizeStatus(ZORBaseUnknown* import, int& status);

  // --- Levels: each import keeps the level that was current when it was made ---

  static HRESULT GetSoftVersion(ZORBaseUnknown* import, short& level);
  static HRESULT GetSoftVersion(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                short& level);
  static HRESULT ForceImportModifLevel(ZORSoftwareConfiguration* configuration, short level);
  // Notes the import's present level as that of its creation, unless the level is 0. While the import's
  // algorithms are upgraded, nothing is noted: a configuration without level gets the level of the creation.
  // `mode` is 1 while the algorithms are upgraded, and 2 while they aren't. For other values, the function
  // finds this out itself.
  static HRESULT RattrapImportModifLevel(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                         int mode);
  static GUID GetImportModifIID();
  static short GetCurrentImportModifLevel();
  static int GetMinimumImportModifNumber();
  static HRESULT IsCompatibleCFSVersion(ZORBaseUnknown* import, ZORBoolean& compatible);

  // --- The upgrade of an import: it takes over what a newer combining shape of its source offers ---

  // Whether the import can be upgraded, and whether it has to be. `toUpgrade` is always TRUE for an import
  // with elementary imports. It is also TRUE while the source can't be reached; `source` is null then. The
  // optional arguments get what was found. Preset the pointers to null: an object that stands there already
  // is released, and a list that stands there is kept and gets the operands appended.
  static HRESULT IsImportUpgradable(ZORBaseUnknown* import, ZORBoolean& upgradable, ZORBoolean& toUpgrade,
                                    unsigned char mode, ZORISpecObject** source = nullptr,
                                    ZORICFS** sourceCFS = nullptr, ZORICFS** targetCFS = nullptr,
                                    ZORListValZORUnicodeString** added = nullptr,
                                    ZORListValZORUnicodeString** removed = nullptr,
                                    ZORListValZORUnicodeString** kept = nullptr);
  static HRESULT UpgradeImport(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORICFS* sourceCFS,
                               ZORICFS* targetCFS, const ZORListValZORUnicodeString* added,
                               const ZORListValZORUnicodeString* removed,
                               const ZORListValZORUnicodeString* kept, ZORBoolean& upgraded);

 private:
  friend class ImportSteps;  // gives the steps below to the other sources in its folder

  static HRESULT ImportSelected(ZORFmIsSelectionImportContext& selection, ZORISpecObject** body,
                                ZORISpecObject** import);
  static HRESULT CreateFunctionalImportBase(ZORFmIsSelectionImportContext& selection, ZORBaseUnknown* source,
                                            ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORIFunctionalBody* body,
                                            ZORFmIsMMLContext& context, ZORISpecObject** import);
  static HRESULT CompleteImport(ZORISpecObject* import, ZORFmIsSelectionImportContext& selection,
                                ZORFmIsImportData& data, ZORFmIsMMLContext& context);
  static HRESULT CompleteOldImport(ZORISpecObject* import, ZORFmIsSelectionImportContext& selection,
                                   ZORFmIsImportData& data);
  // These make the feature of a new import, and its results to connect. `forcedLink` becomes TRUE when the
  // import isn't to keep its link to the source: the link is needed while the import is made, and is broken
  // at the end.
  static HRESULT CreateFuncSpecImportFeature(ZORFmIsSelectionImportContext& selection,
                                             ZORFmIsImportData& data, ZORISpecObject** import);
  static HRESULT CreateAndManageImportFRTC(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                           ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data,
                                           ZORFmIsTransformationsData& transformations,
                                           ZORBoolean& forcedLink);

  static HRESULT ReportImportColor(ZORBaseUnknown* frtc, ZORBaseUnknown* source,
                                   const ZORFmIsImportData& data);
  static HRESULT SynchronizeAndManageImportFRTC(ZORBaseUnknown* import,
                                                ZORSoftwareConfiguration* configuration,
                                                ZORFmIsImportData& data,
                                                ZORFmIsTransformationsData& transformations,
                                                unsigned int infos);

  // The last change of a source result, kept with the result to connect that was copied from it.
  static HRESULT SetFRTCUpdateStamp(ZORBaseUnknown* frtc, ZORBaseUnknown* source);
  static HRESULT IsSynchronizedFRTCUpdateStamp(ZORBaseUnknown* frtc, ZORBaseUnknown* source,
                                               ZORBoolean& synchronized);

  // Runs one synchronisation. The caller owns the error.
  static HRESULT FollowSource(ZORBaseUnknown* import, ZORBoolean force, ZORError*& error);
  static HRESULT UpgradeImportFRTCs(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* source, ZORICFS* sourceCFS,
                                    const ZORListValZORUnicodeString* added,
                                    const ZORListValZORUnicodeString* removed);
  static HRESULT UpgradeImportVersion(ZORBaseUnknown* import, ZORICFS* sourceCFS);
  static HRESULT IsInternalResultUpgradable(ZORBaseUnknown* import, ZORFmImportUpgrade upgrade,
                                            ZORBoolean& upgradable);
  static HRESULT UpgradeInternalResult(ZORBaseUnknown* import, ZORFmImportUpgrade upgrade);
  static HRESULT SynchronizeSourceStatus(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                         ZORBaseUnknown* source, ZORFmIsSourceStatus& status);
  static HRESULT IsSynchronizedSourceStatus(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                            ZORBaseUnknown* source, ZORBoolean& synchronized);

  static HRESULT IsOldImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean& answer);
  static HRESULT IsValidCFSVersion(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORICFS* sourceCFS,
                                   ZORICFS* targetCFS, ZORBoolean& sourceFits, ZORBoolean& targetFits,
                                   ZORFmImportUpgrade& upgrade);
  static HRESULT SetImportModifLevel(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                     ZORBoolean fromCreation, const short* level);
  static HRESULT GetSourceElemInPath(const ZORFmIsSelectionImportContext& selection, ZORBaseUnknown** source,
                                     ZORFmImportType& type);
  static HRESULT GetSourceAndTargetCFS(ZORBaseUnknown* import, ZORBaseUnknown* known, unsigned char mode,
                                       ZORISpecObject** source, ZORICFS** sourceCFS, ZORICFS** targetCFS);
  // Decides whether an import of a functional body or set has elementary imports, results of its own or
  // elements of a combining shape inside.
  static HRESULT ManageFmIsImportDataForImport(ZORBaseUnknown* import,
                                               ZORSoftwareConfiguration* configuration,
                                               ZORFmIsImportData& data);
  // Stores what a new import remembers of its source.
  static HRESULT SetImportInfos(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                ZORBaseUnknown* targetCFS, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                const ZORFmIsSourceStatus& status);
};
