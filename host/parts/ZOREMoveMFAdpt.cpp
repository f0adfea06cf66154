#include "ZOREMoveMFAdpt.h"

#include <memory>
#include <set>

#include "ZORISpecObject.h"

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

// Several may tell of each other that they move along: each moves once. The first call on the way holds what
// the whole move has met.
HRESULT ZOREMoveMFAdpt::Move(const ZORMathTransformation& transformation) {
  using Features = std::set<const ZORBaseUnknown*>;
  static std::weak_ptr<Features> s_met;
  std::shared_ptr<Features> met = s_met.lock();
  if (!met) s_met = met = std::make_shared<Features>();
  met->insert(GetImpl());
  HRESULT result = S_OK;
  for (const ZORIMove_var each : GetMovable()) {
    if (each && met->insert(each->GetImpl()).second && Failed(each->Move(transformation))) result = E_FAIL;
  }
  return result;
}

ZORListValZORBaseUnknown_var ZOREMoveMFAdpt::GetMovable() {
  ZORListValZORBaseUnknown_var movable;
  AddMovableIn(ZORISpecObject_var(this), movable);
  return movable;
}
