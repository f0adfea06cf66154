// Cut, copy and paste of functional elements. The host copies features in two steps, into its clipboard and
// from there; each time it asks the copied features' classes (ZORECutAndPastable...), which call this
// service.
//
// Each step fills an association table, with a pair (source, copy) for each feature. Pasted as
// specifications, elements find a place in the functional structure; pasted as results, they become
// imports.
//
// S_FALSE is no failure: mostly it means that there was nothing to handle. Unless something else is
// said, lists are appended to.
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

  // Copies the objects and pastes them onto the destination, as the designer would; the designer's selection
  // stays. `format` is one of the names in ZORFormat. The containers may be null: then those of the objects
  // and of the destination are taken. For a pasted feature that is internal, such as a part of a combining
  // shape, `pasted` gets what holds it.
  static HRESULT CCP(ZORIPrtContainer* source, const char* format,
                     const ZORListValZORBaseUnknown_var& objects, ZORIPrtContainer* target,
                     ZORBaseUnknown* destination, ZORListValZORBaseUnknown_var& pasted);
  // Copies one feature and pastes it onto `target`. `pasted` gets what was made, if that is a single feature.
  // Otherwise it stays null, even with S_OK.
  static HRESULT CCP(const char* format, ZORBaseUnknown* feature, ZORISpecObject* target,
                     ZORISpecObject** pasted);

  // --- What is going on ---

  static FMCCP_Format CCP_Format(const ZORFormat* format);
  // Whether the format means "as specification".
  static ZORBoolean ValidSpecFormat(const ZORFormat* format);
  // Whether copying of the kind `context` is going on, from the feature's container or into it.
  static HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                              ZORBoolean& answer);
  // Whether the content of a template is being copied from or into the feature's part, without a feature
  // around it.
  static HRESULT IsTessaplex(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether features are being copied from the feature's container or into it. The content of a template that
  // is copied without a feature around it doesn't count.
  static HRESULT IsCCPInProgress(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the feature, or the container itself, belongs to the clipboard.
  static HRESULT IsClipboardSource(ZORBaseUnknown* object, ZORBoolean& answer);
  // Whether the feature lies outside the model that the designer works on: in the clipboard, in a template,
  // or in an instance that is still being made and has no father yet. Such an instance itself counts, too,
  // and so does a functional template. For what a specification in a template or instance holds, such as a
  // result, the answer may be no all the same.
  static HRESULT IsClipboardSourceOrUDFTemplateSource(ZORBaseUnknown* feature, ZORBoolean& answer);

  // --- What a copy in the clipboard brings along ---

  // Stores in the copy which type of combining shape it needs. A functional body that is made for the pasted
  // copy gets this type or a wider one.
  static HRESULT AddPropertyCFSType(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
  static HRESULT GetPropertyCFSType(ZORBaseUnknown* feature, ZORUnicodeString& type);
  static HRESULT RazPropertyCFSType(ZORBaseUnknown* feature);
  // The colours of a specification's faces mostly stand on its contributions, which a copy of it alone lacks.
  // So the first function puts the colours on the results to connect, for the time of the copy, and the
  // second takes them off again.
  static HRESULT SetColorBRepFeaturesForCCP(ZORBaseUnknown* element);
  static HRESULT RazColorBRepFeaturesForCCP(ZORBaseUnknown* element);
  // Lets the copy in the clipboard keep the colours that its results have from SetColorBRepFeaturesForCCP.
  // They are removed if its contributions were copied, too, as these have the colours already.
  static HRESULT KeepColorBRepFeaturesForCCP(ZORBaseUnknown* copy);
  // Gives the exposed attributes of a pasted feature their parameters again, and lets the 3D view show it.
  static HRESULT RestoreParamAndSendNotif(ZORBaseUnknown* feature);

  // --- Paste data: where an element came from and goes, and for an import also its source (`root`). The
  // element keeps these data from copy to paste. Paths are stored as copies, and released by the caller who
  // gets them ---

  static HRESULT SetDataForPaste(ZORBaseUnknown* feature, ZORPathElement* source, ZORPathElement* target,
                                 ZORBaseUnknown* root, ZORUnicodeString* rootName);
  // Gives a copy in the clipboard the paths in the data of its source. Without a source path there, the copy
  // gets the path that leads to the source.
  static HRESULT SetDataForPaste(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
  // `source` is needed, the others may be null. `root` and `rootName` are only filled when both are asked
  // for. The caller deletes the name.
  static HRESULT GetDataForPaste(ZORBaseUnknown* feature, ZORPathElement** source, ZORPathElement** target,
                                 ZORBaseUnknown** root, ZORUnicodeString** rootName);
  // Removes the paste data of the feature. A copy in the clipboard keeps them for the next paste, unless
  // `force` is set.
  static HRESULT RazDataForPaste(ZORBaseUnknown* feature, ZORBoolean force);
  // Gives the pasted copy the paste data of the copy in the clipboard, which keeps them. When a set or body
  // is pasted, its specifications that were pasted already get their data, too.
  static HRESULT SwapDataForPaste(ZORBaseUnknown* clipboardCopy, ZORBaseUnknown_Associations& associations);
  static HRESULT SetSourcePath(ZORBaseUnknown* feature, ZORPathElement* path);
  static HRESULT SetTargetPath(ZORBaseUnknown* feature, ZORPathElement* path);
  static ZORPathElement* GetSourcePath(ZORBaseUnknown* feature);
  static ZORPathElement* RetrieveTargetPath(ZORBaseUnknown* feature);
  // The target path in the feature's data; without one, the place where something pasted into the container
  // goes.
  static ZORPathElement* GetTargetPath(ZORBaseUnknown* feature, ZORIContainer* container);
  static HRESULT GetRootFeature(ZORBaseUnknown* feature, const ZORUnicodeString& name, ZORBaseUnknown** root);
  static HRESULT SetRootFeature(ZORBaseUnknown* feature, ZORBaseUnknown* root, ZORUnicodeString* name);
  // Cuts off the part of the path below the copied object. Nothing is left of a path that doesn't lead
  // through this object.
  static HRESULT SimplifySourcePath(ZORBaseUnknown* feature, ZORPathElement* path, ZORBaseUnknown* copied);
  // Hands out copies of both paths in their full length. `contextName` isn't filled.
  static HRESULT GiveLocalContextPath(ZORPathElement* source, ZORPathElement* target,
                                      ZORIContainer* container, ZORPathElement** localContext,
                                      ZORPathElement** localTarget, ZORUnicodeString& contextName);

  // --- The association table ---

  // The next two functions fail for a feature that isn't in the table.
  static HRESULT GetSourceFeature(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                                  ZORISpecObject** source);
  static HRESULT GetTargetFeature(ZORBaseUnknown* source, const ZORBaseUnknown_Associations& associations,
                                  ZORISpecObject** copy);
  // Appends the copies in the table that have the interface `iid`. `sources` gets the source of each in
  // parallel.
  static HRESULT RetrieveCopiedObjectsInAssociationTable(ZORBaseUnknown* object,
                                                         const ZORBaseUnknown_Associations& associations,
                                                         const GUID& iid,
                                                         ZORListValZORBaseUnknown_var& copies,
                                                         ZORListValZORBaseUnknown_var* sources = nullptr);
  // Replaces the content of `sources` by the source of each copy; null where there is none.
  static HRESULT RetrieveSourceFromAssociations(ZORBaseUnknown* object,
                                                const ZORBaseUnknown_Associations& associations,
                                                const ZORListValZORBaseUnknown_var& copies,
                                                ZORListValZORBaseUnknown_var& sources);
  // Replaces the content of `copies` by the copy of each source; null where there is none. Copies
  // that stand among the sources are first replaced by their own sources.
  static HRESULT RetrieveTargetFromAssociations(ZORBaseUnknown* object,
                                                const ZORBaseUnknown_Associations& associations,
                                                ZORListValZORBaseUnknown_var& sources,
                                                ZORListValZORBaseUnknown_var& copies);
  static HRESULT GetContainers(ZORBaseUnknown* feature, ZORBaseUnknown_Associations& associations,
                               ZORIContainer** source, ZORIContainer** target);

  // --- What the host takes back when a copy or paste fails, or tidies up when it ends ---

  static HRESULT AddThisForClean(ZORBaseUnknown* feature);
  static HRESULT AddThisInCaseOfAccident(ZORBaseUnknown* feature);
  static HRESULT AddContFinalInCaseOfAccident(ZORISpecObject* feature, ZORIContainer* container);

  // --- Steps of a paste as specification, in the order in which they are taken ---

  // When a name was set on the source, gives the copy a name made from it.
  static HRESULT UpdateAlias(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                             const ZORFormat* format);
  // Lets a pasted import find its source again. The caller gives `data`, and deletes them.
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
  // Finds or makes a functional body for a pasted specification that lies in none, and adds it there.
  static HRESULT ManageFuncSpec(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                                ZORListValZORBaseUnknown_var* targets, ZORBoolean& withFavorites);
  // Lets the sketch or selection that lies in the copy adapt itself to its place there. A sketch outside the
  // copy may be moved into it, if only the copy uses this sketch and `behavior` asks for it.
  static HRESULT FinalCCPManagement(ZORBaseUnknown* copy, const ZORListValZORBaseUnknown_var& first,
                                    const ZORListValZORBaseUnknown_var& second,
                                    const ZORListValZORBaseUnknown_var& third, const unsigned int& behavior);
  static HRESULT FinalCCPManagement(ZORBaseUnknown* copy, ZORBaseUnknown* sketch,
                                    const unsigned int& behavior);
  // Stores the auto-name father of the copy: a feature after which the copy could be named.
  static HRESULT ManageAggregatedElem(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations);

  // --- Where a paste goes. The caller releases `targetPath` ---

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
  // Whether some of the copies may need a place in a body, because what held their sources wasn't copied.
  static bool HasLooseCopies(const ZORBaseUnknown_Associations& associations);
  // Finds the functional set or body that receives the pasted `copy`. `mode` tells whether a body may be made
  // when none is valid. `status`: bits of ZORFmFuncBodyStatus.
  static HRESULT CreateOrRetrieveValidRootFuncElem(ZORBaseUnknown* copy,
                                                   ZORBaseUnknown_Associations& associations,
                                                   ZORBaseUnknown* destination,
                                                   ZORMbiPositionForInsertion position, unsigned int status,
                                                   const ZORFmCreationMode& mode, ZORISpecObject** element,
                                                   ZORBoolean& created);
  static HRESULT IsSameFunctionalBody(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& sameBody,
                                      ZORBoolean& sameContainer);

  // --- Pasted as results ---

  // Makes an import of the element that the path `source` leads to. `result` gets the import,
  // `import` the functional body that was made for it, if any.
  static HRESULT CreateFunctionalImport(ZORBaseUnknown* copied, ZORPathElement* source,
                                        ZORPathElement* target, ZORIContainer* container, ZORBoolean withLink,
                                        ZORISpecObject** import, ZORISpecObject** result);
  // Makes an empty element of the same type as `source`. S_OK also when none could be made.
  static HRESULT InstanciateFuncElem(ZORBaseUnknown* source, ZORIContainer* container,
                                     ZORISpecObject** element);
  // The next two functions have children of the feature deleted when the copy or paste is over. The first
  // marks all children for that, the second takes only those that are marked already.
  static HRESULT MarkForSuppressChilds(ZORBaseUnknown* feature);
  static HRESULT SuppressChilds(ZORBaseUnknown* feature);

  // --- Favourites: the sketches and selections that a specification is built on. They are copied with it,
  // stay where they are, or are replaced by what the designer selects; the options, bits of FM_CCP, decide.
  // The four lists belong together: sources, selections, copies, and the selected cell with its point ---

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
  // Appends the functional elements that the paths lead to, each once. `valid` tells in parallel whether the
  // copy may be pasted there.
  static HRESULT GetFuncElemsInPathList(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* paths,
                                        ZORListValZORBaseUnknown_var& elements,
                                        ZORRawCollint* valid = nullptr);

  // --- The boundary: what must be copied or deleted along. An `int` answer tells how many were added ---

  static int AddThisInBoundary(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var& boundary);
  // Answers -1 when the object was in the boundary, and 0 when it wasn't.
  static int RemoveThisInBoundary(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var& boundary);
  static void RemoveDuplicateInBoundary(ZORListValZORBaseUnknown_var& boundary, int& removed);
  static int AddContributionInBoundary(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var& boundary);
  static int AppendFunctionalResults(ZORBaseUnknown* body, ZORListValZORBaseUnknown_var& boundary);
  // Appends the sub results of the element and of all that it holds. A solid body that is to be deleted with
  // its sub result comes along.
  static int AppendFunctionalSubResults(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& boundary);
  static int AppendFunctionalSubResultToolAggregatorIfNecessary(ZORBaseUnknown* subResult,
                                                                ZORListValZORBaseUnknown_var& boundary);
  // Moves global specifications that mustn't be deleted out of the sets that are to be deleted.
  static HRESULT ManageGlobalFuncSpecsBeforeBoundaryRemove(ZORListValZORBaseUnknown_var& boundary);

  // Whether the element may be copied. Unless it is a global specification, the same answer tells whether
  // it may be deleted. With a format other than FMCCP_Format_AsSpec the answer is always yes. When it is
  // no because other specifications need the element, `pointing` gets these specifications.
  static HRESULT CanBeCopiedOrDeleted(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& selection,
                                      FMCCP_Format format, ZORBoolean& allowed,
                                      ZORListValZORBaseUnknown_var* pointing = nullptr);
  // Whether the element may be deleted; always yes with a format other than FMCCP_Format_AsSpec. A global
  // specification may only go with its whole functional body, or with all specifications that need it.
  static HRESULT CanBeDeleted(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& selection,
                              FMCCP_Format format, ZORBoolean& allowed);
  // Whether the element is visible (TrevalonBasicServices::IsVisibleFeature), or what is shown in its place
  // is selected. Without `selection`, a hidden element is refused only when a functional template or an
  // instance of one is shown in its place.
  static HRESULT IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown* element, ZORBoolean& answer,
                                                    const ZORListValZORBaseUnknown_var* selection = nullptr);
  static HRESULT ValidSelectionForFuncSubResultCCP(ZORBaseUnknown* subResult,
                                                   const ZORListValZORBaseUnknown_var& selection,
                                                   ZORBoolean& valid);
  // Whether all selected elements, and the results that lie in them, can be deleted. S_FALSE when one of them
  // has to stay; then `reason` tells the designer why.
  static HRESULT ValidSelectionForDelete(const ZORListValZORBaseUnknown_var& selection,
                                         ZORUnicodeString& reason);
  // Whether all selected elements can be cut, which means copied and deleted: S_FALSE with a reason if not.
  // Adds to the selection those sub results of the selected elements that can be copied, as they are cut and
  // pasted along.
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
  // Isn't supported: answers E_NOTIMPL.
  static HRESULT IsDestinationValidForTessaplex(ZORBaseUnknown* feature, ZORBaseUnknown* destination,
                                                ZORMbiPositionForInsertion position, int& valid,
                                                ZORUnicodeString& message);
  static HRESULT IsATessaplexUdfTemplate(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether a template of the type UdfTemplate refers to the element. Functional templates, which are of
  // another type, don't count, nor do templates in the clipboard. `templates` gets those that count, in a new
  // list, or null when there are none.
  static HRESULT IsAFuncElemPointedByTessaplexUdfTemplate(ZORBaseUnknown* element, ZORBoolean& answer,
                                                          ZORListValZORBaseUnknown_var** templates = nullptr);
  static HRESULT SetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown* feature,
                                         const ZORMbiPositionForInsertion& position);
  static HRESULT GetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown** feature,
                                         ZORMbiPositionForInsertion& position);
  static HRESULT RazPositionForInsertion(ZORBaseUnknown* container);

 private:
  static HRESULT SwapDataForPasteFeature(ZORBaseUnknown* from, ZORBaseUnknown* to);
  // When the first specification on the path is an import with a link, notes the import's source in the data,
  // under the name "CCP_IMPORT_Source".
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
  // Whether the nearest ancestor that answers the interface is a copy in the association table.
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
