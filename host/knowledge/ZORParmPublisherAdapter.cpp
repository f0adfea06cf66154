#include "ZORParmPublisherAdapter.h"

#include "ZORFeature.h"
#include "ZORIDescendants.h"
#include "ZORIKeshParameterSet.h"
#include "ZORIKeshParm.h"
#include "ZORIKeshRelation.h"
#include "ZORIKeshRelationSet.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"

namespace {

bool IsOfTheUser(ZORISpecObject* child) {
  return ZORIKeshParm_var(child) || ZORIKeshRelation_var(child) || ZORIKeshParameterSet_var(child) ||
         ZORIKeshRelationSet_var(child);
}

}  // namespace

void ZORParmPublisherAdapter::Append(const ZORISpecObject_var& child) {
  if (IsNull() || !IsOfTheUser(child)) return;
  const auto key = ZORISpecAttrKey_var::Adopt(CompAttrKey(TRUE));
  if (key) ZORISpecAttrAccess_var(Feature())->SetSpecObject(key, child);
}

void ZORParmPublisherAdapter::RemoveChild(const ZORISpecObject_var& child) {
  const ZORISpecAttrKey_var key = CompAttrKey();
  if (key) ZORISpecAttrAccess_var(Feature())->RemoveSpecObject(key, child);
}

// Publishes all children of the feature, so that a walk through them comes to their parameters.
void ZORParmPublisherAdapter::GetDirectChildren(const char* interfaceName,
                                                ZORListValZORISpecObject_var& children) {
  if (const ZORIDescendants_var descendants(Feature()); descendants)
    descendants->GetDirectChildren(interfaceName, children);
}

int ZORParmPublisherAdapter::AllowUserAppend() const { return 1; }

ZORISpecAttrKey* ZORParmPublisherAdapter::CompAttrKey(ZORBoolean create) const {
  const ZORISpecAttrAccess_var access(IsNull() ? nullptr : Feature());
  ZORISpecAttrKey* key = nullptr;
  if (!access || access->GetAttrKey(ZORMbiAttribute_Components, key) == S_OK || !create) return key;
  ZORISpecAttribute_var added;
  ZORISpecObject_var(Feature())->AddAttribute(ZORMbiAttribute_Components, tk_list, tk_component, sp_NEUTRAL,
                                              added.Receive());
  access->GetAttrKey(ZORMbiAttribute_Components, key);
  return key;
}

ZORISpecAttrKey_var ZORParmPublisherAdapter::CompAttrKey() {
  return ZORISpecAttrKey_var::Adopt(CompAttrKey(FALSE));
}

// The publisher of each feature for whose type no library has registered one.
class ZORParmPublisherExt : public ZORExtension<ZORParmPublisherExt, ZORParmPublisherAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};
};

ZOR_REGISTER_BOA(ZORIParmPublisher, ZORParmPublisherExt)
