#include "ModelerCall.h"

#include "ZORBody.h"
#include "ZORGeoFactory.h"
#include "ZORTopOpInError.h"
#include "ZORVGXDiagnosis.h"

namespace {

// A body that holds the faces at fault, to show them. Null when there are none, or when they make no body:
// the error must be told all the same.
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
