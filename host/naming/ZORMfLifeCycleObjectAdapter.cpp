#include "ZORMfLifeCycleObjectAdapter.h"

#include "ZORBrpGraph.h"
#include "ZORFeature.h"

ZOR_REGISTER_BOA(LifeCycleObject, ZORMfLifeCycleObjectAdapter)

void ZORMfLifeCycleObjectAdapter::remove(int closing) {
  if (ZORBrpGraph* graph = ZORBrpGraph::Of(Feature())) graph->DeleteScope(Feature()->GetIdentifier());
  ZORSpecLifeCycleObjectExt::remove(closing);
}
