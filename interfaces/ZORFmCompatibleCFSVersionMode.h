// How two ranges of combining-shape versions must relate: be equal, or one must lie in the other.
#pragma once

enum ZORFmCompatibleCFSVersionMode : int {
  ZORFmCompatibleCFSVersionMode_Equal = 0,
  ZORFmCompatibleCFSVersionMode_FirstInSecond = 1,
  ZORFmCompatibleCFSVersionMode_SecondInFirst = 2,
  ZORFmCompatibleCFSVersionMode_Always = 3,
};
