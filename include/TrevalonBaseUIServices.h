// What the library asks of the user interface.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"
#include "ZORShowMode.h"

class ZOR4x4Matrix;
class ZORCallbackMethod;
class ZORFrmEditor;
class ZORIBasicTool;
class ZORIFunctionalBody;
class ZORIFunctionalSet;
class ZORIPrtPart;
class ZORPathElement;
class ZORUnicodeString;

class TrevalonBaseUIServices {
 public:
  // The object as path, with a reference; null when it is none.
  static ZORPathElement* CastToPathElement(ZORBaseUnknown* object);
  // Names of the path's elements from the top down, with "/" between them.
  static void ConvertPathElementToString(ZORPathElement* path, ZORUnicodeString& text);
  // The first part or functional body of the path, from the top; E_POINTER when it was deleted. With
  // `orPartOf`, a path without part has that of its first feature.
  static HRESULT GetPartInPath(ZORPathElement* path, ZORIPrtPart** part, ZORBoolean orPartOf);
  static HRESULT GetFunctionalBodyInPath(ZORPathElement* path, ZORIFunctionalBody** body);
  static HRESULT GetFunctionalSetInPath(ZORPathElement* path, ZORIFunctionalSet** set);
  static HRESULT GetValidFatherToolInPath(ZORPathElement* path, ZORIBasicTool** tool);

  // --- What the interactive frame must hear of changes; without display nothing happens ---

  static HRESULT SetShowMode(ZORBaseUnknown* feature, const ZORShowMode& mode);
  // Links of the feature, or anything of it, changed.
  static HRESULT SendModifyLinkNotification(ZORBaseUnknown* feature);
  static HRESULT SendModifyComponentNotification(ZORBaseUnknown* feature);
  // The child left the father, or joined it.
  static HRESULT SendRemoveNotification(ZORBaseUnknown* father, ZORBaseUnknown* child);
  static HRESULT SendAppendNotification(ZORBaseUnknown* father, ZORBaseUnknown* child);
  // Refresh what is shown of the feature.
  static HRESULT UpdateDimensions(ZORBaseUnknown* feature, ZORBoolean flag);
  static HRESULT Update3DVisu(ZORBaseUnknown* feature);
  // Connections of the tree's nodes.
  static HRESULT ConnectTo(ZORBaseUnknown* element, ZORBaseUnknown* fatherNode);
  static HRESULT DeconnectFromAllFathers(ZORBaseUnknown* element);
  static HRESULT RemoveExplicitConnectToIfNecessary(ZORBaseUnknown* element);
  static HRESULT SetIcon(ZORBaseUnknown* feature, const ZORUnicodeString& icon);
  // Nodes of the feature, its functional body, its contributions, and what it modifies.
  static HRESULT RedrawNode(ZORBaseUnknown* feature);
  static HRESULT RedrawFuncBodyNode(ZORBaseUnknown* feature);
  static HRESULT RedrawAssociatedContributionsNode(ZORBaseUnknown* feature, ZORBoolean flag);
  static HRESULT RedrawNodeOfModifiedFeatures(ZORBaseUnknown* feature);
  // Runs the host's update command.
  static HRESULT UpdateCommand(ZORBaseUnknown* feature, ZORBaseUnknown* object);
  static HRESULT UpdateCommand(ZORBaseUnknown* feature);
  // From the part into what the editor shows.
  static HRESULT Get4x4Matrix(ZORFrmEditor* editor, ZOR4x4Matrix& matrix);
  // Drops what the interface has cached about the feature; with `withBody` about its functional body, too.
  // S_FALSE when there is nothing.
  static HRESULT ResetUIData(ZORBaseUnknown* feature, ZORBoolean flag, ZORBoolean withBody);
  // The colour of an element that came under the father.
  static HRESULT PropagateColorAttribute(ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBaseUnknown* cfs,
                                         ZORBaseUnknown* body, const ZORIFmInit::FMAggregation& kind,
                                         ZORListValZORBaseUnknown_var* selected);
  // Tells the 3D view of a new feature, or of one that is about to go.
  static HRESULT SendNotificationToCreate3DVisu(ZORBaseUnknown* feature);
  static HRESULT SendNotificationToDelete3DVisu(ZORBaseUnknown* feature);
  static HRESULT SendNotificationToModify3DVisu(ZORBaseUnknown* feature);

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
};
