// What must fit before an element is combined by a combining shape.
#pragma once

enum ZORFmCFSCheck : int {
  ZORFmCFSCheck_DefaultInfos = 1,
  ZORFmCFSCheck_WithCFS = 2,       // the element's own combining shape too
  ZORFmCFSCheck_WithAllSpecs = 3,  // for a set, the combining shapes of its specifications as well
};
