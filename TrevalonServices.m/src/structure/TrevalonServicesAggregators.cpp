// Which functional element an element belongs to.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "TrevalonServices.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMechanicalTool.h"

// Finds the specification around the element or, for an element in a combining shape, the functional body.
HRESULT TrevalonServices::RetrieveFuncSpecOrFuncBodyAggregator(ZORBaseUnknown* element,
                                                               ZORBaseUnknown** aggregator, ZORBoolean) {
  if (!element || !aggregator) return ArgumentError();
  *aggregator = nullptr;
  bool inBody = false;
  for (ZORISpecObject_var father = FatherOf(element); father; father = FatherOf(father)) {
    if (const ZORICFS_var cfs(father); cfs) {
      ZORIFunctionalBody_var body;
      cfs->GetFunctionalBody(&body.Receive());
      *aggregator = body.Detach();
      return *aggregator ? S_OK : E_FAIL;
    }
    if (ZORIFunctionalSpecification_var(father)) {
      if (inBody) return E_FAIL;  // the element belongs to the body that the specification holds
      *aggregator = father.Detach();
      return S_OK;
    }
    inBody = inBody || ZORIMechanicalTool_var(father);
  }
  return E_FAIL;
}
