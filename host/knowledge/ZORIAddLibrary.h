// Declares the knowledge types of a library. ZORParmDictionary::LoadLibrary finds the object by its name: for
// that the last line is enough. One library of the process can also register it on no feature type, and is
// then found by itself:
//
//   static constexpr ZORClassInfo Info{1, ZORBaseUnknown::MetaObject, {"ZORnull"}};
//   ZOR_REGISTER_TIE(ZORIAddLibrary, ZORFunctionalPackage)
//   ZOR_REGISTER_FACTORY(ZORFunctionalPackage)
#pragma once

#include "ZORInterface.h"

class ZORIAddLibrary : public ZORInterface<ZORIAddLibrary> {
 public:
  // Called before the first search for a type, and by each LoadLibrary.
  virtual HRESULT AddLibrary() = 0;
};

using ZORIAddLibrary_var = ZORHandle<ZORIAddLibrary>;
