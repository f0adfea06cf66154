#include "ZOREMoveMFAdpt.h"

#include <array>
#include <memory>
#include <set>

#include "ZORISpecObject.h"
#include "ZORMathTransformation.h"

namespace {

void AddMovableIn(const ZORISpecObject_var& feature, ZORListValZORBaseUnknown_var& movableFeatures) {
  ZORListValZORISpecObject_var components;
  if (feature) feature->ListComponents(components);
  for (const ZORISpecObject_var& component : components) {
    if (ZORIMove_var(component)) {
      movableFeatures.Append(component);
    } else {
      AddMovableIn(component, movableFeatures);
    }
  }
}

}  // namespace

// Two features may each name the other as moving along. So a feature moves along only once by the same
// transformation. The moves are remembered until the outermost call ends, each with its transformation, since
// an application may meanwhile move some features by another transformation.
HRESULT ZOREMoveMFAdpt::Move(const ZORMathTransformation& transformation) {
  using Moves = std::set<std::pair<const ZORBaseUnknown*, std::array<double, 12>>>;
  static std::weak_ptr<Moves> s_moves;
  std::shared_ptr<Moves> moves = s_moves.lock();
  if (!moves) s_moves = moves = std::make_shared<Moves>();
  std::array<double, 12> coefficients;
  transformation.GetCoefficients(coefficients.data());
  moves->emplace(GetImpl(), coefficients);
  HRESULT result = S_OK;
  for (const ZORIMove_var each : GetMovable()) {
    if (each && moves->emplace(each->GetImpl(), coefficients).second && Failed(each->Move(transformation)))
      result = E_FAIL;
  }
  return result;
}

ZORListValZORBaseUnknown_var ZOREMoveMFAdpt::GetMovable() {
  ZORListValZORBaseUnknown_var movableFeatures;
  AddMovableIn(ZORISpecObject_var(this), movableFeatures);
  return movableFeatures;
}
