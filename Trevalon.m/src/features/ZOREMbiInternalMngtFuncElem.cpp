// Answers questions about functional elements, such as their kind.
#include "ZOREMbiInternalMngtFmAdpt.h"
#include "ZORExtension.h"

// Gives functional elements the answers of ZOREMbiInternalMngtFmAdpt under the interface
// ZORIMbiInternalMngt; the class holds no logic of its own, so a change in behaviour belongs in
// the adapter and a change in who gets it belongs in Info.
class ZOREMbiInternalMngtFuncElem
    : public ZORExtension<ZOREMbiInternalMngtFuncElem, ZOREMbiInternalMngtFmAdpt> {
 public:
  // The list starts with the same types as the one in ZOREMbiColorRepMngtFuncElem and then adds
  // FMInputHandle, PrtCFS, PrtCFE and QORGeomCFE, which answer these questions but get no colour
  // behaviour from that extension.
  static constexpr ZORClassInfo Info{4,
                                     ZORIMbiInternalMngt::MetaObject,
                                     {"FunctionalSolid",
                                      "FunctionalQORGeom",
                                      "MainFunctionalSetSolid",
                                      "MainFunctionalSetQORGeom",
                                      "FunctionalSubResultQORGeom",
                                      "FunctionalSubResultSolid",
                                      "BooleanOperationPrtCFS",
                                      "BooleanOperationQORGeomCFS",
                                      "ShapeContribution",
                                      "QORGeomContribution",
                                      "DressupContribution",
                                      "FunctionalSpecification",
                                      "FunctionalSpecificationQORGeom",
                                      "ElementaryFunctionalSpecification",
                                      "FunctionalSolidToConnect",
                                      "FunctionalQORGeomToConnect",
                                      "FMInputHandle",
                                      "PrtCFS",
                                      "PrtCFE",
                                      "QORGeomCFE"}};
};
ZOR_REGISTER_BOA(ZORIMbiInternalMngt, ZOREMbiInternalMngtFuncElem)
