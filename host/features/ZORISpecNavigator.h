// What comes next in the tree, asked by the host's navigation.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORISpecNavigator : public ZORInterface<ZORISpecNavigator> {
 public:
  virtual HRESULT Next(const ZORUnicodeString& name, ZORListValZORBaseUnknown_var& features) = 0;
  virtual HRESULT Previous(const ZORUnicodeString& name, ZORListValZORBaseUnknown_var& features) = 0;
  // The last features that carry the result. S_OK with untouched handles when there is none.
  virtual HRESULT GetLastSingleChildren(const ZORUnicodeString& name, ZORBaseUnknown_var& first,
                                        ZORBaseUnknown_var& second, void* context) = 0;
};

using ZORISpecNavigator_var = ZORHandle<ZORISpecNavigator>;
