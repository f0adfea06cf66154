// Which of the sketches that a feature is built on are asked for.
#pragma once

enum ZORFmFavoriteSketch : int {
  ZORFmFavoriteSketch_All = 1,
  ZORFmFavoriteSketch_Aggregated = 2,  // those that lie under the feature
  ZORFmFavoriteSketch_Referenced = 3,  // those elsewhere that the feature refers to
};
