// Base class for global specifications: a functional body has at most one of each kind. It keeps the list of
// the features inside the specification. Applications register their derived class for ZORIFmGlobalFuncSpec
// on their types, and tell the place in the tree.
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
