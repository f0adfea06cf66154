#include "ZORIMbiGeometryServices.h"

#include "ZORBody.h"

namespace {

class GeometryServices : public ZORIMbiGeometryServices {
 public:
  ZORBoolean CheckValidBody(const ZORBody_var& body, ZORISpecObject*, int) override {
    return body && body->GetShape() && !modeler::WhatIsWrong(*body->GetShape());
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiGeometryServices(ZORIMbiGeometryServices*& services) {
  services = new GeometryServices;
  return S_OK;
}
