/*
 * Plays an elementary specification that connects one result to one operand. Neither is stored
 * here: both are asked from the elementary services at each call, so the answers follow the
 * feature.
 */
#include "TrevalonEFSInternalServices.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

// An elementary specification feeds its one operand with its one result.
class ZOREFunctionalSpecificationDescriptionTestElementary
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestElementary,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestElementary"}};
  using Services = TrevalonEFSInternalServices;

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(GetOperand());
    return S_OK;
  }
  // A foreign operand is refused with a null result, since `frtc` is cleared before the check. On
  // success Detach() hands the reference to the caller.
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    *frtc = nullptr;
    if (operand != GetOperand()) return E_FAIL;
    ZORISpecObject_var result;
    Services::GetElementaryFuncSpecFRTC(this, &result.Receive());
    *frtc = result.Detach();
    return S_OK;
  }
  // The attribute that holds the result is the one shape given out.
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = key->GetName() == "_FRTC";
    return S_OK;
  }

 private:
  // Used for the list of operands and for the check of a single one, so both agree on the name.
  ZORUnicodeString GetOperand() {
    ZORUnicodeString operand;
    Services::GetElementaryFuncSpecOperandName(this, operand);
    return operand;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestElementary)
