#include "ZORRestoreParameters.h"

#include "TraceErrorsOf.h"
#include "ZORFeatureContainer.h"
#include "ZORIMfActivityRestore.h"
#include "ZORIParmRestore.h"

namespace {

// Gives the interface of the feature if its type has it, else null. Most features don't have it. These aren't
// asked, as each would have to remember the answer.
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
