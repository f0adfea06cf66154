// Functional imports: specifications that take the results of a functional body, set or specification from
// elsewhere in the part, or from another part, and follow it. `CreateFunctionalImport` makes one of what is
// selected; its update calls `Synchronize...`.
//
// An import comes with elementary imports, one for each elementary piece of its source, or with results to
// connect of its own. While it is made, or brought in line, its data (ZORFmIsImportData) stand in its cache.
// Objects are handed out with a reference; what isn't there gives S_FALSE, unless something else is said.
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
  // for imports of the first generation. Only for these, `iid` is read: the features that hold their links
  // must answer this interface. E_FAIL when it can't be told.
  static HRESULT IsImport(ZORBaseUnknown* element, const IID& iid, ZORBoolean linkedOutside,
                          ZORBoolean& answer);
  // Tells whether the element is an import at all, whether it has no source, and whether its link leaves the
  // part. S_FALSE when it is no import.
  static HRESULT IsAnImport(ZORBaseUnknown* element, ZORBoolean& isImport, ZORBoolean& withoutInput,
                            ZORBoolean& linkedOutside);
  // The same as IsImport above, with the interface through which the host works with imports.
  static HRESULT IsImport(ZORBaseUnknown* element, ZORBoolean linkedOutside, ZORBoolean& answer);
  // Whether the element is a functional specification that imports.
  static ZORBoolean IsAFunctionalImport(ZORBaseUnknown* element);
  // Whether the import is made of elementary imports.
  static ZORBoolean WithElementaryImport(ZORBaseUnknown* import);
  // Whether all results of the import come through its elementary imports.
  static ZORBoolean WithoutDirectFRTC(ZORBaseUnknown* import);
  // Whether the import has elements of a combining shape inside, which combine its results.
  static ZORBoolean WithInternalCFE(ZORBaseUnknown* import);
  static HRESULT GetImportType(ZORBaseUnknown* import, ZORFmImportType& type);
  // `status` is 0 while the link of the import is switched on, 1 while it is off.
  static HRESULT ActivateStatus(ZORBaseUnknown* import, int& status);
  // Switches the link of the import on or off. An import that is switched on also takes part in the solid
  // again.
  static HRESULT SwapActivity(ZORBaseUnknown* import, ZORBoolean activate);
  // Whether the import takes that operand of its source.
  static HRESULT IsImportedOperand(ZORBaseUnknown* import, const ZORUnicodeString& operand,
                                   ZORBoolean& imported);
  // Appends the elementary imports of the import, and the dressups that came along.
  static HRESULT GetListOfAllElementaryImportAndDressupEFSImport(ZORBaseUnknown* import,
                                                                 ZORListValZORBaseUnknown_var& elements);
  // Appends the features that hold the links of an import of the first generation.
  static HRESULT GetAllInternalImportFeatures(ZORBaseUnknown* import, ZORListValZORBaseUnknown_var& features);
  // Whether the import makes what the attributes for its results hold (sp_OUT), or takes it in (sp_IN).
  static HRESULT GetShapeAttributQuality(ZORBaseUnknown* import, ZORAttrInOut& quality);

  // --- The link of an import ---

  static HRESULT GetInputLinkMode(ZORBaseUnknown* import, ZORFmInputLinkMode& mode);
  static HRESULT IsInputLinkMode(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode, ZORBoolean& answer);
  static HRESULT GetAssociatedMask(ZORBaseUnknown* import, ZORUnicodeString& mask);
  // Always fails.
  static HRESULT GetPathAndPublication(ZORBaseUnknown* import, ZORListValZORUnicodeString& path,
                                       ZORUnicodeString& publication);
  static HRESULT GetPublicationName(ZORBaseUnknown* import, const ZORFmPublicationNameMode& mode,
                                    ZORUnicodeString& name);
  static HRESULT IsAssociatedWithPublication(ZORBaseUnknown* import, ZORBoolean& answer);
  // What the import is linked to, as its type tells. `unresolved`: the link leads nowhere; then `source` is
  // null with S_OK.
  static HRESULT GetLinkedFuncElem(ZORBaseUnknown* import, ZORBaseUnknown** source, ZORFmImportType& type,
                                   ZORBoolean& unresolved, ZORBaseUnknown** product = nullptr);
  // A link inside the part can be frozen: the import then keeps its result. S_FALSE for any other link.
  static HRESULT IsFrozenInternalImport(ZORBaseUnknown* import, ZORBoolean& frozen);
  static HRESULT ManageFreezeInternalImportStatus(ZORBaseUnknown* import, ZORBoolean freeze);
  // Appends the imports in the same part that have the feature as their source.
  static HRESULT RetreiveImportChildren(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& children);
  // Call it before an element leaves its father: it breaks the link of an import, unless the document closes.
  static HRESULT BreakLinkIfNecessaryForRemove(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                               int forCloseContext);

  // --- Making an import ---

  // When no link is possible, the last error tells why. When the element itself can't be imported, there is
  // no error.
  static HRESULT IsPossibleFunctionalImport(ZORFmIsSelectionImportContext& selection, ZORBoolean& possible);
  // Whether the applications let the element be imported; `error` tells which refuses.
  static HRESULT FunctionalImportAuthorizedByAppli(ZORBaseUnknown* element, ZORBoolean& authorized,
                                                   ZORError** error = nullptr);
  static HRESULT ImportFuncSetAuthorized(ZORBaseUnknown* element, ZORBoolean& authorized);
  // Makes an import of what is selected. `body` gets the functional body that was made for the import, or
  // null when there was one already. When the source has several combining shapes, each is imported, but
  // `import` and `body` stay null. S_FALSE with a warning is a success.
  static HRESULT CreateFunctionalImport(ZORFmIsSelectionImportContext& selection, ZORISpecObject** body,
                                        ZORISpecObject** import);
  // Completes a new import once its feature is there. `steps`: what is to be done, bits of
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
  // Whether the new import brings dressups along, as ZORFMActionContext.
  static int GetFMActionContext(const ZORFmIsSelectionImportContext& context);

  // Notes on the copy of an import in the clipboard all that a paste needs: by then the import may be gone,
  // and its source closed. Fails when the source can't be opened any more.
  static HRESULT KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy);
  // The three steps of a pasted import: they find its former source, link it to that again, and do what is
  // left at the end.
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
  // Hands out the data themselves, not a copy.
  static HRESULT GetImportDataInCache(ZORBaseUnknown* import, ZORFmIsImportData*& data);
  static HRESULT ResetImportDataInCache(ZORBaseUnknown* import);
  // Decides whether the import has elementary imports, results of its own or elements of a combining shape
  // inside, and notes it in the data and on the import.
  static HRESULT SetInfosForImportMngt(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                       ZORFmIsImportData*& data, ZORBaseUnknown* management = nullptr);
  static HRESULT SetInfosCFSMngtFromSource(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                           ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                           ZORBaseUnknown* targetCFS);

  // --- From source to import and back ---

  static HRESULT GetSourceImportType(ZORBaseUnknown* element, ZORFmImportType& type);
  // Whether the source is active, and whether one of the modifiers in the list modifies it. For an elementary
  // import, its own source is asked as well.
  static HRESULT GetSourceStatus(ZORBaseUnknown* source, ZORFmIsSourceStatus& status,
                                 ZORListValZORBaseUnknown_var* modifiers = nullptr);
  // Whether something modifies the source. The modifiers are appended to the list, which may be null.
  static HRESULT IsSourceModified(ZORBaseUnknown* source, ZORBoolean& modified,
                                  ZORListValZORBaseUnknown_var* modifiers = nullptr);
  // The element of the source that an element of the import comes from. S_FALSE when there is none, but also
  // with an element of the combining shape that has no result yet. `noCFS`: the combining shape of the
  // source, or that of the import, can't be reached; the answer is S_FALSE then, too. E_NOTIMPL while the
  // import is made.
  static HRESULT RetrieveSourceElem(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* element, ZORBaseUnknown** source, ZORBoolean& noCFS,
                                    ZORBaseUnknown** visible = nullptr);
  // The element of the import that was made for one of the source; E_FAIL without any. E_NOTIMPL for an input
  // handle, a face or an edge.
  static HRESULT RetrieveTargetElem(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                    ZORBaseUnknown* element, ZORBaseUnknown** target);
  // Lists the results to connect of the source and, in parallel, those that the import has for them. An entry
  // of `sources` is null when the source has no such result.
  static HRESULT RetrieveAllSourceAndTargetFRTCs(ZORBaseUnknown* import,
                                                 ZORSoftwareConfiguration* configuration,
                                                 ZORListValZORBaseUnknown_var& sources,
                                                 ZORListValZORBaseUnknown_var& targets);
  // Finds what stands in the import for the input context of a source element, that is for the shape that it
  // works on: the attribute that holds it, and the feature. E_FAIL when there is none.
  static HRESULT GetTargetInputContext(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* target,
                                       ZORBaseUnknown* context, const ZORUnicodeString& operand,
                                       ZORBaseUnknown** attribute, ZORISpecObject** feature);

  // --- The results to connect of an import. `owner`: the elementary import that has them; null for the
  // import itself ---

  static HRESULT CreateAllImportFRTC(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                     ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
                                     ZORFmIsTransformationsData& transformations);
  // Lists what the import is to take from its source: results to connect, or elements of its combining shape,
  // each with its operand and whether its geometry is copied. In place of an element that it lacks, the
  // combining shape itself is listed. S_FALSE when elementary imports take the results.
  static HRESULT GetElemToImport(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                 ZORFmIsImportData& data, ZORListValZORISpecObject_var& elements,
                                 ZORListValZORUnicodeString& operands, ZORRawCollint& withGeometry);
  static HRESULT GetListGeometryToImportFlag(ZORBaseUnknown* import, const ZORListValZORUnicodeString& all,
                                             ZORListValZORUnicodeString& toImport,
                                             ZORRawCollint& withGeometry);
  // Stores the results to connect of an import and their operands, as imports of its level do.
  static HRESULT InitFRTCAttributesFuncSpecImport(ZORBaseUnknown* import,
                                                  ZORSoftwareConfiguration* configuration,
                                                  ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                  const ZORListValZORISpecObject_var& frtcs,
                                                  const ZORListValZORUnicodeString& operands);
  static HRESULT SynchronizeAllImportFRTC(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                          ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
                                          ZORFmIsTransformationsData& transformations, unsigned int mode);

  // What a result to connect remembers of the source's result that it was copied from. `key` is a part of
  // this: "I" when the source's result comes from an internal element of a specification, else "S".
  static HRESULT GetFRTCResultInfosKey(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORUnicodeString& key);
  static HRESULT SetFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc, ZORBaseUnknown* source);
  static HRESULT RazFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc);
  // Whether the source still has the result that `frtc` remembers. `cfe`, the element of its combining shape,
  // may be null.
  static HRESULT IsSynchronizedFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc,
                                               ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                               const ZORUnicodeString& operand, ZORBoolean& synchronized);

  // --- Following the source ---

  // The second flag is always FALSE.
  static HRESULT IsResultSynchronized(ZORBaseUnknown* import, ZORBoolean& synchronized, ZORBoolean& second);
  // Brings the import in line with its source. With `force`, this is done even when both are in step already.
  // The caller owns the error.
  static HRESULT SynchronizeResult(ZORBaseUnknown* import, ZORBoolean force, ZORError*& error);
  static HRESULT Synchronize(ZORBaseUnknown* import, ZORBoolean force);
  // Brings an import in line with a source in the same part. Failures are raised as update errors.
  static HRESULT SynchronizeMonoPartImport(ZORBaseUnknown* import);
  // `status` is 1 when the import is in step with its source, 0 when it isn't, 2 when it can't be told.
  static HRESULT SynchronizeStatus(ZORBaseUnknown* import, int& status);

  // --- Levels: each import is made, and stays, at the level of the modification that was current ---

  static HRESULT GetSoftVersion(ZORBaseUnknown* import, short& level);
  static HRESULT GetSoftVersion(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                short& level);
  static HRESULT ForceImportModifLevel(ZORSoftwareConfiguration* configuration, short level);
  // Notes the present level of the import on it, as the level of its creation. While the import is upgraded,
  // the noted level is set in the configuration instead. `mode`: 1 while the import is upgraded, 2 while it
  // isn't; for other values that is found out.
  static HRESULT RattrapImportModifLevel(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                         int mode);
  static GUID GetImportModifIID();
  static short GetCurrentImportModifLevel();
  static int GetMinimumImportModifNumber();
  static HRESULT IsCompatibleCFSVersion(ZORBaseUnknown* import, ZORBoolean& compatible);

  // --- The upgrade of an import: it takes over what a newer combining shape of its source offers ---

  // Whether the import can be upgraded, and whether it has to be. S_FALSE when the source can't be reached;
  // `toUpgrade` is TRUE then. The optional arguments get what was found. Preset the pointers to null: an
  // object that stands there already loses its reference, and must be the one that is found.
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
  // These make the feature of a new import, and its results to connect. `forcedLink`: the link is only there
  // to make them.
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
  // Decides for an import of a functional body or set how it is made up.
  static HRESULT ManageFmIsImportDataForImport(ZORBaseUnknown* import,
                                               ZORSoftwareConfiguration* configuration,
                                               ZORFmIsImportData& data);
  // Stores what a new import remembers of its source.
  static HRESULT SetImportInfos(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                ZORBaseUnknown* targetCFS, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                const ZORFmIsSourceStatus& status);
};
