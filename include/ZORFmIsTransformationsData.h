// The transformations that place the results of an import.
#pragma once

#include <optional>

#include "ZORMathTransformation.h"

struct ZORFmIsTransformationsData {
  std::optional<ZORMathTransformation> mmlTransformation;  // between the instances of source and target
  std::optional<ZORMathTransformation> userTransformation;
  std::optional<ZORMathTransformation> positioningTransformation;
  std::optional<ZORMathTransformation> frtcTransformation;  // the combined one, which the results get
};
