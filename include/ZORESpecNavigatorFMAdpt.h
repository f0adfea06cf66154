// Navigation in the tree from functional elements: without an answer, unless a derived class knows one.
#pragma once

#include "ZORISpecNavigator.h"

class ZORESpecNavigatorFMAdpt : public ZORISpecNavigator {
 public:
  HRESULT Next(const ZORUnicodeString& name, ZORListValZORBaseUnknown_var& features) override;
  HRESULT Previous(const ZORUnicodeString& name, ZORListValZORBaseUnknown_var& features) override;
  HRESULT GetLastSingleChildren(const ZORUnicodeString& name, ZORBaseUnknown_var& first,
                                ZORBaseUnknown_var& second, void* context) override;
};
