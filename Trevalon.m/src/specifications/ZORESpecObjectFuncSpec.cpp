#include "ZORESpecObjectFuncSpec.h"

#include "MissingClass.h"
#include "ResultsToConnect.h"
#include "ZORError.h"
#include "ZORFmManageContribution.h"

void ZORESpecObjectFuncSpec::Build() {
  std::vector<ResultToConnect> results;
  ReadResultsToConnect(this, ZORFmManageContribution_Basic, results);
  if (results.empty()) return;
  const ZORUnicodeString text = TextOfMissingClass(LateTypeOf(this), "ZORIBuild");
  ZORError::Throw(TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, text), __FILE__, __LINE__);
}

ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncSpec)
ZOR_REGISTER_TIE(ZORISpecUpdate, ZORESpecObjectFuncSpec)
