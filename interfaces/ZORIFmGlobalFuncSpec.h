// A global specification: the only one of its kind in a functional body, with a fixed place there.
// Applications implement it.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIFmGlobalFuncSpec : public ZORInterface<ZORIFmGlobalFuncSpec> {
 public:
  // Links the specification with a feature inside it, in its attribute "_InternalFeatures".
  virtual HRESULT AddLinkWithInternalFeature(ZORISpecObject* feature) = 0;
  virtual HRESULT RemoveLinkWithInternalFeature(ZORISpecObject* feature) = 0;
  // A new list, deleted by the caller.
  virtual HRESULT GetAllInternalFeatures(ZORListValZORBaseUnknown_var** features) = 0;
  // Equal names mean the same global specification; default the late type.
  virtual HRESULT GetIdentifyName(ZORUnicodeString& name) = 0;
  // Fixed place under the root set, -1 for none. The default, -1 with E_NOTIMPL, makes callers fail:
  // override it.
  virtual HRESULT GetPositionInSpecTree(int& position) = 0;
};

using ZORIFmGlobalFuncSpec_var = ZORHandle<ZORIFmGlobalFuncSpec>;
