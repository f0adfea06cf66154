// Which combining shapes are looked at to find out which one an element needs.
#pragma once

enum ZORFmCFSCheck : int {
  ZORFmCFSCheck_DefaultInfos = 1,
  ZORFmCFSCheck_WithCFS = 2,       // also the combining shape that the element lies in
  ZORFmCFSCheck_WithAllSpecs = 3,  // also what all specifications of a set need
};
