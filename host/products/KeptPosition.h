// A position that a feature keeps in an attribute, as twelve reals; without value it is the origin.
#pragma once

#include "Attribute.h"
#include "ZORMathTransformation.h"

inline ZORMathTransformation ReadPosition(ZORBaseUnknown* feature, const char* name) {
  const Attribute kept(feature, name);
  ZORListValdouble values;
  if (!kept.key || Failed(kept.access->GetListDouble(kept.key, values)) || values.Size() != 12) return {};
  double coefficients[12];
  std::copy(values.begin(), values.end(), coefficients);
  return ZORMathTransformation(coefficients);
}

inline HRESULT WritePosition(ZORBaseUnknown* feature, const char* name,
                             const ZORMathTransformation& position) {
  const Attribute kept(feature, name);
  if (!kept.key) return E_FAIL;
  double coefficients[12];
  position.GetCoefficients(coefficients);
  ZORListValdouble values;
  for (const double value : coefficients) values.Append(value);
  return kept.access->SetListDouble(kept.key, values);
}
