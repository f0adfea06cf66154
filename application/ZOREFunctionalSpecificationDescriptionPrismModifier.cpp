#include "Operands.h"
#include "PrismShape.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"

// A modifier has a second result, as what it modifies may add and remove: while it is off it gives both. The
// results keep their operands when the designer chooses another one.
class ZOREFunctionalSpecificationDescriptionPrismModifier
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPrismModifier,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"PrismModifier"}};

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(GetFirstOperand());
    operands.Append(operand::Removed);
    return S_OK;
  }

 protected:
  const char* GetShapeAttribute(const ZORUnicodeString& operand) override {
    if (operand == operand::Removed) return prism::RemovedShape;
    return operand == GetFirstOperand() ? prism::Shape : nullptr;
  }

 private:
  ZORUnicodeString GetFirstOperand() {
    const ZORUnicodeString chosen = ReadOperand(this);
    return chosen == operand::Removed ? operand::Added : chosen;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPrismModifier)
