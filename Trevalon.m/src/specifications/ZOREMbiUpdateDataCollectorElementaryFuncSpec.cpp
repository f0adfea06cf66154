// The update context of an elementary specification tells which changes are collected for it. Without a
// context none are.
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORExtension.h"
#include "ZORIFmUpdateContext.h"

class ZOREMbiUpdateDataCollectorElementaryFuncSpec
    : public ZORExtension<ZOREMbiUpdateDataCollectorElementaryFuncSpec, ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIMbiUpdateDataCollector::MetaObject, {"ElementaryFunctionalSpecification"}};

  unsigned int GetUpdateDataCollectorBehavior() const override {
    const ZORIFmUpdateContext_var context(GetImpl());
    return context ? context->GetUpdateContextBehavior() : 0;
  }
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorElementaryFuncSpec)
