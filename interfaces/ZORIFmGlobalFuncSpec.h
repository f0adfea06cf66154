// A global specification: the only one of its kind in a functional body, where it may have a fixed place.
// Applications implement this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmGlobalFuncSpec : public ZORInterface<ZORIFmGlobalFuncSpec> {
 public:
  // Links the specification with a feature, in its attribute "_InternalFeatures". The feature may lie inside
  // an import.
  virtual HRESULT AddLinkWithInternalFeature(ZORISpecObject* feature) = 0;
  virtual HRESULT RemoveLinkWithInternalFeature(ZORISpecObject* feature) = 0;
  // Lists the linked features in a new list, which the caller deletes. E_FAIL when there are none.
  virtual HRESULT GetAllInternalFeatures(ZORListValZORBaseUnknown_var** features) = 0;
  // Names the global specification. In different bodies, those with the same name correspond to each other.
  // By default the name is that of the type.
  virtual HRESULT GetIdentifyName(ZORUnicodeString& name) = 0;
  // Tells the fixed place under the root set, or -1 when there is none. Override this: callers take the
  // default, E_NOTIMPL, for a failure.
  virtual HRESULT GetPositionInSpecTree(int& position) = 0;
};

using ZORIFmGlobalFuncSpec_var = ZORHandle<ZORIFmGlobalFuncSpec>;
