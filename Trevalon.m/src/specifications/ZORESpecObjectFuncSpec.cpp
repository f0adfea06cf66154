#include "ZORESpecObjectFuncSpec.h"

#include <algorithm>

#include "IsAtWork.h"
#include "MissingClass.h"
#include "ModifierChains.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonGNServices.h"
#include "ZORFmManageContribution.h"
#include "ZORLastError.h"

void ZORESpecObjectFuncSpec::Build() {
  std::vector<ResultToConnect> results;
  const HRESULT told = ReadResultsToConnect(this, ZORFmManageContribution_Basic, results);
  const bool areReady = std::ranges::all_of(
      results, [](const auto& result) { return Says(&TrevalonGNServices::HasAScope, result.frtc); });
  // While a modifier is off or hidden, its results are the shapes of what it modifies. Those shapes may have
  // changed, so the results have to be built.
  const bool givesBack = !IsAtWork(this) && ListAllModified(this).Size();
  if (Succeeded(told) && areReady && !givesBack) return;
  ZORError* error = ZORLastError::Of(told).Detach();
  if (!error) {
    const ZORUnicodeString text = TextOfMissingClass(LateTypeOf(this), "ZORIBuild");
    error = TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, text);
  }
  ZORError::Throw(error, __FILE__, __LINE__);
}

ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncSpec)
