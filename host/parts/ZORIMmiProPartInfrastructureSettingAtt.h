// Writes settings that ZORIMmiPartInfrastructureSettingAtt reads. The same component has this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORPartElementsNamingMode.h"

class ZORIMmiProPartInfrastructureSettingAtt : public ZORInterface<ZORIMmiProPartInfrastructureSettingAtt> {
 public:
  virtual HRESULT SetHybridDesignMode(ZORBoolean value) = 0;
  virtual HRESULT SetKeepLinkSettingValue(const ZORBoolean& value) = 0;
  virtual HRESULT SetNewWith3DSupport(ZORBoolean value) = 0;
  virtual HRESULT SetNewWithAxisSystem(ZORBoolean value) = 0;
  virtual HRESULT SetNewWithGS(ZORBoolean value) = 0;
  virtual HRESULT SetNewWithOGS(ZORBoolean value) = 0;
  virtual HRESULT SetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean value) = 0;
  virtual HRESULT SetOnlyCurrentSolidSetInGeometry(ZORBoolean value) = 0;
  virtual HRESULT SetShowModeSettingValue(const ZORBoolean& value) = 0;
  virtual HRESULT SetSynchroAllColors(ZORBoolean value) = 0;
  virtual HRESULT SetSynchroColorOnFeature(ZORBoolean value) = 0;
  virtual HRESULT SetSynchroColorOnSubElements(ZORBoolean value) = 0;
  virtual HRESULT SetUseOnlyPubElemsSettingValue(const ZORBoolean& value) = 0;
  // May fail in a host where an administrator can lock the setting. In this one nobody can.
  virtual HRESULT SetPartElementsNamingMode(ZORPartElementsNamingMode mode) = 0;
};

using ZORIMmiProPartInfrastructureSettingAtt_var = ZORHandle<ZORIMmiProPartInfrastructureSettingAtt>;
