/*
 * Adds a coloured representation to a bag through a functional UI services object created for each
 * call.
 */
#include "ZOREMbiColorRepMngtFmAdpt.h"

#include "ArgumentError.h"
#include "ZORIFunctionalUIServices.h"

HRESULT ZOREMbiColorRepMngtFmAdpt::AddRepWithColor(ZOR3DBagRep* bag, ZORBaseUnknown* feature,
                                                   const ZORMbiColor& colour) {
  if (!bag || !feature) return ArgumentError();
  ZORIFunctionalUIServices_var frame;
  // Checks the pointer as well as the code before using it.
  if (Failed(ZORCreateZORIFunctionalUIServices(frame.Receive())) || !frame) return E_FAIL;
  return frame->AddRepWithColor(bag, feature, colour);
}
