// A static object of this class enters a class of a library into the host's interface dictionary while the
// library is loaded. The macros of ZORExtension.h define these objects. Entries are never withdrawn.
#pragma once

#include "ZORMetaClass.h"

class ZORFillDictionary {
 public:
  // Features of the types that the class extends, and of types derived from them, get the interface from
  // `create`.
  ZORFillDictionary(ZORMetaClass* implementation, ZORMetaClass* interface,
                    ZORMetaClass::CreationFunction create, void* none, int one);
  // Enters an interface that a library defines itself under its id.
  ZORFillDictionary(const IID& iid, const CLSID& metaClassId, ZORMetaClass* interface, void* none);

  // Enters a factory for ZORInstantiateComponent. Returns FALSE if the name is taken.
  static ZORBoolean RegisterFunctionCreation(const char* name, ZORBaseUnknown* (*create)());
};

// Makes a new object with the factory of that name, and returns its interface `iid`.
HRESULT ZORInstantiateComponent(const char* name, const IID& iid, void** object);

// Returns the instance of the extension class on the feature behind `object`, and makes it if there is none
// yet. Adds a reference. Null when there is no feature or nothing could be made. A plain class (kind 1) gets
// a new instance each time.
ZORBaseUnknown* ToCreateBOA(ZORBaseUnknown* object, ZORBaseUnknown* second, ZORMetaClass* extension,
                            const IID& iid, ZORBaseUnknown* (*createItself)());
// Returns the existing instance that serves this interface on the feature, with a reference added, or null.
ZORBaseUnknown* Tie_Link(ZORBaseUnknown* object, ZORBaseUnknown* second, const IID& iid);
