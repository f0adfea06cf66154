// Global specifications, which a functional body has once: the features inside them. Applications derive from
// it, register their class for ZORIFmGlobalFuncSpec on their types, and tell the place in the tree.
#pragma once

#include "ZORIFmGlobalFuncSpec.h"

class ZOREFmGlobalFuncSpecAdpt : public ZORIFmGlobalFuncSpec {
 public:
  HRESULT AddLinkWithInternalFeature(ZORISpecObject* feature) override;
  HRESULT RemoveLinkWithInternalFeature(ZORISpecObject* feature) override;
  HRESULT GetAllInternalFeatures(ZORListValZORBaseUnknown_var** features) override;
  HRESULT GetIdentifyName(ZORUnicodeString& name) override;
  HRESULT GetPositionInSpecTree(int& position) override;
};
