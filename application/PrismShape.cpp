#include "PrismShape.h"

#include "KeptPosition.h"
#include "KeyNamed.h"
#include "Operands.h"
#include "ZORBody.h"
#include "ZORGeoFactory.h"
#include "ZORISpecObject.h"
#include "ZORMathTransformation.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMfBRepServices.h"

namespace {

// Whether a block has a side of length 0, or just one of negative length, so that its corners run clockwise.
// In a mirrored block the corners have to run clockwise. So the answer is always no for a mirrored block, and
// the modeler refuses what is wrong.
bool LacksSide(const ZORISpecAttrAccess_var& specification) {
  ZORListValdouble profile;
  specification->GetListDouble(KeyNamed(specification, prism::Profile), profile);
  if (profile.Size() != 8) return false;
  const double left = profile[1], front = profile[2], right = profile[3], back = profile[8];
  const bool isBlock = profile[4] == front && profile[5] == right && profile[6] == back && profile[7] == left;
  return isBlock && (right - left) * (back - front) <= 0 &&
         Determinant(ReadPlacement(specification).GetPlacement()) > 0;
}

HRESULT ReturnInputError(const char* reason) {
  return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, new ZORMbiInputError(reason, "Prisms"));
}

}  // namespace

ZORMathTransformation ReadPlacement(const ZORISpecAttrAccess_var& specification) {
  return ReadPosition(specification, prism::Placement);
}

ZORUnicodeString ReadOperand(const ZORISpecAttrAccess_var& specification) {
  const ZORUnicodeString chosen = specification->GetString(KeyNamed(specification, prism::Operand));
  return chosen.IsEmpty() ? operand::Added : chosen;
}

ZORBody_var MakePrism(const ZORISpecAttrAccess_var& specification, const ZORGeoFactory_var& factory,
                      ZORTopData* data) {
  ZORListValdouble profile;
  specification->GetListDouble(KeyNamed(specification, prism::Profile), profile);
  const double height = specification->GetDouble(KeyNamed(specification, prism::Height));
  const ZORMathTransformation placement = ReadPlacement(specification);
  ZORListValZORMathPoint bottom, top;
  for (int i = 1; i < profile.Size(); i += 2) {
    bottom.Append(placement * ZORMathPoint(profile[i], profile[i + 1], 0));
    top.Append(placement * ZORMathPoint(profile[i], profile[i + 1], height));
  }
  return MakePrism(bottom, top, factory, data);
}

// Counted from 0, corner i of the polygon stands at point 2i on the bottom and 2i + 1 on the top.
ZORBody_var MakePrism(const ZORListValZORMathPoint& bottom, const ZORListValZORMathPoint& top,
                      const ZORGeoFactory_var& factory, ZORTopData* data, const ZORUnicodeString& prefix) {
  const int corners = bottom.Size();
  if (corners < 3) ZORError::Throw(new ZORMbiInputError("CornersMissing", "Prisms"), __FILE__, __LINE__);
  ZORListValZORMathPoint points;
  for (int i = 1; i <= corners; ++i) {
    points.Append(bottom[i]);
    points.Append(top[i]);
  }

  ZORRawCollint loops;
  ZORListValZORUnicodeString keys;
  const auto addFace = [&](const ZORUnicodeString& key, const std::vector<int>& loop) {
    // CreatePolyhedron wants for each face the number of its loops, then the length and the points of each.
    keys.Append(prefix + key);
    loops.Append(1);
    loops.Append(static_cast<int>(loop.size()));
    for (const int point : loop) loops.Append(point);
  };
  std::vector<int> down, up;
  for (int i = 0; i < corners; ++i) {
    down.push_back(2 * (corners - 1 - i));
    up.push_back(2 * i + 1);
  }
  addFace("bottom", down);
  addFace("top", up);
  for (int i = 0; i < corners; ++i) {
    const int next = (i + 1) % corners;
    addFace("side " + std::to_string(i + 1), {2 * i, 2 * next, 2 * next + 1, 2 * i + 1});
  }
  return factory->CreatePolyhedron(data, points, loops, keys);
}

HRESULT BuildPrism(const ZORISpecAttrAccess_var& specification, ZORBaseUnknown* frtc, ZORTopData* data,
                   ZORBody_var& body) {
  if (specification->GetDouble(KeyNamed(specification, prism::Height)) <= 0)
    return ReturnInputError("HeightNotPositive");
  if (LacksSide(specification)) return ReturnInputError("SideNotPositive");
  body = MakePrism(specification, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)), data);
  return S_OK;
}
