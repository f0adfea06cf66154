// User-defined specifications take their place among the others: they get results for what is inside them,
// and contribute to the functional body that they go to.
#include "Ancestors.h"
#include "BodyOf.h"
#include "ForEach.h"
#include "ModifierChains.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "TrevalonBasicServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "TrevalonUDFAliasServices.h"
#include "TrevalonUDFServices.h"
#include "ZORExtension.h"
#include "ZORFmIsUdfData.h"
#include "ZORICFS.h"
#include "ZORIFmFunctionalView.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfInstantiation.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Udfs = TrevalonUDFServices;

HRESULT InitAfterCreation(ZORBaseUnknown* specification, ZORIFmInit::FMUdfFuncSpecType kind) {
  return TrevalonFunctionalSpecificationServices::InitAllFuncSpecAfterUDFCreation(
      specification, kind, TrevalonPrepareFuncBody_Default, nullptr, nullptr);
}

}  // namespace

class ZOREUdfInstantiation : public ZORExtension<ZOREUdfInstantiation, ZORIUdfInstantiation> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUdfInstantiation::MetaObject, {"UdfFunctionalSpecification"}};

  // Tells whether a template can hold the feature. Refuses empty sets, and features that fail by themselves.
  // A feature that only needs a failed one is accepted: instances may give it another input.
  ZORBoolean CanHold(ZORBaseUnknown* feature) override {
    OwnedList<ZORListValZORBaseUnknown_var> inside;
    if (ZORIFunctionalSet_var(feature) && (Failed(ListSpecificationsIn(feature, inside)) || !inside.Size()))
      return FALSE;
    TrevalonBasicServices::UpdateWithoutError(feature, nullptr, TRUE);
    return !ZORMbiErrorServices::HasUpdateError(feature, TRUE);
  }

  HRESULT CompleteTemplate() override {
    return InitAfterCreation(GetImpl(), ZORIFmInit::FMUdfFuncSpecType_Template);
  }

  HRESULT BeginInstance(ZORISpecObject* destination, ZORMbiPositionForInsertion position) override {
    return Udfs::SetUDFDestinationInCache(GetImpl(), destination, position);
  }

  HRESULT CompleteInstance(ZORISpecObject* madeFrom) override {
    ZORBaseUnknown* const instance = GetImpl();
    ZORBaseUnknown_var destination;
    ZORMbiPositionForInsertion position;
    if (Failed(Udfs::CopyUDFDataInCacheFromReferenceToInstance(madeFrom, instance)) ||
        Failed(Udfs::GetUDFDestinationInCache(instance, &destination.Receive(), position)) ||
        Failed(PutAt(destination, position)) || Failed(ShowWhole()) || Failed(LeaveOtherBodies())) {
      return E_FAIL;
    }
    // An older error mustn't pass for the reason why there are no results.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    if (Failed(MakeResults())) return ReturnReason();
    if (Failed(InitAfterCreation(instance, ZORIFmInit::FMUdfFuncSpecType_Instance)) ||
        Failed(ZORIFunctionalSpecification_var(instance)->ManageAllContributions()) ||
        Failed(TrevalonUDFAliasServices::SetUdfName(madeFrom, instance))) {
      return E_FAIL;
    }
    EnterModifierChains(instance, true);
    return Udfs::ResetUDFDataInCache(instance);
  }

 private:
  HRESULT PutAt(const ZORISpecObject_var& destination, ZORMbiPositionForInsertion position) {
    const bool inside = position == ZORMbiPositionForInsertion_Inside;
    const ZORISpecObject_var father = inside ? destination : FatherOf(destination);
    const ZORIFunctionalBody_var plainBody = ZORIFunctionalSet_var(father) ? nullptr : father;
    const HRESULT placed = plainBody ? plainBody->AddFunctionalChild(GetImpl())
                                     : ZORIFmFunctionalView_var(GetImpl())->AddToFunctionalSet(father, TRUE);
    if (Failed(placed) || !BodyOf(GetImpl())) return E_FAIL;  // a father that is no set or body takes nothing
    if (inside) return placed;
    return TrevalonChangePositionBasicServices::ChangePositionInSameFather(
        father, ZORISpecObject_var(GetImpl()), destination, position);
  }

  // Shows the specifications inside that were ghosts when the template was made.
  HRESULT ShowWhole() {
    ZORListValZORBaseUnknown_var inside, hidden, shown, sets;
    TrevalonBasicServices::GetAllComponents(GetImpl(), ZORIFunctionalSpecification::ClassId(), inside, TRUE,
                                            FALSE);
    for (const ZORBaseUnknown_var& each : inside) {
      if (Says(&TrevalonBasicServices::IsGhost, each)) hidden.Append(each);
    }
    if (!hidden.Size()) return S_OK;
    return TrevalonGhostServices::ManageGhostStatus(&hidden, ZORFmGhostActivationPropagation_OnlySelection,
                                                    ZORFmGhostFuncBodyMngt_OneBody, shown, sets);
  }

  // Removes the links of the specifications inside to specifications in other functional bodies, as for
  // copies that go to another body.
  HRESULT LeaveOtherBodies() {
    ZORListValZORBaseUnknown_var inside;
    TrevalonBasicServices::GetAllComponents(GetImpl(), ZORIFmInit::ClassId(), inside, TRUE, FALSE);
    return ForEach(inside, [](ZORBaseUnknown& each) {
      return ZORIFmInit_var(&each)->InitAfterUDFCreation(ZORIFmInit::FMUdfFuncSpecType_Instance);
    });
  }

  // Fails with the reason why there are no results: the last error, if a step has left one, else the failure
  // of a specification inside.
  HRESULT ReturnReason() {
    if (const auto told = ZORLastError::Latest()) return told.PassUp();
    OwnedList<ZORListValZORBaseUnknown_var> inside;
    ListSpecificationsInInstance(GetImpl(), inside);
    for (const ZORBaseUnknown_var& specification : inside) {
      ZORError* error = nullptr;
      TrevalonBasicServices::UpdateWithoutError(specification, &error, TRUE);
      if (error) return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, error);
    }
    return E_FAIL;
  }

  // Makes a result for each operand for which a specification inside has one.
  HRESULT MakeResults() {
    ZORFmIsUdfData data;
    ZORFmIsUdfData* kept = nullptr;
    if (Succeeded(Udfs::GetUDFDataInCache(GetImpl(), kept)) && kept) data.TakeAll(*kept);
    ZORListValZORISpecObject_var frtcs;
    ZORListValZORUnicodeString operands;
    if (Failed(Udfs::SetUDFMngtConfig(GetImpl(), data)) ||
        Failed(Udfs::GetAllUDFFunctionalResultToConnects(GetImpl(), frtcs, &operands))) {
      return E_FAIL;
    }
    data.createdFRTCs.emplace();
    for (const ZORISpecObject_var& frtc : frtcs) data.createdFRTCs->Append(ZORBaseUnknown_WR(frtc));
    data.createdFRTCNames = operands;

    ZORHandle<ZORSoftwareConfiguration> configuration;
    int toStore = 0;
    if (Failed(ZORMfAlgoConfigServices::GetConfiguration(GetImpl(), configuration.Receive(), toStore)))
      return E_FAIL;
    return TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(
        GetImpl(), configuration, data);
  }
};
ZOR_REGISTER_BOA(ZORIUdfInstantiation, ZOREUdfInstantiation)
