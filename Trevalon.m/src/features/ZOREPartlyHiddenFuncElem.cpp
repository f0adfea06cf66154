// Tells the host what is hidden in a functional body while its designer works on other elements of it.
#include <algorithm>

#include "Ancestors.h"
#include "FunctionalElementTypes.h"
#include "GhostCount.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReleaseGhost.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "ZORAllShown.h"
#include "ZORExtension.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalSet.h"
#include "ZORIPartlyHidden.h"
#include "ZORIUdfFeature.h"
#include "ZORMbiActivity.h"

namespace {

// Whether anything in the body is hidden. Functional sets keep a mark that tells it; in a plain functional
// body the hidden specifications are counted.
bool HidesSomething(ZORBaseUnknown* body) {
  GhostMark mark = ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;
  GhostCount count;
  if (ZORIFunctionalSet_var(body)) {
    ReadGhostMark(body, mark);
  } else if (body) {
    count.AddFrom(body);
    mark = count.GetMark();
  }
  return mark != ZORIFmGhostStatus::FMAllAggregatedElementGhostStatus_NoGhost;
}

bool IsHidden(ZORBaseUnknown* element) { return Says(&TrevalonBasicServices::IsGhost, element); }

// Whether the element is hidden, by itself or because it lies in a hidden instance of a template.
bool IsOrLiesInHidden(ZORBaseUnknown* element) {
  const auto instance = AncestorOf<ZORIUdfFeature>(element);
  return IsHidden(element) || (instance && IsOrLiesInHidden(instance));
}

}  // namespace

class ZOREPartlyHiddenFuncElem : public ZORExtension<ZOREPartlyHiddenFuncElem, ZORIPartlyHidden> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIPartlyHidden::MetaObject, FunctionalElementTypes};

  HRESULT ListWhole(ZORListValZORBaseUnknown_var& holders) override {
    const ZORIFunctionalBody_var body = BodyOf(this);
    if (!HidesSomething(body)) return S_FALSE;
    holders.Append(body);
    ZORISpecObject_var result;
    TrevalonFunctionalResultServices::GetFunctionalResult(body, &result.Receive(), "");
    if (result && !(result == body)) holders.Append(result);
    return S_OK;
  }

  // Others may get another result than the designer in two cases. A hidden feature that is active is built
  // only for others. And a modifier of hidden features gives their shapes only to others.
  bool DiffersForOthers() override {
    const ZORAllShown::Pause asTheDesignerSeesIt;
    OwnedList<ZORListValZORBaseUnknown_var> modified;
    const ZORIFmLocalModifier_var modifier(this);
    if (modifier) modifier->GetAllModifiedFeatures(modified.Receive());
    return std::ranges::any_of(*modified, IsOrLiesInHidden) ||
           (IsHidden(this) && Says(&TrevalonActivityServices::IsActive, this, ZORMbiActivity_Geometric));
  }

  // The designer doesn't see the result of a hidden specification, and others get one that is built for them
  // alone. So its update goes on without input shapes that can't be updated. Only imports need all of theirs.
  bool DoesWithout(ZORBaseUnknown* input) override {
    return IsHidden(this) && !ZORIFmImportMngt_var(this) && (input->IsEqual(this) || IsShape(input));
  }
};
ZOR_REGISTER_BOA(ZORIPartlyHidden, ZOREPartlyHiddenFuncElem)
