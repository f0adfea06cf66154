#include "TrevalonParameterBasicServices.h"

#include <algorithm>

#include "Answers.h"
#include "ArgumentError.h"
#include "ZORIGeometricalElement.h"
#include "ZORIKeshParameterSet.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshRelation.h"
#include "ZORIKeshRelationSet.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORKeySetMechMod.h"

HRESULT TrevalonParameterBasicServices::IsAOrviParameterForEdition(ZORBaseUnknown* object,
                                                                   ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  const ZORISpecObject_var feature(object);
  answer = feature && feature->IsSubTypeOf("MFparameter") ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonParameterBasicServices::GetOrviParameterPointedAttrKey(ZORBaseUnknown* parameter,
                                                                       ZORISpecAttrKey** key,
                                                                       ZORISpecAttrAccess** access) {
  if (!parameter || !key || !access) return ArgumentError();
  *key = nullptr;
  *access = nullptr;
  ZORBoolean isPointing = FALSE;
  if (Failed(IsAOrviParameterForEdition(parameter, isPointing))) return E_FAIL;
  if (!isPointing) return S_FALSE;
  const ZORISpecAttrAccess_var own(parameter);
  if (!own) return E_FAIL;
  ZORISpecAttrKey_var pointedKey;
  ZORISpecObject_var owner;
  own->GetValuatingAttribute(ZORKeySetMechMod::GetKeyMFparameterMAvalue_any(own), pointedKey.Receive(),
                             owner.Receive());
  ZORISpecAttrAccess_var found(owner);
  if (!pointedKey || !found) return E_FAIL;
  *key = pointedKey.Detach();
  return HandOut(found, access);
}

HRESULT TrevalonParameterBasicServices::IsAParameter(ZORBaseUnknown* object, ZORBoolean& isParameter,
                                                     ZORBoolean& isNewLiteral) {
  isParameter = FALSE;
  isNewLiteral = FALSE;
  if (!object) return ArgumentError();
  if (const ZORISpecObject_var feature(object); feature) {
    isParameter = feature->IsSubTypeOf("MFparameter");
    // Geometry is no parameter, whatever other interfaces it has.
    if (isParameter || ZORIGeometricalElement_var(object)) return S_OK;
  }
  if (!ZORIKeshParm_var(object)) return S_OK;
  isParameter = TRUE;
  isNewLiteral = ZORKesh_IsNewLitt(object) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonParameterBasicServices::IsAKeshObject(ZORBaseUnknown* object, ZORBoolean& isKeshObject) {
  if (!object) return ArgumentError();
  ZORBoolean isParameter = FALSE;
  ZORBoolean isNewLiteral = FALSE;
  if (AnswersAny<ZORIKeshRelationSet, ZORIKeshRelation, ZORIKeshParameterSet>(object) ||
      (Succeeded(IsAParameter(object, isParameter, isNewLiteral)) && isParameter)) {
    isKeshObject = TRUE;
  }
  return S_OK;
}

HRESULT TrevalonParameterBasicServices::IsNewLiteralAttribute(ZORISpecAttrAccess* access,
                                                              ZORISpecAttrKey* key, ZORBoolean& isLiteral) {
  isLiteral = FALSE;
  if (!access || !key) return ArgumentError();
  constexpr TCKind literals[] = {tk_double, tk_boolean, tk_string, tk_integer};
  isLiteral = std::ranges::count(literals, key->GetType()) > 0;
  return S_OK;
}
