#include "ModelerCall.h"

#include "ZORBody.h"
#include "ZORGeoFactory.h"
#include "ZORTopOpInError.h"
#include "ZORVGXDiagnosis.h"

namespace {

// Makes a body that shows the faces at fault. Null when there are none. Also null when they make no body:
// a second fault must not hide the first.
ZORBody_var LocationOf(const modeler::Fault& fault, ZORGeoFactory* factory) {
  if (!factory || fault.faces.empty()) return {};
  try {
    return ZORBody_var::Adopt(new ZORBody(factory, modeler::MakeSheet(fault.faces)));
  } catch (const modeler::Fault&) {
    return {};
  }
}

}  // namespace

void RaiseModelerFault(const modeler::Fault& fault, ZORGeoFactory* factory) {
  const ZORBody_var location = LocationOf(fault, factory);
  const auto diagnosis = ZORHandle<ZORVGXDiagnosis>::Adopt(new ZORVGXDiagnosis(fault.what(), location));
  auto* error = new ZORTopOpInError;
  error->AddDiagnosis(diagnosis);
  ZORError::Throw(error, __FILE__, __LINE__);
}
