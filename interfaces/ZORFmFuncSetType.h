// Which of the functional sets above an element are listed.
#pragma once

enum ZORFmFuncSetType : int {
  ZORFmFuncSetType_SetsOnly = 1,
  ZORFmFuncSetType_WithMainAndRoot = 2,
  ZORFmFuncSetType_WithMain = 3,
};
