/*
 * Instantiates the services component by its name and hands out its interface.
 */
#include "ZORIFunctionalTRServices.h"
#include "ZORFillDictionary.h"

HRESULT ZORCreateZORIFunctionalTRServices(ZORIFunctionalTRServices*& services) {
  void* made = nullptr;
  const HRESULT code =
      ZORInstantiateComponent("ZOREFunctionalTRServices", ZORIFunctionalTRServices::ClassId(), &made);
  // The cast checks nothing: the ClassId() above must match this type.
  services = static_cast<ZORIFunctionalTRServices*>(made);
  return code;
}
