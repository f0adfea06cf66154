#include "ZOREInputDescriptionFuncSpecAdpt.h"

#include "OwnedList.h"
#include "ZORIFunctionalSpecificationDescription.h"

HRESULT ZOREInputDescriptionFuncSpecAdpt::GetListOfDimensioningFeatures(
    ZORListValZORBaseUnknown_var& features) {
  const ZORIFunctionalSpecificationDescription_var description(GetImpl());
  if (!description) return E_FAIL;
  OwnedList<ZORListValZORBaseUnknown_var> told;
  const HRESULT code = description->GetListOfDimensioningFeatures(&told.Receive(), "MfDefault3DView");
  features.Append(*told);
  return code;
}
