// What the interactive frame and the 3D view must hear of the library's changes.
#include "ArgumentError.h"
#include "PlaceInPart.h"
#include "TrevalonBaseUIServices.h"
#include "ZORIFmUIData.h"
#include "ZORIFmVisuUpdate.h"
#include "ZORIFunctionalUIServices.h"
#include "ZORNotification.h"
#include "ZORSpecNewEvents.h"

namespace {

// Hands the call to the frame's services.
template <class... Parameters, class... Arguments>
HRESULT Tell(HRESULT (ZORIFunctionalUIServices::*operation)(Parameters...), Arguments&&... arguments) {
  ZORIFunctionalUIServices_var services;
  if (Failed(ZORCreateZORIFunctionalUIServices(services.Receive())) || !services) return E_FAIL;
  return (*services.*operation)(arguments...);
}

}  // namespace

HRESULT TrevalonBaseUIServices::SetShowMode(ZORBaseUnknown* feature, const ZORShowMode& mode) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::SetShowMode, feature, mode);
}
HRESULT TrevalonBaseUIServices::SendModifyLinkNotification(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::SendModifyLinkNotification, feature);
}
HRESULT TrevalonBaseUIServices::SendModifyComponentNotification(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError()
                  : Tell(&ZORIFunctionalUIServices::SendModifyComponentNotification, feature);
}
HRESULT TrevalonBaseUIServices::SendRemoveNotification(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  return !father || !child ? ArgumentError()
                           : Tell(&ZORIFunctionalUIServices::SendRemoveNotification, father, child);
}
HRESULT TrevalonBaseUIServices::SendAppendNotification(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  return !father || !child ? ArgumentError()
                           : Tell(&ZORIFunctionalUIServices::SendAppendNotification, father, child);
}
HRESULT TrevalonBaseUIServices::UpdateDimensions(ZORBaseUnknown* feature, ZORBoolean flag) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::UpdateDimensions, feature, flag);
}
HRESULT TrevalonBaseUIServices::Update3DVisu(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::Update3DVisu, feature);
}
HRESULT TrevalonBaseUIServices::ConnectTo(ZORBaseUnknown* element, ZORBaseUnknown* fatherNode) {
  return !element || !fatherNode ? ArgumentError()
                                 : Tell(&ZORIFunctionalUIServices::ConnectTo, element, fatherNode);
}
HRESULT TrevalonBaseUIServices::DeconnectFromAllFathers(ZORBaseUnknown* element) {
  return !element ? ArgumentError() : Tell(&ZORIFunctionalUIServices::DeconnectFromAllFathers, element);
}
HRESULT TrevalonBaseUIServices::RemoveExplicitConnectToIfNecessary(ZORBaseUnknown* element) {
  return !element ? ArgumentError()
                  : Tell(&ZORIFunctionalUIServices::RemoveExplicitConnectToIfNecessary, element);
}
HRESULT TrevalonBaseUIServices::SetIcon(ZORBaseUnknown* feature, const ZORUnicodeString& icon) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::SetIcon, feature, icon);
}
HRESULT TrevalonBaseUIServices::RedrawNode(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::RedrawNode, feature);
}
HRESULT TrevalonBaseUIServices::RedrawFuncBodyNode(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::RedrawFuncBodyNode, feature);
}
HRESULT TrevalonBaseUIServices::RedrawAssociatedContributionsNode(ZORBaseUnknown* feature, ZORBoolean flag) {
  return !feature ? ArgumentError()
                  : Tell(&ZORIFunctionalUIServices::RedrawAssociatedContributionsNode, feature, flag);
}
HRESULT TrevalonBaseUIServices::RedrawNodeOfModifiedFeatures(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : Tell(&ZORIFunctionalUIServices::RedrawNodeOfModifiedFeatures, feature);
}
HRESULT TrevalonBaseUIServices::UpdateCommand(ZORBaseUnknown* feature, ZORBaseUnknown* object) {
  if (!feature || !object) return ArgumentError();
  return Tell<ZORBaseUnknown*, ZORBaseUnknown*>(&ZORIFunctionalUIServices::UpdateCommand, feature, object);
}
HRESULT TrevalonBaseUIServices::UpdateCommand(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  return Tell<ZORBaseUnknown*>(&ZORIFunctionalUIServices::UpdateCommand, feature);
}

HRESULT TrevalonBaseUIServices::SendNotificationToCreate3DVisu(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) view->NotifyCreation(nullptr, nullptr);
  return S_OK;
}

HRESULT TrevalonBaseUIServices::SendNotificationToDelete3DVisu(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) {
    view->NotifyDeletion(nullptr);
    view->DisconnectAfterDeletion(nullptr);
  }
  return S_OK;
}

// Never a success: nobody asks.
HRESULT TrevalonBaseUIServices::SendNotificationToModify3DVisu(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) view->NotifyModification();
  return E_FAIL;
}

int TrevalonBaseUIServices::AddCallBackForUpdateStatus(ZORBaseUnknown* subscriber,
                                                       const FMUpdateStatusMode& mode,
                                                       const ZORCallbackMethod& method) {
  ZORBaseUnknown* const feature = subscriber ? subscriber->GetImpl() : nullptr;
  if (!feature) return 0;
  int callback = 0;
  if (mode == FMUpdateStatusMode_Update || mode == FMUpdateStatusMode_Both) {
    callback = AddCallback(subscriber, feature, ZORSpecNewEvents::UpdateEvent, method, nullptr);
  }
  if (mode == FMUpdateStatusMode_UpdateStamp || mode == FMUpdateStatusMode_Both) {
    callback = AddCallback(subscriber, feature, ZORSpecNewEvents::UpdateStampEvent, method, nullptr);
  }
  return callback;
}

void TrevalonBaseUIServices::RemoveCallBackForUpdateStatus(ZORBaseUnknown* subscriber) {
  if (subscriber) RemoveSubscriberCallbacks(subscriber, subscriber->GetImpl());
}

HRESULT TrevalonBaseUIServices::Get4x4Matrix(ZORFrmEditor* editor, ZOR4x4Matrix& matrix) {
  return !editor ? ArgumentError() : Tell(&ZORIFunctionalUIServices::Get4x4Matrix, editor, matrix);
}

HRESULT TrevalonBaseUIServices::ResetUIData(ZORBaseUnknown* feature, ZORBoolean flag, ZORBoolean withBody) {
  if (!feature) return ArgumentError();
  const ZORIFmUIData_var data(feature);
  if (!data) return S_FALSE;
  const HRESULT reset = data->ResetUIData(flag);
  if (!withBody) return reset;
  const ZORIFunctionalBody_var body = BodyOf(feature);
  const HRESULT bodyReset = body ? ResetUIData(body, flag, FALSE) : S_FALSE;
  return Succeeded(reset) && Succeeded(bodyReset) ? S_OK : E_FAIL;
}
