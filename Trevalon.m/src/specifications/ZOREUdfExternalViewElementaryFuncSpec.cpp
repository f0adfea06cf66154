/*
 * Binds the adapter to the elementary type and overrides nothing, so a change to the answers for
 * templates belongs in the adapter.
 */
#include "ZOREUdfExternalViewElementaryFuncSpecAdpt.h"
#include "ZORExtension.h"

// Answers what templates ask of elementary specifications.
class ZOREUdfExternalViewElementaryFuncSpec
    : public ZORExtension<ZOREUdfExternalViewElementaryFuncSpec, ZOREUdfExternalViewElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIUdfExternalView::MetaObject, {"ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewElementaryFuncSpec)
