/*
 * Answers questions about names by going from a feature to the naming graph of its document, from
 * there by the feature's identifier to a scope or a bridge, and from a scope to its nodes. Nothing
 * is kept between calls. Nodes from different results are matched by name, and only within one
 * graph.
 */
#include "ZORMfGNServices.h"

#include "ZORBody.h"
#include "ZORBrpBridge.h"
#include "ZORBrpGraph.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORDocument.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIMfScopeAccess.h"

namespace {

// Gives 0 for an object that is no ZORISpecObject.
unsigned int TagOf(ZORBaseUnknown* element) {
  const ZORISpecObject_var feature(element);
  return feature ? ZORGetUniqueIdentifier(feature) : 0;
}

}  // namespace

ZORBody_var ZORMfGNServices::GetBody(ZORBrpScope* scope) { return scope ? scope->GetBody() : ZORBody_var(); }

ZORBrpBridge* ZORMfGNServices::GetBridge(ZORBaseUnknown* element) {
  ZORBrpGraph* const graph = GetGraph(element);
  return graph ? graph->GetBridge(TagOf(element), 0) : nullptr;
}

ZORBrpGraph* ZORMfGNServices::GetGraph(ZORBaseUnknown* feature) { return ZORBrpGraph::Of(feature); }

ZORBrpScope* ZORMfGNServices::GetScope(ZORBaseUnknown* element, ZORBrpGraph* graph, int) {
  // The identifier is looked up only in the element's own graph, so that a number from one
  // document can't hit a scope in another.
  if (graph) return graph == GetGraph(element) ? graph->FindScope(TagOf(element)) : nullptr;
  const ZORIMfScopeAccess_var access(element);
  return access ? access->GetScope() : nullptr;
}

ZORISpecObject_var ZORMfGNServices::GetInitialFeature(ZORBrpObject* node, ZORMfNodeReportType, int) {
  if (!node || !node->GetGraph()) return {};
  ZORDocument& document = node->GetGraph()->GetDocument();
  const ZORISpecObject_var maker = document.FindFeature(static_cast<unsigned int>(node->GetName().generator));
  return maker ? maker : document.FindFeature(node->GetScope()->GetFeatureTag());
}

ZORMfNodeReportType ZORMfGNServices::GetReportType(ZORBrpObject* node) {
  if (!node || !node->GetScope()) return ZORMfNodeReportType_Deleted;
  if (node->GetNodeType() == 0) return ZORMfNodeReportType_Created;
  const ZORListPtrZORBrpObject* parents = node->GetParents();
  // One parent with the same cell means that the build passed the face through. Two parents, or
  // one parent with another cell, give Modified.
  const bool isUntouched = parents && parents->Size() == 1 &&
                           (*parents)[1]->GetAssociatedObject(1) == node->GetAssociatedObject(1);
  return isUntouched ? ZORMfNodeReportType_Kept : ZORMfNodeReportType_Modified;
}

int ZORMfGNServices::IsInScope(ZORBrpObject* node, ZORBrpScope* scope) {
  if (!node || !scope || node->GetGraph() != scope->GetGraph()) return 0;
  // Places start at 1, which leaves 0 free to mean "not found".
  for (int index = 1; index <= scope->GetNbNodes(0); ++index) {
    if (scope->GetNode(index)->GetName() == node->GetName()) return index;
  }
  return 0;
}

HRESULT ZORMfGNServices::UnGroup(ZORBrpObject* node, ZORBrpScope* scope, ZORMfNodeReportType,
                                 ZORListPtrZORBrpObject& nodes) {
  if (!node || !node->GetGraph() || !scope) return E_INVALIDARG;
  // S_OK doesn't tell that a node was found: the caller has to look at the list.
  scope->Follow(node->GetName(), *node->GetGraph(), nodes);
  return S_OK;
}
