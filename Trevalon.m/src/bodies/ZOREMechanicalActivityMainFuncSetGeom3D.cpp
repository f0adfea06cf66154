// When the activity of a functional body changes, its node in the tree is drawn again.
#include "ZOREMechanicalActivityFMAdpt.h"
#include "ZORExtension.h"

class ZOREMechanicalActivityMainFuncSetGeom3D
    : public ZORExtension<ZOREMechanicalActivityMainFuncSetGeom3D, ZOREMechanicalActivityFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalActivity::MetaObject, {"MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIMechanicalActivity, ZOREMechanicalActivityMainFuncSetGeom3D)
