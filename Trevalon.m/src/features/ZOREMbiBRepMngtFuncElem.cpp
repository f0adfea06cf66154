// Features with bodies below functional elements.
#include "ZOREMbiBRepMngtFMAdpt.h"
#include "ZORExtension.h"

class ZOREMbiBRepMngtFuncElem : public ZORExtension<ZOREMbiBRepMngtFuncElem, ZOREMbiBRepMngtFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIMbiBRepMngt::MetaObject,
                                     {"BooleanOperationQORGeomCFS",
                                      "BooleanOperationPrtCFS",
                                      "DressupContribution",
                                      "ElementaryFunctionalSpecification",
                                      "FMInputHandle",
                                      "FunctionalBody",
                                      "FunctionalQORGeom",
                                      "FunctionalQORGeomToConnect",
                                      "FunctionalSet",
                                      "FunctionalSolid",
                                      "FunctionalSolidToConnect",
                                      "FunctionalSpecification",
                                      "FunctionalSpecificationQORGeom",
                                      "FunctionalSubResultQORGeom",
                                      "FunctionalSubResultSolid",
                                      "QORGeomCFE",
                                      "QORGeomContribution",
                                      "InternalGlobalFuncFeat",
                                      "MainFunctionalSet",
                                      "MainFunctionalSetQORGeom",
                                      "MainFunctionalSetSolid",
                                      "PrtCFE",
                                      "PrtCFS",
                                      "ShapeContribution"}};
};
ZOR_REGISTER_BOA(ZORIMbiBRepMngt, ZOREMbiBRepMngtFuncElem)
