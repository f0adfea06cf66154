// Keeps the contextual mode of a feature, which tells whether a command made the feature on the fly. Most
// features are ordinary (mode 0), and have no attribute for the mode.
#include "KeyNamed.h"
#include "ZORExtension.h"
#include "ZORIMmiContextualManager.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"

class ZORContextualManagerExt : public ZORExtension<ZORContextualManagerExt, ZORIMmiContextualManager> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  HRESULT GetContextualMode(int& mode) override {
    const ZORISpecAttrAccess_var access(this);
    const ZORISpecAttrKey_var key = Key();
    mode = key ? access->GetInteger(key) : 0;
    return S_OK;
  }
  HRESULT SetContextualMode(int mode) override {
    if (!Key()) {
      ZORHandle<ZORISpecAttribute> made;
      ZORISpecObject_var(this)->AddAttribute(Attribute, tk_integer, sp_NEUTRAL, made.Receive());
    }
    const ZORISpecAttrKey_var key = Key();
    return key ? ZORISpecAttrAccess_var(this)->SetInteger(key, mode) : E_FAIL;
  }

 private:
  static constexpr const char* Attribute = "_ContextualMode";

  ZORISpecAttrKey_var Key() { return KeyNamed(ZORISpecAttrAccess_var(this), Attribute); }
};
ZOR_REGISTER_BOA(ZORIMmiContextualManager, ZORContextualManagerExt)
