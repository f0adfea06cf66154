#include "ZOREFmInputHandleAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORParmDictionary.h"

// The input of a chamfer: the edges that it cuts, and how far.
class ZOREFmInputHandleChamfer : public ZORExtension<ZOREFmInputHandleChamfer, ZOREFmInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInputHandle::MetaObject, {"ChamferInput"}};

  // Lists the attributes that designers can set, also those of derived types, so that imports take over their
  // values. Attributes that hold lists or features are left out.
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) const override {
    const ZORISpecAttrAccess_var access(GetImpl());
    ZORListValZORISpecAttrKey_var all;
    if (!access || Failed(access->ListAttrKeys(all))) return E_FAIL;
    for (const ZORISpecAttrKey_var& key : all) {
      if (key->GetQuality() == sp_IN && IsPlain(*key) && !IsOfTheLibrary(*key)) keys.Append(key);
    }
    return S_OK;
  }
  HRESULT GetBrepsAttrKeys(ZORListValZORBaseUnknown_var& features,
                           ZORListValZORISpecAttrKey_var& keys) const override {
    return AddSpecAttrKey(ZORISpecAttrAccess_var(GetImpl()), "Edges", keys, &features);
  }

 private:
  static bool IsPlain(const ZORISpecAttrKey& key) {
    ZORIType_var type;
    return ZORParmDictionary::GetBasicType(key.GetType(), type.Receive()) == S_OK;
  }
  static bool IsOfTheLibrary(const ZORISpecAttrKey& key) { return key.GetName().GetText().starts_with('_'); }
};
ZOR_REGISTER_BOA(ZORIFmInputHandle, ZOREFmInputHandleChamfer)
