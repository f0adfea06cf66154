// Finds what an import has in the place of a feature of its source.
#include "ZOREMmiFeatureDualFinderFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMmiFeatureDualFinderImportFuncSpec
    : public ZORExtension<ZOREMmiFeatureDualFinderImportFuncSpec, ZOREMmiFeatureDualFinderFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMmiFeatureDualFinder::MetaObject, {"ImportFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMmiFeatureDualFinder, ZOREMmiFeatureDualFinderImportFuncSpec)
