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

  // The object as path, with a reference; null when it is none.
  static ZORPathElement* CastToPathElement(ZORBaseUnknown* object);
  // The object as representation, without a reference; null when it is none.
  static ZOR3DRep* CastTo3DRep(ZORBaseUnknown* object);
  // The way to the object from its root, with a reference; null when there is none.
  static ZORPathElement* ExtractPathElement(ZORBaseUnknown* object);
  // Names of the path's elements from the top down, with "/" between them.
  static void ConvertPathElementToString(ZORPathElement* path, ZORUnicodeString& text);
  // The first path, below what the second one has above their common element.
  static HRESULT CreateMergedPath(ZORPathElement* path, ZORPathElement* above, ZORPathElement** merged);

  // The first such element of the path from the top; E_POINTER when it was deleted.
  static HRESULT Get3DSketchedGeometryInPath(ZORPathElement* path, ZORI3DSketchedGeometry** sketch);
  static HRESULT GetFunctionalSetInPath(ZORPathElement* path, ZORIFunctionalSet** set);
  static HRESULT GetFunctionalSpecificationInPath(ZORPathElement* path,
                                                  ZORIFunctionalSpecification** specification);
  static HRESULT GetSketchInPath(ZORPathElement* path, ZORISketch** sketch);
  // The tool nearest the leaf that is no functional set or body, else the first one.
  static HRESULT GetValidFatherToolInPath(ZORPathElement* path, ZORIBasicTool** tool);
  // The functional body nearest the leaf, else that of the first functional set.
  static HRESULT GetFunctionalBodyInPath(ZORPathElement* path, ZORIFunctionalBody** body);
  // With `orPartOf`, a path without part has that of its first feature.
  static HRESULT GetPartInPath(ZORPathElement* path, ZORIPrtPart** part, ZORBoolean orPartOf);
  static HRESULT GetFunctionalResultInPath(ZORPathElement* path, ZORISpecObject** result);
  // The selected vertex (0), edge (1) or face (2), or any; or one of the types, bits of ZORFmBRepType.
  static HRESULT GetBRepInPath(ZORPathElement* path, int kind, ZORIBRepAccess** brep);
  static HRESULT GetBRepInPath(ZORPathElement* path, ZORIBRepAccess** brep, unsigned int types);
  // The picked point, borrowed.
  static HRESULT GetGEIInPath(ZORPathElement* path, ZORBaseUnknown** point);
  // The product nearest the leaf.
  static HRESULT GetProductInPath(ZORPathElement* path, ZORBaseUnknown** product);
  // Appends the products of the path, from the top down.
  static HRESULT GetAllProductsInPath(ZORPathElement* path, ZORListValZORBaseUnknown_var& products);
  // The deepest product that both paths have; S_OK also without any.
  static HRESULT GetCommonProductInPaths(ZORPathElement* first, ZORPathElement* second,
                                         ZORBaseUnknown** product);
  // The functional element nearest the leaf.
  static HRESULT GetSelectedFuncElem(ZORPathElement* path, ZORISpecObject** element);
  // What an import of this selection takes, and how.
  static HRESULT GetSourceFunctionalImportInPath(ZORPathElement* path, ZORBaseUnknown** source,
                                                 ZORFmImportType& type);

  // --- What the designer has selected. Without an editor there is nothing ---

  static ZORCSO* GetCSO();
  static int GetInCSO(ZORCSO* selected, ZORListValZORBaseUnknown_var& objects);
  static int PutInCSO(ZORCSO* selected, const ZORListValZORBaseUnknown_var& objects);
  static int PutInCSO(ZORCSO* selected, ZORBaseUnknown* object);
  // Where something that is pasted or imported into the feature's part goes: the given target, else what is
  // selected, else the part alone. With a reference.
  static ZORPathElement* GetTargetPath(ZORBaseUnknown* feature);
  static ZORPathElement* GetTargetPath(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var* targets);
  // The matrix from the part into what the editor shows.
  static HRESULT Get4x4Matrix(ZORFrmEditor* editor, ZOR4x4Matrix& matrix);
  static HRESULT GetMathPointFromGEI(ZORBaseUnknown* point, ZORMathPoint& coordinates);
  static ZORBoolean LocateRepIn3DBag(ZOR3DBagRep* bag, ZORRep* representation);

  // --- What the interactive frame must hear of changes; without display nothing happens ---

  static HRESULT SetShowMode(ZORBaseUnknown* feature, const ZORShowMode& mode);
  // Links of the feature, or anything of it, changed.
  static HRESULT SendModifyLinkNotification(ZORBaseUnknown* feature);
  static HRESULT SendModifyComponentNotification(ZORBaseUnknown* feature);
  // The child left the father, or joined it.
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
  // Runs the host's update command.
  static HRESULT UpdateCommand(ZORBaseUnknown* feature, ZORBaseUnknown* object);
  static HRESULT UpdateCommand(ZORBaseUnknown* feature);
  // Drops what the interface has cached about the feature; with `withBody` about its functional body, too.
  // S_FALSE when there is nothing.
  static HRESULT ResetUIData(ZORBaseUnknown* feature, ZORBoolean flag, ZORBoolean withBody);
  // Gives an element that came under the father the colours that it is to have there.
  static HRESULT PropagateColorAttribute(ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBaseUnknown* cfs,
                                         ZORBaseUnknown* body, const ZORIFmInit::FMAggregation& kind,
                                         ZORListValZORBaseUnknown_var* selected);
  // Tells the 3D view of a new feature, or of one that is about to go.
  static HRESULT SendNotificationToCreate3DVisu(ZORBaseUnknown* feature);
  static HRESULT SendNotificationToDelete3DVisu(ZORBaseUnknown* feature);
  // Tells the 3D view, and always answers E_FAIL.
  static HRESULT SendNotificationToModify3DVisu(ZORBaseUnknown* feature);
  static HRESULT ConnectTo3DVisuEventPropoagationTree(ZORBaseUnknown* feature);
  // S_FALSE when the feature's representations aren't coloured.
  static HRESULT AddRepWithColor(ZORBaseUnknown* feature, ZOR3DBagRep* bag, ZORRep* representation,
                                 const ZORMbiColor& colour);
  static HRESULT GetColorAlgorithmBehavior(ZORBaseUnknown* feature, ZORMbiAlgoColorBehavior& behavior);

  // --- What a feature hears of itself ---

  enum FMUpdateStatusMode {
    FMUpdateStatusMode_Update = 0,
    FMUpdateStatusMode_UpdateStamp = 1,
    FMUpdateStatusMode_Both = 2,
  };
  // Calls a method of the feature's extension when the update status changes; 0 when it can't.
  static int AddCallBackForUpdateStatus(ZORBaseUnknown* subscriber, const FMUpdateStatusMode& mode,
                                        const ZORCallbackMethod& method);
  static void RemoveCallBackForUpdateStatus(ZORBaseUnknown* subscriber);
  // The same when another feature is deleted or modified. Either removal ends both.
  static int AddCallBackOnDeleteFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature,
                                        const ZORCallbackMethod& method);
  static int AddCallBackOnModifyFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature,
                                        const ZORCallbackMethod& method);
  static void RemoveCallBackOnDeleteFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature);
  static void RemoveCallBackOnModifyFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature);
};
