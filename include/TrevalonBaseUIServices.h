// What the library asks of the user interface.
#pragma once

#include "ZORFmImportType.h"
#include "ZORIFmInit.h"
#include "ZORLists.h"
#include "ZORMbiAlgoColorBehavior.h"
#include "ZORShowMode.h"

class ZOR3DBagRep;
class ZOR3DRep;
class ZOR4x4Matrix;
class ZORCSO;
class ZORCallbackMethod;
class ZORFrmEditor;
class ZORIBRepAccess;
class ZORIBasicTool;
class ZORIContainer;
class ZORIFunctionalBody;
class ZORIFunctionalSet;
class ZORIFunctionalSpecification;
class ZORI3DSketchedGeometry;
class ZORIPrtPart;
class ZORISketch;
class ZORMbiColor;
class ZORPathElement;
class ZORRep;
struct ZORMathPoint;
class ZORUnicodeString;

class TrevalonBaseUIServices {
 public:
  // --- Paths: the chain from the root of a selection down to the selected object ---

  // The object as path, with a reference; null when the object is no path.
  static ZORPathElement* CastToPathElement(ZORBaseUnknown* object);
  // The object as representation, without a reference; null when the object is no representation.
  static ZOR3DRep* CastTo3DRep(ZORBaseUnknown* object);
  // The path from the root down to the object, with a reference; null when there is none.
  static ZORPathElement* ExtractPathElement(ZORBaseUnknown* object);
  // Names of the path's elements from the top down, with "/" between them.
  static void ConvertPathElementToString(ZORPathElement* path, ZORUnicodeString& text);
  // Copies `path`, and puts on top what `above` has above the first element of `path`. E_FAIL when `above`
  // doesn't have this element.
  static HRESULT CreateMergedPath(ZORPathElement* path, ZORPathElement* above, ZORPathElement** merged);

  // These hand out the first element of their kind on the path, from the top down. E_POINTER when that
  // element was deleted.
  static HRESULT Get3DSketchedGeometryInPath(ZORPathElement* path, ZORI3DSketchedGeometry** sketch);
  static HRESULT GetFunctionalSetInPath(ZORPathElement* path, ZORIFunctionalSet** set);
  static HRESULT GetFunctionalSpecificationInPath(ZORPathElement* path,
                                                  ZORIFunctionalSpecification** specification);
  static HRESULT GetSketchInPath(ZORPathElement* path, ZORISketch** sketch);
  // The last tool on the path that is neither a functional set nor a functional body. When all tools on the
  // path are functional sets or bodies, the first of them.
  static HRESULT GetValidFatherToolInPath(ZORPathElement* path, ZORIBasicTool** tool);
  // The last functional body on the path; without one, the body of the first functional set.
  static HRESULT GetFunctionalBodyInPath(ZORPathElement* path, ZORIFunctionalBody** body);
  // The part on the path. When there is none, `orPartOf` takes the part of the first feature.
  static HRESULT GetPartInPath(ZORPathElement* path, ZORIPrtPart** part, ZORBoolean orPartOf);
  // The first element from the top of the path that can have a shape. E_FAIL unless this is a functional
  // result, or a solid or surfacic main set.
  static HRESULT GetFunctionalResultInPath(ZORPathElement* path, ZORISpecObject** result);
  // The cell on the path. `kind`: 0 for a vertex, 1 for an edge, 2 for a face, else any. `types`: bits of
  // ZORFmBRepType.
  static HRESULT GetBRepInPath(ZORPathElement* path, int kind, ZORIBRepAccess** brep);
  static HRESULT GetBRepInPath(ZORPathElement* path, ZORIBRepAccess** brep, unsigned int types);
  // The picked point, without a reference for the caller.
  static HRESULT GetGEIInPath(ZORPathElement* path, ZORBaseUnknown** point);
  // The last product on the path.
  static HRESULT GetProductInPath(ZORPathElement* path, ZORBaseUnknown** product);
  // Appends the products of the path, from the top down.
  static HRESULT GetAllProductsInPath(ZORPathElement* path, ZORListValZORBaseUnknown_var& products);
  // The deepest product that both paths have; S_OK also without any.
  static HRESULT GetCommonProductInPaths(ZORPathElement* first, ZORPathElement* second,
                                         ZORBaseUnknown** product);
  // The last specification, functional set or body on the path.
  static HRESULT GetSelectedFuncElem(ZORPathElement* path, ZORISpecObject** element);
  // The element that an import of this selection takes as source: the last specification, set or body on the
  // path. `type` tells which of these it is.
  static HRESULT GetSourceFunctionalImportInPath(ZORPathElement* path, ZORBaseUnknown** source,
                                                 ZORFmImportType& type);

  // --- What the designer has selected: the editor keeps it in a ZORCSO. Without an editor there is none ---

  static ZORCSO* GetCSO();
  static int GetInCSO(ZORCSO* selected, ZORListValZORBaseUnknown_var& objects);
  static int PutInCSO(ZORCSO* selected, const ZORListValZORBaseUnknown_var& objects);
  static int PutInCSO(ZORCSO* selected, ZORBaseUnknown* object);
  // The path to the place where something is pasted or imported into the feature's part. This is the given
  // target, else what is selected in the part, else the part alone. The caller releases the path.
  static ZORPathElement* GetTargetPath(ZORBaseUnknown* feature);
  static ZORPathElement* GetTargetPath(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var* targets);
  // The matrix from the part into what the editor shows.
  static HRESULT Get4x4Matrix(ZORFrmEditor* editor, ZOR4x4Matrix& matrix);
  static HRESULT GetMathPointFromGEI(ZORBaseUnknown* point, ZORMathPoint& coordinates);
  static ZORBoolean LocateRepIn3DBag(ZOR3DBagRep* bag, ZORRep* representation);

  // --- What the interactive frame and the 3D view must hear of changes ---

  static HRESULT SetShowMode(ZORBaseUnknown* feature, const ZORShowMode& mode);
  // The first tells that links of the feature changed, the second that something else in the feature changed.
  static HRESULT SendModifyLinkNotification(ZORBaseUnknown* feature);
  static HRESULT SendModifyComponentNotification(ZORBaseUnknown* feature);
  // These tell that the child leaves the father, or has joined it.
  static HRESULT SendRemoveNotification(ZORBaseUnknown* father, ZORBaseUnknown* child);
  static HRESULT SendAppendNotification(ZORBaseUnknown* father, ZORBaseUnknown* child);
  // These refresh what is shown of the feature.
  static HRESULT UpdateDimensions(ZORBaseUnknown* feature, ZORBoolean flag);
  static HRESULT Update3DVisu(ZORBaseUnknown* feature);
  // These change how nodes of the tree hang together, and their icons.
  static HRESULT ConnectTo(ZORBaseUnknown* element, ZORBaseUnknown* fatherNode);
  static HRESULT DeconnectFromAllFathers(ZORBaseUnknown* element);
  static HRESULT RemoveExplicitConnectToIfNecessary(ZORBaseUnknown* element);
  static HRESULT SetIcon(ZORBaseUnknown* feature, const ZORUnicodeString& icon);
  // These redraw the nodes of the feature, its functional body, its contributions, and what it modifies.
  static HRESULT RedrawNode(ZORBaseUnknown* feature);
  static HRESULT RedrawFuncBodyNode(ZORBaseUnknown* feature);
  static HRESULT RedrawAssociatedContributionsNode(ZORBaseUnknown* feature, ZORBoolean flag);
  static HRESULT RedrawNodeOfModifiedFeatures(ZORBaseUnknown* feature);
  // Runs the host's update command. Without a display, nothing is updated.
  static HRESULT UpdateCommand(ZORBaseUnknown* feature, ZORBaseUnknown* object);
  static HRESULT UpdateCommand(ZORBaseUnknown* feature);
  // Drops what the user interface has cached about the feature and, with `withBody`, about its functional
  // body. S_FALSE when it caches nothing about the feature: then the cache of the body stays, too.
  static HRESULT ResetUIData(ZORBaseUnknown* feature, ZORBoolean flag, ZORBoolean withBody);
  // Lets the host colour an element that has moved. This host never does so.
  static HRESULT PropagateColorAttribute(ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBaseUnknown* cfs,
                                         ZORBaseUnknown* body, const ZORIFmInit::FMAggregation& kind,
                                         ZORListValZORBaseUnknown_var* selected);
  // These tell the 3D view of something new at the feature, or that the feature is about to be deleted.
  static HRESULT SendNotificationToCreate3DVisu(ZORBaseUnknown* feature);
  static HRESULT SendNotificationToDelete3DVisu(ZORBaseUnknown* feature);
  // Tells the 3D view that the feature changed. The answer is E_FAIL all the same.
  static HRESULT SendNotificationToModify3DVisu(ZORBaseUnknown* feature);
  static HRESULT ConnectTo3DVisuEventPropoagationTree(ZORBaseUnknown* feature);
  // S_FALSE when the feature's representations aren't coloured.
  static HRESULT AddRepWithColor(ZORBaseUnknown* feature, ZOR3DBagRep* bag, ZORRep* representation,
                                 const ZORMbiColor& colour);
  static HRESULT GetColorAlgorithmBehavior(ZORBaseUnknown* feature, ZORMbiAlgoColorBehavior& behavior);

  // --- What a feature hears of itself and of others ---

  enum FMUpdateStatusMode {
    FMUpdateStatusMode_Update = 0,
    FMUpdateStatusMode_UpdateStamp = 1,
    FMUpdateStatusMode_Both = 2,
  };
  // Has a method of the subscriber called when the subscriber's update status changes, when an update gives
  // it a new stamp, or both, as the mode tells. Returns 0 when that isn't possible.
  static int AddCallBackForUpdateStatus(ZORBaseUnknown* subscriber, const FMUpdateStatusMode& mode,
                                        const ZORCallbackMethod& method);
  static void RemoveCallBackForUpdateStatus(ZORBaseUnknown* subscriber);
  // These have a method of the subscriber called when another feature is deleted or modified. Either of the
  // two removals below ends both. The designer's Delete tells of a feature before it tells of what the
  // feature holds; TrevalonBasicServices::DeleteFeature tells of the feature last.
  static int AddCallBackOnDeleteFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature,
                                        const ZORCallbackMethod& method);
  static int AddCallBackOnModifyFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature,
                                        const ZORCallbackMethod& method);
  static void RemoveCallBackOnDeleteFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature);
  static void RemoveCallBackOnModifyFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature);
};
