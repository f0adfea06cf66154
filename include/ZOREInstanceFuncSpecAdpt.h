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
  // Lists the types of the specification, and those of the generators inside it that make its results.
  HRESULT ListSupportedTypes(ZORListValZORIType_var& types) const override;
  // Takes over the settings, too, when the value is a parameter. A plain value must fit the type of the
  // attribute.
  HRESULT SetValue(const ZORUnicodeString& name, const ZORIValue_var& value) override;
  ZORIValue* GetValue(const ZORUnicodeString& name) override;

  // The specification's own knowledge type, and the component that declares it (ZORIAddLibrary). Both are
  // asked until one of them isn't empty. Unless both are given, the specification has the library's type.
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
