#include "ZOREMechanicalCCPFuncSpecAdpt.h"
#include "ZORExtension.h"

// Pasted on an edge that the designer selected, a chamfer cuts that one in place of its own.
class ZOREMechanicalCCPChamfer
    : public ZORExtension<ZOREMechanicalCCPChamfer, ZOREMechanicalCCPFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalCCP::MetaObject, {"ChamferSpecification"}};

  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override {
    ZORListValZORBaseUnknown_var edges;
    GetListOfEFSInputBrep(edges);
    ZORListValZORISpecObject_var favorites;
    for (const ZORISpecObject_var edge : edges) favorites.Append(edge);
    return favorites;
  }
};
ZOR_REGISTER_BOA(ZORIMechanicalCCP, ZOREMechanicalCCPChamfer)
