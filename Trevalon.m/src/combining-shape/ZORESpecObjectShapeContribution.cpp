// What the host asks of every feature, such as its update, for shape contributions.
#include "TrevalonContributionInternalServices.h"
#include "TrevalonImportUpdateServices.h"
#include "UpdateInTransaction.h"
#include "ZORExtension.h"
#include "ZORMfSolidGeom.h"

class ZORESpecObjectShapeContribution : public ZORExtension<ZORESpecObjectShapeContribution, ZORMfSolidGeom> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"ShapeContribution"}};

  // Makes the contribution and, as a feature of its own, its result.
  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override {
    ZORISpecObject* const made = ZORMfSolidGeom::Instanciate(name, container, flag);
    if (made) TrevalonContributionInternalServices::CreateShapeContributionResultOut(made);
    return made;
  }

  int Update(ZORBaseUnknown_var context) override {
    return UpdateInTransaction(this, [&] {
      // An optimised link gives the contribution the result of an import, but doesn't make the contribution
      // depend on it. So the host may not have updated this result yet.
      ZORError* error = nullptr;
      TrevalonImportUpdateServices::ManageImportBeforeProceduralUpdateIfNecessary(this, &error);
      RaiseAsUpdateError(this, error);
      return ZORMfSolidGeom::Update(context);
    });
  }

  // A contribution has no inputs from other documents.
  void GetExternalSpecifications(ZORListValZORISpecObject_var& specifications) override {
    specifications.RemoveAll();
  }
  HRESULT ResetAllExternalSpecifications(const ZORListValZORISpecObject_var&) override { return S_OK; }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectShapeContribution)
ZOR_REGISTER_TIE(ZORIMechanicalFeature, ZORESpecObjectShapeContribution)
ZOR_REGISTER_TIE(ZORIGeometricalElement, ZORESpecObjectShapeContribution)
ZOR_REGISTER_TIE(ZORI3DGeometricalElement, ZORESpecObjectShapeContribution)
