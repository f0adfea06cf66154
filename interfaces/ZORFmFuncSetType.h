// Which father sets are collected.
#pragma once

enum ZORFmFuncSetType : int {
  ZORFmFuncSetType_SetsOnly = 1,
  ZORFmFuncSetType_WithMainAndRoot = 2,
  ZORFmFuncSetType_WithMain = 3,
};
