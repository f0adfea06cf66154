/*
 * Lists the elements linked to the specification as its ancestors, or fails if its implementation
 * offers no structure analysis.
 */
#include "ZOREAncestryFuncSpecAdpt.h"

#include "HostFrame.h"
#include "ZORIStructureAnalyse.h"

HRESULT ZOREAncestryFuncSpecAdpt::GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const {
  const ZORIStructureAnalyse_var links(GetImpl());
  if (!links) return E_FAIL;
  return InHostFrame([&] {
    links->GetLinkedElements(ZORBaseUnknown::ClassName(), ancestors);
    return S_OK;
  });
}
