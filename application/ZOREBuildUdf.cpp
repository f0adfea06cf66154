// Builds user-defined specifications. The specifications inside are up to date by then, and the results take
// over their shapes.
#include "OwnedList.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZOREBuildFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORFmIsUdfData.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"

class ZOREBuildUdf : public ZORExtension<ZOREBuildUdf, ZOREBuildFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"UdfFunctionalSpecification"}};

 private:
  // Passes on the status of SynchronizeFRTCs, and hands out its error only if that is an update
  // error.
  HRESULT InternalBuild(const ZORMbiBuildType&, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var**) override {
    // Set first, so that the early return for a ghost doesn't leave the caller with an undefined
    // pointer.
    error = nullptr;
    // A ghost isn't built, so failures inside it don't count.
    if (Says(&TrevalonBasicServices::IsGhost, GetImpl())) {
      // Errors from before the specification became a ghost may still be on the ones inside, so
      // they are reset before success is returned.
      ForgetFailuresInside();
      return S_OK;
    }
    ZORFmIsUdfData data;
    data.withInternalCFE = TRUE;
    ZORError* raised = nullptr;
    const HRESULT taken =
        TrevalonSynchronizableFuncSpecServices::SynchronizeFRTCs(GetImpl(), configuration, data, &raised);
    // The cast gives null for an error of another class. The caller can't get such an error
    // through `error`, so it is flushed here, and only the returned status tells of it.
    error = raised ? ZORMbiErrorServices::CastToZORMfErrUpdate(raised) : nullptr;
    if (raised && !error) raised->Flush();
    return taken;
  }

  // Resets the update error of each specification that ListSpecificationsInInstance finds in this
  // instance.
  void ForgetFailuresInside() {
    OwnedList<ZORListValZORBaseUnknown_var> inside;
    ListSpecificationsInInstance(GetImpl(), inside);
    for (const ZORBaseUnknown_var& each : inside) ZORMbiErrorServices::RazUpdateError(each);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildUdf)
