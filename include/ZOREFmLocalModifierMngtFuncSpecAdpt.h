// The local modifiers of a functional specification: those that point at it, say that they modify it, and lie
// in the same functional body, or in the same instance of a template. Registered on the library's
// specification types; applications derive from this class to refuse modifiers.
#pragma once

#include "ZORExtension.h"
#include "ZORIFmLocalModifierMngt.h"

class ZOREFmLocalModifierMngtFuncSpecAdpt
    : public ZORExtension<ZOREFmLocalModifierMngtFuncSpecAdpt, ZORIFmLocalModifierMngt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmLocalModifierMngt::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT IsLocallyModified(ZORBoolean& modified) override;
  HRESULT StatusLocallyModifiedMayChange() override;
  HRESULT GetLocalModifiers(ZORListValZORBaseUnknown_var*& list) override;
  HRESULT GetAllLocalModifiers(ZORListValZORBaseUnknown_var*& list) override;
  HRESULT IsLocallyModifiable(ZORIFmLocalModifier* modifier, ZORBoolean& modifiable,
                              ZORError*& error) override;
};
