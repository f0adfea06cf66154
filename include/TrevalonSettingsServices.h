// The user's settings for parts. Without the host's setting controller, operations that need it fail; those
// that read a setting then give it as off.
#pragma once

#include "HResult.h"
#include "ZORPartElementsNamingMode.h"

class TrevalonSettingsServices {
 public:
  static HRESULT GetHybridDesignMode(ZORBoolean& value);
  static HRESULT GetKeepLinkSettingValue(ZORBoolean& value);
  static HRESULT GetNewWith3DSupport(ZORBoolean& value);
  static HRESULT GetNewWithAxisSystem(ZORBoolean& value);
  static HRESULT GetNewWithGS(ZORBoolean& value);
  static HRESULT GetNewWithOGS(ZORBoolean& value);
  static HRESULT GetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean& value);
  static HRESULT GetOnlyCurrentSolidSetInGeometry(ZORBoolean& value);
  static HRESULT GetShowModeSettingValue(ZORBoolean& value);
  static HRESULT GetSynchroAllColors(ZORBoolean& value);
  static HRESULT GetSynchroColorOnFeature(ZORBoolean& value);
  static HRESULT GetSynchroColorOnSubElements(ZORBoolean& value);
  static HRESULT GetSynchroMMLInUpdate(ZORBoolean& value);
  static HRESULT GetUseOnlyPubElemsSettingValue(ZORBoolean& value);
  static HRESULT GetPartElementsNamingMode(ZORPartElementsNamingMode& mode);
  // These two are always off.
  static HRESULT GetMMLUseRootContext(ZORBoolean& value);
  static HRESULT GetStatusOnPubOnlySettingValue(ZORBoolean& value);

  static HRESULT SetHybridDesignMode(ZORBoolean value);
  static HRESULT SetKeepLinkSettingValue(const ZORBoolean& value);
  static HRESULT SetNewWith3DSupport(ZORBoolean value);
  static HRESULT SetNewWithAxisSystem(ZORBoolean value);
  static HRESULT SetNewWithGS(ZORBoolean value);
  static HRESULT SetNewWithOGS(ZORBoolean value);
  static HRESULT SetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean value);
  static HRESULT SetOnlyCurrentSolidSetInGeometry(ZORBoolean value);
  static HRESULT SetShowModeSettingValue(const ZORBoolean& value);
  static HRESULT SetSynchroAllColors(ZORBoolean value);
  static HRESULT SetSynchroColorOnFeature(ZORBoolean value);
  static HRESULT SetSynchroColorOnSubElements(ZORBoolean value);
  static HRESULT SetUseOnlyPubElemsSettingValue(const ZORBoolean& value);
  // S_FALSE when the mode can't be changed, because an administrator has locked it.
  static HRESULT SetPartElementsNamingMode(ZORPartElementsNamingMode mode);
};
