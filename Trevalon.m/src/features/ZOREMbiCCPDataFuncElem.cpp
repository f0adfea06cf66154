// Between copy and paste, functional elements remember where they came from and where they go.
#include "ZOREMbiCCPDataAdpt.h"
#include "ZORExtension.h"

class ZOREMbiCCPDataFuncElem : public ZORExtension<ZOREMbiCCPDataFuncElem, ZOREMbiCCPDataAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORIMbiCCPData::MetaObject,
      {"FunctionalBody", "MainFunctionalSet", "MainFunctionalSetQORGeom", "MainFunctionalSetSolid",
       "FunctionalSet", "FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIMbiCCPData, ZOREMbiCCPDataFuncElem)
