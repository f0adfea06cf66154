// Quality of an attribute: its part in the update of the feature.
#pragma once

enum ZORAttrInOut : int {
  sp_NEUTRAL = 0,
  sp_IN = 1,   // the feature depends on the value: a change of it puts the feature out of date
  sp_OUT = 2,  // the feature makes the value; whoever needs the value updates the feature first
};
