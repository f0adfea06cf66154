#include "Ancestors.h"
#include "Operands.h"
#include "PrismShape.h"
#include "TrevalonCFSServices.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORIFunctionalSpecification.h"

// A modifier has a result for each operand that what it modifies may have: while it is off it gives them all.
// Each result keeps its operand when the designer chooses another one.
class ZOREFunctionalSpecificationDescriptionPrismModifier
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPrismModifier,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"PrismModifier"}};

  // Not all bodies drill, so the result for it is made where one does.
  HRESULT ComputeOperandsToConnect() override {
    if (HasResult(operand::Drilled) || !Drills()) return S_OK;
    ZORBaseUnknown_var result;
    return ZORIFunctionalSpecification_var(this)->AddFunctionalResultToConnect(
        ZORIFunctionalSpecification::ResultType_Solid, &result.Receive(), TRUE, operand::Drilled);
  }

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(GetFirstOperand());
    operands.Append(operand::Removed);
    if (HasResult(operand::Drilled) && Drills()) operands.Append(operand::Drilled);
    return S_OK;
  }

 protected:
  const char* GetShapeAttribute(const ZORUnicodeString& operand) override {
    if (operand == operand::Removed) return prism::RemovedShape;
    if (operand == operand::Drilled) return prism::DrilledShape;
    return operand == GetFirstOperand() ? prism::Shape : nullptr;
  }

 private:
  ZORUnicodeString GetFirstOperand() {
    const ZORUnicodeString chosen = ReadOperand(this);
    return chosen == operand::Removed || chosen == operand::Drilled ? operand::Added : chosen;
  }

  bool HasResult(const char* operand) {
    ZORBaseUnknown_var result;
    return GetFunctionalResultToConnect(operand, &result.Receive()) == S_OK && result;
  }

  // A body that doesn't know what was chosen says so itself. An instance of a template does what it did when
  // it was made.
  bool Drills() {
    if (ReadOperand(this) == operand::Drilled) return true;
    ZORListValZORUnicodeString known;
    const auto instance = AncestorOf<ZORIFunctionalSpecificationDescription>(this);
    if (instance) instance->GetOperandsToConnect(known);
    if (!known.Size()) {
      TrevalonCFSServices::GetCFSOperandsName(this, ZORICFSInfos::FM_CFSOperandsContext_All, known);
    }
    return known.Locate(operand::Drilled);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPrismModifier)
