#include "ZOREMoveMFAdpt.h"

#include <array>
#include <memory>
#include <set>

#include "ZORISpecObject.h"
#include "ZORMathTransformation.h"

namespace {

void AddMovableIn(const ZORISpecObject_var& feature, ZORListValZORBaseUnknown_var& movable) {
  ZORListValZORISpecObject_var components;
  if (feature) feature->ListComponents(components);
  for (const ZORISpecObject_var& component : components) {
    if (ZORIMove_var(component)) {
      movable.Append(component);
    } else {
      AddMovableIn(component, movable);
    }
  }
}

}  // namespace

// Features may each name the other as moving along, so each moves once by a transformation. The outermost
// call remembers both, as an application may meanwhile move some of them by another transformation.
HRESULT ZOREMoveMFAdpt::Move(const ZORMathTransformation& transformation) {
  using Moves = std::set<std::pair<const ZORBaseUnknown*, std::array<double, 12>>>;
  static std::weak_ptr<Moves> s_met;
  std::shared_ptr<Moves> met = s_met.lock();
  if (!met) s_met = met = std::make_shared<Moves>();
  std::array<double, 12> by;
  transformation.GetCoefficients(by.data());
  met->emplace(GetImpl(), by);
  HRESULT result = S_OK;
  for (const ZORIMove_var each : GetMovable()) {
    if (each && met->emplace(each->GetImpl(), by).second && Failed(each->Move(transformation)))
      result = E_FAIL;
  }
  return result;
}

ZORListValZORBaseUnknown_var ZOREMoveMFAdpt::GetMovable() {
  ZORListValZORBaseUnknown_var movable;
  AddMovableIn(ZORISpecObject_var(this), movable);
  return movable;
}
