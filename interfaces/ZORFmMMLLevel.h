// Generation of a multi-model link.
#pragma once

enum ZORFmMMLLevel : int {
  ZORFmMMLLevel_Phase0 = 0,  // local
  ZORFmMMLLevel_Phase1 = 1,  // current
  ZORFmMMLLevel_Phase2 = 2,  // never created
};
