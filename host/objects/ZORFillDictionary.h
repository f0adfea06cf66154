// A static object of this class enters a class or interface of a library into the host's interface dictionary
// while the library is loaded. ZOR_REGISTER_BOA and ZOR_REGISTER_TIE define such objects. Entries are never
// withdrawn.
#pragma once

#include "ZORMetaClass.h"

class ZORFillDictionary {
 public:
  // Lets the class serve the interface on the late types that it extends. `create` gives its instance.
  ZORFillDictionary(ZORMetaClass* implementation, ZORMetaClass* interface,
                    ZORMetaClass::CreationFunction create, void* none, int one);
  // Enters an interface under its id.
  ZORFillDictionary(const IID& iid, const CLSID& metaClassId, ZORMetaClass* interface, void* none);

  // Enters a factory for ZORInstantiateComponent. Returns FALSE if the name is taken.
  static ZORBoolean RegisterFunctionCreation(const char* name, ZORBaseUnknown* (*create)());
};

// Makes a new object with the factory of that name, and returns its interface `iid`.
HRESULT ZORInstantiateComponent(const char* name, const IID& iid, void** object);

// Returns the instance of the extension class on the ZORImplementation behind `object`, mostly a feature, and
// makes it if there is none yet. Adds a reference. Null when there is no ZORImplementation, or when nothing
// could be made. For a plain class (kind 1), each call makes a new instance, whatever `object` is.
ZORBaseUnknown* ToCreateBOA(ZORBaseUnknown* object, ZORBaseUnknown* second, ZORMetaClass* extension,
                            const IID& iid, ZORBaseUnknown* (*createItself)());
// Returns the existing instance that serves this interface on `object`, with a reference added, or null.
ZORBaseUnknown* Tie_Link(ZORBaseUnknown* object, ZORBaseUnknown* second, const IID& iid);
