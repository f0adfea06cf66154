/*
 * Reads and writes the host's part infrastructure settings through its setting controller. Getters
 * pass a pointer to the matching controller method to ReadSetting, setters to WriteSetting, and
 * both helpers ask Controller for a new handle on each call, so no controller or value is cached
 * here. Two getters answer FALSE without a controller, and SetPartElementsNamingMode reads the
 * present mode before it writes. A missing controller gives E_FAIL; otherwise the helpers return
 * the controller's own code unchanged.
 */
#include "TrevalonSettingsServices.h"

#include "ZORFillDictionary.h"
#include "ZORIMmiPartInfrastructureSettingAtt.h"
#include "ZORIMmiProPartInfrastructureSettingAtt.h"
#include "ZORTrace.h"

namespace {

using Reader = ZORIMmiPartInfrastructureSettingAtt;
using Writer = ZORIMmiProPartInfrastructureSettingAtt;

// Access picks the interface that the component is asked for: Reader for getters, Writer for
// setters. The handle is null when the component can't be had, so callers must test it before use.
template <class Access>
ZORHandle<Access> Controller() {
  void* access = nullptr;
  const HRESULT result =
      ZORInstantiateComponent("ZORMmuPartInfrastructureSettingCtrl", Access::ClassId(), &access);
  // The cast from void* is valid only because Access::ClassId() was the interface requested above.
  // The failure code is dropped here, so callers can report no more than E_FAIL.
  return ZORHandle<Access>::Adopt(Succeeded(result) ? static_cast<Access*>(access) : nullptr);
}

// Value is deduced from both the getter and the variable, so the two types must match exactly or
// the call doesn't compile.
template <class Value>
HRESULT ReadSetting(HRESULT (Reader::*get)(Value&), Value& value) {
  // Reset first, so that without a controller the caller finds the type's default and not an old
  // value.
  value = Value();
  const auto controller = Controller<Reader>();
  return controller ? (controller.Get()->*get)(value) : E_FAIL;
}

// Argument is deduced from the setter alone and Value from the given value. With a single
// parameter, a setter that takes a const reference would clash with one that takes a plain value.
template <class Argument, class Value>
HRESULT WriteSetting(HRESULT (Writer::*set)(Argument), const Value& value) {
  const auto controller = Controller<Writer>();
  return controller ? (controller.Get()->*set)(value) : E_FAIL;
}

}  // namespace

HRESULT TrevalonSettingsServices::GetHybridDesignMode(ZORBoolean& value) {
  return ReadSetting(&Reader::GetHybridDesignMode, value);
}
HRESULT TrevalonSettingsServices::GetKeepLinkSettingValue(ZORBoolean& value) {
  return ReadSetting(&Reader::GetKeepLinkSettingValue, value);
}
HRESULT TrevalonSettingsServices::GetNewWith3DSupport(ZORBoolean& value) {
  return ReadSetting(&Reader::GetNewWith3DSupport, value);
}
HRESULT TrevalonSettingsServices::GetNewWithAxisSystem(ZORBoolean& value) {
  return ReadSetting(&Reader::GetNewWithAxisSystem, value);
}
HRESULT TrevalonSettingsServices::GetNewWithGS(ZORBoolean& value) {
  return ReadSetting(&Reader::GetNewWithGS, value);
}
HRESULT TrevalonSettingsServices::GetNewWithOGS(ZORBoolean& value) {
  return ReadSetting(&Reader::GetNewWithOGS, value);
}
HRESULT TrevalonSettingsServices::GetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean& value) {
  return ReadSetting(&Reader::GetOnlyCurrentOperatedSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::GetOnlyCurrentSolidSetInGeometry(ZORBoolean& value) {
  return ReadSetting(&Reader::GetOnlyCurrentSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::GetShowModeSettingValue(ZORBoolean& value) {
  return ReadSetting(&Reader::GetShowModeSettingValue, value);
}
HRESULT TrevalonSettingsServices::GetSynchroAllColors(ZORBoolean& value) {
  return ReadSetting(&Reader::GetSynchroAllColors, value);
}
HRESULT TrevalonSettingsServices::GetSynchroColorOnFeature(ZORBoolean& value) {
  return ReadSetting(&Reader::GetSynchroColorOnFeature, value);
}
HRESULT TrevalonSettingsServices::GetSynchroColorOnSubElements(ZORBoolean& value) {
  return ReadSetting(&Reader::GetSynchroColorOnSubElements, value);
}
HRESULT TrevalonSettingsServices::GetSynchroMMLInUpdate(ZORBoolean& value) {
  return ReadSetting(&Reader::GetSynchroMMLInUpdate, value);
}
HRESULT TrevalonSettingsServices::GetUseOnlyPubElemsSettingValue(ZORBoolean& value) {
  return ReadSetting(&Reader::GetUseOnlyPubElemsSettingValue, value);
}
HRESULT TrevalonSettingsServices::GetPartElementsNamingMode(ZORPartElementsNamingMode& mode) {
  return ReadSetting(&Reader::GetPartElementsNamingMode, mode);
}
// The host has no such setting, so it is always off.
HRESULT TrevalonSettingsServices::GetMMLUseRootContext(ZORBoolean& value) {
  // No controller is asked for, so this succeeds even where the other getters return E_FAIL.
  value = FALSE;
  return S_OK;
}
// Shares the fixed answer of GetMMLUseRootContext: FALSE with S_OK, whatever the host has stored.
HRESULT TrevalonSettingsServices::GetStatusOnPubOnlySettingValue(ZORBoolean& value) {
  return GetMMLUseRootContext(value);
}

HRESULT TrevalonSettingsServices::SetHybridDesignMode(ZORBoolean value) {
  return WriteSetting(&Writer::SetHybridDesignMode, value);
}
HRESULT TrevalonSettingsServices::SetKeepLinkSettingValue(const ZORBoolean& value) {
  return WriteSetting(&Writer::SetKeepLinkSettingValue, value);
}
HRESULT TrevalonSettingsServices::SetNewWith3DSupport(ZORBoolean value) {
  return WriteSetting(&Writer::SetNewWith3DSupport, value);
}
HRESULT TrevalonSettingsServices::SetNewWithAxisSystem(ZORBoolean value) {
  return WriteSetting(&Writer::SetNewWithAxisSystem, value);
}
HRESULT TrevalonSettingsServices::SetNewWithGS(ZORBoolean value) {
  return WriteSetting(&Writer::SetNewWithGS, value);
}
HRESULT TrevalonSettingsServices::SetNewWithOGS(ZORBoolean value) {
  return WriteSetting(&Writer::SetNewWithOGS, value);
}
HRESULT TrevalonSettingsServices::SetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean value) {
  return WriteSetting(&Writer::SetOnlyCurrentOperatedSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::SetOnlyCurrentSolidSetInGeometry(ZORBoolean value) {
  return WriteSetting(&Writer::SetOnlyCurrentSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::SetShowModeSettingValue(const ZORBoolean& value) {
  return WriteSetting(&Writer::SetShowModeSettingValue, value);
}
HRESULT TrevalonSettingsServices::SetSynchroAllColors(ZORBoolean value) {
  return WriteSetting(&Writer::SetSynchroAllColors, value);
}
HRESULT TrevalonSettingsServices::SetSynchroColorOnFeature(ZORBoolean value) {
  return WriteSetting(&Writer::SetSynchroColorOnFeature, value);
}
HRESULT TrevalonSettingsServices::SetSynchroColorOnSubElements(ZORBoolean value) {
  return WriteSetting(&Writer::SetSynchroColorOnSubElements, value);
}
HRESULT TrevalonSettingsServices::SetUseOnlyPubElemsSettingValue(const ZORBoolean& value) {
  return WriteSetting(&Writer::SetUseOnlyPubElemsSettingValue, value);
}

// Writes only if the mode really changes. S_OK can mean that the mode was already set, and S_FALSE
// that the controller refused it. Succeeded() accepts both, so a caller that must know whether the
// mode is in force has to compare with S_OK.
HRESULT TrevalonSettingsServices::SetPartElementsNamingMode(ZORPartElementsNamingMode mode) {
  ZORPartElementsNamingMode present = ZORPartElementsNamingMode_None;
  if (Failed(GetPartElementsNamingMode(present))) return E_FAIL;
  // Asking for the present mode ends here, so it causes no warning even when the setting is
  // locked.
  if (mode == present) return S_OK;
  const auto controller = Controller<Writer>();
  if (!controller) return E_FAIL;
  const HRESULT result = controller->SetPartElementsNamingMode(mode);
  // Any failure code of the setter leads to the warning and S_FALSE below; the code itself is not
  // passed on.
  if (Succeeded(result)) return result;
  ZORTrace(ZORTraceKind::Warning,
           " NamingMode locked by administrator -> Impossible to swap off controle naming ");
  return S_FALSE;
}
