// Instances that are pasted as specifications.
#include "ArgumentError.h"
#include "OutError.h"
#include "SynchronizeUDF.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonUDFAliasServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmIsUdfData.h"
#include "ZORFmManageContribution.h"
#include "ZORISpecObject.h"

namespace {

// The copies inside may get their links, and with them their results, only after the instance. They were
// copied with all that connects them: the next update takes their results over.
bool HasResultsInside(ZORBaseUnknown* copy) {
  ZORListValZORISpecObject_var frtcs;
  return TrevalonUDFServices::GetAllUDFFunctionalResultToConnects(copy, frtcs, nullptr) == S_OK;
}

}  // namespace

HRESULT TrevalonUDFServices::ManageUdfForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                               ZORBaseUnknown* source, ZORBaseUnknown* sourcePath,
                                               ZORBaseUnknown* targetPath, ZORFmIsUdfData*& data,
                                               ZORError** error) {
  Empty(error);
  if (!copy) return ArgumentError();
  const HRESULT named = TrevalonUDFAliasServices::SetUdfNameForCCPAS(source, sourcePath, targetPath, copy);
  if (Failed(TrevalonGeometryServices::CleanCurrentVGXCCPTransaction())) return E_FAIL;
  if (!HasResultsInside(copy)) return Failed(named) ? E_FAIL : S_FALSE;
  ZORFmIsUdfData own;
  const HRESULT synchronized =
      SynchronizeUDF(copy, configuration, data ? *data : own, ZORFmManageContribution_WithUpdate, error);
  if (Failed(named) || Failed(synchronized)) return E_FAIL;
  return named == S_OK && synchronized == S_OK ? S_OK : S_FALSE;
}

HRESULT TrevalonUDFServices::FinalMngtUdfForCCPAS(ZORBaseUnknown* copy,
                                                  ZORSoftwareConfiguration* configuration, ZORFmIsUdfData*&,
                                                  ZORError** error) {
  Empty(error);
  return copy && configuration ? S_FALSE : ArgumentError();
}
