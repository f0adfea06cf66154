// Tells who owns a functional sub result and which operand it shows, and adapts it after the update of its
// functional body or specification.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "PointingLinks.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonKeysServices.h"
#include "ZORExtension.h"
#include "ZORFmFuncSubResultBehavior.h"
#include "ZORFmManageFuncResultMode.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"

class ZOREFunctionalSubResult : public ZORExtension<ZOREFunctionalSubResult, ZORIFunctionalSubResult> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSubResult::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};

  HRESULT GetSubResultCFS(ZORICFS** cfs) override {
    if (!cfs) return ArgumentError();
    *cfs = nullptr;
    ZORBaseUnknown_var owner;
    const HRESULT found = GetSubResultOwner(&owner.Receive());
    if (found != S_OK) return found;
    // The owner is a combining shape, or a specification that contributes to one.
    ZORICFS_var itself(owner);
    return itself ? HandOut(itself, cfs) : TrevalonCFSServices::GetCFS(owner, cfs, "");
  }

  // Several features may point at a sub result, for example those that use it as an input. Its owner is the
  // feature that has the sub result in its list of sub results.
  HRESULT GetSubResultOwner(ZORBaseUnknown** owner) override {
    if (!owner) return ArgumentError();
    *owner = nullptr;
    const ZORISpecObject_var feature(this);
    PointingLinks links;
    if (!feature || Failed(links.Read(*feature))) return E_FAIL;
    ZORBaseUnknown_var found;
    for (const PointingLink& link : links) {
      if (!(link.key->GetName() == "_ListOfFunctionalSubResult")) continue;
      if (found) return E_FAIL;
      found = link.access;
    }
    return HandOut(found, owner);
  }

  HRESULT GetSubResultOperandName(ZORUnicodeString& name) override {
    name = "";
    const ZORISpecAttrAccess_var access(this);
    if (!access) return E_FAIL;
    name = access->GetString(TrevalonKeysServices::GetKey_FunctionalSubResult_OperandName(access));
    return S_OK;
  }

  HRESULT GetSubResultVisibleFeature(ZORBaseUnknown** feature) override {
    if (!feature) return ArgumentError();
    *feature = nullptr;
    ZORBaseUnknown_var owner;
    if (Failed(GetSubResultOwner(&owner.Receive())) || !owner) return E_FAIL;
    return Succeeded(TrevalonBasicServices::GetVisibleFeature(owner, feature)) && *feature ? S_OK : E_FAIL;
  }

  HRESULT ManageSubResult(unsigned int mode) override {
    using Results = TrevalonFunctionalResultInternalServices;
    if (!HasFlags(mode, ZORFmManageFuncResultMode_InFuncBodyUpdate)) return S_FALSE;
    unsigned int behavior = 0;
    if (Failed(Results::GetFuncSubResultBehavior(this, behavior, nullptr))) return E_FAIL;
    const HRESULT linked = Results::OptimizeLinkToBucketOrFRTC(this, behavior);
    const HRESULT updated = UpdateIfForced(behavior);
    return Failed(linked) ? E_FAIL : updated;
  }

 private:
  // Updates the sub result if its owner demands that. One that is up to date is left alone, and so is the
  // tool around it: else whatever needs this tool would be updated again each time.
  HRESULT UpdateIfForced(unsigned int behavior) {
    using Basic = TrevalonBasicServices;
    if (!HasFlags(behavior, ZORFmFuncSubResultBehavior_ForceAutoUpdate)) return S_FALSE;
    if (Says(&Basic::IsUpToDate, this)) return S_OK;
    if (Failed(Basic::UpdateWithoutError(this, nullptr, TRUE))) return E_FAIL;
    const ZORISpecObject_var tool = FatherOf(this);
    if (!HasFlags(behavior, ZORFmFuncSubResultBehavior_ForceToolAggregatorUpdate) ||
        !Says(&Basic::IsASolidBody, tool)) {
      return S_OK;
    }
    return Failed(Basic::SwapNotUpToDate(tool)) ? E_FAIL : Basic::UpdateWithoutError(tool, nullptr, TRUE);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSubResult, ZOREFunctionalSubResult)
