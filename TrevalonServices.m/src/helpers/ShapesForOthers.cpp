/*
 * Hangs a separate feature with a shape on each basic result of a modifier, and finds it again
 * through one attribute of that result. While the attribute leads to such a feature, others get
 * this one; when it leads to none, they get the result itself.
 */
#include "ShapesForOthers.h"

#include "ForEach.h"
#include "MadeAttribute.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "ZORFmManageContribution.h"

namespace {

constexpr const char* KeptShape = "_ShapeForOthers";

ZORISpecObject_var KeptBy(ZORBaseUnknown* result) { return Attribute(result, KeptShape).GetFeature(); }

HRESULT Keep(ZORBaseUnknown* result) {
  // A second call leaves the first shape alone, since by then the result may already have a
  // changed one.
  if (KeptBy(result)) return S_FALSE;
  MadeFeature shape(NewFeature(result, "TrevalonFeatures.feat", "KeptShape", ""));
  const Attribute kept = MadeAttribute(result, KeptShape, tk_component);
  if (!shape.Get() || !kept ||
      Failed(TrevalonGNServices::CreateScopeAndNodesFromGeom(shape.Get(), result, nullptr, 0)) ||
      Failed(kept.access->SetSpecObject(kept.key, shape.Get()))) {
    return E_FAIL;
  }
  // This comes last, when the attribute already points at the new feature: each failure above
  // returns before it.
  shape.Keep();
  return S_OK;
}

HRESULT Forget(ZORBaseUnknown* result) {
  TrevalonBasicServices::DeleteFeature(KeptBy(result));
  return S_OK;
}

HRESULT ForEachResult(ZORBaseUnknown* modifier, HRESULT (*handle)(ZORBaseUnknown*)) {
  ZORListValZORISpecObject_var results;
  const HRESULT listed = TrevalonFRTCServices::GetAllFunctionalResultToConnects(
      modifier, results, nullptr, nullptr, nullptr, ZORFmManageContribution_Basic);
  return Failed(listed) ? listed : ForEach(results, [&](ZORISpecObject& result) { return handle(&result); });
}

}  // namespace

HRESULT KeepShapesForOthers(ZORBaseUnknown* modifier) { return ForEachResult(modifier, Keep); }

HRESULT ForgetShapesForOthers(ZORBaseUnknown* modifier) { return ForEachResult(modifier, Forget); }

ZORISpecObject_var ResultForOthers(ZORBaseUnknown* result) {
  const ZORISpecObject_var kept = KeptBy(result);
  return kept ? kept : ZORISpecObject_var(result);
}
