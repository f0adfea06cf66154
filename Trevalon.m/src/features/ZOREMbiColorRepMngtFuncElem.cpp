// Shows functional elements in a given colour.
#include "ZOREMbiColorRepMngtFmAdpt.h"
#include "ZORExtension.h"

// Gives functional elements the colour behaviour of ZOREMbiColorRepMngtFmAdpt: the class adds no
// method of its own, Info names the feature types that get it, and the registration macro ties it
// to ZORIMbiColorRepMngt, under which callers ask for it.
class ZOREMbiColorRepMngtFuncElem
    : public ZORExtension<ZOREMbiColorRepMngtFuncElem, ZOREMbiColorRepMngtFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIMbiColorRepMngt::MetaObject,
      {"FunctionalSolid", "FunctionalQORGeom", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom",
       "FunctionalSubResultQORGeom", "FunctionalSubResultSolid", "BooleanOperationPrtCFS",
       "BooleanOperationQORGeomCFS", "ShapeContribution", "QORGeomContribution", "DressupContribution",
       "FunctionalSpecification", "FunctionalSpecificationQORGeom", "ElementaryFunctionalSpecification",
       "FunctionalSolidToConnect", "FunctionalQORGeomToConnect"}};
};
ZOR_REGISTER_BOA(ZORIMbiColorRepMngt, ZOREMbiColorRepMngtFuncElem)
