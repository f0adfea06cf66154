// The part feature. Only parts have this interface.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIProduct;

class ZORIPrtPart : public ZORInterface<ZORIPrtPart> {
 public:
  // The current feature, which tells where new ones are put. While none is chosen, it is the main body.
  virtual HRESULT GetCurrentFeature(ZORISpecObject*& feature) = 0;
  // The current feature if it is a tool (ZORIBasicTool.h), else the nearest tool around it. Null when there
  // is none.
  virtual HRESULT GetCurrentTool(ZORISpecObject*& tool) = 0;
  // The first (1) or second (2) set of external references. No part of this host has one: the answer is
  // S_FALSE and null.
  virtual HRESULT GetExternalReferencesTool(int rank, ZORISpecObject*& tool) = 0;
  // The main body, which can't be deleted.
  virtual HRESULT GetPartBody(ZORISpecObject*& body) = 0;
  virtual HRESULT GetProduct(ZORIProduct*& product) = 0;
};

using ZORIPrtPart_var = ZORHandle<ZORIPrtPart>;
