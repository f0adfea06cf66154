// Cut, copy and paste of functional elements. The host copies features in two steps, into its clipboard and
// from there; each time it asks the copied features' classes (ZORECutAndPastable...), which call this
// service.
//
// A step is known by its association table, with a pair (source, copy) for each feature. Pasted as
// specifications, elements find a place in the functional structure; pasted as results, they become imports.
//
// Unless something else is said, S_FALSE means that there was nothing to handle, and lists are appended to.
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
  // and of the destination are taken. When a part of a combining shape is pasted, `pasted` gets what holds
  // it.
  static HRESULT CCP(ZORIPrtContainer* source, const char* format,
                     const ZORListValZORBaseUnknown_var& objects, ZORIPrtContainer* target,
                     ZORBaseUnknown* destination, ZORListValZORBaseUnknown_var& pasted);
  // The same for one feature. `pasted` stays null, also with S_OK, unless just one feature comes of it.
  static HRESULT CCP(const char* format, ZORBaseUnknown* feature, ZORISpecObject* target,
                     ZORISpecObject** pasted);

  // --- What is going on ---

  static FMCCP_Format CCP_Format(const ZORFormat* format);
  // Whether the format means "as specification".
  static ZORBoolean ValidSpecFormat(const ZORFormat* format);
  // Whether the feature's container is in that state. While a template gives it features, it also counts as
  // in the state Tessaplex, whatever else is going on.
  static HRESULT IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                              ZORBoolean& answer);
  // Whether a template is giving its features to the feature's container.
  static HRESULT IsTessaplex(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the feature's document is being copied or pasted to: features then come with their values.
  static HRESULT IsCCPInProgress(ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the feature, or the container itself, belongs to the clipboard.
  static HRESULT IsClipboardSource(ZORBaseUnknown* object, ZORBoolean& answer);
  // Whether the feature belongs to the clipboard, or to the template of a user-defined feature: both live
  // outside the model that the designer works on.
  static HRESULT IsClipboardSourceOrUDFTemplateSource(ZORBaseUnknown* feature, ZORBoolean& answer);

  // --- What a copy in the clipboard brings along ---

  // Notes on the copy in which type of combining shape its source lies. A functional body that is made for
  // the pasted copy gets this type.
  static HRESULT AddPropertyCFSType(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
  static HRESULT GetPropertyCFSType(ZORBaseUnknown* feature, ZORUnicodeString& type);
  static HRESULT RazPropertyCFSType(ZORBaseUnknown* feature);
  // Colours of faces stand on contributions, which aren't copied: these put them on the results to connect
  // for the time of the copy, and take them off again.
  static HRESULT SetColorBRepFeaturesForCCP(ZORBaseUnknown* element);
  static HRESULT RazColorBRepFeaturesForCCP(ZORBaseUnknown* element);
  // Lets the copy in the clipboard keep these colours as its own, unless its contributions were copied with
  // theirs.
  static HRESULT KeepColorBRepFeaturesForCCP(ZORBaseUnknown* copy);
  static HRESULT RestoreParamAndSendNotif(ZORBaseUnknown* feature);

  // --- Paste data: where an element came from and goes, and the source of an import. They live with the
  // element from copy to paste. Paths are kept as clones, and handed out with a reference ---

  static HRESULT SetDataForPaste(ZORBaseUnknown* feature, ZORPathElement* source, ZORPathElement* target,
                                 ZORBaseUnknown* root, ZORUnicodeString* rootName);
  // Gives a copy in the clipboard the data of its source.
  static HRESULT SetDataForPaste(ZORBaseUnknown* copy, ZORBaseUnknown_Associations& associations);
  // `source` is needed, the others may be null. `root` and `rootName` are only filled when both are asked
  // for. The caller deletes the name.
  static HRESULT GetDataForPaste(ZORBaseUnknown* feature, ZORPathElement** source, ZORPathElement** target,
                                 ZORBaseUnknown** root, ZORUnicodeString** rootName);
  // Removes the data. A copy in the clipboard keeps them for the next paste, unless `force` is set.
  static HRESULT RazDataForPaste(ZORBaseUnknown* feature, ZORBoolean force);
  // Hands the data of a copy in the clipboard to its pasted copy. For a set or body the specifications in it
  // do the same.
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
  // Hands out copies of both whole paths, as there is no smaller context. `contextName` isn't filled.
  static HRESULT GiveLocalContextPath(ZORPathElement* source, ZORPathElement* target,
                                      ZORIContainer* container, ZORPathElement** localContext,
                                      ZORPathElement** localTarget, ZORUnicodeString& contextName);

  // --- The association table ---

  // Both fail for a feature that isn't in the table.
  static HRESULT GetSourceFeature(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                                  ZORISpecObject** source);
  static HRESULT GetTargetFeature(ZORBaseUnknown* source, const ZORBaseUnknown_Associations& associations,
                                  ZORISpecObject** copy);
  // Appends the copies that answer the interface. `sources` gets the source of each in parallel.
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
  // `copies` gets the copy of each source. Copies that stand among the sources are first replaced by their
  // own sources.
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

  // When the user has named the source, gives the copy a name made from that.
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
  // Finds or makes the functional body for a pasted specification, which then contributes to it.
  static HRESULT ManageFuncSpec(ZORBaseUnknown* copy, const ZORBaseUnknown_Associations& associations,
                                ZORListValZORBaseUnknown_var* targets, ZORBoolean& withFavorites);
  // Puts the sketch or other element under the copy that it was pasted with.
  static HRESULT FinalCCPManagement(ZORBaseUnknown* copy, const ZORListValZORBaseUnknown_var& first,
                                    const ZORListValZORBaseUnknown_var& second,
                                    const ZORListValZORBaseUnknown_var& third, const unsigned int& behavior);
  static HRESULT FinalCCPManagement(ZORBaseUnknown* copy, ZORBaseUnknown* sketch,
                                    const unsigned int& behavior);
  // Lets the automatic names of the copy, and of what was copied in it, follow their new fathers.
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
  // Finds the functional set or body that receives the pasted `copy`. When none is valid, a body is made, if
  // `mode` allows that. `status`: bits of ZORFmFuncBodyStatus.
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
  // The first marks the children that the feature has before the paste; the second has the marked ones
  // removed at its end.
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
  // Appends the functional elements that the paths lead to, each once. `valid` tells in parallel whether the
  // copy may be pasted there.
  static HRESULT GetFuncElemsInPathList(ZORBaseUnknown* copy, ZORListValZORBaseUnknown_var* paths,
                                        ZORListValZORBaseUnknown_var& elements,
                                        ZORRawCollint* valid = nullptr);

  // --- The boundary: what must be copied or deleted along. They answer how many objects came or went ---

  static int AddThisInBoundary(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var& boundary);
  // Answers -1 when the object was in the boundary, and 0 when it wasn't.
  static int RemoveThisInBoundary(ZORBaseUnknown* object, ZORListValZORBaseUnknown_var& boundary);
  static void RemoveDuplicateInBoundary(ZORListValZORBaseUnknown_var& boundary, int& removed);
  static int AddContributionInBoundary(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var& boundary);
  static int AppendFunctionalResults(ZORBaseUnknown* body, ZORListValZORBaseUnknown_var& boundary);
  // Appends the sub results of all that the element holds.
  static int AppendFunctionalSubResults(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& boundary);
  static int AppendFunctionalSubResultToolAggregatorIfNecessary(ZORBaseUnknown* subResult,
                                                                ZORListValZORBaseUnknown_var& boundary);
  // Takes global specifications that are still needed out of the sets that are to be deleted.
  static HRESULT ManageGlobalFuncSpecsBeforeBoundaryRemove(ZORListValZORBaseUnknown_var& boundary);

  // Whether the element may be copied. What may be deleted follows the same rule, except for global
  // specifications. With a format other than FMCCP_Format_AsSpec the answer is always yes, here and below.
  // `pointing` gets the features that need the element.
  static HRESULT CanBeCopiedOrDeleted(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& selection,
                                      FMCCP_Format format, ZORBoolean& allowed,
                                      ZORListValZORBaseUnknown_var* pointing = nullptr);
  // Whether the element may be deleted. A global specification may not, as long as a feature needs it that
  // isn't selected.
  static HRESULT CanBeDeleted(ZORBaseUnknown* element, const ZORListValZORBaseUnknown_var& selection,
                              FMCCP_Format format, ZORBoolean& allowed);
  // Whether the designer sees the element, or has selected what is shown in its place. Without `selection` a
  // hidden element counts, too, except for one inside an instance of a template that isn't in the clipboard.
  static HRESULT IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown* element, ZORBoolean& answer,
                                                    const ZORListValZORBaseUnknown_var* selection = nullptr);
  static HRESULT ValidSelectionForFuncSubResultCCP(ZORBaseUnknown* subResult,
                                                   const ZORListValZORBaseUnknown_var& selection,
                                                   ZORBoolean& valid);
  // Asked before anything goes: S_FALSE when one of the selected elements, or of the results that lie in
  // them, has to stay, with the reason for the designer.
  static HRESULT ValidSelectionForDelete(const ZORListValZORBaseUnknown_var& selection,
                                         ZORUnicodeString& reason);
  // The same for what is to be cut. Adds the sub results of the selected elements to the selection, if they
  // can be copied: they are cut and pasted with them.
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
  // Whether a template points at the element. `templates` gets those that do, in a new list, or null when
  // there are none. Those in the clipboard, or in the template of a user-defined feature, don't count.
  static HRESULT IsAFuncElemPointedByTessaplexUdfTemplate(ZORBaseUnknown* element, ZORBoolean& answer,
                                                          ZORListValZORBaseUnknown_var** templates = nullptr);
  static HRESULT SetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown* feature,
                                         const ZORMbiPositionForInsertion& position);
  static HRESULT GetPositionForInsertion(ZORBaseUnknown* container, ZORBaseUnknown** feature,
                                         ZORMbiPositionForInsertion& position);
  static HRESULT RazPositionForInsertion(ZORBaseUnknown* container);

 private:
  static HRESULT SwapDataForPasteFeature(ZORBaseUnknown* from, ZORBaseUnknown* to);
  // When the path leads to an import, notes its source in the data, under the name "CCP_IMPORT_Source".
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
