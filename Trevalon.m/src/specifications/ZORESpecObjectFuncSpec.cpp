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
  // A modifier that is off gives back what it modifies, and that may have changed.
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
