// A feature in the knowledge language: an instance of a type, whose attributes are known by name.
#pragma once

#include "ZORIType.h"
#include "ZORIValue.h"

class ZORIInstance : public ZORInterface<ZORIInstance> {
 public:
  // The type, with a reference for the caller; null when there is none. GetValue answers in the same way.
  virtual ZORIType* Type() const = 0;
  virtual int IsSupporting(const ZORIType_var& type) const = 0;
  // Appends the types to the list.
  virtual HRESULT ListSupportedTypes(ZORListValZORIType_var& types) const = 0;
  // E_FAIL when nothing was written: for example, when no attribute or parameter has this name, or when
  // the value is of a type that it doesn't take.
  virtual HRESULT SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) = 0;
  virtual ZORIValue* GetValue(const ZORUnicodeString& name) = 0;
  // Publishers may call these when they have put a parameter under the feature, or taken one away.
  virtual void AdviseDynamicAttributeAdded(const ZORUnicodeString& name, ZORIValue* parameter) = 0;
  virtual void AdviseDynamicAttributeRemoved(const ZORUnicodeString& name, ZORIValue* parameter) = 0;
};

using ZORIInstance_var = ZORHandle<ZORIInstance>;
