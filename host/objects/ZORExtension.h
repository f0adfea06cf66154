// How a library describes its classes and registers them. Each class holds its own description. Its source
// file has one line of registration for each interface. A class from which no other one derives can lie in
// that file as a whole:
//
//   class ZOREAliasFuncSpec : public ZORExtension<ZOREAliasFuncSpec, ZOREAliasFuncSpecAdpt> {
//    public:
//     static constexpr ZORClassInfo Info{4, ZORIAlias::MetaObject, {"FunctionalSpecification"}};
//     ...
//   };
//   ZOR_REGISTER_BOA(ZORIAlias, ZOREAliasFuncSpec)
//
// ZOR_REGISTER_BOA lets the class serve the interface itself. ZOR_REGISTER_TIE first looks for an instance
// that already serves it on the feature. In both cases a feature has one instance of the class, for all its
// interfaces.
//
// A class can also be a plain one, whose objects belong to no feature: its Info then begins with kind 1.
// ZOR_REGISTER_FACTORY(ZORFunctionalPackage) lets ZORInstantiateComponent make such objects by the name of
// their class.
#pragma once

#include <array>
#include <new>
#include <string>
#include <type_traits>

#include "ZORFillDictionary.h"
#include "ZORInterface.h"

struct ZORClassInfo {
  ENUMTypeOfClass kind;     // 1 for a plain class; 2, 3 or 4, all alike, for an extension class
  ZORMetaClass* (*base)();  // MetaObject of the class or interface that the class derives from
  std::array<const char*, 24> lateTypes{};  // the late types that the class extends
};

template <class Self, class... Bases>
class ZORExtension : public Bases... {
 public:
  // Hidden from other libraries: when two of them have a class of the same name, each registers its own.
  [[gnu::visibility("hidden")]] static ZORMetaClass* MetaObject() {
    static ZORMetaClass* const metaObject = Describe();
    return metaObject;
  }
  static const char* ClassName() { return MetaObject()->GetClassName(); }
  static const CLSID& ClassId() { return MetaObject()->GetClassId(); }
  [[gnu::visibility("hidden")]] static ZORBaseUnknown* CreateItself() { return new (std::nothrow) Self; }

  ZORMetaClass* GetMetaObject() const override { return MetaObject(); }
  const char* IsA() const override { return ClassName(); }
  ZORBoolean IsAKindOf(const char* typeName) const override { return MetaObject()->IsAKindOf(typeName); }

 private:
  [[gnu::visibility("hidden")]] static ZORMetaClass* Describe() {
    constexpr const ZORClassInfo& info = Self::Info;
    static const std::string name(ZORTypeName<Self>());
    ZORMetaClass* metaObject = fct_RetrieveMetaObject(name.c_str(), info.kind, info.base(), info.lateTypes[0],
                                                      "Trevalon", static_cast<int>(sizeof(Self)));
    for (const char* lateType : info.lateTypes) {
      if (lateType) metaObject->SetExtensionOf(fct_FindMetaObject(lateType));
    }
    return metaObject;
  }
};

#define ZOR_REGISTER_BOA(Interface, Class)                                                               \
  static ZORBaseUnknown* CreateBOA##Interface##Class(ZORBaseUnknown* object, ZORBaseUnknown* second) {   \
    return ToCreateBOA(object, second, Class::MetaObject(), Interface::ClassId(), &Class::CreateItself); \
  }                                                                                                      \
  static_assert(std::is_base_of_v<Interface, Class>);                                                    \
  static const ZORFillDictionary s_##Interface##Class(Class::MetaObject(), Interface::MetaObject(),      \
                                                      &CreateBOA##Interface##Class, nullptr, 1);

#define ZOR_REGISTER_TIE(Interface, Class)                                                               \
  static ZORBaseUnknown* CreateTIE##Interface##Class(ZORBaseUnknown* object, ZORBaseUnknown* second) {   \
    if (ZORBaseUnknown* serving = Tie_Link(object, second, Interface::ClassId())) return serving;        \
    return ToCreateBOA(object, second, Class::MetaObject(), Interface::ClassId(), &Class::CreateItself); \
  }                                                                                                      \
  static_assert(std::is_base_of_v<Interface, Class>);                                                    \
  static const ZORFillDictionary s_##Interface##Class(Class::MetaObject(), Interface::MetaObject(),      \
                                                      &CreateTIE##Interface##Class, nullptr, 1);

#define ZOR_REGISTER_FACTORY(Class)                                        \
  static ZORBaseUnknown* Create##Class() { return Class::CreateItself(); } \
  static const ZORBoolean s_Create##Class =                                \
      ZORFillDictionary::RegisterFunctionCreation(#Class, &Create##Class);
