// Reads the user's settings for parts. The component "ZORMmuPartInfrastructureSettingCtrl" has this
// interface. Only KeepLink, UseOnlyPubElems and PartElementsNamingMode have an effect here.
#pragma once

#include "ZORInterface.h"
#include "ZORPartElementsNamingMode.h"

// Each getter hands its value out through the argument, so check the HRESULT before using the
// value. Callers reach virtual functions by their place in the class: after a change of order, all
// code that uses this interface has to be built again.
class ZORIMmiPartInfrastructureSettingAtt : public ZORInterface<ZORIMmiPartInfrastructureSettingAtt> {
 public:
  virtual HRESULT GetHybridDesignMode(ZORBoolean& value) = 0;
  virtual HRESULT GetKeepLinkSettingValue(ZORBoolean& value) = 0;
  virtual HRESULT GetNewWith3DSupport(ZORBoolean& value) = 0;
  virtual HRESULT GetNewWithAxisSystem(ZORBoolean& value) = 0;
  virtual HRESULT GetNewWithGS(ZORBoolean& value) = 0;
  virtual HRESULT GetNewWithOGS(ZORBoolean& value) = 0;
  virtual HRESULT GetOnlyCurrentOperatedSolidSetInGeometry(ZORBoolean& value) = 0;
  virtual HRESULT GetOnlyCurrentSolidSetInGeometry(ZORBoolean& value) = 0;
  virtual HRESULT GetShowModeSettingValue(ZORBoolean& value) = 0;
  virtual HRESULT GetSynchroAllColors(ZORBoolean& value) = 0;
  virtual HRESULT GetSynchroColorOnFeature(ZORBoolean& value) = 0;
  virtual HRESULT GetSynchroColorOnSubElements(ZORBoolean& value) = 0;
  // ZORIMmiProPartInfrastructureSettingAtt has no setter to match this one.
  virtual HRESULT GetSynchroMMLInUpdate(ZORBoolean& value) = 0;
  virtual HRESULT GetUseOnlyPubElemsSettingValue(ZORBoolean& value) = 0;
  // The only setting here that is a choice of modes and not a yes or no.
  virtual HRESULT GetPartElementsNamingMode(ZORPartElementsNamingMode& mode) = 0;
};

using ZORIMmiPartInfrastructureSettingAtt_var = ZORHandle<ZORIMmiPartInfrastructureSettingAtt>;
