// Static objects with which a library enters its classes into the host's interface dictionary when it is
// loaded. Entries are never withdrawn. The registration lines of ZORExtension.h make them.
#pragma once

#include "ZORMetaClass.h"

class ZORFillDictionary {
 public:
  // The interface is answered through `create` on every late type that the class extends, and on derived
  // types.
  ZORFillDictionary(ZORMetaClass* implementation, ZORMetaClass* interface,
                    ZORMetaClass::CreationFunction create, void* none, int one);
  // Enters an interface that a library defines itself under its id.
  ZORFillDictionary(const IID& iid, const CLSID& metaClassId, ZORMetaClass* interface, void* none);

  // Named factory for ZORInstantiateComponent; a name that is taken is refused.
  static ZORBoolean RegisterFunctionCreation(const char* name, ZORBaseUnknown* (*create)());
};

// A new object of a registered factory, through the interface asked.
HRESULT ZORInstantiateComponent(const char* name, const IID& iid, void** object);

// Makes or reuses the extension instance of the feature behind the object and returns it with one reference;
// null when there is no feature or the factory gives nothing. Plain classes (kind 1) get a new instance each
// time.
ZORBaseUnknown* ToCreateBOA(ZORBaseUnknown* object, ZORBaseUnknown* second, ZORMetaClass* extension,
                            const IID& iid, ZORBaseUnknown* (*createItself)());
// The object that already serves this interface on the feature, with one reference; else null.
ZORBaseUnknown* Tie_Link(ZORBaseUnknown* object, ZORBaseUnknown* second, const IID& iid);
