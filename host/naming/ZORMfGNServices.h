// Static services around the names of faces and edges. Calls may raise errors. The caller doesn't release the
// pointers that he gets.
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
  // Tells which result the element last copied by CopyBodyResultOf (ZORIGeometricalElement.h); null when it
  // never did.
  static ZORBrpBridge* GetBridge(ZORBaseUnknown* element);
  // The naming graph of the feature's document, also when the feature has no result.
  static ZORBrpGraph* GetGraph(ZORBaseUnknown* feature);
  // The scope of the element's result; null without result. With `graph`, also null when the element belongs
  // to another graph. Without `graph`, the element's ZORIMfScopeAccess answers. `access` isn't read.
  static ZORBrpScope* GetScope(ZORBaseUnknown* element, ZORBrpGraph* graph, int access);
  // The feature that made the node's face. When that is gone, the feature in whose result the node stands.
  // `type` and `direction` aren't read.
  static ZORISpecObject_var GetInitialFeature(ZORBrpObject* node, ZORMfNodeReportType type, int direction);
  // Tells what the build of the result has done to the node's face.
  static ZORMfNodeReportType GetReportType(ZORBrpObject* node);
  // Finds the node with the same name in the scope, and gives its place there, counted from 1. Gives 0 when
  // there is none, or when the scope belongs to another document.
  static int IsInScope(ZORBrpObject* node, ZORBrpScope* scope);
  // Appends the nodes in the scope that `node` has become, or from which it came.
  static HRESULT UnGroup(ZORBrpObject* node, ZORBrpScope* scope, ZORMfNodeReportType type,
                         ZORListPtrZORBrpObject& nodes);
};
