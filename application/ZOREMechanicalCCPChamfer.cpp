#include "ZOREMechanicalCCPFuncSpecAdpt.h"
#include "ZORExtension.h"

// Tells which edges a chamfer cuts. When it has only one edge, and the designer selects another one for the
// paste, the copy cuts that one.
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
