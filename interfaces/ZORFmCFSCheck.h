// What is looked at to find out which combining shape an element needs.
#pragma once

enum ZORFmCFSCheck : int {
  ZORFmCFSCheck_DefaultInfos = 1,
  ZORFmCFSCheck_WithCFS = 2,       // also the combining shape that the element has
  ZORFmCFSCheck_WithAllSpecs = 3,  // also what all specifications of a set need
};
