// How two ranges of combining-shape versions must relate to fit.
#pragma once

enum ZORFmCompatibleCFSVersionMode : int {
  ZORFmCompatibleCFSVersionMode_Equal = 0,
  ZORFmCompatibleCFSVersionMode_FirstInSecond = 1,
  ZORFmCompatibleCFSVersionMode_SecondInFirst = 2,
  ZORFmCompatibleCFSVersionMode_Always = 3,
};
