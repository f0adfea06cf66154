// Whether solids and surfaces share one ordered body.
#pragma once

enum ZORFmDesignMode : int {
  ZORFmDesignMode_None = 0,  // left open
  ZORFmDesignMode_HybridBySetting = 1,
  ZORFmDesignMode_HybridOnly = 2,
  ZORFmDesignMode_NeverHybrid = 3,  // the default of combining shapes
};
