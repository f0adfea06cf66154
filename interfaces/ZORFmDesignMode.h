// Whether solids and surfaces share one ordered body.
#pragma once

enum ZORFmDesignMode : int {
  ZORFmDesignMode_None = 0,  // plain query
  ZORFmDesignMode_HybridBySetting = 1,
  ZORFmDesignMode_HybridOnly = 2,
  ZORFmDesignMode_NeverHybrid = 3,  // default of a combining shape
};
