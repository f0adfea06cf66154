// Cut, copy and paste of functional elements. The host copies features in two steps, into its clipboard and
// from there; each time it asks the copied features' classes (ZORECutAndPastable...), which call this
// service.
//
// A step is known by its association table, with a pair (source, copy) for each feature. Pasted as
// specifications, elements find a place in the functional structure; pasted as results, they become imports.
//
// What isn't there to be handled gives S_FALSE, and lists are appended to, unless something else is said.
#pragma once

#include "FMCCP_Format.h"
#include "ZORFmCreationMode.h"
#include "ZORFmFavoriteSketch.h"
#include "ZORIIdentifyContext.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORBaseUnknown_Associations;
class ZORError;
class ZORFormat;
class ZORIBRepAccess;
class ZORIContainer;
class ZORIFunctionalBody;
class ZORIMbiCCPData;
class ZORIMfBRep;
class ZORIPrtContainer;
class ZORPathElement;
class ZORSoftwareConfiguration;
struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsTransformationsData;
struct ZORFmIsUdfData;

class TrevalonCCPServices {
 public:
  // --- For programs ---

  // Copies the objects and pastes them onto the target, as the designer would, whose selection stays. The
  // format is one of ZORFormat's. Containers that aren't given are those of the objects and of the target. A
  // pasted element of a combining shape is told by what holds it.
  static HRESULT CCP(ZORIPrtContainer* source, const char* format,
                     const ZORListValZORBaseUnknown_var& objects, ZORIPrtContainer* target,
                     ZORBaseUnknown* destination, ZORListValZORBaseUnknown_var& pasted);
  static HRESULT CCP(const char* format, ZORBaseUnknown* feature, ZORISpecObject* target,
                     ZORISpecObject** pasted);

  // --- What is going on ---

  static FMCCP_Format CCP_Format(const ZORFormat* format);
  // Whether the format means "as specification".
  static ZORBoolean ValidSpecFormat(const ZORFormat* format);
  // Whether the feature's container is in that state. A template that is being instantiated counts as such
  // whatever else is going on.
  static HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                              ZORBoolean& answer);
  static HRESULT IsTessaplex(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the feature's document is being copied or pasted to: features then come with their values.
  static HRESULT IsCCPInProgress(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the feature, or the container itself, belongs to the clipboard.
  static HRESULT IsClipboardSource(ZORBaseUnknown* object, ZORBoolean& answer);
  // The same, and whether it belongs to the template of a user-defined feature: such features live outside
  // the model that the designer works on.
  static HRESULT IsClipboardSourceOrUDFTemplateSource(ZORBaseUnknown* feature, ZORBoolean& answer);

  // --- What a copy in the clipboard brings along ---

  // The type of combining shape that its source lies in, for the body that it may have to make.
  static HRESULT AddPropertyCFSType(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
  static HRESULT GetPropertyCFSType(ZORBaseUnknown* feature, ZORUnicodeString& type);
  static HRESULT RazPropertyCFSType(ZORBaseUnknown* feature);
  // Colours of faces stand on contributions, which stay behind: for the copy they go to the results to
  // connect.
  static HRESULT SetColorBRepFeaturesForCCP(ZORBaseUnknown* element);
  static HRESULT RazColorBRepFeaturesForCCP(ZORBaseUnknown* element);
  // The copy in the clipboard keeps these colours as its own, unless its contributions came along with
  // theirs.
  static HRESULT KeepColorBRepFeaturesForCCP(ZORBaseUnknown* copy);
  static HRESULT RestoreParamAndSendNotif(ZORBaseUnknown* feature);

  // --- Paste data: where an element came from and goes, and the source of an import. They live with the
  // element from copy to paste. Paths are kept as clones, and handed out with a reference ---

  static HRESULT SetDataForPaste(ZORBaseUnknown* feature, ZORPathElement* source, ZORPathElement* target,
                                 ZORBaseUnknown* root, ZORUnicodeString* rootName);
  // For a copy in the clipboard: the data that its source has.
  static HRESULT SetDataForPaste(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
  // Only the source path is required. The caller deletes the name.
  static HRESULT GetDataForPaste(ZORBaseUnknown* feature, ZORPathElement** source, ZORPathElement** target,
                                 ZORBaseUnknown** root, ZORUnicodeString** rootName);
  // A clipboard copy keeps its data for the next paste, unless forced.
  static HRESULT RazDataForPaste(ZORBaseUnknown* feature, ZORBoolean force);
  // The pasted copy, and those of all specifications that were copied along, take over the data.
  static HRESULT SwapDataForPaste(ZORBaseUnknown* clipboardCopy, ZORBaseUnknown_Associations& associations);
  static HRESULT SetSourcePath(ZORBaseUnknown* feature, ZORPathElement* path);
  static HRESULT SetTargetPath(ZORBaseUnknown* feature, ZORPathElement* path);
  static ZORPathElement* GetSourcePath(ZORBaseUnknown* feature);
  static ZORPathElement* RetrieveTargetPath(ZORBaseUnknown* feature);
  // The target of the feature's data, else that of the container.
  static ZORPathElement* GetTargetPath(ZORBaseUnknown* feature, ZORIContainer* container);
  static HRESULT GetRootFeature(ZORBaseUnknown* feature, const ZORUnicodeString& name, ZORBaseUnknown** root);
  static HRESULT SetRootFeature(ZORBaseUnknown* feature, ZORBaseUnknown* root, ZORUnicodeString* name);
  // Cuts off the part of the path below the copied object.
  static HRESULT SimplifySourcePath(ZORBaseUnknown* feature, ZORPathElement* path, ZORBaseUnknown* copied);
  static HRESULT GiveLocalContextPath(ZORPathElement* source, ZORPathElement* target,
                                      ZORIContainer* container, ZORPathElement** localContext,
                                      ZORPathElement** localTarget, ZORUnicodeString& contextName);

  // --- The association table ---

  // E_FAIL in both for what isn't in the table.
  static HRESULT GetSourceFeature(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                                  ZORISpecObject** source);
  static HRESULT GetTargetFeature(ZORBaseUnknown* source, const ZORBaseUnknown_Associations& associations,
                                  ZORISpecObject** copy);
  // The copies that answer the interface, each at the place of its source.
  static HRESULT RetrieveCopiedObjectsInAssociationTable(ZORBaseUnknown* object,
                                                         const ZORBaseUnknown_Associations& associations,
                                                         const GUID& iid,
                                                         ZORListValZORBaseUnknown_var& copies,
                                                         ZORListValZORBaseUnknown_var* sources = nullptr);
  // `sources` gets the source of each copy in place of what it held; null where there is none.
  static HRESULT RetrieveSourceFromAssociations(ZORBaseUnknown* object,
                                                const ZORBaseUnknown_Associations& associations,
                                                const ZORListValZORBaseUnknown_var& copies,
                                                ZORListValZORBaseUnknown_var& sources);
  // Copies that stand in the first list are replaced by their sources there.
  static HRESULT RetrieveTargetFromAssociations(ZORBaseUnknown* object,
                                                const ZORBaseUnknown_Associations& associations,
                                                ZORListValZORBaseUnknown_var& sources,
                                                ZORListValZORBaseUnknown_var& copies);
  static HRESULT GetContainers(ZORBaseUnknown* feature, ZORBaseUnknown_Associations& associations,
                               ZORIContainer** source, ZORIContainer** target);

  // --- For the host: what it takes back when the paste fails, and tidies up at its end ---

  static HRESULT AddThisForClean(ZORBaseUnknown* feature);
  static HRESULT AddThisInCaseOfAccident(ZORBaseUnknown* feature);
  static HRESULT AddContFinalInCaseOfAccident(ZORISpecObject* feature, ZORIContainer* container);

  // --- Steps of a paste as specification, in the order in which they are taken ---

  // What the name that the user gave to the source becomes on its copy.
  static HRESULT UpdateAlias(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                             const ZORFormat* format);
  // An import finds its source again; its data are the caller's.
  static HRESULT ManageImportForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                      const ZORBaseUnknown_Associations& associations,
                                      ZORListValZORBaseUnknown_var* targets, ZORBoolean& isImport,
                                      ZORFmIsSelectionImportContext& selection, ZORFmIsImportData*& data,
                                      ZORFmIsTransformationsData& transformations);
  static HRESULT ManageUdfForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                   const ZORBaseUnknown_Associations& associations,
                                   ZORListValZORBaseUnknown_var* targets, ZORBaseUnknown* sourcePath,
                                   ZORBaseUnknown* targetPath, ZORBoolean& isUdf, ZORFmIsUdfData*& data,
                                   ZORError** error);
  // The specification finds its functional body, and contributes to it.
  static HRESULT ManageFuncSpec(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                                ZORListValZORBaseUnknown_var* targets, ZORBoolean& withFavorites);
  // Puts the sketch or other element under the copy that it was pasted with.
  static HRESULT FinalCCPManagement(ZORBaseUnknown* copy, const ZORListValZORBaseUnknown_var& first,
                                    const ZORListValZORBaseUnknown_var& second,
                                    const ZORListValZORBaseUnknown_var& third, const unsigned int& behavior);
  static HRESULT FinalCCPManagement(ZORBaseUnknown* copy, ZORBaseUnknown* sketch,
                                    const unsigned int& behavior);
  // Automatic names follow the new fathers.
  static HRESULT ManageAggregatedElem(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations);

  // --- Where a paste goes. The path is the caller's afterwards ---

  static HRESULT CreateOrRetrieveFunctionalBody(ZORBaseUnknown* copy,
                                                const ZORBaseUnknown_Associations& associations,
                                                ZORListValZORBaseUnknown_var* targets,
                                                ZORPathElement* destination, const ZORFmCreationMode& mode,
                                                ZORIFunctionalBody** body, ZORPathElement** targetPath,
                                                ZORBoolean& created);
  static HRESULT CreateOrRetrieveMainFuncSetFather(ZORBaseUnknown* copy,
                                                   const ZORBaseUnknown_Associations& associations,
                                                   ZORListValZORBaseUnknown_var* targets,
                                                   const ZORFmCreationMode& mode, ZORISpecObject** father,
                                                   ZORPathElement** targetPath, ZORBoolean& created);
  // Whether some of the copies must find a place in a body, as what they lay in wasn't copied along.
  static bool HasLooseCopies(const ZORBaseUnknown_Associations& associations);
  static HRESULT CreateOrRetrieveValidRootFuncElem(ZORBaseUnknown* copy,
                                                   ZORBaseUnknown_Associations& associations,
                                                   ZORBaseUnknown* destination,
                                                   ZORMbiPositionForInsertion position, unsigned int status,
                                                   const ZORFmCreationMode& mode, ZORISpecObject** element,
                                                   ZORBoolean& created);
  static HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& sameBody,
                                      ZORBoolean& sameContainer);

  // --- Pasted as results ---

  // The copied feature becomes the source of a new import, which `result` gets. `import` gets the functional
  // body that was made for it, if any.
  static HRESULT CreateFunctionalImport(ZORBaseUnknown* copied, ZORPathElement* source,
                                        ZORPathElement* target, ZORIContainer* container, ZORBoolean withLink,
                                        ZORISpecObject** import, ZORISpecObject** result);
  // Makes an empty element of the same type, in the same colours. S_OK also when the type makes none.
  static HRESULT InstanciateFuncElem(ZORBaseUnknown* source, ZORIContainer* container,
                                     ZORISpecObject** element);
  // The children that are there before the paste go after it.
  static HRESULT MarkForSuppressChilds(ZORBaseUnknown* feature);
  static HRESULT SuppressChilds(ZORBaseUnknown* feature);

  // --- Favourites: the sketches and selections that a specification is built on. They are copied with it,
  // stay where they are, or are replaced by what the designer selects; the options, bits of FM_CCP, tell. The
  // four lists belong together: sources, selections, copies, and the selected cell with its point ---

  static HRESULT WithFavoriteSpecificationsToManage(ZORBaseUnknown* copy,
                                                    const ZORBaseUnknown_Associations& associations,
                                                    ZORBoolean& answer);
  static HRESULT RetrieveFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, const ZORFormat* format,
      ZORListValZORBaseUnknown_var* targets, ZORBaseUnknown** sketchSource, ZORBaseUnknown** selectedSketch,
      ZORBaseUnknown** sketchCopy, ZORIMfBRep** brepSource, ZORIMfBRep** brepCopy,
      ZORIBRepAccess** selectedCell, ZORBaseUnknown** pickedPoint, const unsigned int& options);
  static HRESULT RetrieveFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, const ZORFormat* format,
      ZORListValZORBaseUnknown_var* targets, ZORListValZORBaseUnknown_var& sources,
      ZORListValZORBaseUnknown_var& selections, ZORListValZORBaseUnknown_var& copies,
      ZORListValZORBaseUnknown_var& selectedCell, const unsigned int& options);
  static HRESULT ManageFavoriteSpecificationBeforeUpdate(
      ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations, ZORBaseUnknown* source,
      ZORBaseUnknown* selection, ZORBaseUnknown* sketchCopy, ZORIMfBRep* sourceBRep, ZORIMfBRep* selectedBRep,
      ZORIMfBRep* copiedBRep, ZORIBRepAccess* cell, ZORBaseUnknown* point, const unsigned int& options,
      ZORBoolean& sketchReplaced, ZORBoolean& brepReplaced);
  static HRESULT ManageFavoriteSpecificationBeforeUpdate(ZORBaseUnknown* copy,
                                                         ZORBaseUnknown_Associations& associations,
                                                         const ZORListValZORBaseUnknown_var& sources,
                                                         const ZORListValZORBaseUnknown_var& selections,
                                                         const ZORListValZORBaseUnknown_var& copies,
                                                         const ZORListValZORBaseUnknown_var& selectedCell,
                                                         const unsigned int& options);
  static HRESULT ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                                        ZORBaseUnknown* selection, ZORBaseUnknown* sketchCopy,
                                                        ZORIMfBRep* selectedBRep, ZORIMfBRep* copiedBRep,
                                                        ZORIBRepAccess* cell, ZORBaseUnknown* point,
                                                        const unsigned int& options);
  static HRESULT ManageFavoriteSpecificationAfterUpdate(ZORBaseUnknown* copy,
                                                        const ZORListValZORBaseUnknown_var& sources,
                                                        const ZORListValZORBaseUnknown_var& selections,
                                                        const ZORListValZORBaseUnknown_var& copies,
                                                        const ZORListValZORBaseUnknown_var& selectedCell,
                                                        const unsigned int& options);
  static HRESULT ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
      ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& boundary,
      const ZORListValZORBaseUnknown_var* selection, const ZORFormat* format, const unsigned int& options);
  // The functional elements that the paths lead to, each once; in parallel, whether the copy takes that path.
  static HRESULT GetFuncElemsInPathList(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* paths,
                                        ZORListValZORBaseUnknown_var& elements,
                                        ZORRawCollint* valid = nullptr);

  // --- The boundary: what must be copied or deleted along. They answer how many objects came or went ---

  static int AddThisInBoundary(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var& boundary);
  // Answers -1 when the object was there.
  static int RemoveThisInBoundary(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var& boundary);
  static void RemoveDuplicateInBoundary(ZORListValZORBaseUnknown_var& boundary, int& removed);
  static int AddContributionInBoundary(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var& boundary);
  static int AppendFunctionalResults(ZORBaseUnknown* body, ZORListValZORBaseUnknown_var& boundary);
  // Appends the sub results of all that the element holds.
  static int AppendFunctionalSubResults(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& boundary);
  static int AppendFunctionalSubResultToolAggregatorIfNecessary(ZORBaseUnknown* subResult,
                                                                ZORListValZORBaseUnknown_var& boundary);
  // Global specifications that can't go move out of what does.
  static HRESULT ManageGlobalFuncSpecsBeforeBoundaryRemove(ZORListValZORBaseUnknown_var& boundary);

  // The rule for copies. It also holds for what is to be deleted, except for global specifications.
  // `pointing`: the features that need the element.
  static HRESULT CanBeCopiedOrDeleted(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& selection,
                                      FMCCP_Format format, ZORBoolean& allowed,
                                      ZORListValZORBaseUnknown_var* pointing = nullptr);
  // A global specification stays as long as something needs it that isn't selected.
  static HRESULT CanBeDeleted(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& selection,
                              FMCCP_Format format, ZORBoolean& allowed);
  // Whether the designer sees the element, or has selected what is shown in its place.
  static HRESULT IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown* element, ZORBoolean& answer,
                                                    const ZORListValZORBaseUnknown_var* selection = nullptr);
  static HRESULT ValidSelectionForFuncSubResultCCP(ZORBaseUnknown* subResult,
                                                   const ZORListValZORBaseUnknown_var& selection,
                                                   ZORBoolean& valid);
  // Asked before anything goes: S_FALSE when one of the selected elements, or of the results that lie in
  // them, has to stay, with the reason for the designer.
  static HRESULT ValidSelectionForDelete(const ZORListValZORBaseUnknown_var& selection,
                                         ZORUnicodeString& reason);
  // The same for what is cut. The selection gets the partial results that are cut, and come back, with it.
  static HRESULT CompleteSelectionForCut(ZORListValZORBaseUnknown_var& selection, ZORUnicodeString& reason);

  // --- Where an instance of a template or user-defined feature goes ---

  static HRESULT SetDestinationForTessaplex(ZORBaseUnknown* feature, ZORISpecObject* destination,
                                            ZORMbiPositionForInsertion position);
  static HRESULT GetDestinationForTessaplex(ZORBaseUnknown* feature, ZORISpecObject** destination,
                                            ZORMbiPositionForInsertion& position, ZORISpecObject** tessaplex,
                                            ZORMbiPositionForInsertion& tessaplexPosition);
  // `context`: a feature of the part that is worked on.
  static HRESULT GetDestinationForTessaplexOrUDFInstanceCreation(ZORBaseUnknown* created,
                                                                 ZORBaseUnknown* context,
                                                                 ZORISpecObject** destination,
                                                                 ZORMbiPositionForInsertion& position);
  static HRESULT IsTessaplexOrUDFInstanceCreation(ZORBaseUnknown* created, ZORBaseUnknown* context,
                                                  ZORBoolean& answer);
  // Always E_NOTIMPL.
  static HRESULT IsDestinationValidForTessaplex(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                                ZORMbiPositionForInsertion position, int& valid,
                                                ZORUnicodeString& message);
  static HRESULT IsATessaplexUdfTemplate(ZORBaseUnknown* feature, ZORBoolean& answer);
  // The templates come in a new list.
  static HRESULT IsAFuncElemPointedByTessaplexUdfTemplate(ZORBaseUnknown* element, ZORBoolean& answer,
                                                          ZORListValZORBaseUnknown_var** templates = nullptr);
  static HRESULT SetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown* feature,
                                         const ZORMbiPositionForInsertion& position);
  static HRESULT GetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown** feature,
                                         ZORMbiPositionForInsertion& position);
  static HRESULT RazPositionForInsertion(ZORBaseUnknown* container);

 private:
  static HRESULT SwapDataForPasteFeature(ZORBaseUnknown* from, ZORBaseUnknown* to);
  // For an import: its source, under the name "CCP_IMPORT_Source".
  static HRESULT SetRootFeatureFromPathIfPossible(ZORBaseUnknown* feature, ZORPathElement* path,
                                                  ZORIMbiCCPData* data);
  static HRESULT IsElementValidForPaste(ZORBaseUnknown* element, ZORPathElement* target, ZORBoolean& valid);
  static HRESULT UpdateAliasOnCopy(ZORBaseUnknown* source, ZORBaseUnknown* copy, const ZORFormat* format);
  static HRESULT UpdateAliasOnCopyNecessary(ZORIContainer* container, ZORBoolean& necessary);
  static ZORBoolean AliasModifiedByUser(ZORBaseUnknown* feature, ZORUnicodeString& name);
  static HRESULT ManageAggregatedElem(ZORBaseUnknown* copy, ZORBaseUnknown* element);
  static HRESULT RetrieveAggregatedCopiedElem(ZORBaseUnknown* object,
                                              const ZORBaseUnknown_Associations& associations,
                                              const GUID& iid, ZORListValZORBaseUnknown_var& copies);
  // Whether the nearest ancestor that answers the interface was copied along.
  static HRESULT IsAggregatedByCopiedElem(ZORBaseUnknown* object,
                                          const ZORBaseUnknown_Associations& associations, const GUID& iid,
                                          ZORBoolean& answer, ZORBaseUnknown** ancestor = nullptr);
  static HRESULT AnalyseAssociatiations(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations,
                                        ZORBaseUnknown** sketchSource, ZORBaseUnknown** sketchCopy,
                                        ZORIMfBRep** brepSource, ZORIMfBRep** brepCopy,
                                        const unsigned int& options);
  static HRESULT AnalysePathSelection(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations,
                                      ZORListValZORBaseUnknown_var* paths, ZORBaseUnknown* sketchCopy,
                                      ZORIMfBRep* brepCopy, ZORBaseUnknown** selectedSketch,
                                      ZORIBRepAccess** selectedCell, ZORBaseUnknown** pickedPoint);
  static HRESULT GetFavorite3DSketchedGeometries(ZORBaseUnknown* feature, ZORFmFavoriteSketch mode,
                                                 ZORListValZORBaseUnknown_var& sketches);
  static HRESULT GetFavoriteBRep(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& breps);
  static HRESULT Get3DSketchedGeometriesInPathList(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* paths,
                                                   ZORListValZORBaseUnknown_var& sketches,
                                                   ZORRawCollint* valid = nullptr);
  static HRESULT GetBRepsInPathList(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* paths, int type,
                                    ZORListValZORBaseUnknown_var& breps, ZORRawCollint* valid = nullptr);
  static HRESULT GetGEIsInPathList(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* paths,
                                   ZORListValZORBaseUnknown_var& points, ZORRawCollint* valid = nullptr);
  static HRESULT LinkSketchSupport(ZORBaseUnknown* sketch, ZORIBRepAccess* cell);
  static HRESULT MoveSketchSupport(ZORBaseUnknown* sketch, ZORBaseUnknown* point);
};
