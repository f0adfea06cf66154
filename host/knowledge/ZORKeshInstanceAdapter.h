// Base of ZORIInstance. It finds values by name: in the attributes that the feature's knowledge type
// declares, and in the parameters that the user put under the feature.
#pragma once

#include "ZORFeatureExtension.h"
#include "ZORIInstance.h"
#include "ZORIKeshParm.h"

class ZORKeshInstanceAdapter : public ZORFeatureExtension, public ZORIInstance {
 public:
  ZORIType* Type() const override;
  int IsSupporting(const ZORIType_var& type) const override;
  HRESULT ListSupportedTypes(ZORListValZORIType_var& types) const override;
  HRESULT SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) override;
  ZORIValue* GetValue(const ZORUnicodeString& name) override;
  // Parameters are looked up when they are asked for: there is nothing to remember, or to forget.
  void AdviseDynamicAttributeAdded(const ZORUnicodeString& name, ZORIValue* parameter) override;
  void AdviseDynamicAttributeRemoved(const ZORUnicodeString& name, ZORIValue* parameter) override;
  void AdviseRemoved() {}

 private:
  ZORIKeshParm_var FindParameter(const ZORUnicodeString& name) const;
};
