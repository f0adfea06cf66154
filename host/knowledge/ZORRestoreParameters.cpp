#include "ZORRestoreParameters.h"

#include "TraceErrorsOf.h"
#include "ZORFeatureContainer.h"
#include "ZORIMfActivityRestore.h"
#include "ZORIParmRestore.h"

namespace {

// Returns the interface of the feature, or null when the feature's type doesn't have it. Looks at the type
// first, because each feature that is asked remembers the answer, and most don't have the interface.
template <class Interface>
ZORHandle<Interface> AskIfServed(ZORFeature* feature) {
  return feature->GetMetaObject()->FindEntry(Interface::ClassId()) ? ZORHandle<Interface>(feature) : nullptr;
}

}  // namespace

void ZORRestoreParameters(const ZORFeatureContainer& container) {
  for (ZORFeature* const feature : container.GetFeatures()) {
    TraceErrorsOf([&] {
      if (const auto parameters = AskIfServed<ZORIParmRestore>(feature)) parameters->Restore();
    });
    TraceErrorsOf([&] { ZORRestoreActivity(*feature); });
  }
}

void ZORRestoreActivity(ZORFeature& feature) {
  if (const auto activity = AskIfServed<ZORIMfActivityRestore>(&feature))
    activity->RestoreActivitySubscription();
}
