/*
 * Collects the attributes by which a feature, alone or with its components, takes input from
 * outside itself. Both queries go through GatherAttributes, which lets a callback fill a list for
 * the feature behind the adapter. The callbacks walk the attribute slots and store an access and a
 * key for each match, from which the target can be read later.
 */
#include "ZORMmrUdfExternalViewAdapter.h"

#include <memory>

#include "ZORAttributeKey.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORSysSimpleHashTable.h"
#include "ZORUdfAttributes.h"

namespace {

using Features = ZORListValZORBaseUnknown_var;

// One target outside is enough: a list that refers to a component of `top` and to a foreign
// feature gives true. An attribute without references gives false.
bool RefersOutside(const ZORFeature& feature, ZORFeature::Slot slot, const ZORFeature& top,
                   const ZORSysSimpleHashTable* visitedFeatures) {
  bool hasTargetOutside = false;
  feature.ForEachReference(slot, [&](const ZORReference& reference) {
    const ZORFeature& target = reference.Target();
    if (&target == &top || target.IsInside(top) || (visitedFeatures && visitedFeatures->Locate(&target)))
      return;
    hasTargetOutside = true;
  });
  return hasTargetOutside;
}

// Adds those attributes of the feature that have the quality sp_IN and refer to something outside `top`.
// Visited features don't count as outside. The feature is `top` itself, or lies inside it.
void AddInputs(ZORFeature& feature, const ZORFeature& top, const ZORSysSimpleHashTable* visitedFeatures,
               Features& attributes) {
  for (ZORFeature::Slot slot = 0; slot < feature.GetSlotCount(); ++slot) {
    const ZORAttributeDeclaration* const attribute = feature.GetDeclaration(slot);
    if (!attribute || feature.GetQuality(slot) != sp_IN ||
        !RefersOutside(feature, slot, top, visitedFeatures))
      continue;
    const ZORISpecAttrKey_var key = ZORISpecAttrKey_var::Adopt(new ZORAttributeKey(&feature, *attribute));
    attributes.Append(ZORBaseUnknown_var::Adopt(new ZORUdfAttributes(ZORISpecAttrAccess_var(&feature), key)));
  }
}

// `top` stays the same through the recursion, so a link between two components of it is no input.
void AddAllInputs(ZORFeature& feature, const ZORFeature& top, const ZORSysSimpleHashTable* visitedFeatures,
                  Features& attributes) {
  AddInputs(feature, top, visitedFeatures, attributes);
  for (ZORFeature* component : feature.GetComponents())
    AddAllInputs(*component, top, visitedFeatures, attributes);
}

// Gives null instead of an empty list, also when there is no feature. Otherwise the caller must
// delete the list.
template <class Add>
Features* GatherAttributes(ZORFeature* feature, Add&& add) {
  auto attributes = std::make_unique<Features>();
  if (feature) add(*feature, *attributes);
  return attributes->Size() ? attributes.release() : nullptr;
}

}  // namespace

ZORListValZORBaseUnknown_var* ZORMmrUdfExternalViewAdapter::GetParentsAttributes(int) {
  return GatherAttributes(ZORFeature::Behind(this), [](ZORFeature& feature, Features& attributes) {
    AddInputs(feature, feature, nullptr, attributes);
  });
}

// `visited` may be null; then only what lies in the feature's own tree counts as inside.
ZORListValZORBaseUnknown_var* ZORMmrUdfExternalViewAdapter::GetExternalParentsAttributes(
    ZORSysSimpleHashTable* visited, int) {
  return GatherAttributes(ZORFeature::Behind(this), [&](ZORFeature& feature, Features& attributes) {
    AddAllInputs(feature, feature, visited, attributes);
  });
}

class ZORUdfExternalViewExt : public ZORExtension<ZORUdfExternalViewExt, ZORMmrUdfExternalViewAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"MechanicalFeature"}};

  // If all selected features answer false and ComputeNecessaryFeatures has added nothing,
  // CompleteSelection skips the calls of AddNecessaryFeatures.
  bool MayAddFeatures() const override { return false; }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZORUdfExternalViewExt)
