// Chooses the current feature of a part.
#pragma once

#include "ZORIBasicTool.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtManagement : public ZORInterface<ZORIPrtManagement> {
 public:
  // The host may choose another feature than this one, such as a set. So ask for the current feature
  // afterwards.
  virtual HRESULT SetCurrentFeature(const ZORISpecObject_var& feature) = 0;
  // Makes the tool itself the current feature.
  virtual HRESULT SetCurrentTool(const ZORIBasicTool_var& tool) = 0;
};

using ZORIPrtManagement_var = ZORHandle<ZORIPrtManagement>;
