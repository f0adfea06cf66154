#include "ZORMfLifeCycleObjectAdapter.h"

#include "ZORBrpGraph.h"
#include "ZORFeature.h"
#include "ZORIPrtProceduralView.h"

ZOR_REGISTER_BOA(LifeCycleObject, ZORMfLifeCycleObjectAdapter)

// A shape that goes for good leaves the chain of its body, so that the others stay joined.
void ZORMfLifeCycleObjectAdapter::remove(int closing) {
  if (const ZORIPrtProceduralView_var view(closing ? nullptr : Feature()); view) view->Remove();
  if (ZORBrpGraph* graph = ZORBrpGraph::Of(Feature())) graph->DeleteScope(Feature()->GetIdentifier());
  ZORSpecLifeCycleObjectExt::remove(closing);
}
