// How a 3D view may show a functional body. Stored in documents: never renumber.
#pragma once

enum ZORFmBagRepType : unsigned int {
  ZORFmBagRepType_Unknown = 1,
  ZORFmBagRepType_Standard = 2,
  ZORFmBagRepType_Filter = 4,
  ZORFmBagRepType_Filter_FSR = 8,
};
