/*
 * Matches operands with the `out` attributes of a modifier, and makes or reports results through
 * that match. OperandsAround says which operands are candidates, and GetOperandOf says which
 * operand an attribute stands for; GetOutShapeAttrKey searches the attributes through it to go the
 * other way. ComputeOperandsToConnect asks for results where the attributes of the candidates are
 * empty, and GetOperandsToConnect lists the operands whose attributes are filled.
 */
#include "ZOREFunctionalSpecificationDescriptionModifier.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "TrevalonCFSServices.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"

namespace {

// Lists the operands that a modifier can have results for: those for which the instance of a template around
// it has results, else those of its body.
ZORListValZORUnicodeString OperandsAround(ZORBaseUnknown* modifier) {
  ZORListValZORUnicodeString operands;
  const auto instance = AncestorOf<ZORIFunctionalSpecificationDescription>(modifier);
  // An instance in another body says nothing about the operands here, so it counts only when the
  // nearest body around both is the same.
  if (instance && AncestorOf<ZORIFunctionalBody>(ZORISpecObject_var(instance)) ==
                      AncestorOf<ZORIFunctionalBody>(modifier)) {
    instance->GetOperandsToConnect(operands);
  }
  // The list is also empty when the instance has no results yet; the body's operands then keep the
  // modifier from being left without candidates.
  if (!operands.Size()) {
    TrevalonCFSServices::GetCFSOperandsName(modifier, ZORICFSInfos::FM_CFSOperandsContext_All, operands);
  }
  return operands;
}

}  // namespace

ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionModifier)

HRESULT ZOREFunctionalSpecificationDescriptionModifier::GetDefaultCFS(ZORUnicodeString& catalog,
                                                                      ZORUnicodeString& type) {
  catalog = "ZORWNTCFS.feat";
  type = "ThinPrtCFS";
  return S_OK;
}

// Stops at the first failure and doesn't take back the results made until then; a later call skips
// each attribute that is valued by that time.
HRESULT ZOREFunctionalSpecificationDescriptionModifier::ComputeOperandsToConnect() {
  const ZORISpecAttrAccess_var access(this);
  for (const ZORUnicodeString& operand : OperandsAround(this)) {
    ZORISpecAttrKey_var key;
    GetOutShapeAttrKey(operand, &key.Receive());
    // Nothing is made for an operand that the type has no attribute for, or that has a result already.
    if (!key || access->IsValued(key)) continue;
    ZORBaseUnknown_var result;
    if (Failed(ZORIFunctionalSpecification_var(this)->AddFunctionalResultToConnect(
            ZORIFunctionalSpecification::ResultType_Solid, &result.Receive(), TRUE, operand))) {
      return E_FAIL;
    }
  }
  return S_OK;
}

// Appends to the caller's list without clearing it. With valued attributes for two operands, of
// which only the first is among those around, just the first is appended.
HRESULT ZOREFunctionalSpecificationDescriptionModifier::GetOperandsToConnect(
    ZORListValZORUnicodeString& operands) {
  const ZORISpecAttrAccess_var access(this);
  const ZORListValZORUnicodeString operandsAround = OperandsAround(this);
  ZORListValZORISpecAttrKey_var keys;
  GetOutShapeAttrKeys(keys);
  for (const ZORISpecAttrKey_var& key : keys) {
    const ZORUnicodeString operand = GetOperandOf(key->GetName());
    // While no operands are known, as outside of bodies, all results count.
    if (access->IsValued(key) && (operandsAround.Locate(operand) || !operandsAround.Size()))
      operands.Append(operand);
  }
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionModifier::GetFunctionalResultToConnect(
    const ZORUnicodeString& operand, ZORBaseUnknown** frtc) {
  if (!frtc) return ArgumentError();
  ZORISpecAttrKey_var key;
  GetOutShapeAttrKey(operand, &key.Receive());
  *frtc = Attribute(ZORISpecAttrAccess_var(this), key).GetFeature().Detach();
  // S_FALSE: there is no place for a result of this operand.
  return key ? S_OK : S_FALSE;
}

// Returns S_OK with a null key when no attribute matches, so callers must test the key and not the
// return value. If several attributes match, the first one wins.
HRESULT ZOREFunctionalSpecificationDescriptionModifier::GetOutShapeAttrKey(const ZORUnicodeString& operand,
                                                                           ZORISpecAttrKey** key) {
  if (!key) return ArgumentError();
  *key = nullptr;
  ZORListValZORISpecAttrKey_var keys;
  GetOutShapeAttrKeys(keys);
  for (ZORISpecAttrKey_var& each : keys) {
    if (GetOperandOf(each->GetName()) != operand) continue;
    *key = each.Detach();
    return S_OK;
  }
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionModifier::IsOutShapeAttrKey(ZORISpecAttrAccess* access,
                                                                          ZORISpecAttrKey* key,
                                                                          ZORBoolean& answer) {
  answer = FALSE;
  if (!access || !key) return ArgumentError();
  answer = access->GetQuality(key) == sp_OUT;
  return S_OK;
}

// An override should map different attributes to different operands: GetOutShapeAttrKey stops at
// the first match and would never reach the second.
ZORUnicodeString ZOREFunctionalSpecificationDescriptionModifier::GetOperandOf(
    const ZORUnicodeString& outAttribute) {
  return outAttribute;
}
