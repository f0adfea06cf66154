#include "ZORMmrUdfExternalViewAdapter.h"

#include <memory>

#include "ZORAttributeKey.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORSysSimpleHashTable.h"
#include "ZORUdfAttributes.h"

namespace {

using Features = ZORListValZORBaseUnknown_var;

bool RefersOutside(const ZORFeature& feature, ZORFeature::Slot slot, const ZORFeature& whole,
                   const ZORSysSimpleHashTable* visited) {
  bool outside = false;
  feature.ForEachReference(slot, [&](const ZORReference& reference) {
    const ZORFeature& target = reference.Target();
    if (&target == &whole || target.IsInside(whole) || (visited && visited->Locate(&target))) return;
    outside = true;
  });
  return outside;
}

// Adds the inputs of the feature, which is the whole itself or lies inside it.
void AddInputs(ZORFeature& feature, const ZORFeature& whole, const ZORSysSimpleHashTable* visited,
               Features& attributes) {
  for (ZORFeature::Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
    const ZORAttributeDeclaration* const attribute = feature.GetDeclaration(slot);
    if (!attribute || feature.GetQuality(slot) != sp_IN || !RefersOutside(feature, slot, whole, visited))
      continue;
    const ZORISpecAttrKey_var key = ZORISpecAttrKey_var::Adopt(new ZORAttributeKey(&feature, *attribute));
    attributes.Append(ZORBaseUnknown_var::Adopt(new ZORUdfAttributes(ZORISpecAttrAccess_var(&feature), key)));
  }
}

void AddAllInputs(ZORFeature& feature, const ZORFeature& whole, const ZORSysSimpleHashTable* visited,
                  Features& attributes) {
  AddInputs(feature, whole, visited, attributes);
  for (ZORFeature* component : feature.GetComponents()) AddAllInputs(*component, whole, visited, attributes);
}

template <class Add>
Features* Gather(ZORFeature* feature, Add&& add) {
  auto attributes = std::make_unique<Features>();
  if (feature) add(*feature, *attributes);
  return attributes->Size() ? attributes.release() : nullptr;
}

}  // namespace

ZORListValZORBaseUnknown_var* ZORMmrUdfExternalViewAdapter::GetParentsAttributes(int) {
  return Gather(ZORFeature::Behind(this), [](ZORFeature& feature, Features& attributes) {
    AddInputs(feature, feature, nullptr, attributes);
  });
}

ZORListValZORBaseUnknown_var* ZORMmrUdfExternalViewAdapter::GetExternalParentsAttributes(
    ZORSysSimpleHashTable* visited, int) {
  return Gather(ZORFeature::Behind(this), [&](ZORFeature& feature, Features& attributes) {
    AddAllInputs(feature, feature, visited, attributes);
  });
}

class ZORUdfExternalViewExt : public ZORExtension<ZORUdfExternalViewExt, ZORMmrUdfExternalViewAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  bool MayAddFeatures() const override { return false; }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZORUdfExternalViewExt)
