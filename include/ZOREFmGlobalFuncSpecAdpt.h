// Base class for global specifications: a functional body has at most one of each kind. The specification
// keeps a list of the features that are linked with it. Applications derive a class from this one, register
// it for ZORIFmGlobalFuncSpec on their types, and tell the specification's place in the tree in
// GetPositionInSpecTree.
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
