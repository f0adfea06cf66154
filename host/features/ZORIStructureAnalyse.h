// Tells what depends on a feature, and what the feature is built from.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIStructureAnalyse : public ZORInterface<ZORIStructureAnalyse> {
 public:
  // Returns a new list of what depends on this feature. The list is null on failure.
  virtual HRESULT ListDependents(const char* interfaceName, ZORListValZORBaseUnknown_var*& dependents) = 0;
  // Appends what the feature is built from.
  virtual HRESULT GetLinkedElements(const char* interfaceName, ZORListValZORBaseUnknown_var& elements) = 0;
};

using ZORIStructureAnalyse_var = ZORHandle<ZORIStructureAnalyse>;
