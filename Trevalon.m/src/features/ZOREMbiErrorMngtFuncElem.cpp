// Update errors of functional elements.
#include "ZOREMbiErrorMngtFmAdpt.h"
#include "ZORExtension.h"

class ZOREMbiErrorMngtFuncElem : public ZORExtension<ZOREMbiErrorMngtFuncElem, ZOREMbiErrorMngtFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIMbiErrorMngt::MetaObject,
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
ZOR_REGISTER_BOA(ZORIMbiErrorMngt, ZOREMbiErrorMngtFuncElem)
