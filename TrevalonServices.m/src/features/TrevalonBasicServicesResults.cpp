// Results of features, and how a feature is shown.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "TrevalonBasicServices.h"
#include "ZORIFmGhostStatus.h"
#include "ZORIMechanicalTool.h"
#include "ZORIShapeFeatureBody.h"
#include "ZORIShapeInOutAccess.h"
#include "ZORISlaveGeometry.h"
#include "ZORISpecObject.h"
#include "ZORISpecVisible.h"
#include "ZORISpecVisibleChild.h"
#include "ZORMfBRepServices.h"

namespace {

ZORISpecObject_var ResultOfTool(ZORIMechanicalTool* tool) {
  ZORISpecObject_var last;
  tool->GetCurrentFeature(last.Receive());
  const ZORISlaveGeometry_var slave(last);
  // A last shape that is a slave, that is, only the result of another feature, doesn't count.
  if (!last || (slave && slave->IsSlave())) return nullptr;

  ZORISpecObject_var result;
  // A shape may tell its result through either interface.
  if (const ZORIShapeInOutAccess_var access(last); access) access->GetResultOut(result.Receive());
  if (const ZORIShapeFeatureBody_var shape(last); !result && shape) shape->GetResultOut(result.Receive());
  return result;
}

}  // namespace

HRESULT TrevalonBasicServices::GetResultIn(ZORBaseUnknown* feature, ZORISpecObject** result) {
  if (!feature || !result) return ArgumentError();
  *result = nullptr;
  const ZORIShapeInOutAccess_var access(feature);
  ZORISpecObject_var found;
  if (!access || Failed(access->GetResultIn(found.Receive()))) return E_FAIL;
  return HandOut(found, result);
}

ZORISpecObject_var TrevalonBasicServices::GetResultOut(ZORBaseUnknown* object, ZORBoolean hostOnly) {
  if (!object) return nullptr;
  const ZORIMechanicalTool_var tool(object);
  return tool && !hostOnly ? ResultOfTool(tool) : ZORMfBRepServices::GetResultOut(object);
}

HRESULT TrevalonBasicServices::GetVisibleFeature(ZORBaseUnknown* feature, ZORBaseUnknown** visible) {
  if (!feature || !visible) return E_FAIL;
  *visible = nullptr;
  const ZORISpecVisible_var shown(feature);
  return shown ? shown->GetVisibleFeature(0, *visible) : E_FAIL;
}

ZORBoolean TrevalonBasicServices::IsVisibleFeature(ZORBaseUnknown* feature, ZORBoolean& parametersShown) {
  const ZORISpecVisible_var shown(feature);
  // 0: shown; 1: hidden with its parameters; 2: hidden, but its parameters are shown. Only 1 counts as hidden
  // here.
  if (!shown || shown->GetVisibilityStatus(0) != 1) return TRUE;
  const ZORISpecVisibleChild_var father(FatherOf(feature));
  int status = 0;
  if (father) father->VisibilityChildStatus(ZORSpecVisibility_Tree, feature, &status);
  if (status == 2) parametersShown = TRUE;
  return FALSE;
}

HRESULT TrevalonBasicServices::IsGhost(ZORBaseUnknown* feature, ZORBoolean& ghost) {
  ghost = TRUE;
  if (!feature) return ArgumentError();
  const ZORIFmGhostStatus_var status(feature);
  return status ? InApplicationFrame([&] { return status->GetGhostStatus(ghost); }) : E_FAIL;
}

HRESULT TrevalonBasicServices::SwapGhostStatus(ZORBaseUnknown* feature, ZORBoolean ghost) {
  if (!feature) return ArgumentError();
  const ZORIFmGhostStatus_var status(feature);
  ZORBoolean present = TRUE;
  if (!status || Failed(status->GetGhostStatus(present))) return E_FAIL;
  return (present != FALSE) == (ghost != FALSE) ? S_FALSE : status->SetGhostStatus(ghost);
}
