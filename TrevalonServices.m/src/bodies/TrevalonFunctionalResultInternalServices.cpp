#include "TrevalonFunctionalResultInternalServices.h"

#include "ArgumentError.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "PlaceInPart.h"
#include "ResultKinds.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFlags.h"
#include "ZORICFS.h"
#include "ZORIDescendants.h"
#include "ZORIFmInit3DGeoVisu.h"
#include "ZORISpecAttrAccess.h"
#include "ZORKeySetTrevalonFeatures.h"

namespace {

// Attributes are found by their names, so the key of solid results serves surfacic ones, too.
bool HasCombiningShape(ZORBaseUnknown* result) {
  const ZORISpecAttrAccess_var access(result);
  const ZORISpecAttrKey* const key = ZORKeySetTrevalonFeatures::GetKeyFunctionalSolid_CFS(access);
  return access && key && access->IsValued(key);
}

// The place behind the last result under the tool; the first place when there is no result yet.
int PlaceForResult(ZORIDescendants& tool) {
  for (int position = tool.GetNumberOfChildren(); position > 0; --position) {
    if (IsAResultFeature(tool.GetChildAtPosition(position))) return position + 1;
  }
  return 1;
}

HRESULT PutUnderTool(ZORISpecObject* tool, const ZORISpecObject_var& result) {
  const ZORIDescendants_var children(tool);
  if (!children) return E_FAIL;
  // In trees of the old kind, which this switch brings back, a new result is the last child.
  return TrevalonFlags::FM_OLD_GRAPH_VISU()
             ? TrevalonBasicServices::AppendChild(tool, result)
             : TrevalonBasicServices::AddChildAtPosition(tool, result, PlaceForResult(*children));
}

}  // namespace

HRESULT TrevalonFunctionalResultInternalServices::IsAFunctionalResult(ZORBaseUnknown* object,
                                                                      ZORBoolean& answer,
                                                                      const ZORFmResultType& type) {
  static const ResultKinds kinds{{"FunctionalSolid", {ZORFmResultType_Any, ZORFmResultType_Solid}},
                                 {"FunctionalQORGeom", {ZORFmResultType_Any, ZORFmResultType_Surfacic}}};
  const HRESULT tested = kinds.Test(object, type, answer);
  if (!answer || HasCombiningShape(object)) return tested;
  answer = FALSE;
  return E_FAIL;
}

HRESULT TrevalonFunctionalResultInternalServices::IsAFunctionalSubResult(ZORBaseUnknown* object,
                                                                         ZORBoolean& answer,
                                                                         const ZORFmResultType& type) {
  static const ResultKinds kinds{
      {"FunctionalSubResultSolid", {ZORFmResultType_Any, ZORFmResultType_Solid}},
      {"FunctionalSubResultQORGeom", {ZORFmResultType_Any, ZORFmResultType_Surfacic}}};
  const HRESULT tested = kinds.Test(object, type, answer);
  return tested == S_OK && !answer ? S_FALSE : tested;
}

HRESULT TrevalonFunctionalResultInternalServices::CreateFuncResult(ZORICFS* cfs, ZORISpecObject* tool,
                                                                   ZORUnicodeString* catalog,
                                                                   ZORUnicodeString* startup,
                                                                   ZORISpecObject** result) {
  if (!cfs || !tool || !result) return ArgumentError();
  *result = nullptr;
  MadeFeature made(catalog && startup ? NewFeature(cfs, *catalog, *startup, "")
                                      : NewFeature(cfs, "TrevalonFeatures.feat", "FunctionalSolid", ""));
  const ZORISpecAttrAccess_var access(made.Get());
  const ZORISpecObject_var shape(cfs);
  if (!access || !shape || Failed(PutUnderTool(tool, made.Get())) ||
      Failed(access->SetSpecObject(ZORKeySetTrevalonFeatures::GetKeyFunctionalSolid_CFS(access), shape))) {
    return E_FAIL;
  }
  ZORISpecObject_var newResult = made.Get();
  made.Keep();
  return HandOut(newResult, result);
}

HRESULT TrevalonFunctionalResultInternalServices::CreateVisu(ZORBaseUnknown* result) {
  if (!result) return ArgumentError();
  const ZORIFmInit3DGeoVisu_var display(result);
  return display ? display->InitVisu(nullptr) : E_FAIL;
}

HRESULT TrevalonFunctionalResultInternalServices::DefineBagRepType(ZORBaseUnknown* result,
                                                                   ZORBaseUnknown* owner) {
  if (!result) return ArgumentError();
  const ZORIFmInit3DGeoVisu_var display(result);
  return display ? display->InitVisu(owner) : S_OK;
}
