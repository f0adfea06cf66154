// What the host asks of every feature, such as its update, for contributions to surfaces.
#include "GeometryInterfaces.h"
#include "UpdateInTransaction.h"
#include "ZORMf3DGeometricalElement.h"

class ZORESpecObjectQORGeomContribution
    : public ZORExtension<ZORESpecObjectQORGeomContribution, ZORMf3DGeometricalElement> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMf3DGeometricalElement::MetaObject, {"QORGeomContribution"}};

  int Update(ZORBaseUnknown_var context) override {
    return UpdateInTransaction(this, [&] { return ZORMf3DGeometricalElement::Update(context); });
  }

  // A contribution has no inputs from other documents.
  void GetExternalSpecifications(ZORListValZORISpecObject_var& specifications) override {
    specifications.RemoveAll();
  }
  HRESULT ResetAllExternalSpecifications(const ZORListValZORISpecObject_var&) override { return S_OK; }
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectQORGeomContribution)
