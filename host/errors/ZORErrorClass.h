// Error classes derive from this one, which gives them the constructors of their base, their class
// description and CloneSelf.
//
//   class ZORInputError : public ZORErrorClass<ZORInputError, ZORError> {
//    public:
//     using ZORErrorClass::ZORErrorClass;
//   };
#pragma once

#include "ZORError.h"
#include "ZORInterface.h"

template <class Self, class Base>
class ZORErrorClass : public Base {
 public:
  using Base::Base;

  static ZORMetaClass* MetaObject() {
    static ZORMetaClass* const metaObject =
        fct_RetrieveMetaObject(std::string(ZORTypeName<Self>()).c_str(), 1, Base::MetaObject(), nullptr,
                               "Errors", static_cast<int>(sizeof(Self)));
    return metaObject;
  }
  static const char* ClassName() { return MetaObject()->GetClassName(); }
  static const CLSID& ClassId() { return MetaObject()->GetClassId(); }
  ZORMetaClass* GetMetaObject() const override { return MetaObject(); }
  const char* IsA() const override { return ClassName(); }
  ZORBoolean IsAKindOf(const char* typeName) const override { return MetaObject()->IsAKindOf(typeName); }

  Self* Setup(const char* file, int line) {
    ZORError::Setup(file, line);
    return static_cast<Self*>(this);
  }
  ZORError* CloneSelf() override { return new Self(static_cast<const Self&>(*this)); }
};
