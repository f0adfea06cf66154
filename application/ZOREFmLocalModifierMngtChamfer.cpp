#include "ZOREFmLocalModifierMngtFuncSpecAdpt.h"

// No modifier can take the place of a chamfer alone, as chamfers start from the solid that modifiers change.
class ZOREFmLocalModifierMngtChamfer
    : public ZORExtension<ZOREFmLocalModifierMngtChamfer, ZOREFmLocalModifierMngtFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifierMngt::MetaObject, {"ChamferSpecification"}};

  HRESULT IsLocallyModifiable(ZORIFmLocalModifier*, ZORBoolean& modifiable, ZORError*& error) override {
    error = nullptr;
    modifiable = FALSE;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmLocalModifierMngt, ZOREFmLocalModifierMngtChamfer)
