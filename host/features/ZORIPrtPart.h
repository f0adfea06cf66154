// The part feature: answering this makes an object a part. Its one state is the current feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIProduct;

class ZORIPrtPart : public ZORInterface<ZORIPrtPart> {
 public:
  // The feature after which new ones go.
  virtual HRESULT GetCurrentFeature(ZORISpecObject*& feature) = 0;
  // The current feature or its nearest ancestor under which features can go.
  virtual HRESULT GetCurrentTool(ZORISpecObject*& tool) = 0;
  // First (1) and second (2) set of external references; none in an ordinary part.
  virtual HRESULT GetExternalReferencesTool(int rank, ZORISpecObject*& tool) = 0;
  // The main body, which can't be deleted.
  virtual HRESULT GetPartBody(ZORISpecObject*& body) = 0;
  virtual HRESULT GetProduct(ZORIProduct*& product) = 0;
};

using ZORIPrtPart_var = ZORHandle<ZORIPrtPart>;
