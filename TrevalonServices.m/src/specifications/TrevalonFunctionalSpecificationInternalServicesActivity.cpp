// Most specifications follow their activity parameter: whoever sets the parameter switches the specification
// on or off.
#include "ArgumentError.h"
#include "Attribute.h"
#include "HostFrame.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonKeysServices.h"
#include "ZORFmSwapActivityMngtMode.h"
#include "ZORIActivateInternal.h"
#include "ZORIFmInit.h"
#include "ZORIKeshParm.h"
#include "ZORIMechanicalActivity.h"
#include "ZORIParmEvents.h"
#include "ZORISpecEvents.h"
#include "ZORIValue.h"

namespace {

// The attribute that holds the activity; empty when the specification has none.
Attribute ActivityOf(ZORBaseUnknown* specification) {
  const ZORISpecAttrAccess_var access(specification);
  ZORISpecAttrKey* const key = access ? TrevalonKeysServices::GetKey_FuncSpec_Activity(access) : nullptr;
  return key && access->HasAttribute(key) ? Attribute(access, key) : Attribute();
}

// The parameter that shows the attribute. With 1, the host makes this parameter when there is none yet.
ZORIKeshParm_var ParameterFor(const Attribute& attribute) {
  return ZORKesh_GetParm(attribute.access, attribute.key, 1);
}

// Whether the specification follows its activity parameter. A type with a class for ZORIActivateInternal can
// say no: then it switches its activity itself.
bool FollowsItsParameter(ZORBaseUnknown* specification) {
  constexpr int hidden = -1;
  int status = 0;
  if (const ZORIActivateInternal_var link(specification); link) link->ActivateStatus(status);
  return status != hidden;
}

// Switches the link of an import on or off, together with the import.
void SwitchLink(ZORBaseUnknown* specification, ZORBoolean active) {
  const ZORIActivateInternal_var link(specification);
  ZORBoolean isOn = FALSE;
  if (!link || Failed(TrevalonActivityServices::IsActive(specification, isOn, ZORMbiActivity_Link))) return;
  if (isOn != active) active ? link->Activate() : link->Deactivate();
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationInternalServices::InitFuncSpecAfterInstanciate(
    ZORBaseUnknown* specification, ZORBoolean withAlgoConfig, const ZORCallbackMethod& method) {
  if (!specification) return ArgumentError();
  if (Failed(InitActivityFuncSpec(specification, method))) return E_FAIL;
  if (withAlgoConfig &&
      Failed(
          TrevalonAlgoConfigInternalServices::CreateRepositoryForAlgorithmConfigurationData(specification))) {
    return E_FAIL;
  }
  const ZORIFmInit_var init(specification);
  return init ? init->InitAfterInstanciate() : S_OK;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::InitActivityFuncSpec(
    ZORBaseUnknown* specification, const ZORCallbackMethod& method) {
  if (!specification) return ArgumentError();
  const Attribute activity = ActivityOf(specification);
  if (!activity) return E_FAIL;
  // During a copy and paste, the attribute stays without value: the specification is active all the same.
  if (!Says(&TrevalonCCPServices::IsCCPInProgress, specification))
    activity.access->SetBoolean(activity.key, TRUE);
  if (FollowsItsParameter(specification)) return AddActivitySubscription(specification, method);
  const ZORIKeshParm_var parameter = ParameterFor(activity);
  if (!parameter) return E_FAIL;
  // The specification doesn't react to this parameter, so designers mustn't see it: 0 hides it.
  parameter->SetVisibilityLevel(0);
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::AddActivitySubscription(
    ZORBaseUnknown* specification, const ZORCallbackMethod& method) {
  if (!specification) return ArgumentError();
  const Attribute activity = ActivityOf(specification);
  if (!activity) return E_FAIL;
  const ZORIParmEvents_var parameter = ParameterFor(activity);
  ZORBaseUnknown* const feature = specification->GetImpl();
  const ZORISpecEvents_var events(feature);
  if (!parameter || !events) return E_FAIL;
  // The feature comes back with each notification, as `subscriberData`.
  events->AddSubscription(parameter, parameter->GetValueChangedEvent(), method, ZORISpecObject::ClassName(),
                          feature);
  return S_OK;
}

HRESULT TrevalonFunctionalSpecificationInternalServices::RespondingToChangeActivity(
    const char*, void*, ZORNotification* notification, void* subscriberData, int) {
  if (!notification) return ArgumentError();
  if (!notification->IsAKindOf("ZORParmNotification")) return E_FAIL;
  const ZORIKeshParm_var parameter(ZORKesh_GetInterfaceObject(notification));
  const ZORIMechanicalActivity_var activity(static_cast<ZORBaseUnknown*>(subscriberData));
  ZORIValue_var value;
  if (parameter) parameter->GetValue(value.Receive());
  if (!parameter || !activity) return E_FAIL;
  // A parameter without value means that the specification is active.
  const ZORBoolean active = !value || value->AsBoolean() == ZORKesh::True;
  SwitchLink(activity, active);
  const HRESULT reacted =
      InHostFrame([&] { return active ? activity->ReactWhenActivated() : activity->ReactWhenInActivated(); });
  if (Succeeded(reacted)) return reacted;
  // The specification itself is on or off already, but its class has failed to react. What lies inside is
  // switched here without InHostFrame: so the designer reads an error that is raised there.
  return TrevalonActivityServices::SwapActivity(
      activity, active,
      ZORFmSwapActivityMngtMode_MechanicalProperties | ZORFmSwapActivityMngtMode_OnlyInternalFuncElem);
}
