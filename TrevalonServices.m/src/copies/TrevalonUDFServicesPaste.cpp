// Instances that are pasted as specifications.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "OutError.h"
#include "SynchronizeUDF.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonUDFAliasServices.h"
#include "TrevalonUDFServices.h"
#include "ZORFmIsUdfData.h"
#include "ZORFmManageContribution.h"

HRESULT TrevalonUDFServices::ManageUdfForCCPAS(ZORBaseUnknown* copy, ZORSoftwareConfiguration* configuration,
                                               ZORBaseUnknown* source, ZORBaseUnknown* sourcePath,
                                               ZORBaseUnknown* targetPath, ZORFmIsUdfData*& data,
                                               ZORError** error) {
  Empty(error);
  if (!copy) return ArgumentError();
  const HRESULT named = TrevalonUDFAliasServices::SetUdfNameForCCPAS(source, sourcePath, targetPath, copy);
  // A modeler may keep a transaction for pastes. It is emptied before shapes are built.
  if (Failed(TrevalonGeometryServices::CleanCurrentVGXCCPTransaction())) return E_FAIL;
  // A copy that has no place yet takes over the results of the copies inside with its next update.
  if (!CombiningShapeOf(copy)) return Failed(named) ? E_FAIL : S_FALSE;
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
