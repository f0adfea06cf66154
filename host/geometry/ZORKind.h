// Classes of the geometry derive from this one, so that a handle or IsAKindOf can tell of which class an
// object is:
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

// Takes the place of ZORKind for a class of the geometry that derives from no other one.
template <class Self>
class ZORRootKind : public ZORInterface<Self> {
 public:
  ZORMetaClass* GetMetaObject() const override { return ZORInterface<Self>::MetaObject(); }
};
