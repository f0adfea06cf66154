// Chooses the current feature of a part.
#pragma once

#include "ZORIBasicTool.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtManagement : public ZORInterface<ZORIPrtManagement> {
 public:
  // Makes the feature the current one, which tells where new ones are put. E_FAIL for a feature of another
  // document.
  virtual HRESULT SetCurrentFeature(const ZORISpecObject_var& feature) = 0;
  // Makes the tool itself the current feature.
  virtual HRESULT SetCurrentTool(const ZORIBasicTool_var& tool) = 0;
};

using ZORIPrtManagement_var = ZORHandle<ZORIPrtManagement>;
