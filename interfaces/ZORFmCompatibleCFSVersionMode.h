// How the versions of two combining shapes must relate.
#pragma once

enum ZORFmCompatibleCFSVersionMode : int {
  ZORFmCompatibleCFSVersionMode_Equal = 0,
  ZORFmCompatibleCFSVersionMode_FirstInSecond = 1,
  ZORFmCompatibleCFSVersionMode_SecondInFirst = 2,
  ZORFmCompatibleCFSVersionMode_Always = 3,
};
