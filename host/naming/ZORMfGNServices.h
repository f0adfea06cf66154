// Static services over naming. All may raise; what they hand out as a pointer is borrowed.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORMfNodeReportType.h"

class ZORBrpBridge;
class ZORBrpGraph;
class ZORBrpScope;

class ZORMfGNServices {
 public:
  // Body whose faces the scope names.
  static ZORBody_var GetBody(ZORBrpScope* scope);
  static ZORBrpBridge* GetBridge(ZORBaseUnknown* element);
  // Graph of the feature's part, also without scope.
  static ZORBrpGraph* GetGraph(ZORBaseUnknown* feature);
  // Without a graph the element's ZORIMfScopeAccess answers; with one, what the graph has for the feature.
  static ZORBrpScope* GetScope(ZORBaseUnknown* element, ZORBrpGraph* graph, int access);
  // The feature that made the face.
  static ZORISpecObject_var GetInitialFeature(ZORBrpObject* node, ZORMfNodeReportType type, int direction);
  static ZORMfNodeReportType GetReportType(ZORBrpObject* node);
  // Index of the node with the same name, from 1; 0 when absent.
  static int IsInScope(ZORBrpObject* node, ZORBrpScope* scope);
  // Appends what the node became in the scope.
  static HRESULT UnGroup(ZORBrpObject* node, ZORBrpScope* scope, ZORMfNodeReportType type,
                         ZORListPtrZORBrpObject& nodes);
};
