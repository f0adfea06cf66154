#include "KeyNamed.h"
#include "ZOREFmInputHandleAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecAttrAccess.h"

// The edges that a chamfer cuts, and how far.
class ZOREFmInputHandleChamfer : public ZORExtension<ZOREFmInputHandleChamfer, ZOREFmInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInputHandle::MetaObject, {"ChamferInput"}};

  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) const override {
    return AddSpecAttrKey(ZORISpecAttrAccess_var(GetImpl()), "Width", keys);
  }
  HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                           ZORListValZORISpecAttrKey_var& keys) const override {
    return AddSpecAttrKey(ZORISpecAttrAccess_var(GetImpl()), "Edges", keys, &features);
  }
};
ZOR_REGISTER_BOA(ZORIFmInputHandle, ZOREFmInputHandleChamfer)
