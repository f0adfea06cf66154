/*
 * Takes its answers from the adapter, for plain and surfacic specifications alike, except that
 * MayAddFeatures is fixed to false for both.
 */
#include "ZOREUdfExternalViewFuncSpecAdpt.h"
#include "ZORExtension.h"

// Answers what templates ask of functional specifications.
class ZOREUdfExternalViewFuncSpec
    : public ZORExtension<ZOREUdfExternalViewFuncSpec, ZOREUdfExternalViewFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIUdfExternalView::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  bool MayAddFeatures() const override { return false; }
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewFuncSpec)
