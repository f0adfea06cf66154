// Declares the knowledge types of a library. ZORParmDictionary::LoadLibrary gets the name of a class that was
// registered by ZOR_REGISTER_FACTORY, makes an object of it, and calls AddLibrary. One library of the process
// is also found without LoadLibrary: the one that registers its class for "ZORnull", too, which stands for no
// feature type:
//
//   static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject, {"ZORnull"}};
//   ZOR_REGISTER_TIE(ZORIAddLibrary, ZORFunctionalPackage)
//   ZOR_REGISTER_FACTORY(ZORFunctionalPackage)
#pragma once

#include "ZORInterface.h"

class ZORIAddLibrary : public ZORInterface<ZORIAddLibrary> {
 public:
  // Called by each LoadLibrary. In the library that is found without LoadLibrary, also called before the
  // first search for a type.
  virtual HRESULT AddLibrary() = 0;
};

using ZORIAddLibrary_var = ZORHandle<ZORIAddLibrary>;
