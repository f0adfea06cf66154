// Tells which set holds the content of a main functional set that has a result: its root functional set.
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"
#include "ZORMmiGeometricalFeatureWithASetAdaptor.h"

class ZOREMmiGeometricalFeatureWithASetMainFuncSet3DGeom
    : public ZORExtension<ZOREMmiGeometricalFeatureWithASetMainFuncSet3DGeom,
                          ZORMmiGeometricalFeatureWithASetAdaptor> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIMmiGeometricalFeatureWithASet::MetaObject,
                                     {"MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  HRESULT GetSet(ZORISpecObject_var& set, int& flag) override {
    flag = 0;
    TrevalonFunctionalBodyInternalServices::GetRootFunctionalSet(this, &set.Receive());
    return set ? S_OK : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIMmiGeometricalFeatureWithASet, ZOREMmiGeometricalFeatureWithASetMainFuncSet3DGeom)
