// Shows a feature as a list of its inputs, for commands that edit them.
#pragma once

#include "ZORInterface.h"

class ZORMmrGenericInputLink;

class ZORIMmiSpecification : public ZORInterface<ZORIMmiSpecification> {
 public:
  // E_FAIL and null without an input of that name.
  virtual HRESULT GetInputLink(const char* name, ZORMmrGenericInputLink*& input) = 0;
};

using ZORIMmiSpecification_var = ZORHandle<ZORIMmiSpecification>;
