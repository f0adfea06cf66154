// The generation of a multi-model link.
#pragma once

enum ZORFmMMLLevel : int {
  ZORFmMMLLevel_Phase0 = 0,  // for sources in the same part
  ZORFmMMLLevel_Phase1 = 1,  // for all other sources
  ZORFmMMLLevel_Phase2 = 2,  // no link of this generation is ever created
};
