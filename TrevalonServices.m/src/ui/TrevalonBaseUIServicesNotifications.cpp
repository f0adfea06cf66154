// What the interactive frame and the 3D view must hear of the library's changes.
#include "ArgumentError.h"
#include "HostFrame.h"
#include "PlaceInPart.h"
#include "TellFrame.h"
#include "TrevalonBaseUIServices.h"
#include "ZORIFmUIData.h"
#include "ZORIFmVisuUpdate.h"
#include "ZORISpecEvents.h"
#include "ZORNotification.h"
#include "ZORSpecNewEvents.h"

HRESULT TrevalonBaseUIServices::SetShowMode(ZORBaseUnknown* feature, const ZORShowMode& mode) {
  return !feature ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::SetShowMode, feature, mode);
}
HRESULT TrevalonBaseUIServices::SendModifyLinkNotification(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError()
                  : TellFrame(&ZORIFunctionalUIServices::SendModifyLinkNotification, feature);
}
HRESULT TrevalonBaseUIServices::SendModifyComponentNotification(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError()
                  : TellFrame(&ZORIFunctionalUIServices::SendModifyComponentNotification, feature);
}
HRESULT TrevalonBaseUIServices::SendRemoveNotification(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  return !father || !child ? ArgumentError()
                           : TellFrame(&ZORIFunctionalUIServices::SendRemoveNotification, father, child);
}
HRESULT TrevalonBaseUIServices::SendAppendNotification(ZORBaseUnknown* father, ZORBaseUnknown* child) {
  return !father || !child ? ArgumentError()
                           : TellFrame(&ZORIFunctionalUIServices::SendAppendNotification, father, child);
}
HRESULT TrevalonBaseUIServices::UpdateDimensions(ZORBaseUnknown* feature, ZORBoolean flag) {
  return !feature ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::UpdateDimensions, feature, flag);
}
HRESULT TrevalonBaseUIServices::Update3DVisu(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::Update3DVisu, feature);
}
HRESULT TrevalonBaseUIServices::ConnectTo(ZORBaseUnknown* element, ZORBaseUnknown* fatherNode) {
  return !element || !fatherNode ? ArgumentError()
                                 : TellFrame(&ZORIFunctionalUIServices::ConnectTo, element, fatherNode);
}
HRESULT TrevalonBaseUIServices::DeconnectFromAllFathers(ZORBaseUnknown* element) {
  return !element ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::DeconnectFromAllFathers, element);
}
HRESULT TrevalonBaseUIServices::RemoveExplicitConnectToIfNecessary(ZORBaseUnknown* element) {
  return !element ? ArgumentError()
                  : TellFrame(&ZORIFunctionalUIServices::RemoveExplicitConnectToIfNecessary, element);
}
HRESULT TrevalonBaseUIServices::SetIcon(ZORBaseUnknown* feature, const ZORUnicodeString& icon) {
  return !feature ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::SetIcon, feature, icon);
}
HRESULT TrevalonBaseUIServices::RedrawNode(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::RedrawNode, feature);
}
HRESULT TrevalonBaseUIServices::RedrawFuncBodyNode(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError() : TellFrame(&ZORIFunctionalUIServices::RedrawFuncBodyNode, feature);
}
HRESULT TrevalonBaseUIServices::RedrawAssociatedContributionsNode(ZORBaseUnknown* feature, ZORBoolean flag) {
  return !feature ? ArgumentError()
                  : TellFrame(&ZORIFunctionalUIServices::RedrawAssociatedContributionsNode, feature, flag);
}
HRESULT TrevalonBaseUIServices::RedrawNodeOfModifiedFeatures(ZORBaseUnknown* feature) {
  return !feature ? ArgumentError()
                  : TellFrame(&ZORIFunctionalUIServices::RedrawNodeOfModifiedFeatures, feature);
}
HRESULT TrevalonBaseUIServices::UpdateCommand(ZORBaseUnknown* feature, ZORBaseUnknown* object) {
  if (!feature || !object) return ArgumentError();
  return TellFrame<HRESULT, ZORBaseUnknown*, ZORBaseUnknown*>(&ZORIFunctionalUIServices::UpdateCommand,
                                                              feature, object);
}
HRESULT TrevalonBaseUIServices::UpdateCommand(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  return TellFrame<HRESULT, ZORBaseUnknown*>(&ZORIFunctionalUIServices::UpdateCommand, feature);
}

HRESULT TrevalonBaseUIServices::SendNotificationToCreate3DVisu(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) view->NotifyCreation(nullptr, nullptr);
  return S_OK;
}

HRESULT TrevalonBaseUIServices::SendNotificationToDelete3DVisu(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) {
    InHostFrame([&] { return view->NotifyDeletion(nullptr); });
    InHostFrame([&] { return view->DisconnectAfterDeletion(nullptr); });
  }
  return S_OK;
}

// Always fails, which callers ignore.
HRESULT TrevalonBaseUIServices::SendNotificationToModify3DVisu(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) InHostFrame([&] { return view->NotifyModification(); });
  return E_FAIL;
}

HRESULT TrevalonBaseUIServices::ConnectTo3DVisuEventPropoagationTree(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIFmVisuUpdate_var view(feature); view) view->ConnectToEventTree(nullptr);
  return S_OK;
}

// Lets the subscriber hear of its own update status. Returns the number of the last callback, 0 without any.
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

int TrevalonBaseUIServices::AddCallBackOnDeleteFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature,
                                                       const ZORCallbackMethod& method) {
  const ZORISpecEvents_var events(subscriber ? feature : nullptr);
  return events ? AddCallback(subscriber, feature->GetImpl(), events->GetDeleteEvent(), method, nullptr) : 0;
}

int TrevalonBaseUIServices::AddCallBackOnModifyFeature(ZORBaseUnknown* subscriber, ZORBaseUnknown* feature,
                                                       const ZORCallbackMethod& method) {
  const ZORISpecEvents_var events(subscriber ? feature : nullptr);
  return events ? AddCallback(subscriber, feature->GetImpl(), events->GetModifyEvent(), method, nullptr) : 0;
}

void TrevalonBaseUIServices::RemoveCallBackOnDeleteFeature(ZORBaseUnknown* subscriber,
                                                           ZORBaseUnknown* feature) {
  if (subscriber && feature) RemoveSubscriberCallbacks(subscriber, feature->GetImpl());
}

// Ends all that the subscriber hears of the feature, also of its deletion.
void TrevalonBaseUIServices::RemoveCallBackOnModifyFeature(ZORBaseUnknown* subscriber,
                                                           ZORBaseUnknown* feature) {
  RemoveCallBackOnDeleteFeature(subscriber, feature);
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
