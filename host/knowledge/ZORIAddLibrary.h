// Declares the knowledge types of a library. The engine finds the object by its registration on no feature
// type, or by its name (ZORParmDictionary::LoadLibrary):
//
//   static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject, {"ZORnull"}};
//   ZOR_REGISTER_TIE(ZORIAddLibrary, ZORFunctionalPackage)
//   ZOR_REGISTER_FACTORY(ZORFunctionalPackage)
#pragma once

#include "ZORInterface.h"

class ZORIAddLibrary : public ZORInterface<ZORIAddLibrary> {
 public:
  // Called once, before the first search for a type.
  virtual HRESULT AddLibrary() = 0;
};

using ZORIAddLibrary_var = ZORHandle<ZORIAddLibrary>;
