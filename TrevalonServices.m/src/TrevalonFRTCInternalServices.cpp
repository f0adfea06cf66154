#include "TrevalonFRTCInternalServices.h"

#include "ArgumentError.h"
#include "ResultKinds.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"
#include "ZORMbiGeomElemType.h"

namespace {

bool IsAKindOf(ZORBaseUnknown* object, const char* lateType) {
  const ZORBaseUnknown* const feature = object->GetImpl();
  return feature && feature->IsAKindOf(lateType);
}

// Imports of the first generations hand over a plain solid that lies under them.
HRESULT IsOfAnOldImport(ZORBaseUnknown* object, ZORBoolean& answer, ZORFmResultType type) {
  if (type != ZORFmResultType_Any && type != ZORFmResultType_Solid && type != ZORFmResultType_Import) {
    return ArgumentError();
  }
  const ZORISpecObject_var feature(object);
  if (!feature) return E_FAIL;
  ZORISpecObject_var father;
  feature->GetFather(father.Receive());
  if (!ZORIFunctionalSpecificationDescription_var(father)) return S_OK;
  for (const ZORFmResultType owner : {ZORFmResultType_Import, ZORFmResultType_FunctionalBody}) {
    if (!answer)
      TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(father, answer, owner);
  }
  return S_OK;
}

// A feature that doesn't answer as a result to connect (yet) is told by its late type alone.
HRESULT IsOfItsLateType(ZORBaseUnknown* object, ZORBoolean& answer, ZORFmResultType type) {
  static const ResultKinds kinds{
      {"FunctionalSolidToConnect", {ZORFmResultType_Any, ZORFmResultType_Solid}},
      {"FunctionalQORGeomToConnect", {ZORFmResultType_Any, ZORFmResultType_Surfacic}}};
  const HRESULT tested = kinds.Test(object, type, answer);
  if (Failed(tested) || answer || !IsAKindOf(object, "Solid")) return tested;
  return IsOfAnOldImport(object, answer, type);
}

HRESULT IsSurfacic(ZORBaseUnknown* object, ZORBoolean& answer) {
  const HRESULT tested =
      TrevalonBasicServices::IsAGeometricalElement(object, ZORMbiGeomElemType_Shape, answer);
  if (Failed(tested) || answer) return tested;
  return TrevalonBasicServices::IsAGeometricalElement(object, ZORMbiGeomElemType_Volume, answer);
}

HRESULT IsOfAnImport(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = IsAKindOf(object, "ImportFunctionalSolidToConnect") ||
           IsAKindOf(object, "ImportFunctionalQORGeomToConnect");
  if (answer) return S_OK;
  return IsAKindOf(object, "Solid") ? IsOfAnOldImport(object, answer, ZORFmResultType_Import) : E_FAIL;
}

}  // namespace

HRESULT TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(ZORBaseUnknown* object, ZORBoolean& answer,
                                                                   const ZORFmResultType& type) {
  answer = FALSE;
  if (!object) return ArgumentError();
  if (!ZORIFunctionalResultToConnect_var(object)) return IsOfItsLateType(object, answer, type);
  static const ResultKinds kinds{
      {"ImportFunctionalSolidToConnect", {ZORFmResultType_ImportSolid}},
      {"ImportFunctionalQORGeomToConnect", {ZORFmResultType_ImportSurfacic}},
      {"UdfFunctionalSolidToConnect", {ZORFmResultType_Udf, ZORFmResultType_UdfSolid}},
      {"UdfFunctionalQORGeomToConnect", {ZORFmResultType_Udf, ZORFmResultType_UdfSurfacic}},
      {"DressupFunctionalSolidToConnect", {ZORFmResultType_ElementarySpec}}};
  switch (type) {
    case ZORFmResultType_Any:
      answer = TRUE;
      return S_OK;
    case ZORFmResultType_Solid:
      return TrevalonBasicServices::IsAGeometricalElement(object, ZORMbiGeomElemType_Solid, answer);
    case ZORFmResultType_Surfacic:
      return IsSurfacic(object, answer);
    case ZORFmResultType_Import:
      return IsOfAnImport(object, answer);
    case ZORFmResultType_Udf:
    case ZORFmResultType_ImportSolid:
    case ZORFmResultType_ImportSurfacic:
    case ZORFmResultType_UdfSolid:
    case ZORFmResultType_UdfSurfacic:
    case ZORFmResultType_ElementarySpec:
      return kinds.Test(object, type, answer);
    default:
      return E_FAIL;
  }
}
