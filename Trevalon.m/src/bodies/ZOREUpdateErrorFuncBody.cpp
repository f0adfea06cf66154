// When the update error of a functional body is to be shown, hidden or removed, the same is first done for
// the body's combining shapes.
#include "CombiningShapes.h"
#include "ZOREUpdateErrorFmAdpt.h"

class ZOREUpdateErrorFuncBody : public ZORExtension<ZOREUpdateErrorFuncBody, ZOREUpdateErrorFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORBaseUnknown::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};

  void BuildErrorRep() override {
    ForEachShape(&ZORIUpdateError::BuildErrorRep);
    ZOREUpdateErrorFmAdpt::BuildErrorRep();
  }
  void UnreferenceErrorRep() override {
    ForEachShape(&ZORIUpdateError::UnreferenceErrorRep);
    ZOREUpdateErrorFmAdpt::UnreferenceErrorRep();
  }
  void UnsetUpdateError() override {
    for (const ZORICFS_var& shape : Shapes()) UnsetUpdateErrorXUM(shape);
    ZOREUpdateErrorFmAdpt::UnsetUpdateError();
  }

 private:
  ZORListValZORICFS_var Shapes() {
    ZORListValZORICFS_var shapes;
    ListCombiningShapes(this, shapes);
    return shapes;
  }
  void ForEachShape(void (ZORIUpdateError::*step)()) {
    for (const ZORICFS_var& shape : Shapes()) {
      if (const ZORIUpdateError_var carrier(shape); carrier) (*carrier.*step)();
    }
  }
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorFuncBody)
