#include "ZOREUdfExternalViewFuncSpecAdpt.h"

#include "Ancestors.h"
#include "CallersList.h"
#include "CombiningShapes.h"
#include "FeatureSet.h"
#include "KeptLastError.h"
#include "ModifierChains.h"
#include "PlaceInPart.h"
#include "ZORICCPable.h"
#include "ZORIFunctionalSpecification.h"

namespace {

// Lists the features that take part in a combining shape. Specifications under the same father have the same
// combining shape, so only the first of them is listed.
ZORListValZORBaseUnknown_var OneOfEachCombiningShape(const ZORListValZORBaseUnknown_var& features) {
  ZORListValZORBaseUnknown_var shaped;
  FeatureSet places;
  for (const ZORBaseUnknown_var& feature : features) {
    if (ZORIFunctionalSpecification_var(feature) && !places.Add(FatherOf(feature))) continue;
    if (CombiningShapeOf(feature)) shaped.Append(feature);
  }
  return shaped;
}

// Whether the specification fits the combining shapes of the features. Features without one, such as
// sketches, go with any specification.
bool GoesWithCombiningShapesOf(ZORBaseUnknown* specification, const ZORListValZORBaseUnknown_var& features) {
  const KeptLastError kept;  // the comparison may leave a last error, which nobody needs
  ZORListValZORBaseUnknown_var shaped = OneOfEachCombiningShape(features);
  ZORListValZORBaseUnknown_var* others = &shaped;
  ZORBoolean compatible = FALSE;
  TrevalonCFSServices::CompareCFS(specification, others, compatible);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return !shaped.Size() || compatible;
}

}  // namespace

HRESULT ZOREUdfExternalViewFuncSpecAdpt::AddNecessaryFeatures(ZORListValZORBaseUnknown_var*& features) {
  if (features && !GoesWithCombiningShapesOf(this, *features)) features->RemoveValue(this);
  return ZOREUdfExternalViewFMAdpt::AddNecessaryFeatures(features);
}

HRESULT ZOREUdfExternalViewFuncSpecAdpt::ComputeNecessaryFeatures(
    ZORSysSimpleHashTable*&, ZORListValZORISpecObject_var*&, ZORListValZORISpecObject_var*& inputsOutputs) {
  const ZORICCPable_var copyable(this);
  if (!copyable) return E_FAIL;
  int canBeCopied = 1;
  ZORUnicodeString message;
  // A specification that can't be copied asks to stay outside of the template.
  if (Succeeded(copyable->CanBeCopied(ZORListValZORBaseUnknown_var(), canBeCopied, message)) && !canBeCopied)
    CallersList(inputsOutputs).Append(this);
  return S_OK;
}

HRESULT ZOREUdfExternalViewFuncSpecAdpt::RestoreOnInstanciation(const ZORListValZORISpecObject_var* features,
                                                                int mode) {
  const HRESULT restored = ZOREUdfExternalViewFMAdpt::RestoreOnInstanciation(features, mode);
  // A specification inside an instance doesn't contribute itself: the instance does.
  if (Failed(restored) || !BodyOf(this) || AncestorOf<ZORIFunctionalSpecification>(this)) return restored;
  const HRESULT contributed = ZORIFunctionalSpecification_var(this)->ManageAllContributions();
  EnterModifierChains(this, true);
  return contributed;
}
