#include "ZORRestoreParameters.h"

#include "TraceErrorsOf.h"
#include "ZORFeatureContainer.h"
#include "ZORIMfActivityRestore.h"
#include "ZORIParmRestore.h"

namespace {

// Asked of the type first: the many features that don't answer stay as small as they are.
template <class Interface>
ZORHandle<Interface> Ask(ZORFeature* feature) {
  return feature->GetMetaObject()->FindEntry(Interface::ClassId()) ? ZORHandle<Interface>(feature) : nullptr;
}

}  // namespace

void ZORRestoreParameters(const ZORFeatureContainer& container) {
  for (ZORFeature* const feature : container.GetFeatures()) {
    TraceErrorsOf([&] {
      if (const auto parameters = Ask<ZORIParmRestore>(feature)) parameters->Restore();
    });
    TraceErrorsOf([&] { ZORRestoreActivity(*feature); });
  }
}

void ZORRestoreActivity(ZORFeature& feature) {
  if (const auto activity = Ask<ZORIMfActivityRestore>(&feature)) activity->RestoreActivitySubscription();
}
