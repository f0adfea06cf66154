#include "PrismShape.h"

#include "KeyNamed.h"
#include "ZORBody.h"
#include "ZORGeoFactory.h"
#include "ZORMathPoint.h"
#include "ZORMathTransformation.h"

ZORMathTransformation ReadPlacement(const ZORISpecAttrAccess_var& specification) {
  ZORListValdouble values;
  specification->GetListDouble(KeyNamed(specification, prism::Placement), values);
  if (values.Size() != 12) return {};
  double coefficients[12];
  std::copy(values.begin(), values.end(), coefficients);
  return ZORMathTransformation(coefficients);
}

// Corner i of the profile stands at point 2i on the bottom and 2i + 1 on the top.
ZORBody_var MakePrism(const ZORISpecAttrAccess_var& specification, const ZORGeoFactory_var& factory,
                      ZORTopData* data) {
  ZORListValdouble profile;
  specification->GetListDouble(KeyNamed(specification, prism::Profile), profile);
  const double height = specification->GetDouble(KeyNamed(specification, prism::Height));
  const ZORMathTransformation placement = ReadPlacement(specification);
  const int corners = profile.Size() / 2;

  ZORListValZORMathPoint points;
  for (int i = 0; i < corners; ++i) {
    for (const double z : {0.0, height}) {
      points.Append(placement * ZORMathPoint(profile[2 * i + 1], profile[2 * i + 2], z));
    }
  }

  ZORRawCollint loops;
  ZORListValZORUnicodeString keys;
  const auto addFace = [&](const ZORUnicodeString& key, const std::vector<int>& loop) {
    keys.Append(key);
    loops.Append(1);
    loops.Append(static_cast<int>(loop.size()));
    for (const int point : loop) loops.Append(point);
  };
  std::vector<int> bottom, top;
  for (int i = 0; i < corners; ++i) {
    bottom.push_back(2 * (corners - 1 - i));
    top.push_back(2 * i + 1);
  }
  addFace("bottom", bottom);
  addFace("top", top);
  for (int i = 0; i < corners; ++i) {
    const int next = (i + 1) % corners;
    addFace("side " + std::to_string(i + 1), {2 * i, 2 * next, 2 * next + 1, 2 * i + 1});
  }
  return factory->CreatePolyhedron(data, points, loops, keys);
}
