// What a plain class of the geometry derives from, so that its kind can be asked with a handle or with
// IsAKindOf:
//
//   class ZORFace : public ZORKind<ZORFace, ZORCell> { ... };
//   if (ZORFace_var face = object) ...
#pragma once

#include "ZORInterface.h"

template <class Self, class Base>
class ZORKind : public Base, public ZORInterface<Self> {
 public:
  using Base::Base;
  using ZORInterface<Self>::ClassId;
  using ZORInterface<Self>::ClassName;
  static ZORMetaClass* MetaObject() {
    static ZORMetaClass* const metaObject = [] {
      ZORMetaClass* own = ZORInterface<Self>::MetaObject();
      own->SetSupertype(Base::MetaObject());
      return own;
    }();
    return metaObject;
  }
  ZORMetaClass* GetMetaObject() const override { return MetaObject(); }
};

// The same for a class without such a base.
template <class Self>
class ZORRootKind : public ZORInterface<Self> {
 public:
  ZORMetaClass* GetMetaObject() const override { return ZORInterface<Self>::MetaObject(); }
};
