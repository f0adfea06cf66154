#include "ZOREMbiInternalMngtFmAdpt.h"

#include "ArgumentError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

HRESULT ZOREMbiInternalMngtFmAdpt::IsAnElementType(ZORMbiElementType type, ZORBoolean& is,
                                                   ZORUnicodeString* text) const {
  is = FALSE;
  return TrevalonInternalServices::IsAnElementType(GetImpl(), type, is, text);
}

HRESULT ZOREMbiInternalMngtFmAdpt::IsAFeatureWithInternalStatus(ZORBoolean& is) const {
  is = ZORIFunctionalSpecification_var(GetImpl()) || ZORIElementaryFunctionalSpecification_var(GetImpl());
  return S_OK;
}

HRESULT ZOREMbiInternalMngtFmAdpt::GetInternalStatusAttrKey(ZORISpecAttrKey** key) const {
  if (!key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(GetImpl());
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var found(TrevalonKeysServices::GetKey_FuncElem_InternalStatus(access));
  return HandOut(found, key);
}

HRESULT ZOREMbiInternalMngtFmAdpt::GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) const {
  if (!feature) return ArgumentError();
  *feature = nullptr;
  if (ZORIElementaryFunctionalSpecification_var(GetImpl())) {
    return TrevalonInternalServices::GetFeatureWithConfigAttribute(GetImpl(), feature);
  }
  ZORBaseUnknown_var own = GetImpl();
  return HandOut(own, feature);
}

HRESULT ZOREMbiInternalMngtFmAdpt::IsAProfilElement(ZORBaseUnknown* feature, ZORBoolean& is) const {
  is = FALSE;
  return feature ? TrevalonBasicServices::IsAProfilElement(feature, is) : ArgumentError();
}

HRESULT ZOREMbiInternalMngtFmAdpt::IsAnApplicativePrivateTool(ZORBaseUnknown* object, ZORBoolean& is) const {
  is = FALSE;
  // The private tools of this library are the elements of combining shapes.
  return object ? TrevalonCFEInternalServices::IsACFE(object, is, ZORFmResultType_Any) : ArgumentError();
}

HRESULT ZOREMbiInternalMngtFmAdpt::GetToolTypeAggregator(ZORMbiToolType& type) const {
  type = ZORMbiToolType_None;
  return TrevalonInternalServices::GetToolTypeAggregator(GetImpl(), type);
}
