// Selections of faces, edges and vertices (BReps), kept as features under the element that they stand on.
#pragma once

#include "ZORFmFunctionalType.h"
#include "ZORFmImportType.h"
#include "ZORFmUdfFuncSpecType.h"
#include "ZORGeometryLists.h"
#include "ZORIFunctionalServices.h"
#include "ZORIMfIntersectionEdge.h"

class ZORIContainer;
using ZORIContainer_var = ZORHandle<ZORIContainer>;
class ZORIMfBRep;
class ZORISpecAttrAccess;
class ZORSoftwareConfiguration;

class TrevalonBRepServices {
 public:
  // --- Kinds and selections ---

  // Bits of ZORFmBRepType. Without `detailed` only whether it is an access, a BRep feature or none.
  static HRESULT GetFmBrepType(ZORBaseUnknown* object, unsigned int& type, ZORBoolean detailed);
  // Whether the object is of the requested kind. Of several cells requested, the first bit counts.
  static HRESULT IsABrep(ZORBaseUnknown* object, unsigned int requested, ZORBoolean& matches);
  // Appends the faces of the feature's result; S_FALSE without any.
  static HRESULT GetCellsToOperate(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& cells);
  // Whether the access is a valid input of the reference element. `featurization`: ZORMfFeaturization,
  // `mode`: bits of ZORFmSelectionMode. The third argument isn't read.
  static HRESULT ValidateSelection(ZORIBRepAccess* access, unsigned long featurization,
                                   ZORBaseUnknown* unread, unsigned int mode, ZORBoolean& valid,
                                   ZORBaseUnknown* reference);

  // --- The specification that made a selected cell ---

  // Whether the newer question for the maker of a cell is asked: in main sets with a solid or surfacic
  // result.
  static ZORBoolean NewAlgoInitialFeature(ZORBaseUnknown* element);
  // The specification that made the cell: of several, the first one in the tree of the element's functional
  // body. Both lists, if given, get each maker and the number of its cell among the access's initial cells.
  static HRESULT SearchFirstFuncSpec(ZORBaseUnknown* element, ZORIBRepAccess* access,
                                     ZORISpecObject** specification,
                                     ZORListValZORISpecObject_var* features = nullptr,
                                     ZORRawCollint* indexes = nullptr);

  // --- Copies: the source and its combining shape may be null ---

  // The copy lies on the target; S_FALSE when nothing there corresponds.
  static HRESULT DuplicateBRep(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                               ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBaseUnknown* sourceCFS,
                               ZORBaseUnknown* targetCFS, ZORIMfBRep* brep, ZORIMfBRep** copy);
  // The same for several: appends one entry for each.
  static HRESULT DuplicateBReps(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* source, ZORBaseUnknown* target,
                                const ZORListValZORISpecObject_var& breps,
                                ZORListValZORISpecObject_var& copies);
  static HRESULT FindTargetBRepAccess(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* target,
                                      ZORIMfBRep* brep, ZORIBRepAccess** access);
  // The cell of the access as a feature that is made like the model; the support may be null.
  static HRESULT FeaturizeBRep(ZORIMfBRep* model, ZORIBRepAccess* access, ZORBaseUnknown* support,
                               ZORIMfBRep** brep);
  // Appends a BRep feature for each cell of the target's result that comes from the selection on a result to
  // connect, unless the list has it. S_FALSE when the import's source doesn't show the selection. `unread`
  // mustn't be null.
  static HRESULT ImportBRep(ZORBaseUnknown* selection, ZORBaseUnknown* frtc, ZORBaseUnknown* target,
                            const ZORUnicodeString& operand, ZORBaseUnknown* unread,
                            ZORBaseUnknown* targetResult, ZORFmImportType& importType,
                            ZORListValZORBaseUnknown_var& imported);
  // An isolated copy of the cell, where it lies without target. The mode isn't read.
  static HRESULT DatumizeBRepAccess(ZORIBRepAccess* access, ZORISpecObject** datum,
                                    const ZORIFunctionalServices::DatumizeMode& unread,
                                    ZORISpecObject* target);

  // What stands in the import for an element of its source. E_NOTIMPL for a result of the import itself.
  static HRESULT GetDualFeature(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* element, ZORBaseUnknown** dual);
  // Whether selections reach the element through a result to connect. S_FALSE for anything but such a result.
  // The import isn't read, but mustn't be null.
  static HRESULT HasABridgeFeature(ZORBaseUnknown* import, ZORBaseUnknown* element, ZORBoolean& has);

  // --- Colours and other marks that the designer puts on faces: BReps that follow the result ---

  // Whether the BRep carries such a mark and, unless the name is empty, that property too.
  static HRESULT IsABRepColorOrAtributeToMove(ZORIMfBRep* brep, ZORBoolean& toMove,
                                              const ZORUnicodeString& property);
  // Moves the marks under the source to the target. With `copy` the source keeps them, and the copies get the
  // property.
  static HRESULT MoveBRepColorOrAtribute(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean copy,
                                         const ZORUnicodeString& property);
  // The marks of a specification stand on its contributions while it shapes the solid, else on its results.
  // S_FALSE for another element, and without contributions.
  static HRESULT MoveBRepFeaturesForColorOnContributions(ZORBaseUnknown* specification);
  static HRESULT MoveBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification, ZORBoolean copy,
                                                 const ZORUnicodeString& property);
  // Removes the marks with the property (empty: all) from an element, or from the results of a specification.
  static HRESULT RazBRepFeaturesForColorOrAttribute(ZORBaseUnknown* element,
                                                    const ZORUnicodeString& property);
  static HRESULT RazBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification,
                                                const ZORUnicodeString& property);

  // --- What a BRep stands on ---

  // Appends the BReps under the feature, at all depths; S_FALSE without any.
  static HRESULT GetAllAggregatedBReps(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& breps,
                                       ZORBoolean fixedOrder);

  // The container that new BRep features of the feature's part go to. Raises on a null handle.
  static ZORIContainer_var GetBRepContainer(const ZORISpecObject_var& feature);
  // The functional element that owns the BRep feature: an input handle, else an elementary specification,
  // else a specification.
  static HRESULT GetBRepFunctionalFather(ZORBaseUnknown* brep, ZORBaseUnknown** father,
                                         ZORFmFunctionalType& type);

  // Whether the BRep takes the input context of elementary specifications as support, which are appended.
  // Hands out its support and functional father.
  static HRESULT IsABRepLinkedOnEFSInputContext(ZORBaseUnknown* brep, ZORBoolean& linked,
                                                ZORBaseUnknown** support, ZORBaseUnknown** father,
                                                ZORFmFunctionalType& type,
                                                ZORListValZORISpecObject_var& elementary);
  // The attribute that a pasted dress-up has in place of the input context that the BRep stands on. S_FALSE
  // for another specification, and for a BRep that no elementary specification uses.
  static HRESULT RetrieveEFSInputContext(ZORBaseUnknown* specification, ZORIMfBRep* brep,
                                         ZORIBRepAccess* access, ZORBaseUnknown** context);
  // Appends the specifications that the BRep depends on and the element may not use, unless they are
  // excluded, and operands of an edge that it may. S_FALSE without any. `onlyUnsolved`: a BRep whose cells
  // are found is in order.
  static HRESULT GetInvalidBRepSpecsIN(ZORBaseUnknown* element, ZORBaseUnknown* brep, ZORBoolean onlyUnsolved,
                                       ZORListValZORISpecObject_var& elementary,
                                       ZORListValZORISpecObject_var& kept,
                                       ZORListValZORISpecObject_var& invalid, ZORBaseUnknown** father,
                                       ZORFmFunctionalType& type,
                                       const ZORListValZORBaseUnknown_var* excluded = nullptr);

  // Appends the features of an element that carry a body, each with the label of its role.
  static HRESULT GetAllFeatureWithBodies(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORUnicodeString& labels);

  // Whether the BRep loses what it stands on when the element moves to another functional body, together with
  // those selected. The features with bodies are listed when there are none. Appends the features that it
  // stands on.
  static HRESULT ImpactedBRepByFRTC(ZORIMfBRep* brep, ZORBaseUnknown* element, ZORBoolean& impacted,
                                    const ZORListValZORBaseUnknown_var& selected,
                                    ZORListValZORBaseUnknown_var* featuresWithBodies, ZORRawCollint* unread,
                                    ZORListValZORBaseUnknown_var* impacting);

  // Takes the BRep off the results to connect of the element.
  static HRESULT UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element);
  static HRESULT SetBRepSupport(ZORBaseUnknown* brep, ZORBaseUnknown* support);
  // What that attribute of the owner holds becomes the support.
  static HRESULT SetBRepSupport(ZORBaseUnknown* brep, ZORBaseUnknown* owner, const ZORISpecAttrKey* key);
  // Whether the BRep stands on the expected feature, and whether its cells are found. Unless `checkOnly`,
  // another support is replaced by the attribute that holds the expected one.
  static HRESULT CheckOrRattrapBRepSupport(ZORBaseUnknown* brep, ZORISpecAttrAccess* access,
                                           ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                           ZORBoolean& correct, ZORBoolean& solved, ZORBoolean checkOnly);
  // The same for all BReps of an element. Those with another support and those without cells are appended to
  // lists that are made when null; both are optional.
  static HRESULT CheckOrRattrapBRepSupports(ZORBaseUnknown* element, ZORISpecAttrAccess* access,
                                            ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                            ZORBoolean& correct, ZORBoolean& solved,
                                            ZORListValZORBaseUnknown_var** wrong,
                                            ZORListValZORBaseUnknown_var** lost, ZORBoolean checkOnly);
  // Lets the host find selections on the element again by geometry, or on another element that takes its
  // place.
  static HRESULT AllowGeomRerouteOnFeatureBrepImpactedByFeature(ZORBaseUnknown* element);
  static HRESULT RerouteOnFeatureBrepImpactedByUpgradeSpec(ZORBaseUnknown* old, ZORBaseUnknown* upgraded);

  // Appends, for each BRep that stands on a result of one of the specifications: its place in the list, that
  // of the specification, the operand and the result.
  static HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                  const ZORListValZORBaseUnknown_var& specifications,
                                                  ZORRawCollint& brepPositions,
                                                  ZORRawCollint& specificationPositions,
                                                  ZORListValZORUnicodeString& operands,
                                                  ZORListValZORBaseUnknown_var& frtcs);
  // The same with the specifications of the element, which are appended.
  static HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                  ZORBaseUnknown* element, ZORRawCollint& brepPositions,
                                                  ZORListValZORBaseUnknown_var& specifications,
                                                  ZORListValZORUnicodeString& operands,
                                                  ZORListValZORBaseUnknown_var& frtcs);

  // --- Edges between two groups of features ---

  static HRESULT GetIntersectionEdgeFirstOperand(ZORBaseUnknown* edge,
                                                 ZORListValZORISpecObject_var& features);
  static HRESULT GetIntersectionEdgeSecondOperand(ZORBaseUnknown* edge,
                                                  ZORListValZORISpecObject_var& features);
  static HRESULT SetIntersectionEdgeFirstOperand(ZORBaseUnknown* edge,
                                                 const ZORListValZORISpecObject_var& features);
  static HRESULT SetIntersectionEdgeSecondOperand(ZORBaseUnknown* edge,
                                                  const ZORListValZORISpecObject_var& features);
  static HRESULT GetIntersectionResolveMode(ZORBaseUnknown* edge,
                                            ZORIMfIntersectionEdge::ZORMfResolutionMode& mode,
                                            ZORBaseUnknown_var& feature);
  static HRESULT SetIntersectionResolveMode(ZORBaseUnknown* edge,
                                            ZORIMfIntersectionEdge::ZORMfResolutionMode mode,
                                            const ZORBaseUnknown_var& feature);
  static HRESULT GetEdgesAllInit(ZORBaseUnknown* edge, int selector, ZORListValZORISpecObject_var& features);
  // Changes nothing: E_NOTIMPL or, where the edge could never take them, E_FAIL.
  static HRESULT SetEdgesAllInit(ZORBaseUnknown* edge, int selector,
                                 const ZORListValZORISpecObject_var& features);

  // An edge that a template keeps can't point at elements of a combining shape: their operands stand in a
  // property of it instead.
  static HRESULT HasFMIntersectionBRepInfo(ZORBaseUnknown* edge, ZORBoolean& has);
  // The whole text as one entry; S_FALSE without property.
  static HRESULT ReadFMIntersectionBRepInfo(ZORBaseUnknown* edge, ZORListValZORUnicodeString& info);
  // Type 1 writes the properties in place of the links, 2 links the edges to the elements of the holder
  // (null: of the target) instead of those that they point at. Each edge is listed with one feature that it
  // points at and the operand of that one. `toRestore`: edges whose properties become links again.
  static HRESULT ManageIntersectionBRepWithCFEOperands(ZORBaseUnknown* owner, ZORBaseUnknown* target,
                                                       ZORFmUdfFuncSpecType type,
                                                       const ZORListValZORISpecObject_var& edges,
                                                       const ZORListValZORISpecObject_var& pointed,
                                                       const ZORListValZORUnicodeString& operands,
                                                       const ZORListValZORISpecObject_var& toRestore,
                                                       ZORBaseUnknown* holder);

  // --- Faces ---

  // Appends the faces of the result that were made from the BRep.
  static HRESULT SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                                   ZORListPtrZORFace* faces);
  // Whether a search on the element must walk all naming nodes.
  static HRESULT SearchWithAllNodes(ZORBaseUnknown* element, ZORBoolean& allNodes);
};
