/*
 * Registers ZOREJofHideFeaturesFuncSpecAdpt as the BOA implementation of ZORIJofHideFeatures.
 */
#include "ZOREJofHideFeaturesFuncSpecAdpt.h"

ZOR_REGISTER_BOA(ZORIJofHideFeatures, ZOREJofHideFeaturesFuncSpecAdpt)
