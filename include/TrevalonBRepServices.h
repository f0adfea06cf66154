// Selections of cells, which are faces, edges and vertices. A BRep is a selection that is kept as feature;
// its support is the feature on whose result it stands.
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

  // Tells what kind of selection the object is, as bits of ZORFmBRepType. Without `detailed` only whether it
  // is an access, a BRep feature or none.
  static HRESULT GetFmBrepType(ZORBaseUnknown* object, unsigned int& type, ZORBoolean detailed);
  // Whether the object is a selection as requested, by bits of ZORFmBRepType: one of them must tell whether
  // an access or a BRep feature is meant. When several kinds of cells are requested, only the lowest bit is
  // read.
  static HRESULT IsABrep(ZORBaseUnknown* object, unsigned int requested, ZORBoolean& matches);
  // Appends the faces of the feature's result to `cells`. S_FALSE when that list is still empty afterwards:
  // to learn whether the feature has faces, pass an empty list.
  static HRESULT GetCellsToOperate(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& cells);
  // Whether the access is a valid input of the reference element. `featurization`: ZORMfFeaturization,
  // `mode`: bits of ZORFmSelectionMode. The third argument isn't read.
  static HRESULT ValidateSelection(ZORIBRepAccess* access, unsigned long featurization,
                                   ZORBaseUnknown* unread, unsigned int mode, ZORBoolean& valid,
                                   ZORBaseUnknown* reference);

  // --- The specification that made a selected cell ---

  // Whether the host is asked for the maker of a cell in its newer way. This is so in main sets with a solid
  // or surfacic result, while NewInitialFeatureMngtForDebug is on.
  static ZORBoolean NewAlgoInitialFeature(ZORBaseUnknown* element);
  // Finds the specification that made the selected cell. Of several, it is the first one in the tree of the
  // element's functional body. Both lists, if given, get each maker and the number of its cell among the
  // initial cells of the access.
  static HRESULT SearchFirstFuncSpec(ZORBaseUnknown* element, ZORIBRepAccess* access,
                                     ZORISpecObject** specification,
                                     ZORListValZORISpecObject_var* features = nullptr,
                                     ZORRawCollint* indexes = nullptr);

  // --- Copies. `sourceCFS` may be null. `source` may be null, too, but not for an edge between two groups of
  // features ---

  // Makes a selection on the target that corresponds to the one on the source. S_FALSE while the selection on
  // the source finds no cell, or the target has no such cell yet.
  static HRESULT DuplicateBRep(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                               ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBaseUnknown* sourceCFS,
                               ZORBaseUnknown* targetCFS, ZORIMfBRep* brep, ZORIMfBRep** copy);
  // The same for several BReps: appends one entry for each, null (with S_FALSE) for one without copy. After a
  // failure, entries may be missing.
  static HRESULT DuplicateBReps(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* source, ZORBaseUnknown* target,
                                const ZORListValZORISpecObject_var& breps,
                                ZORListValZORISpecObject_var& copies);
  static HRESULT FindTargetBRepAccess(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* target,
                                      ZORIMfBRep* brep, ZORIBRepAccess** access);
  // Keeps the selected cell as BRep feature, made in the same way as `model`. The support may be null.
  static HRESULT FeaturizeBRep(ZORIMfBRep* model, ZORIBRepAccess* access, ZORBaseUnknown* support,
                               ZORIMfBRep** brep);
  // Takes over a cell that is selected on `frtc`, a result to connect. What the cell has become on
  // `targetResult` is appended as BRep features, unless the list has them. S_FALSE when the result that the
  // import copies lacks the selected cell. `unread` mustn't be null.
  static HRESULT ImportBRep(ZORBaseUnknown* selection, ZORBaseUnknown* frtc, ZORBaseUnknown* target,
                            const ZORUnicodeString& operand, ZORBaseUnknown* unread,
                            ZORBaseUnknown* targetResult, ZORFmImportType& importType,
                            ZORListValZORBaseUnknown_var& imported);
  // Makes a copy of the selected cell, which doesn't follow the original. It goes to the part of the target
  // or, without target, to the part of the cell. The mode isn't read.
  static HRESULT DatumizeBRepAccess(ZORIBRepAccess* access, ZORISpecObject** datum,
                                    const ZORIFunctionalServices::DatumizeMode& unread,
                                    ZORISpecObject* target);

  // Finds the element that an import has in place of the given element of its source. E_NOTIMPL for a result
  // of the import itself.
  static HRESULT GetDualFeature(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* element, ZORBaseUnknown** dual);
  // Whether an import finds selections on this result to connect through the result itself. The answer is yes
  // for results of functional specifications, and of elementary ones with several operands. S_FALSE when the
  // element is no result to connect. The import isn't read, but mustn't be null.
  static HRESULT HasABridgeFeature(ZORBaseUnknown* import, ZORBaseUnknown* element, ZORBoolean& has);

  // --- Colours and other marks that the designer puts on faces: BReps that follow the result ---

  // Whether the BRep carries such a mark and, unless the name is empty, that property too.
  static HRESULT IsABRepColorOrAtributeToMove(ZORIMfBRep* brep, ZORBoolean& toMove,
                                              const ZORUnicodeString& property);
  // Moves the marks under the source to the target. With `copy` the source keeps them, and the copies get the
  // property.
  static HRESULT MoveBRepColorOrAtribute(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean copy,
                                         const ZORUnicodeString& property);
  // These move the marks of a specification: to its contributions, where they belong while it shapes the
  // solid, or to its results, where they belong otherwise. S_FALSE for another element, and without
  // contributions.
  static HRESULT MoveBRepFeaturesForColorOnContributions(ZORBaseUnknown* specification);
  static HRESULT MoveBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification, ZORBoolean copy,
                                                 const ZORUnicodeString& property);
  // Removes the marks with the property (empty: all) from an element, or from the results of a specification.
  static HRESULT RazBRepFeaturesForColorOrAttribute(ZORBaseUnknown* element,
                                                    const ZORUnicodeString& property);
  static HRESULT RazBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification,
                                                const ZORUnicodeString& property);

  // --- What a BRep stands on ---

  // Appends the BReps under the feature, at all depths, except for those in other BReps; S_FALSE without any.
  static HRESULT GetAllAggregatedBReps(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& breps,
                                       ZORBoolean fixedOrder);

  // The container that new BRep features of the feature's part go to. Raises on a null handle.
  static ZORIContainer_var GetBRepContainer(const ZORISpecObject_var& feature);
  // The functional element that owns the BRep feature: an input handle, else an elementary specification,
  // else a specification.
  static HRESULT GetBRepFunctionalFather(ZORBaseUnknown* brep, ZORBaseUnknown** father,
                                         ZORFmFunctionalType& type);

  // Whether the support of the BRep is the input context of elementary specifications, which is the shape
  // that they work on. These specifications are appended. Hands out the support, and the functional element
  // that owns the BRep.
  static HRESULT IsABRepLinkedOnEFSInputContext(ZORBaseUnknown* brep, ZORBoolean& linked,
                                                ZORBaseUnknown** support, ZORBaseUnknown** father,
                                                ZORFmFunctionalType& type,
                                                ZORListValZORISpecObject_var& elementary);
  // When a dress-up is pasted, its BRep still stands on the input context of the source. Finds the attribute
  // with the input context of the copy, on which the BRep must stand from now on. S_FALSE when the
  // specification is no dress-up, and for a BRep that no elementary specification uses.
  static HRESULT RetrieveEFSInputContext(ZORBaseUnknown* specification, ZORIMfBRep* brep,
                                         ZORIBRepAccess* access, ZORBaseUnknown** context);
  // Looks at all that the BRep depends on. `invalid` gets what the element may not use, except for what
  // `excluded` lists; `kept` gets those operands of an edge that the element may use. S_FALSE when both stay
  // empty. With `onlyUnsolved` a BRep whose cells are found is in order, apart from the operands of an edge.
  static HRESULT GetInvalidBRepSpecsIN(ZORBaseUnknown* element, ZORBaseUnknown* brep, ZORBoolean onlyUnsolved,
                                       ZORListValZORISpecObject_var& elementary,
                                       ZORListValZORISpecObject_var& kept,
                                       ZORListValZORISpecObject_var& invalid, ZORBaseUnknown** father,
                                       ZORFmFunctionalType& type,
                                       const ZORListValZORBaseUnknown_var* excluded = nullptr);

  // Appends the features of an element that carry a body, each with the label of its role.
  static HRESULT GetAllFeatureWithBodies(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORUnicodeString& labels);

  // Whether the BRep may lose its support when the element and the selected ones move to another functional
  // body. The answer is yes for a BRep elsewhere that stands on the element, and for each BRep that moves
  // along: for the latter, `impacting` gets the features that it stands on. `featuresWithBodies` may be
  // shared by all calls for one element: the first fills it. S_FALSE for colours and other marks: these go
  // with the result.
  static HRESULT ImpactedBRepByFRTC(ZORIMfBRep* brep, ZORBaseUnknown* element, ZORBoolean& impacted,
                                    const ZORListValZORBaseUnknown_var& selected,
                                    ZORListValZORBaseUnknown_var* featuresWithBodies, ZORRawCollint* unread,
                                    ZORListValZORBaseUnknown_var* impacting);

  // Removes the links from the BRep to the results to connect of the element.
  static HRESULT UnsetBRep(ZORIMfBRep* brep, ZORBaseUnknown* element);
  static HRESULT SetBRepSupport(ZORBaseUnknown* brep, ZORBaseUnknown* support);
  // Makes an attribute of the owner the support: the BRep then stands on whatever feature the attribute
  // holds.
  static HRESULT SetBRepSupport(ZORBaseUnknown* brep, ZORBaseUnknown* owner, const ZORISpecAttrKey* key);
  // Tells whether the BRep stands on the expected feature (`correct`), and whether its cells are found there
  // (`solved`). Unless `checkOnly`, a BRep that stands on another feature is first put on the attribute
  // `key`, which holds the expected one.
  static HRESULT CheckOrRattrapBRepSupport(ZORBaseUnknown* brep, ZORISpecAttrAccess* access,
                                           ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                           ZORBoolean& correct, ZORBoolean& solved, ZORBoolean checkOnly);
  // The same for all BReps of an element. `wrong` gets the BReps with another support. `lost` gets these,
  // too, and those whose cells aren't found. Both are optional; a null list is made if there are any, and
  // stays null if there are none. S_FALSE when the expected feature has no result: then nothing is looked at.
  static HRESULT CheckOrRattrapBRepSupports(ZORBaseUnknown* element, ZORISpecAttrAccess* access,
                                            ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                            ZORBoolean& correct, ZORBoolean& solved,
                                            ZORListValZORBaseUnknown_var** wrong,
                                            ZORListValZORBaseUnknown_var** lost, ZORBoolean checkOnly);
  // Lets the host find selections on the element again by their geometry.
  static HRESULT AllowGeomRerouteOnFeatureBrepImpactedByFeature(ZORBaseUnknown* element);
  // Lets the host find selections on the old element again on the upgraded one, which takes its place.
  static HRESULT RerouteOnFeatureBrepImpactedByUpgradeSpec(ZORBaseUnknown* old, ZORBaseUnknown* upgraded);

  // Finds the BReps that stand on results of the specifications. For each, the lists get in parallel: its
  // position in `breps`, the position of the specification, the operand and the result.
  static HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                  const ZORListValZORBaseUnknown_var& specifications,
                                                  ZORRawCollint& brepPositions,
                                                  ZORRawCollint& specificationPositions,
                                                  ZORListValZORUnicodeString& operands,
                                                  ZORListValZORBaseUnknown_var& frtcs);
  // The same for all specifications in the element. `specifications` gets the one that each BRep stands on.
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
  // Isn't supported: it changes nothing and always fails.
  static HRESULT SetEdgesAllInit(ZORBaseUnknown* edge, int selector,
                                 const ZORListValZORISpecObject_var& features);

  // Whether the edge has a property with the names of operands. An edge that a template keeps has it in place
  // of links to elements of a combining shape.
  static HRESULT HasFMIntersectionBRepInfo(ZORBaseUnknown* edge, ZORBoolean& has);
  // Reads this property, whose whole text is one entry of the list. S_FALSE without property.
  static HRESULT ReadFMIntersectionBRepInfo(ZORBaseUnknown* edge, ZORListValZORUnicodeString& info);
  // For a template (`type` 1), replaces the links of the edges to elements by properties with the operands.
  // In a functional body (`type` 2), links the edges to the elements that `holder` (null: the target) has for
  // the same operands. The first three lists run parallel: an edge, an element that it points at, the operand
  // of that element. `toRestore`: edges whose properties become links again.
  static HRESULT ManageIntersectionBRepWithCFEOperands(ZORBaseUnknown* owner, ZORBaseUnknown* target,
                                                       ZORFmUdfFuncSpecType type,
                                                       const ZORListValZORISpecObject_var& edges,
                                                       const ZORListValZORISpecObject_var& pointed,
                                                       const ZORListValZORUnicodeString& operands,
                                                       const ZORListValZORISpecObject_var& toRestore,
                                                       ZORBaseUnknown* holder);

  // --- Faces ---

  // Appends the faces of the result that come from the cells that the BRep selects.
  static HRESULT SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                                   ZORListPtrZORFace* faces);
  // Whether a search on the element must walk all naming nodes.
  static HRESULT SearchWithAllNodes(ZORBaseUnknown* element, ZORBoolean& allNodes);
};
