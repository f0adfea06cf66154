// Specifications that follow a source, as imports do: whether their results are still those of the source.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonSynchronizableFuncSpecServices {
 public:
  // Whether a result to connect can stay as it is: bits of ZORFmOptimizeLinkContributionToFRTCMode. S_FALSE
  // when nothing is known.
  static HRESULT GetOptimResultInfoOnFRTC(ZORBaseUnknown* specification, ZORBaseUnknown* contribution,
                                          ZORBaseUnknown* frtc, unsigned int& infos);
};
