#include "ZOREUpdateErrorDressupFuncSpecAdpt.h"

#include "OwnedList.h"
#include "TrevalonEFSInternalServices.h"
#include "ZORISpecObject.h"

HRESULT ZOREUpdateErrorDressupFuncSpecAdpt::GetAllImpactedFeaturesForRepGestion(
    ZORListValZORISpecObject_var& features) const {
  if (Failed(ZOREUpdateErrorFuncSpecAdpt::GetAllImpactedFeaturesForRepGestion(features))) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> elementary;
  TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(GetImpl(), elementary.Receive());
  for (const ZORISpecObject_var each : elementary) {
    if (each && !features.Locate(each)) features.Append(each);
  }
  return S_OK;
}
