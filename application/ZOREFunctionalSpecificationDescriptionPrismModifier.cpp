#include "Attribute.h"
#include "Operands.h"
#include "PrismShape.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "ZOREFunctionalSpecificationDescriptionModifier.h"

// A prism modifier adds, removes or drills, as its designer chooses.
class ZOREFunctionalSpecificationDescriptionPrismModifier
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPrismModifier,
                          ZOREFunctionalSpecificationDescriptionModifier> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"PrismModifier"}};

  // In documents of an earlier version, a drilled result first moves to its own attribute.
  HRESULT ComputeOperandsToConnect() override {
    return Failed(MakeRoomInShape())
               ? E_FAIL
               : ZOREFunctionalSpecificationDescriptionModifier::ComputeOperandsToConnect();
  }
  // Also tells the chosen operand when the body doesn't know it: then the body refuses the modifier.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    const HRESULT told = ZOREFunctionalSpecificationDescriptionModifier::GetOperandsToConnect(operands);
    const ZORUnicodeString chosen = ReadOperand(this);
    if (!operands.Locate(chosen)) operands.Append(chosen);
    return told;
  }
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), prism::Height));
    return S_OK;
  }

 protected:
  ZORUnicodeString GetOperandOf(const ZORUnicodeString& outAttribute) override {
    if (outAttribute == prism::RemovedShape) return operand::Removed;
    if (outAttribute == prism::DrilledShape) return operand::Drilled;
    // "Shape" holds the added result, or the result for a chosen operand that has no attribute of its own. In
    // documents of an earlier version, a drilled result may still lie there.
    const ZORUnicodeString chosen = ReadOperand(this);
    const bool hasOwnPlace =
        chosen == operand::Removed ||
        (chosen == operand::Drilled && (Holds(prism::DrilledShape) || !Holds(prism::Shape)));
    return hasOwnPlace ? operand::Added : chosen;
  }

 private:
  // Moves a drilled result from "Shape" to "DrilledShape". Documents of an earlier version have it in
  // "Shape", where the added result belongs.
  HRESULT MakeRoomInShape() {
    using Contributions = TrevalonContributionServices;
    ZORISpecObject_var drilling;
    if (!Holds(prism::DrilledShape))
      Contributions::GetContribution(this, operand::Drilled, &drilling.Receive());
    if (!drilling) return S_OK;
    const HRESULT removed = Contributions::RemoveContribution(this, operand::Drilled, TRUE);
    return Failed(removed) ? removed
                           : TrevalonFRTCServices::SwapFRTCAndBRepSupport(
                                 this, prism::Shape, prism::DrilledShape, nullptr, nullptr, nullptr);
  }

  bool Holds(const char* attribute) { return Attribute(this, attribute).IsValued(); }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPrismModifier)
