// What the algorithms of a feature do with the colours of its inputs.
#pragma once

enum ZORMbiAlgoColorBehavior : int {
  ZORMbiAlgoColorBehavior_None = 0,
  ZORMbiAlgoColorBehavior_Plain = 1,
  ZORMbiAlgoColorBehavior_WithPropagation = 2,
};
