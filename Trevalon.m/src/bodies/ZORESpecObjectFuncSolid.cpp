// Lets the host update functional solids like its own solids.
#include "GeometryInterfaces.h"
#include "Says.h"
#include "TrevalonCFSServices.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORMfSolidGeom.h"

class ZORESpecObjectFuncSolid : public ZORExtension<ZORESpecObjectFuncSolid, ZORMfSolidGeom> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfSolidGeom::MetaObject, {"FunctionalSolid"}};

  // Raises an error of the combining shape as one of the solid, as the designer doesn't see the combining
  // shape.
  int Update(ZORBaseUnknown_var context) override {
    try {
      return ZORMfSolidGeom::Update(context);
    } catch (ZORError* error) {
      ZORError* const own = AsOwnError(ZORMbiErrorServices::CastToZORMfErrUpdate(error));
      if (own) error->Flush();
      ZORError::Throw(own ? own : error, __FILE__, __LINE__);
    }
  }

 private:
  // Makes an error of the solid out of one of a combining shape. Null when something else has failed.
  ZORError* AsOwnError(ZORMfErrUpdate* error) {
    const ZORISpecObject_var failed = error ? error->GetAssociatedFeature() : nullptr;
    return failed && Says(&TrevalonCFSServices::IsACFSOrIsInCFS, failed, nullptr)
               ? ZORMbiErrorServices::SetDupliUpdateError(this, error, ZORMbiErrorMngtType_Duplicate)
               : nullptr;
  }
};
ZOR_REGISTER_TIE_GEOMETRY(ZORESpecObjectFuncSolid)
ZOR_REGISTER_TIE(ZORIMechanicalProperties, ZORESpecObjectFuncSolid)
ZOR_REGISTER_TIE(ZORIMfActivityRestore, ZORESpecObjectFuncSolid)
ZOR_REGISTER_TIE(ZORIMfGeom, ZORESpecObjectFuncSolid)
ZOR_REGISTER_TIE(ZORIShapeFeatureProperties, ZORESpecObjectFuncSolid)
