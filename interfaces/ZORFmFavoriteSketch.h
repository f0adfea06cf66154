// Which sketches of a feature are meant.
#pragma once

enum ZORFmFavoriteSketch : int {
  ZORFmFavoriteSketch_All = 1,
  ZORFmFavoriteSketch_Aggregated = 2,  // under the feature
  ZORFmFavoriteSketch_Referenced = 3,  // used by it, not under it
};
