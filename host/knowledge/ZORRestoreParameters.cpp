#include "ZORRestoreParameters.h"

#include "TraceErrorsOf.h"
#include "ZORFeatureContainer.h"
#include "ZORIMfActivityRestore.h"
#include "ZORIParmRestore.h"

namespace {

// Asks the type of the feature first. A feature remembers each interface that it was asked for, and most
// features don't have this one.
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
