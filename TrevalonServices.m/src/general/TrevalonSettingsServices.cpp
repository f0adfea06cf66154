#include "TrevalonSettingsServices.h"

#include "ZORFillDictionary.h"
#include "ZORIMmiPartInfrastructureSettingAtt.h"
#include "ZORIMmiProPartInfrastructureSettingAtt.h"
#include "ZORTrace.h"

namespace {

using Reader = ZORIMmiPartInfrastructureSettingAtt;
using Writer = ZORIMmiProPartInfrastructureSettingAtt;

template <class Access>
ZORHandle<Access> Controller() {
  void* access = nullptr;
  const HRESULT result =
      ZORInstantiateComponent("ZORMmuPartInfrastructureSettingCtrl", Access::ClassId(), &access);
  return ZORHandle<Access>::Adopt(Succeeded(result) ? static_cast<Access*>(access) : nullptr);
}

template <class Value>
HRESULT Read(HRESULT (Reader::*get)(Value&), Value& value) {
  value = Value();
  const auto controller = Controller<Reader>();
  return controller ? (controller.Get()->*get)(value) : E_FAIL;
}

template <class Argument, class Value>
HRESULT Write(HRESULT (Writer::*set)(Argument), const Value& value) {
  const auto controller = Controller<Writer>();
  return controller ? (controller.Get()->*set)(value) : E_FAIL;
}

}  // namespace

HRESULT TrevalonSettingsServices::GetHybridDesignMode(ZORBoolean& value) {
  return Read(&Reader::GetHybridDesignMode, value);
}
HRESULT TrevalonSettingsServices::GetKeepLinkSettingValue(ZORBoolean& value) {
  return Read(&Reader::GetKeepLinkSettingValue, value);
}
HRESULT TrevalonSettingsServices::GetNewWith3DSupport(ZORBoolean& value) {
  return Read(&Reader::GetNewWith3DSupport, value);
}
HRESULT TrevalonSettingsServices::GetNewWithAxisSystem(ZORBoolean& value) {
  return Read(&Reader::GetNewWithAxisSystem, value);
}
HRESULT TrevalonSettingsServices::GetNewWithGS(ZORBoolean& value) {
  return Read(&Reader::GetNewWithGS, value);
}
HRESULT TrevalonSettingsServices::GetNewWithOGS(ZORBoolean& value) {
  return Read(&Reader::GetNewWithOGS, value);
}
HRESULT TrevalonSettingsServices::GetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean& value) {
  return Read(&Reader::GetOnlyCurrentOperatedSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::GetOnlyCurrentSolidSetInGeometry(ZORBoolean& value) {
  return Read(&Reader::GetOnlyCurrentSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::GetShowModeSettingValue(ZORBoolean& value) {
  return Read(&Reader::GetShowModeSettingValue, value);
}
HRESULT TrevalonSettingsServices::GetSynchroAllColors(ZORBoolean& value) {
  return Read(&Reader::GetSynchroAllColors, value);
}
HRESULT TrevalonSettingsServices::GetSynchroColorOnFeature(ZORBoolean& value) {
  return Read(&Reader::GetSynchroColorOnFeature, value);
}
HRESULT TrevalonSettingsServices::GetSynchroColorOnSubElements(ZORBoolean& value) {
  return Read(&Reader::GetSynchroColorOnSubElements, value);
}
HRESULT TrevalonSettingsServices::GetSynchroMMLInUpdate(ZORBoolean& value) {
  return Read(&Reader::GetSynchroMMLInUpdate, value);
}
HRESULT TrevalonSettingsServices::GetUseOnlyPubElemsSettingValue(ZORBoolean& value) {
  return Read(&Reader::GetUseOnlyPubElemsSettingValue, value);
}
HRESULT TrevalonSettingsServices::GetPartElementsNamingMode(ZORPartElementsNamingMode& mode) {
  return Read(&Reader::GetPartElementsNamingMode, mode);
}
HRESULT TrevalonSettingsServices::GetMMLUseRootContext(ZORBoolean& value) {
  value = FALSE;
  return S_OK;
}
HRESULT TrevalonSettingsServices::GetStatusOnPubOnlySettingValue(ZORBoolean& value) {
  return GetMMLUseRootContext(value);
}

HRESULT TrevalonSettingsServices::SetHybridDesignMode(ZORBoolean value) {
  return Write(&Writer::SetHybridDesignMode, value);
}
HRESULT TrevalonSettingsServices::SetKeepLinkSettingValue(const ZORBoolean& value) {
  return Write(&Writer::SetKeepLinkSettingValue, value);
}
HRESULT TrevalonSettingsServices::SetNewWith3DSupport(ZORBoolean value) {
  return Write(&Writer::SetNewWith3DSupport, value);
}
HRESULT TrevalonSettingsServices::SetNewWithAxisSystem(ZORBoolean value) {
  return Write(&Writer::SetNewWithAxisSystem, value);
}
HRESULT TrevalonSettingsServices::SetNewWithGS(ZORBoolean value) {
  return Write(&Writer::SetNewWithGS, value);
}
HRESULT TrevalonSettingsServices::SetNewWithOGS(ZORBoolean value) {
  return Write(&Writer::SetNewWithOGS, value);
}
HRESULT TrevalonSettingsServices::SetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean value) {
  return Write(&Writer::SetOnlyCurrentOperatedSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::SetOnlyCurrentSolidSetInGeometry(ZORBoolean value) {
  return Write(&Writer::SetOnlyCurrentSolidSetInGeometry, value);
}
HRESULT TrevalonSettingsServices::SetShowModeSettingValue(const ZORBoolean& value) {
  return Write(&Writer::SetShowModeSettingValue, value);
}
HRESULT TrevalonSettingsServices::SetSynchroAllColors(ZORBoolean value) {
  return Write(&Writer::SetSynchroAllColors, value);
}
HRESULT TrevalonSettingsServices::SetSynchroColorOnFeature(ZORBoolean value) {
  return Write(&Writer::SetSynchroColorOnFeature, value);
}
HRESULT TrevalonSettingsServices::SetSynchroColorOnSubElements(ZORBoolean value) {
  return Write(&Writer::SetSynchroColorOnSubElements, value);
}
HRESULT TrevalonSettingsServices::SetUseOnlyPubElemsSettingValue(const ZORBoolean& value) {
  return Write(&Writer::SetUseOnlyPubElemsSettingValue, value);
}

HRESULT TrevalonSettingsServices::SetPartElementsNamingMode(ZORPartElementsNamingMode mode) {
  ZORPartElementsNamingMode present = ZORPartElementsNamingMode_None;
  if (Failed(GetPartElementsNamingMode(present))) return E_FAIL;
  if (mode == present) return S_OK;
  const auto controller = Controller<Writer>();
  if (!controller) return E_FAIL;
  const HRESULT result = controller->SetPartElementsNamingMode(mode);
  if (Succeeded(result)) return result;
  ZORTrace(ZORTraceKind::Warning,
           " NamingMode locked by administrator -> Impossible to swap off controle naming ");
  return S_FALSE;
}
