// Transformations of an import: computed once, and handed to the results that it makes.
#pragma once

#include <optional>

#include "ZORMathTransformation.h"

struct ZORFmIsTransformationsData {
  std::optional<ZORMathTransformation>
      mmlTransformation;  // between the instance of the source and the target
  std::optional<ZORMathTransformation> userTransformation;
  std::optional<ZORMathTransformation> positioningTransformation;
  std::optional<ZORMathTransformation> frtcTransformation;  // all of them: applied to the results
};
