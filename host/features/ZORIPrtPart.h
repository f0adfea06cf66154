// The part feature. Only parts have this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIProduct;

class ZORIPrtPart : public ZORInterface<ZORIPrtPart> {
 public:
  // The current feature, after which new ones are put. It is the main body when no feature was chosen, or
  // when the chosen one is gone.
  virtual HRESULT GetCurrentFeature(ZORISpecObject*& feature) = 0;
  // The current feature if others can be put under it, else the nearest feature around it where they can.
  virtual HRESULT GetCurrentTool(ZORISpecObject*& tool) = 0;
  // The first (1) or second (2) set of external references. No part of this host has one: the answer is
  // S_FALSE and null.
  virtual HRESULT GetExternalReferencesTool(int rank, ZORISpecObject*& tool) = 0;
  // The main body, which can't be deleted.
  virtual HRESULT GetPartBody(ZORISpecObject*& body) = 0;
  virtual HRESULT GetProduct(ZORIProduct*& product) = 0;
};

using ZORIPrtPart_var = ZORHandle<ZORIPrtPart>;
