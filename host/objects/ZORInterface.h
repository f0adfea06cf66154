// Base of all interfaces. An interface is declared like this:
//
//   class ZORIAlias : public ZORInterface<ZORIAlias> {
//    public:
//     virtual ZORUnicodeString GetAlias() = 0;
//   };
//   using ZORIAlias_var = ZORHandle<ZORIAlias>;
//
// Interfaces share one virtual base, so a class can serve any number of them. The id is made from the name;
// an interface whose id is fixed specialises ZORInterfaceId right before its class.
#pragma once

#include "ZORHandle.h"
#include "ZORMetaClass.h"
#include "ZORTypeName.h"

template <class T>
inline constexpr IID ZORInterfaceId = IID::OfName(ZORTypeName<T>());

template <class T>
class ZORInterface : public virtual ZORBaseUnknown {
 public:
  static const CLSID& ClassId() { return ZORInterfaceId<T>; }
  static const char* ClassName() { return MetaObject()->GetClassName(); }
  static ZORMetaClass* MetaObject() {
    static ZORMetaClass* const metaObject =
        ZORMetaClass::MakeInterface(ZORInterfaceId<T>, ZORTypeName<T>(),
                                    [](ZORBaseUnknown* object) -> void* { return dynamic_cast<T*>(object); });
    return metaObject;
  }

 protected:
  // Uses s_known, so that the interface is registered as soon as a class that derives from it is loaded.
  ZORInterface() { static_cast<void>(&s_known); }

 private:
  inline static ZORMetaClass* const s_known = MetaObject();
};
