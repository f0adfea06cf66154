// Tells the host's constraint solver which features it has to look at inside this one.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIExtBloc : public ZORInterface<ZORIExtBloc> {
 public:
  virtual HRESULT GetAllChildrensToAnalyse(ZORListValZORISpecObject_var& children) = 0;
};

using ZORIExtBloc_var = ZORHandle<ZORIExtBloc>;
