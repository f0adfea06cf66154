/*
 * Deletes a feature together with everything below it. Each component goes through Remove of its
 * parent feature, which by default calls the component's own `remove`, so the deletion works down
 * the tree and a feature goes after its components.
 */
#include "ZORSpecLifeCycleObjectExt.h"

#include <ranges>

#include "ZORDocument.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORISpecObject.h"
#include "ZORMbiAttribute.h"
#include "ZORMbiErrorServices.h"

ZOR_REGISTER_BOA(LifeCycleObject, ZORSpecLifeCycleObjectExt)

namespace {

bool IsMainBody(const ZORFeature& feature) {
  static const ZORAttributeName mainBody = ZORInternAttributeName(ZORMbiAttribute_MainBody);
  const ZORFeature* const part = feature.GetFather();
  const ZORFeature::Slot slot = part ? part->FindSlot(mainBody) : ZORFeature::NoSlot;
  bool isMain = false;
  if (slot != ZORFeature::NoSlot)
    part->ForEachReference(slot, [&](const ZORReference& body) { isMain = &body.Target() == &feature; });
  return isMain;
}

bool IsStartup(const ZORFeature& feature) {
  return ZORFeatureCatalog::FindStartup(feature.GetType()) == &feature;
}

}  // namespace

bool ZORSpecLifeCycleObjectExt::MayGo(const ZORFeature& feature) {
  return !ZORDocument::IsRoot(feature) && !IsMainBody(feature) && !IsStartup(feature);
}

// Deletes the components first, from the last one to the first. For each, it calls Remove of this feature.
void ZORSpecLifeCycleObjectExt::remove(int closing) {
  if (!Feature() || Feature()->IsNull()) return;
  // A refusal is silent, as `remove` returns nothing. A nonzero `closing` skips this check, so
  // that roots, main bodies and startups can go too.
  if (!closing && !MayGo(*Feature())) return;
  ZORMbiErrorServices::ForgetFailureOf(Feature());
  const ZORISpecObject_var self(Feature());
  // Handles are gathered before the first removal, since removing components changes the list
  // being walked.
  std::vector<ZORISpecObject_var> components;
  for (ZORFeature* component : Feature()->GetComponents()) components.emplace_back(component);
  for (const ZORISpecObject_var& component : std::views::reverse(components)) {
    // Removing one component may have deleted another one in the list.
    if (component && !component->IsNull()) self->Remove(component, closing);
  }
  Feature()->Delete();
}
