/*
 * Reads what templates and sets of templates hold from their list attributes, through one shared
 * helper. Templates get the host base under both of its interfaces, and their parameters are
 * filtered out; sets list their templates unfiltered.
 */
#include "ZOREUdfFeatureAdpt.h"

#include "ZORExtension.h"
#include "ZORIKeshParm.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORIUdfFeatureSet.h"
#include "ZORMbiAttribute.h"

namespace {

// Gives an empty list instead of null when the access, the key or the list is missing, so callers
// use the result unchecked.
ZORListValZORBaseUnknown_var* ListHeld(ZORBaseUnknown* feature, const char* attribute) {
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  ZORListValZORBaseUnknown_var* heldFeatures = nullptr;
  if (access) access->GetAttrKey(attribute, key.Receive());
  if (key) access->GetListSpecObject(key, nullptr, heldFeatures);
  return heldFeatures ? heldFeatures : new ZORListValZORBaseUnknown_var;
}

}  // namespace

HRESULT ZOREUdfFeatureAdpt::GetComponents(ZORListValZORBaseUnknown_var*& components) {
  components = ListHeld(this, ZORMbiAttribute_Components);
  // Runs backwards because a removal moves later entries down: with parameters at 2 and 3, a
  // forward run would remove 2 and then miss the other, now at 2.
  for (int position = components->Size(); position >= 1; --position) {
    if (ZORIKeshParm_var((*components)[position])) components->RemovePosition(position);
  }
  return S_OK;
}

class ZORUdfTemplateExt : public ZORExtension<ZORUdfTemplateExt, ZOREUdfFeatureAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"UdfTemplate"}};
};
ZOR_REGISTER_BOA(ZORIUdfFeature, ZORUdfTemplateExt)
ZOR_REGISTER_BOA(ZORIUdfFeatureInstancePrivate, ZORUdfTemplateExt)

class ZORUdfFeatureSetExt : public ZORExtension<ZORUdfFeatureSetExt, ZORIUdfFeatureSet> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"UdfFeatureSet"}};

  HRESULT GetListOfUserFeatures(ZORListValZORBaseUnknown_var*& features) override {
    features = ListHeld(this, "Templates");
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIUdfFeatureSet, ZORUdfFeatureSetExt)
