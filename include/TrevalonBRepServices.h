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
  // Whether the access is a valid input of the reference element. `featurization` tells on which feature the
  // selection stands once it is kept (bits of ZORMfFeaturization), `mode` what is checked (bits of
  // ZORFmSelectionMode).
  static HRESULT ValidateSelection(ZORIBRepAccess* access, unsigned long featurization,
                                   ZORBaseUnknown* unread, unsigned int mode, ZORBoolean& valid,
                                   ZORBaseUnknown* reference);

  // --- The specification that made a selected cell ---

  // Whether the newer search for the makers of cells is used. This is so in main sets with a solid or
  // surfacic result, while NewInitialFeatureMngtForDebug is on.
  static ZORBoolean NewAlgoInitialFeature(ZORBaseUnknown* element);
  // Finds the specification that made the selected cell. The cell must be selected on the result of the
  // element's functional body. Of several makers, the first one in the tree of that body is the answer. If
  // both lists are given, `features` gets the makers of the faces that meet in the cell. For each entry,
  // `indexes` gets the number of a face that this maker has made.
  static HRESULT SearchFirstFuncSpec(ZORBaseUnknown* element, ZORIBRepAccess* access,
                                     ZORISpecObject** specification,
                                     ZORListValZORISpecObject_var* features = nullptr,
                                     ZORRawCollint* indexes = nullptr);

  // --- Copies. `source` is only needed for a BRep on the shape that a dress-up works on, and for an edge
  // between two groups of features ---

  // Makes a selection on the target that corresponds to the one on the source. S_FALSE: there is no copy yet,
  // for instance because the source lacks the cell at the moment. An update may change that. `targetCFS` is
  // only needed for an edge between two groups of features.
  static HRESULT DuplicateBRep(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                               ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBaseUnknown* sourceCFS,
                               ZORBaseUnknown* targetCFS, ZORIMfBRep* brep, ZORIMfBRep** copy);
  // Copies several BReps to the target. Appends one entry for each, null (with S_FALSE) for one without copy.
  // After a failure, entries may be missing.
  static HRESULT DuplicateBReps(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* source, ZORBaseUnknown* target,
                                const ZORListValZORISpecObject_var& breps,
                                ZORListValZORISpecObject_var& copies);
  // Finds the target's cell that corresponds to the BRep, but makes no BRep feature of it.
  static HRESULT FindTargetBRepAccess(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* target,
                                      ZORIMfBRep* brep, ZORIBRepAccess** access);
  // Keeps the selected cell as BRep feature. When `model` was made on a given support (its featurization mode
  // is 1 to 3), the new BRep stands on `support`, which mustn't be null. When it was made without one (mode
  // 0), `support` isn't read.
  static HRESULT FeaturizeBRep(ZORIMfBRep* model, ZORIBRepAccess* access, ZORBaseUnknown* support,
                               ZORIMfBRep** brep);
  // Takes over `selection`, a cell of the result to connect `frtc`, into the import `target`. What the cell
  // has become on `targetResult` is appended as BRep features, unless the list has them. S_FALSE when the
  // result that the import copies lacks the cell. `unread` mustn't be null.
  static HRESULT ImportBRep(ZORBaseUnknown* selection, ZORBaseUnknown* frtc, ZORBaseUnknown* target,
                            const ZORUnicodeString& operand, ZORBaseUnknown* unread,
                            ZORBaseUnknown* targetResult, ZORFmImportType& importType,
                            ZORListValZORBaseUnknown_var& imported);
  // Makes a copy of the selected face, which doesn't follow the original. The copy goes to the part
  // of the target or, without target, to the part of the face. Fails for an edge or vertex. The
  // mode isn't read.
  static HRESULT DatumizeBRepAccess(ZORIBRepAccess* access, ZORISpecObject** datum,
                                    const ZORIFunctionalServices::DatumizeMode& unread,
                                    ZORISpecObject* target);

  // Finds the element that an import has in place of the given element of its source. E_NOTIMPL for
  // input handles, for BReps, and for a result of the import itself.
  static HRESULT GetDualFeature(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                ZORBaseUnknown* element, ZORBaseUnknown** dual);
  // Whether the element is a result to connect of a functional specification, or of a piece of an import.
  // S_FALSE when it is no result to connect. The import isn't read, but mustn't be null.
  static HRESULT HasABridgeFeature(ZORBaseUnknown* import, ZORBaseUnknown* element, ZORBoolean& has);

  // --- Colours and other marks that the designer puts on faces: BReps that follow the result ---

  // Whether the BRep gives a face a colour or another mark and, unless `property` is empty, has this
  // property, too.
  static HRESULT IsABRepColorOrAtributeToMove(ZORIMfBRep* brep, ZORBoolean& toMove,
                                              const ZORUnicodeString& property);
  // Moves colours and other marks of faces from the source to the target. With `copy` the source keeps them,
  // and the copies get the property.
  static HRESULT MoveBRepColorOrAtribute(ZORBaseUnknown* source, ZORBaseUnknown* target, ZORBoolean copy,
                                         const ZORUnicodeString& property);
  // These two functions move colours and other marks of faces. The first one moves them to the contributions
  // of the specification, where they belong while it shapes the solid; the second one to its results, where
  // they belong otherwise. S_FALSE for an element that is no specification, and for a specification without
  // contributions.
  static HRESULT MoveBRepFeaturesForColorOnContributions(ZORBaseUnknown* specification);
  static HRESULT MoveBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification, ZORBoolean copy,
                                                 const ZORUnicodeString& property);
  // Removes colours and other marks of faces from an element, or from the results of a specification: those
  // with the property, or all when `property` is empty.
  static HRESULT RazBRepFeaturesForColorOrAttribute(ZORBaseUnknown* element,
                                                    const ZORUnicodeString& property);
  static HRESULT RazBRepFeaturesForColorOnFRTCs(ZORBaseUnknown* specification,
                                                const ZORUnicodeString& property);

  // --- What a BRep stands on ---

  // Appends the BReps under the feature, at all depths, except for those right under another BRep.
  // S_FALSE when there are none.
  static HRESULT GetAllAggregatedBReps(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& breps,
                                       ZORBoolean fixedOrder);

  // The container that new BRep features of the feature's part go to. Raises on a null handle.
  static ZORIContainer_var GetBRepContainer(const ZORISpecObject_var& feature);
  // The functional element that owns the BRep feature: an input handle, else an elementary specification,
  // else a specification.
  static HRESULT GetBRepFunctionalFather(ZORBaseUnknown* brep, ZORBaseUnknown** father,
                                         ZORFmFunctionalType& type);

  // The input context of an elementary specification is the shape that it works on. Tells whether the BRep is
  // linked to an attribute that holds such a context, and appends the specifications with this attribute.
  // Hands out the support of the BRep, and the functional element that owns the BRep. E_FAIL when an input
  // context that the BRep could stand on isn't used by anything.
  static HRESULT IsABRepLinkedOnEFSInputContext(ZORBaseUnknown* brep, ZORBoolean& linked,
                                                ZORBaseUnknown** support, ZORBaseUnknown** father,
                                                ZORFmFunctionalType& type,
                                                ZORListValZORISpecObject_var& elementary);
  // Finds the attribute on which a selection of a pasted dress-up has to stand. An elementary specification
  // uses `brep`; the attribute holds the input context of the dress-up's first elementary specification for
  // the same operand. S_FALSE when the specification is no dress-up, and for a BRep that no elementary
  // specification uses.
  static HRESULT RetrieveEFSInputContext(ZORBaseUnknown* specification, ZORIMfBRep* brep,
                                         ZORIBRepAccess* access, ZORBaseUnknown** context);
  // Looks at all that the BRep depends on. `invalid` gets what the element may not use, except for what
  // `excluded` lists. For an edge between two groups of features, `kept` gets the features of a group if the
  // element may use all of them; else all of them count as invalid. S_FALSE when both lists are empty. With
  // `onlyUnsolved`, a BRep whose cells are found counts as valid: then only the two groups of an edge are
  // still looked at.
  static HRESULT GetInvalidBRepSpecsIN(ZORBaseUnknown* element, ZORBaseUnknown* brep, ZORBoolean onlyUnsolved,
                                       ZORListValZORISpecObject_var& elementary,
                                       ZORListValZORISpecObject_var& kept,
                                       ZORListValZORISpecObject_var& invalid, ZORBaseUnknown** father,
                                       ZORFmFunctionalType& type,
                                       const ZORListValZORBaseUnknown_var* excluded = nullptr);

  // Appends features that hold or make the bodies of an element, each with the label of its role.
  static HRESULT GetAllFeatureWithBodies(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORUnicodeString& labels);

  // Whether the BRep may lose its support when the element and the selected ones move to another functional
  // body. The answer is yes for a BRep that stays behind but stands on the element, and for each BRep that
  // moves along. For one that moves along, `impacting` gets elements that it stands on, but none that
  // `selected` lists. `featuresWithBodies` saves time when all calls for one element share it; it must be
  // empty at first. S_FALSE for colours and other marks: these go with the result, and are never impacted.
  static HRESULT ImpactedBRepByFRTC(ZORIMfBRep* brep, ZORBaseUnknown* element, ZORBoolean& impacted,
                                    const ZORListValZORBaseUnknown_var& selected,
                                    ZORListValZORBaseUnknown_var* featuresWithBodies, ZORRawCollint* unread,
                                    ZORListValZORBaseUnknown_var* impacting);

  // Takes away the support of the BRep if that is a result to connect of the element. Features under the BRep
  // lose their links to all such results.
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
  // Tells whether all BReps under the element stand on the expected feature (`correct`), and find their cells
  // there (`solved`). Unless `checkOnly`, those on another feature are first put on the attribute `key`,
  // which holds the expected one. `wrong` gets the BReps that keep another support, `lost` these and all
  // whose cells aren't found. Both lists are optional; a null list is only made when it gets a BRep. S_FALSE
  // when the expected feature has no result: then nothing is looked at.
  static HRESULT CheckOrRattrapBRepSupports(ZORBaseUnknown* element, ZORISpecAttrAccess* access,
                                            ZORISpecAttrKey* key, ZORBaseUnknown* expected,
                                            ZORBoolean& correct, ZORBoolean& solved,
                                            ZORListValZORBaseUnknown_var** wrong,
                                            ZORListValZORBaseUnknown_var** lost, ZORBoolean checkOnly);
  // Would let the host find selections on the element again by their geometry. This host has that switched
  // off.
  static HRESULT AllowGeomRerouteOnFeatureBrepImpactedByFeature(ZORBaseUnknown* element);
  // Would let the host find selections on the old element again, by their geometry, on the upgraded one,
  // which takes its place. This host has that switched off.
  static HRESULT RerouteOnFeatureBrepImpactedByUpgradeSpec(ZORBaseUnknown* old, ZORBaseUnknown* upgraded);

  // Finds the results of the specifications that made the selected faces. An edge or vertex stands
  // for the faces that meet there. For each face, the lists get in parallel: the position of its
  // BRep in `breps`, the position of the specification, the operand and the result. E_FAIL when a
  // face comes from elsewhere.
  static HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                  const ZORListValZORBaseUnknown_var& specifications,
                                                  ZORRawCollint& brepPositions,
                                                  ZORRawCollint& specificationPositions,
                                                  ZORListValZORUnicodeString& operands,
                                                  ZORListValZORBaseUnknown_var& frtcs);
  // Finds the results that made the selected faces, among those of the specifications in the element, which
  // is a functional body or set. Specifications inside instances of templates aren't searched. For each face,
  // the lists get in parallel: the position of its BRep in `breps`, the specification, the operand and the
  // result.
  static HRESULT RetrieveListOfFRTCSupportInLabel(const ZORListValZORBaseUnknown_var& breps,
                                                  ZORBaseUnknown* element, ZORRawCollint& brepPositions,
                                                  ZORListValZORBaseUnknown_var& specifications,
                                                  ZORListValZORUnicodeString& operands,
                                                  ZORListValZORBaseUnknown_var& frtcs);

  // --- Edges between two groups of features, which are called the edge's first and second operand ---

  static HRESULT GetIntersectionEdgeFirstOperand(ZORBaseUnknown* edge,
                                                 ZORListValZORISpecObject_var& features);
  static HRESULT GetIntersectionEdgeSecondOperand(ZORBaseUnknown* edge,
                                                  ZORListValZORISpecObject_var& features);
  static HRESULT SetIntersectionEdgeFirstOperand(ZORBaseUnknown* edge,
                                                 const ZORListValZORISpecObject_var& features);
  static HRESULT SetIntersectionEdgeSecondOperand(ZORBaseUnknown* edge,
                                                  const ZORListValZORISpecObject_var& features);
  // When several edges lie between the groups, the mode tells whether all are meant, or only the one nearest
  // to the result of `feature`.
  static HRESULT GetIntersectionResolveMode(ZORBaseUnknown* edge,
                                            ZORIMfIntersectionEdge::ZORMfResolutionMode& mode,
                                            ZORBaseUnknown_var& feature);
  static HRESULT SetIntersectionResolveMode(ZORBaseUnknown* edge,
                                            ZORIMfIntersectionEdge::ZORMfResolutionMode mode,
                                            const ZORBaseUnknown_var& feature);
  // Appends the features between whose faces the edge lies: for `selector` 1 the first group, for 2 the
  // second, for any other number both.
  static HRESULT GetEdgesAllInit(ZORBaseUnknown* edge, int selector, ZORListValZORISpecObject_var& features);
  // Isn't supported: it changes nothing and always fails.
  static HRESULT SetEdgesAllInit(ZORBaseUnknown* edge, int selector,
                                 const ZORListValZORISpecObject_var& features);

  // Whether the edge has a property with the names of operands. In a template, this property takes the place
  // of the edge's links to elements of a combining shape.
  static HRESULT HasFMIntersectionBRepInfo(ZORBaseUnknown* edge, ZORBoolean& has);
  // Reads the property in which an edge keeps names of operands. Its whole text becomes the only entry of
  // `info`. S_FALSE without property.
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

  // Appends the faces of the result that the selected faces have become, or came from.
  static HRESULT SearchCorrespondingGeneratedFaces(ZORIMfBRep* brep, ZORBaseUnknown* result,
                                                   ZORListPtrZORFace* faces);
  // Whether a search on the element must also take faces that the element left as they were.
  static HRESULT SearchWithAllNodes(ZORBaseUnknown* element, ZORBoolean& allNodes);
};
