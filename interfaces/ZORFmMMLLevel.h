// The generation of a multi-model link.
#pragma once

enum ZORFmMMLLevel : int {
  ZORFmMMLLevel_Phase0 = 0,  // links inside a part, and those of the oldest kind
  ZORFmMMLLevel_Phase1 = 1,  // links to other parts
  ZORFmMMLLevel_Phase2 = 2,  // no link of this generation is ever created
};
