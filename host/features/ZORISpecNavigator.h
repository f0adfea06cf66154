// Leads from a feature to others in the tree. The library's own features answer E_NOTIMPL to Next and
// Previous.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecNavigator : public ZORInterface<ZORISpecNavigator> {
 public:
  virtual HRESULT Next(const ZORUnicodeString& name, ZORListValZORBaseUnknown_var& features) = 0;
  virtual HRESULT Previous(const ZORUnicodeString& name, ZORListValZORBaseUnknown_var& features) = 0;
  // Both handles get the feature that carries the result of this one in the end. When none is found, they
  // stay as they were, or become null.
  virtual HRESULT GetLastSingleChildren(const ZORUnicodeString& name, ZORBaseUnknown_var& first,
                                        ZORBaseUnknown_var& second, void* context) = 0;
};

using ZORISpecNavigator_var = ZORHandle<ZORISpecNavigator>;
