// One attribute of one feature. The same object is its key (ZORISpecAttrKey). Two attributes are equal when
// they have the same feature and name.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecAttribute : public ZORInterface<ZORISpecAttribute> {
 public:
  virtual HRESULT GetOwner(ZORISpecObject*& owner) = 0;
  virtual ZORUnicodeString GetName() const = 0;
  // Whether the features that the attribute refers to are up to date.
  virtual ZORBoolean IsUpToDate(const ZORBaseUnknown_var& context) = 0;
  // Marks the features that the attribute refers to as not up to date.
  virtual void SetNotUpToDate() = 0;
  // Updates the features that the attribute refers to, unless they are up to date.
  virtual void Update(const ZORBaseUnknown_var& context) = 0;
  // Lets this attribute follow the other one: from now on it has the value of the other one.
  virtual HRESULT Connect(ZORISpecAttribute* other) = 0;
  // Lets the attribute hold or point at the feature. Null takes the value away.
  virtual HRESULT SetValue(ZORISpecObject* feature) = 0;
};

using ZORISpecAttribute_var = ZORHandle<ZORISpecAttribute>;
