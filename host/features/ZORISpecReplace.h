// Lets a program replace an input of a feature by another element. The role is the name of the attribute that
// points at the input.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORISpecReplace : public ZORInterface<ZORISpecReplace> {
 public:
  // Tells whether the candidate can replace the old element: then the diagnostic isn't 0. Else the message
  // may tell why.
  virtual HRESULT IsElementValidForReplace(const ZORUnicodeString& role, const ZORBaseUnknown_var& candidate,
                                           ZORUnicodeString& message, int& diagnostic,
                                           const ZORBaseUnknown_var& old) = 0;
  virtual HRESULT Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                          const ZORBaseUnknown_var& newValue) = 0;
};

using ZORISpecReplace_var = ZORHandle<ZORISpecReplace>;
