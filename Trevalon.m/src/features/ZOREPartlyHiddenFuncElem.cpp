// What local work hides: specifications of the functional body that an element belongs to.
#include "FunctionalElementTypes.h"
#include "GhostCount.h"
#include "PlaceInPart.h"
#include "ZORExtension.h"
#include "ZORIFunctionalSet.h"
#include "ZORIPartlyHidden.h"

namespace {

// A plain body has no mark.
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

}  // namespace

class ZOREPartlyHiddenFuncElem : public ZORExtension<ZOREPartlyHiddenFuncElem, ZORIPartlyHidden> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIPartlyHidden::MetaObject, FunctionalElementTypes};

  HRESULT ListWhole(ZORListValZORBaseUnknown_var& whole) override {
    const ZORIFunctionalBody_var body = BodyOf(this);
    if (!HidesSomething(body)) return S_FALSE;
    whole.Append(body);
    ZORISpecObject_var result;
    TrevalonFunctionalResultServices::GetFunctionalResult(body, &result.Receive(), "");
    if (result && !(result == body)) whole.Append(result);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIPartlyHidden, ZOREPartlyHiddenFuncElem)
