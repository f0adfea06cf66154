// Functional specifications in formulas and rules, which know their exposed attributes by name:
//
//   const ZORIInstance_var boss(...), pin(...);
//   pin->SetValue("Height", ZORIValue_var::Adopt(boss->GetValue("Height")));
//
// Applications derive from it to give their specifications a knowledge type of their own.
#pragma once

#include "ZOREInstanceFMAdpt.h"

class ZORNotification;

class ZOREInstanceFuncSpecAdpt : public ZOREInstanceFMAdpt {
 public:
  void SetImpl(ZORBaseUnknown* implementation) override;

  ZORIType* Type() const override;
  // Also the type of what makes the specification's result inside it.
  HRESULT ListSupportedTypes(ZORListValZORIType_var& types) const override;
  // Of a parameter the settings are taken over, too; a plain value must have the attribute's type.
  HRESULT SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) override;
  ZORIValue* GetValue(const ZORUnicodeString& name) override;

  // The specification's own type, and the component that declares it (ZORIAddLibrary): asked once. Either
  // empty: the library's type of specifications.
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
