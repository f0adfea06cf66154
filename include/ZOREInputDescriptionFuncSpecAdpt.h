// Which features carry the dimensions that are shown for a functional specification: those that its
// description tells for the 3D view.
#pragma once

#include "ZOREInputDescriptionFMAdpt.h"

class ZOREInputDescriptionFuncSpecAdpt : public ZOREInputDescriptionFMAdpt {
 public:
  using ZOREInputDescriptionFMAdpt::GetListOfDimensioningFeatures;
  HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var& features) override;
};
