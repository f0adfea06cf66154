// The part feature. Only parts have this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIProduct;

class ZORIPrtPart : public ZORInterface<ZORIPrtPart> {
 public:
  // The current feature, after which new ones are put. The main body when none was chosen, or when that one
  // is gone.
  virtual HRESULT GetCurrentFeature(ZORISpecObject*& feature) = 0;
  // The current feature, or the nearest one around it under which features can be put.
  virtual HRESULT GetCurrentTool(ZORISpecObject*& tool) = 0;
  // First (1) and second (2) set of external references; none in an ordinary part.
  virtual HRESULT GetExternalReferencesTool(int rank, ZORISpecObject*& tool) = 0;
  // The main body, which can't be deleted.
  virtual HRESULT GetPartBody(ZORISpecObject*& body) = 0;
  virtual HRESULT GetProduct(ZORIProduct*& product) = 0;
};

using ZORIPrtPart_var = ZORHandle<ZORIPrtPart>;
