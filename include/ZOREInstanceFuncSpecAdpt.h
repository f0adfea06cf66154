// Lets formulas and rules read and set the exposed attributes of functional specifications by name:
//
//   const ZORIInstance_var boss(...), pin(...);
//   pin->SetValue("Height", ZORIValue_var::Adopt(boss->GetValue("Height")));
//
// Applications derive from this class to give their specifications a knowledge type of their own.
#pragma once

#include "ZOREInstanceFMAdpt.h"

class ZORNotification;

class ZOREInstanceFuncSpecAdpt : public ZOREInstanceFMAdpt {
 public:
  void SetImpl(ZORBaseUnknown* implementation) override;

  ZORIType* Type() const override;
  // Lists the types of the specification, and those of the generators inside it that make its results.
  HRESULT ListSupportedTypes(ZORListValZORIType_var& types) const override;
  // When the value is a read-only parameter, an exposed attribute becomes read-only, too.
  HRESULT SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) override;
  ZORIValue* GetValue(const ZORUnicodeString& name) override;

  // The specification's own knowledge type, and the component that declares it (ZORIAddLibrary). Unless both
  // are given, the specification has the common type of functional specifications.
  virtual ZORUnicodeString GetStartUpType() const;
  virtual ZORUnicodeString GetStartUpLibrary() const;

 private:
  ZORIType_var TypeInternal() const;
  void GetStartUpInfoInCache(ZORUnicodeString& type, ZORUnicodeString& library) const;
  void OnDestroy(const char* event, void* publisher, ZORNotification* notification, void* subscriberData,
                 int callback);

  mutable ZORUnicodeString m_startUpType;
  mutable ZORUnicodeString m_startUpLibrary;
};
