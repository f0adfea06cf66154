#include "ZORESpecObjectFuncSpec.h"

#include <algorithm>

#include "MissingClass.h"
#include "ModifierChains.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonGNServices.h"
#include "ZORFmManageContribution.h"
#include "ZORLastError.h"

void ZORESpecObjectFuncSpec::Build() {
  // While it is off it gives back what it modifies, and that may have changed.
  if (ListAllModified(this).Size()) {
    const ZORUnicodeString text = TextOfMissingClass(LateTypeOf(this), "ZORIBuild");
    ZORError::Throw(
        TrevalonErrorObjServices::NewError_0040_MissingApplication(__FILE__, __LINE__, this, text), __FILE__,
        __LINE__);
  }
  std::vector<ResultToConnect> results;
  const HRESULT told = ReadResultsToConnect(this, ZORFmManageContribution_Basic, results);
  const bool areReady = std::ranges::all_of(
      results, [](const auto& result) { return Says(&TrevalonGNServices::HasAScope, result.frtc); });
  if (Succeeded(told) && areReady) return;
  ZORError* error = ZORLastError::Of(told).Detach();
  if (!error) {
    const ZORUnicodeString text = TextOfMissingClass(LateTypeOf(this), "ZORIBuild");
    error = TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, text);
  }
  ZORError::Throw(error, __FILE__, __LINE__);
}

ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncSpec)
