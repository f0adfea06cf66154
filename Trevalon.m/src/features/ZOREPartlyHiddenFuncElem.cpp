// Answers the host's questions about functional bodies in which some elements are hidden from their designer.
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

// Whether any specification of the body is hidden. Functional sets keep a mark that tells it; in a body that
// is no functional set, the hidden specifications are counted.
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

  // Others, such as imports from the body, also get what is hidden from the designer. So for them, the result
  // may differ if the feature is hidden but active, or if it is a modifier of hidden features.
  bool DiffersForOthers() override {
    const ZORAllShown::Pause asTheDesignerSeesIt;
    OwnedList<ZORListValZORBaseUnknown_var> modified;
    const ZORIFmLocalModifier_var modifier(this);
    if (modifier) modifier->GetAllModifiedFeatures(modified.Receive());
    return std::ranges::any_of(*modified, IsOrLiesInHidden) ||
           (IsHidden(this) && Says(&TrevalonActivityServices::IsActive, this, ZORMbiActivity_Geometric));
  }

  // A hidden specification is updated even when some of its input shapes can't be: imports from the body
  // don't get this result, but one that is built for them alone. A specification that answers
  // ZORIFmImportMngt, as imports do, needs all its input shapes.
  bool DoesWithout(ZORBaseUnknown* input) override {
    return IsHidden(this) && !ZORIFmImportMngt_var(this) && (input->IsEqual(this) || IsShape(input));
  }
};
ZOR_REGISTER_BOA(ZORIPartlyHidden, ZOREPartlyHiddenFuncElem)
