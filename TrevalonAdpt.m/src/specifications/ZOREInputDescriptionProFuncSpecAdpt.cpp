#include "ZOREInputDescriptionProFuncSpecAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "PlaceInPart.h"
#include "ZORFmDesignStatus.h"
#include "ZORIFunctionalSet.h"

HRESULT ZOREInputDescriptionProFuncSpecAdpt::GetFinalInputDescription(
    ZORIInputDescription** description) const {
  if (!description) return ArgumentError();
  *description = nullptr;
  const ZORIFunctionalSet_var set = AncestorOf<ZORIFunctionalSet>(GetImpl());
  unsigned int type = 0;
  if (!set || Failed(set->GetSetType(type))) return E_FAIL;
  // S_FALSE: the specification's own description is shown.
  if (type == ZORFmDesignStatus_GeometricalSet) return S_FALSE;
  const ZORIFunctionalBody_var body = BodyOf(GetImpl());
  if (type != ZORFmDesignStatus_OrderedGeometricalSet || !body) return E_FAIL;
  ZORIInputDescription_var ofBody(body);
  return HandOut(ofBody, description);
}
